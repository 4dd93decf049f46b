#include "server/store/Soundness.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

#include <boost/crc.hpp>
#include <fstream>
#include <map>
#include <mutex>

static struct {
    std::mutex mutex;
    std::map<std::string, Soundness::Reader> readers;  // of all tables that this process has had
    std::set<std::string> members;                     // empty until all tables are there
} known;

// ---- Tables, as SQLite keeps their texts

static std::string TableText(const std::string& name) {
    return name + "(place integer primary key, id text not null unique, holder text, record text not null)";
}
static std::string IndexText(const std::string& name) {
    return name + "_holder on " + name + "(holder) where holder is not null";
}
// Somebody who doesn't know of sums changes a record.
static std::string TriggerText(const std::string& name) {
    return name + "_changed after update of record on " + name + " when new.sum is old.sum begin update " + name +
           " set sum = null where place = new.place; end";
}

// Columns that others have added stand behind its own, and are theirs.
static bool IsTable(const std::string& text, std::string made) {
    made.pop_back();  // the bracket
    const std::size_t place = text.find(made);
    return place != std::string::npos && (text[place + made.size()] == ')' || text[place + made.size()] == ',');
}

static std::string TextOf(SQLite::Database& database, const std::string& name) {
    SQLite::Statement text(database, "select sql from sqlite_schema where name = ?");
    text.bind(1, name);
    return text.executeStep() ? text.getColumn(0).getString() : "";
}

// Earlier versions had none.
static bool HasSums(SQLite::Database& database, const std::string& table) {
    SQLite::Statement column(database, "select 1 from pragma_table_info(?) where name = 'sum'");
    column.bind(1, table);
    return column.executeStep();
}

const std::string& Soundness::AddTable(SQLite::Database& database, const std::string& given, Reader read) {
    std::scoped_lock lock(known.mutex);
    const std::string& name = known.readers.insert_or_assign(given, read).first->first;
    database.exec("create table if not exists " + TableText(name));
    if (!HasSums(database, name)) database.exec("alter table " + name + " add column sum integer");
    database.exec("create index if not exists " + IndexText(name));
    database.exec("create trigger if not exists " + TriggerText(name));
    return name;
}

// ---- Records

std::int64_t Soundness::SumOf(std::string_view record) {
    boost::crc_32_type sum;
    sum.process_bytes(record.data(), record.size());
    return sum.checksum();
}

static std::string_view TextIn(const SQLite::Column& column) {
    const char* text = column.getText();
    return {text, static_cast<std::size_t>(column.getBytes())};
}

void Soundness::Seal(SQLite::Database& database) {
    std::scoped_lock lock(known.mutex);
    SQLite::Transaction whole(database);
    for (const auto& [table, read] : known.readers) {
        if (!database.tableExists(table)) continue;
        SQLite::Statement open(database, "select place, record from " + table + " where sum is null");
        SQLite::Statement seal(database, "update " + table + " set sum = ? where place = ?");
        while (open.executeStep()) {
            seal.bind(1, SumOf(TextIn(open.getColumn(1))));
            seal.bind(2, open.getColumn(0).getInt64());
            seal.exec();
            seal.reset();
        }
    }
    whole.commit();
}

static std::string FaultOfRecords(SQLite::Database& database, const std::string& table, Soundness::Reader read) {
    const std::string sums = HasSums(database, table) ? "sum" : "null";
    SQLite::Statement records(database, "select place, record, " + sums + " from " + table);
    while (records.executeStep()) {
        const auto place = [&] { return "record " + records.getColumn(0).getString() + " of " + table; };
        const std::string_view record = TextIn(records.getColumn(1));
        if (const SQLite::Column sum = records.getColumn(2); !sum.isNull()) {
            if (sum.getInt64() != Soundness::SumOf(record)) return place() + " isn't what was written";
            continue;
        }
        try {
            read(record.data());
        } catch (const std::exception& error) {
            return place() + " can't be read, " + error.what();
        }
    }
    return {};
}

// ---- The identity

static constexpr const char* kIdentity =
    "identity(key text not null, certificate text not null, port integer not null)";

void Soundness::AddIdentity(SQLite::Database& database) {
    database.exec(std::string("create table if not exists ") + kIdentity);
    database.exec("create table if not exists identity_sum(sum integer not null)");
    database.exec("create trigger if not exists identity_changed after delete on identity begin delete from identity_sum; end");
}

static std::int64_t SumOfIdentity(SQLite::Database& database) {
    return Soundness::SumOf(database.execAndGet("select key || certificate || port from identity").getString());
}

void Soundness::SealIdentity(SQLite::Database& database) {
    database.exec("delete from identity_sum");
    database.exec("insert into identity_sum(sum) values(" + std::to_string(SumOfIdentity(database)) + ")");
}

static bool IsIdentitySound(SQLite::Database& database) {
    if (!database.tableExists("identity_sum")) return true;
    SQLite::Statement sum(database, "select sum from identity_sum");
    return !sum.executeStep() ||
           (IsTable(TextOf(database, "identity"), kIdentity) && sum.getColumn(0).getInt64() == SumOfIdentity(database));
}

// ---- Its log

// SQLite goes on with all commits before the first fault in the log. Of what comes behind it, some pages may have been moved
// into the file already: then the whole is as it has never been. So a note says, before anything is moved, which log that is
// and how many pages it has. SQLite keeps both in the memory that it shares with others who have the file open ("WAL-index"),
// and the note is the beginning of that.
struct LogState {
    std::uint32_t version, unused, changes, format, pages, sums[3];
    std::uint64_t name;  // another one each time that SQLite begins the log anew
};

static LogState LogIn(const std::string& file) {
    LogState log{};
    std::ifstream(file, std::ios::binary).read(reinterpret_cast<char*>(&log), sizeof log);
    return log;
}

static bool Note(const std::string& file) {
    const LogState log = LogIn(file + "-shm");
    if (log.pages == 0) return true;
    const int note = open((file + "-moved").c_str(), O_WRONLY | O_CREAT | O_DSYNC | O_CLOEXEC, 0600);
    const bool isOnDisk = write(note, &log, sizeof log) == sizeof log;
    close(note);
    return isOnDisk;
}

// As often as SQLite itself would. Without room for the note it waits until there is some.
static int MoveLog(void*, sqlite3* database, const char* name, int pages) {
    if (pages >= 1000 && Note(sqlite3_db_filename(database, name))) sqlite3_wal_checkpoint(database, name);
    return SQLITE_OK;
}

void Soundness::NoteLog(SQLite::Database& database) {
    Note(database.getFilename());
    sqlite3_wal_hook(database.getHandle(), MoveLog, nullptr);
}

static bool IsHalfMoved(SQLite::Database& database) {
    database.tableExists("format");  // SQLite reads the log
    const LogState found = LogIn(database.getFilename() + "-shm"), noted = LogIn(database.getFilename() + "-moved");
    return found.name == noted.name && found.pages < noted.pages;
}

// ---- The whole

void Soundness::KnowMembers(const std::set<std::string>& members) {
    std::scoped_lock lock(known.mutex);
    known.members = members;
}

std::string Soundness::StrangerIn(SQLite::Database& database) {
    if (const int format = database.execAndGet("pragma user_version").getInt(); format > kFormat)
        return "format " + std::to_string(format);
    std::scoped_lock lock(known.mutex);
    if (known.members.empty() || !database.tableExists("format")) return {};
    for (SQLite::Statement stored(database, "select member from format"); stored.executeStep();)
        if (const std::string member = stored.getColumn(0); !known.members.contains(member)) return member;
    return {};
}

static bool HasMembersOf(SQLite::Database& database, const std::string& table) {
    if (!database.tableExists("format")) return false;
    SQLite::Statement members(database, "select 1 from format where member glob ?");
    members.bind(1, table + ".*");
    return members.executeStep();
}

std::string Soundness::FaultIn(SQLite::Database& database) {
    if (const std::string stranger = StrangerIn(database); !stranger.empty()) return "it holds " + stranger;
    if (!IsIdentitySound(database)) return "the server's key isn't what was written";
    std::unique_lock lock(known.mutex);
    const auto readers = known.readers;
    lock.unlock();
    for (const auto& [table, read] : readers) {
        const std::string text = TextOf(database, table);
        if (text.empty() && !HasMembersOf(database, table)) continue;  // newer than this database
        const auto isAsMade = [&](const char* part, const std::string& made) {
            const std::string there = TextOf(database, table + part);
            return there.empty() || there.ends_with(made);
        };
        if (!IsTable(text, TableText(table))) return table + " isn't as it was made";
        if (!isAsMade("_holder", IndexText(table)) || !isAsMade("_changed", TriggerText(table)))
            return "what belongs to " + table + " isn't as it was made";
        if (std::string fault = FaultOfRecords(database, table, read); !fault.empty()) return fault;
    }
    return {};
}

// What may pass by itself, or by the owner's hand, says nothing about the file.
static bool IsOfTheMoment(const SQLite::Exception& error) {
    switch (error.getErrorCode()) {
        case SQLITE_BUSY:
        case SQLITE_FULL:
        case SQLITE_IOERR:
        case SQLITE_CANTOPEN:
        case SQLITE_PERM:
        case SQLITE_NOMEM: return true;
        default: return false;
    }
}

std::string Soundness::FaultOf(const std::filesystem::path& file) try {
    // SQLite takes a single byte for an empty file, too.
    if (!std::filesystem::exists(file) || std::filesystem::file_size(file) < 2) return "there is none";
    SQLite::Database database(file.string(), SQLite::OPEN_READWRITE, kPatience);
    if (IsHalfMoved(database)) {
        // The log stays for the next start, should this one be cut short.
        sqlite3_db_config(database.getHandle(), SQLITE_DBCONFIG_NO_CKPT_ON_CLOSE, 1, nullptr);
        return "its log broke while it was moved into the file";
    }
    std::string fault = database.execAndGet("pragma integrity_check(1)").getString();
    if (fault == "ok") fault = FaultIn(database);
    NoteLog(database);
    return fault;
} catch (const SQLite::Exception& error) {
    if (IsOfTheMoment(error)) throw;
    return error.what();
}

// ---- Its copies

void Soundness::CountCopy(SQLite::Database& database) {
    database.exec("create table if not exists copies(place integer primary key, times integer not null unique)");
    database.exec("insert into copies(place, times) values(1, 1) on conflict(place) do update set times = times + 1");
}

static constexpr int kNothing = -1;  // not even tables

int Soundness::CopiesOf(const std::filesystem::path& file) try {
    if (!std::filesystem::exists(file)) return kNothing;
    SQLite::Database database(file.string(), SQLite::OPEN_READWRITE, kPatience);
    if (!database.tableExists("format")) return kNothing;
    if (!database.tableExists("copies")) return 0;  // earlier versions didn't count
    return database.execAndGet("select ifnull(max(times), 0) from copies");
} catch (const SQLite::Exception& error) {
    if (IsOfTheMoment(error)) throw;
    return kNothing;
}
