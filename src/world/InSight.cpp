#include "world/InSight.h"

#include <algorithm>
#include <cmath>
#include <glm/common.hpp>
#include <utility>

#include "engine/core/Engine.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/world/BoxCollider.h"
#include "engine/world/SpriteRenderer.h"
#include "world/walking/NodeMoveAnimatorModule.h"

static constexpr float kDepth = .79f;  // how far up the picture a cell reaches; heights are not shortened
static constexpr glm::vec2 kFigure{.84f, 1.25f};
static constexpr float kHides = .5f, kStillHides = .4f;  // parts of the figure: its head tells where it is

namespace {

// Its object is see-through while somebody asks for it in every frame. It comes back slowly, so that nothing flickers
// beside somebody who runs along a row of trees.
class SeeThrough : public CanvasGroup {
public:
    SeeThrough() { ignoreParents = true; }
    bool isWanted = false;

    void OnLateUpdate() override {
        const float change = std::exchange(isWanted, false) ? -1 / .2f : 1 / .6f;
        alpha = glm::clamp(alpha + change * Engine::Get().clock.delta, .3f, 1.0f);
    }
};

}  // namespace

static Rect FigureAt(glm::vec3 feet) {
    return {feet.x - kFigure.x / 2, feet.y + feet.z * kDepth, kFigure.x, kFigure.y};
}

static Rect AreaOf(const SpriteRenderer& picture, const glm::mat4& matrix) {
    if (!picture.sprite) return {};
    const glm::mat4 stand = picture.StandInWorld(matrix).matrix;
    const glm::vec2 place(stand[3].x, stand[3].y + stand[3].z * kDepth), scale(std::abs(stand[0].x), stand[1].y);
    const Rect bounds = picture.sprite->worldBounds();
    return Rect::FromCorners(place + bounds.min() * scale, place + bounds.max() * scale);
}

static float SharedArea(const Rect& a, const Rect& b) {
    const glm::vec2 size = glm::min(a.max(), b.max()) - glm::max(a.min(), b.min());
    return std::max(size.x, 0.0f) * std::max(size.y, 0.0f);
}

// What has an order of its own lies on the ground or floats above heads. People and Kibbos hide little, and soon go on;
// the giants of the raids don't.
static bool CanHide(const SpriteRenderer& picture, const Rect& area) {
    return picture.posture != SpriteRenderer::Posture::Free && !picture.light &&
           !picture.object().GetInParents<SortingOrder>() &&
           (area.width > 2 * kFigure.x || !picture.object().GetInParents<NodeMoveAnimatorModule>());
}

void InSight::OnLateUpdate() {
    const glm::vec3 feet = object().transform().position();
    if (const Coord cell = Coord::GetCoordFromPosition(feet); cell != _cell) {
        _cell = cell;
        LookAround();
    }
    const Rect figure = FigureAt(feet);
    for (const Cover& cover : _covers) {
        if (!cover.thing || cover.z > feet.z - .75f) continue;  // one stands in it: in high grass, or in a portal
        auto* look = cover.thing->Get<SeeThrough>();
        const float hidden = SharedArea(cover.area, figure) / (kFigure.x * kFigure.y);
        if (hidden < (look && look->alpha < 1 ? kStillHides : kHides)) continue;
        if (isLeaving) {
            object().Add<CanvasGroup>().alpha = 0;
            return SetEnabled(false);
        }
        (look ? *look : cover.thing->Add<SeeThrough>()).isWanted = true;
    }
}

void InSight::LookAround() {
    _covers.clear();
    const glm::vec3 middle = Coord::GetPositionFromCoord(_cell);
    _surroundings = Rect::FromCorners(FigureAt(middle - 1.0f).min(), FigureAt(middle + 1.0f).max());
    SceneObject* world = &object();
    while (world->parent()) world = world->parent();
    Gather(*world, glm::mat4(1), nullptr);
}

// What one can deal with is a single thing with all its parts, but for those with a body of their own, like somebody
// who stands beside their house: they don't fade with it. Elsewhere each picture is a thing, with what hangs on it.
void InSight::Gather(SceneObject& object, const glm::mat4& parent, SceneObject* thing) {
    if (!object.isActive()) return;
    const glm::mat4 matrix = parent * object.transform().LocalMatrix();
    if (object.Find("InteractionPoint") || (thing && !object.children().empty() && object.Get<BoxCollider>())) {
        if (thing && !object.Get<SeeThrough>()) object.Add<SeeThrough>();
        thing = &object;
    }
    if (const auto* picture = object.Get<SpriteRenderer>(); picture && matrix[3].z < static_cast<float>(_cell.z + 1)) {
        const Rect area = AreaOf(*picture, matrix);
        if (SharedArea(area, _surroundings) > 0 && CanHide(*picture, area)) {
            if (!thing) thing = &object;
            _covers.push_back({thing, area, matrix[3].z});
        }
    }
    for (const auto& child : object.children()) Gather(*child, matrix, thing);
}
