/*
 * Opens the quest book: the base class creates the UI first, and only then can SetUp fill its
 * list. The one event it listens to is the way back, which returns to the state before.
 */
#include "campaign/screens/QuestBookState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/screens/QuestBookUI.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(QuestBookState);

void QuestBookState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/QuestBook/QuestBook";
}

QuestBookUI* QuestBookState::questBookUI() const { return dynamic_cast<QuestBookUI*>(ui()); }

void QuestBookState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    questBookUI()->SetUp();
}

void QuestBookState::AddEvents() { Listen(questBookUI()->BackEvent, &QuestBookState::UIBackHandler); }

void QuestBookState::UIBackHandler() { App::states->GoBack(); }
