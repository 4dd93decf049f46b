/*
 * Tells the GutterGlade story as a fixed chain of parts, each guarded by a flag in the shared
 * progress. NextPart picks the first part whose flag is unset. Talking parts set theirs at their
 * end, while the three patients go through Battle, which takes the player out of the world. The
 * lockout flags carry a battle over to the next world: BattleStartHandler raises one as the battle
 * starts, and Prepare combines it with the last outcome to mark parts as done or undone.
 */
#include "multiplayer/tutorials/GutterGladeFTUEManager.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "content/InteractionDefs.h"
#include "content/MPGutterGladeFTUEDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/tutorials/StoryActor.h"
#include "multiplayer/world/nodes/MPNodeMoveModule.h"
#include "multiplayer/world/nodes/MPUserNode.h"
#include "net/NetworkBattleAPI.h"
#include "net/NetworkBattleInviteAPI.h"
#include "net/NetworkController.h"
#include "profile/MultiplayerSaveData.h"

REGISTER_COMPONENT(GutterGladeFTUEManager);

using Texts = MPGutterGladeFTUEDefs;

// The name matters beyond display: Say compares it with the line before to decide on a side
// change. Both helpers use RIGHT, opposite the player's LEFT.
static DialogueDataEntry Zorv(const LocalizedTextOrId& text) {
    return {text(), InteractionDefs::Name("BuildingKibboLab"), "CharacterZorvLab", eDirection::RIGHT};
}
static DialogueDataEntry Doctor(const LocalizedTextOrId& text) {
    return {text(), MPPlayerAvatarDefs::Name(Texts::kDrThistlewaneId),
            MPPlayerAvatarDefs::AssetID(Texts::kDrThistlewaneId), eDirection::RIGHT};
}

// Binds each name to the reference it fills. The parts use these references without a null check,
// so all of them have to be set.
void GutterGladeFTUEManager::Describe(ComponentType& type) {
    using T = GutterGladeFTUEManager;
    type.Field("ftuePart1Zorv", &T::_ftuePart1Zorv);
    type.Field("ftuePart2Zorv", &T::_ftuePart2Zorv);
    type.Field("ftuePart2TriggerPoint", &T::_ftuePart2TriggerPoint);
    type.Field("ftuePart3Patient", &T::_ftuePart3Patient);
    type.Field("ftuePart3RespawnPoint", &T::_ftuePart3RespawnPoint);
    type.Field("ftuePart4DrThistlewane", &T::_ftuePart4DrThistlewane);
    type.Field("ftuePart5DrThistlewane", &T::_ftuePart5DrThistlewane);
    type.Field("ftuePart6Patient", &T::_ftuePart6Patient);
    type.Field("ftuePart6RespawnPoint", &T::_ftuePart6RespawnPoint);
    type.Field("ftuePart7DrThistlewane", &T::_ftuePart7DrThistlewane);
    type.Field("ftuePart8Patient", &T::_ftuePart8Patient);
    type.Field("ftuePart8RespawnPoint", &T::_ftuePart8RespawnPoint);
    type.Field("ftuePart9DrThistlewane", &T::_ftuePart9DrThistlewane);
    type.Field("ftuePart10DrThistlewane", &T::_ftuePart10DrThistlewane);
    type.Field("ftuePart10Zorv", &T::_ftuePart10Zorv);
    type.Field("pirates", &T::_pirates);
}

MPGutterGladeFTUEInfo& GutterGladeFTUEManager::progress() { return *MPSharedStateInfo::MPGutterGladeFtueInfo; }

// ---- The order of things

// Back from a battle: a patient who isn't cured is still there, and so is the way to them.
void GutterGladeFTUEManager::Prepare() {
    // Has to be in place before Battle sends an invitation, since this handler is what raises the
    // lockout.
    App::net->battle->StartEvent.Add(this, &GutterGladeFTUEManager::BattleStartHandler);
    const MPWorldInfo& world = *MPSharedStateInfo::worldInfo;
    const bool isCured = world.lastBattleType == NetworkBattleAPI::kBattleTypePVCB &&
                         world.lastBattleOutcome == eBattleOutcomeType::PLAYER_WON;
    // Losing the second battle leaves ftuePart6Lockout true and isCured false: the lockout is
    // cleared, parts 6 and 5 become undone, and NextPart goes back to StartFTUEPart5. A win marks
    // both as done and leads to part 6b. Without a lockout nothing is touched, and clearing it
    // makes each result count once.
    const auto settle = [isCured](bool& lockout, bool& battle, bool& wayThere) {
        if (std::exchange(lockout, false)) battle = wayThere = isCured;
    };
    MPGutterGladeFTUEInfo& done = progress();
    settle(done.ftuePart3Lockout, done.hasCompletedGutterGladeFTUEPart3, done.hasCompletedGutterGladeFTUEPart2);
    settle(done.ftuePart6Lockout, done.hasCompletedGutterGladeFTUEPart6, done.hasCompletedGutterGladeFTUEPart5);
    settle(done.ftuePart8Lockout, done.hasCompletedGutterGladeFTUEPart8Battle, done.hasCompletedGutterGladeFTUEPart7);
}

// The order of the checks is the order of the story. With parts 1 to 5 done and 6 not, the second
// patient's battle comes next. Battle sets no completion flag itself; that is left to Prepare,
// after the return.
std::optional<Steps> GutterGladeFTUEManager::NextPart() {
    MPGutterGladeFTUEInfo& done = progress();
    if (!done.hasCompletedGutterGladeFTUEPart1) return StartFTUEPart1();
    if (!done.hasCompletedGutterGladeFTUEPart2) return StartFTUEPart2();
    if (!done.hasCompletedGutterGladeFTUEPart3)
        return Battle(Texts::kPatients[0], &done.ftuePart3Lockout, _ftuePart3Patient, _ftuePart3RespawnPoint);
    if (!done.hasCompletedGutterGladeFTUEPart4) return StartFTUEPart4();
    if (!done.hasCompletedGutterGladeFTUEPart5) return StartFTUEPart5();
    if (!done.hasCompletedGutterGladeFTUEPart6)
        return Battle(Texts::kPatients[1], &done.ftuePart6Lockout, _ftuePart6Patient, _ftuePart6RespawnPoint);
    if (!done.hasCompletedGutterGladeFTUEPart6b) return StartFTUEPart6b();
    if (!done.hasCompletedGutterGladeFTUEPart7) return StartFTUEPart7();
    if (!done.hasCompletedGutterGladeFTUEPart8Battle)
        return Battle(Texts::kPatients[2], &done.ftuePart8Lockout, _ftuePart8Patient, _ftuePart8RespawnPoint);
    if (!done.hasCompletedGutterGladeFTUEPart9) return StartFTUEPart9();
    if (!done.hasCompletedGutterGladeFTUEPart10) return StartFTUEPart10();
    return {};
}

// ---- What comes again and again

void GutterGladeFTUEManager::ShowCured(const Ref<StoryActor>& patient) {
    patient->Show();
    // Both children are found by path and used unchecked, so each patient's figure needs Smudges
    // and Bubbles below it.
    patient->object().Find("Figure/Smudges")->SetActive(false);
    patient->object().Find("Figure/Bubbles")->SetActive(true);
}

// Returns with the player stopped. The caller has to release them after the talk, or leave them
// stopped for a battle that follows.
Steps GutterGladeFTUEManager::FindDoctor(Ref<StoryActor> doctor) {
    doctor->Show();
    ShowCompass(doctor->assetId, *doctor);
    co_await Approach(&doctor->object());
    StopPlayer();
    FaceEachOther(*doctor);
}

// The doctor is hidden only when the clip has run out, and the player stays locked until then.
Steps GutterGladeFTUEManager::SeeOff(Ref<StoryActor> doctor, std::string clip) {
    co_await doctor->Act(std::move(clip));
    doctor->Hide();
    ReleasePlayer();
}

// Writes through the pointer into the shared progress, which Prepare reads in the next world.
// Battles of another type, or begun before Battle has asked for one, change nothing.
void GutterGladeFTUEManager::BattleStartHandler(std::string battleType, std::shared_ptr<MPOpponentData>) {
    if (_lockoutDue && battleType == NetworkBattleAPI::kBattleTypePVCB) *_lockoutDue = true;
}

// Repeats until a battle begins, and doesn't return by itself in either case. The lockout pointer
// belongs to the patient's own part, so the result is later settled for the right one.
Steps GutterGladeFTUEManager::Battle(std::string id, bool* lockout, Ref<StoryActor> patient,
                                     Ref<SceneObject> respawnPoint) {
    patient->Show();
    while (true) {
        // The lock comes off just for ordering the walk to the respawn point; StopPlayer puts it
        // back while the player is still on the way.
        player().moveModule->isMovementLocked = false;
        player().moveModule->MoveToCoord(Coord::GetCoordFromPosition(respawnPoint->transform().position()), true);
        StopPlayer();
        co_await Until([this] { return !player().moveModule->isMoving; });
        FaceEachOther(*patient);
        // Comes before the invitation, so that the handler already knows where to write when the
        // battle starts.
        _lockoutDue = lockout;
        App::net->battleInvite->SendInviteCustomBattle(id);
        // An invitation that is no longer pending doesn't tell whether a battle began. The lockout
        // does, so the start event has to arrive before this wait ends.
        co_await Until([] { return !App::net->battleInvite->sentInvitePending; });
        // Waits for good instead of returning: Play would find this part's flag still unset and
        // send a second invitation.
        if (*lockout) co_return co_await Until([] { return false; });  // on the way to the battle
        // It couldn't begin. The player may try again.
        ReleasePlayer();
        // The player still stands at the respawn point, so without this pause Approach could be
        // satisfied at once and the invitation would go out again.
        co_await Seconds(3);
        ShowCompass(patient->assetId, *respawnPoint);
        co_await Approach(respawnPoint);
    }
}

// ---- The smudges

Steps GutterGladeFTUEManager::StartFTUEPart1() {
    _ftuePart1Zorv->Show();
    StopPlayer();
    FaceEachOther(*_ftuePart1Zorv);
    co_await Say({Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART1),
                  Player(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART1()),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART2),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART3),
                  Player(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART2()),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART4),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART5),
                  Player(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART3()),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART6),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART7)});
    ReleasePlayer();
    // Set last, so that a player who is taken away during the talk hears it from the beginning.
    progress().hasCompletedGutterGladeFTUEPart1 = true;
}

// The compass bears the patient's picture but leads to the trigger point, where the talk takes
// place.
Steps GutterGladeFTUEManager::StartFTUEPart2() {
    _ftuePart3Patient->Show();
    ShowCompass(_ftuePart3Patient->assetId, *_ftuePart2TriggerPoint);
    co_await Approach(_ftuePart2TriggerPoint);
    StopPlayer();
    FaceEachOther(*_ftuePart3Patient);
    _ftuePart2Zorv->Show();
    co_await _ftuePart2Zorv->Act("Follow");
    co_await Say({Player(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART4()),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART8),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART9)});
    // The player isn't released here, because the battle that comes next wants them stopped
    // anyway.
    progress().hasCompletedGutterGladeFTUEPart2 = true;
}

// Follows a won battle, in a world where the actors start out hidden. That is why the patient has
// to be shown again, now cured.
Steps GutterGladeFTUEManager::StartFTUEPart4() {
    ShowCured(_ftuePart3Patient);
    _ftuePart4DrThistlewane->Show();
    StopPlayer();
    FaceEachOther(*_ftuePart4DrThistlewane);
    co_await Say({Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART1),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART2),
                  Player(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART5()),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART3),
                  Player(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART6()),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART4),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART5)});
    co_await SeeOff(_ftuePart4DrThistlewane, "WalkRight");
    progress().hasCompletedGutterGladeFTUEPart4 = true;
}

// ---- The spoon

Steps GutterGladeFTUEManager::StartFTUEPart5() {
    // The profile learns of the first cure only here, when the talk of part 4 is over too. After a
    // lost second battle this part runs again and sets the same flag once more.
    Save(&MultiplayerSaveData::hasCompletedGutterGladeFTUEPart3);
    _ftuePart6Patient->Show();
    co_await FindDoctor(_ftuePart5DrThistlewane);
    co_await Say({Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART6)});
    progress().hasCompletedGutterGladeFTUEPart5 = true;
}

// Brings back the doctor of part 5, who was hidden with the other actors when the story started
// again after the battle.
Steps GutterGladeFTUEManager::StartFTUEPart6b() {
    ShowCured(_ftuePart6Patient);
    _ftuePart5DrThistlewane->Show();
    StopPlayer();
    FaceEachOther(*_ftuePart5DrThistlewane);
    co_await Say({Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART7)});
    co_await SeeOff(_ftuePart5DrThistlewane, "WalkAway");
    progress().hasCompletedGutterGladeFTUEPart6b = true;
}

// ---- The first one

Steps GutterGladeFTUEManager::StartFTUEPart7() {
    // As in part 5, the profile is marked only after the doctor's talk that follows the cure. The
    // next patient is already visible while the player looks for the doctor.
    Save(&MultiplayerSaveData::hasCompletedGutterGladeFTUEPart6);
    _ftuePart8Patient->Show();
    co_await FindDoctor(_ftuePart7DrThistlewane);
    co_await Say({Player(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART7()),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART8),
                  Player(Texts::GUTTERGLADE_DIMENSION_FTUE_PLAYER_DIALOGUE_PART8())});
    progress().hasCompletedGutterGladeFTUEPart7 = true;
}

// Has a flag apart from the battle's own, so an interruption here repeats the talk and not the
// battle.
Steps GutterGladeFTUEManager::StartFTUEPart9() {
    ShowCured(_ftuePart8Patient);
    _ftuePart9DrThistlewane->Show();
    StopPlayer();
    FaceEachOther(*_ftuePart9DrThistlewane);
    co_await Say({Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART9),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART10),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART11),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART12)});
    co_await SeeOff(_ftuePart9DrThistlewane, "WalkRight");
    progress().hasCompletedGutterGladeFTUEPart9 = true;
}

// ---- The way home

Steps GutterGladeFTUEManager::StartFTUEPart10() {
    Save(&MultiplayerSaveData::hasCompletedGutterGladeFTUEPart9);
    for (const auto& pirate : _pirates) pirate->Show();
    co_await FindDoctor(_ftuePart10DrThistlewane);
    co_await Say({Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART13),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART14),
                  Doctor(Texts::GUTTERGLADE_DIMENSION_FTUE_DRTHISTLEWANE_DIALOGUE_PART15)});
    // Started without being awaited, so the pirates move together while the doctor walks into
    // them. The end of the doctor's clip alone decides when they are all hidden.
    for (const auto& pirate : _pirates) Start(pirate->Act("Welcome"));
    co_await _ftuePart10DrThistlewane->Act("WalkIntoPirates");
    _ftuePart10DrThistlewane->Hide();
    for (const auto& pirate : _pirates) pirate->Hide();
    _ftuePart10Zorv->Show();
    co_await _ftuePart10Zorv->Act("FollowUp");
    FaceEachOther(*_ftuePart10Zorv);
    co_await Say({Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART10),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART11),
                  Zorv(Texts::GUTTERGLADE_DIMENSION_FTUE_ZORV_DIALOGUE_PART12)});
    co_await GrantRewards();
    // Comes after the gift: whoever is interrupted earlier is told the part again, and the server
    // is asked again.
    progress().hasCompletedGutterGladeFTUEPart10 = true;
    // Has to precede OpenRewards, because the widgets come back only while the world is the
    // current state.
    ReleasePlayer();
    OpenRewards();
}
