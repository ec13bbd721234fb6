#pragma once

#include "protocol/ids/Currency.h"
#include "protocol/ids/ErrorState.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"

#include <array>
#include <cstdint>

namespace tramvik {

/// Constants and price formulas that serve no single feature.
class CConfigStaticGame {
public:
    static constexpr int OfferwallUnlockLevel = 17;
    static constexpr int UnlockLevelWeekendMiniEvent = 20;
    static constexpr int UnlockLevelStandaloneMiniGames = 25;
    static constexpr int SpecialItemsUnlockLevel = 18;
    static constexpr int DispatcherForAdUnlockLevel = 2;
    static constexpr int MinPlayerLevelForUsingCityAsStartupScene = 12;
    static constexpr int PlayerLevelUntilIsGameProgressAcceleratedFactory = 22;
    static constexpr int PlayerLevelUntilIsGameProgressAcceleratedRawMaterial = 0;
    static constexpr int ShowPaymentWithHcForMissingMaterialAfterLevel = 6;
    static constexpr int MaxMessageAgeInSecs = 2'592'000;

    /// The vehicle of the tutorial's first crate.
    static constexpr EVehicleId FirstCrateReward = EVehicleId::Calypso;
    static constexpr std::array whenToDeleteLocalData{EErrorState::InternalHitError, EErrorState::InvalidPrefix};
    /// The order of rarity icons in menus. Epic stands before Rare.
    static constexpr std::array AllRaritiesSorted{ERarity::Common, ERarity::Uncommon, ERarity::Epic, ERarity::Rare,
                                                  ERarity::Legendary};

    /// Hard currency for skipping a timer: 1 up to a minute, 20 at an hour, 180 at a day, 1,000 at a week.
    static int SpeedupPriceSegmentGlobal(std::int64_t seconds);
    /// A linear price that is 1 up to a minute and `exponent` at one hour.
    static int SpeedupPriceGlobal(int seconds, float exponent);

    /// The design value of an amount; logs and gives 0 for a currency that has none.
    static float GetCurrencyValue(ECurrency currency, int count);
    static float GetCrateValue(ERewardId crateId);

    /// Compares places in AllRaritiesSorted. A rarity other than Common counts as higher than itself.
    static bool IsRarityHigher(ERarity testedRarity, ERarity rarityToTestAgainst);
};

} // namespace tramvik
