#pragma once

#include <filesystem>
#include <functional>

#include "engine/core/Component.h"
#include "platform/TrialStore.h"

class ComponentType;

// Asks whether the player wants to try a purchase that costs nothing. Lies over everything else.
class TrialPurchase : public Component {
public:
    static void Describe(ComponentType& type);

    // A store without money that sells the game's products.
    static std::unique_ptr<TrialStore> OpenStore(const std::filesystem::path& folder);

private:
    static void Ask(const StoreProductDetails& details, std::function<void(bool)> answered);
    void Answer(bool isWanted);

    std::function<void(bool)> _answered;
};
