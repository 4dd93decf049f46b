/*
 * Lays out the first world and leads the player through it with speeches, tips and telemetry.
 * CreateSegments puts fixed segments inside a generated border, while CreateNode and
 * CreateGymNodeFromPlaceholder prepare the nodes that later steps depend on. Speeches go by id:
 * DisplayDialogue starts one and GetDialogueData supplies its pages. WorldBattles calls
 * BeginLesson when a battle opens and reports the end through WildKibboCaught,
 * WildKibboCaughtShowDialogue and GymLeaderDefeated.
 */
#include "campaign/world/WorldTutorialController.h"

#include <algorithm>

#include "app/App.h"
#include "app/StateController.h"
#include "campaign/world/WorldState.h"
#include "content/KibboDefs.h"
#include "content/TrainerDefs.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "services/Telemetry.h"

static constexpr std::string_view kStart = "DialogueIDTutorialStart", kItemSee = "DialogueIDTutorialItemSee",
                                  kKibboSee = "DialogueIDTutorialKibboSee",
                                  kKibboCapture = "DialogueIDTutorialKibboCapture",
                                  kUseVpad = "DialogueIDTutorialUseVpad";
static constexpr std::string_view kKibboSignID = "SignPostTutorialKibbo";

// The generated grid supplies only the outer edge; its other cells are skipped, because four fixed
// segments fill the inside. These form a U: spawn at (1, 1), corners at (1, 2) and (2, 2), and the
// gym at (2, 1).
void WorldTutorialController::CreateSegments(const std::string& worldID) {
    using enum eSegmentJointType;
    const float width = WorldDefs::SegmentWidth(worldID), depth = WorldDefs::SegmentDepth(worldID);
    // Turns cell indices into the position of the cell's centre: with a width of 10, x = 1 gives
    // 15, not 10.
    const auto place = [&](std::size_t x, std::size_t z, const SegmentedSegmentInfo& info) {
        CreateSegment(info, {width * (static_cast<float>(x) + .5f), 0, depth * (static_cast<float>(z) + .5f)});
    };
    const auto grid = SegmentedWorldGenerator().Generate(2, 2, true);
    const std::size_t rows = grid.front().size();
    for (std::size_t z = 0; z < rows; ++z) {
        for (std::size_t x = 0; x < grid.size(); ++x) {
            const bool isBorder = grid[x][z].jointType == EDGE || grid[x][z].jointType == EDGE_CORNER;
            // Rows are mirrored between grid and world: with 4 rows, z = 0 lands in row 3. The
            // fixed segments below are given in world rows already.
            if (isBorder) place(x, rows - 1 - z, grid[x][z]);
        }
    }
    place(1, 1, {{}, eSegmentType::SPAWN, ONE_WAY, 270});
    place(1, 2, {"CornerKibbo", eSegmentType::DEFAULT, CORNER, 0});
    place(2, 2, {"CornerTrainer", eSegmentType::DEFAULT, CORNER, 90});
    place(2, 1, {{}, eSegmentType::GYM, ONE_WAY, 270});
}

AdvancedNode* WorldTutorialController::CreateNode(const std::string& resourceName, Data data, const Place& place) {
    AdvancedNode* node = WorldController::CreateNode(resourceName, data, place);
    // The sign is remembered because WildKibboCaught has to remove it later. Data may be null, so
    // it is tested before its id is read.
    if (node && data && data->id == kKibboSignID) _kibboSignPost = node;
    return node;
}

AdvancedNode* WorldTutorialController::CreateGymNodeFromPlaceholder(const PlaceholderNode& placeholder) {
    auto leader = TrainerDefs::GetNewTrainerData(TrainerDefs::kTutorialGymLeaderID);
    // Set before the data moves into the node, because WorldBattles relies on it:
    // CountDefeatedTrainer tests for DEFAULT before it looks at the leader's id, and only a
    // GYM_LEADER leads to RefreshGymLeaderDefeated after the last speech.
    if (leader) leader->type = eTrainerType::GYM_LEADER;
    return CreateGymNode(placeholder.data, std::move(leader), PlaceOf(placeholder));
}

Steps WorldTutorialController::CreatePlayerNodeCo(glm::vec3 position, eDirection direction, int distance,
                                                  std::optional<PlayerNode::Positions> kibboPositions,
                                                  std::optional<PlayerNode::Directions> kibboDirections) {
    co_await WorldController::CreatePlayerNodeCo(position, direction, distance, std::move(kibboPositions),
                                                 std::move(kibboDirections));
    // The opening speech is skipped only for a negative distance and a player who has moved
    // before. Distance -1 with the flag set returns here; distance 2, or a player who has never
    // moved, goes on to kStart.
    const bool hasSetOff = distance < 0 && SaveDataController::Get().player.hasPlayerMovedBefore;
    if (hasSetOff) co_return;
    co_await Until([this] { return DisplayDialogueEvent.HasListeners(); });  // a saved world stands before its screen
    DisplayDialogue(std::string(kStart), nullptr, {});
}

void WorldTutorialController::DisplayDialogue(const std::string& dialogueID, AdvancedNode* nodeTrigger,
                                              Callback<> callback) {
    WorldController::DisplayDialogue(dialogueID, nodeTrigger, std::move(callback));
    if (dialogueID == kUseVpad) PlayerDefs::DisplayNotification(eNotificationType::ALERT, "AlertTutorialUseVPadID");
}

// Can run more than once: WorldBattles calls it after each speech of a defeated gym leader, so
// also when the player talks to the leader again.
void WorldTutorialController::RefreshGymLeaderDefeated() {
    WorldController::RefreshGymLeaderDefeated();
    PlayerDefs::DisplayNotification(eNotificationType::ALERT, "AlertTutorialGoThroughPortalIDKey");
}

// ---- On the way

void WorldTutorialController::WildKibboCaught() {
    // BattleFinished calls this before it saves the world, so the sign's removal comes ahead of
    // the save. Clearing the reference makes a second call skip the removal.
    if (_kibboSignPost) _kibboSignPost->object().Destroy();
    _kibboSignPost = nullptr;
    Telemetry::Log("new_user.tutorial_battle_2_complete");
}

void WorldTutorialController::WildKibboCaughtShowDialogue() {
    DisplayDialogue(std::string(kKibboCapture), nullptr, {});
}

void WorldTutorialController::GymLeaderDefeated() { SetFaceButtonTip(false); }

void WorldTutorialController::SetFaceButtonTip(bool isShown) {
    if (App::states) App::states->Get<WorldState>()->SetInputFaceButtonTip(isShown);
}

void WorldTutorialController::PlayerFirstInteractAvailableHandler(AdvancedNode* node) {
    const auto trainer = std::dynamic_pointer_cast<TrainerData>(node->data());
    if (trainer && trainer->id == TrainerDefs::kTutorialGymLeaderID && !trainer->isDefeated)
        SetFaceButtonTip(true);
    WorldController::PlayerFirstInteractAvailableHandler(node);
}

void WorldTutorialController::PlayerEndInteractEventHandler() {
    SetFaceButtonTip(false);
    WorldController::PlayerEndInteractEventHandler();
}

void WorldTutorialController::PlayerInteractStartHandler(AdvancedNode* node, bool isTrigger) {
    const auto kibbo = std::dynamic_pointer_cast<KibboData>(node->data());
    // Both sides start fresh: the party is revived and the wild Kibbo's HP goes back to hpStat,
    // which matters if an earlier fight was broken off. This comes before the base class takes up
    // the interaction. Triggers are left out, since WorldBattles opens no Kibbo battle for them.
    if (kibbo && kibbo->id == KibboDefs::kTutorialWildID && !isTrigger) {
        PlayerDefs::CurrentPartyReviveAllToFull();
        kibbo->SetHP(kibbo->hpStat);
    }
    WorldController::PlayerInteractStartHandler(node, isTrigger);
}

// Each match also logs its start event, so call this once per battle. kTutorialTrainerID, for
// instance, gives T_3_0 and logs the start of battle 3; an opponent outside the table gives NONE
// and logs nothing.
eBattleTutorialStep WorldTutorialController::BeginLesson(const std::string& opponentID) {
    static constexpr struct {
        std::string_view opponentID;
        eBattleTutorialStep step;
        const char* event;
    } kLessons[] = {
        {KibboDefs::kTutorialWildID, eBattleTutorialStep::T_2_0, "new_user.tutorial_battle_2_start"},
        {KibboDefs::kOldTutorialWildID, eBattleTutorialStep::T_2_0, "new_user.tutorial_battle_2_start"},
        {TrainerDefs::kTutorialTrainerID, eBattleTutorialStep::T_3_0, "new_user.tutorial_battle_3_start"},
        {TrainerDefs::kTutorialGymLeaderID, eBattleTutorialStep::T_4_0, "new_user.tutorial_battle_4_start"},
    };
    const auto* lesson = std::ranges::find(kLessons, opponentID, [](const auto& each) { return each.opponentID; });
    if (lesson == std::end(kLessons)) return eBattleTutorialStep::NONE;
    Telemetry::Log(lesson->event);
    return lesson->step;
}

// ---- Conversations

std::optional<DialogueData> WorldTutorialController::GetDialogueData(const std::string& id) const {
    const auto leader = TrainerDefs::Name(TrainerDefs::kTutorialGymLeaderID);
    const auto skippable = [](std::vector<DialogueDataEntry> pages) {
        return DialogueData(std::move(pages), {}, true, {}, false);
    };
    using T = TextDefs;
    if (id == kStart) return skippable({PlayerSays(Format(T::WORLD_DIALOGUE_TUTORIAL_PHASE_1_TEXT_1(), leader))});
    if (id == kItemSee) {
        return skippable({KibboSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_2_TEXT_1()),
                          PlayerSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_2_TEXT_2())});
    }
    if (id == kKibboSee) {
        return skippable({KibboSays(Format(T::WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_1_PARAMERTIZED(),
                                           T::WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_1_BABY())),
                          PlayerSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_2()),
                          KibboSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_3()),
                          PlayerSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_3_TEXT_4())});
    }
    if (id == kKibboCapture) {
        return skippable({KibboSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_1()),
                          PlayerSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_2()),
                          KibboSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_3()),
                          PlayerSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_4()),
                          KibboSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_5()),
                          PlayerSays(Format(T::WORLD_DIALOGUE_TUTORIAL_PHASE_4_TEXT_6(), leader))});
    }
    if (id == kUseVpad) {
        return skippable({PlayerSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_1()),
                          KibboSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_2()),
                          PlayerSays(T::WORLD_DIALOGUE_TUTORIAL_PHASE_5_TEXT_3())});
    }
    // An id not handled above gives an empty optional; the base class isn't asked.
    return {};
}
