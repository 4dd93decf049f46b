/*
 * Shows explanations that a player of the online worlds needs once, and records in the save which
 * of them have been given. The methods whose names begin with TryShow test saved flags and
 * conditions such as the player's level first, and then speak through the world's dialogue or a
 * popup. Most results are bools that tell the caller whether the turn is taken, so that it asks
 * nothing further. SetUp must run before the members that reach UI or player, because these go
 * through _worldState; the shiny Kibbo's explanation is static and does without it.
 */
#include "multiplayer/world/MPWorldFtueController.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "app/StateController.h"
#include "content/InteractionDefs.h"
#include "content/KibboSlotsDefs.h"
#include "content/multiplayer/MPDimensionsDefs.h"
#include "content/multiplayer/MPPlayerAvatarDefs.h"
#include "content/text/MPTextDefs.h"
#include "content/text/StorageReworkDefs.h"
#include "engine/core/Format.h"
#include "multiplayer/hints/DimensionsFtue.h"
#include "multiplayer/hints/MPTutorialPopupState.h"
#include "multiplayer/world/MPWorldController.h"
#include "multiplayer/world/MPWorldState.h"
#include "multiplayer/world/MPWorldUI.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "net/NetworkRoomAPI.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"

static void Save(eSaveDataType record) { SaveDataController::Get().Save(record); }

void MPWorldFtueController::SetUp(MPWorldState& worldState) {
    // Stored before anything else, because worldUI() and playerSteps() dereference it. The test
    // for player() below keeps steps from being counted on a node that doesn't exist.
    _worldState = &worldState;
    // From the first step on: whoever runs before the reminder comes needs none.
    if (PlayerDefs::CanShowFastShoesFtue() && worldState.worldController()->player()) CountSteps();
}

WorldScreenUI& MPWorldFtueController::worldUI() const { return *_worldState->GetWorldUI(); }
StepCounter& MPWorldFtueController::playerSteps() const { return *_worldState->worldController()->player(); }
std::string MPWorldFtueController::playerAssetID() const { return App::net->player->data->assetId; }

bool MPWorldFtueController::AttemptToShowOnWorldEnteredFTUEs() {
    return TryShowStorageUpgradeFTUE() || TryShowDimensionsFTUE();
}

void MPWorldFtueController::Say(std::vector<std::string> pages, const std::optional<std::string>& speaker,
                                const std::string& character, eDirection facing, Callback<> callback) {
    std::vector<DialogueDataEntry> entries;
    // Each string becomes a page with the same speaker, picture and facing. The pages were taken
    // by value, so their texts can be moved out.
    for (std::string& page : pages) entries.emplace_back(std::move(page), speaker, character, facing);
    worldUI().DisplayDialogueSpeech(DialogueData(std::move(entries)), {}, std::move(callback));
}

bool MPWorldFtueController::TryShowShinyPotionFTUE() {
    // Answers false without touching the save, so the question can be put again on a later
    // arrival, once the potion is active.
    if (SavedOnline().hasSeenShinyPotionFTUE || !MPOpponentKibboData::isShinyPotionActive) return false;
    const auto text = [](std::string_view key) { return LocalizedTextOrId{key, eGooglePage::ShinyPotion}(); };
    // Six keys make five pages: the second and third share one, with a line break between them.
    Say({text("SHINYPOTION_FTUE_1"), text("SHINYPOTION_FTUE_2") + "\n" + text("SHINYPOTION_FTUE_3"),
         text("SHINYPOTION_FTUE_4"), text("SHINYPOTION_FTUE_5"), text("SHINYPOTION_FTUE_6")},
        MPPlayerAvatarDefs::Name("AvatarMrWobblekin"), MPPlayerAvatarDefs::AssetID("AvatarMrWobblekin"), eDirection::LEFT);
    // Set as soon as the dialogue is handed over, without waiting for its end, so one that is cut
    // short doesn't come again.
    SavedOnline().hasSeenShinyPotionFTUE = true;
    Save(eSaveDataType::MULTIPLAYER);
    return true;
}

bool MPWorldFtueController::TryShowStorageUpgradeFTUE() {
    // Reaching exactly the unlocking level is enough, since only lower ones are turned away. The
    // player's data must be there; ShowNextHint makes sure of that before it asks.
    if (SavedOnline().hasPlayerFirstSeenStorageUpgradeFTUE ||
        App::net->player->data->level < KibboSlotsDefs::kMultiplayerLevelToUnlockKibboSlots)
        return false;
    Say({StorageReworkDefs::FTUE_QUEST_COME_TO_STORAGE()}, InteractionDefs::Name(KibboSlotsDefs::_kStorageZorvNameRef),
        std::string(KibboSlotsDefs::_kStorageZorvAssetID), eDirection::LEFT);
    SavedOnline().hasPlayerFirstSeenStorageUpgradeFTUE = true;
    Save(eSaveDataType::MULTIPLAYER);
    // Comes after the flag has changed, so that it finds the new state.
    KibboSlotsDefs::OnFTUEUpdate();
    return true;
}

// ---- More dimensions

bool MPWorldFtueController::TryShowDimensionsFTUE() {
    // None of the branches below sets this flag, so the steps can be spread over several calls.
    if (SavedOnline().hasPlayerSeenDimensionSelectMenuFTUE_DimensionsFTUE4 ||
        App::net->player->data->level < MPDimensionsDefs::kMultiplayerLevelToUnlockNewDimensions)
        return false;
    const auto speaker = MPPlayerAvatarDefs::Name("AvatarZorvDefault");
    MPWorldUI* ui = _worldState->GetWorldUI();
    // Captures by reference because it is called only while this method runs. The callback may be
    // needed later and is therefore moved on into Say.
    const auto call = [&](std::initializer_list<std::string_view> keys, Callback<> callback) {
        std::vector<std::string> pages;
        for (const std::string_view key : keys) pages.push_back(MPDimensionsDefs::GetDimensionLocalisation(key));
        Say(std::move(pages), speaker, "CharacterZorvDefault", eDirection::RIGHT, std::move(callback));
    };
    const bool isInFirst = App::net->room->currentWorldId == MPDimensionsDefs::world1ID;
    // The first case that fits wins. In the first world the compass goes before the popup; in the
    // others only the three-page talk is possible.
    if (isInFirst && (DimensionsFtue::ShouldShowDimensionsFTUEInPortal() ||
                      DimensionsFtue::ShouldShowDimensionsZorvInDudadavid())) {
        ui->TryShowDimensionsFTUEQuestCompass();
    } else if (isInFirst && DimensionsFtue::ShouldShowInDudadavidPopup()) {
        // The compass is handed over as the dialogue's callback rather than shown at once, so the
        // two don't compete for the screen.
        call({"MP_DIMENSION_FTUE_ZORV_NEARBY_POPUP"}, {ui, &MPWorldUI::TryShowDimensionsFTUEQuestCompass});
        SavedOnline().hasPlayerSeenDudadavidPopup_DimensionsFTUE2 = true;
    } else if (!isInFirst && DimensionsFtue::ShouldShowNotInDudadavidPopup()) {
        call({"MP_DIMENSION_FTUE_ZORV_POPUP_PART1", "MP_DIMENSION_FTUE_ZORV_POPUP_PART2",
              "MP_DIMENSION_FTUE_ZORV_POPUP_PART3"},
             {});
        SavedOnline().hasPlayerSeenNotInDudadavidPopup_DimensionsFTUE1 = true;
    }
    Save(eSaveDataType::MULTIPLAYER);
    DimensionsFtue::OnFTUEUpdate();
    return true;
}

// ---- Shiny Kibbos

void MPWorldFtueController::TryShowShinyFtue() {
    auto& player = SaveDataController::Get().player;
    // The exchange stands left of the || so that it runs in either case: a player who already
    // knows the explanation still has hasWonShiny reset to false, and the same win isn't looked at
    // twice.
    if (!std::exchange(MPSharedStateInfo::worldInfo->hasWonShiny, false) || player.hasPlayerCompletedShinyFtue) return;
    App::states->Get<MPTutorialPopupState>()->Show(ToText(MPTextDefs::MP_SHINY_CAPTURE_FTUE()));
    // One assignment sets flags in two different records, which is why both types are combined in
    // the call to Save.
    player.hasPlayerCompletedShinyFtue = SavedOnline().seenShiny = true;
    Save(eSaveDataType::PLAYER | eSaveDataType::MULTIPLAYER);
}
