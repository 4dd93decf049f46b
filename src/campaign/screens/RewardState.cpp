/*
 * Shows the rewards named in SharedStatInfo::rewardInfo and then decides where the player goes.
 * With a gacha product the ball comes first and the rewards follow when its animation ends;
 * otherwise they are shown straight away. rewardInfo must be set before this state opens and has
 * to stay until the continue button clears it. After a battle that button can lead on to a video
 * offer instead of back.
 */
#include "campaign/screens/RewardState.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "content/GachaDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/RewardsDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "profile/TournamentDefs.h"
#include "profile/VideoRewardDefs.h"
#include "services/SocialController.h"
#include "ui/screens/RewardUI.h"

REGISTER_COMPONENT(RewardState);

void RewardState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/Reward/Reward";
}

RewardUI* RewardState::reward() const { return static_cast<RewardUI*>(ui()); }

// Types without a case get null. Kibbos are among them, as Shown gives them an asset id instead.
// The two kinds of badge are found by number, so a gym badge with intId 3 loads GymLeader/3Large,
// while a trophy goes by its text id.
static std::shared_ptr<const Sprite> Icon(const RewardData& data) {
    const auto asset = [](std::string_view id) { return App::assetBundle->LoadSprite(id, eSpriteAssetType::FRONT); };
    const std::string id = data.id.value_or(""), badges = "UI/Campaign/BadgeCollection/Sprites/";
    switch (data.type) {
        case eRewardType::COIN: return asset(ItemDefs::kCoinAssetID);
        case eRewardType::COUPON: return asset(ItemDefs::kCouponAssetID);
        case eRewardType::ITEM: return asset(ItemDefs::AssetID(id));
        case eRewardType::AVATAR: return asset(PlayerAvatarDefs::AssetID(id));
        case eRewardType::BADGE:
            return Resources::GetSprite(badges + "GymLeader/" + std::to_string(data.intId) + "Large");
        case eRewardType::COUNCIL_BADGE:
            return Resources::GetSprite(badges + "CouncilMember/" + std::to_string(data.intId) + "Large");
        case eRewardType::TROPHY:
            return Resources::GetSprite("UI/Campaign/TrophyCollection/Sprites/Trophies/" + id + "_large");
        case eRewardType::TOURNAMENT_TICKET: return asset(ItemDefs::kTournamentTicketAssetID);
        case eRewardType::PORTAL_DEVICE: return asset(ItemDefs::kPortalDeviceAssetID);
        default: return nullptr;
    }
}

// The best one comes last.
static std::vector<ShownReward> Shown(const RewardList& rewards) {
    std::vector<ShownReward> shown;
    for (const auto& data : RewardsDefs::SortRewardDatasWorstFirst(rewards)) {
        shown.push_back({data, Icon(*data)});
        // Other rewards are complete with data and icon; the fields below are filled for kibbos
        // only, on the entry just added.
        if (data->type != eRewardType::KIBBO) continue;
        const std::string id = data->id.value_or("");
        shown.back().assetId = KibboDefs::AssetID(id);
        shown.back().name = ToText(KibboDefs::Name(id));
        shown.back().elementType = KibboDefs::ElementType(id);
        shown.back().division = KibboDefs::Division(id);
    }
    return shown;
}

void RewardState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const RewardInfo& info = *SharedStatInfo::rewardInfo;
    if (info.gachaProductId.empty()) reward()->SetUpRewards(Shown(info.rewards));
    else reward()->SetUpGachaBall(GachaDefs::GetAssetId(info.gachaProductId));
}

void RewardState::AddEvents() {
    Listen(reward()->GachaBallAnimationFinishedEvent, &RewardState::UIGachaBallAnimationFinishedHandler);
    Listen(reward()->TweetEvent, &RewardState::UITweetHandler);
    Listen(reward()->ContinueEvent, &RewardState::UIContinueHandler);
}

void RewardState::UIGachaBallAnimationFinishedHandler() {
    App::states->FlashCurrentState(.5f);
    // The info is read again here and not kept from CreateUI, so nobody may clear it while the
    // ball is opening.
    reward()->SetUpRewards(Shown(SharedStatInfo::rewardInfo->rewards));
}

// Types without a case, such as COUPON, get the general text. The link is the last argument in
// each call, and an amount or a name, where there is one, comes before it.
static std::string ShareText(const RewardData& data) {
    constexpr const char* kShareLink = SocialController::kShareLink;
    const std::string id = data.id.value_or("");
    switch (data.type) {
        case eRewardType::COIN: return Format(TextDefs::SOCIAL_TWEET_REWARD_COIN(), data.amountReceived, kShareLink);
        case eRewardType::ITEM: return Format(TextDefs::SOCIAL_TWEET_REWARD_ITEM(), ItemDefs::Name(id), kShareLink);
        case eRewardType::KIBBO: return Format(TextDefs::SOCIAL_TWEET_REWARD_KIBBO(), KibboDefs::Name(id), kShareLink);
        case eRewardType::AVATAR:
            return Format(TextDefs::SOCIAL_TWEET_REWARD_AVATAR(), PlayerAvatarDefs::Name(id), kShareLink);
        case eRewardType::BADGE: return Format(TextDefs::SOCIAL_TWEET_REWARD_BADGE(), kShareLink);
        case eRewardType::COUNCIL_BADGE: return Format(TextDefs::SOCIAL_TWEET_REWARD_COUNCIL_BADGE(), kShareLink);
        case eRewardType::TROPHY:
            return Format(TextDefs::SOCIAL_TWEET_REWARD_TROPHY(), TournamentDefs::TournamentName(id), kShareLink);
        case eRewardType::TOURNAMENT_TICKET:
            return Format(TextDefs::SOCIAL_TWEET_REWARD_TOURNAMENT_TICKET(), kShareLink);
        case eRewardType::PORTAL_DEVICE: return Format(TextDefs::SOCIAL_TWEET_REWARD_PORTAL_DEVICE(), kShareLink);
        default: return Format(TextDefs::SOCIAL_TWEET_REWARD_DEF(), kShareLink);
    }
}

void RewardState::UITweetHandler(const RewardData& data) { App::social->Share(ShareText(data), true); }

void RewardState::UIContinueHandler() {
    // Has to be read before the next line drops the info.
    const bool isFromBattle = SharedStatInfo::rewardInfo->IfOrigin(eStateOrigin::BATTLE);
    SharedStatInfo::rewardInfo = nullptr;
    // The offer can be missing in two ways, no info or info without data, and both leave it null
    // here.
    const auto offer = SharedStatInfo::videoRewardGlimmetInfo ? SharedStatInfo::videoRewardGlimmetInfo->data : nullptr;
    // The test for null stands before the use of offer. A battle, an offer and a reward that is
    // still possible must all come together for the video; if one is missing, the player goes
    // back.
    if (!isFromBattle || !offer || !VideoRewardDefs::IsPostBattleRewardPossible(offer->insentiveId)) {
        return App::states->GoBack();
    }
    // What it pays follows from the coins that the player has by now.
    const std::string id = offer->insentiveId;
    // The offer is built anew under the same id, so the rewards listed in the old one are not
    // used.
    SharedStatInfo::videoRewardGlimmetInfo = std::make_shared<VideoRewardGlimmetInfo>(VideoRewardGlimmetInfo{
        std::make_shared<VideoRewardData>(id, VideoRewardDefs::RewardsForInsentive(id))});
    App::states->Replace("VideoRewardGlimmetState");
}
