#pragma once

#include "app/PlainState.h"
#include "content/KibboData.h"

class StorageEditDeckUI;

// Puts creatures into a deck and takes them out, and lets creatures go for good.
class StorageEditDeckState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    StorageEditDeckUI* editDeckUI() const;

    void UIReleaseHandler(const KibboList& kibboDatas);
    void ReleaseConfirmButtonClickedHandler(int buttonIndex);
    void UIStatsHandler(const std::shared_ptr<KibboData>& kibboData);
    void UICompareHandler(const std::shared_ptr<KibboData>& kibboA, const std::shared_ptr<KibboData>& kibboB);
    void UIDeckChangedHandler();
    void UIBackHandler();

    KibboList _toRelease;
};
