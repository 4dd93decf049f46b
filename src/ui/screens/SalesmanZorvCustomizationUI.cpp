/*
 * Lists the salesman's avatars, shows the chosen one beaming in, and offers to use or buy it.
 * SetUp makes a row for each offer and selects the worn one. A selection stores its id, and the
 * buttons, the spoken line and the animation all follow from the offer found by that id. Pressed
 * buttons only raise events. The owner does the work, framing it with SetWaiting and SetReady, and
 * hands the new states to Refresh.
 */
#include "ui/screens/SalesmanZorvCustomizationUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/SecretPicture.h"
#include "ui/lists/ScrollMenu.h"

REGISTER_COMPONENT(SalesmanZorvCustomizationUI);

void SalesmanZorvCustomizationUI::Describe(ComponentType& type) {
    type.Field("cell", &SalesmanZorvCustomizationUI::_cell);
}

void SalesmanZorvCustomizationUI::LateAwake() {
    _avatarMenu = &Part<ScrollMenu>("AvatarMenu");
    _mainMenu = &Part<MenuBase>("MenuBar/MainMenu");
    _dialogue = &Part<MenuDialogue>("MenuBar/Dialogue");
    _hologramImg = &Part<Image>("HologramSprite");
    _avatarImg = &Part<Image>("AvatarSprite");
    _avatarOverlayImg = &Part<Image>("AvatarSprite/Overlay");
    // Kept from before any avatar is shown, so that AnimateAvatarCo can give the overlay its own
    // colour again.
    _defaultAvatarOverlayColor = _avatarOverlayImg->color;
}

void SalesmanZorvCustomizationUI::AddEvents() {
    Listen(_avatarMenu->SelectedEvent, &SalesmanZorvCustomizationUI::CellSelectedHandler);
    Listen(_mainMenu->BtnPressedEvent, &SalesmanZorvCustomizationUI::MainMenuBtnPressedHandler);
}

void SalesmanZorvCustomizationUI::SetLabels() {
    Part<Label>("Title/Label").SetText(TextDefs::SALESMAN_ZORV_BTN_CUSTOMIZATION());
    _mainMenu->SetBtnTitle(0, ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_BTN_USE()));
    _mainMenu->SetBtnTitle(1, ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_BTN_BUY()));
    _dialogue->SetText(ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_DIAL()));
}

void SalesmanZorvCustomizationUI::SetUp(std::vector<AvatarOffer> avatars) {
    _avatars = std::move(avatars);
    _avatarMenu->SetUp(1, false, _kAvatarMenuPaddingTop, _kAvatarMenuPaddingBottom, _kAvatarMenuCellGap, false);
    for (const AvatarOffer& avatar : _avatars) {
        auto& cell = _avatarMenu->AddNewCell<SalesmanZorvAvatarCell>(_cell);
        cell.SetUp(avatar.id, avatar.state, avatar.name, avatar.currency, avatar.cost, avatar.assetID);
        cell.SetAsActive(avatar.isWorn);
    }
    _mainMenu->SetPositionIn();
    // Neither button makes sense until an avatar is chosen. If none is worn, both stay hidden
    // until the player picks a row.
    _mainMenu->SetBtnVisible(0, false);
    _mainMenu->SetBtnVisible(1, false);
    const auto worn = std::ranges::find(_avatars, true, &AvatarOffer::isWorn);
    if (worn != _avatars.end()) _avatarMenu->TrySelectCellWithID(worn->id);
    // Raised only after the worn avatar was selected, as opening the wardrobe is not a choice of
    // the player's that deserves a sound.
    _sfxEnabled = true;
    // Set after the selection, whose handler says the avatar's own line, so that the greeting is
    // what stands at the start.
    _dialogue->SetText(ToText(TextDefs::SALESMAN_ZORV_CUSTOMIZE_DIAL()));
}

void SalesmanZorvCustomizationUI::Refresh(std::vector<AvatarOffer> avatars) {
    _avatars = std::move(avatars);
    for (const AvatarOffer& avatar : _avatars) {
        // Rows are matched by id and none are added. An offer without a row of the right kind is
        // passed over.
        auto* cell = dynamic_cast<SalesmanZorvAvatarCell*>(_avatarMenu->GetCellForID(avatar.id));
        if (!cell) continue;
        cell->SetAvatarCellState(avatar.state);
        cell->SetAsActive(avatar.isWorn);
    }
    // Comes last because it reads the new states: an avatar that went from UNLOCKED to OWNED
    // trades its buy button for the use button.
    RefreshButtons();
}

void SalesmanZorvCustomizationUI::Say(const std::string& line) { _dialogue->TweenText(line); }

void SalesmanZorvCustomizationUI::SetWaiting(const std::string& line) {
    // Input stays off until SetReady, so each wait has to end with that call, also when the
    // request failed.
    ActivateInput(false);
    Start(_mainMenu->TweenOut());
    Say(line);
}

void SalesmanZorvCustomizationUI::SetReady() {
    ActivateInput(true);
    Start(_mainMenu->TweenIn());
}

// ---- The chosen avatar

const AvatarOffer* SalesmanZorvCustomizationUI::Selected() const {
    const auto found = std::ranges::find(_avatars, selectedAvatarID, &AvatarOffer::id);
    return found == _avatars.end() ? nullptr : &*found;
}

void SalesmanZorvCustomizationUI::CellSelectedHandler(CellBase& cell, int) {
    // Must come first, since Selected and RefreshButtons both go by this id.
    selectedAvatarID = cell.id();
    const AvatarOffer& avatar = *Selected();
    RefreshButtons();
    Say(avatar.line);
    // Both runs would switch the same three images, so the earlier one has to end before the next
    // begins.
    _animateAvatarCo.Stop();
    _animateAvatarCo = Start(AnimateAvatarCo(avatar.assetID, avatar.state == eAvatarCellState::LOCKED));
}

void SalesmanZorvCustomizationUI::RefreshButtons() {
    const AvatarOffer* avatar = Selected();
    // At most one of the two buttons shows: use for an owned avatar, buy for an unlocked one. A
    // locked or worn avatar gets neither.
    _mainMenu->SetBtnVisible(0, avatar && !avatar->isWorn && avatar->state == eAvatarCellState::OWNED);
    _mainMenu->SetBtnVisible(1, avatar && !avatar->isWorn && avatar->state == eAvatarCellState::UNLOCKED);
}

void SalesmanZorvCustomizationUI::MainMenuBtnPressedHandler(int index) {
    if (index == 0) UseEvent(selectedAvatarID);
    if (index == 1) BuyEvent(selectedAvatarID);
    if (index == 2) BackEvent();
}

// The id is a copy, because Refresh may replace the offers while the animation is waiting.
Steps SalesmanZorvCustomizationUI::AnimateAvatarCo(std::string assetID, bool locked) {
    if (_sfxEnabled) App::sound->PlaySFX(AudioDefs::SFX_CRAFT_USE_ITEM, AudioDefs::SFX_CRAFT_USE_ITEM_V);
    const auto picture = App::assetBundle->LoadSprite(assetID, eSpriteAssetType::FRONT, eMood::GLAD);
    for (const auto& image : {_avatarImg, _avatarOverlayImg}) {
        image->SetSprite(picture);
        image->SetNativeSize();
        // Both pictures stay hidden while the hologram plays, and come on one after the other
        // below.
        image->SetEnabled(false);
    }
    for (const auto& image : {_avatarImg, _hologramImg, _avatarOverlayImg}) {
        if (locked) KeepSecret(*image);
        else Reveal(*image);
    }
    // Comes after Reveal, so that the remembered colour is the one that counts.
    if (!locked) _avatarOverlayImg->color = _defaultAvatarOverlayColor;

    SceneObject& hologram = _hologramImg->object();
    hologram.SetActive(true);
    // A tween left from the selection before would fight with the scale set next.
    KillTweens(&hologram);
    // The beam starts narrow and tall and takes .1 seconds to reach full size. The overlay then
    // flashes for another .1 before the avatar itself appears.
    hologram.transform().SetLocalScale({.4f, 1.25f, 1});
    co_await ScaleTo(hologram, 1, .1f).Done();

    _hologramImg->object().SetActive(false);
    _avatarOverlayImg->SetEnabled(true);
    co_await Seconds(.1f);
    _avatarOverlayImg->SetEnabled(false);
    _avatarImg->SetEnabled(true);
}
