#pragma once

#include "content/multiplayer/MPTradeData.h"
#include "multiplayer/trading/SwapShopUI.h"

class CellBase;
class KibboSorting;
class RecyclingList;
class RecyclingScrollMenu;

// A long list of Kibbos or species. A finger that rests on the player's own turns to selecting several, to compare two.
class MPTradeKibboSelectUI : public SwapShopUI {
public:
    using Kibbo = std::shared_ptr<MPOpponentKibboData>;

    Event<const MPTradeKibboData&> SelectEvent;
    Event<const Kibbo&, const Kibbo&> CompareEvent;
    Event<> BackEvent;

    void SetUp(bool ofOwn, const LocalizedText& line);

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    void Collect();
    void RefreshKibboCells();
    void SetCell(SceneObject& row, int index);
    void ShowMode();
    void SwitchToMultiSelectMode();
    void SwitchToSingleSelectMode() { SwitchMode(false); }
    void SwitchMode(bool isMultiSelect);
    void SetButtonStates();
    // Says what can be done with it, and how two are compared.
    void DescribeSelection();

    void MenuBtnPressedHandler(int index) override;
    void CellSelectedHandler(CellBase&, int);
    void JumpHandler(int);
    const Kibbo& At(int place) const { return _kibboies.at(static_cast<std::size_t>(place)); }

    static constexpr int kSelectButtonIndex = 0, kCompareButtonIndex = 1, kBackButtonIndex = 2;

    Ref<KibboSorting> _kibboSorting;
    Ref<RecyclingList> _rows;
    Ref<RecyclingScrollMenu> _scrollMenu;
    bool _isOfOwn = false;
    MPKibboList _kibboies;     // all; a cell's id is the place here
    std::vector<int> _shown;   // places of those that pass the filters, in their order
};
