#pragma once

#include <glm/vec2.hpp>

#include "engine/core/Component.h"

// The surface on which all screens lie. There is one, for the whole run.
class MainCanvas : public Component {
public:
    void OnCreate() override;
    glm::vec2 size() const;  // in canvas units
};
