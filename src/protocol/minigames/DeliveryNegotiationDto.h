#pragma once

#include "platform/json/Members.h"
#include "protocol/ids/Customer.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/StandaloneMiniGameBooster.h"

#include <cstdint>
#include <vector>

namespace tramvik {

/// A material and the slot that it belongs in.
struct CDeliveryNegotiationMaterialDto {
    int Index = 0;
    EMaterialId MaterialId{};
    bool IsPositionFound = false;

    TRAMVIK_MEMBERS(Index, MaterialId, IsPositionFound)
};

/// What an advisor wants in one tier, or one attempt at it.
struct CDeliveryNegotiationTierDto {
    int Tier = 0;
    ECustomer Advisor{};
    std::vector<CDeliveryNegotiationMaterialDto> Materials;

    TRAMVIK_MEMBERS(Tier, Advisor, Materials)
};

/// A booster that is running.
struct CStandaloneMiniGameActiveBoosterDto {
    EStandaloneMiniGameBooster Id{};
    std::int64_t FinishTime = 0;
    int BonusValue = 0;
    int OverrideValue = 0;

    TRAMVIK_MEMBERS(Id, FinishTime, BonusValue, OverrideValue)
};

/// The state of the delivery negotiation.
struct CDeliveryNegotiationDto {
    int ActiveTier = 0;
    std::vector<CDeliveryNegotiationTierDto> Tiers;
    std::vector<CDeliveryNegotiationTierDto> AttemptsDuringTier;
    int TargetCheckSlotIndex = 0; ///< The slot that the hint points at.
    bool HasAttemptedAnyMaterial = false;
    int PatienceMaxPoints = 0;
    int PatienceRegenerationTime = 0;
    std::int64_t LastPatienceRegenerationTime = 0;
    std::vector<CStandaloneMiniGameActiveBoosterDto> ActiveBoosters;

    TRAMVIK_MEMBERS(ActiveTier, Tiers, AttemptsDuringTier, TargetCheckSlotIndex, HasAttemptedAnyMaterial,
                    PatienceMaxPoints, PatienceRegenerationTime, LastPatienceRegenerationTime, ActiveBoosters)
};

} // namespace tramvik
