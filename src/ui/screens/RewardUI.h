/*
 * Declares the reward scene and the data it is fed with. An owner calls one of the SetUp methods
 * for each stage and listens to the three events, since the scene itself neither tweets nor
 * leaves.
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
class Sprite;

// A reward with what its game mode knows of it.
struct ShownReward {
    // Must not be null: its type decides the template and the way of showing. The pointer also
    // identifies the reward when its element gains focus.
    std::shared_ptr<RewardData> data;
    // Handed to elements of all types but Kibbos, which get assetId instead.
    std::shared_ptr<const Sprite> icon;
    // Of a Kibbo.
    std::string assetId, name, elementType;
    int division = 0;
};

// Shows rewards one after another.
class RewardUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    // The first passes on the end of the capsule's animation, and the second comes from the
    // continue button or a tap anywhere.
    Event<> GachaBallAnimationFinishedEvent, ContinueEvent;
    // Carries the data of the reward that is in focus when the button is pressed.
    Event<const RewardData&> TweetEvent;

    // A capsule drops and opens.
    void SetUpGachaBall(const std::string& ballAssetId);
    // Takes the list over and keeps it, because later focus events look their reward up in it.
    void SetUpRewards(std::vector<ShownReward> rewards);
    // Nothing to show yet, or at all.
    void SetUpWaiting(const std::string& line);
    void SetUpFailure(const std::string& line);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void ShowAtOnce();
    void CreateRewardContent();
    RewardScrollElement& CreateElement(const ShownReward& reward, float focusDistance);
    void HideCapsule();

    void GachaBallAnimationFinishedHandler() { GachaBallAnimationFinishedEvent(); }
    void ElementGainedFocusHandler(ScrollFocusElement& element);
    void ElementLostFocusHandler(ScrollFocusElement& element);
    void AnimationFinishedHandler();
    void MainMenuBtnPressedHandler(int index);
    void TappedAnywhereHandler() { ContinueEvent(); }

    Steps BringInKibboInfoBox(ShownReward reward);
    Steps SendOutKibboInfoBox();

    static constexpr float _kScrollRectAnimationSpeed = 2;  // seconds for each reward
    static constexpr float kRevealDelay = .15f;  // seconds between those that are shown at once
    static constexpr float _kBackgroundRotationSpeed = -10;  // degrees a second
    // Halved and divided by the number of rewards to give each element's focus distance.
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
    // The info box's latest movement, in or out. It is stopped before another starts.
    Running _kibboInfoBoxCoroutine;
    std::vector<ShownReward> _rewards;
    // True if there are only coins and items, or no rewards. Set by SetUpRewards before the row is
    // built.
    bool _isShownAtOnce = false;
};
