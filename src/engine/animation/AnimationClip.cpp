/*
 * Builds a clip from its XML node and poses objects as they should be at a given time. The
 * constructors turn tracks into keys and events into calls, both in order of time, and throw on
 * input they can't use, so no half-read clip comes to exist. Show finds the keys around a time,
 * blends them and hands the result to Apply, which writes it to the object. Offset tracks also
 * remember what they added, so that Leave can take it back.
 */
#include "engine/animation/AnimationClip.h"

#include <pugixml.hpp>

#include "engine/templates/Field.h"
#include "engine/ui/Image.h"
#include "engine/world/SpriteRenderer.h"

static float ReadNumber(const Field& field) {
    float number = 0;
    Read(field, number);
    return number;
}

AnimationClip::AnimationClip(const pugi::xml_node& node, SceneObject& object) : name(node.attribute("name").value()) {
    for (const pugi::xml_node& child : node.children()) {
        if (child.type() != pugi::node_element) continue;
        const std::string_view kind = child.name();
        if (kind == "Track") {
            // The Track constructor throws when there are no keys, so back() exists, and ReadKey
            // refuses keys out of order, so it is the latest.
            length = std::max(length, _tracks.emplace_back(child, object).keys.back().time);
        } else if (kind == "Event") {
            Call& call = _calls.emplace_back();
            call.time = ReadNumber({child.attribute("at").as_string("0"), object, object});
            Read({child.attribute("call").value(), object, object}, call.call);
            length = std::max(length, call.time);
        } else {
            throw FieldError("clips have no \"" + std::string(kind) + "\"");
        }
    }
    // Comes after the loop because a given length replaces the measured one, even when it is
    // shorter.
    if (const auto given = node.attribute("length")) length = ReadNumber({given.value(), object, object});
    if (const auto given = node.attribute("loop")) Read({given.value(), object, object}, loops);
    // Stable, so that calls at the same time keep their order in the file. CallsBetween hands them
    // out in this order.
    std::ranges::stable_sort(_calls, {}, &Call::time);
}

AnimationClip::Track::Track(const pugi::xml_node& node, SceneObject& animated) {
    object = &Field{node.attribute("object").as_string("."), animated, animated}.FindObject();
    graphic = object->Get<Graphic>();
    group = object->Get<CanvasGroup>();
    // The kind must be known before the keys are read, since ReadKey interprets their text by it.
    Read({node.attribute("value").value(), animated, animated}, kind);
    Ease ease = Ease::InOutSine;
    if (const auto given = node.attribute("ease")) Read({given.value(), animated, animated}, ease);
    for (const std::string_view key : Field{node.attribute("keys").value(), animated, animated}.Parts(';')) {
        ReadKey({key, animated, animated}, ease);
    }
    if (keys.empty()) throw FieldError("a track has no keys");
    if ((kind == Value::Color && !graphic) || (kind == Value::Alpha && !graphic && !group) ||
        (kind == Value::Sprite && !object->Get<Image>() && !object->Get<SpriteRenderer>())) {
        throw FieldError("\"" + object->name() + "\" shows nothing that a track could change");
    }
}

// "time: value ease"
void AnimationClip::Track::ReadKey(const Field& field, Ease ease) {
    const auto colon = field.text.find(':');
    if (colon == std::string_view::npos) throw FieldError("\"" + std::string(field.text) + "\" should be time: value");
    Key key{.ease = ease};
    Read(field.With(field.text.substr(0, colon)), key.time);
    auto words = field.With(field.text.substr(colon + 1)).Parts(' ');
    // The last word can be an ease only if another word comes before it, so a lone word is always
    // taken as the value. "1.4 OutBack" gives 1.4 with its own ease, while "1.4" keeps the ease of
    // the track.
    if (words.size() > 1) {
        if (const auto named = FromName<Ease>(words.back(), true)) {
            key.ease = *named;
            words.pop_back();
        }
    }
    if (words.empty() || words.size() > 3)
        throw FieldError("\"" + std::string(field.text) + "\" should have 1 to 3 numbers");
    if (kind == Value::Sprite) {
        Read(field.With(words[0]), key.sprite);
    } else if (kind == Value::Color) {
        Color color;
        Read(field.With(words[0]), color);
        key.value = {color.r, color.g, color.b, color.a};
    } else if (kind == Value::Active) {
        bool active = false;
        Read(field.With(words[0]), active);
        // Stored as 1 or 0, which Show turns back into a bool by testing for more than 0.
        key.value.x = active;
    } else {
        for (std::size_t i = 0; i < words.size(); ++i) Read(field.With(words[i]), key.value[static_cast<int>(i)]);
        if (kind == Value::Scale && words.size() == 1) key.value.y = key.value.z = key.value.x;
        // The value starts out as zeros, so without this a scale of two numbers would flatten the
        // object along z.
        if (kind == Value::Scale && words.size() == 2) key.value.z = 1;
        // A lone number was read into x and belongs to z: 360 becomes (0, 0, 360).
        if (kind == Value::Rotation && words.size() == 1) key.value = {0, 0, key.value.x, 0};
        isFlat = words.size() < 3;
    }
    // Show searches the keys by time and relies on this order. Equal times are allowed and make a
    // jump, as the later of the two holds from that time on.
    if (!keys.empty() && key.time < keys.back().time) throw FieldError("the keys of a track are out of order");
    keys.push_back(std::move(key));
}

void AnimationClip::Track::Show(float time) {
    // Finds the first key later than the time. With keys at 0, .3 and 1.2, a time of .15 lies
    // between the first two, halfway, so the ease of the second gets .5. Before the first key or
    // from the last one on, there is nothing to blend and that key's value holds. Between keys,
    // next->time is greater than before.time, so the division is never by zero.
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    const Key& before = next == keys.begin() ? *next : *std::prev(next);
    // Sprites and activity can't be blended, so they hold the value of the earlier key until the
    // next key's time is reached.
    if (kind == Value::Sprite) {
        if (auto* image = object->Get<Image>()) image->sprite = before.sprite;
        else if (auto* renderer = object->Get<SpriteRenderer>()) renderer->sprite = before.sprite;
    } else if (kind == Value::Active) {
        object->SetActive(before.value.x > 0);
    } else if (next == keys.end() || next == keys.begin()) {
        Apply(before.value);
    } else {
        const float part = Eased(next->ease, (time - before.time) / (next->time - before.time));
        Apply(before.value + (next->value - before.value) * part);
    }
}

void AnimationClip::Track::Apply(const glm::vec4& value) {
    Transform& transform = object->transform();
    switch (kind) {
        case Value::Position:
            if (isFlat) transform.SetAnchoredPosition(value);
            else transform.SetLocalPosition(value);
            break;
        case Value::Offset: Move(value); break;
        case Value::Scale: transform.SetLocalScale(value); break;
        case Value::Rotation: transform.SetLocalEuler(value); break;
        case Value::Color:
            if (graphic) graphic->color = {value.x, value.y, value.z, value.w};
            break;
        case Value::Alpha:
            // A CanvasGroup takes precedence, and the graphic's own alpha is then left as it is.
            if (group) group->alpha = value.x;
            else if (graphic) graphic->color.a = value.x;
            break;
        // Show deals with these two itself and doesn't pass them on to Apply.
        case Value::Active:
        case Value::Sprite: break;
    }
}

// Adds only the difference to the last offset, so that other code can move the object meanwhile.
// An object at 100 goes to 110 with an offset of 10, then to 115 with one of 15, and back to 100
// with 0.
void AnimationClip::Track::Move(glm::vec2 offset) {
    Transform& transform = object->transform();
    transform.SetAnchoredPosition(transform.anchoredPosition() + offset - std::exchange(added, offset));
}

void AnimationClip::Show(float time) {
    for (Track& track : _tracks) {
        if (track.object) track.Show(time);
    }
}

// Only offset tracks ever have something in added. The other values stay as the clip last set
// them.
void AnimationClip::Leave() {
    for (Track& track : _tracks) {
        if (track.object && track.added != glm::vec2(0)) track.Move({0, 0});
    }
}

// The start is excluded and the end included, so that ranges following one another neither repeat
// nor miss a call. The exception at 0 is there because no earlier range could have covered it.
std::vector<Callback<>> AnimationClip::CallsBetween(float from, float to) const {
    std::vector<Callback<>> due;
    for (const Call& call : _calls) {
        if ((call.time > from || (from == 0 && call.time == 0)) && call.time <= to) due.push_back(call.call);
    }
    return due;
}
