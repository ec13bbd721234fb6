/*
 * Shared behaviour of the leaderboard providers: finding the reward band of a place, re-ranking
 * the player's own row and paying out a reward in two steps. AddRewardCurrencies credits the
 * currencies at once and returns what it gave. That list belongs in HandleClaim when the answer
 * arrives, so that only the difference is booked.
 */
#include "playerdata/league/LeaderboardProviders.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/hits/HitResponse.h"
#include "protocol/state/ModifiedDataDto.h"

#include <algorithm>

namespace tramvik {

const CConfigStaticLeaderboardReward* ILeaderboardDataProvider::GetRewardForLeaderboardPosition(int position,
                                                                                                bool& isLast) const {
    // The span does not own the bands, so the returned pointer stays good after this local is
    // gone, for as long as the provider keeps its rewards.
    const auto bands = GetLeaderboardRewards();
    const auto band = std::ranges::find_if(bands, [&](const auto& each) { return each.ContainsTier(position); });
    isLast = band != bands.end() && band + 1 == bands.end();
    return band != bands.end() ? &*band : nullptr;
}

int ILeaderboardDataProvider::GetMyPositionIndexInLeaderboard() const {
    return Rows().PositionOf(Managers().Profile->PublicUid());
}

void ILeaderboardDataProvider::SyncLeaderboardWithTokens(int myTokens) {
    const auto me = GetPlayer(Managers().Profile->PublicUid());
    // Without a row of their own the player has not joined, and nothing is raised. Otherwise the
    // rows are sorted before the event, so listeners read the new order.
    if (me && !LeaderboardEnded()) {
        me->UpdateTokens(myTokens);
        Rows().SortRows();
        onLeaderboardUpdate.Invoke();
    }
}

std::vector<SCurrency> ILeaderboardDataProvider::AddRewardCurrencies(const RewardPlaces& places) const {
    std::vector<SCurrency> added;
    bool isLast = false;
    const auto* band = GetRewardForLeaderboardPosition(GetMyPositionIndexInLeaderboard(), isLast);
    // A place outside the bands gives an empty list, so nothing is credited and the result is
    // empty.
    for (const ERewardId reward : band ? band->Rewards : std::vector<ERewardId>()) {
        const auto* bundle = CConfigStatic::Rewards()[reward].As<CRewardConstant>();
        if (bundle && bundle->HasCurrencyReward()) {
            const ERegion region = Managers().Progress->HighestUnlockedRegion();
            added.push_back(bundle->reward.front().GetModifiedCurrency(region, false));
            Managers().Currency->AddCurrencyAmount(added.back(), places.GetOr(reward));
        }
    }
    return added;
}

void ILeaderboardDataProvider::HandleClaim(const CHitPurchaseResponseBase& response,
                                           const std::vector<SCurrency>& ahead, ESpendCurrencySource source) const {
    OrderedMap<ECurrency, int> missing;
    if (response.ModifiedData) {
        for (const SModifiedCurrency& change : response.ModifiedData->AnalyticsCurrencyData) {
            if (change.ModificationSource == source) {
                missing[change.CurrencyDiff.Id] += change.CurrencyDiff.Value;
            }
        }
    }
    // Not every server says what it has given.
    if (!missing.empty()) {
        // If the server reports 120 of a currency and 100 were given ahead, 20 are added below. If
        // it reports 80, the entry becomes -20 and the surplus is taken back.
        for (const SCurrency& given : ahead) {
            missing[given.Id] -= given.Value;
        }
    }
    for (const auto& [currency, amount] : missing) {
        Managers().Currency->AddCurrencyAmount(currency, amount);
    }
    Managers().QueuedRewards->HandlePurchase(response, true);
}

} // namespace tramvik
