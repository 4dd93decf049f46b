/*
 * Runs the keeper's quest, in which a player hands over batteries for more storage.
 * HandleInteractionRequest counts the batteries and either turns the player down or tells of the
 * success, with a callback that sends the request. RoomBuiltHandler takes the answer, saves the
 * progress and tells the other listeners.
 */
#include "multiplayer/world/nodes/MPStorageZorvNode.h"

#include "app/App.h"
#include "content/InteractionDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/world/MPWorldUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(MPStorageZorvNode);

using Keeper = KibboSlotsDefs;

std::string MPStorageZorvNode::GetAssetId() const { return std::string(Keeper::_kStorageZorvAssetID); }

void MPStorageZorvNode::SetUp() {
    MPGuideNode::SetUp();
    // Whenever the quest's state changes anywhere, Refresh runs again here.
    Keeper::OnFTUEUpdate.Add(this, &MPStorageZorvNode::Refresh);
    Refresh();
}

void MPStorageZorvNode::Say(MPWorldUI& worldUI, const std::vector<std::string>& pages, Callback<> callback) {
    std::vector<DialogueDataEntry> entries;
    // Each page becomes an entry of its own, all spoken by the keeper.
    for (const std::string& page : pages)
        entries.emplace_back(page, InteractionDefs::Name(Keeper::_kStorageZorvNameRef), GetAssetId(), eDirection::LEFT);
    worldUI.DisplayDialogueSpeech(DialogueData(std::move(entries)), {}, std::move(callback));
}

void MPStorageZorvNode::AskForBatteries(MPWorldUI& worldUI) {
    Say(worldUI, {Format(StorageReworkDefs::FTUE_QUEST_REJECTION(), Keeper::kRequiredItemsCountToUnlockFreeSlots)});
}

void MPStorageZorvNode::HandleInteractionRequest(MPWorldState&, MPWorldUI& worldUI) {
    NetworkPlayerAPI& player = *App::net->player;
    // Without player data the count is 0, which leads to the refusal.
    const int batteries =
        player.data ? MPItemDefs::ItemsIndividualCount(player.data->items, Keeper::kRequiredItemsToUnlockFreeSlots) : 0;
    if (batteries < Keeper::kRequiredItemsCountToUnlockFreeSlots) return AskForBatteries(worldUI);
    Say(worldUI,
        {StorageReworkDefs::FTUE_QUEST_COMPLETION_A(),
         Format(StorageReworkDefs::FTUE_QUEST_COMPLETION_B(), player.kibboSlotsData.numberKibboPerSlotBundle),
         StorageReworkDefs::FTUE_QUEST_COMPLETION_C()},
        {this, [this, &player, &worldUI] {
             // The request waits for the dialogue's callback, so nothing is handed over while he
             // is still talking.
             player.CompleteKibboSlotFTUE(
                 {this, [this, &worldUI](ePurchaseDeckError error) { RoomBuiltHandler(worldUI, error); }});
         }});
}

void MPStorageZorvNode::RoomBuiltHandler(MPWorldUI& worldUI, ePurchaseDeckError error) {
    // The server can still find too few items, although the count here was enough.
    if (error == ePurchaseDeckError::NOT_ENOUGH_ITEMS) AskForBatteries(worldUI);
    // Only a fresh completion uses up items, so only then are they fetched again.
    if (error == ePurchaseDeckError::NONE) App::net->player->GetDetails(ePlayerDataParams::ITEMS);
    // A quest that was completed before counts as success too, which brings a local save that
    // lacks the flag up to date.
    if (error == ePurchaseDeckError::NONE || error == ePurchaseDeckError::ALREADY_COMPLETED_FTUE) {
        SavedOnline().hasPlayerCompletedStorageUpgradeFTUE = true;
        SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
        // Raised after the flag is set, so that listeners find the new value.
        Keeper::OnFTUEUpdate();
    }
    Refresh();
}
