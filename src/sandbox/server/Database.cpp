/*
 * Wraps one SQLite connection and turns its error codes into exceptions, with damage to the file
 * as a type of its own. Statements go through one routine that prepares, binds, steps once and
 * copies the first row out as text. Whole databases leave as a byte image or arrive through
 * SQLite's backup.
 */
#include "sandbox/server/Database.h"

#include "platform/base/Format.h"
#include "platform/os/Files.h"

#include <memory>
#include <sqlite3.h>

namespace tramvik::sandbox {

namespace {

constexpr int LockTimeoutInMs = 5000;

/// A save from a read-only disk can be written afterwards. New journals copy the permissions of the database.
void MakeOwnersOnly(const std::filesystem::path& file) {
    for (const char* part : {"", "-wal", "-shm"}) {
        if (const std::string name = file.string() + part; Files::Exists(name)) {
            std::filesystem::permissions(name,
                                         std::filesystem::perms::owner_read | std::filesystem::perms::owner_write);
        }
    }
}

} // namespace

CDatabase::CTransaction::CTransaction(CDatabase& database) : database(database) {
    // IMMEDIATE takes the write lock here, so another writer is met at the start and not halfway
    // through the work.
    database.Run("BEGIN IMMEDIATE");
}

CDatabase::CTransaction::~CTransaction() {
    // Autocommit is off only while a transaction is open, so nothing is rolled back after a
    // commit.
    if (!sqlite3_get_autocommit(database.handle)) {
        sqlite3_exec(database.handle, "ROLLBACK", nullptr, nullptr, nullptr);
    }
}

void CDatabase::CTransaction::Commit() {
    database.Run("COMMIT");
}

CDatabase::CDatabase(const std::filesystem::path& file, bool waitForDisk) {
    try {
        MakeOwnersOnly(file);
        Check(sqlite3_open(file.c_str(), &handle));
        // Once more for a file that opening has just created, before a journal copies its
        // permissions.
        MakeOwnersOnly(file);
        Check(sqlite3_busy_timeout(handle, LockTimeoutInMs));
        Run(waitForDisk ? "PRAGMA synchronous = FULL" : "PRAGMA synchronous = OFF");
        Run("PRAGMA journal_mode = WAL");
        Run("PRAGMA foreign_keys = ON");
        // What can only be read would open all the same, and then refuse every request.
        const CTransaction attempt(*this);
    } catch (const CDatabaseDamage&) {
        // No destructor runs for an object whose constructor throws, so the handle is closed here.
        // `attempt` has rolled back by then.
        sqlite3_close(handle);
        throw;
    } catch (const std::exception& error) {
        sqlite3_close(handle);
        throw Exception(Format("Cannot open {0}: {1}", file.string(), error.what()));
    }
}

CDatabase::~CDatabase() {
    sqlite3_close(handle);
}

CDatabase::Row CDatabase::Run(std::string_view sql, std::initializer_list<Value> values) {
    sqlite3_stmt* statement = nullptr;
    Check(sqlite3_prepare_v2(handle, sql.data(), static_cast<int>(sql.size()), &statement, nullptr));
    const std::unique_ptr<sqlite3_stmt, decltype(&sqlite3_finalize)> owner(statement, sqlite3_finalize);

    int place = 0;
    for (const Value& value : values) {
        if (const auto* text = std::get_if<std::string_view>(&value)) {
            // An empty view may hold a null pointer, which SQLite would bind as NULL and not as
            // empty text.
            const char* bytes = text->empty() ? "" : text->data();
            // SQLITE_STATIC means that SQLite keeps the pointer and makes no copy. The caller's
            // text outlives the statement, which is finalized before this returns.
            Check(sqlite3_bind_text64(statement, ++place, bytes, text->size(), SQLITE_STATIC, SQLITE_UTF8));
        } else {
            Check(sqlite3_bind_int64(statement, ++place, std::get<std::int64_t>(value)));
        }
    }

    Row row;
    const int result = sqlite3_step(statement);
    Check(result);
    for (int column = 0; result == SQLITE_ROW && column < sqlite3_column_count(statement); ++column) {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(statement, column));
        // The length is asked for after the text, since fetching the text may convert the value
        // and change its size. NULL reads as an empty string.
        row.emplace_back(text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(statement, column)));
    }
    return row;
}

std::string CDatabase::Image() const {
    sqlite3_int64 size = 0;
    const std::unique_ptr<unsigned char, decltype(&sqlite3_free)> image(sqlite3_serialize(handle, "main", &size, 0),
                                                                        sqlite3_free);
    if (!image) {
        throw Exception("The database cannot be copied");
    }
    return {reinterpret_cast<const char*>(image.get()), static_cast<std::size_t>(size)};
}

void CDatabase::CopyFrom(const CDatabase& source) {
    constexpr int AllPages = -1;
    sqlite3_backup* copying = sqlite3_backup_init(handle, "main", source.handle, "main");
    const int result = copying ? sqlite3_backup_step(copying, AllPages) : SQLITE_DONE;
    // Finishing frees the backup and reports a failed step. If it could not even begin, the error
    // is on the destination's handle.
    Check(copying ? sqlite3_backup_finish(copying) : sqlite3_errcode(handle));
    if (result != SQLITE_DONE) {
        // A locked database ends the copying without an error.
        throw Exception("The database is in use");
    }
}

void CDatabase::Check(int result) const {
    if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB) {
        throw CDatabaseDamage(sqlite3_errmsg(handle));
    }
    if (result != SQLITE_OK && result != SQLITE_ROW && result != SQLITE_DONE) {
        throw Exception(sqlite3_errmsg(handle));
    }
}

} // namespace tramvik::sandbox
