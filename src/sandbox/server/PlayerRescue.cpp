/*
 * Guards the players' database with copies in the same folder, and finds the way back when it is
 * lost, damaged or cannot be played. Decisions about a file's worth rest on an inspection that
 * opens it and tries to read its players. Before the database is opened, an unfinished trial is
 * undone, and a file without players gives way to the latest usable copy. During a trial, the file
 * that holds the later players is also the marker: while it exists, the trial is open.
 */
#include "sandbox/server/PlayerRescue.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/json/Json.h"
#include "platform/os/Files.h"
#include "protocol/ids/CityBuildingId.h"
#include "sandbox/player/Player.h"
#include "sandbox/server/Database.h"

#include <sstream>

namespace tramvik::sandbox {

namespace {

enum class EContents {
    None,
    Damaged,
    Strange, ///< Sound, but no player as this version writes them: a later one may read it.
    Players
};

struct SInspection {
    EContents contents = EContents::None;
    std::int64_t lastActionTime = 0;
};

SInspection Inspect(CDatabase& database) {
    if (database.Run("PRAGMA integrity_check") != CDatabase::Row{"ok"}) {
        return {EContents::Damaged};
    }
    if (database.Run("SELECT 1 FROM sqlite_master WHERE name = 'players'").empty()) {
        return {};
    }
    SInspection found;
    std::string id;
    // `Run` gives only the first row, so each query asks for the next id after the last one. For
    // ids a and b it finds a, then b, then nothing.
    for (auto row = database.Run("SELECT id, data FROM players ORDER BY id LIMIT 1"); !row.empty();
         row = database.Run("SELECT id, data FROM players WHERE id > ? ORDER BY id LIMIT 1", {id})) {
        id = row.at(0);
        try {
            const auto player = FromJson<SPlayer>(row.at(1));
            // A player stored under another's id is damage, even though the text can be read.
            if (player.state.Profile.PlayerId != id) {
                return {EContents::Damaged};
            }
            found.lastActionTime = std::max(found.lastActionTime, player.account.lastActionTime);
        } catch (const JsonError& error) {
            // The exception leaves this handler for the overload below, which calls the file
            // damaged. Sound JSON of another shape goes on to `Strange`.
            const JsonDocument text(row.at(1)); // Throws for what is no JSON at all.
            Log::Warning(Format("The player {0} cannot be read. {1}", id, error.what()));
            return {EContents::Strange};
        }
        found.contents = EContents::Players;
    }
    return found;
}

/// A file that cannot be opened for another reason than its contents throws, and stays where it is.
SInspection Inspect(const std::filesystem::path& file) {
    // Opening a missing file would create it.
    if (!Files::Exists(file)) {
        return {};
    }
    try {
        CDatabase database(file, false);
        return Inspect(database);
    } catch (const CDatabaseDamage&) {
        return {EContents::Damaged};
    } catch (const JsonError&) {
        return {EContents::Damaged};
    }
}

bool KeepCopy(const std::filesystem::path& file, const std::string& image) {
    try {
        Files::Write(file, image, FileAccess::OwnerOnly);
        return true;
    } catch (const Exception& failure) {
        Log::Warning(Format("The players were not copied. {0}", failure.what()));
        return false;
    }
}

} // namespace

std::filesystem::path CPlayerRescue::KeptFile(int number) const {
    return folder / Format("players.kept-{0}.sqlite", number);
}

std::filesystem::path CPlayerRescue::NextKeptFile() const {
    int number = 1;
    // Takes the lowest free number: with 1 and 3 in use, it is 2.
    while (Files::Exists(KeptFile(number))) {
        ++number;
    }
    return KeptFile(number);
}

void CPlayerRescue::SetAside(const std::filesystem::path& file) const {
    // Chosen once, before anything moves, so that the journals get the same number as their
    // database.
    const std::filesystem::path kept = NextKeptFile();
    if (Files::Exists(file)) {
        Log::Warning(Format("{0} is replaced, and kept as {1}", file.string(), kept.string()));
    }
    // Left behind, a journal would be replayed into the file that comes next.
    for (const char* part : {"", "-wal", "-shm"}) {
        std::error_code missing;
        std::filesystem::rename(file.string() + part, kept.string() + part, missing);
    }
}

bool CPlayerRescue::RestoreIfLost() const {
    const std::filesystem::path file = DatabaseFile();
    // A trial still open here was neither accepted nor given up before its process ended, so the
    // later players return.
    if (IsTrying()) {
        SetAside(file);
        std::filesystem::rename(LatestFile(), file);
    }
    const EContents found = Inspect(file).contents;
    if (found == EContents::Players || found == EContents::Strange) {
        return false;
    }
    if (found == EContents::Damaged) {
        SetAside(file);
    }
    std::filesystem::path copy;
    // Goes on after a usable copy is found, so that a damaged one behind it is set aside as well.
    for (const std::filesystem::path& each : Copies()) {
        const EContents copied = Inspect(each).contents;
        if (copied == EContents::Damaged) {
            // The new player's copy would replace the last that is left of the old one.
            SetAside(each);
        } else if (copied != EContents::None && copy.empty()) {
            copy = each;
        }
    }
    if (!copy.empty()) {
        // A damaged file has moved already, and this finds nothing left to rename. One that is
        // sound but has no players moves only here.
        SetAside(file);
        Files::Write(file, Files::Read(copy).value(), FileAccess::OwnerOnly);
    }
    return !copy.empty();
}

void CPlayerRescue::KeepStart(const std::string& image) const {
    if (KeepCopy(StartFile(), image)) {
        // Only once the newer copy is written. A recent one left over from the game before would
        // come first in `Copies` although it is older.
        Files::Delete(RecentFile());
    }
}

void CPlayerRescue::KeepRecent(const std::string& image) const {
    KeepCopy(RecentFile(), image);
}

void CPlayerRescue::KeepForGood(const std::string& image) const {
    // A connect that fails afterwards comes again and again with the same players.
    for (int number = 1; Files::Exists(KeptFile(number)); ++number) {
        if (Files::Read(KeptFile(number)) == image) {
            return;
        }
    }
    Files::Write(NextKeptFile(), image, FileAccess::OwnerOnly);
}

std::optional<std::int64_t> CPlayerRescue::TimeOf(const std::filesystem::path& copy) {
    // A `Strange` copy gives no time and so is not offered to go back to, though `RestoreIfLost`
    // would use it.
    const SInspection found = Inspect(copy);
    return found.contents == EContents::Players ? std::optional(found.lastActionTime) : std::nullopt;
}

void CPlayerRescue::Try(const std::filesystem::path& copy, CDatabase& database) const {
    // Opened first: a copy that cannot be opened throws before the marker exists. The later
    // players are then written out before their database is overwritten, so a process that dies in
    // between loses nothing.
    const CDatabase earlier(copy, false);
    Files::Write(LatestFile(), database.Image(), FileAccess::OwnerOnly);
    try {
        database.CopyFrom(earlier);
    } catch (...) {
        // Left behind, it would make `IsTrying` report a trial that never began.
        Files::Delete(LatestFile());
        throw;
    }
}

bool CPlayerRescue::IsTrying() const {
    return Files::Exists(LatestFile());
}

void CPlayerRescue::Accept() const {
    // One rename both ends the trial and keeps the later players under a number.
    std::filesystem::rename(LatestFile(), NextKeptFile());
}

void CPlayerRescue::GiveUp(CDatabase& database) const {
    database.CopyFrom(CDatabase(LatestFile(), false));
    // Deleted only after the contents are back. If copying throws, the file stays for
    // `RestoreIfLost` to use.
    Files::Delete(LatestFile());
}

SDeadStarts CPlayerRescue::DeadStarts() const {
    SDeadStarts starts;
    // "2 1" reads as two dead starts and one copy tried. Without a file both stay zero.
    std::istringstream(Files::Read(DeadStartsFile()).value_or("")) >> starts.count >> starts.copiesTried;
    return starts;
}

void CPlayerRescue::NoteDeadStarts(const SDeadStarts& starts) const {
    try {
        // A count of zero is stored as no file at all, and `copiesTried` is forgotten with it.
        starts.count == 0 ? static_cast<void>(Files::Delete(DeadStartsFile()))
                          : Files::Write(DeadStartsFile(), Format("{0} {1}", starts.count, starts.copiesTried));
    } catch (const FileError& failure) {
        Log::Warning(Format("The start was not noted. {0}", failure.what()));
    }
}

} // namespace tramvik::sandbox
