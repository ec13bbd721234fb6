#pragma once

#include <filesystem>
#include <string>

namespace tramvik::sandbox {

class CDatabase;

/// The players of a data folder, and the copy of them that the last good start left there.
class CPlayerRescue {
public:
    static std::filesystem::path DatabaseFile(const std::filesystem::path& folder);

    /// Before the database is opened: puts the copy in the place of one that is gone, empty or damaged, and keeps the
    /// damaged files beside it. True when the players are those of the copy.
    static bool RestoreIfLost(const std::filesystem::path& folder);

    /// Replaces the copy. A failure leaves the old one and is only logged, since the players themselves are safe.
    static void KeepCopy(const std::string& image, const std::filesystem::path& folder);
    static bool HasCopy(const std::filesystem::path& folder);
    /// Puts the copy in the place of players that can be read but not played. They are kept like damaged ones.
    static void GoBackToCopy(CDatabase& database, const std::filesystem::path& folder);
};

} // namespace tramvik::sandbox
