/*
 * Runs a reward scene, from a dropping capsule to a row of rewards and the menu below it. The
 * owner may start with SetUpGachaBall, hears when the animation has finished, and goes on with
 * SetUpWaiting, SetUpFailure or SetUpRewards, which all put the capsule away first. Rewards become
 * elements of a scroll list, whose focus events drive the dialogue line and the Kibbo info box.
 * Rows of only coins and items skip that tour and appear together. The scene ends in
 * ContinueEvent, from a button or a tap.
 */
#include "ui/screens/RewardUI.h"

#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollFocusRect.h"
#include "ui/rewards/GachaBallHolder.h"
#include "ui/rewards/RewardKibboScrollElement.h"
#include "ui/rewards/RewardKibboScrollElementInfoBox.h"

REGISTER_COMPONENT(RewardUI);

void RewardUI::Describe(ComponentType& type) {
    // Registered by name, while the other handlers are attached in AddEvents. It raises the same
    // ContinueEvent as button 1.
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
    Listen(_gachaBallHolder->AnimationFinishedEvent, &RewardUI::GachaBallAnimationFinishedHandler);
    Listen(_scrollMenu->ElementGainedFocusEvent, &RewardUI::ElementGainedFocusHandler);
    Listen(_scrollMenu->ElementLostFocusEvent, &RewardUI::ElementLostFocusHandler);
    Listen(_scrollMenu->AnimationFinishedEvent, &RewardUI::AnimationFinishedHandler);
    Listen(_mainMenu->BtnPressedEvent, &RewardUI::MainMenuBtnPressedHandler);
}

void RewardUI::SetLabels() {
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::CRAFT_BTN_TWEET()));
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::REWARD_CONTINUE_BTN_USE()));
}

void RewardUI::ManualUpdate(float deltaTime) {
    Transform& background = _backgroundTrans->transform();
    // Scaling by the frame time keeps the speed the same at any frame rate: a frame of .1 seconds
    // turns the picture by -1 degree.
    background.SetLocalEuler(background.localEuler() + glm::vec3(0, 0, _kBackgroundRotationSpeed * deltaTime));
}

void RewardUI::SetUpGachaBall(const std::string& ballAssetId) {
    // The menu bar stays away while the capsule plays. HideCapsule brings it back.
    _menuBarObj->SetActive(false);
    _gachaBallHolder->SetUp(ballAssetId, false, _kGachaBallSize,
                            eGachaBallAnimationType::DROP_AND_OPEN);
}

void RewardUI::HideCapsule() {
    _gachaBallHolder->object().SetActive(false);
    _menuBarObj->SetActive(true);
    // The bar is back, but its buttons start outside, so that each caller decides when they come:
    // at once, by a tween, or not at all while waiting.
    _mainMenu->SetPositionOut();
}

void RewardUI::SetUpWaiting(const std::string& line) {
    HideCapsule();
    _dialogue->SetText(line);
}

void RewardUI::SetUpFailure(const std::string& line) {
    HideCapsule();
    // A failure has no reward to tweet, so just the way onward is left.
    _mainMenu->SetBtnEnabled(0, false);
    _dialogue->TweenText(line);
    Start(_mainMenu->TweenIn());
}

void RewardUI::SetUpRewards(std::vector<ShownReward> rewards) {
    HideCapsule();
    _rewards = std::move(rewards);
    // One reward of another type is enough for the slow tour. An empty list passes the test too
    // and is shown at once. The flag must be set before CreateRewardContent, which reads it to
    // place the row.
    _isShownAtOnce = std::ranges::all_of(_rewards, [](const ShownReward& reward) {
        return reward.data->type == eRewardType::COIN || reward.data->type == eRewardType::ITEM;
    });
    CreateRewardContent();
    // The two ways end differently: ShowAtOnce puts the menu in place itself, while after the tour
    // it is AnimationFinishedHandler that brings it in.
    if (_isShownAtOnce) ShowAtOnce();
    else _scrollMenu->AnimateFocusToEachElement(_kScrollRectAnimationSpeed);
}

// Change and odds and ends come after every second battle: one tap anywhere, and the player is back.
void RewardUI::ShowAtOnce() {
    std::string text;
    // The messages are joined by single spaces, with none before the first.
    for (const auto& reward : _rewards) text += (text.empty() ? "" : " ") + ToText(reward.data->GetResultMessage());
    _dialogue->TweenText(text);
    float delay = 0;
    for (RewardScrollElement* element : _scrollMenu->object().GetAllInChildren<RewardScrollElement>()) {
        // The delay grows with each element, so three rewards are revealed after .15, .3 and .45
        // seconds.
        Delay(delay += kRevealDelay, [shown = Ref(element)] { shown->Reveal(0); });
    }
    _mainMenu->SetPositionIn();
    Part("TapAnywhere").SetActive(true);
}

// --- the row of rewards ----------------------------------------------------------------------------------------------

void RewardUI::CreateRewardContent() {
    // More rewards make a smaller focus distance: three give .75 * .5 / 3 = .125. Without rewards
    // the result is never used, as the loop below doesn't run.
    const float focusDistance = _kScrollRectFocusOnCenterPercent * .5f / static_cast<float>(_rewards.size());
    std::vector<ScrollFocusElement*> elements;
    float end = 0;
    for (const ShownReward& reward : _rewards) {
        RewardScrollElement& element = CreateElement(reward, focusDistance);
        // Narrow elements still take the least width. One of 300 takes 350 + 50 = 400, so its
        // centre is at 200 and the next one starts at 400.
        const float width = std::max(element.GetSize().x, _kScrollRectElementWidthMin) + _kScrollRectElementSpacing;
        element.object().transform().SetAnchoredPosition({end + width / 2, 0});
        end += width;
        elements.push_back(&element);
    }
    const bool isCentred = _isShownAtOnce && !elements.empty();
    // Only a row shown at once gets an element to start from. For the tour it is null, since
    // AnimateFocusToEachElement goes through the elements later.
    _scrollMenu->SetUp(elements, isCentred ? elements[elements.size() / 2] : nullptr);
    if (!isCentred || elements.size() % 2 == 1) return;
    // An even row has no one in its middle.
    const auto placeOf = [&](std::size_t i) { return elements[i]->object().transform().anchoredPosition().x; };
    // With two elements 400 wide the centres are at 200 and 600. The second is the chosen one, and
    // the row moves by half the gap, 200, to have the point between them in the middle.
    const float gap = placeOf(elements.size() / 2) - placeOf(elements.size() / 2 - 1);
    Transform& row = _scrollMenu->object().transform();
    row.SetAnchoredPosition(row.anchoredPosition() + glm::vec2(gap / 2, 0));
}

// Types without a template of their own, coins and items among them, share the plain one.
static std::string ElementTemplate(eRewardType type) {
    const std::string element = "UI/Campaign/Reward/Elements/RewardScrollElement";
    if (type == eRewardType::KIBBO) return element + "Kibbo";
    if (type == eRewardType::AVATAR) return element + "Avatar";
    if (type == eRewardType::DIMENSION) return element + "Dimension";
    return element;
}

RewardScrollElement& RewardUI::CreateElement(const ShownReward& reward, float focusDistance) {
    const eRewardType type = reward.data->type;
    auto& element = *UI::Instantiate(ElementTemplate(type), &_scrollMenu->object())->Get<RewardScrollElement>();
    if (type == eRewardType::KIBBO) {
        // This cast holds only as long as ElementTemplate gives Kibbos a template with a
        // RewardKibboScrollElement.
        static_cast<RewardKibboScrollElement&>(element).SetUp(reward.data, reward.assetId, focusDistance,
                                                              reward.division);
    } else {
        element.SetUp(reward.data, reward.icon, focusDistance);
    }
    return element;
}

// --- what the one in the middle is -----------------------------------------------------------------------------------

void RewardUI::ElementGainedFocusHandler(ScrollFocusElement& element) {
    const auto& data = static_cast<RewardScrollElement&>(element).data;
    if (data->type == eRewardType::KIBBO) {
        _kibboInfoBoxCoroutine.Stop();
        // The search compares pointers and not contents, so two like Kibbos are told apart. It
        // counts on the element holding the same data object that CreateElement gave it from
        // _rewards.
        _kibboInfoBoxCoroutine = Start(BringInKibboInfoBox(*std::ranges::find(_rewards, data, &ShownReward::data)));
    }
    // In a row shown at once the dialogue already holds all messages together, and a focused
    // element must not replace them.
    if (!_isShownAtOnce) _dialogue->TweenText(ToText(data->GetResultMessage()));
}

void RewardUI::ElementLostFocusHandler(ScrollFocusElement&) {
    // The box has one coroutine at a time. If an entrance were still running, it would pull
    // against this exit.
    _kibboInfoBoxCoroutine.Stop();
    _kibboInfoBoxCoroutine = Start(SendOutKibboInfoBox());
}

// The reward is taken by value because the coroutine outlives the call that starts it. The box
// leaves before it is filled, so its contents don't change in full view.
Steps RewardUI::BringInKibboInfoBox(ShownReward reward) {
    co_await _kibboInfoBox->AnimatePositionOut();
    _kibboInfoBox->SetUp(reward.name, reward.elementType, reward.data->isNew, reward.data->level, reward.division);
    co_await _kibboInfoBox->AnimatePositionIn();
}

Steps RewardUI::SendOutKibboInfoBox() { co_await _kibboInfoBox->AnimatePositionOut(); }

void RewardUI::AnimationFinishedHandler() { Start(_mainMenu->TweenIn()); }

void RewardUI::MainMenuBtnPressedHandler(int index) {
    // Continuing needs no reward in focus, so it is settled before the focused element is looked
    // up.
    if (index == 1) return ContinueEvent();
    const auto* focused = static_cast<RewardScrollElement*>(_scrollMenu->focusedElement());
    // Without a focused element there is nothing to tweet, and the press does nothing.
    if (index == 0 && focused) TweetEvent(*focused->data);
}
