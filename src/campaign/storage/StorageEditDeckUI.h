#pragma once

#include "app/UIBase.h"
#include "content/KibboData.h"
#include "engine/core/Event.h"

class CellBase;
class KibboSorting;
class MenuBase;
class MenuDialogue;
class RecyclingList;
class RecyclingScrollMenu;

// The widgets of the deck editor: one long list with the deck on top and all other creatures below, which can be
// narrowed down. A finger that rests on the list turns to selecting several creatures at once.
class StorageEditDeckUI : public UIBase {
public:
    using Kibbo = std::shared_ptr<KibboData>;
    Event<const KibboList&> ReleaseEvent;
    Event<const Kibbo&> StatsEvent;
    Event<const Kibbo&, const Kibbo&> CompareEvent;
    Event<> DeckChangedEvent, BackEvent;

    void SetUp(int deckIndex);
    // Shows the creatures as they are now. None is selected then.
    void RefreshKibboCells();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    bool IsMultiSelect() const;
    void SwitchToMultiSelectMode() { SwitchMode(true); }
    void SwitchToSingleSelectMode() { SwitchMode(false); }
    void SwitchMode(bool isMultiSelect);
    void ShowMode();

    void CollectKibboies();
    int RowCount() const;
    void SetCell(SceneObject& row, int index);
    KibboList Selected() const;
    bool IsInDeck(const Kibbo& kibboData) const;
    void RefreshButtons();
    void ShowIcon(const std::string& button, const std::string& icon);
    void RememberPosition();

    void MainMenuBtnPressedHandler(int index);
    void JumpPressedHandler(int index);
    void CellSelectedHandler(CellBase& cell, int index);
    void CellUnselectedHandler(CellBase&, int) { RefreshButtons(); }
    void AddKibboToDeck(const Kibbo& kibboData);
    void RemoveKibboFromDeck(const KibboList& kibboDatas);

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
    int _deckIndex = 0;
    KibboList _owned, _deck, _stored;                     // the last ones as they show
    std::unordered_map<const KibboData*, int> _indices;  // in `_owned`; the selection goes by them
};
