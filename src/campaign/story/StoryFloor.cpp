/*
 * Builds the ground once, on creation, from the fields that Describe makes available to templates:
 * a grid of plain and carpet cells with colliders on the layer for walking.
 */
#include "campaign/story/StoryFloor.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "engine/templates/ComponentType.h"
#include "engine/world/Ground.h"
#include "world/walking/NodeUtils.h"

REGISTER_COMPONENT(StoryFloor);

void StoryFloor::Describe(ComponentType& type) {
    type.Field("tiles", &StoryFloor::_tiles);
    type.Field("size", &StoryFloor::_size);
    type.Field("carpet", &StoryFloor::_carpet);
}

void StoryFloor::OnCreate() {
    const glm::ivec2 size(_size);
    const glm::ivec4 carpet(_carpet);
    std::vector<Ground::Cell> cells;
    // Row by row, so the cell at x, z has the index z * size.x + x.
    for (int z = 0; z < size.y; ++z) {
        for (int x = 0; x < size.x; ++x) {
            // The far edges are excluded: a carpet of {2, 1, 3, 2} covers x 2 to 4 and z 1 to 2.
            // Zero width or depth gives none.
            const bool isCarpet = x >= carpet.x && x < carpet.x + carpet.z && z >= carpet.y && z < carpet.y + carpet.w;
            cells.push_back({static_cast<std::uint8_t>(isCarpet ? Ground::Patch : Ground::Plain)});
        }
    }
    auto& ground = object().Add<Ground>();
    ground.Build(App::assetBundle->LoadSprite(_tiles, eSpriteAssetType::NONE), size, cells);
    ground.AddColliders(NodeUtils::KSegmentLayer);
}
