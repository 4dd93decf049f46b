#pragma once

#include <string>

#include "app/StateBase.h"
#include "campaign/story/StoryController.h"

class StoryUI;

// The screen on which a scene of the story plays, the one that SharedStatInfo::storyIDToLoad names. It shows what the
// scene's people say, opens its battle and comes back from it, and at the end leads on into the world.
class StoryState : public StateBase {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Cache(Transition transOutInfo) override;
    void Uncache(Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void Create() override;
    void Destroy() override;
    void AddEvents() override;
    void ResumeSoundTrack() override {
        if (IsActive()) _storyController->StartMusic();
    }
    // The scene itself says when music begins.
    bool IsSilenceMeant() const override { return status == eStateStatus::ACTIVE; }

private:
    // What the opener asked for, or what the story has come to since.
    static void ChooseStory();
    static void StopMusic(const Transition& transOutInfo);

    void StoryControllerStartDialogueHandler(const DialogueData& dialogueData, Callback<> callback);
    void StoryControllerStartBattleHandler(TrainerNode* trainerNode, eBattleTutorialStep lesson,
                                           Callback<eBattleOutcomeType> callback);
    void StoryControllerStartStoryHandler(const std::string& id);
    void StoryControllerStartWorldHandler(const std::string& id, const std::string& entranceID);

    Ref<StoryController> _storyController;
    Callback<eBattleOutcomeType> _postBattleCallback;
};
