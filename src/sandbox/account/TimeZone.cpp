/*
 * Takes over a new offset from UTC once the player's day has ended, and shifts the dates that lay
 * on local midnight so that they still do.
 */
#include "sandbox/account/TimeZone.h"

#include "protocol/values/ServerData.h"
#include "sandbox/account/Dates.h"
#include "sandbox/player/Player.h"

#include <algorithm>

namespace tramvik::sandbox {

namespace {

constexpr std::int64_t LargestOffset = 14 * 3600;

} // namespace

void FollowTimeZone(SPlayer& player, std::int64_t offset, std::int64_t now) {
    if (now < player.state.DayRefreshTime) {
        return;
    }
    const std::int64_t wanted = std::clamp(offset, -LargestOffset, LargestOffset);
    const std::int64_t earlier = std::exchange(player.state.Profile.TimeZoneOffset, wanted);
    if (wanted == earlier) {
        return;
    }
    ForEachDate(player, [=](std::int64_t& date) {
        const bool isMidnight = (date + earlier) % CServerData::SecondsPerDay == 0;
        if (isMidnight) {
            // From an offset of 3600 to one of 7200 this adds -3600, since midnight comes an hour
            // sooner there.
            date += earlier - wanted;
        }
    });
}

} // namespace tramvik::sandbox
