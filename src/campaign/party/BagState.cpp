/*
 * Runs the bag screen and turns the player's choice into the next state change. The choice travels
 * through SharedStatInfo: the selected ID is written to bagInfo, while partyInfo and battleInfo
 * show who is waiting for it. bagInfo has to exist before the UI is built, and it outlives this
 * state when an item is chosen, so that the next state can read it.
 */
#include "campaign/party/BagState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "battle/rules/BattleOpponent.h"
#include "campaign/party/BagUI.h"
#include "content/ItemDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(BagState);

void BagState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/Bag/Bag";
}

BagUI* BagState::bag() const { return static_cast<BagUI*>(ui()); }

void BagState::Activate(SceneObject& container, Transition transInInfo) {
    // Read before the tutorial is marked complete on the next line; the member keeps the answer
    // for the end of this method.
    _isShowingExitDimensionFTUE = PlayerDefs::IsShowingExitDimensionFtue();
    if (_isShowingExitDimensionFTUE) PlayerDefs::SetExitDimensionFtueComplete();
    // PartyState may have filled this in already. CreateUI and AddEvents dereference it unchecked,
    // so it must be set before the base class takes over.
    if (!SharedStatInfo::bagInfo) {
        SharedStatInfo::bagInfo = std::make_shared<BagInfo>(
            BagInfo{PlayerDefs::CurrentParty(), &PlayerDefs::CurrentItems(eCampaignLocationType::NONE)});
    }
    PlainState::Activate(container, std::move(transInInfo));
    if (_isShowingExitDimensionFTUE) Start(HighlightTutorialItem());
}

Steps BagState::HighlightTutorialItem() {
    const std::string id(ItemDefs::kPostwickID);
    co_await Until([this] { return isInputActive; });
    bag()->FocusOnItemCell(id);
    co_await Seconds(_kSecondsBeforeHighlightingTutorialItem);
    if (isInputActive) bag()->HighlightItemCell(id);  // the player may have been quicker
}

void BagState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const auto& party = SharedStatInfo::partyInfo;
    bag()->SetUp(*SharedStatInfo::bagInfo, party ? party->selectedKibboData : nullptr);
}

void BagState::AddEvents() {
    Listen(bag()->ItemSelectedEvent, &BagState::UIItemSelectedHandler);
    Listen(bag()->UseEvent, &BagState::UIUseHandler);
    Listen(bag()->GiveEvent, &BagState::UIGiveHandler);
    Listen(bag()->BackEvent, &BagState::UIBackHandler);
    // With a quest giver no item is preselected; BagUI::SetUp points the key choices at the first
    // gift instead.
    if (!SharedStatInfo::bagInfo->questGiverNode) bag()->SelectFirst();
}

void BagState::UIItemSelectedHandler(const std::string& id) { SharedStatInfo::bagInfo->selectedID = id; }

void BagState::UIUseHandler() {
    const auto& bagInfo = SharedStatInfo::bagInfo;
    const std::string id = bagInfo->selectedID.value_or("");
    // A party that is waiting comes before all else: startingKibboData makes PartyState select the
    // same row again and use the item on it.
    if (const auto& party = SharedStatInfo::partyInfo) {
        if (!party->selectedKibboData) return;
        party->startingKibboData = party->selectedKibboData;
        App::states->GoBack();
    } else if (ItemDefs::UseOnSelf(id)) {
        SharedStatInfo::partyInfo = std::make_shared<PartyInfo>(bagInfo->kibboDatas, bagInfo->items, nullptr, false);
        App::states->GoTo("PartyState");
    } else if (SharedStatInfo::battleInfo) {
        const BattleOpponent& player = *SharedStatInfo::battleInfo->player;
        SharedStatInfo::partyInfo =
            std::make_shared<PartyInfo>(player.kibboDatas, player.items, player.currentKibboData, false);
        App::states->GoBack();
    } else if (id == ItemDefs::kPostwickID) {
        UsePostwick();
    }
}

void BagState::UsePostwick() {
    // The call needs a recipient, but this item is for no Kibbo, so an empty one stands in.
    KibboData nobody;
    ItemDefs::ApplyItemToKibbo(ItemDefs::kPostwickID, PlayerDefs::CurrentItems(eCampaignLocationType::NONE), nobody,
                               nullptr);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    SharedStatInfo::bagInfo = nullptr;
    App::states->ChangeTo("PostwickState");
}

void BagState::UIGiveHandler() { App::states->GoBack(); }

void BagState::UIBackHandler() {
    auto& bagInfo = SharedStatInfo::bagInfo;
    // A quest giver still needs its bagInfo, so only the choice is withdrawn.
    if (bagInfo->questGiverNode) bagInfo->selectedID.reset();
    else bagInfo = nullptr;
    App::states->GoBack();
}
