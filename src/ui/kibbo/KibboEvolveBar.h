#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

class ComponentType;

// How far a Kibbo is from evolving: a fill with a notch at every point, or a note that it is fully evolved. Children:
// "Title", "Mask/Fill", "Mask/NotchContainer/Notch" (copied for each), "FullyEvolved/Label".
class KibboEvolveBar : public Component {
public:
    static void Describe(ComponentType& type);

    // `overrideBarWidth` is the bar's width where it differs from the template's; -1: it doesn't.
    void SetUp(int evolutionPoints, int evolutionRequirement, float overrideBarWidth = -1);
    void SetEvolutionPoints(float points);
    Steps SetEvolutionPointsWithTween(float points);

    void OnCreate() override;

private:
    static constexpr float _NotchWidth = 7;

    float PartOf(float points) const { return points / static_cast<float>(_evolutionRequirement); }
    void MakeNotches(float barWidth);

    float _barWidth = 214;
    float _overrideBarLength = -1;
    float _fillDefaultWidth = -1;  // not measured yet
    float _evolutionPoints = 0;
    int _evolutionRequirement = 1;
    std::vector<Ref<SceneObject>> _notchObjects;
};
