/*
 * Fills the bar beside a creature and slides it on and off the stage. SetAll takes one Kibbo's
 * record, looks up the rest by its id and level, and passes each part to a child or to one of the
 * three bars found in OnCreate; single setters then keep parts up to date during the battle.
 * Sideways and vertical movement have a tween each, so one can be stopped or replaced while the
 * other goes on.
 */
#include "battle/stage/BattleKibboInfoBar.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/KibboDefs.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Image.h"
#include "ui/Child.h"
#include "ui/kibbo/KibboElementImage.h"

REGISTER_COMPONENT(BattleKibboInfoBar);

void BattleKibboInfoBar::Describe(ComponentType& type) {
    type.Field("moveDirection", &BattleKibboInfoBar::moveDirection);
    type.Field("backgroundSprites", &BattleKibboInfoBar::backgroundSprites);
}

void BattleKibboInfoBar::OnCreate() {
    // Taken before any lift, as both vertical targets are measured from it: a bar that begins at
    // 400 goes down to 340 and back to 400.
    _startingPositionY = object().transform().anchoredPosition().y;
    _statusBar = FindChild<KibboStatusBar>(*this, "StatusBar");
    _levelBar = FindChild<KibboLevelBar>(*this, "LevelBar");
    _hpBar = FindChild<KibboHPBar>(*this, "HPBar");
}

// ---- What it shows

void BattleKibboInfoBar::SetAll(const KibboList& kibboDatas, const KibboData& currentKibboData) {
    const std::string& id = currentKibboData.id;
    SetBackground(KibboDefs::Division(id));
    SetName(KibboDefs::Name(id).value_or(""));
    FindChild<KibboElementImage>(*this, "UpperBar/ElementType")
        ->SetUp(KibboDefs::ElementType(id), eElementImageSize::SMALL, false);
    // The status bar takes a shared pointer, so it gets a copy of its own. Later changes to the
    // record reach it only through another SetStatusBar.
    SetStatusBar(std::make_shared<KibboData>(currentKibboData), false);
    // The experience bar runs from the target of this level to that of the next: at level 5, from
    // GetXPTarget(5) to GetXPTarget(6).
    SetXPTarget(KibboDefs::GetXPTarget(currentKibboData.level), KibboDefs::GetXPTarget(currentKibboData.level + 1),
                currentKibboData.xp);
    SetLevel(currentKibboData.level);
    SetHPMax(currentKibboData.hpStat, currentKibboData.hp);
    FindChild<KibboDivisionBarSmall>(*this, "DivisionBar")->SetUp(KibboDefs::Division(id));
    SetCaughtIndicator(eCaughtIndicatorType::NONE, false);
    SetParty(kibboDatas);
}

// Child i stands for party member i. With six icons and two Kibbos, the second of them fainted,
// they show Alive, Fainted and four times Unavailable. A child without an image is passed over but
// still uses up its number, and members beyond the last child aren't shown.
void BattleKibboInfoBar::SetParty(const KibboList& kibboDatas) {
    const SceneObject* party = object().Find("PartyBar");
    if (!party) return;
    for (std::size_t i = 0; i < party->children().size(); ++i) {
        auto* image = party->children()[i]->Get<Image>();
        if (!image) continue;
        const char* state = i >= kibboDatas.size() ? "Unavailable" : kibboDatas[i]->isFainted() ? "Fainted" : "Alive";
        image->SetSprite(Resources::GetSprite(std::string("Sprites/Shared/PartyStateIcon/") + state));
    }
}

void BattleKibboInfoBar::SetPartyActive(bool value) { ShowChild(*this, "PartyBar", value); }

// NONE and NOT_CAUGHT match neither icon, so both hide the two of them. A bar that lacks an icon
// is left without it.
void BattleKibboInfoBar::SetCaughtIndicator(eCaughtIndicatorType indicatorType, bool withPopAnim) {
    const std::pair<const char*, eCaughtIndicatorType> icons[] = {{"ChipIcons/Caught", eCaughtIndicatorType::CAUGHT},
                                                                  {"ChipIcons/Owned", eCaughtIndicatorType::OWNED}};
    for (const auto& [path, type] : icons) {
        SceneObject* icon = object().Find(path);
        if (!icon) continue;
        icon->SetActive(type == indicatorType);
        icon->transform().SetLocalScale(glm::vec3(withPopAnim ? 0 : 1));
        if (withPopAnim) ScaleTo(*icon, 1, .3f).SetEase(Ease::OutBack);
    }
}

void BattleKibboInfoBar::SetBackground(int division) {
    // Without sprites the upper limit below would be -1, under the lower one, which std::clamp
    // doesn't allow.
    if (backgroundSprites.empty()) return;
    // Divisions count from 1. With three sprites, division 1 takes index 0, and division 5 takes
    // the last, index 2.
    const int index = std::clamp(division - 1, 0, static_cast<int>(backgroundSprites.size()) - 1);
    FindChild<Image>(*this, "Background")->SetSprite(backgroundSprites[static_cast<std::size_t>(index)]);
}

void BattleKibboInfoBar::SetName(const std::string& name) { SetChildText(*this, "UpperBar/NameLabel", name); }

void BattleKibboInfoBar::SetXPTarget(int from, int to, int xp) {
    _levelBar->SetXPTarget(static_cast<float>(from), static_cast<float>(to), xp);
}

void BattleKibboInfoBar::SetStatusBar(const std::shared_ptr<KibboData>& kibboData, bool withAnim) {
    _statusBar->SetUp(kibboData, withAnim);
}

// ---- Coming and going

float BattleKibboInfoBar::outPositionX() const {
    // With a canvas 1920 wide this is -(960 + 900) = -1860 on the left and 1860 on the right.
    return -(App::states->mainCanvasWidth() / 2 + _kRelativeOutPositionX) * static_cast<float>(moveDirection);
}

void BattleKibboInfoBar::SetPositionX(float x) {
    // A slide still running would overwrite the new x in the next frame. The lift may go on, since
    // y is kept as it is.
    _slide.Kill();
    object().transform().SetAnchoredPosition({x, object().transform().anchoredPosition().y});
}

void BattleKibboInfoBar::SetPositionDownY() {
    _lift.Kill();
    object().transform().SetAnchoredPosition(
        {object().transform().anchoredPosition().x, _startingPositionY - _kDownPositionY});
}

// Slides from wherever the bar is now, so for an entrance from outside SetPositionOut has to come
// first.
Steps BattleKibboInfoBar::TweenInCo() {
    _slide.Kill();
    _slide = MoveAnchoredTo(object(), Axis::X, inPositionX(), _kInOutDuration);
    co_await _slide.Done();
}

Steps BattleKibboInfoBar::TweenOutCo() {
    _slide.Kill();
    _slide = MoveAnchoredTo(object(), Axis::X, outPositionX(), _kInOutDuration);
    co_await _slide.Done();
}

// Returns at once while the bar is still moving; there is nothing to await here, unlike with the
// slides.
void BattleKibboInfoBar::MoveToY(float y) {
    _lift.Kill();
    _lift = MoveAnchoredTo(object(), Axis::Y, y, _kUpDownDuration);
}
