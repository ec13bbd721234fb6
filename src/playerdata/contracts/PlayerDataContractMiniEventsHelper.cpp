/*
 * Asks the weekend event manager for a bonus and falls back to the ordinary value when there is
 * none.
 */
#include "playerdata/contracts/PlayerDataContractMiniEventsHelper.h"

#include "config/contracts/ConfigStaticContracts.h"
#include "engine/math/Math.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"

namespace tramvik {

int CPlayerDataContractMiniEventsHelper::GetBonusMaterial(EContractType contractType) const {
    if (contractType != EContractType::Vip) {
        return 0;
    }
    return weekendEvents->GetEventBonus<int>(EWeekendEventBonus::BonusMailRewards).value_or(0);
}

// newXpValue is written either way; the result tells whether a bonus applied.
bool CPlayerDataContractMiniEventsHelper::TryAddBonusXp(int contractXp, int& newXpValue, std::int64_t takenInAt) const {
    const std::optional<float> bonus = weekendEvents->GetEventBonus<float>(EWeekendEventBonus::MoreXp, takenInAt);
    // Rounds down: a bonus of 1.5 on 25 XP gives 37.5, so 37.
    newXpValue = bonus ? CMath::FloorToInt(*bonus * static_cast<float>(contractXp)) : contractXp;
    return bonus.has_value();
}

int CPlayerDataContractMiniEventsHelper::GetDiscardTime() const {
    return weekendEvents->GetEventBonus<int>(EWeekendEventBonus::FasterDiscard)
        .value_or(CConfigStaticContracts::DiscardContractCooldown);
}

} // namespace tramvik
