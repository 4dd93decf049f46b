#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/render/Sprite.h"
#include "world/land/SegmentMap.h"
#include "world/land/WorldLand.h"

// The ground of a whole world and what grows on it, made from the maps that lie in it, so that no seam shows. Trees and
// grass move in the wind.
class WorldTerrain : public Component {
public:
    // The land is that of the first map.
    void Build(const std::vector<SegmentMap*>& maps);

    void OnUpdate() override;

private:
    void ReadMaps(const std::vector<SegmentMap*>& maps);
    void LayGround();
    void Plant();
    void PlantCell(int x, int z);
    void AddColliders();

    char At(int x, int z) const;
    bool IsWalkable(int x, int z) const;
    bool IsOnPatch(int x, int z) const;
    bool IsDeepInTheWoods(int x, int z) const;
    // A number that always belongs to this cell.
    static int Chance(int x, int z);

    std::shared_ptr<const Sprite> Picture(const std::string& name) const;
    // In the middle of the cell, moved by the offset.
    SceneObject& Put(const std::string& name, int x, int z, glm::vec2 offset = {0, 0}, float sway = 0);

    void RunFenceAway(int x, int z);
    void Glow(SceneObject& lamp, bool canFlicker) const;

    glm::ivec2 _size{0};
    std::string _letters;
    Ref<WorldLand> _land;
    Ref<SceneObject> _air;
    struct Swaying {
        Transform* transform;
        glm::vec2 place;
        float sway;  // in degrees
    };
    std::vector<Swaying> _swaying;
};
