#pragma once

#include "engine/core/Color.h"
#include "engine/core/Component.h"
#include "engine/core/Rect.h"
#include "engine/core/Tween.h"

class ComponentType;
class Renderer;

// Something that a widget shows inside its rectangle, and that touches can hit.
class Graphic : public Component {
public:
    static void Describe(ComponentType& type);

    Color color;
    bool touchable = true;

    // `tint` is the colour with the transparency of all groups above.
    virtual void Paint(Renderer& renderer, const glm::mat4& matrix, const Rect& rect, const Color& tint) = 0;
    // Whether a point inside the rectangle, in local units, belongs to it.
    virtual bool Hits(glm::vec2 point) const { return true; }

    // How it stands in the world, for those that hang on no canvas, and a ball around all that it shows.
    struct Stand {
        glm::mat4 matrix;
        glm::vec3 middle;
        float radius;
    };
    // Unless overridden it stands upright and faces the viewer, however the things above it are turned.
    virtual Stand StandInWorld(const glm::mat4& matrix) const;

protected:
    Graphic() : Component(Drawn) {}

    // The same place turned about its upright axis until it looks at the viewer.
    static glm::mat4 Upright(const glm::mat4& matrix);
    static Stand Around(const glm::mat4& matrix, const Rect& rect);
};

Tween ColorTo(Graphic& graphic, Color color, float seconds);
Tween FadeTo(Graphic& graphic, float alpha, float seconds);
