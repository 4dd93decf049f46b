#pragma once

#include <functional>
#include <string>

#include "content/GachaData.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "profile/SettingsSaveData.h"

class NetworkHTTP;

enum class eConsentError { UNKOWN, FAILED, NONE };
enum class eServerAssetBundleManifestError { UNKOWN, NO_RESPONSE, INVALID_RESPONSE, NONE };
enum class eRequestAccountDeletionError { UNKNOWN, PLAYER_ID_IS_NULL_OR_EMPTY, NONE };
enum class eBasicError { UNKOWN, NONE };

// Calls to the servers that belong to no single area of multiplayer; most are made outside a session.
class NetworkGeneralAPI : public Component {
public:
    explicit NetworkGeneralAPI(NetworkHTTP& http) : _http(http) {}

    // Whether a privacy law applies to the player. Each is asked of the server once; without a server, none does.
    void IsConsentRequired(eConsentCheckType consentCheckType, std::function<void(eConsentError, bool)> callback = {});
    void GetServerAssetBundleManifest(const std::string& directory,
                                      std::function<void(std::string, eServerAssetBundleManifestError)> callback);

    // Deletes the multiplayer account at the server.
    void InAppDeletionRequestDeletion(std::function<void(eRequestAccountDeletionError)> callback);
    // Learns how long the server must keep some of its data.
    void InAppDeletionGetAmountOfTimeUserDataStoredForDays(std::function<void(eBasicError)> callback = {});

    // What the campaign's capsule machines hold; nothing if that can't be learnt. A catalogue that can be used is kept.
    void LoadCampaignGachaInfo(Callback<std::optional<GachaData>> callback);

private:
    NetworkHTTP& _http;
};
