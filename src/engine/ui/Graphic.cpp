/*
 * Gives graphics their common fields, their stand in the world and tweens for colour and alpha.
 */
#include "engine/ui/Graphic.h"

#include <cmath>
#include <glm/gtx/euler_angles.hpp>

#include "engine/core/SceneObject.h"
#include "engine/templates/ComponentType.h"

void Graphic::Describe(ComponentType& type) {
    type.Field("color", &Graphic::color);
    type.Field("touchable", &Graphic::touchable);
}

glm::mat4 Graphic::Upright(const glm::mat4& matrix) {
    // The third column is the local z axis. If it points along x, as (1, 0, 0), atan2 gives 90
    // degrees, and turning by -90 brings it to (0, 0, 1).
    const float turn = -std::atan2(matrix[2].x, matrix[2].z);
    if (turn == 0) return matrix;
    glm::mat4 upright = glm::eulerAngleY(turn) * matrix;
    // Turning from the left also swings the position about the world's origin, so the old one is
    // put back.
    upright[3] = matrix[3];
    return upright;
}

Graphic::Stand Graphic::Around(const glm::mat4& matrix, const Rect& rect) {
    const float scale = std::max(glm::length(glm::vec3(matrix[0])), glm::length(glm::vec3(matrix[1])));
    // The radius is half the diagonal by the larger scale: 30 by 40 units at .5 give 50 / 2 * .5 =
    // 12.5.
    return {matrix, glm::vec3(matrix * glm::vec4(rect.center(), 0, 1)), glm::length(rect.size()) / 2 * scale};
}

Graphic::Stand Graphic::StandInWorld(const glm::mat4& matrix) const {
    return Around(Upright(matrix), object().transform().rect());
}

Tween ColorTo(Graphic& graphic, Color color, float seconds) {
    return To<Color>(
        &graphic, [&graphic] { return graphic.color; }, [&graphic](Color now) { graphic.color = now; }, color, seconds);
}
Tween FadeTo(Graphic& graphic, float alpha, float seconds) {
    return To<float>(
        &graphic, [&graphic] { return graphic.color.a; }, [&graphic](float now) { graphic.color.a = now; }, alpha,
        seconds);
}
