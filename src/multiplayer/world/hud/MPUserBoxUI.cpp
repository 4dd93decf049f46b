#include "multiplayer/world/hud/MPUserBoxUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"

REGISTER_COMPONENT(MPUserBoxUI);

void MPUserBoxUI::Describe(ComponentType& type) {
    type.Field("characterNameLabel", &MPUserBoxUI::_characterNameLabel);
    type.Field("character", &MPUserBoxUI::_character);
    type.Field("kibboIcons", &MPUserBoxUI::_kibboIcons);
    type.Field("battleButton", &MPUserBoxUI::_battleButton);
    type.Field("battleButtonText", &MPUserBoxUI::_battleButtonText);
    type.Field("addFriendButton", &MPUserBoxUI::_addFriendButton);
    type.Field("addFriendButtonText", &MPUserBoxUI::_addFriendButtonText);
    type.Field("profanityBtn", &MPUserBoxUI::_profanityBtn);
    type.Handler("BattlePressedHandler", &MPUserBoxUI::BattlePressedHandler);
    type.Handler("AddFriendPressedHandler", &MPUserBoxUI::AddFriendPressedHandler);
    type.Handler("ClosePressedHandler", &MPUserBoxUI::ClosePressedHandler);
    type.Handler("ReportPressedHandler", &MPUserBoxUI::ReportPressedHandler);
}

void MPUserBoxUI::OnCreate() {
    BaseLocalizationUI::OnCreate();
    SetLabels();
}

void MPUserBoxUI::SetLabels() {
    _battleButtonText->SetText(MPTextDefs::MP_USER_BOX_BATTLE_BTN());
    _addFriendButtonText->SetText(MPTextDefs::MP_USER_BOX_ADD_FRIEND_BTN());
}

void MPUserBoxUI::SetStateDefault(const User& user) {
    userData = user;
    object().SetActive(true);
    SetLabels();
    _characterNameLabel->SetText(user->username);
    _character->SetSprite(App::assetBundle->LoadSprite(user->assetId, eSpriteAssetType::FRONT_FLIPPED));
    _addFriendButton->object().SetActive(user->type == eMPOpponentType::USER);  // bots have no time for friends
    _profanityBtn->SetActive(user->type == eMPOpponentType::USER);
    ShowParty();
    RefreshUserStateChanged();
    Start(SlideIn());
    StartedEvent();
}

void MPUserBoxUI::ShowParty() {
    const MPKibboList party = userData->GetAllPartyKibboDatas();
    std::size_t place = 0;
    for (const auto& slot : _kibboIcons->children()) {
        const auto kibbo = place < party.size() ? party[place] : nullptr;
        slot->SetActive(kibbo != nullptr);
        if (kibbo) {
            slot->Get<Image>()->SetSprite(
                App::assetBundle->LoadSprite(MPKibboDefs::AssetID(kibbo->id), eSpriteAssetType::ICON));
        }
        ++place;
    }
}

void MPUserBoxUI::RefreshUserStateChanged() { _battleButton->SetInteractable(userData->state != eMPOpponentState::BATTLE); }

void MPUserBoxUI::RefreshUserLeft() {
    _battleButton->SetInteractable(false);
    _battleButtonText->SetText(MPTextDefs::MP_USER_BOX_LEFT_BTN());
}

void MPUserBoxUI::SetPositionOut() {
    userData = nullptr;
    object().transform().SetAnchoredPosition({0, _kOutPositionY});
    object().SetActive(false);
}

Steps MPUserBoxUI::SlideIn() {
    StopOtherSteps();
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), {0, _kInPositionY}, _kInOutDuration).Done();
}

Steps MPUserBoxUI::SlideOut() {
    StopOtherSteps();
    KillTweens(&object());
    _battleButton->SetInteractable(false);
    co_await MoveAnchoredTo(object(), {0, _kOutPositionY}, _kInOutDuration).Done();
    FinishedEvent();
    SetPositionOut();
}
