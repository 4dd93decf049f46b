/*
 * Tells a four-part story, of which NextPart returns the first part not yet saved. Prepare hangs
 * the clue widgets into the world's UI, and OnDestroy takes them away again. In the third part the
 * clue points report to FoundHandler, which only leaves the point in _found; the waiting
 * LookForClues picks it up and lets LookAt ask, speak and save. Each clue is saved by itself, the
 * parts by their own flags.
 */
#include "multiplayer/tutorials/BramblevoxFTUEManager.h"

#include "app/DimensionFTUEInfos.h"
#include "app/MPSharedStateInfo.h"
#include "content/multiplayer/MPItemDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "engine/templates/ComponentType.h"
#include "profile/MultiplayerSaveData.h"
#include "engine/templates/Templates.h"
#include "multiplayer/tutorials/MPBramblevoxFtueUI.h"
#include "multiplayer/tutorials/StoryActor.h"
#include "multiplayer/world/MPWorldUI.h"
#include "multiplayer/world/nodes/MPBramblevoxFtuePointOfInterestNode.h"
#include "multiplayer/world/nodes/MPUserNode.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(BramblevoxFTUEManager);

using Bramblevox = MPBramblevoxFTUETexts;
using enum eDirection;

void BramblevoxFTUEManager::Describe(ComponentType& type) {
    type.Field("brenvi", &BramblevoxFTUEManager::_brenvi);
    type.Field("brenviAtCastle", &BramblevoxFTUEManager::_brenviAtCastle);
    type.Field("king", &BramblevoxFTUEManager::_king);
    type.Field("announcer", &BramblevoxFTUEManager::_announcer);
    type.Field("audience", &BramblevoxFTUEManager::_audience);
    type.Field("blocker", &BramblevoxFTUEManager::_blocker);
}

std::optional<bool>* BramblevoxFTUEManager::hasCompletedEntireFTUE() const {
    // Leads to the shared state itself, not to a copy. The optional can also be empty, which is
    // neither yes nor no.
    return &MPSharedStateInfo::MPBramblevoxFtueInfo->hasCompletedEntireFTUE;
}

void BramblevoxFTUEManager::Prepare() {
    // Becomes a child of the world's UI and not of this object, hence the explicit Destroy in
    // OnDestroy.
    SceneObject* widgets = Templates::Instantiate("UI/Multiplayer/Bramblevox/Bramblevox", &worldUI().object());
    widgets->SetSiblingIndex(1);  // above the world, below everything that can be pressed
    _ui = widgets->Get<MPBramblevoxFtueUI>();
    worldUI().tweenOutExtras.Add(_ui.get(), &MPBramblevoxFtueUI::TweenOut);
    // When the world's UI returns, only the progress bar comes back with it, not a decision that
    // was open.
    worldUI().tweenInExtras.Add(_ui.get(), &MPBramblevoxFtueUI::ShowJustProgressBar);
}

void BramblevoxFTUEManager::OnDestroy() {
    // Empty if Prepare has not run.
    if (_ui) _ui->object().Destroy();
}

std::optional<Steps> BramblevoxFTUEManager::NextPart() {
    const MultiplayerSaveData& saved = SavedOnline();
    _blocker->SetActive(saved.hasCompletedBramblevoxFTUEPart3);
    if (!saved.hasCompletedBramblevoxFTUEPart1) return BrenviArrives();
    if (!saved.hasCompletedBramblevoxFTUEPart2) return TwoTools();
    if (!saved.hasCompletedBramblevoxFTUEPart3) return LookForClues();
    if (!saved.hasCompletedBramblevoxFTUEPart4) return AskTheKing();
    return {};
}

// ---- Who speaks

static DialogueDataEntry Brenvi(const std::string& text, eDirection side = RIGHT) {
    // The right is the usual side; in AskTheKing the king and the announcer are there, so Brenvi
    // is passed LEFT.
    static const std::string id = Bramblevox::kBrenviTheDestroyerAvatarID;
    return {text, MPPlayerAvatarDefs::Name(id), MPPlayerAvatarDefs::AssetID(id), side};
}
// The item's id serves as its asset id too.
static DialogueDataEntry Tool(const char* itemId, const std::string& text, eDirection side) {
    return {text, MPItemDefs::Name(itemId), itemId, side};
}
static DialogueDataEntry Knife(const std::string& text) { return Tool(Bramblevox::kTalkingKnifeItemID, text, RIGHT); }
static DialogueDataEntry Scanner(const std::string& text) { return Tool(Bramblevox::kWristScannerItemID, text, LEFT); }
static DialogueDataEntry King(const std::string& text) {
    return {text, Bramblevox::BRAMBLEVOX_NPC_KINGDORRIK(), "CharacterKingDorrik", RIGHT};
}
static DialogueDataEntry Announcer(const std::string& text) {
    return {text, Bramblevox::BRAMBLEVOX_NPC_VIMBLENPC(), "CharacterVimble", RIGHT};
}

// ---- 1 and 2: what one needs to look at things

Steps BramblevoxFTUEManager::BrenviArrives() {
    StopPlayer();
    _brenvi->ShowBeside(player().object());
    // Talk and walk run side by side; the talk is awaited further down, after the two have turned
    // to each other.
    const Running talk = Start(Say({
        Player("..."),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART1()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART2()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART3()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART4()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART5()),
    }));
    co_await _brenvi->Act("WalkTowardPlayer");
    FaceEachOther(*_brenvi);
    co_await talk;
    // The player isn't released and Brenvi stays in view, because TwoTools carries on from here
    // and sees to both at its end.
    Save(&MultiplayerSaveData::hasCompletedBramblevoxFTUEPart1);
}

Steps BramblevoxFTUEManager::TwoTools() {
    StopPlayer();
    // Straight after BrenviArrives this is skipped, and Brenvi keeps the place reached by walking.
    if (!_brenvi->object().isActiveSelf()) {  // the player comes back to this scene
        _brenvi->ShowBeside(player().object());
        co_await _brenvi->Act("Wait");
        FaceEachOther(*_brenvi);
    }
    co_await GrantItem(Bramblevox::kTalkingKnifeItemID);
    // The rewards are shown before the item speaks, so the player has seen who is talking.
    co_await ShowRewards();
    co_await Say({
        Knife(Bramblevox::BRAMBLEVOX_FTUE_TALKINGKNIFE_DIALOGUE_PART1()),
        Knife(Bramblevox::BRAMBLEVOX_FTUE_TALKINGKNIFE_DIALOGUE_PART2()),
    });
    co_await GrantItem(Bramblevox::kWristScannerItemID);
    co_await ShowRewards();
    co_await Say({
        Scanner(Bramblevox::BRAMBLEVOX_FTUE_WRISTSCANNER_DIALOGUE_PART1()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART6()),
    });
    co_await _brenvi->Act("WalkAwayFromPlayer");
    _brenvi->Hide();
    Save(&MultiplayerSaveData::hasCompletedBramblevoxFTUEPart2);
    ReleasePlayer();
}

// ---- 3: seven clues

void BramblevoxFTUEManager::ShowClues() {
    // Searches from the parent, so the points needn't lie beneath this object.
    for (Point* point : object().parent()->GetAllInChildren<Point>()) {
        // Points looked at on an earlier visit stay without sparkle, but they are still listened
        // to.
        point->SetSparkleEffectActive(!SavedOnline().areBramblevoxPOIsInteractedWith[point->poiType]);
        // Removed first, so a second call of ShowClues doesn't leave the handler subscribed twice.
        point->FoundEvent.Remove(this, &BramblevoxFTUEManager::FoundHandler);
        point->FoundEvent.Add(this, &BramblevoxFTUEManager::FoundHandler);
    }
    _ui->SetProgressText(MPBramblevoxFTUEInfo::GetCountOfPoisInteractedWith());
    _ui->ShowJustProgressBar();
}

// Can't wait for anything itself, being a plain handler; the coroutine does the work.
void BramblevoxFTUEManager::FoundHandler(Point& point) { _found = &point; }

Steps BramblevoxFTUEManager::LookForClues() {
    _brenviAtCastle->Show();
    ShowClues();
    // Goes by the save, not by a local count: with five of the seven clues saved, two remain, and
    // with all of them saved the celebration comes at once.
    while (!MPBramblevoxFTUEInfo::AreAllPoiInteractedWith()) {
        // Cleared before each wait, so a point reported while LookAt was still busy doesn't open
        // another question.
        _found = nullptr;
        co_await Until([this] { return _found != nullptr; });
        co_await LookAt(_found);
    }
    _ui->ShowProgressBarCelebration();
    _ui->FireProgressBarSparkles();
    co_await Seconds(3);
    // The player may have begun something else during the three seconds; the talk waits until that
    // is over.
    co_await WorldIsFree();
    StopPlayer();
    co_await Say({
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART7()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART8()),
    });
    Save(&MultiplayerSaveData::hasCompletedBramblevoxFTUEPart3);
    ReleasePlayer();
}

// The point is taken by value, so it stays the same for the whole coroutine even if _found
// changes.
Steps BramblevoxFTUEManager::LookAt(Ref<Point> point) {
    using enum Bramblevox::StabOrScan;
    StopPlayer();
    const Reply<Bramblevox::StabOrScan> choice;
    // The handler holds its own copy of the reply, and an answer given through it is the one
    // awaited below.
    _ui->ShowJustStabOrScanDecision({this, [choice](Bramblevox::StabOrScan made) { choice(made); }});
    co_await choice.Come();
    _ui->TweenOut();
    // There must be a text for both choices at each type of point, as at() offers no substitute.
    const std::string text = Bramblevox::GetUpdatedPointOfInterestDialogueDictionary().at({*choice, point->poiType});
    co_await Say({*choice == STAB ? Knife(text) : Scanner(text)});
    // Set after the text has been read and saved at once: leaving later costs no clue, leaving
    // during the text costs this one.
    SavedOnline().areBramblevoxPOIsInteractedWith[point->poiType] = true;
    SaveDataController::Get().Save(eSaveDataType::MULTIPLAYER);
    point->SetSparkleEffectActive(false);
    _ui->SetProgressText(MPBramblevoxFTUEInfo::GetCountOfPoisInteractedWith());
    ReleasePlayer();
}

// ---- 4: the castle

Steps BramblevoxFTUEManager::AskTheKing() {
    // Shown again because the story may be resumed here, without LookForClues having run.
    _brenviAtCastle->Show();
    _announcer->Show();
    ShowCompass(Bramblevox::kBrenviTheDestroyerAvatarID, *_audience);
    co_await Approach(_audience, .5f);
    StopPlayer();
    player().SetDirection(UP);
    co_await _brenviAtCastle->Act("FaceCastle");
    co_await Say({Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART9(), LEFT)});
    // The king stays hidden until Brenvi's first line is over and the walk out can begin.
    _king->Show();
    co_await _king->Act("WalkOutOfCastle");
    co_await Say({
        Announcer(Bramblevox::BRAMBLEVOX_FTUE_VIMBLENPC_DIALOGUE_PART1()),
        King(Bramblevox::BRAMBLEVOX_FTUE_KINGDORRIK_DIALOGUE_PART1()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART10(), LEFT),
        King(Bramblevox::BRAMBLEVOX_FTUE_KINGDORRIK_DIALOGUE_PART2()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART11(), LEFT),
        King(Bramblevox::BRAMBLEVOX_FTUE_KINGDORRIK_DIALOGUE_PART3()),
        Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART12(), LEFT),
        King(Bramblevox::BRAMBLEVOX_FTUE_KINGDORRIK_DIALOGUE_PART4()),
    });
    co_await _king->Act("WalkIntoCastle");
    _king->Hide();
    co_await Say({Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART13(), LEFT)});
    co_await _brenviAtCastle->Act("FollowKing");
    _brenviAtCastle->Hide();
    // Spoken when Brenvi's figure is already gone; a line needs no actor on the scene.
    co_await Say({Brenvi(Bramblevox::BRAMBLEVOX_FTUE_BRENVI_DIALOGUE_PART14(), LEFT)});
    // Rewards come before the flag, so a finished story has always granted them.
    co_await GrantRewards();
    co_await ShowRewards();
    Save(&MultiplayerSaveData::hasCompletedBramblevoxFTUEPart4);
    ReleasePlayer();
}
