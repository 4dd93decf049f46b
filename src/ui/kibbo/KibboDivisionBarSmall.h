#pragma once

#include <memory>
#include <vector>

#include "engine/core/Component.h"
#include "engine/render/Sprite.h"

class ComponentType;

// How rare a Kibbo's species is, as an icon; none for the first division. Child: "Icon".
class KibboDivisionBarSmall : public Component {
public:
    static void Describe(ComponentType& type);

    virtual void SetUp(int division) { SetIcon(division); }
    void SetIcon(int division);

protected:
    float iconWidth() const;

private:
    std::vector<std::shared_ptr<const Sprite>> iconSprites;  // by division
};
