#pragma once

#include <chrono>
#include <condition_variable>
#include <filesystem>
#include <functional>
#include <mutex>
#include <optional>
#include <string>
#include <thread>
#include <vector>

// A folder whose files nobody can lose. Files are replaced as a whole, several at once all or none, whatever moment the
// process or the power ends. A thread of its own waits for the disk; reading always gives what was written last.
// Each file ends with a checksum, and for each the folder keeps the content before, "NAME.good".
class SafeFolder {
public:
    // In the order in which the files are written.
    struct Change {
        std::string name;
        std::optional<std::string> bytes;  // nothing removes the file
    };
    using Changes = std::vector<Change>;

    explicit SafeFolder(std::filesystem::path path);
    ~SafeFolder();  // finishes
    SafeFolder(const SafeFolder&) = delete;
    SafeFolder& operator=(const SafeFolder&) = delete;

    const std::filesystem::path& path() const { return _path; }

    void Write(Changes changes);
    // What the work writes reaches the disk as one set, after it.
    void WriteTogether(const std::function<void()>& work);
    // Nothing if there is no such file; one whose checksum is wrong is empty. Throws UnreadableFile.
    std::optional<std::string> Read(const std::string& name);
    std::optional<std::string> ReadLastGood(const std::string& name);
    // The same for a file anywhere. One without a checksum, from an older build, is taken as it stands.
    static std::optional<std::string> ReadChecked(const std::filesystem::path& file);
    // Keeps a file that can't be used as "NAME.damaged".
    void SetAside(const std::string& name);

    // Waits until everything is on the disk.
    void Finish();
    // Whether the disk didn't take the last changes; each time is told once. They are tried again every few seconds,
    // and when the folder is closed.
    bool TakeFailure();

private:
    static constexpr std::chrono::seconds kRetryTime{2};

    void Queue(Changes changes);
    void Work();
    // What waits already gives way to what is newer.
    static Changes Merge(Changes older, Changes newer);
    bool Apply(const Changes& changes);
    bool PutInPlace(const std::string& name);
    void Remove(const std::string& name);
    void Recover();

    const std::filesystem::path _path;
    bool _isGathering = false;  // while work goes on that belongs together
    Changes _gathered;
    std::mutex _mutex;
    std::condition_variable _changed;
    Changes _waiting;
    Changes _writing;
    bool _hasWork = false;
    bool _failed = false;
    bool _ends = false;
    std::thread _worker;
};
