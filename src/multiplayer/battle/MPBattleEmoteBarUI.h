#pragma once

#include <string>

#include "engine/core/Event.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// The feelings that the player can show the opponent. The bar pops open. Child: "Emotes".
class MPBattleEmoteBarUI : public Component {
public:
    static void Describe(ComponentType& type);
    // The picture of a feeling; null for one that nobody knows.
    static SceneObject* NewEmote(const std::string& emoteId, SceneObject& parent);

    Event<std::string> EmoteSelectedEvent;
    Event<> AnimateOnBeginEvent, AnimateOffCompleteEvent;

    void Open();
    void Close() { Start(AnimateOffCo()); }

    void OnCreate() override;

private:
    enum class eState { CLOSED, OPENING, OPEN, CLOSING };

    Steps AnimateOnCo();
    Steps AnimateOffCo();
    void EmoteSelected(const std::string& emoteId);
    void CloseButtonHandler();

    static constexpr float kPopDuration = .3f;

    eState _state = eState::CLOSED;
};
