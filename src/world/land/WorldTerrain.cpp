/*
 * Joins the letters of several maps into one grid and builds ground, plants, fences, lamps and
 * colliders from it, then sways the plants each frame. Cells are one unit wide, count from the
 * origin and lie in _letters row by row. What varies between cells as they are built comes from
 * Chance, so the same maps give the same world. Plants' places are kept in the terrain's space but
 * compared with a place in the world, so the terrain must stay at the origin.
 */
#include "world/land/WorldTerrain.h"

#include <cmath>

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/Coord.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "engine/templates/Templates.h"
#include "engine/world/Camera.h"
#include "engine/world/CellBoxes.h"
#include "engine/world/Ground.h"
#include "engine/world/SpriteRenderer.h"
#include "world/walking/Flicker.h"
#include "world/walking/NodeUtils.h"

static constexpr float kSmallestTree = .72f, kBoardHeight = .48f;
static constexpr float kTreeSway = 1.2f, kGrassSway = 4, kTroddenSway = 7;
static constexpr float kSwayReach = 11;   // from what the camera looks at
static constexpr float kTroddenReach = .7f;

// ReadMaps goes first, as the other steps need its grid and its land; with no land nothing is
// built. It is for one call: a second would keep the old land and plant over what stands.
void WorldTerrain::Build(const std::vector<SegmentMap*>& maps) {
    ReadMaps(maps);
    if (!_land) return;
    LayGround();
    Plant();
    AddColliders();
    if (Camera* camera = Camera::main()) camera->sky = _land->sky;
}

void WorldTerrain::ReadMaps(const std::vector<SegmentMap*>& maps) {
    const auto reach = [](const SegmentMap& map) {
        const glm::vec3 middle = map.object().transform().position();
        return glm::ivec2(glm::vec2(middle.x, middle.z) + glm::vec2(map.size()) / 2.0f);
    };
    for (const SegmentMap* map : maps) {
        // Only the far ends count, as the grid begins at 0: a 16 by 16 map with its middle at (24,
        // 8) ends at (32, 16). What lies below 0 is cut off.
        _size = glm::max(_size, reach(*map));
        if (_land) continue;
        SceneObject* land = Templates::Instantiate(map->material, &object());
        if (!land) continue;
        _land = land->Get<WorldLand>();
        _air = land->Find("Air");
    }
    // Where no map reaches there is high forest, just as At answers beyond the grid, so the edge
    // is not walkable.
    _letters.assign(static_cast<std::size_t>(_size.x * _size.y), '^');
    for (const SegmentMap* map : maps) {
        const glm::ivec2 end = reach(*map), begin = end - map->size();
        // A quarter turn brings the map's x axis onto z, so its fences run the other way; after a
        // half turn they run as before.
        const bool isTurned = std::abs((map->object().transform().rotation() * glm::vec3(1, 0, 0)).z) > .5f;
        for (int z = std::max(begin.y, 0); z < end.y; ++z) {
            for (int x = std::max(begin.x, 0); x < end.x; ++x) {
                char letter = map->At(Coord::GetPositionFromCoord({x, z}));
                if (isTurned && (letter == '-' || letter == '|')) letter = letter == '-' ? '|' : '-';
                // A space leaves what is there, so where maps overlap the later letter wins.
                if (letter != ' ') _letters[static_cast<std::size_t>(z * _size.x + x)] = letter;
            }
        }
    }
}

char WorldTerrain::At(int x, int z) const {
    const bool isInside = x >= 0 && z >= 0 && x < _size.x && z < _size.y;
    return isInside ? _letters[static_cast<std::size_t>(z * _size.x + x)] : '^';
}

bool WorldTerrain::IsWalkable(int x, int z) const {
    return std::string_view(".,=iw*").find(At(x, z)) != std::string_view::npos;
}

// What grows beside a patch grows on it.
bool WorldTerrain::IsOnPatch(int x, int z) const {
    if (At(x, z) == ',') return true;
    if (std::string_view("*TBRL-|").find(At(x, z)) == std::string_view::npos) return false;
    return At(x - 1, z) == ',' || At(x + 1, z) == ',' || At(x, z - 1) == ',' || At(x, z + 1) == ',';
}

// Needs two cells of high forest to each of the four sides. Cells outside the grid count as
// forest, so trees at the edge may pass.
bool WorldTerrain::IsDeepInTheWoods(int x, int z) const {
    for (const auto& [right, up] : {std::pair(1, 0), {-1, 0}, {0, 1}, {0, -1}}) {
        if (At(x + right, z + up) != '^' || At(x + 2 * right, z + 2 * up) != '^') return false;
    }
    return true;
}

// Mixes both coordinates into 0 to 65535. Unsigned numbers wrap around when they overflow, and as
// the result is never negative, neither are the remainders taken from it.
int WorldTerrain::Chance(int x, int z) {
    const unsigned mixed = static_cast<unsigned>(x) * 73'856'093u ^ static_cast<unsigned>(z) * 19'349'663u;
    return static_cast<int>((mixed ^ mixed >> 13) * 2'654'435'761u >> 16 & 0xFFFF);
}

std::shared_ptr<const Sprite> WorldTerrain::Picture(const std::string& name) const {
    return App::assetBundle ? App::assetBundle->LoadSprite(name, eSpriteAssetType::NONE) : nullptr;
}

void WorldTerrain::LayGround() {
    std::vector<Ground::Cell> cells;
    for (int z = 0; z < _size.y; ++z) {
        for (int x = 0; x < _size.x; ++x) {
            Ground::Cell& cell = cells.emplace_back();
            const char letter = At(x, z);
            if (IsOnPatch(x, z)) cell.kinds = Ground::Patch;
            if (letter == '=' || letter == 'i') cell.kinds = Ground::Path;
            if (letter == '~') cell.kinds = Ground::Water;
            if (letter == '^') cell.kinds = Ground::Ledge;
            const int chance = Chance(x, z);
            if (letter == '*') cell.strewn = static_cast<std::int8_t>(chance % 4);
            if (letter == '.' && chance % 17 == 0) cell.strewn = static_cast<std::int8_t>(chance / 17 % 8);
        }
    }
    auto& ground = SceneObject::New("Ground", &object()).Add<Ground>();
    ground.Build(Picture("Ground" + _land->pictures), _size, cells);
    ground.AddColliders(NodeUtils::KSegmentLayer);
}

SceneObject& WorldTerrain::Put(const std::string& name, int x, int z, glm::vec2 offset, float sway) {
    SceneObject& planted = SceneObject::New(name, &object());
    const glm::vec2 place = glm::vec2(x, z) + .5f + offset;
    planted.transform().SetLocalPosition({place.x, 0, place.y});
    planted.Add<SpriteRenderer>().sprite = Picture(_land->pictures + name);
    // The pointer holds only as long as the planted object lives, so nothing that sways may be
    // destroyed while the terrain still updates.
    if (sway > 0 && _land->hasWind) _swaying.push_back({&planted.transform(), place, sway});
    return planted;
}

void WorldTerrain::Glow(SceneObject& lamp, bool canFlicker) const {
    auto& shine = *lamp.Get<SpriteRenderer>();
    shine.light = true;
    shine.color.a = _land->lampLight;
    if (!canFlicker || !_land->hasBadLamps) return;
    auto& flicker = lamp.Add<Flicker>();
    flicker.componentToFlick = &shine;
    flicker.onMaxTime = 4;
}

// Posts stand one behind the other. Of a board one sees the upper edge, and its end where no other follows.
void WorldTerrain::RunFenceAway(int x, int z) {
    // A land without this picture gets a side view in each cell instead.
    if (!Picture(_land->pictures + "FenceTop")) {
        Put("FenceSide", x, z);
        return;
    }
    SceneObject& edge = Put("FenceTop", x, z);
    edge.transform().SetLocalPosition(edge.transform().localPosition() + glm::vec3(0, kBoardHeight, 0));
    edge.transform().SetLocalEuler({90, 0, 0});
    edge.Get<SpriteRenderer>()->posture = SpriteRenderer::Posture::Free;
    if (At(x, z - 1) != '|') Put("FenceSide", x, z, {0, -.5f});
}

void WorldTerrain::Plant() {
    for (int z = 0; z < _size.y; ++z) {
        for (int x = 0; x < _size.x; ++x) PlantCell(x, z);
    }
}

void WorldTerrain::PlantCell(int x, int z) {
    const int chance = Chance(x, z);
    const auto tree = [&](glm::vec2 offset, bool isFar = false) {
        if (_land->trees == 0) return;
        // One number settles kind, size and mirroring, each by another divisor. For 100 and three
        // kinds: Tree2, as 100 % 3 is 1; size .76, as 100 / 11 % 8 is 1; and not mirrored, as 100
        // / 3 is odd.
        const std::string name = "Tree" + std::to_string(1 + chance % _land->trees) + (isFar ? "Far" : "");
        const float size = kSmallestTree + (1 - kSmallestTree) * static_cast<float>(chance / 11 % 8) / 7;
        Put(name, x, z, offset, kTreeSway).transform().SetLocalScale({chance / 3 % 2 ? size : -size, size, 1});
    };
    switch (At(x, z)) {
        case 'T': return tree({0, -.1f});
        case 'B': Put("Bush", x, z, {0, -.1f}, kTreeSway); return;
        case 'R': Put("Rock", x, z, {0, -.1f}); return;
        case '-': Put("Fence", x, z); return;
        case '|': return RunFenceAway(x, z);
        case 'L':
            Put("Lamp", x, z, {0, -.1f});
            // A thousandth in front of the lamp, so that the two do not share one depth.
            Glow(Put("LampGlow", x, z, {0, -.101f}), chance % 3 == 0);
            return;
        case 'w':
            // One tuft goes behind the cell's middle and one before it, so that somebody in the
            // middle stands between them.
            Put("GrassBack", x, z, {0, .2f}, kGrassSway);
            Put("GrassFront", x, z, {0, -.25f}, kGrassSway);
            return;
        case '^': {
            // Nothing high where it would hide somebody who walks behind it.
            const bool hides = IsWalkable(x, z + 1) || IsWalkable(x, z + 2);
            const glm::vec2 offset((chance / 7 % 5 - 2) * .08f, (chance / 35 % 5 - 2) * .08f);
            // Trees stand on every second cell, as on one colour of a chessboard.
            if (!hides && (x + z) % 2 == 0) return tree(offset, IsDeepInTheWoods(x, z));
            if (hides && chance % 5 == 0) Put("Bush", x, z, offset, kTreeSway);
            return;
        }
        default: return;
    }
}

void WorldTerrain::AddColliders() {
    SceneObject& colliders = SceneObject::New("Colliders", &object());
    CellBoxes boxes{.size = _size, .top = 2};
    boxes.Add(colliders, [this](int x, int z) { return At(x, z) != '~' && !IsWalkable(x, z); });
    // Set between the two calls, so that only the second puts its boxes on this layer. Cells with
    // i count as walkable and got none from the first.
    boxes.layer = NodeUtils::KBlockersLayer;
    boxes.Add(colliders, [this](int x, int z) { return At(x, z) == 'i'; });
}

void WorldTerrain::OnUpdate() {
    const Camera* camera = Camera::main();
    if (!camera || !_land) return;
    const glm::vec3 focus = camera->ToWorld(glm::vec2(Display::size()) / 2.0f);
    if (_air) _air->transform().SetLocalPosition(focus);
    const float time = static_cast<float>(Engine::Get().clock.time);
    for (const Swaying& plant : _swaying) {
        const glm::vec2 away = glm::abs(plant.place - glm::vec2(focus.x, focus.z));
        // Beyond this reach a plant keeps its last angle, which spares work in a large world.
        if (away.x > kSwayReach || away.y > kSwayReach) continue;
        // Grass is known by its very sway, so no other plant may be given the same value. It
        // counts as trodden where the camera looks.
        const bool isTrodden = plant.sway == kGrassSway && away.x < kTroddenReach && away.y < kTroddenReach;
        // The place shifts the wave, so that neighbours do not sway in step.
        const float wave = std::sin(time * (isTrodden ? 9 : 1.7f) + plant.place.x * .7f + plant.place.y * .4f);
        plant.transform->SetLocalEuler({0, 0, wave * (isTrodden ? kTroddenSway : plant.sway)});
    }
}
