/*
 * Keeps players as JSON text in an SQL database, with tables of logins and sessions whose rows
 * name the player they lead to. The constructor takes the folder's lock, recovers lost data, opens
 * the database and then creates the tables. Login keys, device ids and tokens pass through
 * `Digest` on their way into a query, so a lookup digests what it is given and compares texts.
 * `PlayerOf` turns the answer of a player query into a player or nothing.
 */
#include "sandbox/server/PlayerStore.h"

#include "platform/base/Base64.h"
#include "platform/crypto/Ciphers.h"
#include "platform/json/Json.h"
#include "platform/os/Files.h"
#include "protocol/ids/CityBuildingId.h"
#include "sandbox/player/Player.h"

namespace tramvik::sandbox {

namespace {

// 24 bytes fill base64's groups of three exactly: 32 characters, and no padding.
constexpr std::size_t TokenBytes = 24;

// These run at every start, and `IF NOT EXISTS` leaves a table that is already there as it is, so
// a column changed here does not reach an existing database.
constexpr std::string_view Schema[] = {
    "CREATE TABLE IF NOT EXISTS players (id TEXT PRIMARY KEY, data TEXT NOT NULL)",
    "CREATE TABLE IF NOT EXISTS presets (name TEXT PRIMARY KEY, data TEXT NOT NULL)",
    "CREATE TABLE IF NOT EXISTS logins (service INTEGER, digest TEXT, device TEXT,"
    " player TEXT NOT NULL REFERENCES players ON DELETE CASCADE, PRIMARY KEY (service, digest))",
    "CREATE TABLE IF NOT EXISTS sessions (digest TEXT PRIMARY KEY, last_use INTEGER NOT NULL,"
    " player TEXT NOT NULL REFERENCES players ON DELETE CASCADE)",
};

// Runs from the constructor's initialiser list, before the database is opened. The lock is checked
// first, because the clean-up could otherwise delete files that another process is still writing.
bool RestorePlayers(const FolderLock& lock, const std::filesystem::path& folder) {
    if (!lock.IsHeld()) {
        throw Exception("Another server keeps its players in " + folder.string());
    }
    Files::DeleteUnfinished(folder);
    return CPlayerRescue(folder).RestoreIfLost();
}

std::string Digest(std::string_view secret) {
    return ToBase64(Sha256(secret));
}

std::string NewToken() {
    return ToBase64(SecureRandomBytes(TokenBytes));
}

std::optional<SPlayer> PlayerOf(const CDatabase::Row& row) {
    return row.empty() ? std::nullopt : std::optional(FromJson<SPlayer>(row.front()));
}

} // namespace

CPlayerStore::CPlayerStore(const std::filesystem::path& dataFolder, bool waitForDisk)
    : lock(dataFolder), rescue(dataFolder), isRestored(RestorePlayers(lock, dataFolder)),
      database(rescue.DatabaseFile(), waitForDisk) {
    for (const std::string_view statement : Schema) {
        database.Run(statement);
    }
}

bool CPlayerStore::IsIntact() {
    return database.Run("PRAGMA integrity_check") == CDatabase::Row{"ok"};
}

std::optional<SPlayer> CPlayerStore::Load(std::string_view playerId) {
    return PlayerOf(database.Run("SELECT data FROM players WHERE id = ?", {playerId}));
}

void CPlayerStore::Save(const SPlayer& player) {
    // Updates in place instead of using `REPLACE`, which deletes the old row first: that can
    // cascade to the player's logins and sessions, and gives the player a new rowid, by which
    // `LatestPlayerId` sorts.
    database.Run("INSERT INTO players VALUES (?, ?) ON CONFLICT (id) DO UPDATE SET data = excluded.data",
                 {player.state.Profile.PlayerId, ToJson(player)});
}

void CPlayerStore::Delete(std::string_view playerId) {
    database.Run("DELETE FROM players WHERE id = ?", {playerId});
}

std::optional<SPlayer> CPlayerStore::LoadByLogin(ELoginService service, std::string_view key) {
    return PlayerOf(database.Run("SELECT data FROM logins JOIN players ON id = player WHERE service = ? AND digest = ?",
                                 {ToUnderlying(service), Digest(key)}));
}

void CPlayerStore::Link(ELoginService service, std::string_view key, std::string_view playerId) {
    // The primary key is the service and the digest, so `REPLACE` drops the earlier owner's row. A
    // NULL device equals no digest, so `IssueAuthToken` leaves these logins alone.
    database.Run("REPLACE INTO logins VALUES (?, ?, NULL, ?)", {ToUnderlying(service), Digest(key), playerId});
}

void CPlayerStore::LinkIfUnknown(ELoginService service, std::string_view key, std::string_view playerId) {
    database.Run("INSERT OR IGNORE INTO logins VALUES (?, ?, NULL, ?)", {ToUnderlying(service), Digest(key), playerId});
}

std::string CPlayerStore::IssueAuthToken(std::string_view playerId, std::string_view deviceId) {
    const std::string token = NewToken();
    // Matches player and device together, so the tokens of the player's other devices stay.
    database.Run("DELETE FROM logins WHERE player = ? AND device = ?", {playerId, Digest(deviceId)});
    database.Run("INSERT INTO logins VALUES (?, ?, ?, ?)",
                 {ToUnderlying(ELoginService::AuthToken), Digest(token), Digest(deviceId), playerId});
    return token;
}

std::string CPlayerStore::OpenSession(std::string_view playerId, std::int64_t now) {
    const std::string token = NewToken();
    database.Run("INSERT INTO sessions VALUES (?, ?, ?)", {Digest(token), now, playerId});
    return token;
}

std::optional<SSession> CPlayerStore::FindSession(std::string_view token) {
    const auto row = database.Run("SELECT player, last_use FROM sessions WHERE digest = ?", {Digest(token)});
    return row.empty() ? std::nullopt : std::optional(SSession{row[0], std::stoll(row[1])});
}

void CPlayerStore::TouchSession(std::string_view token, std::int64_t now) {
    database.Run("UPDATE sessions SET last_use = ? WHERE digest = ?", {now, Digest(token)});
}

void CPlayerStore::CloseSessions(std::string_view playerId) {
    database.Run("DELETE FROM sessions WHERE player = ?", {playerId});
}

std::string CPlayerStore::LatestPlayerId() {
    // Should the sessions have been lost, the newest player is the likeliest.
    const auto row = database.Run("SELECT id FROM players LEFT JOIN sessions ON player = id"
                                  " ORDER BY sessions.rowid DESC, players.rowid DESC LIMIT 1");
    return row.empty() ? "" : row.front();
}

std::optional<SPlayer> CPlayerStore::LoadPreset(std::string_view name) {
    return PlayerOf(database.Run("SELECT data FROM presets WHERE name = ?", {name}));
}

void CPlayerStore::SavePreset(std::string_view name, const SPlayer& player) {
    database.Run("REPLACE INTO presets VALUES (?, ?)", {name, ToJson(player)});
}

} // namespace tramvik::sandbox
