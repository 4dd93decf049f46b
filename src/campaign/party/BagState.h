#pragma once

#include "app/PlainState.h"

class BagUI;
class CellBase;

// The campaign's bag. It lists the items and tells which can be used here, but uses none on a Kibbo itself: the choice
// goes back to the party, the battle or the quest giver that asked for it.
class BagState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    BagUI* bag() const;
    Steps HighlightTutorialItem();

    void UIItemSelectedHandler(const std::string& id);
    void UIUseHandler();
    void UIGiveHandler();
    void UIBackHandler();
    void UsePostwick();

    static constexpr int _kSecondsBeforeHighlightingTutorialItem = 1;

    bool _isShowingExitDimensionFTUE = false;
};
