/*
 * Declares the state behind the screen for a camp's members; its handlers pass on the selection,
 * open the stats, save changed members and lead back.
 */
#pragma once

#include "app/PlainState.h"
#include "content/KibboData.h"

class StorageEditBootcampUI;

// Chooses who goes to an idle training camp.
class StorageEditBootcampState : public PlainState {
public:
    void OnCreate() override;
    void CreateUI(SceneObject& container) override;
    void AddEvents() override;

private:
    StorageEditBootcampUI* editBootcampUI() const;
    void UISelectedHandler(std::shared_ptr<KibboData> kibboData);
    void UIStatsHandler(std::shared_ptr<KibboData> kibboData);
    void UIMembersChangedHandler();
    void UIBackHandler();
};
