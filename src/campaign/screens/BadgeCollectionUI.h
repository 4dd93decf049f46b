#pragma once

#include "app/UIBase.h"
#include "campaign/screens/BadgeUI.h"

class MenuBase;

// A board with the council's badges in one row and those of the gyms below, in the order in which they were won.
class BadgeCollectionUI : public UIBase {
public:
    Event<> BackEvent, TrophiesEvent;

    void SetUp();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void CreateCouncilMemberItemCells();
    void CreateGymLeaderItemCells();
    BadgeUI& AddPlace(const char* resource, int column, float y);
    // The newest one, as large as it feels.
    void ShowPrizeBadge();
    void MainMenuBtnPressedHandler(int index);

    static constexpr int _kBadgeDisplayCapMin = 18, _kBadgeDisplayCapMax = 102, _kBadgesHorizontalCount = 6;
    static constexpr float _kCouncilMemberItemMenuPaddingTop = 120, _kGymLeaderItemMenuPaddingTop = 435;
    static constexpr float _kItemMenuPaddingBottom = 20, _kItemMenuHorizontalGap = 195, _kItemMenuVerticalGap = 195;

    Ref<SceneObject> _container;
    Ref<MenuBase> _mainMenu;
};
