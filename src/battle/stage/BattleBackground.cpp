/*
 * Dresses the battlefield with sprites found by folder and name, and keeps the picture large
 * enough for the screen. Part() dereferences what it finds, so each child named here must exist
 * and have an Image.
 */
#include "battle/stage/BattleBackground.h"

#include "engine/core/Format.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"

REGISTER_COMPONENT(BattleBackground);

static std::shared_ptr<const Sprite> Find(const std::string& folder, const char* name) {
    return Resources::GetSprite(Format("UI/Campaign/Battle/BackgroundSprites/{0}/{1}", folder, name));
}

static std::shared_ptr<const Sprite> Load(const std::string& folder, const char* name) {
    auto sprite = Find(folder, name);
    return sprite ? sprite : Find("Default", name);
}

void BattleBackground::SetBackground(const std::string& worldID, const std::string& nodeSetID) {
    // In the tutorial the node set chooses the pictures; the overlay goes by node set everywhere.
    const std::string& place = worldID == "Tutorial" ? nodeSetID : worldID;
    Part("Background").SetSprite(Load(place, "Background"));
    Part("Overlay1").SetSprite(Load(nodeSetID, "Overlay"));
    for (const char* layer : {"InFrontOfClouds", "Rain"}) {
        // Find, not Load: a place without this layer hides it instead of borrowing the default
        // one.
        auto sprite = Find(place, layer);
        Part(layer).object().SetActive(sprite != nullptr);
        Part(layer).SetSprite(std::move(sprite));
    }
    for (const char* stage : {"StagePlayer", "StageEnemy"}) Part(stage).SetSprite(Load(place, stage));
}

void BattleBackground::SetSpeed(float speed) { Part("Overlay1").scroll.x = speed; }

static constexpr float kShakeRoom = 50;  // no edge shows while the field shakes

// Covers the screen, whatever its shape.
void BattleBackground::OnUpdate() {
    const Image& background = Part("Background");
    const glm::vec2 screen = object().transform().size() + kShakeRoom, picture = background.object().transform().size();
    // The larger ratio wins: a screen of 1920 by 1080 counts as 1970 by 1130, so a picture of 1000
    // by 1000 is scaled by 1.97, not 1.13.
    const float scale = std::max(screen.x / picture.x, screen.y / picture.y);
    for (const char* name : {"Background", "InFrontOfClouds"}) {
        Part(name).object().transform().SetLocalScale({scale, scale, 1});
    }
}
