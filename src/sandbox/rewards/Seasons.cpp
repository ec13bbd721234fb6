/*
 * Pays a player what a season still owes them when it ends. The features' `onSeasonEnd` hooks fill
 * one list of grants, which is then split in two. Bundles led by a currency that goes with the
 * season are granted at once, and the rest are queued together, announced and explained in a
 * letter.
 */
#include "sandbox/rewards/Seasons.h"

#include <algorithm>

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "platform/base/Format.h"
#include "platform/base/Lists.h"
#include "sandbox/inbox/Inbox.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

std::string_view NameOf(ESeason season) {
    switch (season) {
    case ESeason::TransportPass:
        return "the transport pass";
    case ESeason::LeaguePass:
        return "the league pass";
    case ESeason::Negotiation:
        return "Big deals";
    case ESeason::Weekend:
        return "the weekend event";
    default:
        return "the event";
    }
}

} // namespace

void PayOut(CTurn& turn, ESeason ended, std::span<const ECurrency> goingToo) {
    std::vector<SGrant> won;
    turn.Raise(&SFeature::onSeasonEnd, ended, won);
    const auto isShown = [&](const SGrant& grant) {
        const auto* bundle = CConfigStatic::Rewards()[grant.reward].As<CRewardConstant>();
        return !bundle || !bundle->HasCurrencyReward() || !Contains(goingToo, bundle->reward.front().currency);
    };
    // `stable_partition` gives back the tail that failed the test, so `hidden.begin()` is also the
    // end of the shown grants. If it equals `won.begin()`, nothing is shown, and no letter goes
    // out.
    const auto hidden = std::ranges::stable_partition(won, isShown);
    for (const SGrant& grant : hidden) {
        GrantAtOnce(turn, grant);
    }
    QueueTogether(turn, std::span(won.begin(), hidden.begin()));
    if (hidden.begin() != won.begin()) {
        AnnounceQueue(turn);
        // What comes out of the queue does not say where it was won. The season may yet go on: the clock may be wrong.
        SendLetter(turn, {.Type = EMessageType::News,
                          .Header = Format("Your rewards from {0}", NameOf(ended)),
                          .Content = "We have sent you all that you had won there and not yet collected."});
    }
}

} // namespace tramvik::sandbox
