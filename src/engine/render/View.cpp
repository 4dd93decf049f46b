/*
 * Builds the two projections, left-handed and with clip depth from -1 to 1; the perspective one
 * also undoes the camera's transform, the flat one knows no camera.
 */
#include "engine/render/View.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/matrix.hpp>
#include <glm/trigonometric.hpp>

glm::mat4 View::Orthographic(const Rect& visible, float near, float far) {
    return glm::orthoLH_NO(visible.x, visible.max().x, visible.y, visible.max().y, near, far);
}

glm::mat4 View::Perspective(const glm::mat4& camera, float fieldOfView, float aspect, float near, float far) {
    return glm::perspectiveLH_NO(glm::radians(fieldOfView), aspect, near, far) * glm::inverse(camera);
}
