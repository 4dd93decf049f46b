/*
 * Plays the council scene as a chain of coroutines: a sequence moves the actors, then opens a
 * dialogue whose callback starts the next sequence. Two ways lead out of the chain, the walk in
 * AnimateOut and a skipped dialogue, and both meet in Finish. Finish stores where the player is to
 * go on, saves that and only then switches the state, so nothing later in the scene may be relied
 * on to save progress.
 */
#include "campaign/story/CouncilChambersIntroStory.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "services/Telemetry.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/PortalNode.h"
#include "content/StoryDefs.h"
#include "content/TrainerDefs.h"
#include "content/WorldDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(CouncilChambersIntroStory);

using enum eDirection;

void CouncilChambersIntroStory::OnStart() {
    StoryController::OnStart();
    // The hero takes a step down for each Kibbo that comes out of the portal.
    PlaceCamera({20.5f, 20.5f, 4.5f - static_cast<float>(PlayerDefs::CurrentPartyCount())});
    SetUpPlayer(UP);
    // Hidden until AnimateIn has let half a second pass, so the scene opens on the portal alone.
    Show(*_playerNode, false);
    SetUpGuards();
    SeatCouncil();
    _portalNode = &Find<PortalNode>("Portal");
    Start(AnimateIn());
}

// The five dialogues all go through here, so a skip in whichever phase ends the whole scene
// through SkipToEnd instead of calling `next`.
void CouncilChambersIntroStory::Speak(int phase, const std::vector<Speaker>& speakers, Callback<> next) {
    StartDialogue(DialogueData(Pages("STORY_COUNCIL_CHAMBERS_INTRO_PHASE_{0}_TEXT_{1}", phase, speakers), {}, true,
                               {this, &CouncilChambersIntroStory::SkipToEnd}, true),
                  std::move(next));
}

Steps CouncilChambersIntroStory::AnimateIn() {
    co_await Seconds(.5);
    Show(*_playerNode, true);
    // Waiting here keeps the portal open until the party is set up; the closing below is waited
    // for as well, or hiding the node would cut it short.
    co_await _playerNode->SetUpKibboiesWithAnimation(kKibboResource, DOWN);
    co_await Seconds(.3);
    co_await _portalNode->Close(false);
    Show(*_portalNode, false);
    StartMusic();
    Speaker hero = Player();
    // Fills the {0} in the hero's text of phase 1. A trainer without a name leaves an empty string
    // there.
    hero.argument = TrainerDefs::Name(TrainerDefs::kTutorialGymLeaderID).value_or("");
    Speak(1, {DefaultKibbo(RIGHT), hero, CouncilMember(6)}, Then(&CouncilChambersIntroStory::AnimateToCouncil));
}

Steps CouncilChambersIntroStory::AnimateToCouncil() {
    // Four cells plus those that the hero stepped down for the party: with three Kibbos that makes
    // seven. The walks run side by side, and only the camera's 1.5 seconds are waited for before
    // the dialogue.
    Walk(*_playerNode, UP, 4 + PlayerDefs::CurrentPartyCount());
    Walk(*_guardNode1, LEFT, 3);
    Walk(*_guardNode2, RIGHT, 3);
    co_await _storyCamera->MoveToZ(8.5f, 1.5f);
    Speak(2, {CouncilMember(6)}, Then(&CouncilChambersIntroStory::AnimateTakeDeviceAway));
}

Steps CouncilChambersIntroStory::AnimateTakeDeviceAway() {
    // Three cells over and three back, each waited for, so the guard is in place again before
    // everybody turns and the hero speaks.
    co_await _guardNode1->ForceMoveInDirectionFor(LEFT, 3);
    _playerNode->SetDirection(RIGHT);
    co_await Seconds(.2);
    co_await _guardNode1->ForceMoveInDirectionFor(RIGHT, 3);
    _guardNode1->SetDirection(DOWN);
    _guardNode2->SetDirection(DOWN);
    _playerNode->SetDirection(UP);
    Speak(3, {Player()}, Then(&CouncilChambersIntroStory::AnimateExplain));
}

Steps CouncilChambersIntroStory::AnimateExplain() {
    co_await Seconds(.2);
    const Speaker hero = Player(), head = CouncilMember(6);
    // Text numbers follow the order of this list, here 1 to 10. Adding or removing a speaker in
    // the middle shifts the texts of those behind.
    Speak(4, {head, hero, head, hero, head, DefaultKibbo(LEFT), hero, head, hero, head},
          Then(&CouncilChambersIntroStory::AnimateLetsGo));
}

Steps CouncilChambersIntroStory::AnimateLetsGo() {
    // Started without waiting, so that the camera travels along while the hero walks.
    _storyCamera->Start(_storyCamera->MoveToZ(1.5f, 1.5f));
    co_await _playerNode->ForceMoveInDirectionFor(RIGHT, 1);
    co_await _playerNode->ForceMoveInDirectionFor(DOWN, 6);
    co_await _playerNode->ForceMoveInDirectionFor(LEFT, 1);
    _playerNode->SetDirection(RIGHT);
    Speak(5, {Player()}, Then(&CouncilChambersIntroStory::AnimateOut));
}

Steps CouncilChambersIntroStory::AnimateOut() {
    Walk(*_playerNode, DOWN, 8);
    _storyCamera->Start(_storyCamera->MoveToZ(-5.5f, 1.5f));
    StopMusic();
    // The scene is left after one second, although the camera's move is set to take 1.5.
    co_await Seconds(1);
    Finish();
}

void CouncilChambersIntroStory::SkipToEnd() {
    Telemetry::Log("new_user.skip_zenhild");
    // AnimateOut won't run after a skip, so the music has to be stopped here too.
    StopMusic();
    Finish();
}

void CouncilChambersIntroStory::Finish() {
    Telemetry::Log("new_user.tutorial_leave_zenhold");
    SharedStatInfo::worldInfo->worldID = WorldDefs::kZenholdID;
    SharedStatInfo::worldInfo->entranceID = WorldDefs::kZenholdChambersEntranceID;
    // The place goes both into the shared info for the running game and into the player's data,
    // which has to be complete before the save below.
    PlayerDefs::SetNormalWorldLocation(WorldDefs::kZenholdID, WorldDefs::kZenholdChambersEntranceID);
    PlayerDefs::SetStorySeen(StoryDefs::kIDCouncilChambersIntro);
    auto& saveData = SaveDataController::Get();
    saveData.player.doesPlayerRequireCraftingFtue = true;
    saveData.Save(eSaveDataType::PLAYER);
    saveData.Delete(eSaveDataType::SEGMENTED_WORLD);

    App::assetBundle->showingKibboQuiz = true;
    Surroundings::Get().LogUserAttribute("multiplayer_unlocked", true);
    // Must be set before the state changes in the next statement, as it tells what the loading is
    // for.
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{"WorldState", "MainMenuState"});
    App::states->Set("AssetBundleState", nullptr, nullptr, false, eStateAction::DEACTIVATE_ALL);
}
