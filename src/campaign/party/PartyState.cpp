/*
 * Connects the party screen with the shared party, bag and battle data, and saves the player after
 * lasting changes. An item chosen in the bag arrives through bagInfo and is handed to PartyUI,
 * which may start using it during SetUp. partyInfo stays set while the player visits the bag or
 * the stats, which is how BagState knows that the party is waiting, and it is cleared on the way
 * back.
 */
#include "campaign/party/PartyState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "battle/rules/BattleOpponent.h"
#include "campaign/party/PartyUI.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(PartyState);

void PartyState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/Party/Party";
}

PartyUI* PartyState::party() const { return static_cast<PartyUI*>(ui()); }

void PartyState::Activate(SceneObject& container, Transition transInInfo) {
    // BagState prepares its own partyInfo before coming here, so the default is made only when
    // there is none.
    if (!SharedStatInfo::partyInfo) {
        SharedStatInfo::partyInfo = std::make_shared<PartyInfo>(
            PlayerDefs::CurrentParty(), &PlayerDefs::CurrentItems(eCampaignLocationType::NONE), nullptr, false);
    }
    PlainState::Activate(container, std::move(transInInfo));
}

void PartyState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const PartyInfo& info = *SharedStatInfo::partyInfo;
    const auto& battle = SharedStatInfo::battleInfo;
    const auto& bag = SharedStatInfo::bagInfo;
    // Set before SetUp, which may start using an item at once and so need to hatch an egg. The
    // party list is read again because its members have changed; the selection moves only if
    // something hatched.
    party()->HatchEgg = [](const std::shared_ptr<KibboData>& egg) {
        const auto hatched = PlayerDefs::HatchEgg(egg);
        SharedStatInfo::partyInfo->kibboDatas = PlayerDefs::CurrentParty();
        if (hatched) SharedStatInfo::partyInfo->selectedKibboData = hatched;
        return hatched;
    };
    Listen(party()->ItemUsedEvent, &PartyState::UIItemUsedHandler);  // one chosen in the bag is used right now
    // A forced switch ignores the item chosen in the bag, so that the screen only asks who goes
    // in.
    party()->SetUp(info.kibboDatas, info.startingKibboData, battle ? battle->player->currentKibboData : nullptr,
                   info.items, bag && !info.forceSwitch ? bag->selectedID.value_or("") : "", info.forceSwitch);
}

void PartyState::AddEvents() {
    Listen(party()->SwitchEvent, &PartyState::UISwitchHandler);
    Listen(party()->KibboSelectedEvent, &PartyState::UIKibboSelectedHandler);
    Listen(party()->UseItemFinishedEvent, &PartyState::UIUseItemFinishedHandler);
    Listen(party()->SwitchInBattleEvent, &PartyState::UISwitchInBattleHandler);
    Listen(party()->UseItemInBattleEvent, &PartyState::UIUseItemInBattleHandler);
    Listen(party()->UseItemNotYetSetEvent, &PartyState::UIUseItemNotYetSetHandler);
    Listen(party()->StatsEvent, &PartyState::UIStatsHandler);
    Listen(party()->BackEvent, &PartyState::UIBackHandler);
    // Comes last, so that the selection it makes already reaches UIKibboSelectedHandler.
    party()->SelectFirst();
}

void PartyState::UISwitchHandler(int index1, int index2) {
    PlayerDefs::SwapPartyKibboies(index1, index2);
    SharedStatInfo::partyInfo->kibboDatas = PlayerDefs::CurrentParty();
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void PartyState::UIKibboSelectedHandler(std::shared_ptr<KibboData> kibboData) {
    PartyInfo& info = *SharedStatInfo::partyInfo;
    // Both are set: the stats and the bag read the selected one, while the starting one brings
    // back the same row when this screen is built again.
    info.startingKibboData = info.selectedKibboData = std::move(kibboData);
}

void PartyState::UIItemUsedHandler() { SaveDataController::Get().Save(eSaveDataType::PLAYER); }

void PartyState::UIUseItemFinishedHandler(bool isSuccess, bool isItemKept) {
    // A second save after UIItemUsedHandler, since the Kibbo may have learned attacks in the
    // meantime.
    if (isSuccess) SaveDataController::Get().Save(eSaveDataType::PLAYER);
    // If the item stays chosen, the bag gets the current party, in which an egg may have been
    // replaced. Otherwise the bag's data is dropped, and the choice with it.
    if (isItemKept) SharedStatInfo::bagInfo->kibboDatas = SharedStatInfo::partyInfo->kibboDatas;
    else SharedStatInfo::bagInfo = nullptr;
}

void PartyState::UISwitchInBattleHandler() { App::states->GoBack(); }

// Past the bag, straight to the battle.
void PartyState::UIUseItemInBattleHandler() {
    App::states->DropLastFromBackStack();
    App::states->GoBack();
}

void PartyState::UIUseItemNotYetSetHandler() {
    const PartyInfo& info = *SharedStatInfo::partyInfo;
    // partyInfo is left in place, so BagState returns the choice here instead of opening another
    // party.
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(BagInfo{info.kibboDatas, info.items, eBagFromState::WORLD});
    App::states->GoTo("BagState");
}

void PartyState::UIStatsHandler() {
    SharedStatInfo::kibboStatsInfo =
        std::make_shared<KibboStatsInfo>(KibboStatsInfo{SharedStatInfo::partyInfo->selectedKibboData});
    App::states->GoTo("KibboStatsState");
}

void PartyState::UIBackHandler() {
    // Left set, it would make BagState take a later choice for one the party had asked for.
    SharedStatInfo::partyInfo = nullptr;
    App::states->GoBack();
}
