/*
 * Runs one meeting with the council member whose turn it is. AnimateIn branches on whether the
 * player is ready: one way goes through a battle and a closing speech, the other through a
 * refusal, and both end in AnimateOut. The member's number is read once in OnStart and then used
 * for the empty seat and the badge counts.
 */
#include "campaign/story/CouncilChambersStory.h"

#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/TrainerDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"

REGISTER_COMPONENT(CouncilChambersStory);

using enum eDirection;

void CouncilChambersStory::OnStart() {
    StoryController::OnStart();
    PlaceCamera({20.5f, 20.5f, -3.5f});
    SetUpGuards();
    SeatCouncil();
    SetUpPlayerWithParty();
    _councilMemberNumber = PlayerDefs::NextCouncilMember();
    SetUpTrainer(PlayerDefs::NextCouncilMemberID(), eNodeInitialDirection::FIXED_DOWN);
    Prop("CouncilMembers/" + std::to_string(_councilMemberNumber)).SetActive(false);  // who stands in front now
    StartMusic();
    Start(AnimateIn());
}

void CouncilChambersStory::Speak(const std::string& text, Callback<> next) {
    // Every line of this scene is the trainer's, so SetUpTrainer must have run before the first
    // call.
    const Speaker trainer = Trainer(_trainerNode->data()->id, LEFT);
    StartDialogue(DialogueData(text, trainer.name, trainer.assetID, trainer.side), std::move(next));
}

Steps CouncilChambersStory::AnimateIn() {
    // Walk and camera start together and both cover 12 cells, the camera from -3.5 to 8.5 in three
    // seconds. Only the camera is waited for.
    Walk(*_playerNode, UP, 12);
    co_await _storyCamera->MoveToZ(8.5f, 3);
    if (PlayerDefs::IsNextCouncilMemberReadyToBattle()) {
        Speak(TrainerDefs::GetRandomPreBattleDialogue(_trainerNode->data()->id).value_or(""),
              {this, &CouncilChambersStory::PreFightSuccessDialogueComplete});
    } else {
        Speak(Format(TextDefs::STORY_COUNCIL_CHAMBERS_BATTLE_FAIL(),
                     TrainerDefs::GetCouncilMemberBadgeRequirement(_councilMemberNumber)),
              Then(&CouncilChambersStory::AnimateOut));
    }
}

void CouncilChambersStory::PreFightSuccessDialogueComplete() {
    StartBattle(*_trainerNode, eBattleTutorialStep::NONE, {this, &CouncilChambersStory::BattleComplete});
}

// The outcome isn't looked at here; AnimateOut asks the trainer's data instead. The speech names
// the badges that the following member wants: after member 3 those of member 4.
void CouncilChambersStory::BattleComplete(eBattleOutcomeType) {
    StartMusic();
    Speak(Format(TrainerDefs::DialoguePostBattle(_trainerNode->data()->id),
                 TrainerDefs::GetCouncilMemberBadgeRequirement(_councilMemberNumber + 1)),
          Then(&CouncilChambersStory::AnimateOut));
}

Steps CouncilChambersStory::AnimateOut() {
    co_await WalkOut();
    StopMusic();
    // Also reached after a refusal, hence the check.
    if (_trainerNode->trainerData()->isDefeated) PlayerDefs::DisplayNewsOfCouncil();
    ReturnToZenhold();
}
