/*
 * Offers a button for each known emote in a bar that pops open and shut. _state goes from CLOSED
 * through OPENING, OPEN and CLOSING back to CLOSED, and requests that don't fit the current state
 * are ignored. Choosing an emote starts the closing and then tells the listeners which one it was.
 */
#include "multiplayer/battle/MPBattleEmoteBarUI.h"

#include "app/Sounds.h"
#include "app/UIBase.h"
#include "content/multiplayer/MPEmoteDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"

REGISTER_COMPONENT(MPBattleEmoteBarUI);

void MPBattleEmoteBarUI::Describe(ComponentType& type) {
    type.Handler("CloseButtonHandler", &MPBattleEmoteBarUI::CloseButtonHandler);
}

SceneObject* MPBattleEmoteBarUI::NewEmote(const std::string& emoteId, SceneObject& parent) {
    return MPEmoteDefs::IsKnown(emoteId) ? UI::Instantiate("UI/Multiplayer/MPBattle/Emotes/" + emoteId, &parent)
                                         : nullptr;
}

void MPBattleEmoteBarUI::OnCreate() {
    for (const std::string_view id : MPEmoteDefs::p2pEmoteIds) {
        SceneObject* emote = NewEmote(std::string(id), *object().Find("Emotes"));
        // An id that MPEmoteDefs doesn't know yields null and gets no button.
        if (emote) emote->Add<Button>().pressed = {this, [this, id] { EmoteSelected(std::string(id)); }};
    }
    object().SetActive(false);
}

void MPBattleEmoteBarUI::Open() {
    if (_state != eState::CLOSED) return;
    object().SetActive(true);
    Start(AnimateOnCo());
}

Steps MPBattleEmoteBarUI::AnimateOnCo() {
    _state = eState::OPENING;
    AnimateOnBeginEvent();
    object().transform().SetLocalScale(glm::vec3(0));
    co_await EndOfFrame();
    co_await ScaleTo(object(), 1, kPopDuration).SetEase(Ease::OutBack).Done();
    _state = eState::OPEN;
}

Steps MPBattleEmoteBarUI::AnimateOffCo() {
    // A request to close while the bar is still opening is dropped, not kept for later.
    if (_state != eState::OPEN) co_return;
    _state = eState::CLOSING;
    co_await ScaleTo(object(), 0, kPopDuration).SetEase(Ease::InBack).Done();
    _state = eState::CLOSED;
    // Listeners are told while the object is still active, but with _state already CLOSED.
    AnimateOffCompleteEvent();
    object().SetActive(false);
}

void MPBattleEmoteBarUI::EmoteSelected(const std::string& emoteId) {
    // Taps during the opening or closing animation select nothing.
    if (_state != eState::OPEN) return;
    CloseButtonHandler();
    EmoteSelectedEvent(emoteId);
}

void MPBattleEmoteBarUI::CloseButtonHandler() {
    PlayButtonSound();
    Close();
}
