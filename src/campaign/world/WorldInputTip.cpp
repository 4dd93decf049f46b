/*
 * Leaves SetActive empty, so calling it changes nothing on screen.
 */
#include "campaign/world/WorldInputTip.h"

void WorldInputTip::SetActive(SceneObject&, bool, glm::vec2) {}
