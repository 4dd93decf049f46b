/*
 * Runs the badge collection screen: it has the UI build its places once the base class has created
 * it, and answers its events by opening the trophies or going back. It keeps no data of its own
 * and passes none on.
 */
#include "campaign/screens/BadgeCollectionState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/screens/BadgeCollectionUI.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BadgeCollectionState);

void BadgeCollectionState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/BadgeCollection/BadgeCollection";
}

BadgeCollectionUI* BadgeCollectionState::badges() const { return static_cast<BadgeCollectionUI*>(ui()); }

void BadgeCollectionState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    badges()->SetUp();
}

void BadgeCollectionState::AddEvents() {
    Listen(badges()->TrophiesEvent, &BadgeCollectionState::UITrophiesHandler);
    Listen(badges()->BackEvent, &BadgeCollectionState::UIBackHandler);
}

void BadgeCollectionState::UITrophiesHandler() { App::states->GoTo("TrophyCollectionState"); }
void BadgeCollectionState::UIBackHandler() { App::states->GoBack(); }
