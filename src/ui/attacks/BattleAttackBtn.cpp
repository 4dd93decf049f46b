/*
 * Dresses a menu button for one attack and opens a popup with its values during a long press.
 * SetUp keeps a copy of the display info, and GreyIfUsedUp, attackName and the popup all read that
 * copy, so SetUp comes first. The popup is closed through ClosePopup when the press ends, the
 * pointer leaves or the button is disabled, whichever happens first.
 */
#include "ui/attacks/BattleAttackBtn.h"

#include "app/UIBase.h"
#include "content/text/LocalNumbers.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"
#include "ui/attacks/AttackStatPopup.h"
#include "ui/kibbo/KibboElementImage.h"

REGISTER_COMPONENT(BattleAttackBtn);

void BattleAttackBtn::Describe(ComponentType& type) {
    MenuBtnBase::Describe(type);
    type.Field("upSprites", &BattleAttackBtn::_upSprites);
    type.Field("downSprites", &BattleAttackBtn::_downSprites);
    type.Field("textColors", &BattleAttackBtn::_textColors);
}

void BattleAttackBtn::SetUp(const AttackDisplayInfo& displayInfo, bool showRemainingPP) {
    _displayInfo = displayInfo;
    SetTitle(ToText(displayInfo.name));
    // The category's number is the index into all three lists from the template, so their order
    // must follow the enum; at() throws if a list is too short.
    const auto look = static_cast<std::size_t>(displayInfo.catagory);
    _availableSprite = _upSprites.at(look);
    _btn->pressedSprite = _downSprites.at(look);
    // A disabled button only remembers the new sprite and keeps the one it shows.
    if (_isEnabled) ShowSprite(_availableSprite);
    _titleLabel->color = _availableTitle = _textColors.at(look);

    const std::string uses = ToText(TextDefs::KIBBO_STAT_PP());
    // With 3 of 10 uses left, this reads "3/10" after the word for uses, or just the maximum of 10
    // when the remaining uses don't matter.
    SetChildText(*this, "Face/PPBar/Label",
                 showRemainingPP ? Format("{0} {1}/{2}", uses, displayInfo.remainingPP, displayInfo.maxPP)
                                 : Joined(Heading(uses), std::to_string(displayInfo.maxPP)));
    ShowChild(*this, "Face/ElementBar", !displayInfo.element.empty());
    FindChild<KibboElementImage>(*this, "Face/ElementBar/Icon")
        ->SetUp(displayInfo.element, eElementImageSize::SMALL, true);
}

void BattleAttackBtn::GreyIfUsedUp() {
    if (_displayInfo.remainingPP > 0) return;
    // The pressed sprite is replaced too, or a press would bring back the category's colour. The
    // next SetUp sets it again.
    _btn->pressedSprite = unavailableSprite;
    ShowAvailable(false);
}

// An empty slot shows nothing.
void BattleAttackBtn::SetEnabled(bool isEnabled) {
    MenuBtnBase::SetEnabled(isEnabled);
    ShowChild(*this, "Face", isEnabled);
}

void BattleAttackBtn::LongPressStarted() {
    MenuBtnBase::LongPressStarted();
    const std::string popup = AttackPanel::TemplateFor("AttackStatPopup", _displayInfo.catagory);
    _statPopup = UI::Instantiate(popup, &object())->Get<AttackStatPopup>();
    // Moves the popup up by half the button's height, so by 40 for a height of 80.
    _statPopup->object().transform().SetAnchoredPosition({0, object().transform().size().y / 2});
    _statPopup->SetUp(_displayInfo);
    _statPopup->TweenIn();
}

void BattleAttackBtn::LongPressEnded() {
    MenuBtnBase::LongPressEnded();
    ClosePopup();
}

void BattleAttackBtn::OnPointerExit(const PointerEvent& event) {
    MenuBtnBase::OnPointerExit(event);
    ClosePopup();
}

void BattleAttackBtn::ClosePopup() {
    // The reference is emptied before the popup shrinks, so a second call, as when the pointer
    // leaves after the press has ended, finds nothing to close.
    if (const auto popup = std::exchange(_statPopup, nullptr)) popup->TweenOut(true);
}
