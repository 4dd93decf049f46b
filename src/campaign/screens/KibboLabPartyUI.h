/*
 * Declares the party list of the lab, which tells its owner through two events whether a Kibbo was
 * picked or the player wants to leave.
 */
#pragma once

#include "app/UIBase.h"
#include "content/KibboData.h"

class CellBase;
class MenuBase;
class ScrollMenu;

// The party in five rows, of which one leads on.
class KibboLabPartyUI : public UIBase {
public:
    Event<const std::shared_ptr<KibboData>&> KibboSelectedEvent;
    Event<> BackEvent;

    void SetUp();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void KibboCellSelectedHandler(CellBase& cell, int index);
    // The index is ignored: whichever button of the main menu is pressed, the screen is left.
    void MainMenuBtnPressedHandler(int) { BackEvent(); }

    static constexpr int _kKibboCellMax = 5;
    static constexpr float _kKibboMenuPaddingTop = 16, _kKibboMenuPaddingBottom = 8, _kKibboMenuCellGap = 14;

    Ref<ScrollMenu> _kibboMenu;
    Ref<MenuBase> _mainMenu;
};
