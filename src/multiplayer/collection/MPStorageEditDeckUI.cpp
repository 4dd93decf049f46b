/*
 * Edits a copy of one deck beside the list of owned Kibbos. Collect takes both from the player's
 * data and turns them into places, which are indexes into _kibboies, and the other methods get
 * from a place to its Kibbo through At. Adding and removing change _deck and refresh the cells,
 * with nothing sent from here; DeckNetIds gives the result to whoever saves it. A place holds good
 * until the next Collect.
 */
#include "multiplayer/collection/MPStorageEditDeckUI.h"

#include "app/App.h"
#include "app/MPSharedStateInfo.h"
#include "content/text/TextDefs.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "net/NetworkController.h"
#include "net/NetworkPlayerAPI.h"
#include "ui/MenuBase.h"
#include "ui/MenuDialogue.h"
#include "ui/multiplayer/MPKibboCell.h"

REGISTER_COMPONENT(MPStorageEditDeckUI);

static const MPPlayerData& Player() { return *App::net->player->data; }

void MPStorageEditDeckUI::SetUp(int deckIndex) {
    _deck = Player().GetDeckKibboDatas(deckIndex);
    // Empty slots go out here, so the methods below can use each entry of _deck without a null
    // check.
    std::erase(_deck, nullptr);
    DeckEditorUI::SetUp(deckIndex, MPSharedStateInfo::storageDecksInfo, KibboSorting::MenuOption::MP_Storage);
}

void MPStorageEditDeckUI::ShowWaiting(bool isWaiting) {
    ActivateInput(!isWaiting);
    auto& menu = Part<MenuBase>("MenuBar/MainMenu");
    Start(isWaiting ? menu.TweenOut() : menu.TweenIn());
}

Steps MPStorageEditDeckUI::ShowError(std::string text) {
    ActivateInput(true);  // a tap cuts it short
    co_await Part<MenuDialogue>("MenuBar/Dialogue").TweenTextCo(std::move(text), _kErrorSeconds, true);
}

std::vector<std::string> MPStorageEditDeckUI::DeckNetIds() const {
    std::vector<std::string> ids;
    for (const Kibbo& kibbo : _deck) ids.push_back(kibbo->netId);
    return ids;
}

bool MPStorageEditDeckUI::IsAnyoneStanding() const {
    return std::ranges::any_of(_deck, [](const Kibbo& kibbo) { return !kibbo->isFainted(); });
}

// --- the list --------------------------------------------------------------------------------------------------------

DeckEditorUI::Contents MPStorageEditDeckUI::Collect(KibboSorting& sorting) {
    _kibboies = Player().kibboies;
    std::unordered_map<const MPOpponentKibboData*, int> places;
    // The size is read before the insertion, so the first Kibbo gets 0, the next 1, and so on.
    // This matches the indexes of _kibboies as long as no pointer occurs twice.
    for (const Kibbo& kibbo : _kibboies) places.emplace(kibbo.get(), static_cast<int>(places.size()));
    // Kibbos are compared by pointer, not by netId. This has to come before the deck's places are
    // looked up, because at() throws for a Kibbo that is no longer owned.
    std::erase_if(_deck, [&](const Kibbo& kibbo) { return !places.contains(kibbo.get()); });  // traded meanwhile
    std::vector<Kibbo> stored = _kibboies;
    std::erase_if(stored, [&](const Kibbo& kibbo) { return std::ranges::find(_deck, kibbo) != _deck.end(); });

    Contents contents{.owned = {_kibboies.begin(), _kibboies.end()}};
    for (const Kibbo& kibbo : _deck) contents.deck.push_back(places.at(kibbo.get()));
    // Sorts and filters touch the stored Kibbos alone; the deck stays whole and in its own order.
    // What comes back must be pointers from stored, or at() throws.
    for (const Kibbo& kibbo : sorting.GetMPKibbosFromSortsAndFilters(stored))
        contents.stored.push_back(places.at(kibbo.get()));
    contents.count = std::to_string(_kibboies.size()) + "/" + std::to_string(MPPlayerData::kKibboSlots);
    return contents;
}

void MPStorageEditDeckUI::ShowKibbo(CellBase& cell, int place) {
    auto& row = static_cast<MPKibboCell&>(cell);
    // A negative place stands for an empty cell. It must not reach At, where it would become a
    // huge index and throw.
    if (place < 0) return row.SetUp(nullptr);
    row.SetUp(At(place), {.tag = IsInDeck(place) ? eKibboCellTagType::OUT : eKibboCellTagType::NONE},
              std::to_string(place));
}

void MPStorageEditDeckUI::ShowHeader(CellBase& cell, const std::string& text) {
    static_cast<MPKibboCell&>(cell).SetupHeaderCell(text);
}

// --- what the player does with it ------------------------------------------------------------------------------------

bool MPStorageEditDeckUI::CanAdd(const Places& places) const {
    // One locked Kibbo blocks the whole selection: of three chosen with one in a trade, none can
    // be added.
    return std::ranges::none_of(places, [this](int place) { return At(place)->isLocked || At(place)->isTradeLocked; });
}

// The party, as the server knows it, never goes as a whole.
bool MPStorageEditDeckUI::CanRemove(const Places& places) const {
    // With a party of three, choosing two of them passes (2 < 3), but choosing all three fails (3
    // < 3), whichever deck is being edited.
    const auto inParty = std::ranges::count_if(places, [this](int place) { return Player().IsKibboInParty(*At(place)); });
    // The first place speaks for the selection, so places must not be empty. If it is in this
    // deck, locks don't matter; otherwise the rules of CanAdd apply.
    return inParty < Player().GetActiveDeckCount() && (IsInDeck(places.front()) || CanAdd(places));
}

void MPStorageEditDeckUI::AddToDeck(int place) {
    // The limit is checked before the Kibbo goes in, so a full deck stays as it is.
    if (std::ssize(_deck) >= MPOpponentData::kMaxKibboiesInParty)
        return ShowMessage(ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW_FAIL_FULL()));
    _deck.push_back(At(place));
    ShowMessage(Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_WITHDRAW(), NameOf(place)));
    RefreshKibboCells();
}

void MPStorageEditDeckUI::RemoveFromDeck(const Places& places) {
    const bool isParty = deckIndex() == Player().activeDeckIndex;
    std::string result;
    for (auto place = places.rbegin(); place != places.rend(); ++place) {
        // The active deck keeps its last Kibbo. If all three of its Kibbos are chosen, the last
        // two places go, the first stays, and the message tells of the failure. Another deck may
        // become empty. Only the message of the final round is shown.
        if (isParty && _deck.size() < 2) {
            result = ToText(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT_FAIL());
            break;
        }
        std::erase(_deck, At(*place));
        result = Format(TextDefs::KIBBO_STORAGE_EDIT_DECK_DIAL_DEPOSIT(), NameOf(*place));
    }
    ShowMessage(result);
    RefreshKibboCells();
}

void MPStorageEditDeckUI::Release(const Places& places) {
    std::vector<Kibbo> kibboies;
    // The event passes this local list by reference, so a listener that needs it later has to copy
    // it.
    for (const int place : places) kibboies.push_back(At(place));
    ReleaseEvent(kibboies);
}
