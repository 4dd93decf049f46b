/*
 * Runs a quest giver's exchange across the world and the bag. Talking about an unfinished quest
 * makes it active, and the end of that line opens the bag with a BagInfo that remembers the giver.
 * On return, UncacheFromQuestRequest takes that BagInfo and checks the chosen item against the
 * quest's solutions. An accepted item solves the quest, opens the rewards and saves both player
 * and world. A separate path hands over an egg or mascot Kibbo that is still owed.
 */
#include "campaign/world/encounters/WorldQuests.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "content/QuestDefs.h"
#include "content/text/TextDefs.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

// After the last word the giver goes on with what they were doing.
void WorldQuests::QuestGiverSays(const std::optional<std::string>& text, QuestGiverNode& giver, bool isLast,
                                 Callback<> callback) {
    const std::string& id = giver.data()->id;
    world().Say(text, QuestDefs::GiverName(id), QuestDefs::GiverAssetID(id), isLast ? &giver : nullptr,
                std::move(callback));
}

void WorldQuests::PlayerInteractWithQuestGiverNode(QuestGiverNode& giver) {
    const std::string id = giver.data()->id;
    // Set at the first contact, whatever the quest's progress. CanShowPresidentNavigation stops
    // pointing to this giver once it is true.
    if (id == QuestDefs::kFTUEQUest) SaveDataController::Get().player.hasPlayerKibboChipsHasInteractedFTUE = true;
    if (giver.questData()->progress == eQuestProgress::FINISHED) {
        QuestGiverSays(QuestDefs::CompleteDialogue(id), giver, true);
    } else {
        if (!PlayerDefs::IsQuestActive(id)) PlayerDefs::SetQuestActive(id);
        // This is not the last word: the giver stays engaged while the bag is open, and
        // UncacheFromQuestRequest ends the interaction later.
        QuestGiverSays(QuestDefs::ActiveDialogue(id), giver, false,
                       {this, [this, waiting = Ref(&giver)] { QuestGiverWaitingDialogueComplete(waiting); }});
    }
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
}

void WorldQuests::QuestGiverWaitingDialogueComplete(Ref<QuestGiverNode> giver) {
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(BagInfo{PlayerDefs::CurrentParty(),
                                                                &PlayerDefs::CurrentItems(eCampaignLocationType::NONE),
                                                                eBagFromState::QUEST,
                                                                giver,
                                                                {}});
    App::states->OpenAbove("BagState");
}

void WorldQuests::UncacheFromQuestRequest() {
    // A BagInfo without a quest giver belongs to some other use of the bag and must stay where it
    // is.
    if (!SharedStatInfo::bagInfo || !SharedStatInfo::bagInfo->questGiverNode) return;
    // Taking the request out of the shared slot means it is answered once, while the local pointer
    // keeps it alive for the reads below.
    const auto request = std::exchange(SharedStatInfo::bagInfo, nullptr);
    QuestGiverNode& giver = *request->questGiverNode;
    // Nothing was chosen: the giver is released without a word, and the quest stays active for
    // another try.
    if (!request->selectedID) return giver.InteractionFinished();
    const std::string questID = giver.data()->id, itemID = *request->selectedID;
    const auto solutions = QuestDefs::SolutionIDs(questID);
    // With solutions A and B, choosing C ends here. SolveQuest is not reached, so the quest
    // remains unfinished.
    if (std::ranges::find(solutions, itemID) == solutions.end())
        return QuestGiverSays(QuestDefs::RejectDialogue(questID), giver, true);
    QuestGiverSays(
        QuestDefs::AcceptDialogue(questID), giver, true,
        {this, [this, thankful = Ref(&giver), itemID] { QuestGiverAcceptedDialogueComplete(thankful, itemID); }});
}

// The item goes when the reward comes, so that nobody is left without both who stops playing while the giver speaks.
void WorldQuests::QuestGiverAcceptedDialogueComplete(Ref<QuestGiverNode> giver, const std::string& itemID) {
    const std::string questID = giver->data()->id;
    auto rewards = PlayerDefs::SolveQuest(questID, itemID);
    giver->questData()->progress = eQuestProgress::FINISHED;
    giver->RefreshIcon();
    if (!rewards.empty()) {
        if (questID == QuestDefs::kQuestPlushSuitKibboID) {
            // The giver leaves half a second later. The Ref is tested again then, as the node may
            // have gone in the meantime.
            Delay(.5f, [giver] {
                if (giver) giver->object().Destroy();
            });
        }
        world().OpenRewards(std::move(rewards), true);
        if (questID == QuestDefs::kFTUEQUest) {
            auto& profile = SaveDataController::Get().player;
            profile.hasPlayerKibboChipsCompleteFTUE = profile.hasPlayerKibboChipsRewaredFTUE = true;
        }
    }
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    world().SaveCurrentSegmentedWorld();
}

// ---- Creatures of quests that never reached the player

void WorldQuests::QuestKibboReimbursement() {
    // There must be room for one more: a total equal to the maximum already counts as full, and
    // then the player only hears about it and nothing is handed over.
    if (PlayerDefs::PlayerTotalKibboCount() < PlayerDefs::MaxKibboies()) {
        world().SayAsPlayer(TextDefs::CM_REWARD_KIBBO_GENERIC(), {this, &WorldQuests::ReimburseQuestKibbo});
    } else {
        world().SayAsPlayer(TextDefs::CM_REWARD_KIBBO_GENERIC_INVENTORY_FULL());
    }
}

void WorldQuests::ReimburseQuestKibbo() {
    // The egg takes precedence. If both are owed, one call hands over the egg alone.
    const bool isEgg = PlayerDefs::RequiresSpecificQuestKibboReimbursement("KibboEgg");
    if (!isEgg && !PlayerDefs::RequiresSpecificQuestKibboReimbursement("KibboMascot")) return;
    auto reward = GetKibboFromQuestRewards(isEgg ? QuestDefs::kQuestEggKibboID : QuestDefs::kQuestPlushSuitKibboID);
    if (reward) world().OpenRewards({std::move(reward)}, false);
}

// Builds a reward from a quest's Kibbo product, or returns null if none has both an ID and a level
// above zero. The loop runs to its end, so the last suitable product wins, and only the first of
// its IDs is used.
std::shared_ptr<RewardData> WorldQuests::GetKibboFromQuestRewards(std::string_view questID) {
    std::shared_ptr<RewardData> reward;
    for (const ProductContentData& product : QuestDefs::RewardProducts(questID)) {
        const auto& parameters = product.parameters;
        if (product.rewardType != eRewardType::KIBBO || !parameters || !parameters->ids || parameters->ids->empty() ||
            parameters->level <= 0) {
            continue;
        }
        reward = std::make_shared<RewardData>(eRewardSource::QUEST, eRewardType::KIBBO, 1, parameters->ids->front());
        reward->level = parameters->level;
        // The Kibbo joins the current deck only while that has a free place; a deck already at
        // kMaxKibboiesInParty is left as it is.
        reward->isAddedToDeck =
            PlayerDefs::GetKibboiesForDeck(PlayerDefs::CurrentDeckIndex()).size() < PlayerDefs::kMaxKibboiesInParty;
    }
    return reward;
}
