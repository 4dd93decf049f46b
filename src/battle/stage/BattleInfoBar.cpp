/*
 * Shows a Kibbo's state by handing it to child components, and moves the bar in and out of view.
 * Two tweens drive its position, _slide for x and _lift for y. Each is killed before its axis is
 * set or moved anew, so that an old tween doesn't pull against the new position, while the other
 * axis may go on moving.
 */
#include "battle/stage/BattleInfoBar.h"

#include "app/App.h"
#include "app/StateController.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboDivisionBarSmall.h"
#include "ui/kibbo/KibboElementImage.h"
#include "ui/kibbo/KibboHPBar.h"
#include "ui/kibbo/StatusIcons.h"

void BattleInfoBar::Describe(ComponentType& type) {
    type.Field("moveDirection", &BattleInfoBar::moveDirection);
    type.Field("backgroundSprites", &BattleInfoBar::backgroundSprites);
}

void BattleInfoBar::OnCreate() {
    // The resting height, from which SetPositionDownY() measures.
    _startingPositionY = object().transform().anchoredPosition().y;
    _levelBar = FindChild<KibboLevelBar>(*this, "LevelBar");
}

// ---- What it shows

void BattleInfoBar::SetName(const std::string& name) { SetChildText(*this, "UpperBar/NameLabel", name); }

void BattleInfoBar::SetElement(const std::string& elementType) {
    FindChild<KibboElementImage>(*this, "UpperBar/ElementType")->SetUp(elementType, eElementImageSize::SMALL, false);
}

void BattleInfoBar::SetDivision(int division) {
    FindChild<KibboDivisionBarSmall>(*this, "DivisionBar")->SetUp(division);
    // An empty list would give clamp an upper bound of -1, below its lower one, which it doesn't
    // allow.
    if (backgroundSprites.empty()) return;
    // Divisions count from 1. With three sprites, division 1 takes index 0, 5 takes 2, and 0 takes
    // 0 as well.
    const int index = std::clamp(division - 1, 0, static_cast<int>(backgroundSprites.size()) - 1);
    FindChild<Image>(*this, "Background")->SetSprite(backgroundSprites[static_cast<std::size_t>(index)]);
}

void BattleInfoBar::SetParty(const std::vector<bool>& areFainted) {
    const SceneObject* party = object().Find("PartyBar");
    if (!party) return;
    for (std::size_t i = 0; i < party->children().size(); ++i) {
        auto* image = party->children()[i]->Get<Image>();
        // A child without an image still uses up its index.
        if (!image) continue;
        // With three icons, a party of {false, true} shows Alive, Fainted and Unavailable; members
        // beyond the icons are left out.
        const char* state = i >= areFainted.size() ? "Unavailable" : areFainted[i] ? "Fainted" : "Alive";
        image->SetSprite(Resources::GetSprite(std::string("Sprites/Shared/PartyStateIcon/") + state));
    }
}

void BattleInfoBar::SetPartyActive(bool value) { ShowChild(*this, "PartyBar", value); }

void BattleInfoBar::SetCaughtIndicator(eCaughtIndicatorType indicatorType, bool withPopAnim) {
    const std::pair<const char*, eCaughtIndicatorType> icons[] = {{"ChipIcons/Caught", eCaughtIndicatorType::CAUGHT},
                                                                  {"ChipIcons/Owned", eCaughtIndicatorType::OWNED}};
    // Goes through both icons, so that the one shown before is hidden when the type changes; a
    // type other than these two hides both.
    for (const auto& [path, type] : icons) {
        SceneObject* icon = object().Find(path);
        if (!icon) continue;
        icon->SetActive(type == indicatorType);
        // The pop has to start from 0; without it, the scale returns to 1 whatever an earlier pop
        // left.
        icon->transform().SetLocalScale(glm::vec3(withPopAnim ? 0 : 1));
        if (withPopAnim) ScaleTo(*icon, 1, .3f).SetEase(Ease::OutBack);
    }
}

void BattleInfoBar::SetXPTarget(int from, int to, int xp) {
    _levelBar->SetXPTarget(static_cast<float>(from), static_cast<float>(to), xp);
}

void BattleInfoBar::SetHPMax(int hpMax, int hp) {
    FindChild<KibboHPBar>(*this, "HPBar")->SetHPMax(static_cast<float>(hpMax), hp);
}

Steps BattleInfoBar::SetHPWithTween(int newHP) {
    return FindChild<KibboHPBar>(*this, "HPBar")->SetHPWithTween(static_cast<float>(newHP));
}

void BattleInfoBar::SetStatusBar(const KibboCondition& kibbo, bool withAnim) {
    FindChild<StatusIcons>(*this, "StatusBar")->SetIcons({kibbo.hp < 1, kibbo.isPoisoned, kibbo.isParalysed}, withAnim);
}

// ---- Coming and going

float BattleInfoBar::outPositionX() const {
    // Worked out at each call from the current canvas width. With a width of 1000, moveDirection 1
    // gives -(500 + _kRelativeOutPositionX), and -1 the same distance with the opposite sign.
    return -(App::states->mainCanvasWidth() / 2 + _kRelativeOutPositionX) * static_cast<float>(moveDirection);
}

void BattleInfoBar::SetPositionX(float x) {
    _slide.Kill();
    object().transform().SetAnchoredPosition({x, object().transform().anchoredPosition().y});
}

void BattleInfoBar::SetPositionDownY() {
    _lift.Kill();
    // Changes y alone; x stays where a slide has brought it.
    object().transform().SetAnchoredPosition(
        {object().transform().anchoredPosition().x, _startingPositionY - _kDownPositionY});
}

Steps BattleInfoBar::TweenInCo() {
    _slide.Kill();
    _slide = MoveAnchoredTo(object(), Axis::X, inPositionX(), _kInOutDuration);
    co_await _slide.Done();
}

Steps BattleInfoBar::TweenOutCo() {
    _slide.Kill();
    _slide = MoveAnchoredTo(object(), Axis::X, outPositionX(), _kInOutDuration);
    co_await _slide.Done();
}

// Starts the move and returns at once, unlike the two coroutines above, which last until the bar
// has arrived.
void BattleInfoBar::MoveToY(float y) {
    _lift.Kill();
    _lift = MoveAnchoredTo(object(), Axis::Y, y, _kUpDownDuration);
}
