/*
 * Plays the opening in nine dialogue phases, with a battle between the seventh and the eighth.
 * Sequences move the actors and hand the next one to Speak as a callback; coroutines are wrapped
 * in Then, plain methods are passed as they are. Skipping enters a second chain, SkipFromInital to
 * SkipFromPortal to SkipFromTrainer, at the point that fits the phase, and catches up on what the
 * skipped sequences would have changed. Both chains meet in AnimatePreBattle, and after the battle
 * in LeaveForTutorial. A lasting change made in a sequence before the battle therefore needs its
 * twin in the skip chain.
 */
#include "campaign/story/GarageIntroStory.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "campaign/world/nodes/KibboNode.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/PortalNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/AudioDefs.h"
#include "content/TrainerDefs.h"
#include "content/WorldDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "services/Telemetry.h"

REGISTER_COMPONENT(GarageIntroStory);

using enum eDirection;

static constexpr glm::vec3 kCameraPosition{20, 20.5f, 6};
static constexpr float kKibboSpeed = 4.5f;  // once it has something to hide

// The flag tells steps that were played from those that were jumped over, under the same event
// name.
static void LogStep(const std::string& event, bool isSkip) {
    Telemetry::Log("new_user." + event, {{"skip", isSkip}});
}

void GarageIntroStory::OnStart() {
    StoryController::OnStart();
    PlaceCamera(kCameraPosition);

    SetUpPlayer(LEFT);
    _playerKibboNode = &Find<KibboNode>("PlayerKibbo");
    // The Kibbo on stage is the first of the player's party, so the party has to be filled before
    // this scene starts.
    _playerKibboNode->SetUp(PlayerDefs::PlayerPartyGetKibbo(0), eNodeInitialDirection::LEFT, false);
    _playerKibboNode->ShowDivisionIcon(false);

    _trainerNode = &Find<TrainerNode>("Trainer");
    _trainerNode->SetUp(TrainerDefs::GetNewTrainerData(TrainerDefs::kGarageIntroTrainerID), eNodeInitialDirection::DOWN,
                        false);
    _trainerNode->ActivateSightInteractionPoint(false);
    _trainerKibboNode = &Find<KibboNode>("TrainerKibbo");
    // Takes the first of the trainer's Kibbos; front() requires that his data holds at least one.
    _trainerKibboNode->SetUp(_trainerNode->trainerData()->kibboies.front(), eNodeInitialDirection::DOWN, false);
    _trainerKibboNode->ShowDivisionIcon(false);

    _portalNode = &Find<PortalNode>("Portal");
    _kibboDeck = &Prop("Meshes/kibboDeck");
    for (AdvancedNode* hidden : std::initializer_list<AdvancedNode*>{_trainerNode.get(), _trainerKibboNode.get(),
                                                                     _portalNode.get()}) {
        // OpenPortal brings the portal back, AnimateTrainerIn or SkipFromPortal the other two.
        Show(*hidden, false);
    }
    StartMusic();
    Start(AnimateIn());
}

void GarageIntroStory::StartMusic() {
    App::sound->PlaySoundtrack(AudioDefs::ST_GARAGE, AudioDefs::ST_GARAGE_V, 0, true);
}

void GarageIntroStory::Speak(int phase, const std::vector<Actor>& speakers, Callback<> next, Callback<> skip) {
    // In phases 5 to 7 the stranger talks from the right, so the Kibbo moves over to the hero's
    // side. In the other phases it faces the hero from the right.
    const eDirection kibboSide = phase >= 5 && phase <= 7 ? LEFT : RIGHT;
    std::vector<Speaker> pages;
    for (const Actor actor : speakers) {
        switch (actor) {
            case Actor::PLAYER: pages.push_back(Player()); break;
            case Actor::KIBBO: pages.push_back(Kibbo(_playerKibboNode->data()->id, kibboSide)); break;
            case Actor::TRAINER: pages.push_back(Trainer(_trainerNode->data()->id, RIGHT)); break;
        }
    }
    // Has to be read before the call below, which moves `skip` away; the order in which arguments
    // are evaluated isn't fixed.
    const bool skipsNext = static_cast<bool>(skip);
    StartDialogue(DialogueData(Pages("STORY_GARAGE_INTRO_PHASE_{0}_TEXT_{1}", phase, pages), {}, true, std::move(skip),
                               skipsNext),
                  std::move(next));
}

// ---- Before the battle

Steps GarageIntroStory::AnimateIn() {
    // Pacing to and fro: 2 left, 4 right, 4 left, 2 right, which ends on the cell where it began.
    co_await _playerKibboNode->ForceMoveInDirectionFor(LEFT, 2);
    co_await _playerKibboNode->ForceMoveInDirectionFor(RIGHT, 4);
    co_await _playerKibboNode->ForceMoveInDirectionFor(LEFT, 4);
    co_await _playerKibboNode->ForceMoveInDirectionFor(RIGHT, 2);
    LogStep("tutorial_initial_text", false);
    Speak(1, {Actor::PLAYER, Actor::KIBBO}, Then(&GarageIntroStory::AnimateScrewdriver),
          {this, &GarageIntroStory::SkipFromInital});
}

Steps GarageIntroStory::AnimateScrewdriver() {
    // Two right and five left leave the Kibbo three cells to the left of where it started.
    co_await _playerKibboNode->ForceMoveInDirectionFor(RIGHT, 2);
    co_await Seconds(1);
    co_await _playerKibboNode->ForceMoveInDirectionFor(LEFT, 5);
    _playerKibboNode->SetDirection(UP);
    _playerNode->SetDirection(DOWN);
    // Stays in force for the rest of the scene, which is why SkipFromInital sets it as well.
    _playerKibboNode->moveModule->movementSpeed = kKibboSpeed;
    LogStep("tutorial_initial_screwdriver_text", false);
    Speak(2, {Actor::KIBBO, Actor::PLAYER, Actor::KIBBO, Actor::PLAYER, Actor::KIBBO, Actor::PLAYER},
          {this, &GarageIntroStory::AnimatePortal}, {this, &GarageIntroStory::SkipFromInital});
}

void GarageIntroStory::OpenPortal() {
    // Shown first, then opened without waiting, so the dialogue can begin while the portal is
    // still opening.
    Show(*_portalNode, true);
    Start(_portalNode->Open());
}

void GarageIntroStory::AnimatePortal() {
    OpenPortal();
    _playerKibboNode->SetDirection(RIGHT);
    Speak(3, {Actor::KIBBO}, Then(&GarageIntroStory::AnimateTrainerIn), {this, &GarageIntroStory::SkipFromPortal});
    LogStep("tutorial_first_portal_enter", false);
}

Steps GarageIntroStory::AnimateTrainerIn() {
    LogStep("tutorial_initial_text_mid_point", false);
    _kibboDeck->SetActive(false);
    _playerNode->SetDirection(RIGHT);
    PlayPortalSound();
    Show(*_trainerNode, true);
    // The stranger has to be off the portal's cell before his Kibbo appears behind him.
    co_await _trainerNode->ForceMoveInDirectionFor(DOWN, 1);
    _trainerNode->SetDirection(LEFT);
    Show(*_trainerKibboNode, true);
    _trainerKibboNode->SetDirection(LEFT);
    Speak(4, {Actor::PLAYER}, {this, &GarageIntroStory::AnimateTrainerWantsDevice},
          {this, &GarageIntroStory::SkipFromTrainer});
}

void GarageIntroStory::AnimateTrainerWantsDevice() {
    // Neither walk is waited for: the talk opens while the two come closer. The next phase does
    // the same.
    Walk(*_trainerNode, LEFT, 1);
    Walk(*_trainerKibboNode, DOWN, 1);
    Speak(5, {Actor::TRAINER, Actor::PLAYER, Actor::KIBBO, Actor::PLAYER},
          {this, &GarageIntroStory::AnimateTrainerWantsKibbo}, {this, &GarageIntroStory::SkipFromTrainer});
}

void GarageIntroStory::AnimateTrainerWantsKibbo() {
    Walk(*_trainerNode, LEFT, 1);
    Walk(*_trainerKibboNode, LEFT, 1);
    Speak(6, {Actor::TRAINER, Actor::KIBBO, Actor::TRAINER}, Then(&GarageIntroStory::AnimateTrainerWantsBattle),
          {this, &GarageIntroStory::SkipFromTrainer});
}

Steps GarageIntroStory::AnimateTrainerWantsBattle() {
    co_await _playerNode->ForceMoveInDirectionFor(RIGHT, 1);
    co_await _playerNode->ForceMoveInDirectionFor(DOWN, 1);
    _playerNode->SetDirection(RIGHT);
    // No skip callback here, as the battle comes next anyway.
    Speak(7, {Actor::PLAYER, Actor::TRAINER, Actor::KIBBO, Actor::PLAYER, Actor::KIBBO, Actor::PLAYER},
          {this, &GarageIntroStory::AnimatePreBattle});
}

void GarageIntroStory::AnimatePreBattle() {
    // Played or skipped, the scene passes through here, so the party enters the battle at full
    // health either way.
    PlayerDefs::CurrentPartyReviveAllToFull();
    LogStep("tutorial_battle_1_start", false);
    StartBattle(*_trainerNode, eBattleTutorialStep::T_1_0, {this, &GarageIntroStory::AnimatePostBattle});
}

// ---- After the battle

void GarageIntroStory::AnimatePostBattle(eBattleOutcomeType) {
    // The outcome is ignored: the story goes on the same way however the battle ended.
    LogStep("tutorial_battle_1_complete", false);
    StartMusic();
    // The battle may have changed both Kibbos, so their nodes are brought up to date before they
    // are seen again.
    _playerKibboNode->RefreshStatus();
    _trainerKibboNode->RefreshStatus();
    Speak(8, {Actor::TRAINER}, Then(&GarageIntroStory::AnimateTrainerOut), {this, &GarageIntroStory::SkipToNewWorld});
}

Steps GarageIntroStory::AnimateTrainerOut() {
    // The Kibbo follows one cell behind, stepping onto the cell that its trainer is leaving. From
    // the cells in SkipFromTrainer, he goes from 19,20 over 19,21 to 21,21, and it goes from 20,20
    // over 19,20 and 19,21 to the same 21,21, where each is hidden.
    Walk(*_trainerKibboNode, LEFT, 1);
    co_await _trainerNode->ForceMoveInDirectionFor(UP, 1);
    Walk(*_trainerKibboNode, UP, 1);
    co_await _trainerNode->ForceMoveInDirectionFor(RIGHT, 1);
    Walk(*_trainerKibboNode, RIGHT, 1);
    co_await _trainerNode->ForceMoveInDirectionFor(RIGHT, 1);
    PlayPortalSound();
    Show(*_trainerNode, false);
    co_await _trainerKibboNode->ForceMoveInDirectionFor(RIGHT, 1);
    Show(*_trainerKibboNode, false);
    _playerNode->SetDirection(LEFT);
    Speak(9, {Actor::PLAYER, Actor::KIBBO, Actor::PLAYER, Actor::KIBBO, Actor::PLAYER, Actor::KIBBO, Actor::PLAYER},
          Then(&GarageIntroStory::AnimateOut));
}

Steps GarageIntroStory::AnimateOut() {
    // The same goal for hero and Kibbo: he goes from 18,20 to 21,20 and up to 21,21, while it
    // starts at 17,20 and stays one cell behind. Each is hidden on arrival, so the hero is gone
    // when the Kibbo steps in.
    Walk(*_playerKibboNode, RIGHT, 3);
    co_await _playerNode->ForceMoveInDirectionFor(RIGHT, 3);
    Walk(*_playerKibboNode, RIGHT, 1);
    co_await _playerNode->ForceMoveInDirectionFor(UP, 1);
    Show(*_playerNode, false);
    PlayPortalSound();
    co_await _playerKibboNode->ForceMoveInDirectionFor(UP, 1);
    Show(*_playerKibboNode, false);
    co_await Seconds(.6);
    LogStep("tutorial_garage_portal_start", false);
    LeaveForTutorial();
}

void GarageIntroStory::LeaveForTutorial() {
    // Leaving through the event lets the story screen mark the story as seen, store the new place
    // and save.
    StartWorld(std::string(WorldDefs::kTutorialID), std::string(WorldDefs::kTutorialEntranceID));
}

// ---- Skipping: what would have happened until the battle, at once

void GarageIntroStory::SkipFromInital() {
    // For phases 1 and 2. Does what AnimateScrewdriver and AnimatePortal would have left behind,
    // then logs their steps as skipped and falls through to the next stage.
    OpenPortal();
    _playerNode->SetDirection(DOWN);
    _playerKibboNode->moveModule->movementSpeed = kKibboSpeed;
    _playerKibboNode->SetDirection(RIGHT);
    LogStep("tutorial_initial_screwdriver_text", true);
    LogStep("tutorial_first_portal_enter", true);
    SkipFromPortal();
}

// For phase 3, and the second stage for the earlier ones: the deck goes, the stranger and his
// Kibbo are there at once, without walking in.
void GarageIntroStory::SkipFromPortal() {
    LogStep("tutorial_initial_text_mid_point", true);
    _kibboDeck->SetActive(false);
    Show(*_trainerNode, true);
    Show(*_trainerKibboNode, true);
    SkipFromTrainer();
}

// For phases 4 to 6, and the last stage for the earlier ones. Puts all four in one row for the
// battle, from x 17 to 20: Kibbo, hero, stranger, his Kibbo, the pairs facing each other.
// AnimateTrainerOut and AnimateOut count their steps from these cells, so both have to change
// together.
void GarageIntroStory::SkipFromTrainer() {
    const struct {
        AdvancedNode& node;
        Coord cell;
        eDirection direction;
    } places[] = {
        {*_playerKibboNode, {17, 20}, RIGHT},
        {*_trainerKibboNode, {20, 20}, LEFT},
        {*_trainerNode, {19, 20}, LEFT},
        {*_playerNode, {18, 20}, RIGHT},
    };
    for (const auto& place : places) {
        place.node.moveModule->MoveToCoord(place.cell, true);
        place.node.SetDirection(place.direction);
    }
    LogStep("skip_garage", false);
    AnimatePreBattle();
}

// For phase 8: leaves out the walk into the portal and phase 9, but logs the portal step, marked
// as skipped.
void GarageIntroStory::SkipToNewWorld() {
    LogStep("tutorial_garage_portal_start", true);
    LeaveForTutorial();
}
