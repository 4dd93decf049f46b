/*
 * Carries the player's consent choices between web pages, the ConsentService and the listeners of
 * OnSDKConsentChange. On creation it reads its configuration, then a frame later starts the
 * service and announces the present status of the partners. Events from the service write its data
 * to files in _folder for the pages to load. ShowBanner opens the first page; messages from the
 * pages arrive in OnWebViewMessage, which hands them to a method for the page concerned, and
 * answers go back as JavaScript. _webView is set from ShowBanner until HideBanner.
 */
#include "services/OneTrustController.h"

#include <curl/curl.h>

#include "app/App.h"
#include "app/StateController.h"
#include "content/Json.h"
#include "content/text/LocalizationDefs.h"
#include "engine/core/Parse.h"
#include "engine/core/Split.h"
#include "engine/resources/Resources.h"
#include "platform/FileWriting.h"
#include "profile/SaveDataController.h"
#include "services/AnalyticsController.h"
#include "services/BrazeController.h"
#include "services/FirebaseController.h"
#include "services/IronSourceController.h"
#include "services/screens/WebViewState.h"

void OneTrustController::OnCreate() {
    // Must come first: SetUp needs the folder and the keys that are read here.
    ReadConfig();
    Start(SetUp());
}

void OneTrustController::ReadConfig() {
    // A missing file reads as an empty object. Malformed text throws nothing but gives a discarded
    // value, which is why is_object is asked below.
    const Json config = Json::parse(Resources::GetText("OTSDK/NONE/config.json").value_or("{}"), nullptr, false);
    const std::pair<const char*, std::string&> members[] = {
        {"apiVersion", _config.apiVersion},
        {"cdnLocation", _config.cdnLocation},
        {"otDirectory", _config.otDirectory},
        {"domainIdentifier", _config.domainIdentifier},
        {"bannerFile", _config.bannerFile},
        {"customGroupIdKey", _config.customGroupIdKey},
        {"uiControlStateKey", _config.uiControlStateKey},
        {"uiControlStateLIKey", _config.uiControlStateLIKey},
        {"sdkStatusChangesKey", _config.sdkStatusChangesKey},
        {"firstPartyCookiesKey", _config.firstPartyCookiesKey},
        {"sdkIdKey", _config.sdkIdKey},
    };
    for (const auto& [key, value] : members) ::Json::Read(config, key, value);
    if (config.is_object() && config.contains("sdkIdentifiers")) {
        // These go into static members that the services compare with the ID in each announcement,
        // so they must be filled before the first broadcast.
        const Json& ids = config["sdkIdentifiers"];
        ::Json::Read(ids, "firebase", FirebaseController::otIdentifier);
        ::Json::Read(ids, "ironsource", IronSourceController::otIdentifier);
        ::Json::Read(ids, "braze", BrazeController::otIdentifier);
        ::Json::Read(ids, "amplitude", AnalyticsController::otIdentifier);
    }
    _folder /= _config.otDirectory;
    _bannerPath = "file://" + (_folder / _config.bannerFile).string();
}

// The other services listen from the second frame on.
Steps OneTrustController::SetUp() {
    co_await NextFrame();
    // Names the files still to be written. It is set before Start, because WriteData strikes a
    // name off when its file is done.
    _dataAwaited = {"BannerData", "PreferenceCenterData"};
    _service.handler = [this](ConsentService::Event event, const Json& properties) {
        Guard(this, [&] { SDKEventHandler(event, properties); });
    };
    const bool hasStarted = Guard(this, [&] {
        std::filesystem::create_directories(_folder);
        _service.Start({{"domainIdentifier", _config.domainIdentifier},
                        {"storageLocation", _config.cdnLocation},
                        {"apiVersion", _config.apiVersion},
                        {"languageCode", LocalizationDefs::GetCurrentLanguageCode()},
                        {"identifier", SaveDataController::Get().settings.clientUserId}});
    });
    // Later events tell only of changes, so the status at the start has to be announced here.
    // After a failed start no data is awaited.
    if (hasStarted) BroadcastConsent();
    else _dataAwaited.clear();
    _initialised = true;
}

void OneTrustController::BroadcastConsent() {
    const Json data = _service.PreferenceCenterData();
    for (const Json& group : data.value("groups", Json::array())) {
        // Only a status of 1 means consent; any other number counts as a refusal. Even in a group
        // with status 1, a partner is announced as false if it was refused as a vendor.
        const bool isGiven = _service.GetConsentStatus(group.value(_config.customGroupIdKey, "")) == 1;
        for (const Json& partner : group.value(_config.firstPartyCookiesKey, Json::array())) {
            const std::string id = partner.value(_config.sdkIdKey, "");
            OnSDKConsentChange(id, isGiven && !_service.IsVendorRefused(id));
        }
    }
}

void OneTrustController::SDKEventHandler(ConsentService::Event event, const Json& properties) {
    if (event == ConsentService::Event::RECEIPT_AVAILABLE) return HideBanner();
    if (event == ConsentService::Event::VENDOR_LIST_AVAILABLE)
        return WriteData("VendorListData", _service.VendorListData());
    // There is no return here: banner data also brings a fresh PreferenceCenterData file, as do
    // the events not named above.
    if (event == ConsentService::Event::BANNER_DATA_AVAILABLE) WriteData("BannerData", _service.BannerData());
    WriteData("PreferenceCenterData", _service.PreferenceCenterData());
    if (event != ConsentService::Event::CONSENT_CHANGED) return;
    for (const Json& change : properties.value(_config.sdkStatusChangesKey, Json::array())) {
        // Any status but "active", including a missing one, is announced as false.
        OnSDKConsentChange(change.value("sdk_SdkId", ""), change.value("sdk_status", "") == "active");
    }
    // Has to precede HideBanner, which lets go of the web view; without one, SendGroupData does
    // nothing.
    SendGroupData();
    HideBanner();
}

// The pages load these as scripts.
void OneTrustController::WriteData(const std::string& name, const Json& data) {
    const auto file = _folder / (name + ".json");
    // The file holds a script despite its ending. Null data gives "var jsonDataFromFile = {}", so
    // the page still finds an object.
    ReplaceFile(file, "var jsonDataFromFile = " + (data.is_null() ? "{}" : data.dump()));
    std::error_code ignored;
    // Leaves the file readable and writable for its owner alone. Failing to set this is tolerated,
    // as the data is already written.
    std::filesystem::permissions(file, std::filesystem::perms::owner_read | std::filesystem::perms::owner_write,
                                 ignored);
    _dataAwaited.erase(name);
}

bool OneTrustController::ShowBanner(bool force) {
    if (!force && !_service.ShouldShowBanner()) return false;
    // Lets go of an earlier view and its handlers, so that OnWebViewMessage is not added to it
    // twice.
    HideBanner();
    _service.ForgetUnsaved();
    _webView = App::states->Get<WebViewState>();
    _webView->url = _bannerPath;
    _webView->OnWebViewMessageReceived.Add(this, &OneTrustController::OnWebViewMessage);
    App::states->Set<WebViewState>(nullptr, nullptr, true, eStateAction::ADD_CURRENT_TO_CACHE);
    return true;
}

void OneTrustController::HideBanner() {
    if (!_webView) return;
    // The member is emptied before Hide, so a call that leads back here finds nothing left to do.
    const auto webView = std::exchange(_webView, nullptr);
    webView->OnWebViewMessageReceived.Remove(this, &OneTrustController::OnWebViewMessage);
    // A return from the purpose details may still be waiting for its page to load.
    // SendGroupDataOnce uses _webView unchecked, so it must not outlast it.
    webView->OnWebViewLoaded.Remove(this, &OneTrustController::SendGroupDataOnce);
    webView->Hide();
}

static std::string WithoutPercents(const std::string& text) {
    int length = 0;
    char* plain = curl_easy_unescape(nullptr, text.data(), static_cast<int>(text.size()), &length);
    // The length comes from curl, because decoded text may contain a zero byte. The buffer is
    // curl's too and must go back through curl_free.
    const std::string result(plain, static_cast<std::size_t>(length));
    curl_free(plain);
    return result;
}

static std::string Lower(std::string word) {
    // The cast to unsigned char is needed because tolower is undefined for negative values other
    // than EOF.
    for (char& c : word) c = static_cast<char>(std::tolower(static_cast<unsigned char>(c)));
    return word;
}

// A page says "scheme://page|action|arguments".
void OneTrustController::OnWebViewMessage(const std::string& message) {
    std::string text(Trim(WithoutPercents(message)));
    for (const std::string_view noise : {WebViewState::kMessageScheme, std::string_view("HTTPS"),
                                         std::string_view("OTSDK"), std::string_view("/"), std::string_view(":")}) {
        // Slashes and colons go wherever they stand, in the arguments too. The search is
        // case-sensitive and runs before Lower.
        for (auto at = text.find(noise); at != std::string::npos; at = text.find(noise, at))
            text.erase(at, noise.size());
    }
    const auto split = Split(text, "|");
    const std::vector<std::string> parts(split.begin(), split.end());
    // A message may still arrive after HideBanner. The page methods use _webView unchecked and
    // rely on this test.
    if (parts.size() < 2 || !_webView) return;
    // Only the page and the action are lowered; the arguments keep their case, as IDs may depend
    // on it.
    const std::string page = Lower(parts[0]), action = Lower(parts[1]);
    // A view into parts, valid only during this call, so the page methods must not keep it.
    const Arguments arguments = std::span(parts).subspan(2);
    _webView->EvaluateJS("setTimeout(function() { window.onbeforeunload = null;}, 1000); ");  // a browser would ask

    constexpr std::string_view kPages[] = {"banner", "preferencecenter", "purposedetails",
                                           "vendorlist", "vendordetails", "sdklist"};
    if (std::ranges::find(kPages, page) == std::end(kPages)) return;
    if (action == "readyfordata") return _webView->EvaluateJS("doDataBinding()");
    // Comes before the general "close", because closing the banner is an answer the service must
    // hear. On the other pages it merely hides the view.
    if (page == "banner") return BannerMessage(action);
    if (action == "close") return HideBanner();
    if (page == "preferencecenter") PreferenceCenterMessage(action, arguments);
    if (page == "purposedetails") PurposeDetailsMessage(action, arguments);
    if (page == "vendorlist") VendorListMessage(action, arguments);
    if (page == "vendordetails") VendorDetailsMessage(action, arguments);
}

// Nothing is hidden here: the banner goes when the service reports a receipt or changed consent to
// SDKEventHandler.
void OneTrustController::BannerMessage(const std::string& action) {
    if (action == "close") _service.AnswerBanner(ConsentService::Answer::CLOSE);
    if (action == "accept") _service.AnswerBanner(ConsentService::Answer::ACCEPT_ALL);
    if (action == "reject") _service.AnswerBanner(ConsentService::Answer::REJECT_ALL);
}

void OneTrustController::PreferenceCenterMessage(const std::string& action, Arguments arguments) {
    if (action == "didloaddata") SendGroupData();
    if (action == "confirmchoices") _service.AnswerPreferences(ConsentService::Answer::SAVE);
    if (action == "allowall") _service.AnswerPreferences(ConsentService::Answer::ACCEPT_ALL);
    if (action == "rejectall") _service.AnswerPreferences(ConsentService::Answer::REJECT_ALL);
    if (action == "back") _webView->Back();
    // The second argument may be "true" or "1", the third only "true". For example, "x|1|true"
    // calls UpdateConsent("x", true, true); with fewer than three arguments nothing happens.
    if (action == "updateconsentvalueforcategory" && arguments.size() >= 3)
        _service.UpdateConsent(arguments[0], arguments[1] == "true" || arguments[1] == "1", arguments[2] == "true");
}

void OneTrustController::PurposeDetailsMessage(const std::string& action, Arguments arguments) {
    if (action == "didloaddata") SendGroupData();
    if (action == "back") {
        // The file is renewed before going back, so that the page loads the present choices and
        // not those from when it was last written.
        WriteData("PreferenceCenterData", _service.PreferenceCenterData());
        // Added before Back, so the load cannot be missed. The group data waits for it because the
        // script needs the page to be there.
        _webView->OnWebViewLoaded.Add(this, &OneTrustController::SendGroupDataOnce);
        _webView->Back();
    }
    if (action == "updateconsentvalueforcategory" && arguments.size() >= 3)
        _service.UpdateConsent(arguments[0], arguments[1] == "true", arguments[2] == "true");
    if (action == "updateconsentvalueforcategoryli" && arguments.size() >= 2)
        _service.UpdateLegitimateInterest(arguments[0], arguments[1] == "true");
}

// One vendor comes with its value behind it; several, told apart by commas, have it before them.
void OneTrustController::VendorListMessage(const std::string& action, Arguments arguments) {
    using enum ConsentService::VendorList;
    if (action == "didloaddata") {
        ReflectUnsavedChanges();
        ReflectUnsavedGoogleChanges();
    }
    if (action == "back") _webView->Back();
    // The indices below rely on this test. Actions without arguments have to be handled above it.
    if (arguments.size() < 2) return;
    // For "true|12,15" the plural actions update vendors "12" and "15" to true; for "12|true" the
    // singular ones update "12" alone.
    const auto several = Split(arguments[1], ",");
    if (action == "updateconsentvalueforvendor")
        _service.UpdateVendorConsent(COMMON, {arguments[0]}, arguments[1] == "true");
    if (action == "updateconsentvalueforvendors")
        _service.UpdateVendorConsent(COMMON, {several.begin(), several.end()}, arguments[0] == "true");
    if (action == "updateconsentvalueforgooglevendor")
        _service.UpdateVendorConsent(GOOGLE, {arguments[0]}, arguments[1] == "true");
    if (action == "updateconsentvalueforgooglevendors")
        _service.UpdateVendorConsent(GOOGLE, {several.begin(), several.end()}, arguments[0] == "true");
}

void OneTrustController::VendorDetailsMessage(const std::string& action, Arguments arguments) {
    if (action == "didloaddata") {
        SendGroupData();
        ReflectUnsavedChanges();
    }
    if (action == "back") {
        _webView->Back();
        // The page returned to is told of changes made in the details but not yet saved.
        ReflectUnsavedChanges();
    }
    // As in the vendor list, this keeps the indices below in range: first the vendor, then its
    // value.
    if (arguments.size() < 2) return;
    if (action == "updateconsentvalueforvendor")
        _service.UpdateVendorConsent(ConsentService::VendorList::COMMON, {arguments[0]}, arguments[1] == "true");
    if (action == "updateconsentvalueforvendorlegitimateinterest")
        _service.UpdateVendorLegitimateInterest(arguments[0], arguments[1] == "true");
}

// What the pages need of it.
OneTrustController::Json OneTrustController::GroupData() const {
    Json groups = Json::array();
    for (const Json& group : _service.PreferenceCenterData().value("groups", Json::array())) {
        // The reference stays good until the next emplace_back, which comes only once this group
        // is filled.
        Json& reduced = groups.emplace_back();
        for (const auto& key : {_config.customGroupIdKey, _config.uiControlStateKey, _config.uiControlStateLIKey}) {
            // A key the group lacks is sent as null, so each reduced group has the same three
            // keys.
            reduced[key] = group.value(key, Json());
        }
    }
    return groups;
}

void OneTrustController::SendGroupData() {
    // Consent can change with no page open, and then there is nobody to tell. The dumped JSON
    // serves directly as the argument of the JavaScript call.
    if (_webView) _webView->EvaluateJS("groupsChanged(" + GroupData().dump() + ")");
}

void OneTrustController::SendGroupDataOnce() {
    // Takes itself off first, so that later page loads do not send the groups again.
    _webView->OnWebViewLoaded.Remove(this, &OneTrustController::SendGroupDataOnce);
    SendGroupData();
}

void OneTrustController::ReflectUnsavedChanges() {
    const Json vendors = _service.UnsavedVendors(ConsentService::VendorList::COMMON);
    // With nothing unsaved the page is left as it is. Callers must make sure that _webView is set.
    if (!vendors.empty()) _webView->EvaluateJS("reflectUnsavedChanges(" + vendors.dump() + ")");
}

// Google's vendors are a list of their own with a JavaScript function of their own, so they cannot
// go along with the common ones.
void OneTrustController::ReflectUnsavedGoogleChanges() {
    const Json vendors = _service.UnsavedVendors(ConsentService::VendorList::GOOGLE);
    if (!vendors.empty()) _webView->EvaluateJS("reflectUnsavedChangesGoogle(" + vendors.dump() + ")");
}
