#pragma once

#include "app/PlainState.h"
#include "content/MPOpponentKibboData.h"
#include "net/NetworkPlayerAPI.h"

class MPStorageEditDeckUI;

// Puts online Kibbos into a deck and takes them out, and lets Kibbos go for good.
class MPStorageEditDeckState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    using Kibbo = std::shared_ptr<MPOpponentKibboData>;
    MPStorageEditDeckUI* editDeckUI() const;

    void UIReleaseHandler(const std::vector<Kibbo>& kibboies);
    void UIStatsHandler(const Kibbo& kibbo);
    void UICompareHandler(const Kibbo& kibboA, const Kibbo& kibboB);
    void UIBackHandler();
    void KibboiesChangedHandler();

    Steps Release(MPKibboList kibboies);
    bool IsSaved() const;
    bool CanSave() const;
    // The server gets each change at once, as the game may end here.
    void SaveChanges();
    // Whoever leaves waits until it has the deck.
    Steps SaveDeck(Callback<> leave);
    Steps ShowErrorAndGoBack();

    bool _isSaving = false;  // a change is on its way
};
