/*
 * Shows another player in a box that offers a battle and friendship, or lets one answer an
 * invitation. SetStateDefault and SetStateBattleInviteReceived open it, and exactly one of
 * userData and battleInviteData is then set to tell the other methods whom it concerns. Presses on
 * battle and report go out as events, and outcomes come back through the SetState methods, which
 * look at state so that a late answer leaves a closed box alone. _battleRequestEnabled and
 * _addFriendEnabled remember which offers are used up until SetStateDefault renews them.
 */
#include "multiplayer/world/hud/MPUserBoxUI.h"

#include "app/App.h"
#include "app/AssetBundleController.h"
#include "app/Spinner.h"
#include "content/multiplayer/MPKibboDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Engine.h"
#include "engine/core/Format.h"
#include "engine/core/Tween.h"
#include "engine/templates/ComponentType.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "net/NetworkController.h"
#include "net/NetworkFriendAPI.h"

REGISTER_COMPONENT(MPUserBoxUI);

void MPUserBoxUI::Describe(ComponentType& type) {
    type.Field("label", &MPUserBoxUI::_label);
    type.Field("characterNameLabel", &MPUserBoxUI::_characterNameLabel);
    type.Field("character", &MPUserBoxUI::_character);
    type.Field("kibboIcons", &MPUserBoxUI::_kibboIcons);
    type.Field("waitingWheel", &MPUserBoxUI::_waitingWheel);
    type.Field("profanityBtn", &MPUserBoxUI::_profanityBtn);
    type.Field("battleButton", &MPUserBoxUI::_battleButton);
    type.Field("battleButtonText", &MPUserBoxUI::_battleButtonText);
    type.Field("addFriendButton", &MPUserBoxUI::_addFriendButton);
    type.Field("addFriendButtonText", &MPUserBoxUI::_addFriendButtonText);
    type.Field("battleInviteReplyButton", &MPUserBoxUI::_battleInviteReplyButton);
    type.Field("battleInviteReplyButtonText", &MPUserBoxUI::_battleInviteReplyButtonText);
    type.Handler("BattlePressedHandler", &MPUserBoxUI::BattlePressedHandler);
    type.Handler("AddFriendPressedHandler", &MPUserBoxUI::AddFriendPressedHandler);
    type.Handler("AcceptPressedHandler", &MPUserBoxUI::AcceptPressedHandler);
    type.Handler("CloseButtonPressedHandler", &MPUserBoxUI::CloseButtonPressedHandler);
    type.Handler("ReportPressedHandler", &MPUserBoxUI::ReportPressedHandler);
}

// ---- Whom it shows

void MPUserBoxUI::SetStateDefault(const User& user) {
    state = eUserBoxState::DEFAULT;
    battleInviteData.reset();
    userData = user;
    _battleRequestEnabled = _addFriendEnabled = true;
    ShowUser(*user);
    ShowButtons(false);
    // Has to follow the lines that set userData and _battleRequestEnabled, because it works out
    // the battle button from both.
    RefreshUserStateChanged();
    _addFriendButton->SetInteractable(true);
    _battleButtonText->SetText(MPTextDefs::MP_USER_BOX_BATTLE_BTN());
    _addFriendButtonText->SetText(MPTextDefs::MP_USER_BOX_ADD_FRIEND_BTN());
    // Comes after the button's defaults, since it changes them only for somebody already on the
    // friend list.
    RefreshFriendship();
    StartedEvent();
}

void MPUserBoxUI::RefreshFriendship() {
    const MPFriendData* known = userData ? App::net->friends->FindFriend(userData->netId) : nullptr;
    if (!known) return;
    // An unanswered request counts as known too, so it cannot be sent twice. Only the words on the
    // button differ.
    _addFriendEnabled = false;
    _addFriendButton->SetInteractable(false);
    _addFriendButtonText->SetText(known->isPending ? MPTextDefs::MP_USER_BOX_ADD_FRIEND_REQUESTED_BTN()
                                                   : MPTextDefs::MP_USER_BOX_ADD_FRIEND_DONE_BTN());
}

void MPUserBoxUI::SetStateBattleInviteReceived(const MPBattleInviteData& inviteData) {
    state = eUserBoxState::BATTLE_INVITE_RECEIVED;
    // Both fields have to be set before ShowUser, because ShowLine looks for the user in userData
    // first and in the invitation second.
    battleInviteData = inviteData;
    userData = nullptr;
    ShowUser(*inviteData.userData);
    ShowButtons(true);
    _battleInviteReplyButton->SetInteractable(true);
    _battleInviteReplyButtonText->SetText(MPTextDefs::MP_USER_BOX_ACCEPT_BTN());
    StartedEvent();
}

void MPUserBoxUI::ShowUser(const MPUserData& user) {
    object().SetActive(true);
    Start(TweenIn());
    _characterNameLabel->SetText(user.username);
    ShowLine();
    _profanityBtn->SetActive(user.type == eMPOpponentType::USER);
    // Started after TweenIn, which stops the component's other steps and would end this one too.
    Start(ShowCharacter(user.assetId));
    ShowParty(user);
}

// Battles among friends bring neither coins nor XP.
void MPUserBoxUI::ShowLine() {
    // One of the two has to be set, so this cannot be called on a closed box.
    const bool isFriend = App::net->friends->IsFriend((userData ? userData : battleInviteData->userData)->netId);
    _label->SetText(isFriend ? MPTextDefs::MP_USER_BOX_FRIEND_DIALOGUE() : MPTextDefs::MP_USER_BOX_DIALOGUE());
}

// Hides the picture until the frame ends, and for good if no sprite was found. The id is taken by
// value because steps can outlive the caller's string.
Steps MPUserBoxUI::ShowCharacter(std::string assetId) {
    _character->SetEnabled(false);
    _character->SetSprite(App::assetBundle->LoadSprite(assetId, eSpriteAssetType::FRONT_FLIPPED));
    co_await EndOfFrame();
    _character->SetEnabled(_character->sprite != nullptr);
}

void MPUserBoxUI::ShowParty(const MPUserData& user) {
    const MPKibboList party = user.GetAllPartyKibboDatas();
    std::size_t place = 0;
    // With five slots and a party of three, places 0 to 2 get icons and 3 and 4 are hidden. An
    // empty place within the party hides its slot, and members beyond the last slot are left out.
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

void MPUserBoxUI::ShowButtons(bool isInvitation) {
    // Whatever was being waited for has been settled or replaced by the time the buttons are
    // chosen anew.
    _waitingWheel->SetActive(false);
    _battleInviteReplyButton->object().SetActive(isInvitation);
    _battleButton->object().SetActive(!isInvitation);
    // Bots have no time for friends.
    _addFriendButton->object().SetActive(!isInvitation && userData && userData->type == eMPOpponentType::USER);
}

// ---- What comes of it

void MPUserBoxUI::SetStateWaiting() {
    state = eUserBoxState::WAITING;
    _waitingWheel->SetActive(true);
    // The wait ends in SetStateRefused or SetStateAddFriendComplete, which decide for themselves
    // which buttons open again.
    for (const auto& button : {_battleButton, _addFriendButton, _battleInviteReplyButton}) button->SetInteractable(false);
}

void MPUserBoxUI::SetStateBattleInviteDeclined() {
    SetStateRefused(eUserBoxState::BATTLE_INVITE_DECLINED, MPTextDefs::MP_USER_BOX_DECLINED_BTN());
}

void MPUserBoxUI::SetStateBattleInviteUnanswered() {
    // Shares its state with a real refusal, so whoever reads state cannot tell them apart. Only
    // the button's text does.
    SetStateRefused(eUserBoxState::BATTLE_INVITE_DECLINED, MPTextDefs::MP_USER_BOX_EXPIRED_BTN());
}

// Nobody has been asked.
void MPUserBoxUI::SetStateBusy() {
    SetStateRefused(eUserBoxState::BATTLE_INVITE_DECLINED, MPTextDefs::MP_USER_BOX_BUSY_BTN());
}

void MPUserBoxUI::SetStateBattleInviteFailed() {
    SetStateRefused(eUserBoxState::BATTLE_INVITE_FAILED, MPTextDefs::MP_USER_BOX_FAILED_BTN());
}

void MPUserBoxUI::SetStateRefused(eUserBoxState refusal, const std::optional<std::string>& buttonText) {
    if (state == eUserBoxState::NONE) return;  // closed meanwhile
    state = refusal;
    // Puts the usual line back in place of the waiting text from BattlePressedHandler.
    ShowLine();
    ShowButtons(false);
    _battleButton->SetInteractable(false);
    _battleButtonText->SetText(buttonText);
    // SetStateWaiting locked this button as well, so it opens again unless the friend offer is
    // used up.
    _addFriendButton->SetInteractable(_addFriendEnabled);
}

void MPUserBoxUI::SetStateAddFriendComplete(eFriendSendRequestError error) {
    if (state != eUserBoxState::WAITING) return;  // closed meanwhile, or it shows somebody else by now
    // Set on success as well as on failure, so it says only that the request has been answered.
    state = eUserBoxState::ADD_FRIEND_LIMIT;
    // Used up whatever the answer was, so even a failed request cannot be repeated until
    // SetStateDefault.
    _addFriendEnabled = false;
    ShowButtons(false);
    // Gives back the battle button that SetStateWaiting locked, unless a battle was already asked
    // for or the other player is in one.
    RefreshUserStateChanged();
    _addFriendButton->SetInteractable(false);
    switch (error) {
        using enum eFriendSendRequestError;
        case NONE: return RefreshFriendship();
        case FRIEND_DUPLICATE: return SetText(MPTextDefs::MP_USER_BOX_ADD_FRIEND_ALREADY_DONE_DIALOGUE());
        case FRIEND_LIMIT_SELF: return SetText(MPTextDefs::MP_USER_BOX_ADD_FRIEND_LIMIT_MINE_DIALOGUE());
        case FRIEND_LIMIT_OTHER: return SetText(MPTextDefs::MP_USER_BOX_ADD_FRIEND_LIMIT_OTHER_DIALOGUE());
        default: return SetText(MPTextDefs::MP_USER_BOX_ADD_FRIEND_FAILED_DIALOGUE());
    }
}

void MPUserBoxUI::SetText(const std::optional<std::string>& text) {
    // A line still being typed would otherwise go on writing into the same label.
    KillTweens(_label.get());
    _label->SetText(text);
    // The time grows with the text to keep the pace even: at .02 seconds a character, 50
    // characters take one second.
    TypeOut(*_label, static_cast<float>(_label->characterCount()) * _kTextScrollSpeed);
}

void MPUserBoxUI::RefreshUserStateChanged() {
    _battleButton->SetInteractable(_battleRequestEnabled && userData && userData->state != eMPOpponentState::BATTLE);
}

void MPUserBoxUI::RefreshUserLeft() {
    // Keeps a later RefreshUserStateChanged from opening the button again for somebody who has
    // gone.
    _battleRequestEnabled = false;
    _battleButton->SetInteractable(false);
    _battleButtonText->SetText(MPTextDefs::MP_USER_BOX_LEFT_BTN());
}

void MPUserBoxUI::OnUpdate() { Spin(*_waitingWheel, Engine::Get().clock.delta); }

void MPUserBoxUI::BattlePressedHandler() {
    // Stays false until SetStateDefault, so each opening of the box allows one battle request.
    _battleRequestEnabled = false;
    _label->SetText(Format(MPTextDefs::MP_FRIEND_BATTLE_INVITE_SENT_WAITING_POPUP(), userData->username));
    // Passes its own copy, so the user lasts even if a listener closes the box and clears
    // userData.
    BattleInviteEvent(User(userData));
}

void MPUserBoxUI::ReportPressedHandler() {
    const User& user = userData ? userData : battleInviteData->userData;
    ReportProfanityEvent(user->netId, user->type);
}

// ---- Coming and going

void MPUserBoxUI::SetPositionOut() {
    // Closes at once and, unlike TweenOut, raises no FinishedEvent.
    state = eUserBoxState::NONE;
    userData = nullptr;
    battleInviteData.reset();
    object().transform().SetAnchoredPosition({0, _kOutPositionY});
    object().SetActive(false);
}

Steps MPUserBoxUI::TweenIn() {
    StopOtherSteps();
    KillTweens(&object());
    co_await MoveAnchoredTo(object(), {0, _kInPositionY}, _kInOutDuration).Done();
}

Steps MPUserBoxUI::TweenOut() {
    StopOtherSteps();
    KillTweens(&object());
    // Cleared before the slide, so an answer that arrives while the box is still visible already
    // finds it closed.
    state = eUserBoxState::NONE;
    userData = nullptr;
    battleInviteData.reset();
    for (const auto& button : {_battleButton, _addFriendButton, _battleInviteReplyButton}) button->SetInteractable(false);
    co_await MoveAnchoredTo(object(), {0, _kOutPositionY}, _kInOutDuration).Done();
    FinishedEvent();
    object().SetActive(false);
}
