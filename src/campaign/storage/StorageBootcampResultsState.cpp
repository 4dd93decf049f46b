#include "campaign/storage/StorageBootcampResultsState.h"

#include "app/App.h"
#include "app/SharedStatInfo.h"
#include "app/StateController.h"
#include "campaign/storage/StorageBootcampResultsUI.h"
#include "engine/core/Format.h"
#include "engine/templates/ComponentType.h"
#include "profile/BootcampDefs.h"
#include "profile/SaveDataController.h"

REGISTER_COMPONENT(StorageBootcampResultsState);

void StorageBootcampResultsState::OnCreate() {
    PlainState::OnCreate();
    _uiResourcePath = "UI/Campaign/StorageBootcampResults/StorageBootcampResults";
}

StorageBootcampResultsUI* StorageBootcampResultsState::resultUI() const {
    return static_cast<StorageBootcampResultsUI*>(ui());
}

void StorageBootcampResultsState::CreateUI(SceneObject& container) {
    PlainState::CreateUI(container);
    resultUI()->SetUp();
}

void StorageBootcampResultsState::TransitionInComplete() {
    PlainState::TransitionInComplete();
    Start(PayOut(SharedStatInfo::storageBootcampInfo->selectedBootcampIndex));
}

Steps StorageBootcampResultsState::PayOut(int bootcampIndex) {
    const KibboList members = BootcampDefs::GetKibboiesForBootcamp(bootcampIndex);
    for (const auto& kibboData : members) {
        co_await resultUI()->RewardXP(kibboData, BootcampDefs::GetXPRewardForBootcamp(bootcampIndex, true));
    }
    BootcampDefs::SetBootcampIdle(bootcampIndex);
    SaveDataController::Get().Save(eSaveDataType::PLAYER);
    Surroundings::Get().LogTierEvent("bootcamp_collect", "bootcamp_tier", bootcampIndex + 1);
    Surroundings::Get().LogUserAttribute(Format("campaign_bootcamp_{0}_active", bootcampIndex + 1), false);
    App::states->GoBack();
}
