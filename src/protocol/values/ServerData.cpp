/*
 * Supplies the clock, day arithmetic and identifiers behind `CServerData`. The time functions read
 * the device's clock and add one offset shared by the whole process, so changing it moves them all
 * together. The integer identifiers are hashes of the text ones.
 */
#include "protocol/values/ServerData.h"

#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "platform/base/Guid.h"
#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "protocol/values/HashCode.h"

#include <atomic>
#include <cstdlib>

namespace tramvik {
namespace {

std::atomic<std::int64_t> timeOffset = 0;
const ResetHook resetTimeOffset([] { timeOffset = 0; });

std::string HostSetting(const char* variable) {
    const char* address = std::getenv(variable);
    // A variable that is set but empty counts as unset.
    return address && *address ? address : "127.0.0.1";
}

} // namespace

std::string CServerData::MasterHostName() {
    return HostSetting("TRAMVIK_MASTER_HOST");
}

std::string CServerData::DevelopHostName() {
    return HostSetting("TRAMVIK_DEVELOP_HOST");
}

std::int64_t CServerData::UnixTimestamp() {
    return DeviceClock::UtcNow().UnixSeconds() + timeOffset;
}

std::int64_t CServerData::UnixTimestampInMs() {
    // The offset is kept in seconds, so it is scaled here.
    return DeviceClock::UtcNow().UnixMilliseconds() + timeOffset * 1000;
}

void CServerData::AddTimeOffsetInSecs(std::int64_t seconds) {
    timeOffset += seconds;
}

void CServerData::SetTimeOffsetInSecs(std::int64_t seconds) {
    timeOffset = seconds;
}

std::int64_t CServerData::GetTimeToMidnight(std::int64_t clientTimeZoneOffset) {
    return GetTime().Date().AddDays(1).UnixSeconds() - clientTimeZoneOffset;
}

std::int64_t CServerData::GetLastWednesdayTime() {
    DateTime time = GetTime();
    // Takes at most six steps back, and none on a Wednesday. Whole days are subtracted, so the
    // time of day survives.
    while (time.Weekday() != DayOfWeek::Wednesday) {
        time = time.AddDays(-1);
    }
    return time.UnixSeconds();
}

int CServerData::EpochDays(std::int64_t fromTime, std::int64_t clientTimeZoneOffset) {
    // The offset is added before dividing, so it can move a time into the next day: 86,399 is day
    // 0 with offset 0, but day 1 with offset 1.
    return WrapToInt(WrapAdd(fromTime, clientTimeZoneOffset) / SecondsPerDay);
}

std::string CServerData::GetUid(int overrideLength) {
    return overrideLength >= 1 ? NewGuid().substr(0, overrideLength) : NewGuid();
}

std::string CServerData::GetUidShort(std::optional<int> seed) {
    // The seeded number has at most nine digits and is padded with zeros to ten, so 42 becomes
    // "0000000042".
    return seed ? Format("{0:0000000000}", Random(*seed).Next(0, 999'999'999)) : GetUid(10);
}

int CServerData::GetNewGuidInt(std::optional<int> seed) {
    // Repeatable only with a seed; without one, the hashed text comes from a new GUID.
    return GetDeterministicHashCode(GetUidShort(seed));
}

int CServerData::GetDeterministicHashCode(std::string_view text) {
    return CHashCode::OfText(text);
}

} // namespace tramvik
