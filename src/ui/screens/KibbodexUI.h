#pragma once

#include "app/UIBase.h"
#include "content/Species.h"
#include "engine/core/Tween.h"

class CellBase;
class MenuBase;
class ScrollMenu;

// A species in the Kibbodex, and what the player has to do with it.
struct KibbodexRow {
    Species species;
    bool isSeen = false, isCaught = false, isOwned = false;
};

// The catalogue of all species, and a picture of the one that is selected.
class KibbodexUI : public UIBase {
public:
    Event<const std::string&> AboutEvent;
    Event<> BackEvent;

    // With the species selected, if one is given.
    void SetUp(std::vector<KibbodexRow> rows, int seenCount, int caughtCount, const std::string& kibboID);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void ItemCellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);
    // The portrait leaves, and that of another species comes in, if one is given.
    void SwapKibbo(const std::string& id, float delay);
    void SetKibbo(const std::string& id);
    float outPositionX() const;

    static constexpr float _kItemMenuPaddingTop = 16;
    static constexpr float _kItemMenuPaddingBottom = 16;
    static constexpr float _kItemMenuCellGap = 14;
    static constexpr float _kKibboOutRelativePosX = 400;
    static constexpr float _kKibboTweenOutSpeed = 1600;
    static constexpr float _kKibboTweenInDuration = .25f;

    Ref<SceneObject> _kibbo;
    Ref<ScrollMenu> _kibboMenu;
    Ref<MenuBase> _mainMenu;
    float _kibboStartPosX = 0;
    std::vector<KibbodexRow> _rows;
    std::string _selectedKibboID;
    Tween _kibboTween;
};
