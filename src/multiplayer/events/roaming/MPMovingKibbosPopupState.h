#pragma once

#include "app/PlainState.h"
#include "content/multiplayer/MPMovingKibbosData.h"

class MPMovingKibbosPopupUI;
enum class eMovingKibbosError;

// Sells the pass with which a player takes part in the chase after a roaming Kibbo. It closes by itself when the event
// sells no more.
class MPMovingKibbosPopupState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void Uncache(Transition transInInfo) override;
    void AddEvents() override;
    void ManualUpdate(float deltaTime) override;

private:
    MPMovingKibbosPopupUI& popup() const;
    void Close();

    void ChanceSelectedHandler(const MPMovingKibbosModeData& mode);
    void ModeSelectedHandler(const MPMovingKibbosModeData& mode);
    void OfferAdvert();
    void AskToBuy(const MPMovingKibbosModeData& mode);
    void Buy(const MPMovingKibbosModeData& mode);
    void BoughtHandler(eMovingKibbosError error, MPMovingKibbosModeData mode);
    Steps CelebratePurchase(bool isHard);
    void HasExplainedPrices();

    std::optional<MPMovingKibbosData> _mkData;  // none: the event ended on the way here
    bool _isBusy = false;                       // buying, or hearing what comes next
};
