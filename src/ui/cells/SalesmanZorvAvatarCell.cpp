/*
 * Shows a costume for sale and keeps its bars, icon and background in step with its state. SetUp
 * writes the texts and then lets SetAvatarCellState choose which bars show. SetUsed, SetEnabled
 * and SetSelect each call the base first and ShowAsOwned after it, so that the background of an
 * owned costume has the last word.
 */
#include "ui/cells/SalesmanZorvAvatarCell.h"

#include "content/text/TextDefs.h"
#include "engine/templates/ComponentType.h"
#include "ui/AssetIcon.h"
#include "ui/Child.h"
#include "ui/SecretPicture.h"

REGISTER_COMPONENT(SalesmanZorvAvatarCell);

void SalesmanZorvAvatarCell::Describe(ComponentType& type) {
    CellBase::Describe(type);
    type.Field("ownedSpr", &SalesmanZorvAvatarCell::owenedSpr);
}

void SalesmanZorvAvatarCell::OnCreate() {
    CellBase::OnCreate();
    // Draws the bar from the stored flag, so a SetAsActive made before the cell was created still
    // counts.
    SetAsActive(_isActive);
}

void SalesmanZorvAvatarCell::SetUp(const std::string& id, eAvatarCellState avatarCellState,
                                   const std::optional<std::string>& name, eCurrencyType currency, int cost,
                                   const std::string& assetID) {
    CellBase::SetUp(id);
    SetChildText(*this, "OwnedBar/Label", TextDefs::SALESMAN_ZORV_CUSTOMIZE_OWNED());
    SetChildText(*this, "LockedBar/Label", TextDefs::SALESMAN_ZORV_CUSTOMIZE_LOCKED());
    SetChildText(*this, "ActiveBar/Label", TextDefs::SALESMAN_ZORV_CUSTOMIZE_ACTIVE());
    // A cost of 0 or less reads as free, and the two lines below then hide both the coin and the
    // coupon.
    SetChildText(*this, "CostBar/Label",
                 cost > 0 ? std::to_string(cost) : TextDefs::SALESMAN_ZORV_CUSTOMIZE_FREE());
    ShowChild(*this, "CostBar/Coin", cost > 0 && currency == eCurrencyType::COIN);
    ShowChild(*this, "CostBar/Coupon", cost > 0 && currency == eCurrencyType::COUPON);
    SetChildText(*this, "NameLabel", name);
    SetChildIcon(*this, "Icon", assetID);
    // Has to come after the name and the icon: for a locked costume it replaces the one and keeps
    // the other secret, and a name written later would give it away.
    SetAvatarCellState(avatarCellState);
    SetUsed(true);
}

void SalesmanZorvAvatarCell::SetAvatarCellState(eAvatarCellState avatarCellstate) {
    _avatarCellState = avatarCellstate;
    const bool isLocked = avatarCellstate == eAvatarCellState::LOCKED;
    ShowChild(*this, "OwnedBar", avatarCellstate == eAvatarCellState::OWNED);
    ShowChild(*this, "CostBar", avatarCellstate == eAvatarCellState::UNLOCKED);
    ShowChild(*this, "LockedBar", isLocked);
    auto& icon = *FindChild<Image>(*this, "Icon");
    if (isLocked) KeepSecret(icon);
    else Reveal(icon);
    if (isLocked) SetChildText(*this, "NameLabel", TextDefs::SALESMAN_ZORV_CUSTOMIZE_UNKOWN());
    ShowAsOwned();
}

void SalesmanZorvAvatarCell::SetAsActive(bool value) {
    _isActive = value;
    ShowChild(*this, "ActiveBar", value);
}

// Unless it is selected, a costume of the player's keeps a background of its own.
void SalesmanZorvAvatarCell::ShowAsOwned() {
    if (state() == eScrollMenuCellState::UNSELECTED && _avatarCellState == eAvatarCellState::OWNED)
        SetBackground(owenedSpr);
}

void SalesmanZorvAvatarCell::SetUsed(bool value) {
    CellBase::SetUsed(value);
    ShowAsOwned();
}
void SalesmanZorvAvatarCell::SetEnabled(bool value) {
    CellBase::SetEnabled(value);
    ShowAsOwned();
}
void SalesmanZorvAvatarCell::SetSelect(bool value) {
    CellBase::SetSelect(value);
    ShowAsOwned();
}
