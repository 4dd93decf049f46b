#include "engine/ui/Graphic.h"

#include "engine/templates/ComponentType.h"

void Graphic::Describe(ComponentType& type) {
    type.Field("color", &Graphic::color);
    type.Field("touchable", &Graphic::touchable);
}

Tween ColorTo(Graphic& graphic, Color color, float seconds) {
    return To<Color>(&graphic, [&graphic] { return graphic.color; }, [&graphic](Color now) { graphic.color = now; }, color, seconds);
}
Tween FadeTo(Graphic& graphic, float alpha, float seconds) {
    return To<float>(&graphic, [&graphic] { return graphic.color.a; }, [&graphic](float now) { graphic.color.a = now; }, alpha, seconds);
}
