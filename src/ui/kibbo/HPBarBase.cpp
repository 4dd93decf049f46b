/*
 * Draws what the health bars share. A derived bar turns its health into a part between 0 and 1 and
 * hands it to ShowFill, which chooses the sprites and sets the fill. Animate moves a value through
 * the derived bar's own setter and takes its duration from the part that ShowFill stored last.
 */
#include "ui/kibbo/HPBarBase.h"

#include <cmath>

#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

void HPBarBase::Describe(ComponentType& type) {
    type.Field("fills", &HPBarBase::_fills);
    type.Field("faces", &HPBarBase::_faces);
    type.Field("behindFace", &HPBarBase::_behindFace);
}

void HPBarBase::OnCreate() { SetChildText(*this, "Title", TextDefs::KIBBO_STAT_HP()); }

// A mood beyond the list takes the last sprite: with three fills, mood 3 shows the third.
static void ShowSprite(Image* image, const std::vector<std::shared_ptr<const Sprite>>& sprites, std::size_t mood) {
    if (image && !sprites.empty()) image->SetSprite(sprites[std::min(mood, sprites.size() - 1)]);
}

// As long as any health is left, some of it is seen beside the face.
void HPBarBase::ShowFill(float part) {
    static constexpr float kLeastSeen = .03f;
    _part = part;
    // The limits belong to the worse mood: exactly .5 is already 1, and exactly .25 is 2.
    const std::size_t mood = part > .5f ? 0 : part > .25f ? 1 : part > 0 ? 2 : 3;
    ShowSprite(FindChild<Image>(*this, "Face"), _faces, mood);
    Image* fill = FindChild<Image>(*this, "Fill");
    ShowSprite(fill, _fills, mood);
    if (!fill) return;
    fill->fillAmount = part;
    // Squeezes the part into the stretch beside the face: with .2 hidden, half the health fills
    // .6, and 1% counts as 3% and fills .224.
    if (part > 0 && _behindFace > 0) fill->fillAmount = std::lerp(_behindFace, 1.f, std::max(part, kLeastSeen));
}

float HPBarBase::fillAmount() const {
    const Image* fill = FindChild<Image>(*this, "Fill");
    return fill ? fill->fillAmount : 0;
}

Tween HPBarBase::Animate(std::function<float()> get, std::function<void(float)> set, float end, float endPart) {
    return To<float>(this, std::move(get), std::move(set), end, std::abs(endPart - _part));
}
