/*
 * Runs the online party screen: switching Kibbos, opening stats and using items, with partyInfo as
 * the state it shares with the bag. In battle, a switch or an item becomes a move and the screen
 * closes; otherwise the request goes to the server and the screen stays. An item's result is
 * picked up from partyInfo by ShowUsedItem(), when the reply arrives or when the transition in has
 * ended. Attacks to learn are opened after the UI has finished showing the item.
 */
#include "multiplayer/party/MPPartyState.h"

#include "app/App.h"
#include "app/StateController.h"
#include "content/text/MPTextDefs.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

REGISTER_COMPONENT(MPPartyState);

static MPPartyInfo& PartyInfo() { return *MPSharedStateInfo::partyInfo; }

void MPPartyState::OnCreate() {
    TurnScreen::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPParty/MPParty";
}

void MPPartyState::CreateUI(SceneObject& container) {
    TurnScreen::CreateUI(container);
    party()->SetUp(PartyInfo());
    party()->KibboSelectedEvent.Add(this, &MPPartyState::UIKibboSelectedHandler);
    party()->SwitchEvent.Add(this, &MPPartyState::UISwitchHandler);
    party()->UseItemEvent.Add(this, &MPPartyState::UIItemHandler);
    party()->UseItemFinishedEvent.Add(this, &MPPartyState::UIUseItemFinishedHandler);
    party()->StatsEvent.Add(this, &MPPartyState::UIStatsHandler);
    party()->BackEvent.Add(this, &MPPartyState::UIBackHandler);
    party()->SelectFirst();
}

void MPPartyState::AddEvents() {
    TurnScreen::AddEvents();
    App::net->player->UseItemEvent.Add(this, &MPPartyState::NetUserUseItemsHandler);
}

void MPPartyState::RemoveEvents() {
    TurnScreen::RemoveEvents();
    App::net->player->UseItemEvent.Remove(this, &MPPartyState::NetUserUseItemsHandler);
}

void MPPartyState::TransitionInComplete() {
    TurnScreen::TransitionInComplete();
    // NetUserUseItemsHandler() passes over a reply that comes during the transition, so it is
    // fetched here. That can happen when the bag sends the item and closes at once.
    if (IsActiveAndNotTransitioning()) ShowUsedItem();
}

void MPPartyState::SetBackToState() {
    MPSharedStateInfo::partyInfo = nullptr;
    App::states->GoBack();
}

// Past the bag, straight to the battle.
void MPPartyState::LeaveForTurn() {
    // GoBack() would otherwise land in the bag. The origin has to be read before SetBackToState()
    // drops partyInfo.
    if (PartyInfo().IfOrigin(eStateOrigin::BAG)) App::states->DropLastFromBackStack();
    SetBackToState();
}

void MPPartyState::UIKibboSelectedHandler(const MPKibbo& kibbo) { PartyInfo().selectedKibboData = kibbo; }

void MPPartyState::UISwitchHandler(const MPKibbo& first, const MPKibbo& second) {
    if (PartyInfo().IfOrigin(eStateOrigin::BATTLE)) {
        App::net->battle->SelectMove(eMPBattleMoveType::SWITCH, first->netId, second->netId);
        return LeaveForTurn();
    }
    const MPPlayerData& player = *App::net->player->data;
    // A copy: the player's own deck isn't touched here, so a refused edit leaves nothing to undo.
    std::vector<std::string> deck = player.decks.at(static_cast<std::size_t>(player.activeDeckIndex));
    // Both ids must be in the active deck. Switching A and C turns A, B, C into C, B, A.
    std::iter_swap(std::ranges::find(deck, first->netId), std::ranges::find(deck, second->netId));
    App::net->player->EditDeck(player.activeDeckIndex, deck, {this, [this](eEditDeckError error) {
        // The UI may be gone when the reply comes.
        if (party()) party()->EndSwitching(error == eEditDeckError::NONE);
    }});
}

void MPPartyState::UIStatsHandler() {
    auto& stats = MPSharedStateInfo::kibboStatsInfo =
        std::make_shared<MPKibboStatsInfo>(PartyInfo().origin | eStateOrigin::PARTY);
    stats->kibboData = PartyInfo().selectedKibboData;
    // One test sets both: from battle, a Kibbo can be neither released nor locked.
    stats->allowRelease = stats->allowLock = !PartyInfo().IfOrigin(eStateOrigin::BATTLE);
    App::states->GoTo("MPKibboStatsState");
}

// ---- Items

void MPPartyState::UIItemHandler() {
    MPPartyInfo& info = PartyInfo();
    // Without an item the bag opens first, and is told which Kibbo it is for.
    if (info.selectedItemId.empty()) {
        auto& bag = MPSharedStateInfo::bagInfo = std::make_shared<MPBagInfo>(info.origin | eStateOrigin::PARTY);
        bag->selectedKibboData = info.selectedKibboData;
        App::states->GoTo("MPBagState");
    } else if (info.IfOrigin(eStateOrigin::BATTLE)) {
        App::net->battle->SelectMove(eMPBattleMoveType::ITEM, info.selectedKibboData->netId, info.selectedItemId);
        LeaveForTurn();
    } else {
        App::net->player->UseItem(info.selectedKibboData->netId, info.selectedItemId);
    }
}

void MPPartyState::NetUserUseItemsHandler(const PlayerUseItemResponse*, eUseItemError) {
    if (IsActiveAndNotTransitioning()) ShowUsedItem();
}

void MPPartyState::ShowUsedItem() {
    MPPartyInfo& info = PartyInfo();
    // Taken out, not just read, so that the two callers can't show one result twice.
    const auto response = std::exchange(info.serverResponse, nullptr);
    const eUseItemError error = std::exchange(info.serverError, eUseItemError::NONE);
    const bool isFailure = error != eUseItemError::NONE;
    if (!response && !isFailure) return;
    // With the item cleared, the next use opens the bag again instead of repeating this one.
    info.selectedItemId.clear();
    if (isFailure || !response)
        return party()->UseItemFail(MPTextDefs::FailureOf(error, MPTextDefs::MP_PARTY_USE_ITEM_FAIL));
    // Kept for UIUseItemFinishedHandler(), since the lessons wait until the UI has shown the item.
    if (response->attacks_to_learn)
        _attacksToLearnData = std::make_shared<MPAttacksToLearnData>(*response->attacks_to_learn);
    party()->UseItem(*response);
}

void MPPartyState::UIUseItemFinishedHandler() {
    // Read now, as partyInfo may be dropped below before the last use of this answer.
    const bool isFromBag = PartyInfo().IfOrigin(eStateOrigin::BAG);
    const auto lessons = std::exchange(_attacksToLearnData, nullptr);
    if (lessons && !lessons->kibboies.empty()) {
        auto& info = MPSharedStateInfo::learnAttacksInfo =
            std::make_shared<MPLearnAttacksInfo>(PartyInfo().origin | eStateOrigin::PARTY);
        info->backgroundId = MPSharedStateInfo::worldInfo->worldId;
        info->attacksToLearnData = lessons;
        if (isFromBag) MPSharedStateInfo::partyInfo = nullptr;
        App::states->Set("MPLearnAttacksState", WhiteFade(.05f), WhiteFade(.2f), !isFromBag,
                         eStateAction::DEACTIVATE_CURRENT);
    } else if (isFromBag) {
        // Nothing to learn: a party opened from the bag closes, any other stays open.
        SetBackToState();
    } else {
        party()->UseItemFinished();
    }
}
