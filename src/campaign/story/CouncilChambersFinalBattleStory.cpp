/*
 * Plays the last battle's scene as a chain in which each dialogue, and the battle too, carries the
 * next step as its callback. It leads from the entry through the battle to the guards, the cape
 * and the way out. If the council's story is already complete, AnimateIn skips the battle and goes
 * straight to AnimatePostBattle. Guards and both sets of council seats are prepared in OnStart, so
 * that later steps need only show or hide them.
 */
#include "campaign/story/CouncilChambersFinalBattleStory.h"

#include "campaign/world/nodes/CharacterNodes.h"
#include "campaign/world/nodes/KibboNode.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/TrainerDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(CouncilChambersFinalBattleStory);

using enum eDirection;

void CouncilChambersFinalBattleStory::OnStart() {
    StoryController::OnStart();
    PlaceCamera({20.5f, 20.5f, -3.5f});
    SetUpPlayerWithParty();
    SetUpTrainer(std::string(TrainerDefs::kMysteriousZorvCouncilMemberID), eNodeInitialDirection::UP);
    Prop("CouncilMembers").SetActive(false);
    SetUpGuards();
    SeatCouncil();
    // Both groups get their sprites now, though only the bound one is visible. AnimatePostBattle
    // then just swaps them.
    SeatCouncil("CouncilMembersBound", _kCouncilMember1BoundAssetID);
    // The guards can be hidden only after SetUpGuards has found them; AnimateGuardsIn brings them
    // back.
    Show(*_guardNode1, false);
    Show(*_guardNode2, false);
    StartMusic();
    Start(AnimateIn());
}

void CouncilChambersFinalBattleStory::Speak(int phase, const std::vector<Speaker>& speakers, Callback<> next,
                                            int firstText) {
    StartDialogue(DialogueData(Pages("STORY_COUNCIL_CHAMBERS_ENDING_PHASE_{0}_TEXT_{1}", phase, speakers, firstText)),
                  std::move(next));
}

Steps CouncilChambersFinalBattleStory::AnimateIn() {
    for (int frame = 0; frame < 3; ++frame) co_await EndOfFrame();
    const bool isAlreadyWon = PlayerDefs::IsCouncilStoryComplete();
    // On the usual path AnimateMysteriousZorvBattle turns the trainer round. That step is skipped
    // here, so it is done at once.
    if (isAlreadyWon) _trainerNode->SetDirection(DOWN);
    Walk(*_playerNode, UP, 12);
    co_await _storyCamera->MoveToZ(7, 3);
    // Ends the coroutine, so the opening words and the battle don't start as well. The outcome is
    // passed because the battle's callback takes one.
    if (isAlreadyWon) co_return AnimatePostBattle(eBattleOutcomeType::PLAYER_WON);
    Speak(0, {Player()}, Then(&CouncilChambersFinalBattleStory::AnimateMysteriousZorvBattle));
}

Steps CouncilChambersFinalBattleStory::AnimateMysteriousZorvBattle() {
    _trainerNode->SetDirection(DOWN);
    co_await Seconds(1);
    Speak(1, {Trainer(_trainerNode->data()->id, RIGHT)}, {this, &CouncilChambersFinalBattleStory::AnimatePreBattle});
}

void CouncilChambersFinalBattleStory::AnimatePreBattle() {
    Speak(2,
          {Player(), CouncilMember(1, _kCouncilMember1BoundAssetID), CouncilMember(6),
           Trainer(_trainerNode->data()->id, RIGHT), Player(), DefaultKibbo(RIGHT), Player()},
          {this, &CouncilChambersFinalBattleStory::RequestBattle});
}

void CouncilChambersFinalBattleStory::RequestBattle() {
    StartBattle(*_trainerNode, eBattleTutorialStep::NONE, {this, &CouncilChambersFinalBattleStory::AnimatePostBattle});
}

void CouncilChambersFinalBattleStory::AnimatePostBattle(eBattleOutcomeType) {
    Prop("CouncilMembersBound").SetActive(false);
    Prop("CouncilMembers").SetActive(true);
    StartCeremonyMusic();
    Speak(3, {Trainer(_trainerNode->data()->id, RIGHT), Player(), CouncilMember(6)},
          Then(&CouncilChambersFinalBattleStory::AnimateGuardsIn));
}

Steps CouncilChambersFinalBattleStory::AnimateGuardsIn() {
    Show(*_guardNode1, true);
    Show(*_guardNode2, true);
    // The first guard's walk isn't awaited but the second's is, so they come in side by side. Both
    // go seven steps, and they turn to face each other afterwards.
    Walk(*_guardNode1, UP, 7);
    co_await _guardNode2->ForceMoveInDirectionFor(UP, 7);
    _guardNode1->SetDirection(LEFT);
    _guardNode2->SetDirection(RIGHT);
    _trainerNode->SetNewAssetID(_kMysteriousZorvCaughtAssetID);
    const Speaker hero = Player(), head = CouncilMember(6);
    // Phase 3 goes on here. Its first three texts were spoken in AnimatePostBattle by three
    // speakers, so this part starts at 4.
    Speak(3,
          {CouncilMember(1), head, hero, head, hero,
           Trainer(_trainerNode->data()->id, RIGHT, _kMysteriousZorvCaughtAssetID), hero},
          Then(&CouncilChambersFinalBattleStory::AnimateTakeCape), 4);
}

void CouncilChambersFinalBattleStory::LetFirstKibboFollow(bool isFollowing) {
    // The party may be empty, and its first creature may have no follow module; in both cases
    // there is nothing to switch.
    const auto& party = _playerNode->GetFollowingKibboies();
    if (!party.empty() && party.front()->aiFollowModule) party.front()->aiFollowModule->SetEnabled(isFollowing);
}

Steps CouncilChambersFinalBattleStory::AnimateTakeCape() {
    // The hero takes one step up and one back down. The first creature stands still meanwhile
    // instead of trailing along, and has to be switched on again before the walk out.
    LetFirstKibboFollow(false);
    co_await _playerNode->ForceMoveInDirectionFor(UP, 1);
    co_await Seconds(.5);
    // The new avatar goes into the profile first, then the node is refreshed to show it, and the
    // hero is set to face the council again.
    PlayerDefs::SetAvatarID(PlayerDefs::kZorvWinnerZorvAvatarID);
    _playerNode->RefreshAsset();
    _playerNode->SetDirection(UP);
    co_await Seconds(.5);
    co_await _playerNode->ForceMoveInDirectionFor(DOWN, 1);
    LetFirstKibboFollow(true);
    Speak(4, {Player(), DefaultKibbo(RIGHT), Player(), DefaultKibbo(RIGHT), Player()},
          Then(&CouncilChambersFinalBattleStory::AnimateOut));
}

Steps CouncilChambersFinalBattleStory::AnimateOut() {
    co_await WalkOut();
    // The music plays on during the walk and stops just before the world is entered.
    StopMusic();
    ReturnToZenhold();
}
