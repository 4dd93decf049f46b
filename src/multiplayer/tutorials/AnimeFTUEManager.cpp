/*
 * Tells a seven-part story as coroutines. NextPart looks up the first part whose saved flag is
 * unset, sets the roads for it and hands back its steps. Each part saves its own flag only after
 * its talk, so a part broken off earlier is chosen again and starts from its beginning. The parts
 * share the roadblocks and the actors, and some leave an actor standing for the next part to clear
 * away. The eastern road is the exception among the roads: the story only records its wish, and
 * OnUpdate decides.
 */
#include "multiplayer/tutorials/AnimeFTUEManager.h"

#include "app/App.h"
#include "content/MPAnimeFTUEDefs.h"
#include "engine/templates/ComponentType.h"
#include "multiplayer/tutorials/StoryActor.h"
#include "multiplayer/world/nodes/MPNodeMoveModule.h"
#include "multiplayer/world/nodes/MPUserNode.h"
#include "net/NetworkController.h"
#include "net/NetworkRoomAPI.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(AnimeFTUEManager);

using Anime = MPAnimeFTUEDefs;
using enum eDirection;

// Handed to Approach for the two figures that run off before the player gets to them; the other
// approaches here take the default.
static constexpr float kInSight = 3;

// The parts use these references without checking them, so all twelve must be filled in before the
// story starts.
void AnimeFTUEManager::Describe(ComponentType& type) {
    type.Field("northJunctionRoadblock", &AnimeFTUEManager::_northJunctionRoadblock);
    type.Field("westJunctionRoadblock", &AnimeFTUEManager::_westJunctionRoadblock);
    type.Field("eastJunctionRoadblock", &AnimeFTUEManager::_eastJunctionRoadblock);
    type.Field("southJunctionRoadblock", &AnimeFTUEManager::_southJunctionRoadblock);
    type.Field("professor", &AnimeFTUEManager::_professor);
    type.Field("blur", &AnimeFTUEManager::_blur);
    type.Field("borik", &AnimeFTUEManager::_borik);
    type.Field("anwe", &AnimeFTUEManager::_anwe);
    type.Field("anweBesidePlayer", &AnimeFTUEManager::_anweBesidePlayer);
    type.Field("citizen", &AnimeFTUEManager::_citizen);
    type.Field("meetingPoint", &AnimeFTUEManager::_meetingPoint);
    type.Field("note", &AnimeFTUEManager::_note);
}

// ---- Its parts, and the roads that are closed meanwhile

struct AnimeFTUEManager::Part {
    // A pointer to the member and not a value, so the table can be constant while the flag is read
    // from the current save at each lookup.
    bool MultiplayerSaveData::*isDone;
    Steps (AnimeFTUEManager::*tell)();
    // True means closed. The order is that of SetRoadblockStates; as all four are plain bools, a
    // swap would compile unnoticed.
    bool north, west, east, south;
};

// Gives no steps once all seven flags are set. Example: with parts 1 to 3 saved, the fourth row is
// found, north and west stay closed, east and south open, and CatchUpWithAnwe is told.
std::optional<Steps> AnimeFTUEManager::NextPart() {
    using Saved = MultiplayerSaveData;
    using Story = AnimeFTUEManager;
    // The order of the rows is the order of the story, as the search stops at the first unset
    // flag. A later flag that is already set doesn't let an earlier part be skipped.
    static constexpr Part kParts[] = {
        {&Saved::hasCompletedAnimeFTUEPart1, &Story::Arrival, true, true, true, true},
        {&Saved::hasCompletedAnimeFTUEPart2, &Story::SomebodyRunsPast, true, true, true, true},
        {&Saved::hasCompletedAnimeFTUEPart3, &Story::MeetBorik, true, true, true, false},
        {&Saved::hasCompletedAnimeFTUEPart4, &Story::CatchUpWithAnwe, true, true, false, false},
        {&Saved::hasCompletedAnimeFTUEPart5, &Story::ATear, true, true, false, false},
        {&Saved::hasCompletedAnimeFTUEPart6, &Story::AskInTheOldTown, false, true, false, false},
        {&Saved::hasCompletedAnimeFTUEPart7, &Story::TheNote, false, true, false, false},
    };
    const auto next = std::ranges::find_if(kParts, [](const Part& part) { return !(SavedOnline().*part.isDone); });
    if (next == std::end(kParts)) {
        // Reached on later visits too, so the roads don't depend on how the template left them.
        SetRoadblockStates(false, false, false, false);
        return {};
    }
    SetRoadblockStates(next->north, next->west, next->east, next->south);
    return (this->*next->tell)();
}

void AnimeFTUEManager::SetRoadblockStates(bool north, bool west, bool east, bool south) {
    _northJunctionRoadblock->SetActive(north);
    _westJunctionRoadblock->SetActive(west);
    // Only remembered here. The object itself follows at the next OnUpdate, which also asks
    // IsEastNeeded.
    _isEastClosed = east;
    _southJunctionRoadblock->SetActive(south);
}

// Asked anew at each update, since the player's position and the events can change in the middle
// of a part.
void AnimeFTUEManager::OnUpdate() { _eastJunctionRoadblock->SetActive(_isEastClosed && !IsEastNeeded()); }

// The sale is held there, and whoever has gone to it must come back.
bool AnimeFTUEManager::IsEastNeeded() const {
    // The margin of one makes the limit 58: at x = 58.5 the road is open whatever the story wants,
    // at 58 exactly the events alone decide.
    constexpr float kRoadblock = 59;
    return player().object().transform().position().x > kRoadblock - 1 ||
           std::ranges::any_of(App::net->room->limitedTimeEvents, [](const auto& event) {
               // An event of this dimension counts in whatever state it is, as long as that isn't
               // the finished one.
               return event->dimension_id == kDimension && !event->isInFinishedState();
           });
}

// ---- Who speaks

static DialogueDataEntry Speaker(const std::string& name, const char* assetId, const std::string& text) {
    // The entry takes the text first and the name second, the reverse of the parameters here.
    return {text, name, assetId, RIGHT};
}
static DialogueDataEntry Professor(const std::string& text) {
    return Speaker(Anime::ANIME_DIMENSION_NPC_ANIMEZORV(), Anime::kAnimeZorvAssetID, text);
}
static DialogueDataEntry Anwe(const std::string& text) {
    return Speaker(Anime::ANIME_DIMENSION_NPC_ANWE(), Anime::kAnimeAnweAssetID, text);
}
static DialogueDataEntry Borik(const std::string& text) {
    return Speaker(Anime::ANIME_DIMENSION_NPC_BORIK(), Anime::kAnimeBorikAssetID, text);
}
static DialogueDataEntry Citizen(const std::string& text) {
    return Speaker(Anime::ANIME_DIMENSION_NPC_ANIMECITIZEN(), "CharacterAnimeCitizen", text);
}

// ---- 1 to 4: looking for Anwe

Steps AnimeFTUEManager::Arrival() {
    // With something in the way below, the step is left out, not waited for.
    if (!player().moveModule->IsCollidingInDirection(DOWN)) co_await player().StartForceMoveInDirection(DOWN, 1);
    StopPlayer();
    _professor->ShowBeside(player().object());
    // Started without waiting, so the talk runs while the professor is still entering. The handle
    // is kept to wait for its end further down.
    const Running talk = Start(Say({
        Player("..."),
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART1()),
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART2()),
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART3()),
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART4()),
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART5()),
    }));
    co_await _professor->Act("Enter");
    player().SetDirection(RIGHT);
    // The exit must not begin before the last line is through, however long the entrance took.
    co_await talk;
    co_await _professor->Act("Exit");
    _professor->Hide();
    Save(&MultiplayerSaveData::hasCompletedAnimeFTUEPart1);
    ReleasePlayer();
}

Steps AnimeFTUEManager::SomebodyRunsPast() {
    _blur->Show();
    // The compass bears Anwe's asset although it leads to the blur.
    ShowCompass(Anime::kAnimeAnweAssetID, *_blur);
    co_await Approach(&_blur->object(), kInSight);
    StopPlayer();
    co_await _blur->Act("RunPast");
    _blur->Hide();
    Save(&MultiplayerSaveData::hasCompletedAnimeFTUEPart2);
    ReleasePlayer();
}

Steps AnimeFTUEManager::MeetBorik() {
    _borik->Show();
    ShowCompass(Anime::kAnimeBorikAssetID, *_borik);
    co_await Approach(&_borik->object());
    StopPlayer();
    FaceEachOther(*_borik);
    co_await Say({
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART1()),
        Borik(Anime::ANIME_DIMENSION_FTUE_BORIK_DIALOGUE_PART1()),
        Borik(Anime::ANIME_DIMENSION_FTUE_BORIK_DIALOGUE_PART2()),
        Borik(Anime::ANIME_DIMENSION_FTUE_BORIK_DIALOGUE_PART3()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART2()),
    });
    co_await _borik->Act("TrainHard");
    // Hidden only when the training clip is over; the two lines that follow are the player's
    // alone.
    _borik->Hide();
    co_await Say({
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART3()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART4()),
    });
    Save(&MultiplayerSaveData::hasCompletedAnimeFTUEPart3);
    ReleasePlayer();
}

// Anwe is approached twice: first from afar, which sets off the run, then up close. The player is
// released in between, or the second approach could not be made.
Steps AnimeFTUEManager::CatchUpWithAnwe() {
    _anwe->Show();
    ShowCompass(Anime::kAnimeAnweAssetID, *_anwe);
    co_await Approach(&_anwe->object(), kInSight);
    StopPlayer();
    co_await _anwe->Act("RunOn");
    ReleasePlayer();
    ShowCompass(Anime::kAnimeAnweAssetID, *_anwe);
    // Aims at the figure, where the first approach took the object, because the run has been
    // played by now.
    co_await Approach(&_anwe->figure());
    StopPlayer();
    // The second actor takes over at the player's side, so its clips fit wherever the player has
    // stopped. Nothing is awaited between the two calls, which makes the exchange immediate.
    _anwe->Hide();
    _anweBesidePlayer->ShowBeside(player().object());
    // Not awaited: the running goes on beneath the talk, and RunToGate follows after the last
    // line.
    const Running running = Start(_anweBesidePlayer->Act("RunAround"));
    co_await Say({
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART5()),
        Anwe(Anime::ANIME_DIMENSION_FTUE_ANWE_DIALOGUE_PART1()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART6()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART7()),
        Anwe(Anime::ANIME_DIMENSION_FTUE_ANWE_DIALOGUE_PART2()),
        Anwe(Anime::ANIME_DIMENSION_FTUE_ANWE_DIALOGUE_PART3()),
    });
    co_await _anweBesidePlayer->Act("RunToGate");
    _anweBesidePlayer->Hide();
    Save(&MultiplayerSaveData::hasCompletedAnimeFTUEPart4);
    ReleasePlayer();
}

// ---- 5 to 7: what the glue is made of

Steps AnimeFTUEManager::ATear() {
    ShowCompass(Anime::kAnimeAnweAssetID, *_meetingPoint);
    // The meeting point is a bare place. Anwe is shown only after the player has arrived, and then
    // runs in.
    co_await Approach(_meetingPoint);
    StopPlayer();
    _anweBesidePlayer->ShowBeside(player().object());
    co_await _anweBesidePlayer->Act("RunIn");
    player().SetDirection(LEFT);
    co_await Say({
        Anwe(Anime::ANIME_DIMENSION_FTUE_ANWE_DIALOGUE_PART4()),
        Anwe(Anime::ANIME_DIMENSION_FTUE_ANWE_DIALOGUE_PART5()),
        Anwe(Anime::ANIME_DIMENSION_FTUE_ANWE_DIALOGUE_PART6()),
        Anwe(Anime::ANIME_DIMENSION_FTUE_ANWE_DIALOGUE_PART7()),
    });
    co_await _anweBesidePlayer->Act("RunOut");
    _anweBesidePlayer->Hide();
    // Granted before the flag is saved, so a part that counts as done has handed over its item.
    co_await GrantItem(Anime::kDragonsTearItemID);
    Save(&MultiplayerSaveData::hasCompletedAnimeFTUEPart5);
    ReleasePlayer();
    // Comes last and isn't awaited, unlike ShowRewards in the later parts; the player is already
    // free by then.
    OpenRewards();
}

Steps AnimeFTUEManager::AskInTheOldTown() {
    _citizen->Show();
    // The same asset id as in Citizen(); the two have to change together.
    ShowCompass("CharacterAnimeCitizen", *_citizen);
    co_await Approach(&_citizen->object());
    StopPlayer();
    FaceEachOther(*_citizen);
    co_await Say({
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART8()),
        Citizen(Anime::ANIME_DIMENSION_FTUE_ANIMECITIZEN_DIALOGUE_PART1()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART9()),
        Citizen(Anime::ANIME_DIMENSION_FTUE_ANIMECITIZEN_DIALOGUE_PART2()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART10()),
    });
    // The citizen isn't hidden here but stays until TheNote has been reached.
    Save(&MultiplayerSaveData::hasCompletedAnimeFTUEPart6);
    ReleasePlayer();
}

Steps AnimeFTUEManager::TheNote() {
    _note->SetActive(true);
    ShowCompass(Anime::kAnimeBorikAssetID, *_note);
    co_await Approach(_note);
    StopPlayer();
    // Also runs when the story is resumed at this part and AskInTheOldTown hasn't shown the
    // citizen.
    _citizen->Hide();
    // With NONE there is no side to turn to, and the player keeps the present direction.
    if (const eDirection way = DirectionFromPlayer(*_note); way != NONE) player().SetDirection(way);
    co_await Say({
        Player(Anime::ITEM_QUEST_BORIKNOTE_NAME()),
        Borik(Anime::ITEM_QUEST_BORIKNOTE_DESCRIPTION()),
    });
    co_await GrantItem(Anime::kDragonsSweatItemID);
    // Awaited, so the note vanishes and the professor enters only after the rewards have been
    // shown.
    co_await ShowRewards();
    _note->SetActive(false);
    // Has no flag of its own: whoever leaves during it begins again at the note.
    co_await Glue();
    Save(&MultiplayerSaveData::hasCompletedAnimeFTUEPart7);
    ReleasePlayer();
}

// Relies on TheNote, which has stopped the player before and saves and releases afterwards. Unlike
// in Arrival, the talk waits for the entrance to end.
Steps AnimeFTUEManager::Glue() {
    _professor->ShowBeside(player().object());
    co_await _professor->Act("Enter");
    player().SetDirection(RIGHT);
    co_await Say({
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART7()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART11()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART12()),
        Player(Anime::ANIME_DIMENSION_FTUE_PLAYER_DIALOGUE_PART13()),
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART8()),
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART9()),
        Professor(Anime::ANIME_DIMENSION_FTUE_ANIMEZORV_DIALOGUE_PART10()),
    });
    co_await _professor->Act("Exit");
    _professor->Hide();
    co_await GrantRewards();
    co_await ShowRewards();
}
