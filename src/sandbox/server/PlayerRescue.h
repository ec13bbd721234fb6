#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <vector>

namespace tramvik::sandbox {

class CDatabase;

/// The latest starts of the game, none of which has loaded or ended in a dialog: the process died.
struct SDeadStarts {
    int count = 0;
    int copiesTried = 0; ///< Of `CPlayerRescue::Copies`.
};

/// The copies of a data folder's players, and the ways back to them. Whatever a copy replaces is kept beside it as
/// `players.kept-N.sqlite`.
class CPlayerRescue {
public:
    explicit CPlayerRescue(const std::filesystem::path& folder) : folder(folder) {}

    std::filesystem::path DatabaseFile() const { return folder / "players.sqlite"; }

    /// Before the database is opened: puts the latest copy in the place of one that is gone, empty or damaged. True
    /// when the players are those of the copy.
    bool RestoreIfLost() const;

    /// Replaces the copy of the last good start. Like the next, a failure leaves the old one and is only logged, since
    /// the players themselves are safe.
    void KeepStart(const std::string& image) const;
    /// Replaces the one of the running game.
    void KeepRecent(const std::string& image) const;
    /// For a version of the game that can read more of it. Does nothing the second time.
    void KeepForGood(const std::string& image) const;

    /// The latest first. Each may be missing.
    std::vector<std::filesystem::path> Copies() const { return {RecentFile(), StartFile()}; }
    /// When the players of a copy had last done something; nothing without any.
    static std::optional<std::int64_t> TimeOf(const std::filesystem::path& copy);
    /// Tries a copy in the place of players that can be read but not played. Until it is accepted, these come back when
    /// it is given up, or with the next process.
    void Try(const std::filesystem::path& copy, CDatabase& database) const;
    bool IsTrying() const;
    void Accept() const;
    void GiveUp(CDatabase& database) const;

    SDeadStarts DeadStarts() const;
    /// A start notes itself as dead, and takes that back at its end.
    void NoteDeadStarts(const SDeadStarts& starts) const;

private:
    std::filesystem::path StartFile() const { return folder / "players.copy.sqlite"; }
    std::filesystem::path RecentFile() const { return folder / "players.recent.sqlite"; }
    /// The players that were there before a copy was tried.
    std::filesystem::path LatestFile() const { return folder / "players.latest.sqlite"; }
    std::filesystem::path DeadStartsFile() const { return folder / "players.dead-starts"; }
    std::filesystem::path KeptFile(int number) const;
    std::filesystem::path NextKeptFile() const;
    void SetAside(const std::filesystem::path& file) const;

    const std::filesystem::path folder;
};

} // namespace tramvik::sandbox
