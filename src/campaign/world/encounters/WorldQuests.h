#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "campaign/world/encounters/WorldEncounters.h"

class QuestGiverNode;
struct RewardData;

// Those who wish for something: they name it, the bag opens, and what was chosen there comes back with the player.
class WorldQuests : public WorldEncounters {
public:
    void PlayerInteractWithQuestGiverNode(QuestGiverNode& giver);
    // The world is back, maybe from the bag.
    void UncacheFromQuestRequest();
    // Hands over the Kibbo of a quest that never reached the player.
    void QuestKibboReimbursement();

private:
    void QuestGiverWaitingDialogueComplete(Ref<QuestGiverNode> giver);
    void QuestGiverAcceptedDialogueComplete(Ref<QuestGiverNode> giver, const std::string& itemID);
    void QuestGiverSays(const std::optional<std::string>& text, QuestGiverNode& giver, bool isLast,
                        Callback<> callback = {});
    void ReimburseQuestKibbo();
    static std::shared_ptr<RewardData> GetKibboFromQuestRewards(std::string_view questID);
};
