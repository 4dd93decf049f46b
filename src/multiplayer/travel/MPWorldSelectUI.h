#pragma once

#include <string>
#include <vector>

#include "app/UIBase.h"
#include "engine/core/Event.h"
#include "engine/core/Tween.h"
#include "engine/ui/Image.h"

class CanvasGroup;
class DialogueUI;
class DimensionOverviewButton;
class MenuBase;
class MenuDialogue;

// First all worlds, like marbles, then one of them through a porthole: the way there is a ride through the torn hole.
class MPWorldSelectUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<std::string> WorldSelectedEvent;  // the player wants to go there
    Event<> PurchaseAction;

    void SetUp(const std::string& selectedWorldId, int playerLevel, std::vector<int> ownedDimensions);
    // Looks at one world closely.
    void SetUpSpecificView(std::string selectedWorldId);
    // Whether the world that shows is open to the player.
    void SoftRefreshSpecificView();
    void SetStateJoining();
    void SetStateError(const std::string& text);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;
    void ManualUpdate(float deltaTime) override;

private:
    void SlideMenus(bool isIn);
    bool IsDimensionOwned(const std::string& id) const;
    bool IsLevelReached(const std::string& id) const;

    // ---- All worlds
    Steps SwitchToOverviewScreen();
    void BeginKeysAt(const std::string& worldId);
    void SetupDimensionButtons();
    void OverviewMenuPressedHandler(int index);
    void TryDisplayFTUE();
    void FTUEFinished();

    // ---- One world
    Steps SwitchToSpecificDimensionScreen();
    Steps CoverContent(bool isCovered);
    void ShowView(bool isOverview);
    void MainMenuBtnPressedHandler(int index);
    void NextButtonHandler() { StepTo(1); }
    void PreviousButtonHandler() { StepTo(-1); }
    void StepTo(int way);
    void RefreshText();
    void RefreshImages();
    void RefreshButtons();

    // ---- The ride from one world to the next
    Steps AnimateToWorld(bool dirNext);
    void PrepareTravel();
    Steps OpenPorthole();
    Steps Blink(SceneObject& part);
    void Travel(bool dirNext);

    static constexpr float kFadeContentSeconds = .5f;
    static constexpr float kClosedPorthole = .2f;  // times its size
    static constexpr float _portalRotateBy = -500;  // degrees a second

    std::string originalDimension, _currentWorldId;
    std::vector<int> _ownedDimensions;
    int _playerLevel = 1;
    bool _isBackButtonLocked = false;
    bool _isCurrentDimensionFullyUnlocked = false;
    float _titleBoxInX = 0;
    Running _travel;

    Ref<CanvasGroup> _overview, _specificView;
    Ref<Image> _fade, _dialogueBackground, _overlay, _portalIcon;
    Ref<MenuBase> _overviewMenu, _mainMenu;
    Ref<MenuDialogue> _overviewDialogue, _dialogue;
    Ref<DialogueUI> _dialogueUI;
    std::vector<Ref<DimensionOverviewButton>> _dimensionButtons;
};
