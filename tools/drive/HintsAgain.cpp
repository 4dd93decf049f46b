/*
 * Puts tutorials back so that the game shows them again. ShowAgain looks the group up in a table
 * of actions, runs the one that fits and then saves. Most groups reset flags in the saved data,
 * while the story groups work on MPSharedStateInfo through GutterGlade and Bramblevox. The sale
 * alert acts on the running scene instead, which must have its WorldController.
 */
#include "HintsAgain.h"

#include "app/DimensionFTUEInfos.h"
#include "app/MPSharedStateInfo.h"
#include "content/QuestDefs.h"
#include "engine/core/Engine.h"
#include "multiplayer/world/prompts/SalePrompts.h"
#include "profile/SaveDataController.h"

static MPGutterGladeFTUEInfo& GutterGlade() {
    // A reference to the shared pointer, so a story made here is the one that others find there.
    // One that exists already is kept with its progress.
    auto& story = MPSharedStateInfo::MPGutterGladeFtueInfo;
    if (!story) story = std::make_shared<MPGutterGladeFTUEInfo>(eStateOrigin::NONE);
    return *story;
}

static MPBramblevoxFTUEInfo& Bramblevox() {
    auto& story = MPSharedStateInfo::MPBramblevoxFtueInfo;
    if (!story) story = std::make_shared<MPBramblevoxFTUEInfo>(eStateOrigin::NONE);
    return *story;
}

// The server may have given the story's rewards already, and would say that it is over.
template <class Story>
static void TellAgain(Story& story, void (Story::*reset)()) {
    (story.*reset)();
    // Comes after the reset, so the flag ends up false whatever the reset does to it.
    story.hasCompletedEntireFTUE = false;
}

void ShowAgain(const std::string& group) {
    SaveDataController& saved = SaveDataController::Get();
    const std::map<std::string, std::function<void()>> groups{
        {"capsules", [&] { saved.player.ResetGatchaFTUE(); }},
        {"chips",
         [&] {
             saved.player.ResetKibboChipsFTUE();
             saved.player.hasPlayerOpenedGatchaMenuFTUE = saved.player.hasPlayerPurchasedGatchaMenuFTUE =
                 saved.player.hasPlayerSeenFinalGatchaMenuFTUE = true;  // the chips come after the capsules
             // At least one defeated council member, without lowering a higher count: 0 becomes 1
             // and 3 stays 3.
             saved.player.councilMembersDefeated = std::max(saved.player.councilMembersDefeated, 1);
             // Takes the tutorial quest out of the completed ones, so that it no longer counts as
             // done.
             std::erase_if(saved.player.completedQuests,
                           [](const QuestCompleteData& quest) { return quest.id == QuestDefs::kFTUEQUest; });
         }},
        {"storage", [&] { saved.player.ResetStorageFTUE(); }},
        {"onlinestorage", [&] { saved.multiplayer.ResetStorageFTUE(); }},
        {"raid", [&] { saved.multiplayer.SetDefaultRaidBossFtue(); }},
        {"arena", [&] { saved.multiplayer.SetDefaultArenaFtue(); }},
        {"trades", [&] { saved.multiplayer.ResetTradeFTUE(); }},
        {"sale", [&] { saved.multiplayer.ResetZoraSaleFTUE(); }},
        {"salealert", [] { Engine::Get().Find("WorldController")->Get<SalePrompts>()->ForceUserToClickLTEAlert(); }},
        {"roaming", [&] { saved.multiplayer.SetDefaultMovingKibbosFTUE(); }},
        {"dimensions", [&] { saved.multiplayer.ResetGeneralDimensionFTUE(); }},
        {"challenges", [&] { saved.multiplayer.ResetSeenChallenges(); }},
        {"anime", [&] { saved.multiplayer.ResetAnimeFTUE(); }},
        {"gutterglade", [] { TellAgain(GutterGlade(), &MPGutterGladeFTUEInfo::ResetFTUE); }},
        {"gutterglade8", [] { TellAgain(GutterGlade(), &MPGutterGladeFTUEInfo::SetUpToFTUEPart8); }},
        {"bramblevox", [] { TellAgain(Bramblevox(), &MPBramblevoxFTUEInfo::ResetFTUE); }},
        {"bramblevoxpoints", [] { Bramblevox().SetAllPOIsInteractedWith(true); }},
    };
    const auto found = groups.find(group);
    if (found == groups.end()) throw std::runtime_error("there are no hints called " + group);
    found->second();
    // Writes both parts whichever group ran, so a new group that changes either needs no saving of
    // its own.
    saved.Save(eSaveDataType::PLAYER | eSaveDataType::MULTIPLAYER);
}
