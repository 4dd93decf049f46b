/*
 * Fills a box with a Kibbo's title, element, level and division, and brings it in and out. It
 * comes in by growing at its final place and leaves by sliding down at a steady speed.
 */
#include "ui/rewards/RewardKibboScrollElementInfoBox.h"

#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboDivisionBar.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/kibbo/KibboLevelBar.h"

REGISTER_COMPONENT(RewardKibboScrollElementInfoBox);

void RewardKibboScrollElementInfoBox::Describe(ComponentType& type) {
    type.Field("backgroundSprites", &RewardKibboScrollElementInfoBox::backgroundDivisionSprs);
}

void RewardKibboScrollElementInfoBox::SetUp(const std::string& titleStr, const std::string& elementType, bool isNew,
                                            int level, int division) {
    // Divisions count from 1 and sprites from 0: division 3 takes sprite 2, and 0 or less takes
    // the first. Past the last sprite at() throws.
    const auto index = static_cast<std::size_t>(std::max(1, division)) - 1;
    FindChild<Image>(*this, "Background")->SetSprite(backgroundDivisionSprs.at(index));
    SetChildText(*this, "TitleBar/Title", titleStr);
    FindChild<KibboElementImage>(*this, "TitleBar/Element")->SetUp(elementType, eElementImageSize::SMALL, true);
    ShowChild(*this, "NewTab", isNew);
    FindChild<KibboLevelBar>(*this, "LevelBar")->SetLevel(level);
    FindChild<KibboDivisionBar>(*this, "DivisionBar")->SetUp(division);
}

void RewardKibboScrollElementInfoBox::SetPositionIn() {
    Transform& place = object().transform();
    place.SetAnchoredPosition({place.anchoredPosition().x, _kPositionInY});
    place.SetLocalScale(glm::vec3(1));
}

Steps RewardKibboScrollElementInfoBox::AnimatePositionIn() {
    // A slide that is still on its way out would pull the box down again.
    KillTweens(&object());
    SetPositionIn();
    // SetPositionIn leaves the scale at 1, so the zero must come after it.
    object().transform().SetLocalScale(glm::vec3(0));
    co_await ScaleTo(object(), 1, _kPositionInDuration).SetEase(Ease::OutBack).Done();
}

Steps RewardKibboScrollElementInfoBox::AnimatePositionOut() {
    // The share of the way still to go, which keeps the speed the same from any height. From 252
    // it is 1 and takes .2 seconds; from 76 it is 176 / 352 = .5 and takes .1.
    const float left = (object().transform().anchoredPosition().y - _kPositionOutY) / (_kPositionInY - _kPositionOutY);
    co_await MoveAnchoredTo(object(), Axis::Y, _kPositionOutY, _kPositionOutDuration * left)
        .SetEase(Ease::Linear)
        .Done();
}
