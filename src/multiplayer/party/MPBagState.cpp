/*
 * Runs the online bag and routes a used item by where the bag was opened and what the item works
 * on. It works on the shared bagInfo, which must be set before the screen is created and is
 * cleared on closing. An item goes to the server, on to the party screen to find a Kibbo, or into
 * the battle as a move; a shiny potion keeps the bag open until the server answers.
 */
#include "multiplayer/party/MPBagState.h"

#include "app/App.h"
#include "app/GenericPopupState.h"
#include "app/StateController.h"
#include "content/multiplayer/MPBattleOpponent.h"
#include "content/text/MPTextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/party/MPBagUI.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"

REGISTER_COMPONENT(MPBagState);

static constexpr LocalizedText kStillWorks{"SHINYPOTION_ACTIVE_USE", eGooglePage::ShinyPotion};
static constexpr LocalizedText kMaintenance{"ITEM_USE_MAINTENANCE", eGooglePage::ShinyPotion};

static MPBagInfo& BagInfo() { return *MPSharedStateInfo::bagInfo; }

void MPBagState::OnCreate() {
    TurnScreen::OnCreate();
    _uiResourcePath = "UI/Multiplayer/MPBag/MPBag";
}

MPBagUI* MPBagState::bag() const { return static_cast<MPBagUI*>(ui()); }

void MPBagState::CreateUI(SceneObject& container) {
    TurnScreen::CreateUI(container);
    BagInfo().items = App::net->player->data->items;  // some may have been used since
    bag()->SetUp(BagInfo());
    bag()->ItemSelectedEvent.Add(this, &MPBagState::UIItemSelectedHandler);
    bag()->UseEvent.Add(this, &MPBagState::UIUseHandler);
    bag()->BackEvent.Add(this, &MPBagState::UIBackHandler);
    // Comes after the handlers are added, so that a selection it announces isn't missed.
    bag()->SelectFirst();
}

void MPBagState::UIItemSelectedHandler(const std::string& id) { BagInfo().selectedItemId = id; }

void MPBagState::UIUseHandler() {
    // A reference into bagInfo, so it is valid only until Close() drops that object.
    const std::string& item = BagInfo().selectedItemId;
    // The party origin is tested first: a bag opened for a Kibbo already knows its target, so the
    // item needn't send the player to the party again.
    if (BagInfo().IfOrigin(eStateOrigin::PARTY)) {
        MPPartyInfo& party = *MPSharedStateInfo::partyInfo;
        party.selectedItemId = item;
        App::net->player->UseItem(BagInfo().selectedKibboData->netId, item);
    } else if (MPItemDefs::UseOnSelf(item)) {
        return OpenParty();
    } else if (MPItemDefs::UseOnAccount(item)) {
        // Returns without Close(), since the bag waits for the reply.
        return UseOnAccount();
    } else if (BagInfo().IfOrigin(eStateOrigin::BATTLE)) {
        const auto& kibbo = MPSharedStateInfo::battleInfo->player->currentKibboData;
        App::net->battle->SelectMove(eMPBattleMoveType::ITEM, kibbo->netId, item);
    }
    Close();
}

void MPBagState::OpenParty() {
    // The old origin is kept and BAG added, so the party can still tell whether a battle is behind
    // it.
    auto& party = MPSharedStateInfo::partyInfo = std::make_shared<MPPartyInfo>(BagInfo().origin | eStateOrigin::BAG);
    if (party->IfOrigin(eStateOrigin::BATTLE))
        party->battleOutKibboData = MPSharedStateInfo::battleInfo->player->currentKibboData;
    party->selectedItemId = BagInfo().selectedItemId;
    App::states->GoTo("MPPartyState");
}

void MPBagState::Close() {
    MPSharedStateInfo::bagInfo = nullptr;
    App::states->GoBack();
}

// ---- A potion for the player

void MPBagState::UseOnAccount() {
    if (BagInfo().selectedItemId != MPItemDefs::kShinyPotionID) return;
    bag()->SetWaiting(true);
    App::net->player->UseShinyPotion({this, &MPBagState::ShinyPotionHandler});
}

void MPBagState::ShinyPotionHandler(eUseShinyPotionError error) {
    // The reply may come once the player has left; Close() would then go back a second time.
    if (!IsActiveAndNotTransitioning()) return;
    if (error == eUseShinyPotionError::NONE) return Close();
    bag()->SetWaiting(false);
    // The general text comes first; two errors then replace it with their own.
    std::optional<std::string> why = MPTextDefs::FailureOf(error, MPTextDefs::MP_PARTY_USE_ITEM_FAIL)();
    if (error == eUseShinyPotionError::ALREADY_ACTIVE_SHINY_POTION) why = kStillWorks();
    if (error == eUseShinyPotionError::SHINY_POTIONS_IN_MAINTENANCE_MODE) why = kMaintenance();
    App::states->Get<GenericPopupState>()->Ask(ToText(why), {}, true, {});
}
