/*
 * Drives the real game through a battle by simulated touches and counts frames, touches and
 * decisions. PlayToEnd looks at the screen on top in each round: it answers menus through Answer,
 * picks somebody on the party screen, confirms a popup, or gets past messages as the haste
 * demands. The game's time advances only through Frame, so waiting, tapping and thinking all add
 * to the seconds. A switch takes two screens, and _next carries the choice from the menu to the
 * party screen.
 */
#include "tools/battles/PacedPlayer.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "app/UIBase.h"
#include "engine/core/Engine.h"
#include "engine/display/Display.h"
#include "tools/battles/FairPlayer.h"
#include "tools/drive/Driver.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"

static constexpr float kFrame = 1 / 60.0f;
// In frames of a sixtieth of a second: a tap lasts .1 seconds, the pause between taps .25, reading
// 1 and thinking 1.5.
static constexpr int kTapFrames = 6, kFramesBetweenTaps = 15, kFramesToRead = 60, kFramesToThink = 90;

void PacedPlayer::Frame() {
    _game.Frame(kFrame);
    seconds += kFrame;
}

void PacedPlayer::Tap(glm::vec2 pixel) {
    ++taps;
    // Taps are touch 1 and the held finger is touch 2, so the two are not confused.
    Input::TouchBegan(1, pixel);
    for (int frame = 0; frame < kTapFrames; ++frame) Frame();
    Input::TouchEnded(1, pixel);
    Frame();
}

void PacedPlayer::Choose(const SceneObject& menu, const std::string& button) {
    // The held finger is lifted first, so that the tap on the button is the only touch.
    SetHolding(false);
    Tap(Driver::PixelOf(*menu.Find(button)));
    for (int frame = 0; frame < kFramesBetweenTaps; ++frame) Frame();
}

void PacedPlayer::SetHolding(bool isHolding) {
    // Nothing happens if the state is the same already, so PlayToEnd can ask for it in every round
    // and still begin, and count, one hold.
    if (std::exchange(_isHolding, isHolding) == isHolding) return;
    const glm::vec2 sky = glm::vec2(Display::size()) * glm::vec2(.5f, .9f);
    if (isHolding) Input::TouchBegan(2, sky);
    else Input::TouchEnded(2, sky);
    holds += isHolding;
    Frame();
}

std::string PacedPlayer::BestAttack() const {
    const BattleInfo& info = *SharedStatInfo::battleInfo;
    // Slots count from 0 and buttons from 1. If no attack can be used, -1 becomes 0 and the first
    // button is tapped.
    return "Attack" + std::to_string(1 + std::max(0, FairPlayer::BestAttack(*info.player->currentKibboData,
                                                                             *info.enemy->currentKibboData)));
}

static std::string CurrentScreen() {
    const StateBase* top = App::states->currentState();
    return top ? top->name() : "";
}

static bool IsIn(const std::string& name) {
    const SceneObject* menu = Engine::Get().Find(name);
    return menu && menu->Get<MenuBase>()->isIn();
}

void PacedPlayer::Think() {
    for (int frame = 0; _haste == eHaste::READING && frame < kFramesToThink; ++frame) Frame();
}

bool PacedPlayer::WantsToSwitch(bool isNextAnnounced) {
    if (_haste != eHaste::READING) return false;
    const BattleInfo& info = *SharedStatInfo::battleInfo;
    // Between turns the enemy's next creature is still in its move and not on the field, so it is
    // judged from there. The result stays in _next, null included, for the party screen.
    _next = FairPlayer::Relief(*info.player,
                               isNextAnnounced ? *info.enemy->move->kibboData : *info.enemy->currentKibboData);
    return _next != nullptr;
}

bool PacedPlayer::Answer() {
    for (const std::string name : {"MainMenu", "AttackMenu", "SwitchMenu"}) {
        if (!IsIn(name)) continue;
        const SceneObject* menu = Engine::Get().Find(name);
        if (name == "AttackMenu") {
            // Otherwise it is asked which one to forget.
            ++(SharedStatInfo::battleInfo->enemy->currentKibboData->isFainted() ? attacksLearned : turns);
            Think();
            Choose(*menu, BestAttack());
        } else if (WantsToSwitch(name == "SwitchMenu")) {
            Choose(*menu, "Switch");
            _isBetweenTurns = name == "SwitchMenu";
        } else if (name == "SwitchMenu") {
            Choose(*menu, "Continue");
        } else {
            Choose(*menu, "Fight");
            // Waits up to a second for the attacks to appear, so that the main menu is not
            // answered a second time while it closes.
            for (int frame = 0; frame < 60 && !IsIn("AttackMenu"); ++frame) Frame();
        }
        return true;
    }
    return false;
}

// Whether a message has stood there long enough, and waits for a tap.
bool PacedPlayer::HasRead() {
    const SceneObject& box = *App::states->currentState()->ui()->object().Find("Container/MenuBar/Dialogue");
    const std::string& text = box.Get<MenuDialogue>()->GetText();
    // Counts the calls in which the text stayed the same; any change starts again at 0.
    _framesRead = text == _text ? _framesRead + 1 : 0;
    _text = text;
    return _framesRead >= kFramesToRead && box.Find("NextIcon")->isActive();
}

void PacedPlayer::PlayToEnd() {
    for (int frame = 0; SharedStatInfo::battleInfo; ++frame) {
        const StateBase* top = App::states->currentState();
        const std::string screen = CurrentScreen();
        if (screen == "PartyState" && top->isInputActive) {
            // Somebody fit is chosen and sent out.
            SetHolding(false);
            Think();
            // Without a choice in _next, somebody has to be sent out, so the first who is able
            // goes, and this is not counted as a switch.
            if (_next) ++(_isBetweenTurns ? switchesBetweenTurns : switches);
            else _next = SharedStatInfo::battleInfo->player->FirstAble();
            // Emptied at once, so that a later forced replacement is not taken for a planned
            // switch.
            SharedStatInfo::partyInfo->selectedKibboData = std::exchange(_next, nullptr);
            App::states->GoBack();
            // The choice was set directly, without touches, so the two it stands for are added by
            // hand.
            taps += 2;
            while (CurrentScreen() != "BattleState") Frame();
        } else if (screen == "GenericPopupState") {  // whether it is sure about the attack to forget
            if (top->isInputActive) Choose(*Engine::Get().Find("GenericPopup"), "Box/Buttons/Button");
        } else if (top && screen != "BattleState" && screen != "PartyState") {
            // Any other screen means that the battle has been left, even if its info is still
            // there.
            break;
        } else if (screen == "BattleState" && top->ui() && !Answer()) {
            if (_haste == eHaste::HOLDING) SetHolding(true);
            // Tapping goes by rounds of this loop, one in 15; reading waits for HasRead; the other
            // two hastes do not tap here.
            if (_haste == eHaste::TAPPING ? frame % kFramesBetweenTaps == 0 : _haste == eHaste::READING && HasRead()) {
                Tap(glm::vec2(Display::size()) * glm::vec2(.5f, .9f));
            }
        }
        Frame();
    }
    // Lifts a finger that is still held, so that the touch does not outlast the battle.
    SetHolding(false);
}
