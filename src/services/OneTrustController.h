#pragma once

#include <filesystem>
#include <set>
#include <span>

#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "platform/ConsentService.h"

class WebViewState;

// Between the game and the consent service: shows its pages, and tells every partner service whether the player agrees.
class OneTrustController : public Component {
public:
    // Writes what the pages show below `folder`.
    OneTrustController(ConsentService& service, std::filesystem::path folder)
        : _service(service), _folder(std::move(folder)) {}

    // A partner's consent is known or has changed. Partners know themselves by their `otIdentifier`.
    Event<const std::string&, bool> OnSDKConsentChange;

    bool Initialized() const { return _initialised && _dataAwaited.empty(); }
    // Shows the banner if the player has not answered it yet, or in any case. Answers whether it did.
    bool ShowBanner(bool force);
    void HideBanner();

    void OnCreate() override;

private:
    using Json = ConsentService::Json;

    struct OneTrustConfig {
        std::string apiVersion, cdnLocation, otDirectory, domainIdentifier, bannerFile;
        std::string customGroupIdKey, uiControlStateKey, uiControlStateLIKey;
        std::string sdkStatusChangesKey, firstPartyCookiesKey, sdkIdKey;
    };

    Steps SetUp();
    void ReadConfig();
    void BroadcastConsent();
    void SDKEventHandler(ConsentService::Event event, const Json& properties);
    void WriteData(const std::string& name, const Json& data);
    // What a page says: "page|action|arguments".
    using Arguments = std::span<const std::string>;
    void OnWebViewMessage(const std::string& message);
    void BannerMessage(const std::string& action);
    void PreferenceCenterMessage(const std::string& action, Arguments arguments);
    void PurposeDetailsMessage(const std::string& action, Arguments arguments);
    void VendorListMessage(const std::string& action, Arguments arguments);
    void VendorDetailsMessage(const std::string& action, Arguments arguments);
    Json GroupData() const;
    void SendGroupData();
    void SendGroupDataOnce();
    void ReflectUnsavedChanges();
    void ReflectUnsavedGoogleChanges();

    ConsentService& _service;
    std::filesystem::path _folder;
    OneTrustConfig _config;
    std::string _bannerPath;
    bool _initialised = false;
    std::set<std::string> _dataAwaited;
    Ref<WebViewState> _webView;
};
