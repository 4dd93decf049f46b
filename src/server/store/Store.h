#pragma once

#include <atomic>
#include <condition_variable>
#include <filesystem>
#include <mutex>
#include <set>
#include <thread>

#include "server/store/Soundness.h"

class TableBase;

// Keeps what lasts, in one SQLite file. Records are read and changed in memory, through a Table<Record>, by the game's one
// thread; Commit() hands all that changed since the last one to a thread that owns the writing, as one transaction. What
// waits there shares one write to the disk.
//
// From time to time and at its end the file is copied. Only a sound copy takes the place of an earlier one.
class Store {
public:
    // Thrown where the database's copy can take its place: start again, with RestoreDamaged().
    struct Damaged : std::runtime_error {
        using runtime_error::runtime_error;
    };

    // Thrown where a newer version of the server has written the database.
    struct Newer : std::runtime_error {
        using runtime_error::runtime_error;
    };

    // `post` runs a function on the game's thread.
    Store(const std::filesystem::path& file, std::function<void(std::function<void()>)> post,
          std::chrono::milliseconds copyEvery = std::chrono::hours(1));
    ~Store();
    Store(const Store&) = delete;

    // Comes first: a file that is damaged gives way to its last copy. Answers whether it did. What is wrong with records is
    // known as soon as this process has had their tables.
    static bool RestoreDamaged(const std::filesystem::path& file);
    // The file alone, to read and write.
    static SQLite::Database Open(const std::filesystem::path& file);
    // Comes once all tables are there. Throws Newer, or where the database is damaged.
    void Check();
    // Copies the file now, not only when it is time.
    void CopySoon();

    // Ends a request. Calls back once all that it has changed or seen is on the disk; with false where that could not be
    // written: then it has never happened, here neither. Whoever changes something is called in the order of the calls.
    void Commit(std::function<void(bool isSaved)> done);
    // The running request's place in that order.
    std::uint64_t turn() const { return _turn; }
    // The running request has seen what that one did.
    void Saw(std::uint64_t turn) {
        if (turn < _turn) _seen = std::max(_seen, turn);
    }
    // The running request is called back in order, even if it changes nothing.
    void KeepOrder() { _seen = _turn; }
    // The disk is full, or another program holds the database for long: what was handed over waits until it can be written.
    bool isStalled() const { return _isStalled; }
    // Undoes all changes since the last Commit().
    void TakeBack();
    // What TakeBack() has to undo.
    void OnTakeBack(std::function<void()> undo) { _undos.push_back(std::move(undo)); }

    // One row, as it is written. Without a record the row goes.
    struct Change {
        const std::string* table;  // its name
        std::string id, holder;
        std::optional<std::string> record;
    };
    SQLite::Database& reader() { return _reader; }
    // Answers with its name, which stays: changes are written even after the table has gone.
    const std::string& Add(TableBase& table, const std::string& name, Soundness::Reader read, const std::set<std::string>& members);
    void Remove(TableBase& table) { std::erase(_tables, &table); }
    // All that this version keeps or earlier ones have kept.
    const std::set<std::string>& members() const { return _members; }

private:
    struct Batch {
        int epoch;
        std::uint64_t turn;
        std::vector<Change> changes;
        std::function<void(bool)> done;
    };

    // Counted, so that it can be told whether the database has fallen behind its copy.
    void Copy();
    void HandOver();
    void Work(std::stop_token stop);
    bool WriteInTheEnd(const std::vector<Batch>& batches, const std::stop_token& stop);
    void Write(const std::vector<Batch>& batches);
    void Answer(std::vector<Batch> batches, bool isSaved);
    void ForgetAll();

    // More than that are forgotten from time to time; what players need now is soon read again.
    static constexpr std::size_t kBytesInMemory = 256 << 20;
    static constexpr auto kForgetting = std::chrono::minutes(10);

    std::function<void(std::function<void()>)> _post;
    SQLite::Database _writer, _reader;
    std::vector<TableBase*> _tables;
    std::set<std::string> _members;
    std::vector<std::function<void()>> _undos;
    std::chrono::steady_clock::time_point _nextForgetting;
    std::vector<Batch> _decided;  // by the game in one go: it is handed over together
    std::size_t _pending = 0;  // batches that have not been answered
    std::uint64_t _turn = 1, _seen = 0;  // of the running request
    std::uint64_t _answered = 0;         // all up to that turn
    int _epoch = 0;            // grows when changes could not be written: later ones no longer build on them

    std::mutex _writing;  // whoever uses _writer
    std::mutex _mutex;    // for _waiting
    std::condition_variable_any _wake;
    std::vector<Batch> _waiting;
    std::atomic<bool> _isStalled = false;
    bool _isChecked = false;
    std::mutex _keeping;  // for _isCopyDue
    std::condition_variable_any _copyIsDue;
    bool _isCopyDue = false;
    std::jthread _worker, _keeper;
};
