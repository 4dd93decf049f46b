#pragma once

#include <map>

#include "app/UIBase.h"
#include "campaign/tournament/TournamentPartyBPBar.h"
#include "content/KibboData.h"
#include "profile/TournamentDefs.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/lists/ScrollMenu.h"

class KibboSorting;

// The creatures and items that an event offers. Each choice costs battle points. Sorting and filters change only what
// is shown: who was chosen stays so, even if hidden.
class TournamentPartySelectUI : public UIBase {
public:
    using KibboOffers = std::vector<TournamentDefs::KibboOffer>;
    using ItemOffers = std::vector<TournamentDefs::ItemOffer>;

    Event<const KibboOffers&, const ItemOffers&> ContinueEvent;
    Event<const std::shared_ptr<KibboData>&> StatsEvent;
    Event<const std::shared_ptr<KibboData>&, const std::shared_ptr<KibboData>&> CompareEvent;
    Event<> BackEvent;

    // With the species that the player has chosen already.
    void SetUp(const std::string& tournamentID, const std::string& eventID, const KibboList& chosen);

    void SetLabels() override;
    void LateAwake() override;
    void AddEvents() override;

private:
    void HardRefreshCells();
    void AddKibboCell(const TournamentDefs::KibboOffer& offer);
    void AddItemCell(const TournamentDefs::ItemOffer& offer);
    void MarkChosenCells();
    void RefreshCells();

    void KibboCellSelectedHandler(CellBase& cell, int index);
    void KibboCellUnselectedHandler(CellBase& cell, int index);
    void ChoiceChanged();
    void TryChoose(const TournamentDefs::KibboOffer& offer);
    bool IsSpeciesChosen(const std::string& kibboID) const;

    void MainMenuBtnPressedHandler(int index);
    void StatsBtnHandler(const std::shared_ptr<KibboData>& kibboData) { StatsEvent(kibboData); }
    void SortMenuClosedHandler(bool isClosed);
    void SetButtonStates();

    static constexpr float _kKibboMenuPaddingTop = 16, _kKibboMenuPaddingBottom = 8, _kKibboMenuCellGap = 14;
    static constexpr int _kContinueButtonIndex = 0, _kCompareButtonIndex = 1, _kBackButtonIndex = 2;

    Ref<TournamentPartyBPBar> _bpBar;
    Ref<MenuBase> _mainMenu;
    Ref<MenuDialogue> _dialogue;
    Ref<ScrollMenu> _scrollMenu;
    Ref<KibboSorting> _kibboSorting;
    std::string _cachedEventID;
    KibboOffers _cachedEventKibboData;
    int _totalBattlePoints = 0, _remainingBattlePoints = 0;
    KibboOffers _selectedKibboies;  // in the order of choosing
    ItemOffers _selectedItems;
    std::map<const CellBase*, TournamentDefs::KibboOffer> _linkedKibboCells;
    std::map<const CellBase*, TournamentDefs::ItemOffer> _linkedItemCells;
    bool _isSortMenuClosed = true;
    bool _isListBeingBuilt = false;  // cells that are marked or go away are no choices of the player's
};
