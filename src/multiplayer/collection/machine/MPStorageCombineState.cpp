/*
 * Ties the combine screen to the server and to the neighbouring screens. The UI raises events and
 * this state answers them: a wish to absorb goes through a popup, then as a request to the server,
 * and the reply returns to the UI as an error, a gain of points or an evolution. Stats and back
 * are handed to the state controller, with the shared stats info set before the one and cleared
 * before the other.
 */
#include "multiplayer/collection/machine/MPStorageCombineState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/collection/machine/MPStorageCombineUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(MPStorageCombineState);

static constexpr LocalizedText kAbsorbQuestion{"MP_STORAGE_COMBINE_ABSORB_QUESTION"};

void MPStorageCombineState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPStorageCombine/MPStorageCombine";
    showLoadingScreen = true;
}

MPStorageCombineUI* MPStorageCombineState::combineUI() const { return static_cast<MPStorageCombineUI*>(ui()); }

void MPStorageCombineState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    combineUI()->SetUp();
}

void MPStorageCombineState::Uncache(Transition transInInfo) {
    PlainState::Uncache(std::move(transInInfo));
    combineUI()->RefreshLocks();
}

void MPStorageCombineState::AddEvents() {
    Listen(combineUI()->AbsorbEvent, &MPStorageCombineState::UIAbsorbHandler);
    Listen(combineUI()->StatsEvent, &MPStorageCombineState::UIStatsHandler);
    Listen(combineUI()->BackEvent, &MPStorageCombineState::UIBackHandler);
}

void MPStorageCombineState::UIAbsorbHandler(const Kibbo& evolveKibbo,
                                            const std::vector<std::string>& absorbKibboNetIds) {
    auto* popup = App::states->Get<GenericPopupState>();
    popup->Ask(Format(kAbsorbQuestion(), MPKibboDefs::Name(evolveKibbo->id)),
               {ToText(MPTextDefs::MP_STORAGE_COMBINE_ABSORB_BTN())}, true,
               {this, [=, this](int button) {
                    // The answer comes after this handler has returned, so the lambda holds its
                    // own copies of the Kibbo and the ids. Any button but 1 leaves the picks as
                    // they are.
                    if (button == 1) Start(Absorb(evolveKibbo, absorbKibboNetIds));
                }});
    popup->MarkDangerous(1);
}

// Both parameters are taken by value because the coroutine goes on after its first wait, when a
// caller's references could be gone.
Steps MPStorageCombineState::Absorb(Kibbo evolveKibbo, std::vector<std::string> absorbKibboNetIds) {
    co_await UntilSeen(*combineUI());
    combineUI()->DisplayWaitingToAbsorb();
    const std::string species = evolveKibbo->id;
    // Noted before the request, since the reply brings only the new total. With 7 points before
    // and 9 in the reply, 2 were gained.
    const int points = evolveKibbo->evolutionPoints;
    App::net->player->AbsorbKibboies(
        evolveKibbo->netId, absorbKibboNetIds, {this, [=, this](eAbsorbKibbosError error, Kibbo kibbo, bool isNew) {
            if (error != eAbsorbKibbosError::NONE)
                return combineUI()->DisplayAbsorbError(
                    MPTextDefs::FailureOf(error, MPTextDefs::MP_STORAGE_COMBINE_ABSORB_ERROR_DIAL));
            if (isNew) {
                // After an evolution the reply holds the new form, so the gain is counted up to
                // the old species' requirement: 7 points of 10 make it 3.
                const int gained = MPKibboDefs::EvolutionRequirement(species) - points;
                Start(combineUI()->DisplayAbsorbResultEvolved(kibbo, species, gained));
            } else {
                Start(combineUI()->DisplayAbsorbResultGainedPoints(kibbo, kibbo->evolutionPoints - points));
            }
        }});
}

void MPStorageCombineState::UIStatsHandler(const Kibbo& kibbo) {
    MPSharedStateInfo::kibboStatsInfo = std::make_shared<MPKibboStatsInfo>(eStateOrigin::COMBINE);
    MPSharedStateInfo::kibboStatsInfo->kibboData = kibbo;
    MPSharedStateInfo::kibboStatsInfo->allowLock = true;
    App::states->OpenAbove("MPKibboStatsState");
}

void MPStorageCombineState::UIBackHandler() {
    MPSharedStateInfo::kibboStatsInfo = nullptr;
    App::states->GoBack();
}
