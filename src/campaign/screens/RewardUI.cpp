/*
 * Stages the reward screen: a gacha ball if asked for, then a row of rewards with a line of text
 * and a menu. SetUpRewards chooses between two ways. Plain coins and items appear with the menu
 * ready, while with anything else the focus moves from one reward to the next and the menu comes
 * in when that ends. Focus events drive the text and the kibbo box, whose moves share one
 * coroutine handle, so that a new move stops the one before.
 */
#include "campaign/screens/RewardUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/GachaDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/RewardsDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollFocusRect.h"
#include "ui/rewards/GachaBallHolder.h"
#include "ui/rewards/RewardKibboScrollElement.h"
#include "ui/rewards/RewardKibboScrollElementInfoBox.h"

REGISTER_COMPONENT(RewardUI);

void RewardUI::Describe(ComponentType& type) {
    type.Handler("TappedAnywhereHandler", &RewardUI::TappedAnywhereHandler);
}

void RewardUI::LateAwake() {
    _backgroundTrans = &Part("Background");
    _gachaBallHolder = &Part<GachaBallHolder>("GachaBallHolder");
    _scrollMenu = &Part<ScrollFocusRect>("ScrollMenu");
    _kibboInfoBox = &Part<RewardKibboScrollElementInfoBox>("KibboInfoBox");
    _menuBarObj = &Part("MenuBar");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
}

void RewardUI::AddEvents() {
    _gachaBallHolder->AnimationFinishedEvent.Add(this, &RewardUI::GachaBallAnimationFinishedHandler);
    _scrollMenu->ElementGainedFocusEvent.Add(this, &RewardUI::ElementGainedFocusHandler);
    _scrollMenu->ElementLostFocusEvent.Add(this, &RewardUI::ElementLostFocusHandler);
    _scrollMenu->AnimationFinishedEvent.Add(this, &RewardUI::AnimationFinishedHandler);
    _mainMenu->BtnPressedEvent.Add(this, &RewardUI::MainMenuBtnPressedHandler);
}

void RewardUI::SetLabels() {
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::CRAFT_BTN_TWEET()));
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::REWARD_CONTINUE_BTN_USE()));
}

void RewardUI::ManualUpdate(float deltaTime) {
    Transform& background = _backgroundTrans->transform();
    // Scaled by the frame time, so the turn is equally fast at any frame rate.
    background.SetLocalEuler(background.localEuler() + glm::vec3(0, 0, _kBackgroundRotationSpeed * deltaTime));
}

void RewardUI::SetUpGachaBall(const std::string& gachaProductId) {
    // The menu bar stays hidden until SetUpRewards wakes it.
    _menuBarObj->SetActive(false);
    _gachaBallHolder->SetUp(GachaDefs::GetAssetId(gachaProductId), false, _kGachaBallSize,
                            eGachaBallAnimationType::DROP_AND_OPEN);
}

void RewardUI::SetUpRewards(const RewardList& rewards) {
    _gachaBallHolder->object().SetActive(false);
    _menuBarObj->SetActive(true);
    // The menu waits here for SetPositionIn in ShowAtOnce or for the tween in
    // AnimationFinishedHandler.
    _mainMenu->SetPositionOut();
    // One reward of another type is enough to turn this off: coins and an item appear at once,
    // coins and a coupon do not. CreateRewardContent reads the flag, so it is settled first.
    _isShownAtOnce = std::ranges::all_of(rewards, [](const auto& data) {
        return data->type == eRewardType::COIN || data->type == eRewardType::ITEM;
    });
    CreateRewardContent(RewardsDefs::SortRewardDatasWorstFirst(rewards));
    if (_isShownAtOnce) ShowAtOnce(rewards);
    else _scrollMenu->AnimateFocusToEachElement(_kScrollRectAnimationSpeed);
}

// Change and odds and ends come after every second battle: one tap anywhere, and the player is back.
void RewardUI::ShowAtOnce(const RewardList& rewards) {
    std::string text;
    // The space depends on there being text already: A and B give A B, with none in front.
    for (const auto& data : rewards) text += (text.empty() ? "" : " ") + ToText(data->GetResultMessage());
    _dialogue->TweenText(text);
    float delay = 0;
    for (RewardScrollElement* element : _scrollMenu->object().GetAllInChildren<RewardScrollElement>()) {
        // The delay grows before it is used, so the first element waits one kRevealDelay, the
        // second two, the third three.
        Delay(delay += kRevealDelay, [shown = Ref(element)] { shown->Reveal(0); });
    }
    _mainMenu->SetPositionIn();
    Part("TapAnywhere").SetActive(true);
}

// --- the row of rewards ----------------------------------------------------------------------------------------------

void RewardUI::CreateRewardContent(const RewardList& rewards) {
    // Shrinks as the row grows: with four rewards it is half of what it is with two. The list must
    // hold at least one.
    const float focusDistance = _kScrollRectFocusOnCenterPercent * .5f / static_cast<float>(rewards.size());
    std::vector<ScrollFocusElement*> elements;
    float end = 0;
    for (const auto& data : rewards) {
        RewardScrollElement& element = CreateElement(data, focusDistance);
        const float width = std::max(element.GetSize().x, _kScrollRectElementWidthMin) + _kScrollRectElementSpacing;
        // end is the edge reached so far, and each element goes half its width beyond it. Widths
        // of 200 and 300, spacing included, give the positions 100 and 350 and leave end at 500.
        element.object().transform().SetAnchoredPosition({end + width / 2, 0});
        end += width;
        elements.push_back(&element);
    }
    // When all are shown at once the middle one is handed over: index 1 of three, 2 of four.
    // Otherwise it is null, as the focus is about to walk through them.
    _scrollMenu->SetUp(elements, _isShownAtOnce ? elements[elements.size() / 2] : nullptr);
}

static std::string ElementTemplate(eRewardType type) {
    const std::string element = "UI/Campaign/Reward/Elements/RewardScrollElement";
    if (type == eRewardType::KIBBO) return element + "Kibbo";
    if (type == eRewardType::AVATAR) return element + "Avatar";
    if (type == eRewardType::DIMENSION) return element + "Dimension";
    return element;
}

// Types without a case, DIMENSION among them, get null and so reach their element without an icon.
static std::shared_ptr<const Sprite> Icon(const RewardData& data) {
    const auto asset = [](std::string_view id) { return App::assetBundle->LoadSprite(id, eSpriteAssetType::FRONT); };
    const std::string id = data.id.value_or(""), badges = "UI/Campaign/BadgeCollection/Sprites/";
    switch (data.type) {
        case eRewardType::COIN: return asset(ItemDefs::kCoinAssetID);
        case eRewardType::COUPON: return asset(ItemDefs::kCouponAssetID);
        case eRewardType::ITEM: return asset(ItemDefs::AssetID(id));
        case eRewardType::KIBBO: return asset(KibboDefs::AssetID(id));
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

RewardScrollElement& RewardUI::CreateElement(const std::shared_ptr<RewardData>& data, float focusDistance) {
    auto& element = *UI::Instantiate(ElementTemplate(data->type), &_scrollMenu->object())->Get<RewardScrollElement>();
    if (data->type == eRewardType::KIBBO) {
        const int division = KibboDefs::Division(data->id.value_or(""));
        // The cast holds because ElementTemplate picks the kibbo template for the same type, so
        // the two tests must change together.
        static_cast<RewardKibboScrollElement&>(element).SetUp(data, Icon(*data), focusDistance, division);
    } else {
        element.SetUp(data, Icon(*data), focusDistance);
    }
    return element;
}

// --- what the one in the middle is -----------------------------------------------------------------------------------

void RewardUI::ElementGainedFocusHandler(ScrollFocusElement& element) {
    const auto& data = static_cast<RewardScrollElement&>(element).data;
    if (data->type == eRewardType::KIBBO) {
        // Without this, two coroutines would move the same box.
        _kibboInfoBoxCoroutine.Stop();
        _kibboInfoBoxCoroutine = Start(BringInKibboInfoBox(data));
    }
    // When all are shown at once the dialogue already holds every message, and a single one must
    // not overwrite them.
    if (!_isShownAtOnce) _dialogue->TweenText(ToText(data->GetResultMessage()));
}

// Any element that loses the focus sends the box out, kibbo or not, and this also ends a move that
// is still bringing it in.
void RewardUI::ElementLostFocusHandler(ScrollFocusElement&) {
    _kibboInfoBoxCoroutine.Stop();
    _kibboInfoBoxCoroutine = Start(SendOutKibboInfoBox());
}

// The box leaves before its content changes, so the change happens out of sight. data is taken by
// value because the coroutine goes on after its caller has returned, and the copied pointer keeps
// the reward alive until then.
Steps RewardUI::BringInKibboInfoBox(std::shared_ptr<RewardData> data) {
    co_await _kibboInfoBox->AnimatePositionOut();
    const std::string id = data->id.value_or("");
    _kibboInfoBox->SetUp(ToText(KibboDefs::Name(id)), KibboDefs::ElementType(id), data->isNew, data->level,
                         KibboDefs::Division(id));
    co_await _kibboInfoBox->AnimatePositionIn();
}

Steps RewardUI::SendOutKibboInfoBox() { co_await _kibboInfoBox->AnimatePositionOut(); }

void RewardUI::AnimationFinishedHandler() { Start(_mainMenu->TweenIn()); }

void RewardUI::MainMenuBtnPressedHandler(int index) {
    // Continuing needs no focused reward. Sharing does, and without one the press has no effect.
    if (index == 1) return ContinueEvent();
    const auto* focused = static_cast<RewardScrollElement*>(_scrollMenu->focusedElement());
    if (index == 0 && focused) TweetEvent(*focused->data);
}
