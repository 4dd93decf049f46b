// What the player uses, buys, crafts and earns.
#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPItemDefs.h"
#include "engine/core/Engine.h"
#include "net/Known.h"
#include "net/NetworkGeneralAPI.h"
#include "net/NetworkHTTP.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

// Wraps one item in the form of a player record with a list of one, so that it takes the same way
// in as items from the server. It uses data without a test, so callers must make sure that it is
// set.
void NetworkPlayerAPI::Hold(const OwnedItem& item) {
    data->SetFromDict(Json::Object{{"owned_items", Wire::Value::array({Wire::Write(item)})}}, false, false);
}

// ---- Items

void NetworkPlayerAPI::ItemUsedHandler(eUseItemError error, const PlayerUseItemResponse* reply) {
    // The outcome is left with the open party, if there is one, also when the use was refused. The
    // reply is copied, since the party may keep it for longer than this call lasts.
    if (const auto& party = MPSharedStateInfo::partyInfo) {
        party->serverError = error;
        party->serverResponse = reply ? std::make_shared<PlayerUseItemResponse>(*reply) : nullptr;
    }
    // Only the Kibbos and items of the reply are merged into the player's data.
    if (reply && data)
        data->SetFromDict(Wire::Write(*reply, {"owned_kibboies", "owned_items"}), false, false);
    // Lessons are saved only if there are some. A reply without them leaves those remembered
    // earlier in place.
    if (reply && reply->attacks_to_learn && !reply->attacks_to_learn->empty())
        RememberLessons(reply->attacks_to_learn->dump());
    // Listeners hear of a refusal too, with a null reply and the error. They are told after the
    // data has been merged, so they can read the new state.
    UseItemEvent(reply, error);
    if (reply) KibboiesChangedEvent();
}

// An empty optional wipes what was remembered. The save follows at once, so that lessons still to
// be learnt outlast the end of the program.
void NetworkPlayerAPI::RememberLessons(std::optional<std::string> told) {
    SaveDataController& saveData = SaveDataController::Get();
    saveData.multiplayer.attacksToLearn = std::move(told);
    saveData.Save(eSaveDataType::MULTIPLAYER);
}

void NetworkPlayerAPI::UseItem(const std::string& kibboNetId, const std::string& itemId) {
    // Both ways to use an item end in ItemUsedHandler, so the answer comes through UseItemEvent
    // and not through a callback.
    _http.Send<eUseItemError>(::UseItem{kibboNetId, itemId},
                              [this](auto error, const auto* reply) { ItemUsedHandler(error, reply); });
}

void NetworkPlayerAPI::UseGeneralItem(const std::string& itemId) {
    _http.Send<eUseItemError>(::UseGeneralItem{itemId},
                              [this](auto error, const auto* reply) { ItemUsedHandler(error, reply); });
}

void NetworkPlayerAPI::UseShinyPotion(Callback<eUseShinyPotionError> callback) {
    // Nobody has to ask the server whether the last one still works.
    if (SavedOnline().shinyPotionEndDateTimeUTC.ticks > Engine::Get().clock.UtcTicks())
        return callback(eUseShinyPotionError::ALREADY_ACTIVE_SHINY_POTION);
    _http.Send<eUseShinyPotionError>(::UseShinyPotion{}, [this, callback](auto error, const auto* reply) {
        if (reply && data) {
            // If the server says that no potion is active, 0 is passed on instead of the reply's
            // end time, so the test above lets the next use through.
            SetShinyPotion(reply->shiny_potion_active ? reply->end_usage_time.seconds : 0);
            // The quantity is the one the server reports after the use; nothing is subtracted
            // here.
            Hold({reply->shiny_potion_item_id, reply->quantity});
        }
        callback(error);
    });
}

void NetworkPlayerAPI::BuyItem(const std::string& itemId, Callback<eBuyItemError> callback) {
    _http.Send<eBuyItemError>(::BuyItem{itemId}, [this, callback](auto error, const BuyItemResponse* reply) {
        // Both balances and the item are taken from the reply instead of being worked out from a
        // price, so they agree with the server even if the price shown was old.
        if (reply && data) {
            data->SetCoins(reply->coins);
            data->SetCoupons(reply->coupons);
            Hold(reply->result);
        }
        callback(error);
    });
}

void NetworkPlayerAPI::CraftRecipe(const std::string& recipeId,
                                   Callback<std::shared_ptr<MPRewardData>, eCraftRecipeError> callback) {
    _http.Send<eCraftRecipeError>(::CraftRecipe{recipeId}, [this, callback](auto error, const auto* reply) {
        // Without a reply or player data the callback gets a null reward, so callers must test it
        // before use.
        if (!reply || !data) return callback(nullptr, error);
        // The items the server lists are taken in first, then the crafted result is applied as a
        // reward. The callback comes last and finds both done.
        for (const OwnedItem& item : reply->owned_items) Hold(item);
        const auto reward = std::make_shared<MPRewardData>(eRewardSource::CRAFT, reply->result);
        data->ApplyRewardDatas({reward});
        callback(reward, error);
    });
}

// ---- Challenges

void NetworkPlayerAPI::GetChallenges() {
    _http.Send<eGetChallengesError>(::GetChallenges{}, [this](auto error, const auto* reply) {
        // The old list is cleared only when a new one has come, so a failed request keeps the
        // challenges known so far. The event follows in both cases and carries the error.
        if (reply && data) {
            data->challenges.clear();
            ForEachKnown(*reply, [this](const Wire::Value& told) {
                data->challenges.push_back(Wire::As<MPChallengeData>(told));
            });
        }
        GetChallengeEvent(error);
    });
}

void NetworkPlayerAPI::ClaimChallenge(const std::string& challengeId,
                                      Callback<std::shared_ptr<MPRewardData>, eClaimChallengeError> callback) {
    _http.Send<eClaimChallengeError>(::ClaimChallenge{challengeId}, [=, this](auto error, const auto* reply) {
        if (!reply || !data) return callback(nullptr, error);
        data->challengeComplete = reply->challenge_reward;
        // The list may have been fetched anew since the claim was sent. If the challenge is no
        // longer in it, only that update is skipped, and the reward is still given.
        const auto claimed = std::ranges::find(data->challenges, challengeId, &MPChallengeData::id);
        if (claimed != data->challenges.end()) Wire::Read(reply->challenge, *claimed);
        const auto reward = std::make_shared<MPRewardData>(eRewardSource::CHALLENGE, reply->reward);
        data->ApplyRewardDatas({reward});
        callback(reward, error);
    });
}

// ---- Adverts

void NetworkPlayerAPI::PassVideoReward(const std::string& incentiveId) { _http.Send(RejectIncentive{incentiveId}); }
void NetworkPlayerAPI::CheckPaidAdverts(Callback<bool> callback) {
    _http.Send<eBasicError>(::CheckPaidAdverts{}, [callback](auto, const auto* reply) {
        callback(!reply || reply->are_left);  // an older server can't say, and may well pay
    });
}
void NetworkPlayerAPI::AdvertWatched(const ::AdvertWatched& advert) { _http.Send(advert); }

// ---- The dimensions' first quests

static void PrepareRewardScreen(RewardList rewards) {
    // Replaces whatever the shared state held for the reward screen. It is marked as a success
    // from the start, because the callers come here only after the server has answered.
    MPSharedStateInfo::rewardInfo = std::make_shared<MPRewardInfo>(eStateOrigin::NONE, std::move(rewards), "",
                                                                   eMPRewardConfirmation::SUCCESS);
}

void NetworkPlayerAPI::CheckIfDimensionFTUERewardsDispensed(int dimensionId, Callback<bool, bool> callback) {
    _http.Send<eBasicError>(CheckFTUERewards{dimensionId}, [callback](auto, const auto* reply) {
        // The first value tells whether the server answered, the second whether the rewards were
        // given out. So false, false means not known, while true, false means not yet given.
        callback(reply != nullptr, reply && reply->hasFTUERewardsBeenDispensed);
    });
}

void NetworkPlayerAPI::DispenseFTUERewards(int dimensionId, eRewardSource source, Callback<bool> callback) {
    _http.Send<eBasicError>(::DispenseFTUERewards{dimensionId}, [=, this](auto, const auto* reply) {
        if (!reply) return callback(false);
        // The rewards are built for the screen alone and not applied to the player's data here;
        // applying them as well would count them beside the details fetched below.
        const RewardList rewards = MPRewardData::GetRewardDatasForDictArray(source, reply->rewards);
        PrepareRewardScreen(rewards);
        GetDetails(ePlayerDataParams::ALL);  // has the rewards
        callback(true);
    });
}

void NetworkPlayerAPI::DispenseFtueItem(const std::string& itemId, eRewardSource source, Callback<bool> callback) {
    _http.Send<eDispenseFTUEItemError>(DispenseFTUEItem{itemId}, [=, this](auto, const auto* reply) {
        if (!reply) return callback(false);
        // The screen and the callback don't depend on data. Without it just this step is left out.
        if (data) Hold({reply->item_id, 1});
        PrepareRewardScreen({std::make_shared<MPRewardData>(source, eRewardType::ITEM, 1, reply->item_id)});
        callback(true);
    });
}
