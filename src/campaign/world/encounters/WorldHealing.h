#pragma once

#include <optional>
#include <string>

#include "campaign/world/encounters/WorldEncounters.h"

class AdvancedNode;

// The healing centre: for whoever asks there, and for those who wake up in it.
class WorldHealing : public WorldEncounters {
public:
    void PlayerInteractWithHealingCenter(const std::optional<std::string>& name, const std::string& assetID,
                                         AdvancedNode& node);
    void HealingCenterRevive();

private:
    Steps HealingCenterHealCo(std::string name, std::string assetID);
    Steps HealPlayerPartyCo();
};
