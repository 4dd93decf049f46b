#pragma once

#include <string>
#include <vector>

#include "campaign/battle/BattleTutorialStep.h"
#include "campaign/story/StoryCamera.h"
#include "content/Surroundings.h"
#include "engine/core/SceneObject.h"
#include "ui/dialogue/DialogueData.h"

class AdvancedNode;
class KibboNode;
class PlayerNode;
class TrainerNode;

// A scene of the story: the base of the scripts that move its actors about and let them talk. It sits on the root of
// the scene's template and asks the story screen for everything that isn't on stage.
class StoryController : public Component {
public:
    Event<const DialogueData&, Callback<>> StartDialogueEvent;
    Event<TrainerNode*, eBattleTutorialStep, Callback<eBattleOutcomeType>> StartBattleEvent;
    Event<const std::string&> StartStoryEvent;
    Event<const std::string&, const std::string&> StartWorldEvent;  // the world, the entrance

    void OnStart() override;
    virtual void StartMusic() = 0;

protected:
    // Who says a page, and in which box.
    struct Speaker {
        std::optional<std::string> name;
        std::string assetID;
        eDirection side;
        std::string argument;  // for a {0} in the text
    };
    Speaker Player() const;
    static Speaker Trainer(const std::string& trainerID, eDirection side, const std::string& assetID = "");
    static Speaker Kibbo(const std::string& kibboID, eDirection side);

    void StartDialogue(const DialogueData& data, Callback<> callback) { StartDialogueEvent(data, std::move(callback)); }
    void StartBattle(TrainerNode& trainerNode, eBattleTutorialStep lesson, Callback<eBattleOutcomeType> callback) {
        StartBattleEvent(&trainerNode, lesson, std::move(callback));
    }
    void StartStory(const std::string& id) { StartStoryEvent(id); }
    void StartWorld(const std::string& id, const std::string& entranceID) { StartWorldEvent(id, entranceID); }

    // A page for each speaker; who has nothing to say there is left out. The texts of a phase are numbered from 1;
    // `pattern` has {0} for the phase, {1} for them.
    static std::vector<DialogueDataEntry> Pages(const std::string& pattern, int phase,
                                                const std::vector<Speaker>& speakers, int firstText = 1);
    // What follows a dialogue: the next sequence of the scene.
    template <class Scene>
    Callback<> Then(Steps (Scene::*next)()) {
        auto* scene = static_cast<Scene*>(this);
        return {scene, [scene, next] { scene->Start((scene->*next)()); }};
    }

    // The actors and things of the scene's template.
    SceneObject& Prop(std::string_view path) const;
    template <class Actor>
    Actor& Find(std::string_view path) const {
        Actor* found = Prop(path).template Get<Actor>();
        if (!found) throw std::logic_error("the story's " + std::string(path) + " is no such actor");
        return *found;
    }
    void SetUpPlayer(eDirection direction);
    static void Show(AdvancedNode& node, bool isShown);
    void PlaceCamera(glm::vec3 position);
    void Walk(AdvancedNode& node, eDirection direction, int distance);  // without waiting for it
    static void PlayPortalSound();

    Ref<StoryCamera> _storyCamera;
    Ref<PlayerNode> _playerNode;
};
