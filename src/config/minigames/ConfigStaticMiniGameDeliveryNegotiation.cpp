/*
 * Fills in the delivery negotiation game when it is constructed: the numbered tiers, the reward
 * pass and the leaderboard prizes, the last two in members inherited from the base class. After
 * that the object is only read, through TierCount and GetTier. Apart from these tables,
 * SPatienceRecovery works out how many patience points have come back since a given moment. It
 * keeps no progress of its own: the caller holds the time of the last point and passes it in to be
 * moved on.
 */
#include "config/minigames/ConfigStaticMiniGameDeliveryNegotiation.h"

#include "config/TableLookup.h"
#include "platform/base/Lists.h"

#include <algorithm>

namespace tramvik {

CConfigStaticMiniGameDeliveryNegotiation::CConfigStaticMiniGameDeliveryNegotiation()
    : CConfigStaticStandAloneMiniGameBase(EStandAloneMiniGame::DeliveryNegotiation) {
    // The three steps don't depend on each other, but AddPass appends to its lists, so running it
    // twice would double the pass.
    AddTiers();
    AddPass();
    AddLeaderboards();
}

// Walks from point to point instead of dividing the elapsed time by the period, because the period
// and the capacity can both change on the way. With a period of 1200, a capacity of 25 and no
// boosters, since = 0, now = 3600 and held = 24 give one point and leave since at 1200, as the
// second point would exceed the capacity.
int SPatienceRecovery::Regain(std::int64_t& since, std::int64_t now, int held) const {
    if (since > now) {
        // The clock was set back.
        since -= (since - now) / Period * Period;
    }
    int points = 0;
    // The capacity is taken at the time of the point, not at now, so a point that fell due while
    // the bonus ran still counts after the bonus has ended. A point due exactly at SeasonEnd is
    // lost.
    for (std::int64_t next = NextPoint(since); next <= now && next < SeasonEnd && held + points < CapacityAt(next);
         next = NextPoint(since)) {
        since = next;
        ++points;
    }
    return points;
}

// The faster period counts only if its point falls before FasterPeriodEnd; otherwise the whole
// normal period runs from since, with no mixture of the two. With periods of 600 and 1200 and an
// end at 1000, the points after 0 come at 600 and 1800.
std::int64_t SPatienceRecovery::NextPoint(std::int64_t since) const {
    return since + (since + FasterPeriod < FasterPeriodEnd ? FasterPeriod : Period);
}

int CConfigStaticMiniGameDeliveryNegotiation::TierCount() const {
    return CountOf(tiers);
}

// The endless tier carries -1 as its Tier, so a caller that needs the real number has to keep the
// one it asked for. The reference points into this object.
const CConfigStaticDeliveryNegotiationTier& CConfigStaticMiniGameDeliveryNegotiation::GetTier(int tier) const {
    return tier > TierCount() ? endlessTier : RequireRow(tiers, &CConfigStaticDeliveryNegotiationTier::Tier, tier);
}

void CConfigStaticMiniGameDeliveryNegotiation::AddTiers() {
    // Each pair holds the last tier of a group and its columns: tiers 1 to 3 have 3 columns, 4 to
    // 7 have 4, and so on up to 40. The last tiers must ascend, or a group adds nothing. The first
    // pair is spelled out because the element type is deduced from it.
    for (const auto [lastTier, columns] : {std::pair(3, 3), {7, 4}, {12, 5}, {18, 6}, {25, 7}, {40, 8}}) {
        while (TierCount() < lastTier) {
            tiers.push_back({TierCount() + 1, columns});
        }
    }
}

void CConfigStaticMiniGameDeliveryNegotiation::AddPass() {
    using enum ERewardId;
    using enum EPassItemFlags;
    constexpr ERewardId NormalPatience = MiniGame_DeliveryNegotiation_NormalPatiencePoints;
    constexpr ERewardId ExtraPatience = MiniGame_DeliveryNegotiation_ExtraPatiencePoints;
    constexpr ERewardId BigExtraPatience = MiniGame_DeliveryNegotiation_ExtraPatiencePointsBig;

    // clang-format off
    static constexpr SPassTierRow rows[] = {
        // free reward and its flags, premium reward and its flags
        {NormalPatience,                    Special, LegendaryVehicleBox,                     Special},
        {TransportPassScrewsUncommonSmall,  Doubled, ExtraPatience,                           Preview},
        {TransportPassHardCurrencySmall,    Doubled, TransportPassHardCurrencyExtraExtraBig2, Plain},
        {NormalPatience,                    Doubled, ExtraPatience,                           Plain},
        {TransportPassHardCurrencySmall,    Doubled, TransportPassHardCurrencyExtraExtraBig,  Plain},
        {TransportPassHardCurrencySmall,    Doubled, TransportPassSkipitsBig,                 Plain},
        {NormalPatience,                    Doubled, ExtraPatience,                           Plain},
        {TransportPassSkipitsSmall,         Doubled, TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassScrewsUncommonNormal,       Plain},
        {ExtraPatience,                     Special, BigExtraPatience,                        Special},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassScrewsUncommonNormal,       Plain},
        {NormalPatience,                    Doubled, ExtraPatience,                           Plain},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsCommonNormal,         Plain},
        {NormalPatience,                    Doubled, ExtraPatience,                           Plain},
        {TransportPassScrewsCommonSmall,    Doubled, TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassScrewsUncommonNormal,       Plain},
        {NormalPatience,                    Doubled, ExtraPatience,                           Plain},
        {TransportPassHardCurrencyNormal,   Special, TransportPassHardCurrencyExtraExtraBig2, Special},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassSkipitsBig,                 Plain},
        {NormalPatience,                    Doubled, ExtraPatience,                           Plain},
        {TransportPassSkipitsSmall,         Doubled, TransportPassScrewsLegendaryNormal,      Plain},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassScrewsCommonNormal,         Plain},
        {NormalPatience,                    Doubled, ExtraPatience,                           Plain},
        {TransportPassScrewsCommonSmall,    Doubled, TransportPassScrewsUncommonNormal,       Plain},
        {TransportPassScrewsUncommonSmall,  Doubled, TransportPassScrewsLegendaryNormal,      Plain},
        {NormalPatience,                    Doubled, ExtraPatience,                           Plain},
        {TransportPassScrewsLegendarySmall, Doubled, TransportPassHardCurrencyBig,            Plain},
        {TransportPassHardCurrencyNormal,   Special, LegendaryVehicleBox,                     Special},
    };
    // clang-format on
    for (const SPassTierRow& row : rows) {
        // Both lists grow together, so the same index in each belongs to the same one of the
        // thirty pass tiers.
        PassData.FreeItems.push_back(row.FreeItem());
        PassData.PremiumItems.push_back(row.PremiumItem());
    }
    PassData.ExtraRewards.assign(10, MiniGame_DeliveryNegotiation_PassEndless);
    PassData.RewardStep = 3;
    PassData.ExtraRewardStep = 3;
    PassData.PremiumExtraTokens = 15;
    PassData.PremiumExtraPatiencePoints = 25;
}

// Positions count from 0 and both ends are included, so 3 to 9 means fourth to tenth place. The
// ranges join without gap or overlap, which has to stay so when one is changed; from position 1000
// on, no reward is listed.
void CConfigStaticMiniGameDeliveryNegotiation::AddLeaderboards() {
    using enum ERewardId;
    constexpr ERewardId NormalPatience = MiniGame_DeliveryNegotiation_NormalPatiencePoints;

    Leaderboards = {{3}, {4}};
    // clang-format off
    LeaderboardRewards = {
        // first and last position, rewards
        {  0,   0, {NormalPatience, AdvancedScrewBox, AdvancedScrewBox, EventLeaderboardSoftCurrencyNormal}},
        {  1,   1, {NormalPatience, AdvancedScrewBox, EventLeaderboardSoftCurrencyNormal}},
        {  2,   2, {NormalPatience, AdvancedScrewBox, EventLeaderboardSoftCurrencySmall}},
        {  3,   9, {NormalPatience, AdvancedScrewBox, EventLeaderboardSoftCurrencySmall}},
        { 10,  49, {AdvancedScrewBox, EventLeaderboardSoftCurrencySmall}},
        { 50,  99, {ScrewBox, EventLeaderboardSoftCurrencySmall}},
        {100, 999, {EventLeaderboardSoftCurrencySmall}},
    };
    // clang-format on
}

} // namespace tramvik
