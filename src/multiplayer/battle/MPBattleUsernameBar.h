#pragma once

#include <memory>
#include <string>

#include "engine/core/Component.h"

class Sprite;

// Whom the player fights. Children: "Label", "Icon".
class MPBattleUsernameBar : public Component {
public:
    void SetUp(const std::string& username, std::shared_ptr<const Sprite> icon);
};
