#include "engine/world/Camera.h"

#include "engine/render/Renderer.h"
#include <cmath>

#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Graphic.h"

REGISTER_COMPONENT(Camera);

static constexpr float kNear = 1, kFar = 300;

std::vector<Camera*> Camera::running_;

void Camera::Describe(ComponentType& type) {
    type.Field("fieldOfView", &Camera::fieldOfView);
    type.Field("sky", &Camera::sky);
}

void Camera::OnCreate() {
    pass_ = Display::AddPass(0, [this](Renderer& renderer) {
        if (this == main()) Draw(renderer);
    });
}
void Camera::OnDestroy() { Display::RemovePass(pass_); }
void Camera::OnEnable() { running_.push_back(this); }
void Camera::OnDisable() { std::erase(running_, this); }

void Camera::MakeMain() {
    if (!isRunning()) return;
    std::erase(running_, this);
    running_.push_back(this);
}

glm::mat4 Camera::Projection() const {
    const glm::mat4 camera = object().transform().Matrix();
    glm::mat4 heightsUpThePicture(1);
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
    const glm::vec4 a = row(0) - row(3) * place.x, b = row(1) - row(3) * place.y;
    const glm::vec2 right{-(a.y * height + a.w), -(b.y * height + b.w)};
    const glm::vec2 xz = glm::inverse(glm::mat2(a.x, b.x, a.z, b.z)) * right;
    return {xz.x, height, xz.y};
}

bool Camera::Sees(glm::vec3 middle, float radius) const { return Sees(Projection() * glm::vec4(middle, 1), radius); }

bool Camera::Sees(const glm::vec4& middle, float radius) const {
    const float reach = radius * 1.4f;  // heights up the picture stretch what is slanted
    const float focus = 1 / std::tan(glm::radians(fieldOfView / 2));
    return middle.w + reach > kNear && std::abs(middle.x) <= middle.w + reach * (1 + focus / Display::aspect()) &&
           std::abs(middle.y) <= middle.w + reach * (1 + focus);
}

void Camera::Draw(Renderer& renderer) {
    projection_ = Projection();
    items_.clear();
    for (const auto& root : Engine::Get().roots()) Collect(*root, glm::mat4(1), 0, 1);
    std::vector<const Item*> inOrder;
    inOrder.reserve(items_.size());
    for (const Item& item : items_) inOrder.push_back(&item);
    std::ranges::stable_sort(inOrder, [](const Item* a, const Item* b) {
        return a->order != b->order ? a->order < b->order : a->depth > b->depth;
    });
    renderer.Begin({.projection = projection_, .size = Display::size(), .clear = sky});
    for (const Item* item : inOrder) {
        Graphic& graphic = *item->graphic;
        graphic.Paint(renderer, item->matrix, graphic.object().transform().rect(), item->tint);
    }
    renderer.End();
}

void Camera::Collect(const SceneObject& object, const glm::mat4& parent, int order, float alpha) {
    if (!object.isActive()) return;
    for (const auto& component : object.components()) {
        if (component->role() == Screen) return;
        if (!component->isRunning()) continue;
        if (component->role() == Group) alpha *= static_cast<const CanvasGroup&>(*component).alpha;
        if (component->role() != Layout) continue;
        if (const auto* sorting = dynamic_cast<const SortingOrder*>(component.get())) order = sorting->order;
    }
    const glm::mat4 matrix = parent * object.transform().LocalMatrix();
    for (const auto& component : object.components()) {
        if (component->role() != Drawn || !component->isRunning()) continue;
        auto& graphic = static_cast<Graphic&>(*component);
        const Color tint = graphic.color.WithAlpha(graphic.color.a * alpha);
        if (tint.a <= 0) continue;
        const Graphic::Stand stand = graphic.StandInWorld(matrix);
        if (!Sees(projection_ * glm::vec4(stand.middle, 1), stand.radius)) continue;
        items_.push_back({order, (projection_ * stand.matrix[3]).w, stand.matrix, tint, &graphic});
    }
    for (const auto& child : object.children()) Collect(*child, matrix, order, alpha);
}
