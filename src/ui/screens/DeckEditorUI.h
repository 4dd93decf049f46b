#pragma once

#include "app/KibboListInfo.h"
#include "app/UIBase.h"
#include "ui/filter/KibboSorting.h"
#include "ui/lists/RecyclingScrollMenu.h"

class CellBase;
class MenuBase;
class MenuDialogue;
class RecyclingList;

// The widgets of a deck editor: one long list with the deck on top and all other creatures below, which can be narrowed
// down. A finger that rests on the list turns to selecting several creatures at once. The game modes fill the list and
// decide what may be done with whom; a creature is known by its place among all that the player owns.
class DeckEditorUI : public UIBase {
public:
    using Places = std::vector<int>;

    Event<> BackEvent;

    // Shows the creatures as they are now. None is selected then.
    void RefreshKibboCells() { Show({}); }
    // The same after somebody else has changed them: who was selected stays so.
    void FollowChanges() { Show(_kibboMenu->GetCellDataFromIndex(Selected())); }
    void ShowMessage(const std::string& text);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

protected:
    struct Contents {
        RecyclingScrollMenu::Data owned;
        Places deck, stored;  // those that pass the filters, in their order
        std::string count;    // of all, and of the room there is
    };

    // With the record that outlives the screen.
    void SetUp(int deckIndex, std::shared_ptr<KibboListInfo> info, KibboSorting::MenuOption menu);
    int deckIndex() const { return _deckIndex; }
    const RecyclingScrollMenu::Data& owned() const { return _contents.owned; }
    bool IsInDeck(int place) const { return std::ranges::find(_contents.deck, place) != _contents.deck.end(); }
    std::optional<std::string> NameOf(int place) const;

    virtual Contents Collect(KibboSorting& sorting) = 0;
    // A place below 0 shows an empty row.
    virtual void ShowKibbo(CellBase& cell, int place) = 0;
    virtual void ShowHeader(CellBase& cell, const std::string& text) = 0;

    // Whether somebody may join the deck, or leave deck or storage.
    virtual bool CanAdd(const Places&) const { return true; }
    virtual bool CanRemove(const Places&) const { return true; }
    virtual void AddToDeck(int place) = 0;
    virtual void RemoveFromDeck(const Places& places) = 0;
    virtual void Release(const Places& places) = 0;
    virtual void ShowStats(int place) = 0;
    virtual void Compare(int placeA, int placeB) = 0;

private:
    bool IsMultiSelect() const { return _info->isMultiSelectEnabled; }
    void SwitchToMultiSelectMode() { SwitchMode(true); }
    void SwitchToSingleSelectMode() { SwitchMode(false); }
    void SwitchMode(bool isMultiSelect);
    void ShowMode();

    void CollectKibboies();
    void Show(const RecyclingScrollMenu::Data& selected);
    int RowCount() const;
    void SetCell(SceneObject& row, int index);
    const Places& Selected() const { return _kibboMenu->selectedCellIndices(); }
    bool AreAllInDeck(const Places& places) const;
    void RefreshButtons();
    void ShowIcon(const std::string& button, const std::string& icon);
    void RememberPosition();

    void MainMenuBtnPressedHandler(int index);
    void CellSelectedHandler(CellBase& cell, int index);
    void CellUnselectedHandler(CellBase&, int);
    // Says what can be done with it.
    void DescribeSelection();

    static constexpr int _kAddButtonIndex = 0;
    static constexpr int _kRemoveReleaseButtonIndex = 1;
    static constexpr int _kStatsButtonIndex = 2;
    static constexpr int _kBackButtonIndex = 3;
    static constexpr int _kKibboDeckHeaderIndex = 0;
    static constexpr int _kKibboStorageHeaderIndex = 6;

    Ref<KibboSorting> _kibboSorting;
    Ref<RecyclingList> _recyclableScrollRect;
    Ref<RecyclingScrollMenu> _kibboMenu;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    std::shared_ptr<KibboListInfo> _info;
    int _deckIndex = 0;
    Contents _contents;  // as it shows
};
