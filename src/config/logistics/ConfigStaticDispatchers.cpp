/*
 * Lists the dispatchers with the conditions for getting them, and prices the shortening of a trip.
 * The constructor fills the table once; lookups by id then search it and hand out pointers or
 * references into it, which are valid only as long as this config.
 */
#include "config/logistics/ConfigStaticDispatchers.h"

#include "config/TableLookup.h"
#include "config/game/ConfigStaticGame.h"

namespace tramvik {

// Requirements are written out in full: Oliver names Caroline as well as Maurice, although Maurice
// already needs her. GetRequiredDispatchers returns just the row's own list and follows no chain.
CConfigStaticDispatchers::CConfigStaticDispatchers() {
    using enum EDispatcher;
    using Type = EDispatcherType;

    // clang-format off
    dispatchers = {
        // dispatcher, type, unlock level, required dispatchers
        {Peter,     Type::Permanent,   0},
        {John,      Type::Permanent,   0},
        {Lucy,      Type::Permanent,   0},
        {Jacob,     Type::TimeLimited, 0},
        {Caroline,  Type::TimeLimited, 0},
        {Maurice,   Type::TimeLimited, 0, {Caroline}},
        {Oliver,    Type::TimeLimited, 0, {Maurice, Caroline}},
        {Nela,      Type::Permanent,   0},
        {Wendy,     Type::TimeLimited, 0},
        {Yuki,      Type::TimeLimited, 0},
        {Isabella,  Type::TimeLimited, 0},
        {Kiara,     Type::Permanent,   KiaraUnlockLevel},
        {TJ,        Type::Permanent,   TJUnlockLevel},
        {Emily,     Type::Permanent,   EmilyUnlockLevel},
        {Sebastian, Type::Permanent,   SebastianUnlockLevel},
        {Luna,      Type::Permanent,   LunaUnlockLevel},
        {Sanjeev,   Type::Permanent,   SanjeevUnlockLevel},
    };
    // clang-format on
}

const CConfigStaticDispatcher* CConfigStaticDispatchers::operator[](EDispatcher id) const {
    return FindRow(dispatchers, &CConfigStaticDispatcher::id, id);
}

const std::vector<EDispatcher>& CConfigStaticDispatchers::GetRequiredDispatchers(EDispatcher id) const {
    // Unlike the index operator, this does not pass on a null pointer for an id without a row.
    return RequireRow((*this)[id], id).requiredDispatchers;
}

int CConfigStaticDispatchers::DispatcherSpeedupPrice(std::int64_t seconds, int priceOfOneHour) const {
    // Below 1 the slope turns negative, which would make the last seconds of a trip the dearest.
    const float hourPrice = static_cast<float>(std::max(1, priceOfOneHour));
    // With an hour price of 0 or less, the price is worked out as for 1.
    return CConfigStaticGame::SpeedupPriceGlobal(static_cast<int>(seconds), hourPrice);
}

} // namespace tramvik
