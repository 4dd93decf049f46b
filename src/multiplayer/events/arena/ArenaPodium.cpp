/*
 * Plays the podium scene from its rise until the player moves on. Play fills the template through
 * SetUp, counts the place from the old one to the new, and then waits until PressedHandler clears
 * _isPlaying. Switching the object off at the end leads to OnDisable, which takes the button
 * handler away, so each Play adds it anew.
 */
#include "multiplayer/events/arena/ArenaPodium.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPArenaModeDefs.h"
#include "content/text/TextDefs.h"
#include "engine/animation/Animator.h"
#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "services/SocialController.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/MenuBase.h"
#include "ui/kibbo/KibboIconMaterialHandler.h"

REGISTER_COMPONENT(ArenaPodium);

static constexpr int kTeam = 5, kCups = 4;
static constexpr float kSilence = .3f;           // of the music, before the fanfare
static constexpr float kRise = 1.2f, kCount = 1.4f;  // seconds until the place is counted, and for how long
static constexpr float kPodiumFade = .3f;

void ArenaPodium::SetUp(const Scene& scene) {
    SetChildText(*this, "Words/Heading/Label", scene.heading);
    SetChildText(*this, "Words/Info/Label", scene.info);
    SetChildIcon(*this, "Scene/Stage/Player", MPPlayerAvatarDefs::AssetID(scene.avatarId), eSpriteAssetType::FRONT);
    for (std::size_t i = 0; i < kTeam; ++i) {
        const std::string path = "Scene/Stage/Kibbo" + std::to_string(i + 1);
        // A team of three shows Kibbo1 to Kibbo3 and hides the last two; members beyond the fifth
        // are left out.
        ShowChild(*this, path, i < scene.team.size());
        if (i >= scene.team.size()) continue;
        const auto& [id, variant] = scene.team[i];
        SetChildIcon(*this, path, MPKibboDefs::AssetID(id), eSpriteAssetType::FRONT);
        KibboIconMaterialHandler::ShowVariant(variant, *FindChild<Image>(*this, path));
    }
    // Bracket 0 gives Cup1 and bracket 3 gives Cup4; a 6 also ends at Cup4, and a negative one at
    // Cup1.
    const int cup = std::clamp(scene.bracket, 0, kCups - 1) + 1;
    FindChild<Image>(*this, "Words/Cup")->SetSprite(Resources::GetSprite("UI/Arena/Cup" + std::to_string(cup)));
    auto* menu = FindChild<MenuBase>(*this, "Words/MainMenu");
    menu->SetBtnTitle(0, ToText(TextDefs::CRAFT_BTN_TWEET()));
    menu->SetBtnTitle(1, ToText(TextDefs::REWARD_CONTINUE_BTN_USE()));
    _shareText = Format(MPArenaModeDefs::Text("ARENA_SOCIAL_SHARE"), scene.place, SocialController::kShareLink);
}

// Takes the scene by value, because the coroutine reads it again after its first wait, when the
// caller's own may be gone.
Steps ArenaPodium::Play(Scene scene) {
    _isPlaying = true;
    object().SetActive(true);
    SetUp(scene);
    FindChild<MenuBase>(*this, "Words/MainMenu")->BtnPressedEvent.Add(this, &ArenaPodium::PressedHandler);
    auto* place = FindChild<Label>(*this, "Scene/Stage/Place");
    const auto show = [place](int number) { place->SetText("#" + std::to_string(number)); };
    show(scene.placeBefore);
    object().Get<Animator>()->Play("Rise");
    App::sound->PauseSoundtrack();
    co_await Seconds(kSilence);
    App::sound->PlaySFX(AudioDefs::SFX_ARENA_FANFARE);
    // The silence is part of the rise, so the count starts 1.2 s after the animation and ends at
    // about 2.6 s.
    co_await Seconds(kRise - kSilence);
    co_await To<int>(place, [from = scene.placeBefore] { return from; }, show, scene.place, kCount).Done();
    PunchScale(place->object(), glm::vec3(.3f), .5f, 2, .5f);
    App::sound->UnPauseSoundtrack();
    // A press during the count is kept in _isPlaying: the count still runs to its end, and then
    // this wait is over at once.
    co_await Until([this] { return !_isPlaying; });
    co_await FadeTo(*object().Get<CanvasGroup>(), 0, kPodiumFade).Done();
    object().SetActive(false);
}

// However it ends, the music goes on.
void ArenaPodium::OnDisable() {
    FindChild<MenuBase>(*this, "Words/MainMenu")->BtnPressedEvent.Remove(this, &ArenaPodium::PressedHandler);
    // After a full Play the music has already been resumed; this call serves a podium that is
    // switched off in the middle.
    if (App::sound) App::sound->UnPauseSoundtrack();
}

void ArenaPodium::PressedHandler(int index) {
    // Sharing leaves the podium up; the other button lets Play end.
    if (index == 0) App::social->Share(_shareText, true);
    else _isPlaying = false;
}
