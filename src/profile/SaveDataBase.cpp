#include "profile/SaveDataBase.h"

void SaveDataBase::UpdateToLatestVersion() {
    for (versionID = std::max(versionID, 1); versionID < targetVersionID_; ++versionID) UpdateToVersion(versionID + 1);
}
