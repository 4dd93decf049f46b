#pragma once

#include <optional>
#include <string>

#include "app/SharedStatInfo.h"
#include "app/UIBase.h"
#include "content/ProductContentData.h"

class CellBase;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// The widgets of the bag. For each item touched it says what it is good for right now, or why not.
class BagUI : public UIBase {
public:
    Event<const std::string&> ItemSelectedEvent;
    Event<> UseEvent, GiveEvent, BackEvent;

    // `selectedKibbo` is for whom the player looks for an item, if that is settled.
    void SetUp(const BagInfo& info, std::shared_ptr<KibboData> selectedKibbo);
    // The first item that is of use here, unless one is chosen.
    void SelectFirst();
    void FocusOnItemCell(const std::string& itemID);
    void HighlightItemCell(const std::string& itemID);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    // What the bag has to say about an item, and whether it may be used.
    struct Verdict {
        bool canUse;
        std::string line;
    };
    Verdict Judge(const std::string& id) const;
    std::string OpeningLine() const;
    void ShowPicture(const std::string& id);

    // Both answer how many cells show something.
    int AddCategory(eItemType type, const std::string& header);
    int AddMoney();
    void AddCell(const std::string& id, const std::optional<std::string>& name,
                 const std::optional<std::string>& description, const std::string& assetID, int count);

    void CellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);
    void GiveMenuBtnPressedHandler(int index);

    static constexpr float _kItemMenuPaddingTop = 8;
    static constexpr float _kItemMenuPaddingBottom = 16;
    static constexpr float _kItemMenuCellGap = 14;
    static constexpr int _kItemMinimumCellCount = 3;

    Ref<MenuBase> _mainMenu, _giveMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _scrollMenu;
    int _itemTypeCellCount = 0, _partTypeCellCount = 0;
    std::shared_ptr<KibboData> _selectedKibbo;
    const BagInfo* _info = nullptr;
};
