/*
 * Builds the reward tables of live events: passes made of tiers with a free and a premium reward,
 * leaderboard bands, a mini-game track and rarity drop orders. The table functions return new
 * vectors by value, so a pass function can take a table, alter some rows and leave the other
 * passes built on it untouched. MakePass then joins the rows to a run of one repeated extra
 * reward. The New Year, mining and oil passes derive from the short or safes rows, so a change to
 * those rows carries through. Gems of History instead lays whole replacement tables over its base
 * pass.
 */
#include "config/liveevents/LiveEventCatalogue.h"
#include "platform/base/Lists.h"

namespace tramvik::catalogue {

namespace {

using enum ERewardId;
using enum EPassItemFlags;
using Tiers = std::vector<SPassTierRow>;

CConfigStaticLiveEventPass MakePass(const Tiers& tiers, int extraTiers, ERewardId extraReward) {
    // The parenthesised vector constructor takes a count and a value: 5 and one reward give a
    // vector holding that reward five times. A count of 0 gives no extra rewards, while a negative
    // one would turn into a huge unsigned size and make the constructor throw.
    return {tiers, std::vector(extraTiers, extraReward)};
}

// Shared by the short, New Year, Easter and St Patrick's passes, so a change to the count or the
// reward here reaches all four. The 20 short rows thus come with 5 extra rewards, and the 25
// Easter rows with 5 as well. The passes with 35 rows call MakePass directly and ask for 10.
CConfigStaticLiveEventPass MakeSmallEventPass(const Tiers& tiers) {
    return MakePass(tiers, 5, TransportPassScrewsUncommonSmall2x);
}

// Changes the pass in place, using the row's index as the tier's index, and covers as many tiers
// as the table has rows. A table shorter than the pass would leave the later tiers without an
// override for that run. The replacement tables used below have 35 rows, the same number as
// GemsOfHistoryTiers.
void ReplaceAllTiers(CConfigStaticLiveEventPass& pass, ELiveEventOrderIndex run, const Tiers& tiers) {
    for (int index = 0; index < CountOf(tiers); ++index) {
        // Both sides are overridden even where the replacement row equals the base row, as it does
        // at index 3 of the Gems of History tables. A replacement table can therefore be read on
        // its own, without comparing it to the base.
        pass.SetFreeItemOverride(index, run, tiers[index].FreeItem());
        pass.SetPremiumItemOverride(index, run, tiers[index].PremiumItem());
    }
}

// Each row is one tier: the free reward and its flags, the premium reward and its flags.
// clang-format off
Tiers ShortTiers() {
    // Twenty tiers, with indexes 0 to 19. Special marks both sides of tiers 0, 9 and 19. In this
    // and the other tier tables Preview occurs exactly once, on a premium reward, and Doubled
    // occurs only on the free side. NewYearPass rewrites the first and the last row, so a row
    // added at either end would become the one it changes.
    return {
        {TransportPassScrewsUncommonSmall,  Doubled | Special, LegendaryVehicleBox,                     Special | Preview},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyExtraExtraBig2, Plain},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyExtraExtraBig,  Plain},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyExtraExtraBig,  Plain},
        {TransportPassSkipitsSmall,         Doubled,           TransportPassSkipitsBig,                 Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassScrewsLegendarySmall, Plain,             TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassHardCurrencyNormal,   Special,           TransportPassHardCurrencyExtraExtraBig,  Special},
        {TransportPassScrewsCommonSmall,    Doubled,           TransportPassScrewsCommonNormal,         Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassSkipitsSmall,         Doubled,           TransportPassSkipitsBig,                 Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsCommonSmall,    Doubled,           TransportPassScrewsCommonNormal,         Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassHardCurrencyNormal,   Special,           LegendaryVehicleBox,                     Special},
    };
}

Tiers EasterTiers() {
    // Rows 0 to 14 equal those of ShortTiers; from index 15 the order differs, and five more tiers
    // bring the length to 25. The two tables are separate copies, so a change to the common
    // opening has to be made in both if they are to stay alike. The Special tiers are 0, 9 and 24,
    // the last of them at the end of the longer table.
    return {
        {TransportPassScrewsUncommonSmall,  Doubled | Special, LegendaryVehicleBox,                     Special | Preview},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyExtraExtraBig2, Plain},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyExtraExtraBig,  Plain},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyExtraExtraBig,  Plain},
        {TransportPassSkipitsSmall,         Doubled,           TransportPassSkipitsBig,                 Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassScrewsLegendarySmall, Plain,             TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassHardCurrencyNormal,   Special,           TransportPassHardCurrencyExtraExtraBig,  Special},
        {TransportPassScrewsCommonSmall,    Doubled,           TransportPassScrewsCommonNormal,         Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassSkipitsSmall,         Doubled,           TransportPassSkipitsBig,                 Plain},
        {TransportPassScrewsCommonSmall,    Doubled,           TransportPassScrewsCommonNormal,         Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassSkipitsSmall,         Doubled,           TransportPassSkipitsBig,                 Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsCommonSmall,    Doubled,           TransportPassScrewsCommonNormal,         Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassHardCurrencyNormal,   Special,           LegendaryVehicleBox,                     Special},
    };
}

Tiers StPatricksTiers() {
    // Has 25 tiers, with Special on both sides of 0, 4, 14 and 24. In the last five rows, from
    // index 20, the premium reward is the same legendary screws whatever the free side holds, and
    // in the final row both sides give it. The free screw boxes are Plain, not Doubled; no box on
    // the free side of any tier table here is Doubled.
    return {
        {TransportPassScrewsUncommonSmall,   Doubled | Special, LegendaryVehicleBox,                Special | Preview},
        {TransportPassScrewsCommonSmall,     Doubled,           TransportPassScrewsCommonNormal,    Plain},
        {ScrewBox,                           Plain,             AdvancedScrewBox,                   Plain},
        {TransportPassSoftKeySmall,          Doubled,           TransportPassSoftKeyBig,            Plain},
        {TransportPassScrewsEpicSmall,       Doubled | Special, TransportPassScrewsEpicNormal,      Special},
        {TransportPassHardCurrencySmall,     Doubled,           TransportPassHardCurrencyExtraBig,  Plain},
        {TransportPassSoftKeySmall,          Doubled,           TransportPassSoftKeyBig,            Plain},
        {ScrewBox,                           Plain,             AdvancedScrewBox,                   Plain},
        {TransportPassSoftKeySmall,          Doubled,           TransportPassSoftKeyBig,            Plain},
        {TransportPassScrewsCommonSmall,     Doubled,           TransportPassScrewsCommonNormal,    Plain},
        {TransportPassHardCurrencySmall,     Doubled,           TransportPassHardCurrencyExtraBig,  Plain},
        {ScrewBox,                           Plain,             AdvancedScrewBox,                   Plain},
        {TransportPassSoftKeySmall,          Doubled,           TransportPassSoftKeyBig,            Plain},
        {TransportPassHardCurrencySmall,     Doubled,           TransportPassHardCurrencyExtraBig,  Plain},
        {TransportPassHardKeyNormal,         Doubled | Special, SpecialItemBox,                     Special},
        {TransportPassScrewsCommonSmall,     Doubled,           TransportPassScrewsCommonNormal,    Plain},
        {TransportPassSoftKeySmall,          Doubled,           TransportPassSoftKeyBig,            Plain},
        {ScrewBox,                           Plain,             AdvancedScrewBox,                   Plain},
        {TransportPassSoftKeySmall,          Doubled,           TransportPassSoftKeyBig,            Plain},
        {TransportPassScrewsUncommonSmall,   Doubled,           TransportPassScrewsUncommonNormal,  Plain},
        {TransportPassHardCurrencySmall,     Doubled,           TransportPassScrewsLegendaryNormal, Plain},
        {ScrewBox,                           Plain,             TransportPassScrewsLegendaryNormal, Plain},
        {TransportPassSoftKeySmall,          Doubled,           TransportPassScrewsLegendaryNormal, Plain},
        {TransportPassHardCurrencySmall,     Doubled,           TransportPassScrewsLegendaryNormal, Plain},
        {TransportPassScrewsLegendaryNormal, Special,           TransportPassScrewsLegendaryNormal, Special},
    };
}

// Three passes start from these 35 rows: SafesPass uses them as they are, MiningPass swaps the
// tools by reward, and OilPass edits rows by index. The order therefore matters. OilPass addresses
// 2, 3, 7, 11, 19, 23, 27 and 32, so inserting or moving a row would shift its edits onto other
// rewards without a compile error. A new kind of tool added here needs an entry in the maps of
// MiningPass, or it stays a safes tool there. Special falls on tiers 0, 19 and 34, and Preview on
// tier 1.
Tiers SafesTiers() {
    return {
        {MiniGameSafesHammerNormal,         Special, TransportPassHardCurrencyExtraExtraBig2, Special},
        {MiniGameSafesHammer5,              Plain,   MiniGameSafesHammerBig,                  Preview},
        {ScrewBox,                          Plain,   TransportPassHardCurrencyExtraExtraBig2, Plain},
        {MiniGameSafesBomb,                 Plain,   MiniGameSafesBombBigBig,                 Plain},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassSkipitsNormal,              Plain},
        {MiniGameSafesHammerSmall,          Plain,   MiniGameSafesHammerNormal,               Plain},
        {VehicleBox,                        Plain,   TransportPassScrewsLegendaryNormal,      Plain},
        {MiniGameSafesLightning,            Plain,   MiniGameSafesLightningBigBig,            Plain},
        {TransportPassSoftKeySmall,         Doubled, AdvancedScrewBox,                        Plain},
        {MiniGameSafesHammerSmall,          Plain,   MiniGameSafesHammerNormal,               Plain},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsUncommonNormal,       Plain},
        {MinigameSafesDrill,                Plain,   MinigameSafesDrillBigBig,                Plain},
        {TransportPassSoftKeySmall,         Doubled, TransportPassSoftKeyBig,                 Plain},
        {MiniGameSafesHammerSmall,          Plain,   MiniGameSafesHammerNormal,               Plain},
        {TransportPassHardCurrencySmall,    Doubled, TransportPassHardCurrencyBig,            Plain},
        {MiniGameSafesHammerSmall,          Plain,   MiniGameSafesHammerNormal,               Plain},
        {TransportPassSoftKeySmall,         Doubled, TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsUncommonNormal,       Plain},
        {VehicleBox,                        Plain,   AdvancedScrewBox,                        Plain},
        {MiniGameSafesBombBig,              Special, MiniGameSafesBombHuge,                   Special},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsUncommonNormal,       Plain},
        {MiniGameSafesHammerSmall,          Plain,   MiniGameSafesHammerNormal,               Plain},
        {TransportPassSoftKeySmall,         Doubled, AdvancedScrewBox,                        Plain},
        {MiniGameSafesLightning,            Plain,   MiniGameSafesLightningBigBig,            Plain},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassScrewsLegendaryNormal,      Plain},
        {MiniGameSafesHammerSmall,          Plain,   MiniGameSafesHammerNormal,               Plain},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsUncommonNormal,       Plain},
        {MinigameSafesDrill,                Plain,   MinigameSafesDrillBigBig,                Plain},
        {TransportPassHardCurrencySmall,    Doubled, TransportPassHardCurrencyBig,            Plain},
        {MiniGameSafesHammerSmall,          Plain,   MiniGameSafesHammerNormal,               Plain},
        {ScrewBox,                          Plain,   AdvancedScrewBox,                        Plain},
        {MiniGameSafesHammerSmall,          Plain,   MiniGameSafesHammerNormal,               Plain},
        {TransportPassHardCurrencyNormal,   Plain,   TransportPassHardCurrencyBig,            Plain},
        {ScrewBox,                          Plain,   TransportPassHardCurrencyBig,            Plain},
        {MiniGameSafesHammerNormal,         Special, MiniGameSafesHammerBig,                  Special},
    };
}

// The base rows of GemsOfHistoryPass, which then overrides them for the second and third runs. A
// legendary vehicle box is the premium reward at index 1 and again at index 34. Special falls on
// 0, 9, 19 and 34 and Preview on 4, the same places as in GemsOfHistoryRerunTiers, so the marked
// tiers do not move from run to run. A change to the layout of one table should be matched in the
// other.
Tiers GemsOfHistoryTiers() {
    return {
        {TransportPassHardCurrencySmall,    Doubled | Special, TransportPassHardCurrencyExtraExtraBig, Special},
        {TransportPassSoftKeySmall,         Doubled,           LegendaryVehicleBox,                    Plain},
        {TransportPassSkipitsSmall,         Doubled,           TransportPassSkipitsNormal,             Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,      Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,     Preview},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyExtraBig,      Plain},
        {VehicleBox,                        Plain,             AdvancedVehicleBox,                     Plain},
        {ScrewBox,                          Plain,             AdvancedScrewBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled,           TransportPassSoftKeyBig,                Plain},
        {TransportPassHardCurrencyBig,      Special,           TransportPassHardCurrencyExtraExtraBig, Special},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,      Plain},
        {ScrewBox,                          Plain,             AdvancedScrewBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled,           TransportPassSoftKeyBig,                Plain},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyBig,           Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,      Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,     Plain},
        {TransportPassSoftKeySmall,         Doubled,           TransportPassSoftKeyBig,                Plain},
        {ScrewBox,                          Plain,             AdvancedScrewBox,                       Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,     Plain},
        {TransportPassHardCurrencyBig,      Special,           TransportPassHardCurrencyExtraExtraBig, Special},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,      Plain},
        {ScrewBox,                          Plain,             AdvancedScrewBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled,           TransportPassSoftKeyBig,                Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,     Plain},
        {TransportPassSkipitsSmall,         Doubled,           TransportPassSkipitsNormal,             Plain},
        {ScrewBox,                          Plain,             AdvancedScrewBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled,           TransportPassSoftKeyBig,                Plain},
        {VehicleBox,                        Plain,             AdvancedVehicleBox,                     Plain},
        {TransportPassHardCurrencySmall,    Doubled,           TransportPassHardCurrencyBig,           Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,     Plain},
        {TransportPassHardKeySmall,         Doubled,           TransportPassHardKeyBig,                Plain},
        {TransportPassScrewsUncommonSmall,  Doubled,           TransportPassScrewsUncommonNormal,      Plain},
        {TransportPassScrewsLegendarySmall, Doubled,           TransportPassScrewsLegendaryNormal,     Plain},
        {TransportPassSkipitsSmall,         Doubled,           TransportPassSkipitsBig,                Plain},
        {TransportPassHardCurrencyBig,      Special,           LegendaryVehicleBox,                    Special},
    };
}

// One table serves two runs, and the two rewards that differ are passed in: building becomes the
// premium reward of tier 1, and frame the free reward of tier 32. Both parameters have the same
// type, so swapping the arguments would compile and put each on the other's track. The table keeps
// the 35 rows of the base table, which lets ReplaceAllTiers cover each of its tiers. The base
// table's legendary vehicle boxes have no place here: index 1 holds the building and index 34 hard
// currency.
Tiers GemsOfHistoryRerunTiers(ERewardId building, ERewardId frame) {
    return {
        {GemsOfHistoryBox,                  Special, TransportPassHardCurrencyExtraExtraBig, Special},
        {TransportPassSoftKeySmall,         Doubled, building,                               Plain},
        {ScrewBox,                          Plain,   TransportPassSkipitsNormal,             Plain},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsUncommonNormal,      Plain},
        {GemsOfHistoryBox,                  Plain,   GemsOfHistoryBox,                       Preview},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassScrewsLegendaryNormal,     Plain},
        {VehicleBox,                        Plain,   GemsOfHistoryBox,                       Plain},
        {ScrewBox,                          Plain,   AdvancedScrewBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled, GemsOfHistoryBox,                       Plain},
        {GemsOfHistoryBox,                  Special, TransportPassHardCurrencyExtraExtraBig, Special},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsUncommonNormal,      Plain},
        {ScrewBox,                          Plain,   GemsOfHistoryBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled, TransportPassSoftKeyExtraBig,           Plain},
        {TransportPassHardCurrencySmall,    Doubled, TransportPassHardCurrencyBig,           Plain},
        {GemsOfHistoryBox,                  Plain,   GemsOfHistoryBox,                       Plain},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassScrewsLegendaryNormal,     Plain},
        {TransportPassSoftKeySmall,         Doubled, GemsOfHistoryBox,                       Plain},
        {VehicleBox,                        Plain,   AdvancedScrewBox,                       Plain},
        {ScrewBox,                          Plain,   GemsOfHistoryBox,                       Plain},
        {GemsOfHistoryBox,                  Special, TransportPassHardCurrencyExtraExtraBig, Special},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsUncommonNormal,      Plain},
        {ScrewBox,                          Plain,   AdvancedScrewBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled, GemsOfHistoryBox,                       Plain},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassScrewsLegendaryNormal,     Plain},
        {VehicleBox,                        Plain,   GemsOfHistoryBox,                       Plain},
        {ScrewBox,                          Plain,   AdvancedScrewBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled, GemsOfHistoryBox,                       Plain},
        {VehicleBox,                        Plain,   GemsOfHistoryBox,                       Plain},
        {TransportPassHardCurrencySmall,    Doubled, TransportPassHardCurrencyBig,           Plain},
        {GemsOfHistoryBox,                  Plain,   GemsOfHistoryBox,                       Plain},
        {ScrewBox,                          Plain,   AdvancedScrewBox,                       Plain},
        {TransportPassSoftKeySmall,         Doubled, GemsOfHistoryBox,                       Plain},
        {frame,                             Plain,   GemsOfHistoryBox,                       Plain},
        {GemsOfHistoryBox,                  Plain,   GemsOfHistoryBox,                       Plain},
        {GemsOfHistoryBox,                  Special, TransportPassHardCurrencyExtraExtraBig, Special},
    };
}
// clang-format on

} // namespace

// From here on the functions have external linkage, unlike the table builders above. The Tiers
// alias and the using enum declarations sit in the unnamed namespace, yet they still reach this
// code, because names in an unnamed namespace are visible in the namespace around it.
CConfigStaticLiveEventPass ShortPass() {
    return MakeSmallEventPass(ShortTiers());
}

// Takes the short table and replaces the premium side of its first and last tiers, which hold
// legendary vehicle boxes there. ShortTiers returns a new vector on each call, so the edits stay
// in this local copy and ShortPass keeps its boxes. The free rewards of both tiers, and their
// flags, are left as they were.
CConfigStaticLiveEventPass NewYearPass() {
    Tiers tiers = ShortTiers();
    tiers.front().premiumReward = NewYearEve2024_AquaGalaVehicle;
    // The flags are assigned whole, not combined with the old ones, so this drops the Preview that
    // ShortTiers sets on its first row. The last tier receives it below, which keeps a single
    // Preview in the table.
    tiers.front().premiumFlags = Special;
    tiers.back().premiumReward = NewYearEve2024_NYExpressVehicle;
    tiers.back().premiumFlags = Special | Preview;
    return MakeSmallEventPass(tiers);
}

CConfigStaticLiveEventPass EasterPass() {
    return MakeSmallEventPass(EasterTiers());
}

CConfigStaticLiveEventPass StPatricksPass() {
    return MakeSmallEventPass(StPatricksTiers());
}

// The unaltered safes rows, followed by ten bonus hammers. MiningPass has the same shape with ten
// bonus pickaxes, while OilPass fills the ten extra places with uncommon screws.
CConfigStaticLiveEventPass SafesPass() {
    return MakePass(SafesTiers(), 10, MiniGameSafesHammerBonus);
}

// Rewrites the safes rows by reward rather than by index, so rows may move within SafesTiers
// without a change here. The two sides need separate maps because the normal hammer occurs on both
// and turns into different things: MiniGameMiningPickaxeNormal when free, MiniGameMiningPickaxeBig
// when premium. Several tools may share a target. On the free side lightning and the safes drill
// both become the small mining drill, and two kinds of hammer become the small pickaxe.
CConfigStaticLiveEventPass MiningPass() {
    // clang-format off
    const OrderedMap<ERewardId, ERewardId> freeTools{
        // the safes tool, the mining tool in its place
        {MiniGameSafesHammerNormal, MiniGameMiningPickaxeNormal},
        {MiniGameSafesHammer5,      MiniGameMiningPickaxeSmall},
        {MiniGameSafesBomb,         MiniGameMiningDynamiteSmall},
        {MiniGameSafesHammerSmall,  MiniGameMiningPickaxeSmall},
        {MiniGameSafesLightning,    MiniGameMiningDrillSmall},
        {MinigameSafesDrill,        MiniGameMiningDrillSmall},
        {MiniGameSafesBombBig,      MiniGameMiningDynamiteBig},
    };
    // The keys are the tools found on the premium side of SafesTiers. Its two kinds of bomb both
    // become MiniGameMiningDynamiteHuge, so tiers 3 and 19, whose premium rewards differ in the
    // safes pass, give the same one here.
    const OrderedMap<ERewardId, ERewardId> premiumTools{
        {MiniGameSafesHammerBig,       MiniGameMiningPickaxeHuge},
        {MiniGameSafesBombBigBig,      MiniGameMiningDynamiteHuge},
        {MiniGameSafesHammerNormal,    MiniGameMiningPickaxeBig},
        {MiniGameSafesLightningBigBig, MiniGameMiningDrillHuge},
        {MinigameSafesDrillBigBig,     MiniGameMiningDrillHuge},
        {MiniGameSafesBombHuge,        MiniGameMiningDynamiteHuge},
    };
    // clang-format on

    Tiers tiers = SafesTiers();
    // The loop variable has to be a reference: with copies, the new rewards would be lost and the
    // pass would keep its safes tools.
    for (SPassTierRow& tier : tiers) {
        // The tier's own reward is also the fallback, so a reward without an entry passes through.
        // At index 2 ScrewBox stays ScrewBox, while at index 3 MiniGameSafesBomb becomes
        // MiniGameMiningDynamiteSmall. The flags are not touched, so tier 0 keeps Special on its
        // pickaxe.
        tier.freeReward = freeTools.GetOr(tier.freeReward, tier.freeReward);
        // At index 5 the premium MiniGameSafesHammerNormal becomes MiniGameMiningPickaxeBig. The
        // legendary screws at index 6 are not in the map and stay.
        tier.premiumReward = premiumTools.GetOr(tier.premiumReward, tier.premiumReward);
    }
    return MakePass(tiers, 10, MiniGameMiningPickaxeBonus);
}

/// The safes pass with hammers in place of its boosters, and with the same frame and building in every run.
CConfigStaticLiveEventPass OilPass() {
    // The edits that follow go by position and rely on the row order of SafesTiers. The vector's
    // operator[] does not check its index; the largest one used is 32, and the table has 35 rows.
    Tiers tiers = SafesTiers();
    // In SafesTiers these rows hold a bomb, lightning, a drill, lightning and a drill, in that
    // order. They receive the pair that the ordinary hammer rows already have, such as index 5: a
    // small hammer free and a normal one premium. Both sides of these rows are Plain and stay so.
    for (const int index : {3, 7, 11, 23, 27}) {
        tiers[index].freeReward = MiniGameSafesHammerSmall;
        tiers[index].premiumReward = MiniGameSafesHammerNormal;
    }
    // Tier 19 holds the two larger bombs and is Special on both sides. It gets the same pair of
    // hammers as the last tier, one size up from the rows above, and keeps its flags.
    tiers[19].freeReward = MiniGameSafesHammerNormal;
    tiers[19].premiumReward = MiniGameSafesHammerBig;
    // The frame displaces the free hard currency of tier 32, the index at which
    // GemsOfHistoryRerunTiers places its frame too. It goes into the base rows, not into an
    // override for one run.
    tiers[32].freeReward = OilTramvikFrame;
    // The building displaces the premium hard currency of tier 2; the free ScrewBox beside it
    // remains.
    tiers[2].premiumReward = OilTramvik_Building;
    return MakePass(tiers, 10, TransportPassScrewsUncommonSmall2x);
}

CConfigStaticLiveEventPass GemsOfHistoryPass() {
    // The base pass has to exist before the overrides can be laid over it. The replacement tables
    // span indexes 0 to 34, so the ten extra rewards are given once, here, and receive no
    // override.
    CConfigStaticLiveEventPass pass = MakePass(GemsOfHistoryTiers(), 10, TransportPassScrewsUncommonSmall2x);
    // The second and third runs get the same rows apart from two rewards: the premium building of
    // tier 1 and the free frame of tier 32. Each call names a building and the frame that goes
    // with it, so the two arguments have to be changed as a pair.
    ReplaceAllTiers(pass, ELiveEventOrderIndex::Second,
                    GemsOfHistoryRerunTiers(GemsOfHistoryEvent_Building, GemsOfHistoryFrame));
    ReplaceAllTiers(pass, ELiveEventOrderIndex::Third,
                    GemsOfHistoryRerunTiers(GemsOfHistoryEvent_Building2, GemsOfHistoryFrame2));
    return pass;
}

// Each row is one band: its first and last position, and its rewards.
// clang-format off
LeaderboardBands SafesBoosterBands() {
    // Positions count from 0 and both ends are inclusive: {0, 0} is first place alone, and {3, 9}
    // is fourth to tenth place. The bands follow one another without gap or overlap, so moving a
    // boundary means editing two rows: if one band ended at 59, the next would have to start at
    // 60. Positions from 1000 up fall in no band. The other band tables keep to the same rules.
    return {
        {  0,   0, {MiniGameSafesHammerLeaderBoard1, AdvancedScrewBox, AdvancedScrewBox,
                    MiniGameSafesBoosterLeaderBoard1, EventLeaderboardSoftCurrencyNormal}},
        {  1,   1, {MiniGameSafesHammerLeaderBoard2, AdvancedScrewBox, MiniGameSafesBoosterLeaderBoard2,
                    EventLeaderboardSoftCurrencyNormal}},
        {  2,   2, {MiniGameSafesHammerLeaderBoard3, AdvancedScrewBox, MiniGameSafesBoosterLeaderBoard3,
                    EventLeaderboardSoftCurrencySmall}},
        {  3,   9, {MiniGameSafesHammerLeaderBoard4, AdvancedScrewBox, EventLeaderboardSoftCurrencySmall}},
        { 10,  49, {AdvancedScrewBox, EventLeaderboardSoftCurrencySmall}},
        { 50,  99, {ScrewBox, EventLeaderboardSoftCurrencySmall}},
        {100, 999, {EventLeaderboardSoftCurrencySmall}},
    };
}

// Differs from SafesBoosterBands in the first three bands only, where small hard currency stands
// in the place of the numbered booster reward. From position 3 on the two tables are equal, so a
// change to those lower bands belongs in both if they are to stay equal.
LeaderboardBands SafesCurrencyBands() {
    return {
        {  0,   0, {MiniGameSafesHammerLeaderBoard1, AdvancedScrewBox, AdvancedScrewBox,
                    EventLeaderboardHardCurrencySmall, EventLeaderboardSoftCurrencyNormal}},
        {  1,   1, {MiniGameSafesHammerLeaderBoard2, AdvancedScrewBox, EventLeaderboardHardCurrencySmall,
                    EventLeaderboardSoftCurrencyNormal}},
        {  2,   2, {MiniGameSafesHammerLeaderBoard3, AdvancedScrewBox, EventLeaderboardHardCurrencySmall,
                    EventLeaderboardSoftCurrencySmall}},
        {  3,   9, {MiniGameSafesHammerLeaderBoard4, AdvancedScrewBox, EventLeaderboardSoftCurrencySmall}},
        { 10,  49, {AdvancedScrewBox, EventLeaderboardSoftCurrencySmall}},
        { 50,  99, {ScrewBox, EventLeaderboardSoftCurrencySmall}},
        {100, 999, {EventLeaderboardSoftCurrencySmall}},
    };
}

// Divides the positions more finely than the other band tables: nine bands instead of seven, with
// extra cuts at 5 and 25, and a last band that starts at 80 rather than 100. The rows carry no
// counts, so a reward given several times is listed several times. AdvancedScrewBox appears 5, 4,
// 3, 2, 2 and 1 times going down the bands, until ScrewBox takes its place at position 25.
LeaderboardBands SmallEventBands() {
    return {
        {  0,   0, {AdvancedScrewBox, AdvancedScrewBox, AdvancedScrewBox, AdvancedScrewBox, AdvancedScrewBox,
                    EventLeaderboardHardKeysMonster, EventLeaderboardHardCurrencyBig, EventLeaderboardSoftCurrencyBig}},
        {  1,   1, {AdvancedScrewBox, AdvancedScrewBox, AdvancedScrewBox, AdvancedScrewBox, EventLeaderboardHardKeysBig,
                    EventLeaderboardHardCurrencyBig, EventLeaderboardSoftCurrencyNormal}},
        {  2,   2, {AdvancedScrewBox, AdvancedScrewBox, AdvancedScrewBox, EventLeaderboardHardKeysNormal,
                    EventLeaderboardHardCurrencyBig, EventLeaderboardSoftCurrencyNormal}},
        {  3,   4, {AdvancedScrewBox, AdvancedScrewBox, EventLeaderboardHardKeysNormal,
                    EventLeaderboardHardCurrencyNormal, EventLeaderboardSoftCurrencyNormal}},
        {  5,   9, {AdvancedScrewBox, AdvancedScrewBox, EventLeaderboardHardKeysNormal,
                    EventLeaderboardSoftCurrencyNormal}},
        { 10,  24, {AdvancedScrewBox, EventLeaderboardHardKeysSmall, EventLeaderboardSoftCurrencyNormal}},
        { 25,  49, {ScrewBox, EventLeaderboardHardKeysSmall, EventLeaderboardSoftCurrencyNormal}},
        { 50,  79, {ScrewBox, EventLeaderboardSoftCurrencyNormal}},
        { 80, 999, {EventLeaderboardSoftCurrencyNormal}},
    };
}

// Uses the same seven position ranges as the safes tables, but without mini-game tools at the top.
// Hard keys stop after the second band and hard currency after the third. From position 10 on the
// rewards equal those of the safes tables.
LeaderboardBands GemsOfHistoryBands() {
    return {
        {  0,   0, {AdvancedScrewBox, AdvancedScrewBox, EventLeaderboardHardCurrencyNormal,
                    EventLeaderboardHardKeysSmall, EventLeaderboardSoftCurrencyNormal}},
        {  1,   1, {AdvancedScrewBox, EventLeaderboardHardCurrencySmall, EventLeaderboardHardKeysTinySmall,
                    EventLeaderboardSoftCurrencyNormal}},
        {  2,   2, {AdvancedScrewBox, EventLeaderboardHardCurrencySmall, EventLeaderboardSoftCurrencySmallSmall}},
        {  3,   9, {AdvancedScrewBox, EventLeaderboardSoftCurrencySmallSmall}},
        { 10,  49, {AdvancedScrewBox, EventLeaderboardSoftCurrencySmall}},
        { 50,  99, {ScrewBox, EventLeaderboardSoftCurrencySmall}},
        {100, 999, {EventLeaderboardSoftCurrencySmall}},
    };
}

// The top bands give mining tools where the safes tables give hammers, and soft currency does not
// appear before position 50. The numbers in the tool names follow the place for the first three
// bands. The band from 3 to 9 then pairs pickaxe reward 4 with drill reward 3 again and has no
// dynamite. From position 50 on the rows equal those of the safes tables.
LeaderboardBands MiningBands() {
    return {
        {  0,   0, {MiniGameMiningPickaxeLeaderBoard1, AdvancedScrewBox, AdvancedScrewBox,
                    MiniGameMiningDrillLeaderBoard1, MiniGameMiningDynamiteLeaderBoard1}},
        {  1,   1, {MiniGameMiningPickaxeLeaderBoard2, AdvancedScrewBox, MiniGameMiningDrillLeaderBoard2,
                    MiniGameMiningDynamiteLeaderBoard2}},
        {  2,   2, {MiniGameMiningPickaxeLeaderBoard3, AdvancedScrewBox, MiniGameMiningDrillLeaderBoard3,
                    MiniGameMiningDynamiteLeaderBoard3}},
        {  3,   9, {MiniGameMiningPickaxeLeaderBoard4, AdvancedScrewBox, MiniGameMiningDrillLeaderBoard3}},
        { 10,  49, {AdvancedScrewBox, MiniGameMiningPickaxeLeaderBoard5plus}},
        { 50,  99, {ScrewBox, EventLeaderboardSoftCurrencySmall}},
        {100, 999, {EventLeaderboardSoftCurrencySmall}},
    };
}

// Twenty rewards in order. The number in each tier name is its place counted from 1, and places 4,
// 12 and 20 hold vehicle boxes of rising rarity instead, which is why the names skip 4 and 12.
// Adding or removing an entry in the middle would put the later names out of step with their
// places.
std::vector<ERewardId> MiniGameTrack() {
    return {
        MiniGame_SafesUniversal_Tier1,
        MiniGame_SafesUniversal_Tier2,
        MiniGame_SafesUniversal_Tier3,
        AdvancedVehicleBox,
        MiniGame_SafesUniversal_Tier5,
        MiniGame_SafesUniversal_Tier6,
        MiniGame_SafesUniversal_Tier7,
        MiniGame_SafesUniversal_Tier8,
        MiniGame_SafesUniversal_Tier9,
        MiniGame_SafesUniversal_Tier10,
        MiniGame_SafesUniversal_Tier11,
        EpicVehicleBox,
        MiniGame_SafesUniversal_Tier13,
        MiniGame_SafesUniversal_Tier14,
        MiniGame_SafesUniversal_Tier15,
        MiniGame_SafesUniversal_Tier16,
        MiniGame_SafesUniversal_Tier17,
        MiniGame_SafesUniversal_Tier18,
        MiniGame_SafesUniversal_Tier19,
        LegendaryVehicleBox,
    };
}

// Gives three alternative rarity sequences, each with a leading number; the three numbers add up
// to 1. The sequences need not be equally long: the first two have 24 entries, the third 25. Each
// holds four legendaries and six epics, the rest being commons. The first three legendaries are at
// places 4, 9 and 17, counted from 1, in every sequence, while the fourth comes at 22, 24 or 25.
std::vector<CConfigStaticLiveEventRarityDropOrder> GemsOfHistoryDropOrders() {
    // The one-letter names are local to this function and let each sequence fit on one line, so
    // the rows can be compared column by column.
    constexpr ERarity C = ERarity::Common;
    constexpr ERarity E = ERarity::Epic;
    constexpr ERarity L = ERarity::Legendary;
    return {
        {0.1f, {C, E, C, L, C, C, E, C, L, C, E, C, C, C, C, C, L, E, C, E, C, L, C, E}},
        {0.2f, {C, E, C, L, E, C, C, C, L, C, E, C, C, E, C, C, L, C, C, E, C, E, C, L}},
        {0.7f, {C, E, C, L, E, C, C, C, L, C, E, C, C, C, C, C, L, C, E, C, C, E, C, E, L}},
    };
}
// clang-format on

} // namespace tramvik::catalogue
