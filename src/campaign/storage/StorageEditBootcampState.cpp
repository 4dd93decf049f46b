/*
 * Links the choice of a camp's members with the shared info and the save data.
 * SharedStatInfo::storageBootcampInfo has to exist before CreateUI runs, as it says which camp is
 * meant and who was selected. The UI changes the members itself, and this state saves when told
 * so.
 */
#include "campaign/storage/StorageEditBootcampState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/storage/StorageEditBootcampUI.h"
#include "engine/templates/ComponentType.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(StorageEditBootcampState);

void StorageEditBootcampState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/StorageEditBootcamp/StorageEditBootcamp";
}

StorageEditBootcampUI* StorageEditBootcampState::editBootcampUI() const {
    return static_cast<StorageEditBootcampUI*>(ui());
}

void StorageEditBootcampState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    const StorageBootcampInfo& info = *SharedStatInfo::storageBootcampInfo;
    editBootcampUI()->SetUp(info.selectedBootcampIndex, info.selectedKibboData);
}

void StorageEditBootcampState::AddEvents() {
    Listen(editBootcampUI()->SelectedEvent, &StorageEditBootcampState::UISelectedHandler);
    Listen(editBootcampUI()->StatsEvent, &StorageEditBootcampState::UIStatsHandler);
    Listen(editBootcampUI()->MembersChangedEvent, &StorageEditBootcampState::UIMembersChangedHandler);
    Listen(editBootcampUI()->BackEvent, &StorageEditBootcampState::UIBackHandler);
}

void StorageEditBootcampState::UISelectedHandler(std::shared_ptr<KibboData> kibboData) {
    // Kept in the shared info so that CreateUI can select the same Kibbo again after a visit to
    // the stats. Null arrives when the selection ends.
    SharedStatInfo::storageBootcampInfo->selectedKibboData = std::move(kibboData);
}

void StorageEditBootcampState::UIStatsHandler(std::shared_ptr<KibboData> kibboData) {
    // Has to be set before the change of state, to say whose stats are wanted.
    SharedStatInfo::kibboStatsInfo = std::make_shared<KibboStatsInfo>(KibboStatsInfo{std::move(kibboData)});
    App::states->GoTo("KibboStatsState");
}

void StorageEditBootcampState::UIMembersChangedHandler() { SaveDataController::Get().Save(eSaveDataType::PLAYER); }

void StorageEditBootcampState::UIBackHandler() {
    // Clears just the selection; the sort order in the same info is left as it is.
    SharedStatInfo::storageBootcampInfo->selectedKibboData = nullptr;
    App::states->GoBack();
}
