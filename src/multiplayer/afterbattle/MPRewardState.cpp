/*
 * Shows rewards, a wait or a failure according to the shared rewardInfo, and decides where the
 * player goes next. A capsule plays its animation first and then leads to ShowRewards; without
 * one, ShowConfirmation picks the picture. While the answer is pending, a pickup event calls
 * ShowConfirmation again, which reads the record anew. Continuing takes the record out of the
 * shared state, and its origin flags choose between going back, the world and the next step after
 * a battle.
 */
#include "multiplayer/afterbattle/MPRewardState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/GachaDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/duel/AfterBattle.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "services/SocialController.h"
#include "ui/screens/RewardUI.h"

REGISTER_COMPONENT(MPRewardState);

void MPRewardState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPReward/MPReward";
}

RewardUI* MPRewardState::reward() const { return static_cast<RewardUI*>(ui()); }

void MPRewardState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const std::string& capsule = MPSharedStateInfo::rewardInfo->gachaProductId;
    // A capsule skips the confirmation altogether: its rewards are shown when the ball's animation
    // has finished, whatever the record's confirmation says.
    if (capsule.empty()) ShowConfirmation();
    else reward()->SetUpGachaBall(GachaDefs::GetAssetId(capsule));
}

void MPRewardState::AddEvents() {
    Listen(reward()->GachaBallAnimationFinishedEvent, &MPRewardState::UIGachaBallAnimationFinishedHandler);
    Listen(reward()->TweetEvent, &MPRewardState::UITweetHandler);
    Listen(reward()->ContinueEvent, &MPRewardState::UIContinueHandler);
    Listen(App::net->room->PickupCollectEvent, &MPRewardState::NetPickupCollectHandler);
}

// ---- What there is to show

static std::string Failure(const std::optional<std::string>& takenBy) {
    // Three cases share one optional: no value is a plain failure, an empty string means that the
    // find is gone, and a name is put into the text as the one who took it.
    if (!takenBy) return ToText(MPTextDefs::MP_REWARD_CONFIRMATION_FAIL());
    if (takenBy->empty()) return ToText(MPTextDefs::MP_REWARD_CONFIRMATION_GONE());
    return Format(MPTextDefs::MP_REWARD_CONFIRMATION_TAKEN(), *takenBy);
}

void MPRewardState::ShowConfirmation() {
    switch (MPSharedStateInfo::rewardInfo->confirmation) {
        // Leaves the UI as it is, with neither text nor rewards.
        case eMPRewardConfirmation::NONE: break;
        case eMPRewardConfirmation::WAITING:
            return reward()->SetUpWaiting(ToText(MPTextDefs::MP_REWARD_CONFIRMATION_WAITING()));
        case eMPRewardConfirmation::SUCCESS: return ShowRewards();
        case eMPRewardConfirmation::FAIL:
            return reward()->SetUpFailure(Failure(MPSharedStateInfo::rewardInfo->takenBy));
    }
}

static std::shared_ptr<const Sprite> Icon(const RewardData& data) {
    const auto asset = [](std::string_view id) { return App::assetBundle->LoadSprite(id, eSpriteAssetType::FRONT); };
    // A reward without an id, such as coins may be, gets an empty one; the coin and coupon cases
    // don't use it.
    const std::string id = data.id.value_or("");
    switch (data.type) {
        case eRewardType::COIN: return asset(MPItemDefs::kCoinAssetID);
        case eRewardType::COUPON: return asset(MPItemDefs::kCouponAssetID);
        case eRewardType::ITEM: return asset(MPItemDefs::AssetID(id));
        case eRewardType::AVATAR: return asset(MPPlayerAvatarDefs::AssetID(id));
        case eRewardType::PERMIT: return asset("ItemPermitMP");
        case eRewardType::DIMENSION:
            return Resources::GetSprite(Format("UI/Multiplayer/MPWorldSelect/Sprites/MPDimension{0}/WindowView", id));
        // A Kibbo ends up here too and has no icon; ShowRewards gives it an asset id instead.
        default: return nullptr;
    }
}

void MPRewardState::ShowRewards() {
    std::vector<ShownReward> shown;
    for (const auto& data : MPSharedStateInfo::rewardInfo->rewardDatas) {
        const std::string id = data->id.value_or("");
        shown.push_back({data, Icon(*data)});
        // Has the player's dimensions fetched again, since one has just been added.
        if (data->type == eRewardType::DIMENSION) App::net->player->GetOwnedDimensions();
        // What follows is for a Kibbo alone; other types make do with their data and icon.
        if (data->type != eRewardType::KIBBO) continue;
        shown.back().assetId = MPKibboDefs::AssetID(id);
        shown.back().name = ToText(MPKibboDefs::Name(id));
        shown.back().elementType = MPKibboDefs::ElementType(id);
        shown.back().division = MPKibboDefs::Division(id);
    }
    reward()->SetUpRewards(std::move(shown));
}

void MPRewardState::UIGachaBallAnimationFinishedHandler() {
    App::states->FlashCurrentState(.5f);
    ShowRewards();
}

// The world has put what was found into the record.
void MPRewardState::NetPickupCollectHandler(const std::shared_ptr<MPPickupData>&, eRequestPickupCollectError) {
    // The event can still arrive after the player has pressed continue, when the record has been
    // taken away.
    if (MPSharedStateInfo::rewardInfo) ShowConfirmation();
}

// ---- Telling others

static std::string ShareText(const RewardData& data) {
    constexpr const char* link = SocialController::kShareLink;
    const std::string id = data.id.value_or("");
    switch (data.type) {
        case eRewardType::COIN: return Format(MPTextDefs::MP_SOCIAL_TWEET_REWARD_COIN(), data.amountReceived, link);
        case eRewardType::ITEM: return Format(TextDefs::SOCIAL_TWEET_REWARD_ITEM(), MPItemDefs::Name(id), link);
        case eRewardType::KIBBO: return Format(TextDefs::SOCIAL_TWEET_REWARD_KIBBO(), MPKibboDefs::Name(id), link);
        case eRewardType::AVATAR:
            return Format(TextDefs::SOCIAL_TWEET_REWARD_AVATAR(), MPPlayerAvatarDefs::Name(id), link);
        // Coupons, permits and dimensions share this general text, which names no reward.
        default: return Format(TextDefs::SOCIAL_TWEET_REWARD_DEF(), link);
    }
}

void MPRewardState::UITweetHandler(const RewardData& data) { App::social->Share(ShareText(data), true); }

// ---- Leaving

void MPRewardState::UIContinueHandler() {
    const auto info = std::exchange(MPSharedStateInfo::rewardInfo, nullptr);
    if (!info) return;  // on the way already
    // Runs with the shared record already cleared, while the local pointer keeps this one alive
    // for the lines below.
    if (info->onContinuePressed) info->onContinuePressed();
    // The order of these tests matters, as the origin can hold several flags. PLAYER_LEVEL alone
    // goes back to the level screen. BATTLE with VIDEO_REWARDS goes to the world, and BATTLE
    // without it goes on through AfterBattle, with REWARD added to mark this step as done.
    if (!info->IfOrigin(eStateOrigin::BATTLE)) return App::states->GoBack();
    // Reached after battles only, so a shiny from elsewhere doesn't set the flag.
    for (const auto& data : info->rewardDatas)
        if (data->variant == KibboVariant::Shiny) MPSharedStateInfo::worldInfo->hasWonShiny = true;
    if (info->IfOrigin(eStateOrigin::VIDEO_REWARDS)) return App::states->ChangeTo("MPWorldState");
    AfterBattle::GoOn(info->origin | eStateOrigin::REWARD, info->battlePlayerData);
}
