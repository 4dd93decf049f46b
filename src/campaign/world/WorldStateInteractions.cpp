#include "app/App.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/world/TournamentSpeech.h"
#include "campaign/world/WorldController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "campaign/world/nodes/KibboNode.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/InteractionDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/NPCDefs.h"
#include "content/QuestDefs.h"
#include "content/RewardsDefs.h"
#include "content/SignPostDefs.h"
#include "content/WorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Parse.h"
#include "engine/core/Split.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "services/Telemetry.h"
#include "world/walking/WorldPlaces.h"

static void SaveProfile() { SaveDataController::Get().Save(eSaveDataType::PLAYER); }

void WorldState::WorldPlayerInteractStartHandler(PlayerNode* playerNode, AdvancedNode* node, bool isTrigger) {
    if (isBlockingWorldNodeInteractions || isInteractingWithWorldNode) return;
    const eDirection directionToPlayer =
        WorldPlaces::DirectionTo(node->object().transform().position(), playerNode->object().transform().position());
    node->InteractionStarted(directionToPlayer, isTrigger);
    bool deleteWorldSaveData = false;
    isInteractingWithWorldNode = true;
    const Ref<AdvancedNode> met = node;  // some go away by what is done with them
    switch (node->type) {
        case eNodeType::ITEM:
            if (!PlayerInteractWithItemNode(*node)) return SaveCurrentSegmentedWorld();
            break;
        case eNodeType::KIBBO:
            PlayerInteractWithKibboNode(static_cast<KibboNode&>(*node), isTrigger);
            if (isTrigger) return;
            break;
        case eNodeType::NPC: PlayerInteractWithNPCNode(*node); break;
        case eNodeType::TRAINER: {
            auto& trainer = static_cast<TrainerNode&>(*node);
            if (trainer.trainerData()->isDefeated) {
                PlayerInteractPostBattleWithTrainerNode(trainer);
            } else {
                Start(PlayerInteractPreBattleWithTrainerNode(playerNode, &trainer, directionToPlayer));
            }
            break;
        }
        case eNodeType::SIGN_POST:
            Tell(SignPostDefs::Dialogue(node->data()->id).value_or(""), node);
            isInteractingWithWorldNode = false;
            break;
        case eNodeType::GACHA_MACHINE: PlayerInteractWithGachaMachineNode(); break;
        case eNodeType::DIALOGUE_TRIGGER: Start(PlayerInteractedWithDialogueTrigger(playerNode, node)); break;
        case eNodeType::QUEST_GIVER: PlayerInteractWithQuestGiverNode(static_cast<QuestGiverNode&>(*node)); break;
        case eNodeType::CRAFT_TABLE: PlayerInteractWithCraftTableNode(); break;
        case eNodeType::ITEM_CRATE: PlayerInteractWithItemCrateNode(*node); break;
        case eNodeType::STORAGE_ZORV: isInteractingWithWorldNode = false; break;
        default: PlayerInteractWithNode(*node, deleteWorldSaveData); break;
    }
    if (met) {
        met->InteractionSuccess();
        _worldController->PlayerInteractSuccess(*met);
    }
    if (deleteWorldSaveData) {
        SaveDataController::Get().Delete(eSaveDataType::SEGMENTED_WORLD);
    } else {
        SaveCurrentSegmentedWorld();
    }
}

// ---- Things and people by what they are

bool WorldState::PlayerInteractWithItemNode(AdvancedNode& node) {
    const std::string id = node.data()->id;
    const int obtained = ItemDefs::ObtainItem(id, 1, eCampaignLocationType::NONE);
    if (obtained < 1) {
        Tell(Format(TextDefs::ITEM_FOUND_NO_SPACE(), ItemDefs::Name(id), ItemDefs::Description(id)));
    } else {
        node.object().Destroy();
        SaveProfile();
        Tell(Format(TextDefs::ITEM_FOUND(), ItemDefs::Name(id)));
    }
    isInteractingWithWorldNode = false;
    node.InteractionFinished();
    return obtained > 0;
}

void WorldState::PlayerInteractWithNPCNode(AdvancedNode& node) {
    const std::string& id = node.data()->id;
    Say(NPCDefs::Dialogue(id), NPCDefs::Name(id), NPCDefs::AssetID(id), &node, EndInteraction());
}

void WorldState::PlayerInteractWithGachaMachineNode() {
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{"GachaState", "GachaState"});
    App::states->OpenAbove("AssetBundleState");
}

Steps WorldState::PlayerInteractedWithDialogueTrigger(Ref<PlayerNode> playerNode, Ref<AdvancedNode> node) {
    co_await playerNode->Halt();
    if (node) _worldController->DisplayDialogue(node->data()->id, nullptr, {this, [this, node] { ForgetHint(node); }});
    isInteractingWithWorldNode = false;
}

// It comes again for whoever stops playing before the last word.
void WorldState::ForgetHint(Ref<AdvancedNode> trigger) {
    if (trigger) trigger->object().Destroy();
    SaveCurrentSegmentedWorld();
}

void WorldState::PlayerInteractWithCraftTableNode() {
    leaveMusicPlayingOnCache = true;
    App::states->OpenAbove("CraftRecipeState");
}

void WorldState::PlayerInteractWithItemCrateNode(AdvancedNode& crate) {
    crate.object().Destroy();
    OpenRewards(RewardsDefs::GetItemCrateReward(), false);
    if (--_worldController->itemCratesRemainingCount <= 0) _worldUI->SetHudItemsObjectTicked();
    crate.InteractionFinished();
    isInteractingWithWorldNode = false;
}

// ---- Quests: the giver names a wish, the bag opens, and the answer comes back with it

void WorldState::PlayerInteractWithQuestGiverNode(QuestGiverNode& giver) {
    const std::string id = giver.data()->id;
    if (id == QuestDefs::kFTUEQUest) SaveDataController::Get().player.hasPlayerKibboChipsHasInteractedFTUE = true;
    if (giver.questData()->progress == eQuestProgress::FINISHED) {
        Say(QuestDefs::CompleteDialogue(id), QuestDefs::GiverName(id), QuestDefs::GiverAssetID(id), &giver);
    } else {
        if (!PlayerDefs::IsQuestActive(id)) PlayerDefs::SetQuestActive(id);
        Say(QuestDefs::ActiveDialogue(id), QuestDefs::GiverName(id), QuestDefs::GiverAssetID(id), nullptr,
            {this, [this, waiting = Ref(&giver)] { QuestGiverWaitingDialogueComplete(waiting); }});
    }
    isInteractingWithWorldNode = false;
    SaveProfile();
}

void WorldState::QuestGiverWaitingDialogueComplete(Ref<QuestGiverNode> giver) {
    SharedStatInfo::bagInfo = std::make_shared<BagInfo>(BagInfo{PlayerDefs::CurrentParty(),
                                                                &PlayerDefs::CurrentItems(eCampaignLocationType::NONE),
                                                                eBagFromState::QUEST,
                                                                giver,
                                                                {}});
    App::states->OpenAbove("BagState");
}

void WorldState::UncacheFromQuestRequest() {
    const auto request = std::exchange(SharedStatInfo::bagInfo, nullptr);
    QuestGiverNode& giver = *request->questGiverNode;
    if (!request->selectedID) return giver.InteractionFinished();
    const std::string questID = giver.data()->id, itemID = *request->selectedID;
    const auto solutions = QuestDefs::SolutionIDs(questID);
    if (std::ranges::find(solutions, itemID) == solutions.end()) {
        return Say(QuestDefs::RejectDialogue(questID), QuestDefs::GiverName(questID), QuestDefs::GiverAssetID(questID),
                   &giver);
    }
    Say(QuestDefs::AcceptDialogue(questID), QuestDefs::GiverName(questID), QuestDefs::GiverAssetID(questID), &giver,
        {this, [this, thankful = Ref(&giver), itemID] { QuestGiverAcceptedDialogueComplete(thankful, itemID); }});
}

// The item goes when the reward comes, so that nobody is left without both who stops playing while the giver speaks.
void WorldState::QuestGiverAcceptedDialogueComplete(Ref<QuestGiverNode> giver, const std::string& itemID) {
    const std::string questID = giver->data()->id;
    ItemDefs::RemoveItem(itemID, eCampaignLocationType::NONE);
    PlayerDefs::SetQuestComplete(questID, itemID);
    giver->questData()->progress = eQuestProgress::FINISHED;
    giver->RefreshIcon();
    auto rewards =
        RewardsDefs::GetProductRewardDatas(eRewardSource::QUEST, QuestDefs::RewardProducts(questID), nullptr);
    if (!rewards.empty()) {
        if (questID == QuestDefs::kQuestPlushSuitKibboID) {
            Delay(.5f, [giver] {
                if (giver) giver->object().Destroy();
            });
        }
        OpenRewards(std::move(rewards), true);
        if (questID == QuestDefs::kFTUEQUest) {
            auto& profile = SaveDataController::Get().player;
            profile.hasPlayerKibboChipsCompleteFTUE = profile.hasPlayerKibboChipsRewaredFTUE = true;
        }
    }
    SaveProfile();
    SaveCurrentSegmentedWorld();
}

// ---- Doors, counters and people by their entry in the table of interactions

void WorldState::PlayerInteractWithNode(AdvancedNode& node, bool& deleteWorldSaveData) {
    const std::string id = node.data()->id;
    const std::string type = InteractionDefs::InteractionType(id), assetID = InteractionDefs::AssetID(id);
    const auto name = InteractionDefs::Name(id), dialogue = InteractionDefs::Dialogue(id);
    const auto speak = [&](const std::optional<std::string>& text, Callback<> callback) {
        Say(text, name, assetID, &node, std::move(callback));
    };
    const auto speakThenOpen = [&](const char* state) {
        speak(dialogue, {this, [state] { App::states->OpenAbove(state); }});
    };
    const auto walkOut = [&] {
        const std::string way = InteractionDefs::TransitionDirection(id);
        const auto parts = Split(way, ":");
        if (parts.size() != 2) return;
        const auto direction = FromName<eDirection>(parts[0]);
        _worldController->Start(_worldController->RemovePlayerNode(direction.value_or(eDirection::UP),
                                                                   std::atoi(std::string(parts[1]).c_str())));
        deleteWorldSaveData = true;
    };

    if (type == "TournamentOrganiser") {
        isInteractingWithWorldNode = false;
        if (!SharedStatInfo::tournamentSetUpInfo) return speakThenOpen("TournamentEventSelectState");
        PlayerInteractWithTournamentOrganiser(node);
    } else if (type == "StoryTransition") {
        walkOut();
        SharedStatInfo::storyIDToLoad = assetID;
        App::states->Replace("StoryState");
    } else if (type == "WorldTransition") {
        walkOut();
        WorldInfo& world = *SharedStatInfo::worldInfo;
        if (id == WorldDefs::kZenholdPortalEntranceID &&
            PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertZenholdFirstTimeID) {
            Telemetry::Log("new_user.tutorial_initial_portal");
        }
        world.worldID = assetID.empty() ? RandomWorldID() : assetID;
        world.entranceID = InteractionDefs::TransitionEntrance(id);
        App::states->Replace(this->name());
    } else if (type == "HealingTransition") {
        PlayerInteractWithHealingCenter(name, assetID, node);
        isInteractingWithWorldNode = false;
    } else if (type == "KibboLabTransition") {
        if (PlayerDefs::DefeatedCouncilMembers() > 0) return speakThenOpen("KibboLabState");
        speak(TextDefs::KIBBO_LAB_LOCKED_DIAL(), {});
        isInteractingWithWorldNode = false;
    } else if (type == "DialogueAction") {
        Tell(dialogue.value_or(""), &node, EndInteraction());
    } else if (type == "DialogueSpeech") {
        speak(dialogue, EndInteraction());
    } else if (type == "TokenZorvTransition") {
        const auto ticket = TournamentDefs::GetNextTicket();
        if (!ticket) return speak(TextDefs::TOURNAMENT_LOBBY_TICKET_ZORV_NONE(), EndInteraction());
        speak(dialogue, {this, [this, ticket] { RedeemTicket(*ticket); }});
    } else if (type == "StorageTransition") {
        speakThenOpen("StorageState");
    } else if (type == "InvestmentZorv") {
        speakThenOpen("InvestmentState");
    } else if (type == "SalesmanZorvTransition") {
        speakThenOpen("SalesmanZorvState");
    } else if (type == "DirtyZorvTransition") {
        if (!TournamentDefs::IsItemStashActive()) return speakThenOpen("TournamentDirtyZorvState");
        speak(TextDefs::TOURNAMENT_DIRTY_ZORV_DIAL_ACTIVE(), EndInteraction());
    } else if (type == "HPCheck") {
        if (player()->GetDirection() == eDirection::UP && PlayerDefs::GetPartyHPToRegain() > 0) speak(dialogue, {});
        isInteractingWithWorldNode = false;
    } else {
        isInteractingWithWorldNode = false;
    }
}

// One that the player wasn't in lately, if there are so many.
std::string WorldState::RandomWorldID() {
    auto world = WorldDefs::GetRandomSegmentedWorldID(PlayerDefs::lastSegmentedWorldIDs());
    if (!world) world = WorldDefs::GetRandomSegmentedWorldID({});
    return world.value_or(std::string(WorldDefs::kZenholdID));
}

void WorldState::PlayerInteractWithTournamentOrganiser(AdvancedNode& node) {
    const Callback<> next{this, [] { App::states->Replace("TournamentPartySelectState"); }};
    const auto pages = TournamentDefs::DialogueOrganiser(SharedStatInfo::tournamentSetUpInfo->eventID);
    if (pages.empty()) return next();
    _worldUI->DisplayDialogueSpeech(TournamentSpeech(pages), {&node, [&node] { node.InteractionFinished(); }}, next);
}

// The ticket is kept until there is room for the Kibbo that it stands for. The reward screen saves both.
void WorldState::RedeemTicket(const std::string& ticketID) {
    if (PlayerDefs::PlayerTotalKibboCount() >= PlayerDefs::MaxKibboies()) {
        return SayAsPlayer(TextDefs::CM_REWARD_KIBBO_GENERIC_INVENTORY_FULL(), EndInteraction());
    }
    TournamentDefs::RemoveTicket(ticketID);
    OpenRewards({std::make_shared<RewardData>(eRewardSource::TOURNAMENT, eRewardType::KIBBO, 1, ticketID)}, false);
}

// ---- Healing

void WorldState::PlayerInteractWithHealingCenter(const std::optional<std::string>& name, const std::string& assetID,
                                                 AdvancedNode& node) {
    const DecisionData::Answer heal{this, [this](const std::string& speaker, const std::string& portrait) {
                                        showUIAfterDialogue = false;
                                        Start(HealingCenterHealCo(speaker, portrait));
                                    }};
    DecisionData decision({TextDefs::KIBBO_HEALING_CENTER_BTN_HEAL().value_or(""),
                           TextDefs::NOTIFICATION_PROMPT_BTN_LATER().value_or("")},
                          heal, {});
    _worldUI->DisplayDialogueSpeech(
        DialogueData(TextDefs::KIBBO_HEALING_CENTER_DIAL(), name, assetID, eDirection::LEFT, std::move(decision)),
        {&node, [&node] { node.InteractionFinished(); }});
}

Steps WorldState::HealingCenterHealCo(std::string name, std::string assetID) {
    co_await FlashForHealing();
    showUIAfterDialogue = true;
    Say(TextDefs::KIBBO_HEALING_CENTER_HEALING_3(), name, assetID, nullptr,
        {this, [this] { Start(HealPlayerPartyCo()); }});
}

Steps WorldState::HealPlayerPartyCo() {
    if (PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertZenholdFirstTimeID) {
        Telemetry::Log("new_user.tutorial_initial_heal",
                       {{"kibbo_party_size", PlayerDefs::CurrentPartyCount()},
                        {"kibbos_healed_count", PlayerDefs::GetPartyHurtKibboDatas().size()},
                        {"blacked_out", SharedStatInfo::worldInfo->isRevive}});
    }
    PlayerDefs::CurrentPartyReviveAllToFull();
    RefreshPlayerKibboies();
    SaveProfile();
    co_await EndOfFrame();
    _worldUI->TryTriggerNavigationDialogue();
    SharedStatInfo::worldInfo->isRevive = false;
}

void WorldState::HealingCenterRevive() {
    const char* center = "BuildingHealingCenter";
    const LocalizedText& text = std::exchange(SharedStatInfo::worldInfo->isWorldLost, false)
                                    ? TextDefs::KIBBO_HEALING_CENTER_REVIVE_WORLD_LOST
                                    : TextDefs::KIBBO_HEALING_CENTER_REVIVE;
    Say(text(), InteractionDefs::Name(center), InteractionDefs::AssetID(center),
        nullptr, {this, [this] { Start(HealPlayerPartyCo()); }});
}

// ---- Creatures of quests that never reached the player

void WorldState::QuestKibboReimbursement() {
    if (PlayerDefs::PlayerTotalKibboCount() < PlayerDefs::MaxKibboies()) {
        SayAsPlayer(TextDefs::CM_REWARD_KIBBO_GENERIC(), {this, &WorldState::ReimburseQuestKibbo});
    } else {
        SayAsPlayer(TextDefs::CM_REWARD_KIBBO_GENERIC_INVENTORY_FULL());
    }
}

void WorldState::ReimburseQuestKibbo() {
    const bool isEgg = PlayerDefs::RequiresSpecificQuestKibboReimbursement("KibboEgg");
    if (!isEgg && !PlayerDefs::RequiresSpecificQuestKibboReimbursement("KibboMascot")) return;
    auto reward = GetKibboFromQuestRewards(isEgg ? QuestDefs::kQuestEggKibboID : QuestDefs::kQuestPlushSuitKibboID);
    if (reward) OpenRewards({std::move(reward)}, false);
}

std::shared_ptr<RewardData> WorldState::GetKibboFromQuestRewards(std::string_view questID) {
    std::shared_ptr<RewardData> reward;
    for (const ProductContentData& product : QuestDefs::RewardProducts(questID)) {
        const auto& parameters = product.parameters;
        if (product.rewardType != eRewardType::KIBBO || !parameters || !parameters->ids || parameters->ids->empty() ||
            parameters->level <= 0) {
            continue;
        }
        reward = std::make_shared<RewardData>(eRewardSource::QUEST, eRewardType::KIBBO, 1, parameters->ids->front());
        reward->level = parameters->level;
        reward->isAddedToDeck =
            PlayerDefs::GetKibboiesForDeck(PlayerDefs::CurrentDeckIndex()).size() < PlayerDefs::kMaxKibboiesInParty;
    }
    return reward;
}
