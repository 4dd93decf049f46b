#pragma once

#include <string>

#include "engine/core/SceneObject.h"
#include "world/walking/NodeMoveAnimatorModule.h"

class Animator;

// Somebody who plays in a dimension's story. Each time that they are shown, they stand where the template put them. An
// Animator beside it moves the child "Figure"; its pictures walk along.
class StoryActor : public Component {
public:
    static void Describe(ComponentType& type);

    std::string assetId;  // whose pictures

    void Show() { object().SetActive(true); }
    // Where somebody else stands: the clips then lead there, or away.
    void ShowBeside(const SceneObject& somebody);
    void Hide() { object().SetActive(false); }
    // Plays one of the Animator's clips, and waits for its end.
    Steps Act(std::string clip);
    void Face(eDirection direction) { _look->SetDirection(direction); }
    // The way on the ground along its longer side; up or down if both are the same.
    static eDirection DirectionOf(glm::vec2 way);
    // Where the actor stands after all that was played.
    SceneObject& figure() const { return *_figure; }

    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

private:
    static constexpr float kStep = .001f, kLeap = 1;  // from one frame to the next; less is standing, more no walk

    eDirection _startsFacing = eDirection::DOWN;
    Ref<SceneObject> _figure;
    Ref<NodeMoveAnimatorModule> _look;
    Ref<Animator> _animator;
    glm::vec3 _lastPlace{0};
};
