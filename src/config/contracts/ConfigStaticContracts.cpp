/*
 * Prices waiting time in hard currency, on a logarithmic curve for unavailable contracts and by
 * the game-wide speedup formula for discards.
 */
#include "config/contracts/ConfigStaticContracts.h"

#include "config/game/ConfigStaticGame.h"
#include "engine/math/Math.h"

#include <algorithm>

namespace tramvik {

int CConfigStaticContracts::SpeedupPrice(int seconds) {
    constexpr float pricePerTenfoldWait = 14.0f;
    const int minutes = std::max(seconds / 60, 1);
    // Two hours are 120 minutes, so 14 * log10(60) gives 25. Up to two minutes the logarithm is
    // zero or negative, and the floor of 1 applies.
    return std::max(1, CMath::RoundToInt(pricePerTenfoldWait * CMath::Log10(static_cast<float>(minutes) * 0.5f)));
}

int CConfigStaticContracts::DiscardPrice(int seconds) {
    return CConfigStaticGame::SpeedupPriceGlobal(seconds, DiscardContractPrice);
}

} // namespace tramvik
