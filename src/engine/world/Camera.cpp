/*
 * Draws the world in two steps: Collect walks down from the scene's roots and gathers the visible
 * graphics with their matrix, tint, order and fade, then Draw sorts them and paints them in runs
 * of the same fade. A run of several see-through parts goes through a texture of its own, so that
 * they fade as one picture. Projection serves the drawing as well as ToPixel and ToWorld, so that
 * places on the screen fit what is drawn. The last camera in _running is the main one.
 */
#include "engine/world/Camera.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/render/Renderer.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"

REGISTER_COMPONENT(Camera);

static constexpr float kNear = 1, kFar = 300;
static constexpr float kStretched = 1.4f;  // heights up the picture stretch what is slanted

std::vector<Camera*> Camera::_running;

void Camera::Describe(ComponentType& type) {
    type.Field("fieldOfView", &Camera::fieldOfView);
    type.Field("sky", &Camera::sky);
}

void Camera::OnCreate() {
    _pass = Display::AddPass(0, [this](Renderer& renderer) {
        // Each camera has a pass, but only the one that is main at that moment draws in it.
        if (this == main()) Draw(renderer);
    });
}
void Camera::OnDestroy() { Display::RemovePass(_pass); }
void Camera::OnEnable() { _running.push_back(this); }
void Camera::OnDisable() { std::erase(_running, this); }

void Camera::MakeMain() {
    // OnDisable has already taken a stopped camera off the list; adding it here would make it main
    // while it is off.
    if (!isRunning()) return;
    std::erase(_running, this);
    _running.push_back(this);
}

glm::mat4 Camera::Projection() const {
    const glm::mat4 camera = object().transform().Matrix();
    glm::mat4 heightsUpThePicture(1);
    // Replaces the world's upward axis with the camera's own: a point at height 2 is drawn 2 along
    // the camera's up direction from its place on the ground.
    heightsUpThePicture[1] = glm::vec4(glm::normalize(glm::vec3(camera[1])), 0);
    return View::Perspective(camera, fieldOfView, Display::aspect(), kNear, kFar) * heightsUpThePicture;
}

glm::vec2 Camera::ToPixel(glm::vec3 world) const {
    const glm::vec4 clip = Projection() * glm::vec4(world, 1);
    return (glm::vec2(clip) / clip.w * .5f + .5f) * glm::vec2(Display::size());
}

glm::vec3 Camera::ToWorld(glm::vec2 pixel, float height) const {
    // Two places on the plane of that height and the way from the eye through the pixel meet where two equations hold.
    const glm::mat4 projection = Projection();
    const glm::vec2 place = pixel / glm::vec2(Display::size()) * 2.0f - 1.0f;
    const auto row = [&](int i) {
        return glm::vec4(projection[0][i], projection[1][i], projection[2][i], projection[3][i]);
    };
    // A point lies under the pixel if its clip x equals place.x times its clip w, and likewise for
    // y. Moved to one side, that gives a and b, whose product with (x, height, z, 1) is zero.
    const glm::vec4 a = row(0) - row(3) * place.x, b = row(1) - row(3) * place.y;
    // Height and constant are known and go to the right side, which leaves two equations for x and
    // z. The matrix below takes its numbers column by column.
    const glm::vec2 right{-(a.y * height + a.w), -(b.y * height + b.w)};
    const glm::vec2 xz = glm::inverse(glm::mat2(a.x, b.x, a.z, b.z)) * right;
    return {xz.x, height, xz.y};
}

bool Camera::Sees(glm::vec3 middle, float radius) const { return Sees(Projection() * glm::vec4(middle, 1), radius); }

bool Camera::Sees(const glm::vec4& middle, float radius) const {
    // The ball's rim may lie further aside than its middle, by Reach, and also deeper, where the
    // picture takes in more; both widen the bounds.
    const glm::vec2 edge = middle.w + radius * kStretched + Reach(radius);
    return middle.w + radius * kStretched > kNear && std::abs(middle.x) <= edge.x && std::abs(middle.y) <= edge.y;
}

glm::vec2 Camera::Reach(float radius) const {
    // For a field of view of 90 degrees the tangent is 1, so a radius of 1 reaches 1.4 up and 1.4
    // divided by the aspect sideways. At another depth the result must be divided by that depth.
    return radius * kStretched / std::tan(glm::radians(fieldOfView / 2)) / glm::vec2(Display::aspect(), 1);
}

void Camera::Draw(Renderer& renderer) {
    _projection = Projection();
    _items.clear();
    // Entry 0 stands for no fade, with an alpha of 1, so an index of 0 needs no special case when
    // alphas are multiplied.
    _fades.assign(1, {});
    for (const auto& root : Engine::Get().roots()) Collect(*root, glm::mat4(1), 0, 1, 0);
    std::vector<const Item*> inOrder;
    inOrder.reserve(_items.size());
    // Pointers are taken only after Collect is done, since a growing _items would move its
    // elements.
    for (const Item& item : _items) inOrder.push_back(&item);
    // Lower orders come first, then further things before nearer ones. A fade counts with its
    // nearest part: with parts at 10 and 14 it is painted after a single item at 12. The fade's
    // number keeps its parts next to each other, and equal items stay in the order in which they
    // were collected.
    std::ranges::stable_sort(inOrder, {}, [this](const Item* item) {
        const float depth = item->fade ? _fades[item->fade].depth : item->depth;
        return std::tuple(item->order, -depth, item->fade, -item->depth);
    });
    renderer.Begin({.projection = _projection, .size = Display::size(), .clear = sky});
    for (auto first = inOrder.begin(); first != inOrder.end();) {
        const std::size_t fade = (*first)->fade;
        const auto next = std::find_if(first, inOrder.end(), [fade](const Item* item) { return item->fade != fade; });
        // A single part has no others to shine through it, so its tint can carry the fade's alpha
        // without the texture.
        if (fade && next - first > 1) PaintAsOne(renderer, {first, next}, _fades[fade]);
        else Paint(renderer, {first, next}, _fades[fade].alpha);
        first = next;
    }
    renderer.End();
}

void Camera::Fade::Add(float partDepth, glm::vec2 middle, glm::vec2 reach) {
    depth = std::min(depth, partDepth);
    low = glm::min(low, middle - reach);
    high = glm::max(high, middle + reach);
}

void Camera::Paint(Renderer& renderer, Items items, float alpha) {
    for (const Item* item : items) {
        const Rect& rect = item->graphic->object().transform().rect();
        item->graphic->Paint(renderer, item->matrix, rect, item->tint.WithAlpha(item->tint.a * alpha));
    }
}

void Camera::PaintAsOne(Renderer& renderer, Items items, const Fade& fade) {
    const glm::ivec2 size = Display::size();
    if (!_single || _single->size() != size) _single = Texture::RenderTarget(size);
    // The running pass must end before another target can be drawn to. The parts are painted there
    // at full strength, and the fade's alpha is applied once, when the texture is laid over the
    // world.
    renderer.End();
    renderer.Begin({.projection = _projection, .size = size, .target = _single, .clear = Color{0, 0, 0, 0}});
    Paint(renderer, items, 1);
    renderer.End();
    // Parts may reach beyond the picture, so the covered area is cut to it. Clip places from -1 to
    // 1 become texture places from 0 to 1: -.5 becomes .25.
    const glm::vec2 low = glm::max(fade.low, -1.0f), high = glm::min(fade.high, 1.0f);
    renderer.Begin({.size = size});
    renderer.Draw(*_single, Rect::FromCorners(low * .5f + .5f, high * .5f + .5f), Rect::FromCorners(low, high),
                  glm::mat4(1), Color{1, 1, 1, fade.alpha});
    renderer.End();
    // Opens the world's pass again for the items that follow, without a clear colour this time, as
    // the picture so far must stay.
    renderer.Begin({.projection = _projection, .size = size});
}

std::size_t Camera::AddFade(float alpha) {
    _fades.push_back({alpha});
    return _fades.size() - 1;
}

void Camera::Collect(const SceneObject& object, const glm::mat4& parent, int order, float alpha, std::size_t fade) {
    if (!object.isActive()) return;
    for (const auto& component : object.components()) {
        // Ends the whole branch, children included, before anything of it is collected.
        if (component->role() == Screen) return;
        if (!component->isRunning()) continue;
        if (component->role() == Group) {
            const auto& group = static_cast<const CanvasGroup&>(*component);
            if (group.ignoreParents) alpha = 1, fade = 0;
            // Only the outermost see-through group opens a fade; groups within it go into the
            // tints. A group of .5 inside one of .8 tints its parts with .5, and the finished
            // picture is laid on with .8, which makes .4.
            if (fade || group.alpha == 1) alpha *= group.alpha;
            else fade = AddFade(group.alpha);
        }
        if (component->role() != Layout) continue;
        if (const auto* sorting = dynamic_cast<const SortingOrder*>(component.get())) {
            order = sorting->order;
            // A fade is painted in one run and so can have only one order. What gets a new order
            // needs a fade of its own with the same alpha.
            if (fade) fade = AddFade(_fades[fade].alpha);
        }
    }
    const glm::mat4 matrix = parent * object.transform().LocalMatrix();
    for (const auto& component : object.components()) {
        if (component->role() != Drawn || !component->isRunning()) continue;
        auto& graphic = static_cast<Graphic&>(*component);
        const Color tint = graphic.color.WithAlpha(graphic.color.a * alpha);
        if (tint.a * _fades[fade].alpha <= 0) continue;
        const Graphic::Stand stand = graphic.StandInWorld(matrix);
        const glm::vec4 middle = _projection * glm::vec4(stand.middle, 1);
        if (!Sees(middle, stand.radius)) continue;
        // Sorting goes by the place where the graphic stands, the matrix's last column, while the
        // check above uses its middle.
        const float depth = (_projection * stand.matrix[3]).w;
        _items.push_back({order, depth, stand.matrix, tint, &graphic, fade});
        if (fade) _fades[fade].Add(depth, glm::vec2(middle) / middle.w, Reach(stand.radius) / middle.w);
    }
    // Order, alpha and fade are handed down by value, so what one child changes doesn't reach its
    // siblings.
    for (const auto& child : object.children()) Collect(*child, matrix, order, alpha, fade);
}
