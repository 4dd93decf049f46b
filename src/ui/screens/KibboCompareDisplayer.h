#pragma once

#include <vector>

#include "engine/core/Color.h"
#include "ui/screens/KibboSheet.h"

class ComponentType;
class Image;
class Sprite;

// One half of a comparison: a Kibbo's page, with marks where it is better or worse than the other one.
class KibboCompareDisplayer : public Component {
public:
    static void Describe(ComponentType& type);

    void SetUp(const KibboFacts& kibbo, const KibboFacts& other);

private:
    std::shared_ptr<const Sprite> _statGreaterArrow, _statLowerArrow;
    std::vector<Ref<Image>> _statArrowComponents;  // health, attack, defence, speed
    Color _greaterThanColour{0, 1, 0, 1}, _lesserThanColour{1, 0, 0, 1};
};
