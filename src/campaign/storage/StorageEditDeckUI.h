/*
 * Adapts the common deck editor to the campaign. The base class deals in places, which are indexes
 * into _kibboies, and the overrides turn them into creatures for the profile and the events.
 */
#pragma once

#include "content/KibboData.h"
#include "ui/screens/DeckEditorUI.h"

// The campaign's deck editor. Whatever the player does with a deck holds at once.
class StorageEditDeckUI : public DeckEditorUI {
public:
    using Kibbo = std::shared_ptr<KibboData>;
    Event<const KibboList&> ReleaseEvent;
    Event<const Kibbo&> StatsEvent;
    Event<const Kibbo&, const Kibbo&> CompareEvent;
    Event<> DeckChangedEvent;

    void SetUp(int deckIndex);

private:
    Contents Collect(KibboSorting& sorting) override;
    void ShowKibbo(CellBase& cell, int place) override;
    void ShowHeader(CellBase& cell, const std::string& text) override;
    void AddToDeck(int place) override;
    void RemoveFromDeck(const Places& places) override;
    void Release(const Places& places) override;
    void ShowStats(int place) override { StatsEvent(At(place)); }
    void Compare(int placeA, int placeB) override { CompareEvent(At(placeA), At(placeB)); }

    // Throws for a place outside the list; a negative one becomes a huge index and throws too.
    const Kibbo& At(int place) const { return _kibboies.at(static_cast<std::size_t>(place)); }

    // Collect replaces this list, so a place taken before that may then mean another creature.
    KibboList _kibboies;  // all that the player owns
};
