/*
 * Lets Quenna comment on the battle and then hands the player on to AfterBattle. When the screen
 * has come in, the turn result chooses her words, her looks and whether there is a celebration.
 * The end of her speech calls DialogueFinishedHandler, which goes on with the player data of the
 * battle.
 */
#include "multiplayer/events/sale/MPZoraSalePostBattleState.h"

#include "app/App.h"
#include "app/AudioController.h"
#include "content/AudioDefs.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/duel/AfterBattle.h"
#include "multiplayer/hints/LTEFTUE.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"

REGISTER_COMPONENT(MPZoraSalePostBattleState);
REGISTER_COMPONENT(MPZoraSalePostBattleUI);

void MPZoraSalePostBattleState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPZoraSale/MPZoraSalePostBattle";
}

void MPZoraSalePostBattleState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    // WIN and ABANDONED count as won. Whatever else turnResult may hold gets the words for a loss.
    const eMPBattleTurnResult result = App::net->battle->turnResult;
    // She may have had to leave.
    const bool hasWon = result == eMPBattleTurnResult::WIN || result == eMPBattleTurnResult::ABANDONED;
    auto& stage = static_cast<MPZoraSalePostBattleUI&>(*ui());
    if (hasWon) stage.Celebrate();
    const LocalizedText text = hasWon ? MPTextDefs::ZORA_SALE_QUENNA_BATTLE_WON : MPTextDefs::ZORA_SALE_QUENNA_BATTLE_LOST;
    // Only whoever was beaten looks it.
    const auto variant =
        hasWon ? LTEFTUE::eZoraSaleQuennaVariant::POST_BATTLE : LTEFTUE::eZoraSaleQuennaVariant::BATTLE;
    // The way on hangs on this callback: nothing else here leaves the screen, so it has to come
    // with the speech.
    stage.Speak(DialogueData({LTEFTUE::CreateZoraSaleFTUEDialogueEntry(text.Varied(), variant)}),
                {this, &MPZoraSalePostBattleState::DialogueFinishedHandler});
}

void MPZoraSalePostBattleState::DialogueFinishedHandler() {
    AfterBattle::GoOn(eStateOrigin::BATTLE, App::net->battle->turnPlayerData);
}

void MPZoraSalePostBattleUI::Celebrate() {
    Part("Bang").SetActive(true);
    App::sound->PlaySoundtrack(AudioDefs::ST_CHAMBERS_COMPLETE);
}
