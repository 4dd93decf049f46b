/*
 * Hands the dialogue widget's start and end signals on to whoever listens to this screen's
 * widgets.
 */
#include "campaign/story/StoryUI.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(StoryUI);

void StoryUI::AddEvents() {
    Listen(_dialogue->DialogueStartedEvent, &StoryUI::DialogueStartedHandler);
    Listen(_dialogue->DialogueFinishedEvent, &StoryUI::DialogueFinishedHandler);
}
