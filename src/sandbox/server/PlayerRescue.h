#pragma once

#include <filesystem>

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
    static void KeepCopy(CDatabase& database, const std::filesystem::path& folder);
};

} // namespace tramvik::sandbox
