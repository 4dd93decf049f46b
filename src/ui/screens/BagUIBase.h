#pragma once

#include "app/UIBase.h"

class CellBase;
class MenuBase;
class MenuDialogue;
class ScrollMenu;

// What the bag looks like in both game modes: a list of items under headers, a picture of the chosen one, and what there is
// to say about it.
class BagUIBase : public UIBase {
public:
    Event<const std::string&> ItemSelectedEvent;
    Event<> UseEvent, BackEvent;

    // What the bag has to say about an item, and whether it may be used.
    struct Verdict {
        bool canUse;
        std::string line;
    };

    // The first everyday item that is of use here, unless one is chosen already.
    void SelectFirst();

    void LateAwake() override;
    void AddEvents() override;

protected:
    struct Row {
        std::string id;  // "" for an empty one
        std::optional<std::string> name, description;
        std::string assetID;
        int count = 0;
        bool isGreyed = false;
    };
    virtual Verdict Judge(const std::string& id) const = 0;
    virtual std::string EffectType(const std::string& id) const = 0;
    // Whether the player is asked who gets it, before it is used.
    virtual bool IsForSomebody(const std::string& id) const = 0;

    void SetUpList();
    // Empty rows fill a category of few.
    void AddCategory(const std::string& header, const std::vector<Row>& rows);

    Ref<MenuBase> _mainMenu;
    Ref<MenuBase> _menu;  // the one that shows: its first button is for the chosen item
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _scrollMenu;

private:
    void CellSelectedHandler(CellBase& cell, int index);
    void MainMenuBtnPressedHandler(int index);
    void ShowPicture(const std::string& assetID);

    static constexpr float _kItemMenuPaddingTop = 16;
    static constexpr float _kItemMenuPaddingBottom = 16;
    static constexpr float _kItemMenuCellGap = 14;
    static constexpr int _kItemMinimumCellCount = 3;

    std::map<std::string, std::string> _pictures;  // by item
};
