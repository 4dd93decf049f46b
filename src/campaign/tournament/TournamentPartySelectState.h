#pragma once

#include "app/PlainState.h"
#include "campaign/tournament/TournamentPartySelectUI.h"

// Before an event the player puts a party together from what the event offers.
class TournamentPartySelectState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    TournamentPartySelectUI* partySelectUI() const;
    void UIContinueHandler(const TournamentPartySelectUI::KibboOffers& kibboies,
                           const TournamentPartySelectUI::ItemOffers& items);
    void UIStatsBtnHandler(const std::shared_ptr<KibboData>& kibboData);
    void UICompareHandler(const std::shared_ptr<KibboData>& kibboA, const std::shared_ptr<KibboData>& kibboB);
    void UIBackHandler();

    bool _isComparing = false;  // the comparison leads back here
};
