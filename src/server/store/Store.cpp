/*
 * Keeps the tables in an SQLite database, and beside it a checked copy to go back to. Commit()
 * gathers the changes of a turn into a batch, HandOver() passes batches to the worker thread,
 * which writes them in one transaction, and Answer() is posted back to tell whether they were
 * saved. A second thread makes the copy from time to time. Tables have to be added before Check(),
 * which compares the database with the members they brought. Two locks divide the work: _mutex
 * guards the waiting batches, _writing the connection that writes.
 */
#include "server/store/Store.h"

#include <SQLiteCpp/Backup.h>
#include <sqlite3.h>

#include "engine/core/Log.h"
#include "server/store/Table.h"

// What earlier versions kept and no record holds any more. Whoever takes a member out of a stored record puts it here, or
// the databases that have it look like those of a newer version.
static const std::set<std::string> kFormerMembers = {};

// Where the database lies as it was when it was last copied. A start that finds the newer one damaged goes on with it.
static std::filesystem::path CopyOf(std::filesystem::path file) { return file += ".good"; }
// A missing copy isn't sound either: FaultOf() names that as a fault.
static bool HasSoundCopy(const std::filesystem::path& file) { return Soundness::FaultOf(CopyOf(file)).empty(); }

// All of it is on the disk before it takes its place. A copy that fails leaves nothing behind: the disk may be full.
static std::filesystem::path CopyBeside(SQLite::Database& source, const std::filesystem::path& place) {
    const std::filesystem::path fresh = place.string() + ".new";
    // A copy that was cut short may have left its file here.
    std::filesystem::remove(fresh);
    try {
        SQLite::Database target(fresh.string(), SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE);
        // One step without a number copies all pages. A source that is busy or locked throws
        // nothing by itself, so anything but SQLITE_DONE has to be turned into a failure.
        if (SQLite::Backup(target, source).executeStep() != SQLITE_DONE) throw std::runtime_error("it is in use");
    } catch (const std::exception&) {
        std::filesystem::remove(fresh);
        throw;
    }
    return fresh;
}

static SQLite::Database OpenThere(const std::filesystem::path& file) {
    return SQLite::Database(file.string(), SQLite::OPEN_READWRITE, Soundness::kPatience);
}

bool Store::RestoreDamaged(const std::filesystem::path& file) try {
    const std::filesystem::path copy = CopyOf(file);
    std::string fault = Soundness::FaultOf(file);
    // A database can be sound and still have lost its last commits. If it counts 7 copies and its
    // copy says 8, the commit that counted the eighth is gone.
    if (fault.empty() && Soundness::CopiesOf(file) < Soundness::CopiesOf(copy)) fault = "it is older than its copy";
    if (fault.empty() || !HasSoundCopy(file)) return false;
    const bool isThere = std::filesystem::exists(file);
    const auto age = std::filesystem::file_time_type::clock::now() - std::filesystem::last_write_time(copy);
    SQLite::Database source = OpenThere(copy);
    // The copy is copied again instead of being moved, so there is still one if the database
    // breaks once more.
    const std::filesystem::path fresh = CopyBeside(source, file);
    const std::string aside = file.string() + ".damaged";
    // The log has to go with its database, or SQLite could take it for that of the file which
    // comes in its place. A part that doesn't exist is skipped through the error code.
    for (const char* part : {"", "-wal", "-shm"}) {
        std::error_code missing;
        std::filesystem::rename(file.string() + part, aside + part, missing);
    }
    std::filesystem::rename(fresh, file);
    Log::Info(file.string() + " is damaged or gone (" + fault + "). The server goes on with what it was " +
              std::to_string(std::chrono::duration_cast<std::chrono::minutes>(age).count()) +
              " minutes before this start" + (isThere ? "; the damaged one is kept as " + aside : ""));
    return true;
} catch (const SQLite::Exception& error) {
    throw std::runtime_error(file.string() + ": " + error.what());
}

SQLite::Database Store::Open(const std::filesystem::path& file) try {
    SQLite::Database database(file.string(), SQLite::OPEN_READWRITE | SQLite::OPEN_CREATE, Soundness::kPatience);
    // Comes before the first read or write, so that the log found here is noted before SQLite may
    // move it.
    Soundness::NoteLog(database);
    // Has to come before the format is written below, which would hide a newer number. Until
    // KnowMembers() has been called this compares the number alone; Check() does the members.
    if (const std::string stranger = Soundness::StrangerIn(database); !stranger.empty())
        throw Newer(file.string() + " was written by a newer version of the server: this one doesn't know " + stranger);
    database.exec("pragma user_version=" + std::to_string(Soundness::kFormat));
    // With this log, readers and the writer don't block each other.
    database.exec("pragma journal_mode=wal");
    database.exec("pragma cache_size=-65536");  // at most 64 MB: new ids fall anywhere in the indexes
    return database;
} catch (const SQLite::Exception& error) {
    throw std::runtime_error(file.string() + ": " + error.what());
}

// The reader can't create the file, so the writer has to be opened before it. The threads start in
// the body, when the members they use exist.
Store::Store(const std::filesystem::path& file, std::function<void(std::function<void()>)> post,
             std::chrono::milliseconds copyEvery)
    : _post(std::move(post)),
      _writer(Open(file)),
      _reader(file.string(), SQLite::OPEN_READONLY, 5000),
      _members(kFormerMembers) {
    _worker = std::jthread([this](std::stop_token stop) { Work(stop); });
    _keeper = std::jthread([this, copyEvery](std::stop_token stop) {
        std::unique_lock lock(_keeping);
        while (true) {
            // Wakes when the time is over, when CopySoon() asks, or at the end. The flag is
            // cleared before copying and the lock released meanwhile, so a request during a copy
            // leads to another one right after it.
            _copyIsDue.wait_for(lock, stop, copyEvery, [this] { return _isCopyDue; });
            _isCopyDue = false;
            if (stop.stop_requested()) return;
            lock.unlock();
            Copy();
            lock.lock();
        }
    });
}

Store::~Store() {
    HandOver();  // what waits is written first
    // The worker ends first, and not before its queue is empty, so the last copy holds its
    // changes, too.
    for (std::jthread* thread : {&_worker, &_keeper}) {
        thread->request_stop();
        thread->join();
    }
    // A start that never got through Check() leaves the copy as it was.
    if (_isChecked) Copy();
    Soundness::NoteLog(_writer);  // SQLite moves it as it closes the file
}

void Store::CopySoon() {
    std::scoped_lock keeping(_keeping);
    _isCopyDue = true;
    _copyIsDue.notify_one();
}

void Store::Copy() try {
    const std::filesystem::path file = _writer.getFilename();
    // A connection of its own, so the writer can go on while the pages are copied.
    SQLite::Database source = OpenThere(file);
    {
        // The copy holds what there is as it is counted, and nothing that comes after.
        std::scoped_lock lock(_writing);
        // Counted in the database first, so the copy holds the same number. The lock keeps the
        // worker from committing between the count and the snapshot.
        Soundness::CountCopy(_writer);
        source.exec("begin");
        // "begin" alone fixes nothing: SQLite takes the snapshot with the first read, which is
        // this one.
        source.execAndGet("select times from copies");
    }
    const std::filesystem::path fresh = CopyBeside(source, CopyOf(file));
    // The old copy is replaced only after the new one has passed, so damage in the database never
    // reaches it.
    if (const std::string fault = Soundness::FaultOf(fresh); !fault.empty()) {
        std::filesystem::remove(fresh);
        throw std::runtime_error("the database is damaged (" + fault + "). End the server and start it again");
    }
    std::filesystem::rename(fresh, CopyOf(file));
} catch (const std::exception& error) {
    Log::Info(std::string("The database's copy stays as it was: ") + error.what());
}

void Store::Check() {
    std::scoped_lock lock(_writing);
    const std::string& file = _writer.getFilename();
    _writer.exec("create table if not exists format(member text primary key) without rowid");
    // Needs the members of all tables, and has to come before FaultIn(), which finds strange ones
    // by them.
    Soundness::KnowMembers(_members);
    if (const std::string fault = Soundness::FaultIn(_writer); !fault.empty()) {
        // Where a newer server has been at work, the copy is as strange as the database.
        if (HasSoundCopy(file)) throw Damaged(file + ": " + fault);
        if (const std::string stranger = Soundness::StrangerIn(_writer); !stranger.empty())
            throw Newer(file + " was written by a newer version of the server: this one doesn't know " + stranger);
        Log::Info(file + ": " + fault + ". There is no sound copy, so the server goes on with what can be read");
        // Without this, records whose sums don't fit would be found damaged at each start. Seal()
        // then gives them sums of what they hold now.
        for (const TableBase* table : _tables) _writer.exec("update " + table->name() + " set sum = null");
    }
    Soundness::Seal(_writer);
    SQLite::Transaction whole(_writer);
    // A new database has no members yet, and nothing in it is worth a copy.
    const bool isUsed = _writer.execAndGet("select count(*) from format").getInt() > 0;
    const int before = _writer.getTotalChanges();
    // Names that are there already are ignored and don't count as changes, so the total grows just
    // when this version brings new ones.
    SQLite::Statement add(_writer, "insert or ignore into format(member) values(?)");
    for (const std::string& member : _members) {
        add.bindNoCopy(1, member);
        add.exec();
        add.reset();
    }
    whole.commit();
    _isChecked = true;
    // A copy by an older server would pass for the sound one if this one were to end without notice.
    if (isUsed && (_writer.getTotalChanges() > before || !std::filesystem::exists(CopyOf(file)))) CopySoon();
}

const std::string& Store::Add(TableBase& table, const std::string& given, Soundness::Reader read,
                              const std::set<std::string>& members) try {
    _members.insert(members.begin(), members.end());
    std::scoped_lock lock(_writing);
    _writer.exec("pragma synchronous=off");  // the first records bring the tables to the disk
    const std::string& name = Soundness::AddTable(_writer, given, read);
    _writer.exec("pragma synchronous=full");
    _tables.push_back(&table);
    return name;
} catch (const SQLite::Exception& error) {
    if (HasSoundCopy(_writer.getFilename())) throw Damaged(_writer.getFilename() + ": " + error.what());
    throw;
}

void Store::Commit(std::function<void(bool)> done) {
    // What this turn did stands from here on; TakeBack() reaches back no further than the last
    // Commit().
    _undos.clear();
    Batch batch{_epoch, _turn++, {}, std::move(done)};
    std::size_t bytes = 0;
    for (TableBase* table : _tables) {
        table->Collect(batch.changes);
        bytes += table->BytesInMemory();
    }
    // With _answered at 4, a _seen of 6 belongs to a turn whose outcome is open. Then even a batch
    // without changes has to wait, or its answer could rest on something that is lost later.
    const bool hasSeenNews = std::exchange(_seen, 0) > _answered;
    // Nothing is on its way to the disk, so the tables can drop what they hold in memory. That
    // happens when it is too much, and not again before kForgetting has passed.
    if (_pending == 0 && batch.changes.empty()) {
        _answered = batch.turn;
        if (const auto now = std::chrono::steady_clock::now(); bytes > kBytesInMemory && now > _nextForgetting) {
            _nextForgetting = now + kForgetting;
            ForgetAll();
        }
    }
    if (batch.changes.empty() && (_pending == 0 || !hasSeenNews)) return batch.done(true);
    ++_pending;
    _decided.push_back(std::move(batch));
    // The first batch alone posts the handover. Those decided before it runs go along, and share a
    // transaction.
    if (_decided.size() == 1) _post([this] { HandOver(); });
}

void Store::HandOver() {
    {
        // The worker sees _waiting but not _decided, so the lock covers just the move.
        std::scoped_lock lock(_mutex);
        std::ranges::move(_decided, std::back_inserter(_waiting));
    }
    _decided.clear();
    _wake.notify_one();
}

void Store::TakeBack() {
    for (TableBase* table : _tables) table->Unmark();
    // Backwards, so that a value changed twice ends where it began: 5, then 7, then 9 goes back to
    // 7 and then to 5.
    for (auto undo = _undos.rbegin(); undo != _undos.rend(); ++undo) (*undo)();
    _undos.clear();
}

void Store::ForgetAll() {
    for (TableBase* table : _tables) table->Forget();
}

void Store::Work(std::stop_token stop) {
    int failedEpoch = -1;
    while (true) {
        std::vector<Batch> batches;
        {
            std::unique_lock lock(_mutex);
            _wake.wait(lock, stop, [this] { return !_waiting.empty(); });
            // The wait ends with an empty queue only when a stop was requested, so whatever waits
            // is written before the thread ends.
            if (_waiting.empty()) return;
            batches.swap(_waiting);
        }
        // What was built on lost changes is lost, too.
        const auto sound = std::ranges::find_if(batches, [&](const Batch& batch) { return batch.epoch > failedEpoch; });
        std::vector<Batch> rest(std::make_move_iterator(sound), std::make_move_iterator(batches.end()));
        batches.erase(sound, batches.end());
        // Posted before the rest is written, so answers keep the order of the turns.
        if (!batches.empty()) _post([this, batches = std::move(batches)]() mutable { Answer(std::move(batches), false); });
        if (rest.empty()) continue;
        const bool isSaved = WriteInTheEnd(rest, stop);
        if (!isSaved) failedEpoch = rest.back().epoch;
        _post([this, rest = std::move(rest), isSaved]() mutable { Answer(std::move(rest), isSaved); });
    }
}

// What may pass by itself, or by the owner's hand.
static bool IsPassing(const SQLite::Exception& error) {
    switch (error.getErrorCode()) {
        case SQLITE_FULL:
        case SQLITE_BUSY:
        case SQLITE_IOERR:
        case SQLITE_READONLY:
        case SQLITE_CANTOPEN: return true;
        default: return false;
    }
}

// Tries again about every second while the fault may pass. Any other fault, or a stop, gives the
// batches up, since the thread could otherwise wait for ever at the end.
bool Store::WriteInTheEnd(const std::vector<Batch>& batches, const std::stop_token& stop) {
    while (true) {
        try {
            Write(batches);
            // The exchange tells of a stall and of its end once each, however many tries lie
            // between.
            if (_isStalled.exchange(false)) Log::Info("The database can be written again, and players go on");
            return true;
        } catch (const std::exception& error) {
            const auto* fault = dynamic_cast<const SQLite::Exception*>(&error);
            if (!fault || !IsPassing(*fault) || stop.stop_requested()) {
                Log::Error(std::string("The last changes are lost, the database can't be written: ") + error.what());
                return false;
            }
            if (!_isStalled.exchange(true))
                Log::Info(std::string("The database can't be written (") + error.what() + "): players wait until it can");
        }
        std::unique_lock lock(_mutex);
        // The condition is never true, so a handover's notice doesn't shorten the pause; a stop
        // does.
        _wake.wait_for(lock, stop, std::chrono::seconds(1), [] { return false; });
    }
}

void Store::Write(const std::vector<Batch>& batches) {
    std::scoped_lock lock(_writing);
    // One statement for each table and kind, found by the address of the table's name, which
    // AddTable() keeps in place. All batches share the transaction: if one change fails, none is
    // written, and a new try can begin from the first.
    std::map<const std::string*, SQLite::Statement> puts, removals;
    SQLite::Transaction together(_writer);
    for (const Batch& batch : batches) {
        for (const Change& change : batch.changes) {
            const std::string& table = *change.table;
            SQLite::Statement& statement =
                (change.record ? puts : removals)
                    .try_emplace(change.table, _writer,
                                 change.record ? "insert into " + table +
                                                     "(id, holder, record, sum) values(?1, ?2, ?3, ?4) on conflict(id) "
                                                     "do update set record = excluded.record, sum = excluded.sum "
                                                     "where record <> excluded.record"
                                               : "delete from " + table + " where id = ?1")
                    .first->second;
            // Bound without a copy: the batch keeps the texts until the statement has run.
            statement.bindNoCopy(1, change.id);
            if (change.record) {
                // An empty holder becomes null, which the index of holders leaves out.
                if (change.holder.empty()) statement.bind(2);
                else statement.bindNoCopy(2, change.holder);
                statement.bindNoCopy(3, *change.record);
                statement.bind(4, Soundness::SumOf(*change.record));
            }
            statement.exec();
            statement.reset();
        }
    }
    together.commit();
}

void Store::Answer(std::vector<Batch> batches, bool isSaved) {
    // A late failure of epoch 0 must not throw away what epoch 1 has built since. Otherwise the
    // tables forget what they hold, because it includes the lost changes.
    if (!isSaved && batches.back().epoch == _epoch) {
        ++_epoch;
        ForgetAll();
    }
    // Both are brought up to date before the callbacks run, so that a Commit() from one of them
    // would find them right.
    _pending -= batches.size();
    _answered = batches.back().turn;
    for (Batch& batch : batches) batch.done(isSaved);
}
