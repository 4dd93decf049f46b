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

SafeFolder::SafeFolder(fs::path path) : path_(std::move(path)) {
    Recover();
    worker_ = std::thread(&SafeFolder::Work, this);
}

SafeFolder::~SafeFolder() {
    {
        const std::lock_guard lock(mutex_);
        ends_ = true;
    }
    changed_.notify_all();
    worker_.join();
}

void SafeFolder::Write(Changes changes) {
    if (isGathering_) gathered_ = Merge(std::move(gathered_), std::move(changes));
    else Queue(std::move(changes));
}

void SafeFolder::Queue(Changes changes) {
    {
        const std::lock_guard lock(mutex_);
        waiting_ = Merge(std::move(waiting_), std::move(changes));
        hasWork_ = true;
    }
    changed_.notify_all();
}

void SafeFolder::WriteTogether(const std::function<void()>& work) {
    isGathering_ = true;
    work();
    isGathering_ = false;
    if (!gathered_.empty()) Queue(std::exchange(gathered_, {}));
}

std::optional<std::string> SafeFolder::Read(const std::string& name) {
    const std::lock_guard lock(mutex_);
    for (const Changes* changes : {&gathered_, &waiting_, &writing_}) {
        const auto change =
            std::find_if(changes->begin(), changes->end(), [&](const auto& c) { return c.name == name; });
        if (change != changes->end()) return change->bytes;
    }
    return ReadChecked(path_ / name);
}

std::optional<std::string> SafeFolder::ReadLastGood(const std::string& name) {
    return ReadChecked(path_ / (name + ".good"));
}

std::optional<std::string> SafeFolder::ReadChecked(const fs::path& file) {
    auto bytes = ReadFile(file);
    if (!bytes || bytes->size() < kSealSize) return bytes;
    const std::string seal = bytes->substr(bytes->size() - kSealSize);
    if (!seal.starts_with(kSealMark)) return bytes;
    bytes->resize(bytes->size() - kSealSize);
    return Seal(*bytes) == seal ? bytes : "";
}

void SafeFolder::SetAside(const std::string& name) {
    Finish();
    std::error_code ignored;
    fs::rename(path_ / name, path_ / (name + ".damaged"), ignored);
}

void SafeFolder::Finish() {
    if (!gathered_.empty()) Queue(std::exchange(gathered_, {}));
    std::unique_lock lock(mutex_);
    changed_.wait(lock, [this] { return !hasWork_ && writing_.empty(); });
}

bool SafeFolder::TakeFailure() {
    const std::lock_guard lock(mutex_);
    return std::exchange(failed_, false);
}

void SafeFolder::Work() {
    std::unique_lock lock(mutex_);
    const auto isCalled = [this] { return hasWork_ || ends_; };
    while (true) {
        if (waiting_.empty()) changed_.wait(lock, isCalled);
        else changed_.wait_for(lock, kRetryTime, isCalled);
        if (waiting_.empty()) return;
        const bool isLastTry = ends_;
        hasWork_ = false;
        writing_ = std::exchange(waiting_, {});
        lock.unlock();
        const bool done = Apply(writing_);
        lock.lock();
        failed_ = !done;
        if (!done) {
            waiting_ = Merge(std::move(writing_), std::move(waiting_));
        }
        writing_.clear();
        changed_.notify_all();
        if (isLastTry) return;
    }
}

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
        if (bytes && !WriteFlushed(path_ / (name + ".new"), *bytes + Seal(*bytes))) return false;
        pending += (bytes ? '+' : '-') + name + '\n';
    }
    const bool isSeveral = changes.size() > 1;
    bool done = !isSeveral || ReplaceFile(path_ / kPending, pending);
    for (const auto& [name, bytes] : changes) {
        if (!done) break;
        if (bytes) done = PutInPlace(name);
        else Remove(name);
    }
    done = FlushFolder(path_) && done;
    std::error_code ignored;
    if (isSeveral) {
        fs::remove(path_ / kPending, ignored);
        FlushFolder(path_);
    }
    return done;
}

bool SafeFolder::PutInPlace(const std::string& name) {
    const auto path = path_ / name, good = path_ / (name + ".good");
    std::error_code error;
    fs::remove(good, error);
    fs::create_hard_link(path, good, error);
    fs::rename(path_ / (name + ".new"), path, error);
    return !error;
}

void SafeFolder::Remove(const std::string& name) {
    std::error_code ignored;
    for (const char* ending : {"", ".good"}) fs::remove(path_ / (name + ending), ignored);
}

// The last run may have ended in the middle: complete changes are put in place, others are dropped.
void SafeFolder::Recover() {
    const auto pending = ReadFile(path_ / kPending);
    std::istringstream lines(pending.value_or(""));
    std::error_code error;
    for (std::string line; std::getline(lines, line);) {
        if (line.empty()) continue;
        const std::string name = line.substr(1);
        if (line[0] == '-') Remove(name);
        else if (fs::exists(path_ / (name + ".new"), error)) PutInPlace(name);
    }
    for (const auto& entry : fs::directory_iterator(path_, error)) {
        if (entry.path().extension() == ".new") fs::remove(entry.path(), error);
    }
    if (!pending) return;
    FlushFolder(path_);
    fs::remove(path_ / kPending, error);
}
