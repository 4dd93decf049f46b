/*
 * Turns the movement that an Animator gives the figure into walking pictures. Each frame compares
 * the figure's place with the last one, picks a direction from the difference and sets the figure
 * on the ground.
 */
#include "multiplayer/tutorials/StoryActor.h"

#include "engine/animation/Animator.h"
#include "engine/templates/ComponentType.h"
#include "world/walking/NodeUtils.h"

REGISTER_COMPONENT(StoryActor);

eDirection StoryActor::DirectionOf(glm::vec2 way) {
    // (.03, -.05) gives DOWN, since the second part is longer; equal lengths also go by the second
    // part.
    if (std::abs(way.x) > std::abs(way.y)) return way.x > 0 ? eDirection::RIGHT : eDirection::LEFT;
    return way.y > 0 ? eDirection::UP : eDirection::DOWN;
}

void StoryActor::Describe(ComponentType& type) {
    type.Field("assetId", &StoryActor::assetId);
    type.Field("facing", &StoryActor::_startsFacing);
}

void StoryActor::OnCreate() {
    _figure = object().Find("Figure");
    _look = _figure->Get<NodeMoveAnimatorModule>();
    _animator = object().Get<Animator>();
    _look->SetUp(assetId, _startsFacing);
}

void StoryActor::OnEnable() {
    _figure->transform().SetLocalPosition(glm::vec3(0));
    // Taken after the figure is put back, so that the jump home does not count as a step in the
    // next frame.
    _lastPlace = _figure->transform().position();
    Face(_startsFacing);
}

void StoryActor::OnUpdate() {
    glm::vec3 place = _figure->transform().position();
    // Height is left out, so that a slope or the correction to the ground below does not look like
    // walking.
    const glm::vec2 way{place.x - _lastPlace.x, place.z - _lastPlace.z};
    const bool isWalking = glm::length(way) > kStep && glm::length(way) < kLeap;
    _look->SetMoving(isWalking);
    if (isWalking) Face(DirectionOf(way));
    place.y = NodeUtils::GetGroundCollisionValue(place);
    _figure->transform().SetPosition(place);
    _lastPlace = place;
}

void StoryActor::ShowBeside(const SceneObject& somebody) {
    // Moved before it is shown, because OnEnable notes the figure's place in the world.
    object().transform().SetPosition(somebody.transform().position());
    Show();
}

Steps StoryActor::Act(std::string clip) {
    _animator->Play(std::move(clip));
    co_await Until([animator = _animator] { return animator->isFinished(); });
}
