#pragma once

#include "app/PlainState.h"

class StorageBootcampUI;

// The training camps: sends creatures there, and shows the way to their results. The time server says when a camp is
// over, so turning the device's clock gains nothing.
class StorageBootcampState : public PlainState {
public:
    void OnCreate() override;
    void Activate(SceneObject& container, Transition transInInfo) override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;
    void SetAsCurrentComplete() override;

private:
    StorageBootcampUI* bootcampUI() const;
    Steps RefreshTime();
    void UIBeginHandler(int index);
    void UIEditHandler(int index);
    void UIExpediteHandler(int index);
    void UIResultsHandler(int index);
    void UIBackHandler();
    void BeginConfirmHandler(int buttonIndex);
    Steps Begin();
    Steps CheckResults();
    void AskForNotifications();

    bool _gotoResultsOnActivate = false;
    double _lastBootcampStartTimestamp = -1;  // of one begun just now, until the player was asked about notifications
};
