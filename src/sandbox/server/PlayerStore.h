#pragma once

#include "platform/os/FolderLock.h"
#include "protocol/ids/LoginService.h"
#include "sandbox/server/Database.h"
#include "sandbox/server/PlayerRescue.h"

#include <optional>

namespace tramvik::sandbox {

struct SPlayer;

/// Whom a communication token stands for.
struct SSession {
    std::string playerId;
    std::int64_t lastUse = 0;
};

/// The players, and the logins and sessions that lead to them. Logins and tokens are kept only as digests.
class CPlayerStore {
public:
    /// Throws when the folder serves another process.
    CPlayerStore(const std::filesystem::path& dataFolder, bool waitForDisk);

    CDatabase::CTransaction Begin() { return CDatabase::CTransaction(database); }
    bool IsIntact();
    /// The players had been lost, and are those of the latest copy.
    bool IsRestored() const { return isRestored; }
    std::string Image() const { return database.Image(); }
    const CPlayerRescue& Rescue() const { return rescue; }
    void Try(const std::filesystem::path& copy) { rescue.Try(copy, database); }
    void GiveUpCopy() { rescue.GiveUp(database); }

    std::optional<SPlayer> Load(std::string_view playerId);
    void Save(const SPlayer& player);
    /// With their logins and sessions.
    void Delete(std::string_view playerId);

    std::optional<SPlayer> LoadByLogin(ELoginService service, std::string_view key);
    /// Takes the login from whoever had it. The player must be saved.
    void Link(ELoginService service, std::string_view key, std::string_view playerId);
    /// The same, unless somebody has the login.
    void LinkIfUnknown(ELoginService service, std::string_view key, std::string_view playerId);
    /// Gives a new authorisation token, and revokes the player's earlier one from the same device.
    std::string IssueAuthToken(std::string_view playerId, std::string_view deviceId);

    /// Gives a new communication token.
    std::string OpenSession(std::string_view playerId, std::int64_t now);
    std::optional<SSession> FindSession(std::string_view token);
    void TouchSession(std::string_view token, std::int64_t now);
    void CloseSessions(std::string_view playerId);
    /// Whoever connected last; empty when there is nobody.
    std::string LatestPlayerId();

    std::optional<SPlayer> LoadPreset(std::string_view name);
    void SavePreset(std::string_view name, const SPlayer& player);

private:
    /// Another process would put back what this one is trying.
    const FolderLock lock;
    const CPlayerRescue rescue;
    const bool isRestored;
    CDatabase database;
};

} // namespace tramvik::sandbox
