#pragma once

#include <map>

#include "multiplayer/world/nodes/MPClientNode.h"

// Somebody who plays a part in a world's own story. Whenever it is shown, it stands at its place in the template again,
// so that an interrupted scene can begin anew.
class MPActorNode : public MPClientNode {
public:
    static void Describe(ComponentType& type);

    std::string assetId;

    // Sets out on one of its walks, or turns: "Left", "Right", "Up" or "Down".
    void Trigger(const std::string& name);
    bool isWalking() const { return static_cast<bool>(_walk); }

    std::string GetAssetId() const override { return assetId; }
    void SetUp() override;
    void OnEnable() override;

private:
    // Names with the steps of a walk each: "WalkIn: LLLU; WalkOut: DD".
    void SetWalks(std::string walks);
    Steps Walk(std::string way);

    std::map<std::string, std::string> _walks;
    std::optional<glm::vec3> _home;
    Running _walk;
};
