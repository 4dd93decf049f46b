/*
 * Plays the scene after a blackout. SetUp puts in the pictures and the first line and starts
 * PlayScene, which runs the animation and raises FinishedEvent at its end or at a tap. The second
 * line comes through AnimationSetNextText, which is registered by name and not called by
 * PlayScene.
 */
#include "ui/screens/BlackedOutUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "app/VoiceOverDefs.h"
#include "content/AudioDefs.h"
#include "engine/animation/Animator.h"
#include "engine/animation/FrameAnimation.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/MenuDialogue.h"
#include "ui/Taps.h"

REGISTER_COMPONENT(BlackedOutUI);

void BlackedOutUI::Describe(ComponentType& type) {
    type.Handler("AnimationSetNextText", &BlackedOutUI::AnimationSetNextText);
}

void BlackedOutUI::LateAwake() { dialogue = &Part<MenuDialogue>("MenuBar/Dialogue"); }

void BlackedOutUI::SetUp(const std::string& assetId, const std::string& avatarCategory) {
    Part<Image>("Scene/Stretcher/Player")
        .SetSprite(App::assetBundle->LoadSprite(assetId, eSpriteAssetType::FRONT, eMood::FAINTED));
    Part<FrameAnimation>("Scene/Stretcher/Quillwick").frames =
        App::assetBundle->LoadSprites("NPCQuillwick", eSpriteAssetType::SIDE);
    // The first call asks the subclass which text it wants, the second one gets its words.
    dialogue->SetText(ToText(FirstLine()()));
    Start(PlayScene(avatarCategory));
}

// The category is taken by value: the coroutine outlives the call in SetUp, and a reference might
// not last through the waits.
Steps BlackedOutUI::PlayScene(std::string avatarCategory) {
    co_await Seconds(1);
    App::sound->PlaySFX(AudioDefs::SFX_QUILL_WICK_CALL, AudioDefs::SFX_QUILL_WICK_CALL_V);
    VoiceOverDefs::PlayAvatarRandom(AudioDefs::VO_TRAINER_BLACKOUT, avatarCategory,
                                    AudioDefs::VO_BATTLE_ZORV_V, 0, 0);
    Ref<Animator> animator = object().Get<Animator>();
    animator->Play("Animation");
    co_await EndOfFrame();
    // Whoever is carried off often knows the way.
    const double end = Engine::Get().clock.time + animator->length();
    // A tap counts from here on, not during the opening second. It may come before the second
    // line, which is then left out.
    co_await Until([end] { return Engine::Get().clock.time >= end || PlayerTaps(); });
    FinishedEvent();
}

void BlackedOutUI::AnimationSetNextText() {
    VoiceOverDefs::PlayRandom(AudioDefs::VO_QUILLWICK_SAVE, AudioDefs::VO_QUILLWICK_V, 0, .7f);
    dialogue->SetText(ToText(SecondLine()()));
}
