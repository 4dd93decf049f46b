/*
 * Declares the party page, which knows nothing of states: its owner fills it, listens to its two
 * events and decides where to go.
 */
#pragma once

#include "app/UIBase.h"
#include "content/MPOpponentKibboData.h"
#include "engine/core/Event.h"

class CellBase;
class MenuBase;
class ScrollMenu;

// The online party in five rows, of which one leads on.
class MPKibboLabPartyUI : public UIBase {
public:
    Event<const std::shared_ptr<MPOpponentKibboData>&> KibboSelectedEvent;
    Event<> BackEvent;

    void SetUp(const MPKibboList& party);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void KibboCellSelectedHandler(CellBase& cell, int index);
    // The index is ignored, so a press on the bar means back whichever button it was.
    void MainMenuBtnPressedHandler(int) { BackEvent(); }

    // Also the limit: a sixth Kibbo would get no row.
    static constexpr std::size_t _kKibboCellMax = 5;
    static constexpr float _kKibboMenuPaddingTop = 16, _kKibboMenuPaddingBottom = 8, _kKibboMenuCellGap = 14;

    Ref<ScrollMenu> _kibboMenu;
    Ref<MenuBase> _mainMenu;
};
