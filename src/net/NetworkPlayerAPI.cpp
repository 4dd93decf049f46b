/*
 * Keeps the record of the signed-in player in step with the server. GetDetails creates or
 * refreshes it, and the answers to purchases and the pushed messages change it piece by piece;
 * names, ids and looks are also copied into the saves. The record is there only from the first
 * details to the end of the session, so what arrives outside that time must not write to it.
 * Changes are made first, then events are raised, and the caller's callback hears last.
 */
#include "net/NetworkPlayerAPI.h"

#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/core/Clock.h"
#include "engine/core/SceneObject.h"
#include "net/NetworkController.h"
#include "net/NetworkHTTP.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

// ---- The session

void NetworkPlayerAPI::OnCreate() {
    _session = object().Get<NetworkSessionAPI>();
}

void NetworkPlayerAPI::Connected() {
    const Callback<> ask{this, [this] { GetDetails(ePlayerDataParams::ALL); }};
    _session->On(ES_VIDEO_REWARD, this, &NetworkPlayerAPI::VideoRewardHandler, ask);
    _session->On(ES_VIDEO_REWARD_GLIMMET, this, &NetworkPlayerAPI::VideoRewardGlimmetHandler, ask);
    _session->On(ES_CHALLENGE_COMPLETE, this, &NetworkPlayerAPI::ChallengeCompleteHandler);
    _session->On(ES_SHINY_POTION_EXPIRED, this, &NetworkPlayerAPI::ShinyPotionExpiredHandler);
    MPSharedStateInfo::SetUp();  // perhaps for another account
    DeckSlotConfigs();
    KibboSlotConfigs();
}

void NetworkPlayerAPI::Disconnected() {
    _session->Off(this);
    if (data) {
        // Others may still hold the record after the session, so it must no longer call back here.
        // The next session's first details make a new one and attach these handlers again.
        data->KibboiesRewardedEvent.Remove(this, &NetworkPlayerAPI::KibboiesRewardedHandler);
        data->AvatarAddedEvent.Remove(this, &NetworkPlayerAPI::GiveAvatarsToCampaign);
    }
    data = nullptr;
}

// ---- The account

bool NetworkPlayerAPI::IsRegistered() const {
    const auto& secret = SaveDataController::Get().multiplayer.secretID;
    // A secret that is there but empty counts as no account.
    return secret && !secret->empty();
}

void NetworkPlayerAPI::Register(const std::string& username, const std::string& playerAvatarID,
                                Callback<eRegisterFailedError> callback) {
    ::Register request{username, GetSPAvatarsToMigrate()};
    // The chosen avatar goes first and only once: "b" out of a, b, c gives b, a, c. One that isn't
    // in the list is put in front all the same.
    std::erase(request.player_avatar_ids, playerAvatarID);
    request.player_avatar_ids.insert(request.player_avatar_ids.begin(), playerAvatarID);
    Start(Register(std::move(request), callback));
}

Steps NetworkPlayerAPI::Register(::Register request, Callback<eRegisterFailedError> callback) {
    // The server must be known before the request is made, since the handler below remembers its
    // address to tell later whether it is still the same.
    co_await object().Get<NetworkController>()->FindGameServer();
    MultiplayerSaveData& account = SavedOnline();
    // Another try under the same name keeps its id, so the server can tell that it is the same
    // request and not a second account. It is on disk before the request leaves, in case the game
    // ends before the answer.
    if (account.registeringName != request.username) {
        account.registeringName = request.username;
        account.registeringRequestId = NewRequestId();
        SaveDataController::Get().SaveToDisk(eSaveDataType::MULTIPLAYER);
    }
    const auto answered = [callback, server = NetworkDefs::GameEndpoint()](eRegisterFailedError error,
                                                                           const RegisterResponse* reply) {
        if (server == NetworkDefs::GameEndpoint()) {  // else the player has gone on to another one
            MultiplayerSaveData& account = SavedOnline();
            // Without a response the account may exist all the same, so name and id are kept for
            // the next try. Any other outcome settles it, and the next try gets a new id.
            if (error != eRegisterFailedError::NO_RESPONSE) account.registeringName.clear();
            if (reply) {
                SaveDataController::Get().TakeKey(reply->secret);
                // The name and avatar are kept as the server tells them, not as they were asked
                // for.
                account.username = reply->username;
                account.userID = reply->player_id;
                account.playerAvatarID = reply->player_avatar_id;
            }
            SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
        }
        callback(error);
    };
    _http.Send<eRegisterFailedError>(request, answered, account.registeringRequestId);
}

void NetworkPlayerAPI::GetDetails(ePlayerDataParams flags, Callback<eGetPlayerDataError> callback) {
    // The place of a key is the bit of its flag in ePlayerDataParams, so both must keep the same
    // order. DONATED_KIBBO is 8 + 16 + 32 + 64 = 120 and asks for places 3 to 6: kibboies,
    // attacks, decks and kibbodex.
    static constexpr std::string_view kKeys[] = {"tags",  "avatars",          "currency",    "kibboies",
                                                 "attacks", "decks",          "kibbodex",    "items",
                                                 "challenge_reward", "kibbo_slots", "shiny_potion"};
    const auto wants = [flags](int flag) { return (static_cast<int>(flags) & flag) != 0; };
    GetPlayerDetails request;
    for (int i = 0; i < std::ssize(kKeys); ++i)
        if (wants(1 << i)) request.include.emplace_back(kKeys[i]);
    const bool hasDecks = wants(static_cast<int>(ePlayerDataParams::DECKS));
    _http.Send<eGetPlayerDataError>(request, [this, hasDecks, callback](auto error, const Json::Value* details) {
        if (details) TakeDetails(*details);
        // Tied to DECKS: asking for KIBBOIES alone refreshes the record without raising this event
        // here.
        if (details && hasDecks) KibboiesChangedEvent();
        callback(error);
    });
}

void NetworkPlayerAPI::TakeDetails(const Json::Value& details) {
    const bool isFirst = !data;
    // Later details go into the same record, so whoever holds it sees them. A new one becomes
    // `data` only after it was read: if reading throws, `data` stays null and Send reports
    // INVALID_RESPONSE.
    const auto record = isFirst ? std::make_shared<MPPlayerData>() : data;
    record->SetFromDict(details, true, true, true, deckSlotData.maxDeckSlots);
    data = record;
    SetShinyPotion(data->shinyPotionEnd);
    // Only once for each record, or every refresh would add the handlers again.
    if (isFirst) {
        data->SetOwnedDimensions(std::vector<bool>(kDimensions, true));
        data->KibboiesRewardedEvent.Add(this, &NetworkPlayerAPI::KibboiesRewardedHandler);
        data->AvatarAddedEvent.Add(this, &NetworkPlayerAPI::GiveAvatarsToCampaign);
    }
    // Called by hand, since on the first details the avatars were read before the handler was
    // attached.
    GiveAvatarsToCampaign();
    SaveDataController& saveData = SaveDataController::Get();
    saveData.multiplayer.username = data->username;
    saveData.multiplayer.userID = data->netId;
    saveData.multiplayer.playerAvatarID = data->avatarId;
    saveData.Save(eSaveDataType::MULTIPLAYER);
    DetailsEvent();
}

// ---- Avatars

void NetworkPlayerAPI::GiveAvatarsToCampaign() {
    auto avatars = data->ownedAvatars;
    if (PlayerDefs::AddAvatarsOwned(avatars)) SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

std::vector<std::string> NetworkPlayerAPI::GetSPAvatarsToMigrate() const {
    auto avatars = MPPlayerAvatarDefs::GetAvatarIDs();
    std::erase_if(avatars, [this](const std::string& id) {
        // Keeps what the campaign owns and the record lacks: with a and b there and b online, a is
        // left. Without a record, as when registering, all of the campaign's are kept.
        return !PlayerDefs::IsAvatarOwned(id) || (data && data->IsAvatarOwned(id));
    });
    return avatars;
}

void NetworkPlayerAPI::MigrateSPAvatars(Callback<eMigrateSPAvatarsError> callback) {
    const auto avatars = GetSPAvatarsToMigrate();
    // Nothing to move is a success, told at once and without a request.
    if (avatars.empty()) return callback(eMigrateSPAvatarsError::NONE);
    MigrateAvatars(avatars, std::move(callback));
}

void NetworkPlayerAPI::MigrateAvatars(const std::vector<std::string>& avatars,
                                      Callback<eMigrateSPAvatarsError> callback) {
    _http.Send<eMigrateSPAvatarsError>(::MigrateAvatars{avatars}, [this, callback](auto error, const auto* owned) {
        if (owned && data)
            for (const OwnedAvatar& avatar : *owned) data->AddAvatar(avatar.player_avatar_id);
        callback(error);
    });
}

void NetworkPlayerAPI::BuyAvatar(const std::string& avatarId, Callback<eBuyAvatarError> callback) {
    _http.Send<eBuyAvatarError>(::BuyAvatar{avatarId}, [=, this](auto error, const BuyAvatarResponse* reply) {
        if (reply && data) {
            data->AddAvatar(reply->result.player_avatar_id);
            // The reply carries the new balances, not the price, so they replace the old ones.
            data->SetCoins(reply->coins);
            data->SetCoupons(reply->coupons);
            // Worn at once, without a SetActiveAvatar request of its own.
            Wear(avatarId);
        }
        callback(error);
    });
}

void NetworkPlayerAPI::UseAvatar(const std::string& avatarId, Callback<eUseAvatarError> callback) {
    _http.Send<eUseAvatarError>(SetActiveAvatar{avatarId}, [=, this](auto error, const Nothing* reply) {
        if (reply && data) Wear(avatarId);
        callback(error);
    });
}

void NetworkPlayerAPI::Wear(const std::string& avatarId) {
    // Needs the record, so callers test for it first. The asset id is derived from the avatar id,
    // and both have to change together.
    data->avatarId = avatarId;
    data->assetId = MPPlayerAvatarDefs::AssetID(avatarId);
    SaveDataController::Get().multiplayer.playerAvatarID = avatarId;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER | eSaveDataType::PLAYER);
    AvatarChangedEvent();
}

// ---- Being there

void NetworkPlayerAPI::SetState(eMPOpponentState state) {
    // Changed without waiting for an answer, so isInWorld follows at once, even if the request
    // fails.
    _state = state;
    _http.Send(SetPlayerState{std::string(NameOf(state))});
}

void NetworkPlayerAPI::HealActiveKibboDeck(Callback<eHealActiveKibboDeckError> callback) {
    _http.Send<eHealActiveKibboDeckError>(::HealActiveKibboDeck{}, [this, callback](auto error, const auto* healed) {
        if (healed && data) {
            data->xpMultiplier = healed->streak;
            // The list is wrapped as details with a single key, so that the reader used in
            // TakeDetails can take it.
            data->SetFromDict(Json::Object{{"owned_kibboies", healed->owned_kibboies}}, false, false);
            KibboiesChangedEvent();
        }
        callback(error);
    });
}

// Every dimension is open to everybody, whatever the server has noted.
void NetworkPlayerAPI::GetOwnedDimensions(Callback<ePurchaseDimensionError> callback) {
    _http.Send<ePurchaseDimensionError>(QueryDimensions{}, [this, callback](auto error, const auto* reply) {
        if (reply && data) data->SetOwnedDimensions(std::vector<bool>(kDimensions, true));
        callback(error);
    });
}

void NetworkPlayerAPI::PurchaseDimension(int dimensionToBuy, Callback<ePurchaseDimensionError> callback) {
    _http.Send<ePurchaseDimensionError>(BuyDimension{dimensionToBuy}, [this, callback](auto error, const auto* owned) {
        if (owned && data) {
            data->SetCoupons(owned->coupons);
            // Dimension 1 is at index 0 and dimension 7 at index 6, so the order here matters.
            data->SetOwnedDimensions({owned->dimension_1_owned, owned->dimension_2_owned, owned->dimension_3_owned,
                                      owned->dimension_4_owned, owned->dimension_5_owned, owned->dimension_6_owned,
                                      owned->dimension_7_owned});
        }
        callback(error);
    });
}

// ---- Pushed events

void NetworkPlayerAPI::VideoRewardHandler(const VideoRewardReceivedResponse& reward) {
    if (!data) return;
    // `quantity` is the new balance and `amount_received` the gain: with 150 and 50, the player
    // has 150 coins and listeners hear of 50.
    data->SetCoins(reward.quantity);
    VideoRewardReceivedEvent(reward.amount_received);
}

void NetworkPlayerAPI::VideoRewardGlimmetHandler(const VideoRewardGlimmetReceivedResponse& reward) {
    if (!data) return;
    const auto rewards = MPRewardData::GetRewardDatasForDictArray(eRewardSource::VIDEO, reward.rewards);
    data->ApplyRewardDatas(rewards);
    VideoRewardGlimmetReceivedEvent(reward.incentive_id, rewards);
}

void NetworkPlayerAPI::ChallengeCompleteHandler() {
    if (!data) return;
    data->challengeComplete = true;
    ChallengeCompleteEvent();
}

void NetworkPlayerAPI::ShinyPotionExpiredHandler() {
    if (data) SetShinyPotion(0);
}

// The server only tells of a potion that works, and says when it no longer does.
void NetworkPlayerAPI::SetShinyPotion(double end) {
    // Writes through `data`, so it must be set before the call; TakeDetails does so, and
    // ShinyPotionExpiredHandler tests it.
    data->shinyPotionEnd = end;
    MPOpponentKibboData::isShinyPotionActive = end > 0;
    // Rounded to whole seconds and counted in ticks from the Unix epoch: an end of 10.6 becomes 11
    // seconds after it, and 0, for no potion, the epoch itself.
    const UtcDate date{Clock::kUnixEpochTicks + std::llround(end) * Clock::kTicksPerSecond};
    // The new date is stored in any case, but a save is asked for only when it differs from the
    // old one.
    if (std::exchange(SavedOnline().shinyPotionEndDateTimeUTC, date) != date)
        SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
}
