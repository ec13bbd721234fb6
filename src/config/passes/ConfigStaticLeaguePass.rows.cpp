/*
 * Builds the four league passes from tables fixed at compile time. Each Get function holds one row
 * per tier, with the free and the premium reward side by side, and hands the table to
 * MakeLeaguePass together with the step, the two prices and the extra reward of that pass.
 * MakeLeaguePass adds the numbers common to all four and splits the rows into two parallel lists.
 * The constructor runs the four builders and stores the results in tier order, which GetPass
 * relies on to find a pass by its position.
 */
#include "config/passes/ConfigStaticLeaguePass.h"

namespace tramvik {

namespace {

// Whatever is written out in the body holds for all four passes, so a change here moves them
// together. The span borrows the caller's table and takes its length from the array, which is why
// passes of 20, 25 and 30 tiers need no count. The two prices have the same type, so the compiler
// does not notice when a caller swaps them: the pass without bonus comes first, the one with bonus
// second.
CConfigStaticLeaguePassData MakeLeaguePass(std::span<const SPassTierRow> tiers, int pointsPerTier, EInAppPrice price,
                                           EInAppPrice priceWithBonus, ERewardId extraReward) {
    // An extra reward takes twice the points of a tier and twice the hard currency, so a point
    // costs the same in both stretches of a pass: for Wood, 60 for 100 points and 120 for 200.
    // Between passes the rate differs, since the costs are fixed while the step grows: in Gold the
    // same 60 covers 250 points. The initialisers must keep the order in which the struct declares
    // its fields. Fields not named keep their defaults, so RelativeValue and PremiumExtraPoints
    // stay 0 and both item lists start empty.
    CConfigStaticLeaguePassData pass{
        .PriceNormal = price,
        .PricePremium = priceWithBonus,
        .LeaguePassRewardStep = pointsPerTier,
        .LeaguePassExtraRewardStep = 2 * pointsPerTier,
        .TierUnlockHardCurrencyCost = 60,
        .ExtraTierUnlockHardCurrencyCost = 120,
        .ExtraRewards = std::vector(5, extraReward),
    };
    // Each row adds one entry to both lists, so they stay equally long and an index means the same
    // tier in either. RewardsCount depends on this, as it counts the free list alone. Row order is
    // tier order: the tenth row becomes index 9.
    for (const SPassTierRow& tier : tiers) {
        pass.FreeItems.push_back(tier.FreeItem());
        pass.PremiumItems.push_back(tier.PremiumItem());
    }
    return pass;
}

// The 20 tiers of 100 points come to 2000, and five vehicle boxes at 200 points each bring the
// whole track to 3000. Tiers 1, 10 and 20 are special. In all four tables a tier is special on
// both sides or on neither, Doubled stands only in the free column, and no box is doubled; a new
// row should keep to this. The first tier is the one that joins both flags. Adding or removing a
// row changes the length of the track, as nothing else states the number of tiers.
CConfigStaticLeaguePassData GetWoodPass() {
    using enum EPassItemFlags;
    using Id = ERewardId;
    // clang-format off
    static constexpr SPassTierRow tiers[] = {
        // free reward, its flags, premium reward, its flags
        {Id::TransportPassHardCurrencySmall,    Doubled | Special, Id::TransportPassHardCurrencyExtraExtraBig2, Special},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsExtraBig,        Plain},
        {Id::VehicleBox,                        Plain,             Id::PremiumVehicleBox,                       Plain},
        {Id::TransportPassSilverCoinsSmall,     Doubled,           Id::TransportPassSilverCoinsExtraBig,        Plain},
        {Id::TransportPassSkipitsSmall,         Doubled,           Id::TransportPassSkipitsNormal,              Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyBig,            Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassSilverCoinsSmall,     Doubled,           Id::TransportPassSilverCoinsExtraBig,        Plain},
        {Id::VehicleBox,                        Special,           Id::PremiumVehicleBox,                       Special},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyBig,            Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassSilverCoinsSmall,     Doubled,           Id::TransportPassSilverCoinsExtraBig,        Plain},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyBig,            Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassLeagueCoinsBig,       Special,           Id::TransportPassLeagueCoinsExtraBig,        Special},
    };
    // clang-format on
    return MakeLeaguePass(tiers, 100, EInAppPrice::Usd10, EInAppPrice::Usd13, Id::VehicleBox);
}

// Follows the Wood table row by row except in four tiers: 7, 12 and 17 give a larger premium hard
// currency reward, and 14 gives uncommon screws in place of silver coins. The prices are the same
// as for Wood, but the step of 150 makes the track longer with the same 20 tiers: 3000 points,
// then five extra rewards at 300 each, 4500 in all. The extra reward is screws here and in the two
// higher passes, not a vehicle box.
CConfigStaticLeaguePassData GetBronzePass() {
    using enum EPassItemFlags;
    using Id = ERewardId;
    // clang-format off
    static constexpr SPassTierRow tiers[] = {
        // free reward, its flags, premium reward, its flags
        {Id::TransportPassHardCurrencySmall,    Doubled | Special, Id::TransportPassHardCurrencyExtraExtraBig2, Special},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsExtraBig,        Plain},
        {Id::VehicleBox,                        Plain,             Id::PremiumVehicleBox,                       Plain},
        {Id::TransportPassSilverCoinsSmall,     Doubled,           Id::TransportPassSilverCoinsExtraBig,        Plain},
        {Id::TransportPassSkipitsSmall,         Doubled,           Id::TransportPassSkipitsNormal,              Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassSilverCoinsSmall,     Doubled,           Id::TransportPassSilverCoinsExtraBig,        Plain},
        {Id::VehicleBox,                        Special,           Id::PremiumVehicleBox,                       Special},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassScrewsUncommonSmall,  Doubled,           Id::TransportPassScrewsUncommonBig,          Plain},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassLeagueCoinsBig,       Special,           Id::TransportPassLeagueCoinsExtraBig,        Special},
    };
    // clang-format on
    return MakeLeaguePass(tiers, 150, EInAppPrice::Usd10, EInAppPrice::Usd13, Id::TransportPassScrewsUncommonSmall2x);
}

// The first table with 25 tiers and the higher pair of prices: 5000 points at 200 a tier, then
// 2000 for the five extra rewards. Its special tiers are 1, 15 and 25, so the middle one is not at
// tier 10 as in the lower passes. Rare and epic screws enter the tracks here, and silver coins are
// left in tier 4 alone. The premium league coins of tier 2 and of the last tier are one size above
// those of Bronze.
CConfigStaticLeaguePassData GetSilverPass() {
    using enum EPassItemFlags;
    using Id = ERewardId;
    // clang-format off
    static constexpr SPassTierRow tiers[] = {
        // free reward, its flags, premium reward, its flags
        {Id::TransportPassHardCurrencySmall,    Doubled | Special, Id::TransportPassHardCurrencyExtraExtraBig2, Special},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsExtraBig2,       Plain},
        {Id::VehicleBox,                        Plain,             Id::PremiumVehicleBox,                       Plain},
        {Id::TransportPassSilverCoinsSmall,     Doubled,           Id::TransportPassSilverCoinsExtraBig,        Plain},
        {Id::TransportPassSkipitsSmall,         Doubled,           Id::TransportPassSkipitsNormal,              Plain},
        {Id::TransportPassScrewsUncommonSmall,  Doubled,           Id::TransportPassScrewsUncommonNormal,       Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassScrewsRareSmall,      Doubled,           Id::TransportPassScrewsRareNormal,           Plain},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassScrewsEpicSmall,      Doubled,           Id::TransportPassScrewsEpicNormal,           Plain},
        {Id::TransportPassLeagueCoinsNormal,    Special,           Id::TransportPassLeagueCoinsExtraBig,        Special},
        {Id::TransportPassScrewsUncommonSmall,  Doubled,           Id::TransportPassScrewsUncommonNormal,       Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassScrewsEpicSmall,      Doubled,           Id::TransportPassScrewsEpicNormal,           Plain},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassLeagueCoinsBig,       Special,           Id::TransportPassLeagueCoinsExtraBig2,       Special},
    };
    // clang-format on
    return MakeLeaguePass(tiers, 200, EInAppPrice::Usd15, EInAppPrice::Usd20, Id::TransportPassScrewsUncommonSmall2x);
}

// The longest track, with 30 tiers: 7500 points at 250 a tier, then 2500 for the five extra
// rewards. Special tiers fall on 1, 10, 20 and 30. The first nine rows equal those of Silver, so a
// change meant for both passes has to be made in both tables. Flags belong to the row and not to
// the reward: TransportPassSkipitsSmall is doubled in tier 5 and plain in tier 18.
CConfigStaticLeaguePassData GetGoldPass() {
    using enum EPassItemFlags;
    using Id = ERewardId;
    // clang-format off
    static constexpr SPassTierRow tiers[] = {
        // free reward, its flags, premium reward, its flags
        {Id::TransportPassHardCurrencySmall,    Doubled | Special, Id::TransportPassHardCurrencyExtraExtraBig2, Special},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsExtraBig2,       Plain},
        {Id::VehicleBox,                        Plain,             Id::PremiumVehicleBox,                       Plain},
        {Id::TransportPassSilverCoinsSmall,     Doubled,           Id::TransportPassSilverCoinsExtraBig,        Plain},
        {Id::TransportPassSkipitsSmall,         Doubled,           Id::TransportPassSkipitsNormal,              Plain},
        {Id::TransportPassScrewsUncommonSmall,  Doubled,           Id::TransportPassScrewsUncommonNormal,       Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassScrewsRareSmall,      Doubled,           Id::TransportPassScrewsRareNormal,           Plain},
        {Id::TransportPassLeagueCoinsNormal,    Special,           Id::TransportPassLeagueCoinsExtraBig,        Special},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::TransportPassScrewsEpicSmall,      Doubled,           Id::TransportPassScrewsEpicNormal,           Plain},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassScrewsUncommonSmall,  Doubled,           Id::TransportPassScrewsUncommonNormal,       Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::TransportPassSkipitsSmall,         Plain,             Id::TransportPassSkipitsNormal,              Plain},
        {Id::TransportPassScrewsEpicSmall,      Doubled,           Id::TransportPassScrewsEpicNormal,           Plain},
        {Id::TransportPassLeagueCoinsNormal,    Special,           Id::TransportPassLeagueCoinsExtraBig,        Special},
        {Id::TransportPassScrewsUncommonSmall,  Doubled,           Id::TransportPassScrewsUncommonNormal,       Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::ScrewBox,                          Plain,             Id::AdvancedScrewBox,                        Plain},
        {Id::VehicleBox,                        Plain,             Id::PremiumVehicleBox,                       Plain},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassHardCurrencySmall,    Doubled,           Id::TransportPassHardCurrencyExtraBig,       Plain},
        {Id::TransportPassLeagueCoinsSmall,     Doubled,           Id::TransportPassLeagueCoinsNormal,          Plain},
        {Id::TransportPassScrewsLegendarySmall, Doubled,           Id::TransportPassScrewsLegendaryNormal,      Plain},
        {Id::TransportPassLeagueCoinsBig,       Special,           Id::TransportPassLeagueCoinsExtraBig3,       Special},
    };
    // clang-format on
    return MakeLeaguePass(tiers, 250, EInAppPrice::Usd15, EInAppPrice::Usd20, Id::TransportPassScrewsUncommonSmall2x);
}

} // namespace

// The order is part of the lookup: GetPass uses the league's tier index as the position in this
// list, so Wood must stay at 0 and Gold at 3. Two builders swapped would still compile and would
// give players the pass of another tier. A further league tier needs its pass added here as well,
// or at() throws for it.
CConfigStaticLeaguePass::CConfigStaticLeaguePass()
    : passesByTier{GetWoodPass(), GetBronzePass(), GetSilverPass(), GetGoldPass()} {}

} // namespace tramvik
