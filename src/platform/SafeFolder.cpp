/*
 * Takes sets of file changes from the caller and lets a worker thread put them on the disk. A set
 * moves from _gathered, while WriteTogether() runs, to _waiting and then to _writing, and Read()
 * looks through all three before the disk. Apply() first writes new files beside the old ones,
 * then a list of what is to happen, and only then touches the real names. Recover() uses that list
 * at the next start to complete a set that was cut off. The mutex guards what both threads share,
 * but isn't held during Apply().
 */
#include "platform/SafeFolder.h"

#include <sstream>
#include <utility>

#include "platform/FileWriting.h"

namespace fs = std::filesystem;

namespace {

// While this file exists, a set of changes is complete but not yet in place. Its lines are "+NAME" for each "NAME.new"
// that takes the place of the file, and "-NAME" for each file that goes.
constexpr const char* kPending = "changes.pending";

}  // namespace

SafeFolder::SafeFolder(fs::path path) : _path(std::move(path)) {
    // Has to be done before the worker starts, as both rename and remove the same files.
    Recover();
    _worker = std::thread(&SafeFolder::Work, this);
}

SafeFolder::~SafeFolder() {
    {
        // Set under the lock, so that the worker can't miss it between checking its condition and
        // falling asleep. What still waits gets a last try before the join returns.
        const std::lock_guard lock(_mutex);
        _ends = true;
    }
    _changed.notify_all();
    _worker.join();
}

void SafeFolder::Write(Changes changes) {
    if (_isGathering) _gathered = Merge(std::move(_gathered), std::move(changes));
    else Queue(std::move(changes));
}

void SafeFolder::Queue(Changes changes) {
    {
        const std::lock_guard lock(_mutex);
        _waiting = Merge(std::move(_waiting), std::move(changes));
        _hasWork = true;
    }
    _changed.notify_all();
}

void SafeFolder::WriteTogether(const std::function<void()>& work) {
    _isGathering = true;
    work();
    _isGathering = false;
    if (!_gathered.empty()) Queue(std::exchange(_gathered, {}));
}

std::optional<std::string> SafeFolder::Read(const std::string& name) {
    const std::lock_guard lock(_mutex);
    // From newest to oldest, so that the first match is what was written last. A change that
    // removes the file answers with nothing, though the file may still be on the disk.
    for (const Changes* changes : {&_gathered, &_waiting, &_writing}) {
        const auto change =
            std::find_if(changes->begin(), changes->end(), [&](const auto& c) { return c.name == name; });
        if (change != changes->end()) return change->bytes;
    }
    // The lock is still held, so the worker can't take up a new set with this name while the file
    // is read.
    return ReadChecked(_path / name);
}

std::optional<std::string> SafeFolder::ReadLastGood(const std::string& name) {
    return ReadChecked(_path / (name + ".good"));
}

std::optional<std::string> SafeFolder::ReadChecked(const fs::path& file) {
    auto bytes = ReadFile(file);
    if (!bytes || bytes->size() < kSealSize) return bytes;
    const std::string seal = bytes->substr(bytes->size() - kSealSize);
    // Without the mark the last bytes belong to the content. With it, a checksum that doesn't
    // match gives an empty text, which callers can tell from a missing file.
    if (!seal.starts_with(kSealMark)) return bytes;
    bytes->resize(bytes->size() - kSealSize);
    return Seal(*bytes) == seal ? bytes : "";
}

void SafeFolder::SetAside(const std::string& name) {
    Finish();
    std::error_code ignored;
    fs::rename(_path / name, _path / (name + ".damaged"), ignored);
}

void SafeFolder::Finish() {
    if (!_gathered.empty()) Queue(std::exchange(_gathered, {}));
    std::unique_lock lock(_mutex);
    // _hasWork is cleared before the writing begins, so _writing has to be looked at, too. A
    // failed try ends the wait as well; TakeFailure() then tells of it.
    _changed.wait(lock, [this] { return !_hasWork && _writing.empty(); });
}

bool SafeFolder::TakeFailure() {
    const std::lock_guard lock(_mutex);
    return std::exchange(_failed, false);
}

void SafeFolder::Work() {
    std::unique_lock lock(_mutex);
    const auto isCalled = [this] { return _hasWork || _ends; };
    while (true) {
        // Something still waits here after a failed try: then the worker wakes after kRetryTime
        // even if nobody calls. Otherwise it sleeps until there is work or the end.
        if (_waiting.empty()) _changed.wait(lock, isCalled);
        else _changed.wait_for(lock, kRetryTime, isCalled);
        if (_waiting.empty()) return;
        // Read before the lock is released: if the folder is closed during Apply(), a set that
        // fails gets one more round.
        const bool isLastTry = _ends;
        _hasWork = false;
        // The set stays visible to Read() in _writing while the lock is open.
        _writing = std::exchange(_waiting, {});
        lock.unlock();
        const bool done = Apply(_writing);
        lock.lock();
        _failed = !done;
        if (!done) {
            // The failed set is the older one, so changes that came meanwhile win over it.
            _waiting = Merge(std::move(_writing), std::move(_waiting));
        }
        _writing.clear();
        _changed.notify_all();
        if (isLastTry) return;
    }
}

// Each name stays once, with its newest change at the end: {a=1, b=1} and {a=2} give {b=1, a=2}.
SafeFolder::Changes SafeFolder::Merge(Changes older, Changes newer) {
    std::erase_if(older, [&](const Change& old) {
        return std::any_of(newer.begin(), newer.end(), [&](const Change& change) { return change.name == old.name; });
    });
    std::move(newer.begin(), newer.end(), std::back_inserter(older));
    return older;
}

bool SafeFolder::Apply(const Changes& changes) {
    std::string pending;
    for (const auto& [name, bytes] : changes) {
        // A failure here leaves the real files as they were, since only "NAME.new" has been
        // written.
        if (bytes && !WriteFlushed(_path / (name + ".new"), *bytes + Seal(*bytes))) return false;
        pending += (bytes ? '+' : '-') + name + '\n';
    }
    const bool isSeveral = changes.size() > 1;
    // From here on the set counts as complete, and a restart would finish it. A single file needs
    // no list, because one rename happens wholly or not at all.
    bool done = !isSeveral || ReplaceFile(_path / kPending, pending);
    for (const auto& [name, bytes] : changes) {
        if (!done) break;
        if (bytes) done = PutInPlace(name);
        else Remove(name);
    }
    // The renames have to be on the disk before the list goes, or a power cut could leave half a
    // set and nothing to finish it with. The flush stands first so that it runs after a failure,
    // too.
    done = FlushFolder(_path) && done;
    std::error_code ignored;
    if (isSeveral) {
        fs::remove(_path / kPending, ignored);
        FlushFolder(_path);
    }
    return done;
}

// The link gives the old content its second name while the first stays in use, so there is a file
// under the name at every moment. The old "NAME.good" goes first because a link can't replace a
// file. Only the rename decides the result: at the first write there is nothing to link.
bool SafeFolder::PutInPlace(const std::string& name) {
    const auto path = _path / name, good = _path / (name + ".good");
    std::error_code error;
    fs::remove(good, error);
    fs::create_hard_link(path, good, error);
    fs::rename(_path / (name + ".new"), path, error);
    return !error;
}

void SafeFolder::Remove(const std::string& name) {
    std::error_code ignored;
    // With the copy left behind, ReadLastGood() would still find a file that was removed.
    for (const char* ending : {"", ".good"}) fs::remove(_path / (name + ending), ignored);
}

// The last run may have ended in the middle: complete changes are put in place, others are dropped.
void SafeFolder::Recover() {
    const auto pending = ReadFile(_path / kPending);
    std::istringstream lines(pending.value_or(""));
    std::error_code error;
    for (std::string line; std::getline(lines, line);) {
        if (line.empty()) continue;
        const std::string name = line.substr(1);
        // A "+" whose "NAME.new" is gone was already put in place. Doing it again would overwrite
        // the last good content with the current one.
        if (line[0] == '-') Remove(name);
        else if (fs::exists(_path / (name + ".new"), error)) PutInPlace(name);
    }
    for (const auto& entry : fs::directory_iterator(_path, error)) {
        if (entry.path().extension() == ".new") fs::remove(entry.path(), error);
    }
    if (!pending) return;
    FlushFolder(_path);
    fs::remove(_path / kPending, error);
}
