/*
 * Shows a cell's state by its background sprite and, if set, by a sideways step. SetUsed,
 * SetEnabled and SetSelect each choose a state and a sprite and pass them to Show, which stores
 * the one and draws the other. They call Init first because the default sprite is read from the
 * image itself.
 */
#include "ui/lists/CellBase.h"

#include "engine/core/SceneObject.h"
#include "engine/resources/Resources.h"
#include "engine/templates/ComponentType.h"
#include "ui/Child.h"

REGISTER_COMPONENT(CellBase);

void CellBase::Describe(ComponentType& type) {
    type.Field("unusedSpr", &CellBase::unusedSpr);
    type.Field("disabledSpr", &CellBase::disabledSpr);
    type.Field("selectedSpr", &CellBase::selectedSpr);
    type.Field("backgroundImage", &CellBase::_backgroundImage);
    type.Field("selectedShift", &CellBase::_selectedShift);
    type.Field("greyOut", &CellBase::_shouldGreyOutFromRestrictions);
    type.Handler("SelectedHandler", &CellBase::SelectedHandler);
}

void CellBase::Init() {
    // Only the first call does the work. A later one could find a sprite that Show has put there
    // and take it for the default.
    if (std::exchange(_isInit, true)) return;
    _btn = object().Get<Button>();
    if (!_backgroundImage) _backgroundImage = FindChild<Image>(*this, backgroundSprLocation());
    if (!_backgroundImage) throw std::logic_error(object().name() + " has no background image");
    _defaultSpr = _backgroundImage->sprite;
    _vacancy = FindChild<Image>(*this, "Vacancy");
}

void CellBase::ShowVacancy(bool isVacant) {
    if (!_vacancy) return;
    constexpr int kPictures = 4;
    // Pictures repeat along the row: sibling 0 gets "1", 3 gets "4" and 4 gets "1" again.
    const std::string number = std::to_string(1 + object().siblingIndex() % kPictures);
    if (isVacant) _vacancy->SetSprite(Resources::GetSprite("UI/Vacancies/" + number));
    _vacancy->object().SetActive(isVacant);
}

void CellBase::SetBackground(std::shared_ptr<const Sprite> sprite) {
    Init();
    // Only the default look is replaced, so a selected cell keeps its own sprite. The stored state
    // doesn't change.
    if (_shouldGreyOutFromRestrictions && sprite == _defaultSpr) sprite = disabledSpr;
    _backgroundImage->SetSprite(std::move(sprite));
}

void CellBase::Show(eScrollMenuCellState state, const std::shared_ptr<const Sprite>& sprite) {
    _state = state;
    SetBackground(sprite);
    // Without a shift the cell's position is left alone; otherwise x goes back to 0 in every state
    // but SELECTED.
    if (_selectedShift == 0) return;
    Transform& place = object().transform();
    const float x = state == eScrollMenuCellState::SELECTED ? _selectedShift : 0;
    place.SetAnchoredPosition({x, place.anchoredPosition().y});
}

void CellBase::SetUsed(bool value) {
    Init();
    Show(value ? eScrollMenuCellState::UNSELECTED : eScrollMenuCellState::UNUSED, value ? _defaultSpr : unusedSpr);
    if (_btn) _btn->SetInteractable(value);
    ShowVacancy(!value);
}

void CellBase::SetEnabled(bool value) {
    Init();
    // The button isn't touched here. A press still arrives, and BaseScrollMenu turns it down
    // because of the DISABLED state.
    Show(value ? eScrollMenuCellState::UNSELECTED : eScrollMenuCellState::DISABLED, value ? _defaultSpr : disabledSpr);
}

void CellBase::SetSelect(bool value) {
    Init();
    // A cell without an id has nothing to select, so it becomes an unused row whatever the value.
    if (_id.empty()) return SetUsed(false);
    Show(value ? eScrollMenuCellState::SELECTED : eScrollMenuCellState::UNSELECTED, value ? selectedSpr : _defaultSpr);
}
