#pragma once

#include <cstdint>

#include "playerdata/model/PlayerDataProperties.h"
#include "protocol/account/PremiumSupportEligibilityDto.h"

namespace tramvik {

/// Whether, and until when, the player may use premium support.
class CPlayerDataPremiumSupport final : public IPlayerData {
public:
    explicit CPlayerDataPremiumSupport(const CPremiumSupportEligibilityDto& dto)
        : IsEligible(dto.IsEligible), PopupSeen(dto.PopupSeen), EndTimeIsSeconds(dto.EndTime) {}

    bool IsEligible;
    bool PopupSeen;
    std::int64_t EndTimeIsSeconds;
};

} // namespace tramvik
