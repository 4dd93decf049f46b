/*
 * Runs the entrance screen of the lab: it starts the lab's music, leads on to the party screen and
 * ends the music when the player goes back.
 */
#include "campaign/screens/KibboLabState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/StateController.h"
#include "content/AudioDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/screens/KibboLabUI.h"

REGISTER_COMPONENT(KibboLabState);

void KibboLabState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/KibboLab/KibboLab";
}

KibboLabUI* KibboLabState::lab() const { return static_cast<KibboLabUI*>(ui()); }

void KibboLabState::Activate(SceneObject& container, Transition transInInfo) {
    PlainState::Activate(container, std::move(transInInfo));
    App::sound->PlaySoundtrack(AudioDefs::ST_KIBBO_LAB, AudioDefs::ST_KIBBO_LAB_V, 0, true);
}

void KibboLabState::AddEvents() {
    Listen(lab()->ModifyEvent, &KibboLabState::UIModifyHandler);
    Listen(lab()->BackEvent, &KibboLabState::UIBackHandler);
}

// The soundtrack isn't stopped here, in contrast to UIBackHandler, so this handler leaves the
// music to the screens that follow.
void KibboLabState::UIModifyHandler() { App::states->GoTo("KibboLabPartyState"); }

void KibboLabState::UIBackHandler() {
    App::sound->StopSoundtrack(kMusicFade);
    App::states->GoBack();
}
