/*
 * Shows the avatars as a list of cells and beams the selected one into view. A selection sets
 * selectedAvatarID, from which the buttons, the dialogue and the animation are all derived,
 * together with the player's profile. The screen does not change the profile: it sends the
 * selected ID out with UseEvent or BuyEvent, and the owner reports back through SetOwned and
 * AvatarSet. The lock is tested before ownership throughout, so cells, buttons and dialogue agree.
 */
#include "campaign/shops/SalesmanZorvCustomizationUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/PlayerAvatarDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/cells/SalesmanZorvAvatarCell.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(SalesmanZorvCustomizationUI);

void SalesmanZorvCustomizationUI::LateAwake() {
    _avatarMenu = &Part<ScrollMenu>("AvatarMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _hologramImg = &Part<Image>("HologramSprite");
    _avatarImg = &Part<Image>("AvatarSprite");
    _avatarOverlayImg = &Part<Image>("AvatarSprite/Overlay");
    // Remembered here because a locked avatar turns the overlay black, and AnimateAvatarCo needs
    // the original colour for the next one that is not locked.
    _defaultAvatarOverlayColor = _avatarOverlayImg->color;
}

void SalesmanZorvCustomizationUI::AddEvents() {
    _avatarMenu->SelectedEvent.Add(this, &SalesmanZorvCustomizationUI::CellSelectedHandler);
    _mainMenu->BtnPressedEvent.Add(this, &SalesmanZorvCustomizationUI::MainMenuBtnPressedHandler);
}

void SalesmanZorvCustomizationUI::SetLabels() {
    Part<Label>("Title/Label").SetText(TextDefs::SALESMAN_ZORV_BTN_CUSTOMIZATION());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_BTN_USE()));
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_BTN_BUY()));
    _dialogue->SetText(ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_DIAL()));
}

void SalesmanZorvCustomizationUI::SetUp() {
    _avatarMenu->SetUp(1, false, _kAvatarMenuPaddingTop, _kAvatarMenuPaddingBottom, _kAvatarMenuCellGap, false);
    for (const auto& id : PlayerAvatarDefs::OrderAvatarsByOwnership(PlayerAvatarDefs::GetIDs({}))) AddCell(id);
    _mainMenu->SetPositionIn();
    // Neither button makes sense without a selection. RefreshForSelectedAvatarID later shows one
    // of them at most.
    _mainMenu->SetBtnVisible(0, false);
    _mainMenu->SetBtnVisible(1, false);
    _avatarMenu->TrySelectCellWithID(PlayerDefs::AvatarID());
    // Raised after the opening selection, since AnimateAvatarCo plays its sound only once this is
    // set.
    _sfxEnabled = true;
    // Set after the selection so that the greeting replaces any line the selection has started.
    _dialogue->SetText(ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_DIAL()));
}

void SalesmanZorvCustomizationUI::AddCell(const std::string& id) {
    const bool isLocked = PlayerAvatarDefs::IsAvatarLockedForCouncilLevel(id, PlayerDefs::DefeatedCouncilMembers());
    // A lock hides ownership: an owned avatar whose council requirement is not met appears as
    // LOCKED.
    const bool isOwned = !isLocked && PlayerDefs::IsAvatarOwned(id);
    const int cost = PlayerAvatarDefs::Cost(id);
    if (!isLocked && !isOwned && cost < 0) return;  // not on offer
    auto& cell = _avatarMenu->AddNewCell<SalesmanZorvAvatarCell>("UI/Campaign/Menu/Cells/SalesmanZorvAvatarCell");
    cell.SetUp(id, isLocked ? eAvatarCellState::LOCKED : isOwned ? eAvatarCellState::OWNED : eAvatarCellState::UNLOCKED,
               PlayerAvatarDefs::Name(id), PlayerAvatarDefs::CurrencyType(id), cost, PlayerAvatarDefs::AssetID(id));
    // Goes by picture, so avatars that share an asset are marked together.
    cell.SetAsActive(PlayerDefs::AssetID() == PlayerAvatarDefs::AssetID(id));
}

void SalesmanZorvCustomizationUI::CellSelectedHandler(CellBase& cell, int) {
    selectedAvatarID = cell.id();
    RefreshForSelectedAvatarID();
    // The previous run has to end first, as both would be switching the same images on and off.
    _animateAvatarCo.Stop();
    const bool isLocked =
        PlayerAvatarDefs::IsAvatarLockedForCouncilLevel(selectedAvatarID, PlayerDefs::DefeatedCouncilMembers());
    _animateAvatarCo = Start(AnimateAvatarCo(selectedAvatarID, isLocked));
}

// 0 is use and 1 is buy, as titled in SetLabels, and 2 is back. The first two send
// selectedAvatarID along, and SetUp keeps them hidden until there is one.
void SalesmanZorvCustomizationUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) UseEvent(selectedAvatarID);
    if (index == 1) BuyEvent(selectedAvatarID);
    if (index == 2) BackEvent();
}

// ---- The chosen avatar

void SalesmanZorvCustomizationUI::RefreshForSelectedAvatarID() {
    const bool isLocked =
        PlayerAvatarDefs::IsAvatarLockedForCouncilLevel(selectedAvatarID, PlayerDefs::DefeatedCouncilMembers());
    // A locked avatar or the current one gets neither button. For the others ownership decides: an
    // owned avatar shows button 0, one still to be bought shows button 1.
    const bool isChoice = !isLocked && selectedAvatarID != PlayerDefs::AvatarID();
    const bool isOwned = PlayerDefs::IsAvatarOwned(selectedAvatarID);
    _mainMenu->SetBtnVisible(0, isChoice && isOwned);
    _mainMenu->SetBtnVisible(1, isChoice && !isOwned);
    _dialogue->TweenText(DialogueForSelectedAvatar());
}

// The first condition that holds picks the line: locked, current, owned, then for sale. A council
// requirement of 1 uses the singular text, while 4 is formatted into the plural one.
std::string SalesmanZorvCustomizationUI::DialogueForSelectedAvatar() const {
    const std::string& id = selectedAvatarID;
    if (PlayerAvatarDefs::IsAvatarLockedForCouncilLevel(id, PlayerDefs::DefeatedCouncilMembers())) {
        const int members = PlayerAvatarDefs::CouncilRequirement(id);
        return members == 1 ? ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_DIAL())
                            : Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_LOCKED_SELECTED_PLUR_DIAL(), members);
    }
    if (id == PlayerDefs::AvatarID()) return ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_CURRENT_SELECTED_DIAL());
    const auto name = PlayerAvatarDefs::Name(id);
    if (PlayerDefs::IsAvatarOwned(id)) return Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_OWNED_SELECTED_DIAL(), name);
    return Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_BUY_SELECTED_COIN_DIAL(), name, 0);
}

// The avatar must have a cell in the menu, because the result is dereferenced unchecked, and a
// cell of another type makes the cast throw. Only the cell changes here; the buttons follow with
// AvatarSet or the next selection.
void SalesmanZorvCustomizationUI::SetOwned(const std::string& avatarID) {
    dynamic_cast<SalesmanZorvAvatarCell&>(*_avatarMenu->GetCellForID(avatarID))
        .SetAvatarCellState(eAvatarCellState::OWNED);
}

// Call it once the profile holds the new avatar: the refresh compares the selection with
// PlayerDefs::AvatarID() to decide whether the buttons go away.
void SalesmanZorvCustomizationUI::AvatarSet(const std::string& avatarID) {
    for (const auto& cell : _avatarMenu->GetCellListCopy()) {
        dynamic_cast<SalesmanZorvAvatarCell&>(*cell).SetAsActive(cell->id() == avatarID);
    }
    RefreshForSelectedAvatarID();
    // Comes last, because the refresh above has just started the selected avatar's ordinary line.
    _dialogue->TweenText(Format(TextDefs::SALESMAN_ZORV_CUSTOMIZE_USED(), PlayerAvatarDefs::Name(avatarID)));
}

// Holds its own copy of the ID, since selectedAvatarID can change while the animation is still
// waiting.
Steps SalesmanZorvCustomizationUI::AnimateAvatarCo(std::string toAvatarId, bool locked) {
    if (_sfxEnabled) App::sound->PlaySFX(AudioDefs::SFX_CRAFT_USE_ITEM, AudioDefs::SFX_CRAFT_USE_ITEM_V);
    const auto picture =
        App::assetBundle->LoadSprite(PlayerAvatarDefs::AssetID(toAvatarId), eSpriteAssetType::FRONT, eMood::GLAD);
    // Avatar and overlay both start out disabled, which also clears away whatever an interrupted
    // run left visible.
    for (const auto& image : {_avatarImg, _avatarOverlayImg}) {
        image->SetSprite(picture);
        image->SetNativeSize();
        image->SetEnabled(false);
    }
    // Black turns a locked avatar into a silhouette. White leaves the picture's own colours as
    // they are.
    _avatarImg->color = _hologramImg->color = locked ? Color::Black : Color::White;
    _avatarOverlayImg->color = locked ? Color::Black : _defaultAvatarOverlayColor;

    SceneObject& hologram = _hologramImg->object();
    hologram.SetActive(true);
    // A run stopped halfway can leave its scale tween behind, which would pull against the new
    // one.
    KillTweens(&hologram);
    // The beam starts narrow and tall, at 0.4 by 1.25, and settles to full size within 0.1
    // seconds.
    hologram.transform().SetLocalScale({.4f, 1.25f, 1});
    co_await ScaleTo(hologram, 1, .1f).Done();

    // The overlay stands in for the beam for another 0.1 seconds before the avatar itself appears,
    // about 0.2 seconds after the start.
    _hologramImg->object().SetActive(false);
    _avatarOverlayImg->SetEnabled(true);
    co_await Seconds(.1f);
    _avatarOverlayImg->SetEnabled(false);
    _avatarImg->SetEnabled(true);
}
