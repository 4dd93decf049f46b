#include "campaign/story/StoryUI.h"

#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(StoryUI);

void StoryUI::AddEvents() {
    _dialogue->DialogueStartedEvent.Add(this, &StoryUI::DialogueStartedHandler);
    _dialogue->DialogueFinishedEvent.Add(this, &StoryUI::DialogueFinishedHandler);
}

void StoryUI::RemoveEvents() {
    _dialogue->DialogueStartedEvent.Remove(this, &StoryUI::DialogueStartedHandler);
    _dialogue->DialogueFinishedEvent.Remove(this, &StoryUI::DialogueFinishedHandler);
}
