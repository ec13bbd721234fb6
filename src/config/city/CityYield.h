#pragma once

#include <cstdint>

namespace tramvik {

/// What a city brings with time. Client and server book it at the same moments, and must get the same.
class CCityYield {
public:
    /// What a building has brought in a time, and the part of that time which it takes. The rest counts later.
    struct SGoods {
        int Amount = 0;
        std::int64_t Seconds = 0;
    };

    /// In seconds: rounding may date what was booked this far ahead.
    static constexpr int LongestLead = 87;

    /// The city hall's coins after `seconds` more. `perDay` is also the most that comes together; coins of better days
    /// stay.
    static int CoinsAfter(std::int64_t seconds, int waiting, int perDay);
    static SGoods GoodsOf(std::int64_t seconds, double perDay);
};

} // namespace tramvik
