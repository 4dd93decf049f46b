/*
 * Declares the reward screen: its owner gives it a list of rewards, and optionally a gacha ball,
 * and hears back through events. The ball's end and a tap anywhere are passed straight on as
 * GachaBallAnimationFinishedEvent and ContinueEvent, so what happens next is decided outside the
 * screen. Rewards become elements of a scroll menu, and elements gaining or losing focus have
 * handlers of their own here.
 */
#pragma once

#include "app/UIBase.h"
#include "content/RewardData.h"

class ComponentType;
class GachaBallHolder;
class MenuBase;
class MenuDialogue;
class RewardKibboScrollElementInfoBox;
class RewardScrollElement;
class ScrollFocusElement;
class ScrollFocusRect;

// Shows rewards one after another, the best one last.
class RewardUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> GachaBallAnimationFinishedEvent, ContinueEvent;
    Event<const RewardData&> TweetEvent;

    void SetUpGachaBall(const std::string& gachaProductId);
    void SetUpRewards(const RewardList& rewards);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void ShowAtOnce(const RewardList& rewards);
    void CreateRewardContent(const RewardList& rewards);
    RewardScrollElement& CreateElement(const std::shared_ptr<RewardData>& data, float focusDistance);

    void GachaBallAnimationFinishedHandler() { GachaBallAnimationFinishedEvent(); }
    void ElementGainedFocusHandler(ScrollFocusElement& element);
    void ElementLostFocusHandler(ScrollFocusElement& element);
    void AnimationFinishedHandler();
    void MainMenuBtnPressedHandler(int index);
    void TappedAnywhereHandler() { ContinueEvent(); }

    // The data is taken by value on purpose: a coroutine keeps its own copy of the pointer, so the
    // reward outlives each pause. A reference could dangle by the time the steps go on.
    Steps BringInKibboInfoBox(std::shared_ptr<RewardData> data);
    Steps SendOutKibboInfoBox();

    // This is a duration despite its name, so a larger number makes the show slower: five rewards
    // at 2 take about 10 seconds.
    static constexpr float _kScrollRectAnimationSpeed = 2;  // seconds for each reward
    static constexpr float kRevealDelay = .15f;  // seconds between those that are shown at once
    // At 10 degrees a second a full turn takes 36 seconds; the sign sets the direction.
    static constexpr float _kBackgroundRotationSpeed = -10;  // degrees a second
    static constexpr float _kScrollRectFocusOnCenterPercent = .75f;
    static constexpr float _kScrollRectElementWidthMin = 350;
    static constexpr float _kScrollRectElementSpacing = 50;
    static constexpr float _kGachaBallSize = 280;

    Ref<SceneObject> _backgroundTrans, _menuBarObj;
    Ref<GachaBallHolder> _gachaBallHolder;
    Ref<ScrollFocusRect> _scrollMenu;
    Ref<RewardKibboScrollElementInfoBox> _kibboInfoBox;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Running _kibboInfoBoxCoroutine;
    bool _isShownAtOnce = false;
};
