#pragma once

#include "protocol/ids/BattlePassType.h"

namespace tramvik {

/// The warehouse capacity that a premium pass with bonus adds while the player holds it.
class CConfigStaticBattlePassBonus {
public:
    static constexpr int GetBonus(EBattlePassType pass) {
        switch (pass) {
        case EBattlePassType::TransportPass:
        case EBattlePassType::EventPass:
        case EBattlePassType::LeaguePass:
        case EBattlePassType::StandaloneMiniGamePass:
            return 200;
        default:
            return 0;
        }
    }
};

} // namespace tramvik
