#pragma once

#include "content/MPOpponentKibboData.h"
#include "ui/screens/DeckEditorUI.h"

// The online deck editor. It works on a copy of the deck, which the server gets when the player leaves.
class MPStorageEditDeckUI : public DeckEditorUI {
public:
    using Kibbo = std::shared_ptr<MPOpponentKibboData>;
    Event<const std::vector<Kibbo>&> ReleaseEvent;
    Event<const Kibbo&> StatsEvent;
    Event<const Kibbo&, const Kibbo&> CompareEvent;

    void SetUp(int deckIndex);
    // The player waits for the server: no menu until then.
    void ShowWaiting(bool isWaiting);
    // Until the player has had time to read it.
    Steps ShowError(std::string text);

    std::vector<std::string> DeckNetIds() const;
    bool IsAnyoneStanding() const;

private:
    Contents Collect(KibboSorting& sorting) override;
    void ShowKibbo(CellBase& cell, int place) override;
    void ShowHeader(CellBase& cell, const std::string& text) override;
    bool CanAdd(const Places& places) const override;
    bool CanRemove(const Places& places) const override;
    void AddToDeck(int place) override;
    void RemoveFromDeck(const Places& places) override;
    void Release(const Places& places) override;
    void ShowStats(int place) override { StatsEvent(At(place)); }
    void Compare(int placeA, int placeB) override { CompareEvent(At(placeA), At(placeB)); }

    // Where it is among all that are shown, however the collection has changed since.
    const Kibbo& At(int place) const { return _kibboies.at(static_cast<std::size_t>(place)); }

    static constexpr float _kErrorSeconds = 4;

    std::vector<Kibbo> _kibboies;  // all that the player owns
    std::vector<Kibbo> _deck;      // as the player wants it
};
