/*
 * Prices the skipping of timers, puts design values on currencies and crates, and ranks rarities.
 * The functions scan constant tables or compute directly and keep no state between calls. Both
 * speed-up prices are floored to whole numbers and do not fall below 1. Only the crate value
 * reaches beyond the constants, to the live event configuration.
 */
#include "config/game/ConfigStaticGame.h"

#include "config/ConfigLog.h"
#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "engine/math/Math.h"

namespace tramvik {

namespace {

struct SSpeedupSegment {
    std::int64_t startSeconds;
    float basePrice;
    float pricePerSecond;
};

template <class TId> struct SDesignValue {
    TId id;
    float value;
};

// clang-format off
// Longest waits first. The server charges the same jump from 180 to 260 just after one day.
constexpr SSpeedupSegment speedupSegments[] = {
    // start, base price, price per second
    {86'400, 260.0f, 0.0014274692f},
    {3'600,  20.0f,  0.0019323671f},
    {60,     1.0f,   0.0053672316f},
};

constexpr SDesignValue<ECurrency> currencyValues[] = {
    {ECurrency::HardCurrency,                2.0f},
    {ECurrency::SoftCurrency,                0.05f},
    {ECurrency::CommonScrew,                 0.21875f},
    {ECurrency::UncommonScrew,               0.378f},
    {ECurrency::RareScrew,                   0.882f},
    {ECurrency::EpicScrew,                   1.976f},
    {ECurrency::LegendaryScrew,              4.692f},
    {ECurrency::SoftKey,                     0.32f},
    {ECurrency::HardKey,                     2.0f},
    {ECurrency::LeagueCoin,                  0.1f},
    {ECurrency::SkipItToken,                 10.0f},
    {ECurrency::MiniGameSafesHammer,         20.0f},
    {ECurrency::MiniGameSafesLightning,      90.0f},
    {ECurrency::MiniGameSafesBomb,           100.0f},
    {ECurrency::MiniGameSafesDrill,          80.0f},
    {ECurrency::MiniGameMiningPickaxe,       1.4f},
    {ECurrency::MiniGameMiningDynamite,      7.0f},
    {ECurrency::MiniGameMiningDrill,         7.0f},
    {ECurrency::DeliveryNegotiationPatience, 7.0f},
};

constexpr SDesignValue<ERewardId> crateValues[] = {
    {ERewardId::ScrewBox,            15.0f},
    {ERewardId::AdvancedScrewBox,    50.0f},
    {ERewardId::VehicleBox,          40.0f},
    {ERewardId::AdvancedVehicleBox,  80.0f},
    {ERewardId::EpicVehicleBox,      500.0f},
    {ERewardId::LegendaryVehicleBox, 1600.0f},
    {ERewardId::SpecialItemBox,      200.0f},
    {ERewardId::PremiumVehicleBox,   150.0f},
};
// clang-format on

} // namespace

// The first segment that starts before the wait wins, which is why the table must stay sorted from
// longest to shortest. Two hours pass the one-day row and match the one-hour row: 20 + 3,600 *
// 0.0019323671 = 26.96, so the price is 26. The comparison is strict, so a wait of exactly one
// hour is still priced by the one-minute row.
int CConfigStaticGame::SpeedupPriceSegmentGlobal(std::int64_t seconds) {
    for (const SSpeedupSegment& segment : speedupSegments) {
        if (seconds > segment.startSeconds) {
            const auto secondsInSegment = static_cast<float>(seconds - segment.startSeconds);
            return CMath::FloorToInt(segment.pricePerSecond * secondsInSegment + segment.basePrice);
        }
    }
    // Waits of up to 60 seconds, including zero and negative ones, match no segment.
    return 1;
}

// The line runs through 1 at 60 seconds and `exponent` at 3,600. With an exponent of 20, 1,830
// seconds give 1,770 * 19 / 3,540 + 1 = 10.5, floored to 10. It keeps the same slope beyond an
// hour.
int CConfigStaticGame::SpeedupPriceGlobal(int seconds, float exponent) {
    constexpr float cheapestSeconds = 60.0f;
    constexpr float restOfHour = 3540.0f;
    const float price = (static_cast<float>(seconds) - cheapestSeconds) * ((exponent - 1.0f) / restOfHour) + 1.0f;
    // Below one minute the line can drop under 1, so the price is clamped before it is floored.
    return CMath::FloorToInt(CMath::Max(1.0f, price));
}

float CConfigStaticGame::GetCurrencyValue(ECurrency currency, int count) {
    for (const auto& [id, value] : currencyValues) {
        if (id == currency) {
            return value * static_cast<float>(count);
        }
    }
    LogConfigError("The currency {0} has no value; counting it as 0", currency);
    return 0.0f;
}

float CConfigStaticGame::GetCrateValue(ERewardId crateId) {
    for (const auto& [id, value] : crateValues) {
        if (id == crateId) {
            return value;
        }
    }
    constexpr float eventCrateValue = 400.0f;
    // A crate missing from the table still has a value if some live event uses it as its crate.
    // Events without a crate hold None in that field, so None can be found here and has to be
    // excluded below.
    const bool isEventCrate =
        FindRow(CConfigStatic::LiveEvents().AllEvents(), &CConfigStaticLiveEvent::EventCrate, crateId);
    return isEventCrate && crateId != ERewardId::None ? eventCrateValue : 0.0f;
}

// A rarity that is not in the list keeps place 0, the same as Common. Because of the list's order,
// Rare (place 3) counts as higher than Epic (place 2).
bool CConfigStaticGame::IsRarityHigher(ERarity testedRarity, ERarity rarityToTestAgainst) {
    std::size_t testedPlace = 0;
    std::size_t otherPlace = 0;
    for (std::size_t place = 0; place < AllRaritiesSorted.size(); ++place) {
        if (AllRaritiesSorted[place] == testedRarity) {
            testedPlace = place;
        } else if (AllRaritiesSorted[place] == rarityToTestAgainst) {
            otherPlace = place;
        }
    }
    return testedPlace > otherPlace;
}

} // namespace tramvik
