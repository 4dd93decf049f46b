#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"

class ComponentType;
class Sprite;

// Rises under a Kibbo among the rewards and tells who it is. Children: "Background", "TitleBar/Title",
// "TitleBar/Element", "NewTab", "LevelBar", "DivisionBar".
class RewardKibboScrollElementInfoBox : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp(const std::string& titleStr, const std::string& elementType, bool isNew, int level, int division);
    void SetPositionIn();
    // Wait for them.
    Steps AnimatePositionIn();
    Steps AnimatePositionOut();

private:
    static constexpr float _kPositionInY = 252;
    static constexpr float _kPositionInDuration = .5f;
    static constexpr float _kPositionOutY = -100;
    static constexpr float _kPositionOutDuration = .2f;

    std::vector<std::shared_ptr<const Sprite>> backgroundDivisionSprs;
};
