#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/render/Sprite.h"
#include "engine/core/Ease.h"
#include "engine/core/SceneObject.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"

namespace pugi {
class xml_node;
}
struct Field;

// One movement of an object and what hangs on it, as Animator describes it.
class AnimationClip {
public:
    // Throws FieldError.
    AnimationClip(const pugi::xml_node& node, SceneObject& object);

    std::string name;
    float length = 0;  // in seconds
    bool loops = false;

    // Puts everything where it is at that time.
    void Show(float time);
    // Takes back what the clip has added to places, before another one plays.
    void Leave();
    // The calls due after one time and up to another; from 0 on also those at 0.
    std::vector<Callback<>> CallsBetween(float from, float to) const;

private:
    enum class Value { Position, Offset, Scale, Rotation, Color, Alpha, Active, Sprite };
    struct Key {
        float time = 0;
        Ease ease = Ease::InOutSine;  // of the way from the key before
        glm::vec4 value{0};
        std::shared_ptr<const ::Sprite> sprite;
    };
    struct Track {
        Ref<SceneObject> object;
        Ref<Graphic> graphic;
        Ref<CanvasGroup> group;
        Value kind{};
        bool isFlat = false;  // positions of two numbers leave the third alone
        std::vector<Key> keys;
        glm::vec2 added{0};

        Track(const pugi::xml_node& node, SceneObject& animated);
        void ReadKey(const Field& field, Ease ease);
        void Show(float time);
        void Apply(const glm::vec4& value);
        void Move(glm::vec2 offset);
    };
    struct Call {
        float time;
        Callback<> call;
    };

    std::vector<Track> _tracks;
    std::vector<Call> _calls;
};
