/*
 * Connects the trophy screen to navigation: it names the UI resource, has the finished UI build
 * its shelves, and goes back when the UI raises BackEvent.
 */
#include "campaign/screens/TrophyCollectionState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/screens/TrophyCollectionUI.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(TrophyCollectionState);

void TrophyCollectionState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/TrophyCollection/TrophyCollection";
}

TrophyCollectionUI* TrophyCollectionState::trophies() const { return static_cast<TrophyCollectionUI*>(ui()); }

void TrophyCollectionState::CreateUI(SceneObject& container) {
    // The base has to create the UI first, because trophies() merely casts what ui() returns and
    // checks nothing.
    PlainState::CreateUI(container);
    trophies()->SetUp();
}

void TrophyCollectionState::AddEvents() { Listen(trophies()->BackEvent, &TrophyCollectionState::UIBackHandler); }
void TrophyCollectionState::UIBackHandler() { App::states->GoBack(); }
