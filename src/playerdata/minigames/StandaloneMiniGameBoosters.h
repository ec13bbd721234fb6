#pragma once

#include <cstdint>
#include <memory>
#include <optional>

#include "protocol/minigames/DeliveryNegotiationDto.h"
#include "protocol/values/StandaloneMiniGameBooster.h"

namespace tramvik {

/// A booster as an offer sells it.
class CPlayerDataStandaloneMiniGameShopBoosterOffer {
public:
    explicit CPlayerDataStandaloneMiniGameShopBoosterOffer(std::optional<CStandaloneMiniGameBooster> booster)
        : data(booster) {}

    EStandaloneMiniGameBooster Id() const { return data ? data->Id : EStandaloneMiniGameBooster::None; }
    int DurationInSeconds() const { return data ? data->DurationInSeconds : -1; }
    int BonusValue() const { return data ? data->BonusValue : -1; }
    int OverrideValue() const { return data ? data->OverrideValue : -1; }

private:
    std::optional<CStandaloneMiniGameBooster> data;
};

/// A booster that the player holds. One that has run out stays, and stops counting.
class CPlayerDataStandaloneMiniGameBoosterBase {
public:
    virtual ~CPlayerDataStandaloneMiniGameBoosterBase() = default;

    std::int64_t FinishTime() const { return finishTime; }
    bool IsActive() const;
    /// From its end, or from the purchase if that has passed.
    void AddDuration(int seconds);

    const EStandaloneMiniGameBooster Type;

protected:
    CPlayerDataStandaloneMiniGameBoosterBase(EStandaloneMiniGameBooster type, std::int64_t finishTime)
        : Type(type), finishTime(finishTime) {}

private:
    std::int64_t finishTime;
};

/// Raises the capacity of patience.
class CPlayerDataStandaloneMiniGameBonusCapacityBooster final : public CPlayerDataStandaloneMiniGameBoosterBase {
public:
    CPlayerDataStandaloneMiniGameBonusCapacityBooster(std::int64_t finishTime, int capacityBonus)
        : CPlayerDataStandaloneMiniGameBoosterBase(EStandaloneMiniGameBooster::Capacity, finishTime),
          CapacityBonus(capacityBonus) {}

    const int CapacityBonus;
};

/// Replaces the time that a point of patience takes to return.
class CPlayerDataStandaloneMiniGameFasterRechargeBooster final : public CPlayerDataStandaloneMiniGameBoosterBase {
public:
    CPlayerDataStandaloneMiniGameFasterRechargeBooster(std::int64_t finishTime, int rechargeTime)
        : CPlayerDataStandaloneMiniGameBoosterBase(EStandaloneMiniGameBooster::Recharge, finishTime),
          OverrideRechargeTimeInSeconds(rechargeTime) {}

    const int OverrideRechargeTimeInSeconds;
};

/// Makes boosters. An unknown kind is logged and gives null.
class CPlayerDataStandaloneMiniGameBoosterFactory {
public:
    using Booster = std::shared_ptr<CPlayerDataStandaloneMiniGameBoosterBase>;

    static Booster Create(const CStandaloneMiniGameActiveBoosterDto& activeBooster);
    /// It runs from the purchase.
    static Booster Create(const CPlayerDataStandaloneMiniGameShopBoosterOffer& offer);
};

} // namespace tramvik
