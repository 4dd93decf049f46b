#pragma once

#include <glm/vec3.hpp>

#include "content/Direction.h"

class SceneObject;

// What is around a place on the grid. Bit N of a layer mask stands for layer N.
namespace NodeUtils {

constexpr int KSegmentLayer = 9, KBlockersLayer = 10;
constexpr unsigned KInteractionLayerMask = 1 << 8;  // what the player can face, and all triggers
constexpr unsigned KSegmentLayerMask = 1 << KSegmentLayer;    // ground to walk on
constexpr unsigned KBlockersLayerMask = 1 << KBlockersLayer;  // stops everybody but the player
constexpr int KMPUserLayer = 11, KMPBotLayer = 12;  // people of the online worlds
constexpr unsigned KPeopleLayerMask = 1 << KMPUserLayer | 1 << KMPBotLayer;

// Whether something stands in the next cell, or it has no ground.
bool IsCollidingInDirection(glm::vec3 position, eDirection way, unsigned layers);
// Whether that is another player or a bot.
bool IsCollidingWithUserOrBot(glm::vec3 position, eDirection way, unsigned layers);
// The object of the node in the next cell that the player can deal with, or null.
SceneObject* GetCollidingWithInteractionPoint(glm::vec3 position, eDirection way);
// Whole cells to the next obstacle; -1 if there is none that near.
int GetCollidingDistanceInDirection(glm::vec3 position, eDirection way, int distance, unsigned layers);
// The height of the ground there; 0 where there is none.
float GetGroundCollisionValue(glm::vec3 position);

}  // namespace NodeUtils
