#pragma once

#include "engine/core/SceneObject.h"

class ComponentType;

// A piece of scenery that can't decide what it looks like: now and then it flickers, and is another of its variants.
class AnimeGlitchObjectsController : public Component {
public:
    static void Describe(ComponentType& type);

    void OnEnable() override;

private:
    Steps Glitch();

    glm::vec2 _delayBetweenGlitchesRange{1, 3};
    float _glitchAnimationDurationTimeSeconds = .5f;
    Ref<SceneObject> _glitchSprites, _meshes;  // with a child for each picture
};
