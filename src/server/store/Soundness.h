#pragma once

#include <SQLiteCpp/SQLiteCpp.h>

#include <cstdint>
#include <filesystem>
#include <set>

// Whether a database is as a server has written it, to the last byte that means something. SQLite compares its tables with
// their indexes, which hold ids and holders a second time; each record has a sum of its own beside it. What others have
// written, an older server or the owner by hand, has none until the next start.
namespace Soundness {

// How the file is laid out. What its records hold it tells by itself, in the table `format`. What older servers wrote can
// always be read: members that they didn't know begin with their first value.
constexpr int kFormat = 3;

constexpr int kPatience = 30'000;  // milliseconds, while another program holds the database

using Reader = void (*)(const char* record);  // throws where it can't be read

// Makes the table, or brings it up to date. From then on this process can tell whether a database has it as it should be.
// Answers with the name, which stays.
const std::string& AddTable(SQLite::Database& database, const std::string& name, Reader read);
std::int64_t SumOf(std::string_view record);
// Gives a sum to each record without one.
void Seal(SQLite::Database& database);

// The table `identity`, which holds no records: by what games know the server. What is put there gets a sum here.
void AddIdentity(SQLite::Database& database);
void SealIdentity(SQLite::Database& database);

// SQLite moves its log into the file when that has grown long, and when the last one closes the file. What it may move from
// now on is noted beside the file before: by that FaultOf() knows a log that broke meanwhile.
void NoteLog(SQLite::Database& database);

// How often a database has been copied. One that knows of fewer copies than its copy does has lost what came last: SQLite
// leaves out all that follows the first fault in the log, without a word.
int CopiesOf(const std::filesystem::path& file);
void CountCopy(SQLite::Database& database);

// All that records of this version may hold, and those of earlier ones: from then on a database with others is strange.
void KnowMembers(const std::set<std::string>& members);
// What this version doesn't know: a newer server has written it. Empty if there is nothing.
std::string StrangerIn(SQLite::Database& database);

// What is wrong with it; empty where it is sound.
std::string FaultOf(const std::filesystem::path& file);
// The same without the comparison with its indexes, which FaultOf() has made.
std::string FaultIn(SQLite::Database& database);

}  // namespace Soundness
