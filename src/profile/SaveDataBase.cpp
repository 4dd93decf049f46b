/*
 * Upgrades a record step by step; versions below 1 count as 1.
 */
#include "profile/SaveDataBase.h"

void SaveDataBase::UpdateToLatestVersion() {
    for (versionID = std::max(versionID, 1); versionID < _targetVersionID; ++versionID) UpdateToVersion(versionID + 1);
}
