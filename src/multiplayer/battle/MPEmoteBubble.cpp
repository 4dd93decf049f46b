/*
 * Slides an emote in from offX to the bubble's resting place, holds it for 1.5 seconds and slides
 * it out again. _emote doubles as the busy mark: AnimateOn sets it, and Hide clears it both at the
 * end of Show and in SnapOff.
 */
#include "multiplayer/battle/MPEmoteBubble.h"

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/battle/MPBattleEmoteBarUI.h"

REGISTER_COMPONENT(MPEmoteBubble);

void MPEmoteBubble::Describe(ComponentType& type) { type.Field("offX", &MPEmoteBubble::offX); }

void MPEmoteBubble::OnCreate() {
    // Read before anything moves the bubble, since Show needs the layout's own position to slide
    // back to.
    _onX = object().transform().anchoredPosition().x;
    object().SetActive(false);
}

void MPEmoteBubble::AnimateOn(const std::string& emoteId) {
    if (_emote) return;
    _emote = MPBattleEmoteBarUI::NewEmote(emoteId, *object().Find("Emote"));
    if (!_emote) return;
    _emote->transform().SetLocalScale({_emoteScale, _emoteScale, 1});
    object().SetActive(true);
    _animSequence = Start(Show());
}

Steps MPEmoteBubble::Show() {
    object().transform().SetAnchoredPosition({offX, object().transform().anchoredPosition().y});
    co_await EndOfFrame();
    co_await MoveAnchoredTo(object(), Axis::X, _onX, .2f).Done();
    co_await Seconds(1.5);
    co_await MoveAnchoredTo(object(), Axis::X, offX, .1f).SetEase(Ease::Linear).Done();
    Hide();
}

void MPEmoteBubble::SnapOff() {
    _animSequence.Stop();
    KillTweens(&object());
    Hide();
}

void MPEmoteBubble::Hide() {
    if (_emote) _emote->Destroy();
    _emote = nullptr;
    object().SetActive(false);
}
