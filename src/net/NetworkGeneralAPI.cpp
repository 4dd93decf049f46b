/*
 * Asks the servers for consent rules, the asset manifest, a message, account deletion and capsule
 * machines. A method queues a request on _http and returns; a lambda later turns the answer into a
 * result for the caller's callback. Where no request is needed the callback runs before the method
 * returns, so callers must be ready for both. What is to be kept goes to SaveDataController before
 * the callback hears of it. Requests built by hand are marked GOES_ON, so they don't queue behind
 * session traffic and outlive a disconnect.
 */
#include "net/NetworkGeneralAPI.h"

#include "content/text/InAppAccountDeletionDefs.h"
#include "engine/core/Format.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkController.h"
#include "net/NetworkDefs.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "net/wire/Account.h"
#include "net/wire/Shops.h"
#include "profile/SaveDataController.h"

namespace {

struct ConsentIsRequiredResponse {
    bool GDPR = false, CCPA = false;
    bool Read(const Json::Value& value) {
        Json::Read(value, "GDPR", GDPR);
        Json::Read(value, "CCPA", CCPA);
        return true;
    }
};

}  // namespace

void NetworkGeneralAPI::IsConsentRequired(eConsentCheckType consentCheckType,
                                          std::function<void(eConsentError, bool)> callback) {
    if (!callback) callback = [](eConsentError, bool) {};
    const auto& known = SaveDataController::Get().settings.consentChecks;
    // The test is for an entry, not for its value: a stored false is an answer too and saves the
    // request.
    if (const auto answer = known.find(consentCheckType); answer != known.end()) {
        return callback(eConsentError::NONE, answer->second);
    }
    // Nothing is stored here, so the question is asked again once a consent server is known.
    if (NetworkDefs::servers.consent.empty()) return callback(eConsentError::NONE, false);

    NetworkHTTPRequest request;
    request.endPoint = NetworkDefs::servers.consent;
    request.path = NetworkDefs::EP_CONSENT_REQUIRED;
    request.onSessionEnd = eSessionEnd::GOES_ON;
    _http.Request(std::move(request), [consentCheckType, callback](const auto&, const NetworkHTTPResponse* response) {
        std::optional<ConsentIsRequiredResponse> record;
        const auto error = NetworkDefs::ParseHTTPResponse<eConsentError>(response, record);
        // Nothing is stored after a failure either, so the next call asks anew.
        if (error != eConsentError::NONE || !record) return callback(record ? error : eConsentError::UNKOWN, false);
        // The reply holds both flags, but only the one asked for is stored. With GDPR true and
        // CCPA false, a CCPA question stores and answers false, and GDPR still needs its own
        // request.
        const bool isRequired = consentCheckType == eConsentCheckType::CCPA   ? record->CCPA
                                : consentCheckType == eConsentCheckType::GDPR ? record->GDPR
                                                                              : false;
        SaveDataController& saveData = SaveDataController::Get();
        saveData.settings.consentChecks[consentCheckType] = isRequired;
        saveData.Save(eSaveDataType::SETTINGS);
        callback(eConsentError::NONE, isRequired);
    });
}

void NetworkGeneralAPI::GetServerAssetBundleManifest(
    const std::string& directory, std::function<void(std::string, eServerAssetBundleManifestError)> callback) {
    NetworkHTTPRequest request;
    request.endPoint = directory;
    request.path = "manifest.json";
    request.timeoutTime = NetworkDefs::MANIFEST_FETCH_TIMEOUT;
    request.onSessionEnd = eSessionEnd::GOES_ON;
    _http.Request(std::move(request), [callback](const auto&, const NetworkHTTPResponse* response) {
        const auto error = NetworkDefs::ParseHTTPError<eServerAssetBundleManifestError>(response);
        // response is null when no answer came, so its body is read for NONE alone; on failure the
        // caller gets an empty string with the error.
        callback(error == eServerAssetBundleManifestError::NONE ? response->data : "", error);
    });
}

void NetworkGeneralAPI::GetServerMessage(Callback<std::optional<MPServerMessageData>, eServerMessageError> callback) {
    if (NetworkDefs::servers.content.empty()) return callback({}, eServerMessageError::NO_RESPONSE);
    struct Status {
        MPServerMessageData message;
        bool Read(const Json::Value& value) {
            if (!value.contains("message")) return false;
            message = MPServerMessageData::Read(value["message"]);
            return true;
        }
    };
    NetworkHTTPRequest request;
    request.endPoint = NetworkDefs::CombineUri({NetworkDefs::servers.content, "Status"});
    request.path = Format(NetworkDefs::WWW_SERVER_MESSAGE, NetworkDefs::ENVIRONMENT());
    request.timeoutTime = NetworkDefs::MANIFEST_FETCH_TIMEOUT;
    request.onSessionEnd = eSessionEnd::GOES_ON;
    _http.Request(std::move(request), [callback](const auto&, const NetworkHTTPResponse* response) {
        std::optional<Status> status;
        const auto error = NetworkDefs::ParseHTTPResponse<eServerMessageError>(response, status);
        callback(status ? std::optional(status->message) : std::nullopt, error);
    });
}

void NetworkGeneralAPI::InAppDeletionRequestDeletion(Callback<eRequestAccountDeletionError> callback) {
    Start(DeleteAccountAtServer(std::move(callback)));
}

// The callback is taken by value: the coroutine outlives the call that started it, and a reference
// could dangle after the wait.
Steps NetworkGeneralAPI::DeleteAccountAtServer(Callback<eRequestAccountDeletionError> callback) {
    co_await object().Get<NetworkController>()->FindGameServer();
    // Read after the wait, so the ids are those saved when the request goes out. The local record
    // isn't cleared here.
    const MultiplayerSaveData& account = SaveDataController::Get().multiplayer;
    _http.Send<eRequestAccountDeletionError>(DeleteAccount{account.userID, account.secretID},
                                             [callback](auto error, const Nothing*) { callback(error); });
}

void NetworkGeneralAPI::InAppDeletionGetAmountOfTimeUserDataStoredForDays(std::function<void(eBasicError)> callback) {
    _http.Send<eBasicError>(GetDataStorageTime{}, [callback](auto error, const auto* reply) {
        // Set on success and on failure, and before the callback, which can therefore rely on a
        // value being there.
        InAppAccountDeletionDefs::timeDataCanBeStoredFor_AnyUnits =
            reply ? reply->time_anyUnits : InAppAccountDeletionDefs::fallbackTimeDataCanBeStoredFor_Months;
        if (callback) callback(error);
    });
}

void NetworkGeneralAPI::LoadCampaignGachaInfo(Callback<std::optional<GachaData>> callback) {
    // Request is used instead of Send because the reply's own text is needed, once to parse it and
    // once to save it.
    _http.Request(_http.Make(GetCampaignGachaInfo{}), [callback](const auto&, const NetworkHTTPResponse* response) {
        if (!response || !response->isSuccess) return callback({});
        auto data = GachaData::LoadFromJsonStr(response->jsonStr());
        // Both checks come before saving, so a catalogue that can't be parsed or drawn from leaves
        // the stored one as it was.
        if (!data || !data->CanDraw()) return callback({});
        SaveDataController& saveData = SaveDataController::Get();
        saveData.promotions.campaignGachaInfoJsonStr = response->jsonStr();
        saveData.Save(eSaveDataType::PROMOTIONS);
        callback(std::move(data));
    });
}

void NetworkGeneralAPI::LoadMultiplayerGachaInfo(Callback<std::optional<GachaData>> callback) {
    _http.Send<eBasicError>(GetGachaInfo{}, [callback](auto, const Wire::Value* catalogue) {
        if (!catalogue) return callback({});
        GachaData data;
        data.Cast(*catalogue);
        // The catalogue arrives already parsed, while the save record holds text, hence the way
        // back through dump().
        SaveDataController::Get().promotions.multiplayerGachaInfoJsonStr = catalogue->dump();
        SaveDataController::Get().Save(eSaveDataType::PROMOTIONS);
        callback(data.CanDraw() ? std::optional(std::move(data)) : std::nullopt);
    });
}

void NetworkGeneralAPI::PurchaseMultiplayerGacha(const std::string& productId,
                                                 Callback<RewardList, ePullMultiplayerGachaError> callback) {
    _http.Send<ePullMultiplayerGachaError>(PullGacha{productId}, [this, callback](auto error, const auto* reply) {
        // Looked up when the answer arrives, not when the question was asked: the player data may
        // have come or gone meanwhile.
        const auto& player = object().Get<NetworkPlayerAPI>()->data;
        if (!reply || !player) return callback({}, error);
        RewardList rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::GACHA, reply->result);
        player->ApplyRewardDatas(rewards);
        // The new coupon count is the server's; no price is subtracted here.
        player->SetCoupons(reply->coupons);
        callback(std::move(rewards), error);
    });
}
