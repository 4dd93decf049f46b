/*
 * Draws the way to the next evolution as a fill that widens with the points, divided by notches.
 * SetUp stores the requirement first, because the notches' spacing and the fill's part are both
 * divided by it. A fully evolved Kibbo gets the note alone, and its notches and fill are left as
 * they were. Later changes go through SetEvolutionPoints, at once or step by step in a tween.
 */
#include "ui/kibbo/KibboEvolveBar.h"

#include <cmath>

#include "content/text/MPTextDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "engine/ui/LayoutGroup.h"
#include "ui/Child.h"

REGISTER_COMPONENT(KibboEvolveBar);

void KibboEvolveBar::Describe(ComponentType& type) { type.Field("barWidth", &KibboEvolveBar::_barWidth); }

void KibboEvolveBar::OnCreate() {
    SetChildText(*this, "FullyEvolved/Label", MPTextDefs::MP_KIBBO_CELL_FULLY_EVOLVED());
    SetChildText(*this, "Title", MPTextDefs::MP_KIBBO_STATS_EVOLUTION_TITLE());
}

void KibboEvolveBar::SetUp(int evolutionPoints, int evolutionRequirement, float overrideBarWidth) {
    // At least 1, so that nothing is divided by zero.
    _evolutionRequirement = std::max(1, evolutionRequirement);
    _overrideBarLength = overrideBarWidth;
    const bool isFullyEvolved = evolutionPoints == evolutionRequirement;
    ShowChild(*this, "FullyEvolved", isFullyEvolved);
    if (isFullyEvolved) return;
    MakeNotches(overrideBarWidth > -1 ? overrideBarWidth : _barWidth);
    SetEvolutionPoints(static_cast<float>(evolutionPoints));
}

void KibboEvolveBar::MakeNotches(float barWidth) {
    // Notches of an earlier SetUp have to go first, or they would add up in the row.
    for (const auto& notch : std::exchange(_notchObjects, {})) notch->Destroy();
    auto* row = FindChild<LayoutGroup>(*this, "Mask/NotchContainer");
    const auto* model = FindChild<Image>(*this, "Mask/NotchContainer/Notch");
    if (!row || !model) return;
    // A notch and the gap after it take up one point: a width of 214 for 4 points gives 53.5 each,
    // less the notch's 7 a gap of 46.5.
    row->spacing.x = barWidth / static_cast<float>(_evolutionRequirement) - _NotchWidth;
    // Notches stand only between points, so 4 points need 3 and a single point none.
    for (int i = 1; i < _evolutionRequirement; ++i) {
        SceneObject& notch = SceneObject::New("Notch" + std::to_string(i), &row->object());
        notch.transform().SetAnchoring(model->object().transform().anchoring());
        notch.Add<Image>().color = model->color;
        _notchObjects.push_back(&notch);
    }
}

void KibboEvolveBar::SetEvolutionPoints(float points) {
    _evolutionPoints = points;
    SceneObject* fill = FindChild(*this, "Mask/Fill");
    if (!fill) return;
    const glm::vec2 size = fill->transform().size();
    // The template's width counts as full and has to be read before the first SetSize changes it.
    if (_fillDefaultWidth < 0) _fillDefaultWidth = size.x;
    const float halfANotch = _overrideBarLength == -1 ? 0 : _NotchWidth / 2;
    fill->transform().SetSize({_fillDefaultWidth * PartOf(points) + halfANotch, size.y});
}

Steps KibboEvolveBar::SetEvolutionPointsWithTween(float points) {
    if (points == _evolutionPoints) co_return;
    // Lasts as long as the part that changes: from 1 to 3 points out of 4 takes half a second.
    const float seconds = std::abs(PartOf(points) - PartOf(_evolutionPoints));
    co_await To<float>(
        this, [this] { return _evolutionPoints; }, [this](float shown) { SetEvolutionPoints(shown); }, points, seconds)
        .Done();
}
