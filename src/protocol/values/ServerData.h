#pragma once

#include "platform/base/DateTime.h"

namespace tramvik {

/// The two ports of one server.
struct SServerPorts {
    int MainServer = 0;
    int InAppServer = 0;
};

/// Times and identifiers as client and server both compute them. Times are Unix seconds. Safe on any thread.
class CServerData {
public:
    static constexpr int PlayerTimeoutTimeMinutes = 20;
    static constexpr int TimeValidationToleranceInSecs = 40;
    static constexpr std::int64_t SecondsPerDay = 86'400;
    static constexpr DateTime EpochTime{};
    static constexpr SServerPorts MasterServerPorts{1100, 1200};
    static constexpr SServerPorts ApprovalServerPorts{1101, 1201};
    static constexpr SServerPorts DevelopServerPorts{1102, 1202};

    /// The addresses to fall back on when discovery fails: the environment's TRAMVIK_MASTER_HOST and
    /// TRAMVIK_DEVELOP_HOST, else loopback.
    static std::string MasterHostName();
    static std::string DevelopHostName();

    /// The device's clock plus the offset.
    static std::int64_t UnixTimestamp();
    static std::int64_t UnixTimestampInMs();
    static std::int64_t UnixTimestamp(DateTime date) { return date.UnixSeconds(); }
    static void AddTimeOffsetInSecs(std::int64_t seconds);
    static void SetTimeOffsetInSecs(std::int64_t seconds);

    static DateTime GetTime() { return GetTime(UnixTimestamp()); }
    static DateTime GetTime(std::int64_t seconds) { return DateTime::FromUnixSeconds(seconds); }
    /// The next UTC midnight, less the offset.
    static std::int64_t GetTimeToMidnight(std::int64_t clientTimeZoneOffset);
    /// This time of day on the latest Wednesday, today included.
    static std::int64_t GetLastWednesdayTime();
    /// The day's number in the client's time zone.
    static int EpochDays(std::int64_t fromTime, std::int64_t clientTimeZoneOffset);
    static std::int64_t UnixTimestampFromEpochDays(int days) { return days * SecondsPerDay; }

    /// A new GUID, cut to `overrideLength` characters when that is positive.
    static std::string GetUid(int overrideLength = 0);
    static std::string GetNewGuid() { return GetUid(8); }
    /// Ten characters; with a seed, the same digits as on the server.
    static std::string GetUidShort(std::optional<int> seed = std::nullopt);
    static int GetNewGuidInt(std::optional<int> seed = std::nullopt);
    static int GetDeterministicHashCode(std::string_view text);
};

} // namespace tramvik
