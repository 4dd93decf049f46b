#pragma once

#include "app/UIBase.h"
#include "content/MPOpponentKibboData.h"
#include "content/text/LocalizedText.h"
#include "engine/core/Event.h"

class AbsorbChamber;
class CanvasGroup;
class CellBase;
class EvolveChamber;
class MenuBase;
class MenuDialogue;
class MPKibboCell;
class ScrollMenu;

// The machine that lets a Kibbo grow. It is wider than the screen: on its left the player picks who is to grow, on its
// right who becomes part of it, and in between one can watch what happens.
class MPStorageCombineUI : public UIBase {
public:
    using Kibbo = std::shared_ptr<MPOpponentKibboData>;
    Event<const Kibbo&, const std::vector<std::string>&> AbsorbEvent;  // who grows, and the net ids of the others
    Event<const Kibbo&> StatsEvent;
    Event<> BackEvent;

    void SetUp();
    void DisplayWaitingToAbsorb();
    void DisplayAbsorbError(const LocalizedText& why);
    Steps DisplayAbsorbResultGainedPoints(Kibbo kibbo, int gained);
    Steps DisplayAbsorbResultEvolved(Kibbo newKibbo, std::string preEvolveKibboId, int gained);
    // Locks may have changed while another screen was open.
    void RefreshLocks();

    void LateAwake() override;
    void AddEvents() override;
    void SetLabels() override;

private:
    int CreateEvolveKibboCells();
    void CreateAbsorbKibboCells();
    MPKibboCell& AddCell(ScrollMenu& menu, const Kibbo& kibbo);
    void FillUp(ScrollMenu& menu);

    void EvolveScrollCellSelectedHandler(CellBase& cell, int index);
    void AbsorbScrollCellSelectedHandler(CellBase& cell, int index);
    void AbsorbScrollCellUnselectedHandler(CellBase& cell, int index);
    void EvolveMenuBtnPressedHandler(int index);
    void AbsorbMenuBtnPressedHandler(int index);
    void SetEvolveKibbo(const Kibbo& kibbo);
    void UpdateMenuForSelectedEvolveKibbo();
    void OnAbsorbListUpdated();
    void RefreshAbsorbCellStates();
    void TryAbsorb();

    Steps PanTo(float x, float seconds);
    Steps PanToAbsorb();
    Steps PanToEvolve();
    void SetInEvolve(bool isInEvolve);
    void EndResult();
    Steps PlayMachine();
    Steps TellPoints(std::string species, int gained, int pointsToShow);
    void Say(const std::optional<std::string>& text);

    static constexpr int _kKibboMenuMinimumCellCount = 5;
    static constexpr float _kKibboMenuPaddingTop = 16, _kKibboMenuPaddingBottom = 16, _kKibboMenuCellGap = 14;
    static constexpr int _kStatsButtonIndex = 0;  // on the left
    static constexpr int _kPanBackButtonIndex = 0;  // on the right
    static constexpr int _kBackButtonIndex = 1;
    static constexpr int _kGoOnButtonIndex = 2;
    static constexpr float _kEvolveX = -667, _kMidwayX = -1380, _kAbsorbX = -2082;
    static constexpr float _kPanSeconds = 1.3f, _kSlowPanSeconds = 3;

    Ref<MenuDialogue> _dialogue;
    Ref<SceneObject> _panContainer;
    Ref<MenuBase> _evolveMenu, _absorbMenu;
    Ref<ScrollMenu> _evolveScrollMenu, _absorbScrollMenu;
    Ref<EvolveChamber> _evolveChamber;
    Ref<AbsorbChamber> _absorbChamber;
    Ref<CanvasGroup> _overlay;
    Kibbo _evolveKibbo;
    std::vector<Kibbo> _absorbKibbos;   // in the order in which they were picked
    std::string _lastEvolveKibboNetId;  // for whom the list on the right was made
    bool _inEvolveAnim = false;
};
