/*
 * Opens the way to the party page and looks after what lasts for the whole visit to the lab. The
 * soundtrack starts on activation and fades out on leaving, and the pages further in don't touch
 * it.
 */
#include "multiplayer/collection/MPKibboLabState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/KibboLabUI.h"

REGISTER_COMPONENT(MPKibboLabState);

void MPKibboLabState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPKibboLab/MPKibboLab";
}

void MPKibboLabState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_KIBBO_LAB, AudioDefs::ST_KIBBO_LAB_V, 0, true);
}

void MPKibboLabState::AddEvents() {
    auto& lab = static_cast<KibboLabUI&>(*ui());
    Listen(lab.ModifyEvent, &MPKibboLabState::UIModifyHandler);
    Listen(lab.BackEvent, &MPKibboLabState::UIBackHandler);
}

void MPKibboLabState::UIModifyHandler() { App::states->GoTo("MPKibboLabPartyState"); }

void MPKibboLabState::UIBackHandler() {
    // Dropped here and not further in, because the party and attacks pages still work with it
    // while the lab is open.
    MPSharedStateInfo::labsInfo = nullptr;
    App::sound->StopSoundtrack(.5f);
    App::states->GoBack();
}
