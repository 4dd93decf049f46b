#pragma once

#include "engine/core/Component.h"

class NavigationUI;
class PlayerNode;
class SceneObject;
class WorldUI;

// Shows newcomers the way through the hub: to the healing centre, to the president, to the portal.
class FTUENavigationUIController : public Component {
public:
    // The arrow shows only while there is somewhere to go.
    void HideNavigation(bool value);
    void TriggerNavigationDialogue();

    bool CanShowHealthCenterNavigation() const;
    bool CanShowPresidentNavigation() const;
    bool CanShowPortalNavigation() const;

    void OnCreate() override;

private:
    static bool IsFirstHubVisit();
    static const SceneObject* FindPresident();
    void SayAndPoint(const std::optional<std::string>& text);
    void PointTheWay();

    static constexpr const char* kBuildingHealingCenter = "BuildingHealingCenter";
    static constexpr const char* kPortal = "NonBasicNodes/Portal";
    static constexpr float kAboveHead = 2.5f;  // and above the sign that floats there
    static constexpr const char* kPortalSprite = "PortalSymbol";
    static constexpr const char* kHealingCentreSprite = "HealCentreSymbol";

    Ref<NavigationUI> _navigationUI;
    std::optional<std::string> _lastSaid;  // once is enough, however often the world comes back from other screens
};
