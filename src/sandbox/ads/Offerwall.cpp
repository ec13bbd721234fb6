#include "sandbox/ads/Offerwall.h"

#include "platform/base/Guid.h"
#include "platform/base/Numeric.h"
#include "protocol/ads/AdHits.h"
#include "protocol/city/PromoDataDto.h"
#include "sandbox/player/Player.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

#include <algorithm>

namespace tramvik::sandbox {

namespace {

/// Only the game's own server hears of completed offers.
void EnableOfferwall(CTurn& turn) {
    turn.state.Promo.Ensure().OfferWall.Ensure().OfferWallEnabled = turn.rules.isPrivate;
}

void ClaimOfferwallReward(CTurn& turn, const CHitOfferWallClaimRequest& request, CHitOfferWallClaimResponse& response) {
    auto& rewards = turn.state.OfferWall.Rewards;
    const auto reward = std::ranges::find(rewards, request.EventId, &COfferWallRewardDto::EventId);
    Require(reward != rewards.end(), "No such offerwall reward is waiting");
    turn.Give({ECurrency::HardCurrency, WrapToInt(reward->Reward)}, ESpendCurrencySource::OfferWall);
    rewards.erase(reward);
    response.NewOfferWallDataDto = turn.state.OfferWall;
    response.ModifiedDataDto = turn.Changes();
}

void CountWatchedAd(CTurn& turn, const CHitAdSeenRequest&, CHitAdSeenResponse&) {
    turn.Count(EChallengeId::WatchAd);
    turn.player.rewards.isVideoUnclaimed = true;
}

void ServeAdvertising(CRouter& router) {
    router.On(ClaimOfferwallReward);
    router.On(CountWatchedAd);
}

const FeatureRegistration
    offerwallFeature({.name = "offerwall", .serve = ServeAdvertising, .onConnect = EnableOfferwall});

} // namespace

void AddOfferwallReward(SPlayer& player, int amount) {
    player.state.OfferWall.Rewards.push_back({.Reward = amount, .RewardMultiplicator = 1, .EventId = NewGuid()});
}

} // namespace tramvik::sandbox
