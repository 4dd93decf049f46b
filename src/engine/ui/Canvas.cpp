/*
 * Fits a tree of widgets to the display, paints it as a render pass and finds the graphic under a
 * pixel. Draw goes through the tree parents first, carrying matrix and opacity down; objects with
 * a running SortingOrder wait in _late and are painted after the rest. Hit takes children last to
 * first and before their parent. Both work in a view ten units high with its origin in the middle,
 * and ToWorld and ToPixel convert between that and pixels.
 */
#include "engine/ui/Canvas.h"

#include "engine/render/Renderer.h"
#include "engine/core/Engine.h"
#include "engine/core/SceneObject.h"
#include "engine/display/Display.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"

REGISTER_COMPONENT(Canvas);
REGISTER_COMPONENT(SortingOrder);

static constexpr glm::vec2 kReference{1920, 1080};
static constexpr float kWorldHeight = 10;

void Canvas::Describe(ComponentType& type) { type.Field("order", &Canvas::order); }
void SortingOrder::Describe(ComponentType& type) { type.Field("order", &SortingOrder::order); }

void Canvas::OnCreate() {
    _all.push_back(this);
    FitDisplay();
    _pass = Display::AddPass(order, [this](Renderer& renderer) {
        if (isRunning()) Draw(renderer);
    });
}
void Canvas::OnDestroy() {
    std::erase(_all, this);
    // The pass calls back into this object, so it must not outlive the canvas.
    Display::RemovePass(_pass);
}

std::vector<Canvas*> Canvas::AllActive() {
    std::vector<Canvas*> active = _all;
    std::erase_if(active, [](const Canvas* canvas) { return !canvas->isRunning(); });
    return active;
}

void Canvas::FitDisplay() {
    const glm::vec2 pixels = Display::size();
    // The smaller ratio keeps the whole reference area visible and lets the other side grow: 2400
    // x 1080 gives scale 1 and size 2400 x 1080, while 1080 x 1920 gives .5625 and about 1920 x
    // 3413. The local scale then brings either height to 10 world units.
    const float scale = std::min(pixels.x / kReference.x, pixels.y / kReference.y);
    const glm::vec2 size = pixels / scale;
    object().transform().SetAnchoring({.sizeDelta = size});
    object().transform().SetLocalScale(glm::vec3(kWorldHeight / size.y));
}

glm::vec3 Canvas::ToWorld(glm::vec2 pixel) const {
    const glm::vec2 display = Display::size();
    // On a display of 1920 x 1080 the pixel (960, 1080) becomes (0, 5), since heights run from -5
    // to 5.
    return {(pixel - display / 2.0f) * kWorldHeight / display.y, 0};
}
glm::vec2 Canvas::ToPixel(glm::vec3 world) const {
    const glm::vec2 display = Display::size();
    return glm::vec2(world) * display.y / kWorldHeight + display / 2.0f;
}

void Canvas::Draw(Renderer& renderer) {
    const float halfWidth = kWorldHeight * Display::aspect() / 2;
    renderer.Begin({.projection = View::Orthographic({-halfWidth, -kWorldHeight / 2, halfWidth * 2, kWorldHeight}),
                    .size = Display::size()});
    DrawObject(renderer, object(), glm::mat4(1), 1);
    // Painting a late widget can add more to _late, so the batch is moved out first. The new ones
    // form another round, painted over this one whatever their order. The stable sort keeps tree
    // order among equals.
    while (!_late.empty()) {
        auto late = std::exchange(_late, {});
        std::ranges::stable_sort(late, {}, &Late::order);
        // DrawObject would find the SortingOrder again and put the widget back without end.
        for (const Late& widget : late) DrawSelfAndBelow(renderer, *widget.object, widget.matrix, widget.alpha);
    }
    renderer.End();
}

void Canvas::DrawObject(Renderer& renderer, const SceneObject& object, const glm::mat4& parent, float alpha) {
    if (!object.isActive()) return;
    const glm::mat4 matrix = parent * object.transform().LocalMatrix();
    for (const auto& component : object.components()) {
        if (component->role() != Layout || !component->isRunning()) continue;
        if (const auto* sorting = dynamic_cast<const SortingOrder*>(component.get())) {
            // The matrix and opacity inherited so far are kept, but not the clips of the objects
            // above, which are popped by the time this is painted.
            _late.push_back({&object, matrix, alpha, sorting->order});
            return;
        }
    }
    DrawSelfAndBelow(renderer, object, matrix, alpha);
}

void Canvas::DrawSelfAndBelow(Renderer& renderer, const SceneObject& object, const glm::mat4& matrix, float alpha) {
    const Mask* mask = nullptr;
    // Opacity and mask are gathered before painting, so their place among the components doesn't
    // matter. The casts rely on role: Group must mean a CanvasGroup and Clip a Mask.
    for (const auto& component : object.components()) {
        if (!component->isRunning()) continue;
        if (component->role() == Group) alpha *= static_cast<const CanvasGroup&>(*component).alpha;
        if (component->role() == Clip) mask = static_cast<const Mask*>(component.get());
    }
    // Leaving before PushClip keeps pushes and pops paired.
    if (alpha <= 0) return;
    std::optional<Rect> rect;
    const Image* picture = nullptr;
    for (const auto& component : object.components()) {
        if (component->role() != Drawn || !component->isRunning()) continue;
        if (!rect) rect = object.transform().rect();
        auto& graphic = static_cast<Graphic&>(*component);
        // Noted before the opacity test, so a fully transparent picture can still shape the clip.
        if (mask && mask->byPicture) picture = dynamic_cast<const Image*>(&graphic);
        const float opacity = graphic.color.a * alpha;
        if (opacity > 0 && (!picture || mask->showPicture)) {
            graphic.Paint(renderer, matrix, *rect, graphic.color.WithAlpha(opacity));
        }
    }
    // The clip begins after the object's own graphics are painted, so it cuts only the children.
    if (mask) {
        if (!rect) rect = object.transform().rect();
        if (picture && picture->sprite) renderer.PushClip(*picture->sprite, *rect, matrix);
        else renderer.PushClip(*rect, matrix);
    }
    for (const auto& child : object.children()) DrawObject(renderer, *child, matrix, alpha);
    if (mask) renderer.PopClip();
}

Graphic* Canvas::Hit(glm::vec2 pixel) const { return HitObject(object(), glm::mat4(1), ToWorld(pixel)); }

Graphic* Canvas::HitObject(const SceneObject& object, const glm::mat4& parent, glm::vec3 point) {
    if (!object.isActive()) return nullptr;
    const glm::mat4 matrix = parent * object.transform().LocalMatrix();
    std::optional<glm::vec2> local;
    const auto inside = [&] {
        // The inverse is worked out on first need and its result kept for later tests on this
        // object.
        if (!local) local = glm::vec2(glm::inverse(matrix) * glm::vec4(point, 1));
        return object.transform().rect().Contains(*local);
    };
    bool clipped = false;
    for (const auto& component : object.components()) {
        if (!component->isRunning()) continue;
        // Only the mask's rectangle counts here, not its picture, and it shuts out the children
        // but not the object's own graphics.
        if (component->role() == Clip && !inside()) clipped = true;
        // With blocksTouches off the whole subtree is passed over, and the search goes on with
        // what lies behind it.
        if (component->role() == Group && !static_cast<const CanvasGroup&>(*component).blocksTouches) return nullptr;
    }
    if (!clipped) {
        for (auto child = object.children().rbegin(); child != object.children().rend(); ++child) {
            if (Graphic* hit = HitObject(**child, matrix, point)) return hit;
        }
    }
    for (const auto& component : object.components()) {
        if (component->role() != Drawn || !component->isRunning()) continue;
        auto& graphic = static_cast<Graphic&>(*component);
        // inside has to be called before Hits, because it fills local.
        if (graphic.touchable && inside() && graphic.Hits(*local)) return &graphic;
    }
    return nullptr;
}
