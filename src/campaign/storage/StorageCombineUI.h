#pragma once

#include "app/UIBase.h"
#include "content/KibboData.h"

class Animator;
class CellBase;
class ComponentType;
class KibboCell;
class MenuBase;
class MenuDialogue;
class ScrollMenu;
class StorageCombineChamber;

// All Kibbos of the player, of which two of a kind can be picked, and the chamber beside them.
class StorageCombineUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<std::shared_ptr<KibboData>, std::shared_ptr<KibboData>> CombineEvent;
    Event<> BackEvent;

    void SetUp();
    void ShowMessage(const std::string& text);
    // The two that are picked have become this one: shows how.
    void CombineDatasComplete(std::shared_ptr<KibboData> combined);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void CreateKibboCells();
    void RefreshKibboCellsStates();
    void RefreshDialogue(const std::string& kibboID);
    void CellSelectedHandler(CellBase& cell, int index);
    void CellUnselectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);
    Steps PlayCombining();
    void AnimatorCombineFlashedHandler();

    static constexpr int _kKibboMenuMinimumCellCount = 5;
    static constexpr float _kKibboMenuPaddingTop = 32, _kKibboMenuPaddingBottom = 32, _kKibboMenuCellGap = 14;

    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<StorageCombineChamber> _chamber;
    Ref<Animator> _animator;
    Ref<ScrollMenu> _kibboMenu;
    std::vector<Ref<KibboCell>> _selectedCells;  // the first pick first
    KibboList newlyCombinedKibboDatas;           // on this visit
};
