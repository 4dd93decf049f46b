/*
 * Converts the top edge of the canvas into the parent's space and puts the widget's scaled lower
 * edge there; without a canvas it gives 0.
 */
#include "ui/OutOfSight.h"

#include "engine/core/SceneObject.h"
#include "engine/ui/Canvas.h"

float HeightOutOfSight(const SceneObject& widget) {
    const auto* canvas = widget.GetInParents<Canvas>();
    if (!canvas) return 0;
    const Transform &screen = canvas->object().transform(), &place = widget.transform();
    const glm::vec3 edge = screen.ToWorld({0, screen.rect().max().y, 0});
    return widget.parent()->transform().ToLocal(edge).y - place.rect().y * place.localScale().y;
}
