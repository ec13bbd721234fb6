/*
 * Turns elapsed seconds into coins or goods: the time is rounded to three decimals of an hour or a
 * day, then the yield is floored to whole units.
 */
#include "config/city/CityYield.h"

#include "engine/math/Math.h"
#include "platform/base/Numeric.h"
#include "protocol/values/ServerData.h"

#include <algorithm>
#include <cmath>

namespace tramvik {

namespace {

constexpr int TimeDecimals = 3;

} // namespace

int CCityYield::CoinsAfter(std::int64_t seconds, int waiting, int perDay) {
    constexpr double SecondsPerHour = 3600;
    constexpr double HoursPerDay = 24;
    // A clock that is set back by days takes nothing back.
    if (waiting > perDay || seconds < -LongestLead) {
        return waiting;
    }
    const double hours = CMath::Round(static_cast<double>(seconds) / SecondsPerHour, TimeDecimals);
    // At 240 a day with 230 waiting, 5400 seconds are 1.5 hours and bring 15; the cap cuts 245 to
    // 240.
    return ToInt(std::min<double>(std::floor(perDay / HoursPerDay * hours) + waiting, perDay));
}

CCityYield::SGoods CCityYield::GoodsOf(std::int64_t seconds, double perDay) {
    if (perDay == 0 || seconds < -LongestLead) {
        return {};
    }
    const double days = CMath::Round(static_cast<double>(seconds) / CServerData::SecondsPerDay, TimeDecimals);
    const int amount = CMath::FloorToInt(perDay * days);
    // Rounding the time and this share can each add half a thousandth of a day, 43.2 seconds. Up
    // to 86.4 seconds too many may be taken, which LongestLead covers.
    return {amount, ToLong(CMath::Round(amount / perDay, TimeDecimals) * CServerData::SecondsPerDay)};
}

} // namespace tramvik
