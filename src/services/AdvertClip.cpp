/*
 * Runs a countdown and offers the close button only at its end. OnCreate hides the button and
 * starts Play, which counts in real seconds, then shows the button and calls watched; Close
 * destroys the object and calls closed. Both callbacks have to be set by then, since an empty
 * std::function throws when called.
 */
#include "services/AdvertClip.h"

#include "app/App.h"
#include "app/Sounds.h"
#include "app/StateController.h"
#include "content/text/TextDefs.h"
#include "engine/core/SceneObject.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(AdvertClip);

void AdvertClip::Describe(ComponentType& type) {
    type.Field("text", &AdvertClip::_text);
    type.Field("countdown", &AdvertClip::_countdown);
    type.Field("clock", &AdvertClip::_clock);
    type.Field("actor", &AdvertClip::_actor);
    type.Field("closeBtn", &AdvertClip::_closeBtn);
    type.Handler("Close", &AdvertClip::Close);
}

void AdvertClip::OnCreate() {
    _closeBtn->SetActive(false);
    App::states->BackButtonEvent.Add(this, &AdvertClip::BackKeyHandler);
    Start(Play());
}

Steps AdvertClip::Play() {
    SceneObject& actor = _actor->object();
    RotateTo(actor, {0, 0, 5}, .8f).SetLoops(-1, true).SetEase(Ease::InOutSine).SetRealTime();
    for (int left = kSeconds; left > 0; --left) {
        _countdown->SetText(std::to_string(left));
        if (left == kSeconds) _text->SetText(TextDefs::ADVERT_CLIP_1.Varied());
        // With kSeconds at 8, the second text comes along with the 4, after four waits.
        if (left == kSeconds / 2) {
            _text->SetText(TextDefs::ADVERT_CLIP_2.Varied());
            PunchScale(_text->object(), {.15f, .15f, 0}, .5f).SetRealTime();
        }
        co_await RealSeconds(1);
    }
    _clock->SetActive(false);
    _closeBtn->SetActive(true);
    watched();
}

void AdvertClip::BackKeyHandler() {
    // Until Play has shown the button the back key does nothing.
    if (_closeBtn->isActive()) Close();
}

void AdvertClip::Close() {
    PlayButtonSound();
    object().Destroy();
    closed();
}
