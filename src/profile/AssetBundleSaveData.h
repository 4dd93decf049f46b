/*
 * Keeps the last loaded manifest; an update to any version sets forcePullOnNextLoad and leaves the
 * manifest as it was.
 */
#pragma once

#include <optional>
#include <string>

#include "profile/SaveDataBase.h"

// Which content packs were loaded last.
struct AssetBundleSaveData : SaveDataBase {
    AssetBundleSaveData() : SaveDataBase(6) {}

    int loadedManifestVersion = 0;
    std::optional<std::string> loadedManifestStr;  // JSON
    bool forcePullOnNextLoad = true;

protected:
    void UpdateToVersion(int version) override { forcePullOnNextLoad = true; }
};
