#include "sandbox/server/PlayerRescue.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/json/Json.h"
#include "platform/os/Files.h"
#include "protocol/ids/CityBuildingId.h"
#include "sandbox/player/Player.h"
#include "sandbox/server/Database.h"

namespace tramvik::sandbox {

namespace {

enum class EContents { None, Players, Damaged };

std::filesystem::path CopyFile(const std::filesystem::path& folder) {
    return folder / "players.copy.sqlite";
}

EContents Inspect(CDatabase& database) {
    if (database.Run("PRAGMA integrity_check") != CDatabase::Row{"ok"}) {
        return EContents::Damaged;
    }
    if (database.Run("SELECT 1 FROM sqlite_master WHERE name = 'players'").empty()) {
        return EContents::None;
    }
    EContents found = EContents::None;
    std::string id;
    for (auto row = database.Run("SELECT id, data FROM players ORDER BY id LIMIT 1"); !row.empty();
         row = database.Run("SELECT id, data FROM players WHERE id > ? ORDER BY id LIMIT 1", {id})) {
        id = row.at(0);
        if (FromJson<SPlayer>(row.at(1)).state.Profile.PlayerId != id) {
            return EContents::Damaged;
        }
        found = EContents::Players;
    }
    return found;
}

/// A file that cannot be opened for another reason than its contents throws, and stays where it is.
EContents Inspect(const std::filesystem::path& file) {
    if (!Files::Exists(file)) {
        return EContents::None;
    }
    try {
        CDatabase database(file, false);
        return Inspect(database);
    } catch (const CDatabaseDamage&) {
        return EContents::Damaged;
    } catch (const JsonError&) {
        return EContents::Damaged;
    }
}

std::filesystem::path NameForDamaged(const std::filesystem::path& folder) {
    std::filesystem::path free;
    for (int number = 1; free.empty() || Files::Exists(free); ++number) {
        free = folder / Format("players.damaged-{0}.sqlite", number);
    }
    return free;
}

void SetAside(const std::filesystem::path& file) {
    const std::filesystem::path kept = NameForDamaged(file.parent_path());
    Log::Warning(Format("{0} is damaged, and is kept as {1}", file.string(), kept.string()));
    for (const char* part : {"", "-wal", "-shm"}) {
        std::error_code missing;
        std::filesystem::rename(file.string() + part, kept.string() + part, missing);
    }
}

} // namespace

std::filesystem::path CPlayerRescue::DatabaseFile(const std::filesystem::path& folder) {
    return folder / "players.sqlite";
}

bool CPlayerRescue::RestoreIfLost(const std::filesystem::path& folder) {
    const std::filesystem::path file = DatabaseFile(folder);
    const EContents found = Inspect(file);
    if (found == EContents::Players) {
        return false;
    }
    const EContents copied = Inspect(CopyFile(folder));
    const bool canRestore = copied == EContents::Players;
    if (Files::Exists(file) && (canRestore || found == EContents::Damaged)) {
        SetAside(file);
    }
    if (copied == EContents::Damaged) {
        // The new player's copy would replace the last that is left of the old one.
        SetAside(CopyFile(folder));
    }
    if (canRestore) {
        // Left behind by a deleted database, its journal would be replayed into the copy.
        for (const char* part : {"-wal", "-shm"}) {
            std::error_code missing;
            std::filesystem::remove(file.string() + part, missing);
        }
        Files::Write(file, Files::Read(CopyFile(folder)).value(), FileAccess::OwnerOnly);
    }
    return canRestore;
}

bool CPlayerRescue::HasCopy(const std::filesystem::path& folder) {
    return Inspect(CopyFile(folder)) == EContents::Players;
}

void CPlayerRescue::GoBackToCopy(CDatabase& database, const std::filesystem::path& folder) {
    Files::Write(NameForDamaged(folder), database.Image(), FileAccess::OwnerOnly);
    database.CopyFrom(CDatabase(CopyFile(folder), false));
}

void CPlayerRescue::KeepCopy(const std::string& image, const std::filesystem::path& folder) {
    try {
        Files::Write(CopyFile(folder), image, FileAccess::OwnerOnly);
    } catch (const Exception& failure) {
        Log::Warning(Format("The players were not copied. {0}", failure.what()));
    }
}

} // namespace tramvik::sandbox
