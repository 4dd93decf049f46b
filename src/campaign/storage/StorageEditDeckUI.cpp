/*
 * Feeds the common deck editor with the campaign's creatures and writes the player's changes to
 * the profile at once. Collect numbers the owned creatures by their position in _kibboies, and the
 * other methods get these numbers back as places. After a change DeckChangedEvent goes out, so
 * that the owner can save, and then the cells are refreshed. Release changes nothing itself but
 * hands the creatures on through ReleaseEvent.
 */
#include "campaign/storage/StorageEditDeckUI.h"

#include "app/SharedStatInfo.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/PlayerDefs.h"
#include "profile/SaveDataController.h"
#include "ui/cells/KibboCell.h"

REGISTER_COMPONENT(StorageEditDeckUI);

void StorageEditDeckUI::SetUp(int deckIndex) {
    DeckEditorUI::SetUp(deckIndex, SharedStatInfo::storageDecksInfo, KibboSorting::MenuOption::SP_Storage);
}

// --- the list --------------------------------------------------------------------------------------------------------

DeckEditorUI::Contents StorageEditDeckUI::Collect(KibboSorting& sorting) {
    _kibboies = PlayerDefs::GetAllPlayerKibboies();
    const KibboList deck = PlayerDefs::GetKibboiesForDeck(deckIndex());
    std::unordered_map<const KibboData*, int> places;
    KibboList stored;
    for (const Kibbo& kibboData : _kibboies) {
        // The size before the insertion is the index: the first creature gets 0, the second 1.
        // This agrees with _kibboies as long as no creature is listed twice.
        places.emplace(kibboData.get(), static_cast<int>(places.size()));
        if (std::ranges::find(deck, kibboData) == deck.end()) stored.push_back(kibboData);
    }
    Contents contents{.owned = {_kibboies.begin(), _kibboies.end()}};
    // at() throws for a creature that isn't in the map, so a deck may hold only creatures that the
    // player owns.
    for (const Kibbo& kibboData : deck) contents.deck.push_back(places.at(kibboData.get()));
    for (const Kibbo& kibboData : sorting.GetSPKibbosFromSortsAndFilters(stored))
        contents.stored.push_back(places.at(kibboData.get()));
    // Whoever leaves the team for a full storage takes the team's free place there.
    const int capacity = SaveDataController::Get().player.maxKibboInStorage;
    // The count is capped for display: 52 creatures with room for 50 are shown as "50/50".
    contents.count =
        std::to_string(std::min(PlayerDefs::PlayerStorageCount(), capacity)) + "/" + std::to_string(capacity);
    return contents;
}

void StorageEditDeckUI::ShowKibbo(CellBase& cell, int place) {
    auto& row = static_cast<KibboCell&>(cell);
    // A negative place stands for a cell without a creature.
    if (place < 0) return row.SetUp(nullptr);
    const bool isOut = PlayerDefs::IsKibboInParty(At(place).get());
    row.SetUp(At(place), {.tag = isOut ? eKibboCellTagType::OUT : eKibboCellTagType::NONE}, false,
              std::to_string(place));
}

void StorageEditDeckUI::ShowHeader(CellBase& cell, const std::string& text) {
    static_cast<KibboCell&>(cell).SetupHeaderCell(text);
}

// --- what the player does with it ------------------------------------------------------------------------------------

void StorageEditDeckUI::AddToDeck(int place) {
    // A refusal ends the attempt here, with no event and no refresh.
    if (const auto refusal = PlayerDefs::AddKibboToDeck(At(place), deckIndex())) return ShowMessage(*refusal);
    ShowMessage(Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW(), NameOf(place)));
    DeckChangedEvent();
    RefreshKibboCells();
}

void StorageEditDeckUI::RemoveFromDeck(const Places& places) {
    std::string result;
    // Each round overwrites the message, and the loop runs backwards, so for the places 4, 7 and 9
    // the player reads what became of 4.
    for (auto place = places.rbegin(); place != places.rend(); ++place) {
        const auto refusal = PlayerDefs::RemoveKibboFromDeck(At(*place), deckIndex());
        result = refusal.value_or(Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT(), NameOf(*place)));
    }
    ShowMessage(result);
    DeckChangedEvent();
    RefreshKibboCells();
}

void StorageEditDeckUI::Release(const Places& places) {
    KibboList kibboDatas;
    for (const int place : places) kibboDatas.push_back(At(place));
    ReleaseEvent(kibboDatas);
}
