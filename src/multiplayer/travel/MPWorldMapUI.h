#pragma once

#include <map>

#include "app/UIBase.h"
#include "content/multiplayer/MPBotData.h"
#include "content/multiplayer/MPWorldDefs.h"
#include "engine/core/Event.h"
#include "engine/ui/Image.h"

class MenuBase;

// The map with a portrait of everybody on it. The player's own lies on top and beats like a heart.
class MPWorldMapUI : public UIBase {
public:
    Event<> BackEvent;

    void SetUp(const std::string& worldId, const std::vector<std::shared_ptr<MPUserData>>& users,
               const std::vector<std::shared_ptr<MPBotData>>& bots);
    // Somebody who is on the map already gets a new portrait.
    void AddIcon(const MPOpponentData& somebody);
    void RemoveIcon(const std::string& netId);
    void SetIconPlacementData(const std::string& netId, const MPNodePlacementData& placement);

    // From the middle of the map's picture.
    static glm::vec2 PlaceOnMap(const MPWorldMapData& map, Coord cell);

    void LateAwake() override;
    void AddEvents() override;

private:
    void MenuPressedHandler(int) { BackEvent(); }

    Ref<SceneObject> _icons;
    Ref<MenuBase> _mainMenu;
    std::map<std::string, Ref<Image>> _userIcons;
    MPWorldMapData _mapData;
};
