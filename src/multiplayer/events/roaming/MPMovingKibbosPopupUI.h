/*
 * Declares the widgets of the pass shop: they report clicks as events and take orders from the
 * state, without deciding on a purchase themselves.
 */
#pragma once

#include "app/UIBase.h"
#include "content/multiplayer/MPMovingKibbosData.h"
#include "ui/dialogue/DialogueUI.h"

class ComponentType;
class MPMovingKibbosModeButton;
class TutorialTipArrowUI;

// The widgets where passes for the chase are sold, with the zoo's keeper to talk to.
class MPMovingKibbosPopupUI : public UIBase {
public:
    static void Describe(ComponentType& type);

    Event<> BackEvent;
    // The argument refers into _event, so a listener that needs the mode later has to copy it.
    Event<const MPMovingKibbosModeData&> ModeSelected, ChanceSelected;

    void SetUp(const MPMovingKibbosData& event);
    void SetInteractables(bool isInteractable);
    // Newcomers look at a chance first.
    void PointAtChances();
    void ShowMoney();
    void Say(DialogueData speech, Callback<> callback = {});
    // Lets the state wait for a speech to end before it begins the next.
    bool IsTalking() const { return _dialogue->inUse(); }

    void SetLabels() override;
    void LateAwake() override;

private:
    void SetChancesInteractable(bool isInteractable);
    void ShowChance(const MPMovingKibbosModeData& mode);
    void EasyHandler() { ModeSelected(_event.easyMode); }
    void HardHandler() { ModeSelected(_event.hardMode); }
    void EasyChanceHandler() { ShowChance(_event.easyMode); }
    void HardChanceHandler() { ShowChance(_event.hardMode); }
    void BackHandler();

    // Holds default data until SetUp has run.
    MPMovingKibbosData _event;
    Ref<MPMovingKibbosModeButton> _easyModeButton, _hardModeButton;
    Ref<DialogueUI> _dialogue;
    // Null except between PointAtChances and the first click on a chance.
    Ref<TutorialTipArrowUI> _easyArrow, _hardArrow;
};
