#pragma once

#include "platform/base/Exception.h"

#include <cstdint>
#include <filesystem>
#include <initializer_list>
#include <string>
#include <string_view>
#include <variant>
#include <vector>

struct sqlite3;

namespace tramvik::sandbox {

/// The file is no database, or a damaged one.
class CDatabaseDamage : public Exception {
public:
    using Exception::Exception;
};

/// An SQLite file. Every failure throws. One thread at a time.
class CDatabase {
public:
    using Value = std::variant<std::int64_t, std::string_view>;
    using Row = std::vector<std::string>;

    /// Rolls back unless it was committed.
    class CTransaction {
    public:
        explicit CTransaction(CDatabase& database);
        ~CTransaction();
        CTransaction(const CTransaction&) = delete;

        void Commit();

    private:
        CDatabase& database;
    };

    CDatabase(const std::filesystem::path& file, bool waitForDisk);
    ~CDatabase();
    CDatabase(const CDatabase&) = delete;

    /// Runs one statement, with a value for each `?`, and gives its first row; empty when there is none.
    Row Run(std::string_view sql, std::initializer_list<Value> values = {});
    /// The bytes of a database file with the same contents.
    std::string Image() const;
    /// Takes the contents of another.
    void CopyFrom(const CDatabase& source);

private:
    void Check(int result) const;

    sqlite3* handle = nullptr;
};

} // namespace tramvik::sandbox
