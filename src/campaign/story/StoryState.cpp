/*
 * Hosts one story at a time: picks its id, instantiates the template of that name and answers the
 * events of its controller. Dialogues go to the UI, battles open above this state, and another
 * story or a world replaces it. The id in SharedStatInfo ties this together, as it names the
 * template and later the story to be marked as seen. A battle's callback is kept here until the
 * state is uncached.
 */
#include "campaign/story/StoryState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "app/GameDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/battle/Opponents.h"
#include "campaign/story/StoryUI.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/StoryDefs.h"
#include "engine/templates/ComponentType.h"
#include "engine/templates/Templates.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(StoryState);

void StoryState::OnCreate() {
    StateBase::OnCreate();
    _uiResourcePath = "UI/Campaign/Story/Story";
    // The default for a start without a choice; whoever wants another story sets the id after
    // this.
    SharedStatInfo::storyIDToLoad = StoryDefs::kIDGarageIntro;
}

void StoryState::ChooseStory() {
    // A reference, so the choice below is written straight to the shared id.
    std::string& id = SharedStatInfo::storyIDToLoad;
    // Once the council's story is complete, the requested id no longer counts. Before that, only a
    // visit to the chambers is redirected, and only if the last member is next and the player is
    // ready for the battle; otherwise the ordinary scene stays.
    if (PlayerDefs::IsCouncilStoryComplete()) {
        id = PlayerDefs::IsEndingDue() ? StoryDefs::kIDCouncilChambersFinalBattle
                                       : StoryDefs::kIDCouncilChambersStoryComplete;
    } else if (id == StoryDefs::kIDCouncilChambers &&
               PlayerDefs::NextCouncilMember() == PlayerDefs::kMaxCouncilMembers &&
               PlayerDefs::IsNextCouncilMemberReadyToBattle()) {
        id = StoryDefs::kIDCouncilChambersFinalBattle;
    }
}

void StoryState::Activate(SceneObject& container, Transition transInInfo) {
    GameDefs::SetDataStartGame();
    // The id has to be settled before Create builds the template's path from it.
    ChooseStory();
    StateBase::Activate(container, std::move(transInInfo));
    Start(ActivateComplete());
}

void StoryState::Create() {
    StateBase::Create();
    SceneObject* story = Templates::Instantiate("World/Campaign/Story/" + SharedStatInfo::storyIDToLoad, nullptr);
    if (!story) throw std::logic_error("there is no story " + SharedStatInfo::storyIDToLoad);
    _storyController = story->Get<StoryController>();
}

void StoryState::Destroy() {
    // The story is instantiated without a parent, so it has to be destroyed explicitly.
    if (_storyController) _storyController->object().Destroy();
    StateBase::Destroy();
}

void StoryState::AddEvents() {
    Listen(_storyController->StartDialogueEvent, &StoryState::StoryControllerStartDialogueHandler);
    Listen(_storyController->StartBattleEvent, &StoryState::StoryControllerStartBattleHandler);
    Listen(_storyController->StartStoryEvent, &StoryState::StoryControllerStartStoryHandler);
    Listen(_storyController->StartWorldEvent, &StoryState::StoryControllerStartWorldHandler);
}

void StoryState::StopMusic(const Transition& transOutInfo) {
    // Fades as long as the transition lasts, or for half a second if there is none.
    App::sound->StopSoundtrack(transOutInfo ? transOutInfo->duration : .5f);
}

void StoryState::Cache(Transition transOutInfo) {
    StateBase::Cache(transOutInfo);
    StopMusic(transOutInfo);
}

void StoryState::Deactivate(Transition transOutInfo) {
    StateBase::Deactivate(transOutInfo);
    StopMusic(transOutInfo);
}

void StoryState::Uncache(Transition transInInfo) {
    StateBase::Uncache(std::move(transInInfo));
    // Coming back from something other than a story battle leaves one of the two empty, and the
    // story isn't called.
    if (SharedStatInfo::battleInfo && _postBattleCallback) {
        // Emptied before the call, so that a later return can't report the same battle again.
        std::exchange(_postBattleCallback, {})(SharedStatInfo::battleInfo->outcomeType);
    }
    PlayerDefs::CheckForNextAlert();
    // Cleared last, since the outcome is read from it above.
    SharedStatInfo::battleInfo = nullptr;
}

void StoryState::StoryControllerStartDialogueHandler(const DialogueData& dialogueData, Callback<> callback) {
    static_cast<StoryUI*>(ui())->DisplayDialogueSpeech(dialogueData, std::move(callback));
}

void StoryState::StoryControllerStartBattleHandler(TrainerNode* trainerNode, eBattleTutorialStep lesson,
                                                   Callback<eBattleOutcomeType> callback) {
    // Kept until Uncache, as the result is known only after the battle state has closed again.
    _postBattleCallback = std::move(callback);
    auto enemy = std::make_shared<BattleOpponentAI>(trainerNode->trainerData());
    SharedStatInfo::battleInfo = std::make_shared<BattleInfo>(
        Opponents::Player(), std::move(enemy), Ref<Node>(trainerNode), lesson != eBattleTutorialStep::NONE);
    // Set before the battle opens, so that it can find its lesson there. A lesson other than NONE
    // also makes it a tutorial battle.
    SharedStatInfo::battleInfo->battleTutorialStep = lesson;
    App::states->OpenAbove("BattleState");
}

void StoryState::StoryControllerStartStoryHandler(const std::string& id) {
    // Must come before the id is overwritten, or the new story would be marked as seen instead of
    // the one just played.
    PlayerDefs::SetStorySeen(SharedStatInfo::storyIDToLoad);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    SharedStatInfo::storyIDToLoad = id;
    // Replaces this state with itself, so that the new id is loaded from the start.
    App::states->Replace(name());
}

void StoryState::StoryControllerStartWorldHandler(const std::string& id, const std::string& entranceID) {
    PlayerDefs::SetStorySeen(SharedStatInfo::storyIDToLoad);
    SharedStatInfo::worldInfo->worldID = id;
    SharedStatInfo::worldInfo->entranceID = entranceID;
    // Story and place are both recorded before the save, so a restart from it finds them together.
    PlayerDefs::SetNormalWorldLocation(id, entranceID);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    App::states->Replace("WorldState");
}
