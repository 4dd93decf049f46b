#pragma once

#include "campaign/story/StoryController.h"

class PortalNode;

// How it all begins: the Kibbo mends the portal, a stranger comes out of it, wants it and loses a battle; hero and
// Kibbo go after him. Skipping leads straight to the battle, and after it straight into the next world.
class GarageIntroStory : public StoryController {
public:
    void OnStart() override;
    void StartMusic() override;

private:
    enum class Actor { PLAYER, KIBBO, TRAINER };
    // The dialogue of a phase. Without `skip` a skipped one goes on as usual.
    void Speak(int phase, const std::vector<Actor>& speakers, Callback<> next, Callback<> skip = {});

    Steps AnimateIn();
    Steps AnimateScrewdriver();
    void AnimatePortal();
    Steps AnimateTrainerIn();
    void AnimateTrainerWantsDevice();
    void AnimateTrainerWantsKibbo();
    Steps AnimateTrainerWantsBattle();
    void AnimatePreBattle();
    void AnimatePostBattle(eBattleOutcomeType outcome);
    Steps AnimateTrainerOut();
    Steps AnimateOut();

    void SkipFromInital();
    void SkipFromPortal();
    void SkipFromTrainer();
    void SkipToNewWorld();

    void OpenPortal();
    void LeaveForTutorial();

    Ref<KibboNode> _playerKibboNode, _trainerKibboNode;
    Ref<TrainerNode> _trainerNode;
    Ref<PortalNode> _portalNode;
    Ref<SceneObject> _kibboDeck;
};
