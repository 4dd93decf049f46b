/*
 * Labels two buttons and passes the first press on to whoever asked. The template reaches Stab and
 * Scan by handler name, and both end in Decide.
 */
#include "multiplayer/tutorials/MPStabOrScanUI.h"

#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"

REGISTER_COMPONENT(MPStabOrScanUI);

void MPStabOrScanUI::Describe(ComponentType& type) {
    SlidingWidget::Describe(type);
    type.Handler("Stab", &MPStabOrScanUI::Stab);
    type.Handler("Scan", &MPStabOrScanUI::Scan);
}

void MPStabOrScanUI::SetupButtons(Callback<Choice> onDecision) {
    SetChildText(*this, "Holder/Stab/Face/Label", MPBramblevoxFTUETexts::BRAMBLEVOX_FTUE_UI_STAB());
    SetChildText(*this, "Holder/Scan/Face/Label", MPBramblevoxFTUETexts::BRAMBLEVOX_FTUE_UI_SCAN());
    SetChildIcon(*this, "Holder/Stab/Face/Icon", MPBramblevoxFTUETexts::kTalkingKnifeItemID);
    SetChildIcon(*this, "Holder/Scan/Face/Icon", MPBramblevoxFTUETexts::kWristScannerItemID);
    _onDecision = std::move(onDecision);
}

void MPStabOrScanUI::Decide(Choice choice) {
    // The callback is taken out before it runs: a second press finds nothing, and a callback that
    // calls SetupButtons again keeps the new one.
    if (const auto onDecision = std::exchange(_onDecision, {})) onDecision(choice);
}
