#include "config/vehicles/ConfigStaticScrew.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/vehicles/ConfigStaticVehicleUpgrades.h"
#include "engine/math/Math.h"

namespace tramvik {

namespace {

struct SScrewKind {
    ECurrency Currency;
    ERarity Rarity;
    float CountMultiplier;
};

struct SScrewSourceMultiplier {
    EScrewMultiplier Source;
    float Multiplier;
};

struct SScrewSizeMultiplier {
    EScrewSize Size;
    float Multiplier;
};

// clang-format off
constexpr SScrewKind ScrewKinds[] = {
    {ECurrency::CommonScrew,    ERarity::Common,    1.00f},
    {ECurrency::UncommonScrew,  ERarity::Uncommon,  0.75f},
    {ECurrency::RareScrew,      ERarity::Rare,      0.32f},
    {ECurrency::EpicScrew,      ERarity::Epic,      0.15f},
    {ECurrency::LegendaryScrew, ERarity::Legendary, 0.08f},
};

constexpr SScrewSourceMultiplier ScrewSources[] = {
    {EScrewMultiplier::ShopScrewsBox,       1.0f},
    {EScrewMultiplier::DailyDeals,          1.0f},
    {EScrewMultiplier::ShopBigScrewsBox,    5.0f},
    {EScrewMultiplier::VehicleCompensation, 2.0f},
};

constexpr SScrewSizeMultiplier ScrewSizes[] = {
    {EScrewSize::S,  0.65f},
    {EScrewSize::M,  0.85f},
    {EScrewSize::L,  1.00f},
    {EScrewSize::XL, 1.50f},
};

/// In the order of the wheel's slots.
constexpr CScrewPattern ScrewBoxItems[] = {
    {ERarity::Common,    EScrewSize::XL},
    {ERarity::Common,    EScrewSize::S},
    {ERarity::Legendary, EScrewSize::XL},
    {ERarity::Uncommon,  EScrewSize::S},
    {ERarity::Rare,      EScrewSize::M},
    {ERarity::Rare,      EScrewSize::L},
    {ERarity::Epic,      EScrewSize::M},
    {ERarity::Common,    EScrewSize::M},
    {ERarity::Uncommon,  EScrewSize::M},
    {ERarity::Uncommon,  EScrewSize::L},
    {ERarity::Legendary, EScrewSize::M},
    {ERarity::Legendary, EScrewSize::L},
    {ERarity::Common,    EScrewSize::L},
    {ERarity::Rare,      EScrewSize::S},
    {ERarity::Rare,      EScrewSize::XL},
    {ERarity::Epic,      EScrewSize::S},
    {ERarity::Epic,      EScrewSize::XL},
    {ERarity::Uncommon,  EScrewSize::XL},
    {ERarity::Legendary, EScrewSize::S},
    {ERarity::Epic,      EScrewSize::L},
};
// clang-format on

constexpr float BigScrewBoxHcPrice = 50.0f;
/// The common screws of a small box in the first region.
constexpr float BaseScrewDrop =
    CConfigStaticVehicleUpgrades::UpgradeScrewBaseCost * CConfigStaticScrew::BaseDropFromRewardMultiplicator;

} // namespace

ERarity CConfigStaticScrew::GetScrewRarity(ECurrency currency) {
    const auto* kind = FindRow(ScrewKinds, &SScrewKind::Currency, currency);
    return kind ? kind->Rarity : ERarity::None;
}

ECurrency CConfigStaticScrew::GetScrewCurrency(ERarity rarity) {
    const auto* kind = FindRow(ScrewKinds, &SScrewKind::Rarity, rarity);
    return kind ? kind->Currency : ECurrency::None;
}

float CConfigStaticScrew::GetScrewsCountMultiplier(ERarity rarity) const {
    return RequireRow(ScrewKinds, &SScrewKind::Rarity, rarity).CountMultiplier;
}

float CConfigStaticScrew::GetScrewMultiplier(EScrewMultiplier source) const {
    return RequireRow(ScrewSources, &SScrewSourceMultiplier::Source, source).Multiplier;
}

float CConfigStaticScrew::GetScrewSizeToMultiplier(EScrewSize screwSize) const {
    return RequireRow(ScrewSizes, &SScrewSizeMultiplier::Size, screwSize).Multiplier;
}

std::span<const CScrewPattern> CConfigStaticScrew::GetScrewBoxItems() const {
    return ScrewBoxItems;
}

std::span<const CScrewPattern> CConfigStaticScrew::GetAdvancedScrewBoxItems() const {
    return ScrewBoxItems;
}

int CConfigStaticScrew::GetBaseNumberOfScrewsForRewards(ERarity rarity, ERegion region, EScrewMultiplier source) const {
    const float regional = CConfigStatic::Regions().RequireRegion(region).RewardScrewsModificator;
    return CMath::RoundToInt(GetScrewsCountMultiplier(rarity) * BaseScrewDrop * regional * GetScrewMultiplier(source));
}

int CConfigStaticScrew::GetScrewsHcPrice(ERarity rarity, int count, ERegion region) const {
    const float regional = CConfigStatic::Regions().RequireRegion(region).RewardScrewsModificator;
    const float commonScrewsInBox = regional * BaseScrewDrop * GetScrewMultiplier(EScrewMultiplier::ShopBigScrewsBox);
    const float unitPrice = BigScrewBoxHcPrice / (GetScrewsCountMultiplier(rarity) * commonScrewsInBox);
    return CMath::RoundToInt(unitPrice * static_cast<float>(count));
}

} // namespace tramvik
