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
    // The server gets the deck, and then the player leaves.
    void SaveDeck(Callback<> leave);
    Steps ShowErrorAndGoBack();

    bool _isSaving = false;  // what shows now is on its way
};
