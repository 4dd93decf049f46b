#pragma once

#include "app/PlainState.h"
#include "profile/TournamentDefs.h"

class TournamentEventSelectUI;

// Where the organiser shows the events. The next one can be entered; a new one only a day after the last was begun,
// unless a coupon opens it.
class TournamentEventSelectState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void Deactivate(Transition transOutInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void SetAsCurrentComplete() override;
    void ManualUpdate(float deltaTime) override;

private:
    TournamentEventSelectUI* eventSelectUI() const;
    TournamentEventData& eventData() const;
    // Whether the event has to wait, so many seconds before the end of the lock.
    bool IsLockedFor(double countdown) const;
    void ShowCountdown();

    Steps SetUpCheckServerTime();
    void UIEnterHandler();
    Steps EnterCheckServerTime();
    void EnterNextEvent(bool fromPopup);

    void UIUnlockHandler();
    void Unlock();
    void BuyPopupHandler(int buttonIndex);
    void UIBackHandler();

    TournamentDefs::EventID _tournamentAndEventID;
    double _countdown = 0;
    double _lastServerTimeStamp = -1;
    bool _inBuyCouponFlow = false;  // the player has gone to the store for one
};
