/*
 * Declares a screen that pairs a scrolling list with a main menu and one portrait. The start
 * position, the selected id and the tween are kept between calls, so that one swap can follow
 * another. Outward the screen speaks through two events, one of them carrying a string.
 */
#pragma once

#include "app/UIBase.h"
#include "engine/core/Tween.h"

class CellBase;
class MenuBase;
class ScrollMenu;

class KibbodexUI : public UIBase {
public:
    Event<const std::string&> AboutEvent;
    Event<> BackEvent;

    // With the species selected, if one is given.
    void SetUp(const std::string& kibboID);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void AddCells();
    void ItemCellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);
    // The portrait leaves, and that of another species comes in, if one is given.
    void SwapKibbo(const std::string& id, float delay);
    void SetKibbo(const std::string& id);
    float outPositionX() const;

    static constexpr float _kItemMenuPaddingTop = 8;
    static constexpr float _kItemMenuPaddingBottom = 16;
    static constexpr float _kItemMenuCellGap = 14;
    static constexpr float _kKibboOutRelativePosX = 400;
    // Taken as units per second, this covers the 400 units above in 400 / 1600 = .25, as long as
    // the way in.
    static constexpr float _kKibboTweenOutSpeed = 1600;
    static constexpr float _kKibboTweenInDuration = .25f;

    Ref<SceneObject> _kibbo;
    Ref<ScrollMenu> _kibboMenu;
    Ref<MenuBase> _mainMenu;
    float _kibboStartPosX = 0;
    std::string _selectedKibboID;
    Tween _kibboTween;
};
