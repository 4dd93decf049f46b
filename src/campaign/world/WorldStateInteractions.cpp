/*
 * Handles what happens when the player meets something in the world.
 * WorldPlayerInteractStartHandler admits one meeting at a time, chooses by the node's type and
 * afterwards saves or deletes the segmented world. Types without a case of their own go to
 * PlayerInteractWithNode, which chooses again by the type named in InteractionDefs. The meeting is
 * a shared token of which the state holds only a weak pointer: callbacks and coroutines that carry
 * a copy keep the player busy, and IsBusy turns false when the last copy is gone.
 */
#include "app/App.h"
#include "app/NotificationDefs.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/world/TournamentSpeech.h"
#include "campaign/world/WorldController.h"
#include "campaign/world/WorldFtueController.h"
#include "campaign/world/WorldState.h"
#include "campaign/world/WorldUI.h"
#include "campaign/world/encounters/WorldBattles.h"
#include "campaign/world/encounters/WorldHealing.h"
#include "campaign/world/encounters/WorldQuests.h"
#include "campaign/world/nodes/CharacterNodes.h"
#include "campaign/world/nodes/KibboNode.h"
#include "campaign/world/nodes/PlayerNode.h"
#include "campaign/world/nodes/TrainerNode.h"
#include "content/InteractionDefs.h"
#include "content/ItemDefs.h"
#include "content/KibboDefs.h"
#include "content/NPCDefs.h"
#include "content/RewardsDefs.h"
#include "content/SignPostDefs.h"
#include "content/WorldDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/core/Split.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "profile/TournamentDefs.h"
#include "services/Telemetry.h"
#include "world/walking/WorldPlaces.h"

void WorldState::WorldPlayerInteractStartHandler(PlayerNode* playerNode, AdvancedNode* node, bool isTrigger) {
    // Both tests are needed: the flag is set while the screen is cached or leaving, and the
    // meeting covers a dialogue that is still open.
    if (_isBlockingWorldNodeInteractions || IsBusy()) return;
    _ftueController->StopPointingAtButton();
    const eDirection directionToPlayer =
        WorldPlaces::DirectionTo(node->object().transform().position(), playerNode->object().transform().position());
    node->InteractionStarted(directionToPlayer, isTrigger);
    // What the token contains is of no interest, only its lifetime. A gacha machine takes no copy,
    // so its meeting ends with this method, while an NPC's lasts until the callback of its speech
    // is let go.
    const Meeting meeting = std::make_shared<char>();
    _meeting = meeting;
    bool deleteWorldSaveData = false;
    const Ref<AdvancedNode> met = node;  // some go away by what is done with them
    switch (node->type) {
        case eNodeType::ITEM:
            // An item that does not fit stays where it is, so the steps for a successful
            // interaction are skipped, though the world is still saved.
            if (!PlayerInteractWithItemNode(*node)) return SaveCurrentSegmentedWorld();
            break;
        case eNodeType::KIBBO:
            _battles->PlayerInteractWithKibboNode(static_cast<KibboNode&>(*node), isTrigger);
            // A Kibbo met through a trigger is left entirely to WorldBattles: neither the success
            // steps nor the save below are run here.
            if (isTrigger) return;
            break;
        case eNodeType::NPC: PlayerInteractWithNPCNode(*node, meeting); break;
        case eNodeType::TRAINER:
            _battles->PlayerInteractWithTrainerNode(*playerNode, static_cast<TrainerNode&>(*node), directionToPlayer,
                                                    isTrigger, meeting);
            break;
        case eNodeType::SIGN_POST: Tell(SignPostDefs::Dialogue(node->data()->id).value_or(""), node); break;
        case eNodeType::GACHA_MACHINE: PlayerInteractWithGachaMachineNode(); break;
        case eNodeType::DIALOGUE_TRIGGER:
            Start(PlayerInteractedWithDialogueTrigger(playerNode, node, meeting));
            break;
        case eNodeType::QUEST_GIVER:
            _quests->PlayerInteractWithQuestGiverNode(static_cast<QuestGiverNode&>(*node));
            break;
        case eNodeType::CRAFT_TABLE: PlayerInteractWithCraftTableNode(); break;
        case eNodeType::ITEM_CRATE: PlayerInteractWithItemCrateNode(*node); break;
        case eNodeType::STORAGE_ZORV: break;
        default: PlayerInteractWithNode(*node, meeting, deleteWorldSaveData); break;
    }
    // An item or crate may have been destroyed above, so the reference is tested before it is
    // used.
    if (met) {
        met->InteractionSuccess();
        _worldController->PlayerInteractSuccess(*met);
    }
    // Whoever walked out must not find the old world again. Saving it here would make ChooseWorld
    // resume it instead of going to the new destination.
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
        SaveDataController::Get().Save(eSaveDataType::PLAYER);
        Tell(Format(TextDefs::ITEM_FOUND(), ItemDefs::Name(id)));
    }
    // Finished here and not by the dialogue, which is why neither Tell above is given the node.
    node.InteractionFinished();
    return obtained > 0;
}

void WorldState::PlayerInteractWithNPCNode(AdvancedNode& node, const Meeting& meeting) {
    const std::string& id = node.data()->id;
    Say(NPCDefs::Dialogue(id), NPCDefs::Name(id), NPCDefs::AssetID(id), &node, UntilSaid(meeting));
}

void WorldState::PlayerInteractWithGachaMachineNode() {
    // Filled in first, since GachaState is not opened directly but by way of AssetBundleState.
    SharedStatInfo::assetBundleInfo = std::make_shared<AssetBundleInfo>(AssetBundleInfo{"GachaState", "GachaState"});
    App::states->OpenAbove("AssetBundleState");
}

// The references and the unnamed meeting are taken by value, so they live in the coroutine while
// it waits for the player to halt. The node may vanish during that wait and is tested afterwards.
Steps WorldState::PlayerInteractedWithDialogueTrigger(Ref<PlayerNode> playerNode, Ref<AdvancedNode> node, Meeting) {
    co_await playerNode->Halt();
    if (node) _worldController->DisplayDialogue(node->data()->id, nullptr, {this, [this, node] { ForgetHint(node); }});
}

// It comes again for whoever stops playing before the last word.
void WorldState::ForgetHint(Ref<AdvancedNode> trigger) {
    if (trigger) trigger->object().Destroy();
    // Saved after the trigger is destroyed, so that the saved world no longer contains it.
    SaveCurrentSegmentedWorld();
}

void WorldState::PlayerInteractWithCraftTableNode() {
    // Has to be set before the screen opens, because Cache reads it to decide whether to pause the
    // music.
    leaveMusicPlayingOnCache = true;
    App::states->OpenAbove("CraftRecipeState");
}

void WorldState::PlayerInteractWithItemCrateNode(AdvancedNode& crate) {
    crate.object().Destroy();
    OpenRewards(RewardsDefs::GetItemCrateReward(), false);
    // The count drops before it is compared: with one crate left it becomes 0 and the HUD's goal
    // is ticked, with two it becomes 1 and nothing changes.
    if (--_worldController->itemCratesRemainingCount <= 0) _worldUI->SetHudItemsObjectTicked();
    crate.InteractionFinished();
}

// ---- Doors, counters and people by their entry in the table of interactions

void WorldState::PlayerInteractWithNode(AdvancedNode& node, const Meeting& meeting, bool& deleteWorldSaveData) {
    const std::string id = node.data()->id;
    const std::string type = InteractionDefs::InteractionType(id), assetID = InteractionDefs::AssetID(id);
    const auto name = InteractionDefs::Name(id), dialogue = InteractionDefs::Dialogue(id);
    const auto speak = [&](const std::optional<std::string>& text, Callback<> callback) {
        Say(text, name, assetID, &node, std::move(callback));
    };
    const auto speakThenOpen = [&](const char* state) {
        // The lambda does not use the meeting but carries it, which keeps the player busy until
        // the new screen opens. It stores only the pointer to the state's name, so callers must
        // pass a string that outlives the dialogue, such as a literal.
        speak(dialogue, {this, [state, meeting] { App::states->OpenAbove(state); }});
    };
    const auto walkOut = [&] {
        const std::string way = InteractionDefs::TransitionDirection(id);
        const auto parts = Split(way, ":");
        // Expects a direction and a number, so LEFT:2 walks the player off to the left with 2. An
        // entry of another form returns before the deletion is requested, and the world stays
        // saved. An unknown direction becomes UP, and a number that cannot be read becomes 0.
        if (parts.size() != 2) return;
        const auto direction = FromName<eDirection>(parts[0]);
        _worldController->Start(_worldController->RemovePlayerNode(direction.value_or(eDirection::UP),
                                                                   std::atoi(std::string(parts[1]).c_str())));
        deleteWorldSaveData = true;
    };

    if (type == "TournamentOrganiser") {
        if (!SharedStatInfo::tournamentSetUpInfo) return speakThenOpen("TournamentEventSelectState");
        PlayerInteractWithTournamentOrganiser(node);
    } else if (type == "StoryTransition") {
        walkOut();
        SharedStatInfo::storyIDToLoad = assetID;
        App::states->Replace("StoryState");
    } else if (type == "WorldTransition" && _worldController->HasUnfinishedGoals()) {
        _worldController->Start(player()->StepBack());
        AskToFoldWorldUp();
    } else if (type == "WorldTransition") {
        walkOut();
        WorldInfo& world = *SharedStatInfo::worldInfo;
        if (id == WorldDefs::kZenholdPortalEntranceID &&
            PlayerDefs::CurrentAlertNotificationID() == NotificationDefs::kAlertZenholdFirstTimeID) {
            Telemetry::Log("new_user.tutorial_initial_portal");
        }
        // An entry without an asset ID leads to a random segmented world, any other to the world
        // it names.
        world.worldID = assetID.empty() ? RandomWorldID() : assetID;
        world.entranceID = InteractionDefs::TransitionEntrance(id);
        App::states->Replace(this->name());
    } else if (type == "HealingTransition") {
        _healing->PlayerInteractWithHealingCenter(name, assetID, node);
    } else if (type == "KibboLabTransition") {
        if (PlayerDefs::DefeatedCouncilMembers() > 0) return speakThenOpen("KibboLabState");
        speak(TextDefs::KIBBO_LAB_LOCKED_DIAL(), {});
    } else if (type == "DialogueAction") {
        Tell(dialogue.value_or(""), &node, UntilSaid(meeting));
    } else if (type == "DialogueSpeech") {
        speak(dialogue, UntilSaid(meeting));
    } else if (type == "TokenZorvTransition") {
        const auto ticket = TournamentDefs::GetNextTicket();
        // Without a ticket only a line is spoken. Otherwise the ticket is redeemed after the
        // dialogue, with the meeting held throughout.
        if (!ticket) return speak(TextDefs::TOURNAMENT_LOBBY_TICKET_ZORV_NONE(), UntilSaid(meeting));
        speak(dialogue, {this, [this, ticket, meeting] { RedeemTicket(*ticket, meeting); }});
    } else if (type == "StorageTransition") {
        speakThenOpen("StorageState");
    } else if (type == "InvestmentZorv") {
        speakThenOpen("InvestmentState");
    } else if (type == "SalesmanZorvTransition") {
        speakThenOpen("SalesmanZorvState");
    } else if (type == "DirtyZorvTransition") {
        // The end of all events is looked at first, because it also decides which of the two
        // refusals is spoken.
        const bool isOver = TournamentDefs::IsEveryEventComplete();
        if (!isOver && !TournamentDefs::IsItemStashActive()) return speakThenOpen("TournamentDirtyZorvState");
        speak(isOver ? TextDefs::TOURNAMENT_DIRTY_ZORV_DIAL_OVER() : TextDefs::TOURNAMENT_DIRTY_ZORV_DIAL_ACTIVE(),
              UntilSaid(meeting));
    } else if (type == "HPCheck") {
        // Speaks only to a player who faces up with a party that has health to regain. No meeting
        // is passed on, so the player is not kept busy by these words.
        if (player()->GetDirection() == eDirection::UP && PlayerDefs::GetPartyHPToRegain() > 0) speak(dialogue, {});
    }
}

// One that the player wasn't in lately, if there are so many.
std::string WorldState::RandomWorldID() {
    auto world = WorldDefs::GetRandomSegmentedWorldID(PlayerDefs::lastSegmentedWorldIDs());
    // The second try excludes nothing, for when the recent worlds were all there were. If that
    // finds none either, the hub is the way out.
    if (!world) world = WorldDefs::GetRandomSegmentedWorldID({});
    return world.value_or(std::string(WorldDefs::kZenholdID));
}

void WorldState::PlayerInteractWithTournamentOrganiser(AdvancedNode& node) {
    const Callback<> next{this, [] { App::states->Replace("TournamentPartySelectState"); }};
    const auto pages = TournamentDefs::DialogueOrganiser(SharedStatInfo::tournamentSetUpInfo->eventID);
    // With no pages there is no dialogue whose end could call this, so the party selection opens
    // at once.
    if (pages.empty()) return next();
    _worldUI->DisplayDialogueSpeech(TournamentSpeech(pages), {&node, [&node] { node.InteractionFinished(); }}, next);
}

// The ticket is kept until there is room for the Kibbo that it stands for. The reward screen saves both.
void WorldState::RedeemTicket(const std::string& ticketID, const Meeting& meeting) {
    // A party and storage exactly at the limit are already full: with room for 30, the 30th Kibbo
    // blocks the ticket and 29 still let it through.
    if (PlayerDefs::PlayerTotalKibboCount() >= PlayerDefs::MaxKibboies()) {
        return SayAsPlayer(TextDefs::CM_REWARD_KIBBO_GENERIC_INVENTORY_FULL(), UntilSaid(meeting));
    }
    TournamentDefs::RemoveTicket(ticketID);
    // The ticket's ID serves as the ID of the prize, so it names the Kibbo that is given.
    auto prize = std::make_shared<RewardData>(eRewardSource::TOURNAMENT, eRewardType::KIBBO, 1, ticketID);
    prize->level = KibboDefs::GetBalancedKibboLevel(eBalanceType::REWARD, false, true);
    OpenRewards({std::move(prize)}, false);
}
