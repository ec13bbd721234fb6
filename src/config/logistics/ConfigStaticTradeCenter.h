#pragma once

#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

/// The trade center's constants. Its offers come from the server.
class CConfigStaticTradeCenter {
public:
    static constexpr int UnlockLevel = 20;

    /// Paid for opening an offer that the player has not seen yet.
    const SCurrency SeenCurrencyReward{ECurrency::TradeCoin, 1};
};

} // namespace tramvik
