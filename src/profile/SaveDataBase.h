#pragma once

// A record that lasts from one run to the next. It knows the version of its layout and brings older data up to it.
struct SaveDataBase {
    explicit SaveDataBase(int targetVersionID) : versionID(targetVersionID), _targetVersionID(targetVersionID) {}
    virtual ~SaveDataBase() = default;

    int versionID;  // of the data; one from a newer build keeps its number
    int targetVersionID() const { return _targetVersionID; }

    // Runs once after reading: every step from the stored version up to the target.
    void UpdateToLatestVersion();

protected:
    SaveDataBase(const SaveDataBase&) = default;
    SaveDataBase& operator=(const SaveDataBase&) = default;

    // Turns data of the version before into data of this one.
    virtual void UpdateToVersion(int version) {}

private:
    int _targetVersionID;
};
