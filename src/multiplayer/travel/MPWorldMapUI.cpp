/*
 * Puts an icon for each netId on the picture of a world. SetUp chooses the map's data and
 * background, then adds everybody through AddIcon, which files the icon in _userIcons and places
 * it through SetIconPlacementData. That one asks PlaceOnMap to turn a cell of the world into a
 * point on the picture, so _mapData has to be there before the first icon.
 */
#include "multiplayer/travel/MPWorldMapUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/multiplayer/MPDimensionsDefs.h"
#include "engine/core/Tween.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Label.h"
#include "net/NetworkController.h"
#include "net/NetworkMovingKibbosAPI.h"
#include "ui/MenuBase.h"

REGISTER_COMPONENT(MPWorldMapUI);

static constexpr float kOwnScale = 1.25f, kPulseScale = 1.4f, kPulseSeconds = 1;

void MPWorldMapUI::LateAwake() {
    _mainMenu = &Part<MenuBase>("MainMenu");
    _icons = &Part("Map/Icons");
}

void MPWorldMapUI::AddEvents() { Listen(_mainMenu->BtnPressedEvent, &MPWorldMapUI::MenuPressedHandler); }

void MPWorldMapUI::SetUp(const std::string& worldId, const std::vector<std::shared_ptr<MPUserData>>& users,
                         const std::vector<std::shared_ptr<MPBotData>>& bots) {
    _mapData = MPWorldDefs::GetMapWorldDataForId(worldId);
    const std::string folder = "UI/Multiplayer/MPWorldMap/Sprites/" + MPWorldDefs::GetResourceId(worldId) + "/";
    // Asked once: a hunt that begins or ends later doesn't change the background of an open map.
    const bool hasFootprints = App::net->movingKibbos->IsHunting();
    Part<Image>("Map").SetSprite(Resources::GetSprite(folder + (hasFootprints ? "Background_MM" : "Background")));
    Part<Label>("Title/Label").SetText(MPDimensionsDefs::GetTitleForWorld(worldId));
    for (const auto& user : users) AddIcon(*user);
    for (const auto& bot : bots) AddIcon(*bot);
}

void MPWorldMapUI::AddIcon(const MPOpponentData& somebody) {
    // Without this the entry below would be overwritten, and the old icon would stay on the map
    // with nothing left to remove it.
    RemoveIcon(somebody.netId);
    SceneObject& icon = *UI::Instantiate("UI/Multiplayer/MPWorldMap/MapIcon", _icons.get());
    Image& image = *icon.Get<Image>();
    image.SetSprite(App::assetBundle->LoadSprite(somebody.assetId, eSpriteAssetType::ICON));
    // Filed before it is placed, because SetIconPlacementData finds the icon by its netId.
    _userIcons[somebody.netId] = &image;
    SetIconPlacementData(somebody.netId, somebody.placementData);
    // Others go to the bottom of the pile, also those who come later, so the player's icon stays
    // above them.
    if (somebody.type != eMPOpponentType::PLAYER) return icon.SetSiblingIndex(0);
    const float scale = icon.transform().localScale().x * kOwnScale;
    icon.transform().SetLocalScale({scale, scale, 1});
    // Relative to the template's scale, the beat runs from 1.25 to 1.25 * 1.4 = 1.75.
    ScaleTo(icon, scale * kPulseScale, kPulseSeconds).SetLoops(-1, true);
}

void MPWorldMapUI::RemoveIcon(const std::string& netId) {
    const auto found = _userIcons.find(netId);
    if (found == _userIcons.end()) return;
    found->second->object().Destroy();
    _userIcons.erase(found);
}

void MPWorldMapUI::SetIconPlacementData(const std::string& netId, const MPNodePlacementData& placement) {
    const auto found = _userIcons.find(netId);
    if (found == _userIcons.end()) return;
    SceneObject& icon = found->second->object();
    icon.transform().SetAnchoredPosition(PlaceOnMap(_mapData, placement.coord));
    // The icon is hidden and not removed, so the next placement with a real cell brings it back.
    icon.SetActive(placement.coord != Coord::zero);  // nobody knows yet where they are
}

// The world's rectangle becomes a shape whose lower and upper edges may differ in width. Take
// sizes from 0 to 100, a bottom from -300 to 300 at height -150 and a top from -200 to 200 at
// height 150. Cell x 25, z 50 lies halfway up, where the edges are -250 and 250, so it lands at x
// -125 and, with the bulge of 50, at y 50. Cells beyond the limits aren't clamped and land
// outside.
glm::vec2 MPWorldMapUI::PlaceOnMap(const MPWorldMapData& map, Coord cell) {
    const Coord size = map.sizeMax - map.sizeMin, from = cell - map.sizeMin;
    // A map without extent would divide by zero.
    if (size.x == 0 || size.z == 0) return {0, 0};
    const float across = static_cast<float>(from.x) / static_cast<float>(size.x);
    const float away = static_cast<float>(from.z) / static_cast<float>(size.z);
    const float left = std::lerp(map.bottomLeft, map.topLeft, away),
                right = std::lerp(map.bottomRight, map.topRight, away);
    // Zero at the lower and upper edges and greatest halfway: 200 * .5 * .5 = 50.
    const float bulge = 200 * away * (1 - away);
    return {std::lerp(left, right, across), std::lerp(map.bottom, map.top, away) + bulge};
}
