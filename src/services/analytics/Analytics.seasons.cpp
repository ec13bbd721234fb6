/*
 * Reports what players do with leaderboards, passes, leagues and mini games as named analytics
 * events. Most methods pack their arguments into key and value pairs and pass them straight to
 * CAnalyticsEvent. Two groups are filtered first: live event leaderboard events go through a
 * tracker that decides on sending, and pass generation events are compared with a number kept in
 * CPlayerPrefsX, so that repeated calls for the same season stay silent. Small helpers build the
 * event, price and pass kind texts, which keeps these values alike across the purchase, claim and
 * leaderboard events.
 */
#include "services/analytics/Analytics.h"

#include "engine/settings/PlayerPrefsX.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/League.h"
#include "protocol/ids/LiveEventOrderIndex.h"
#include "protocol/ids/MiniGameSafeBoxDurability.h"
#include "protocol/ids/MiniGameSafeBoxType.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/StandAloneMiniGame.h"
#include "protocol/ids/TransportPassFirstPremiumRewardId.h"
#include "protocol/ids/TransportPassPreset.h"
#include "protocol/ids/WeekendEventId.h"
#include "services/analytics/AnalyticsBridge.h"
#include "services/analytics/AnalyticsEvent.h"
#include "services/analytics/LiveEventLeaderboardAnalytics.h"

namespace tramvik {

namespace {

// These three names are shared by live events, weekend events and standalone mini games. Only the
// Event parameter tells the sources apart, so a change here affects all of them. For live events
// the name is also what the tracker is built with.
constexpr const char* OpenLeaderboard = "OpenLeaderboardEvent";
constexpr const char* StartLeaderboard = "StartLeaderboardEvent";
constexpr const char* ClaimLeaderboardReward = "ClaimRewardLeaderboardEvent";

// Joins the live event and its order index with an underscore, so that two runs of one live event
// with different indexes can be told apart in a single value.
std::string LiveEventText(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    return Format("{0}_{1}", liveEvent, orderIndex);
}

// Does not send by itself: Data only prepares the parameters, and TrySendEvent receives them
// together with the live event. The tracker is built anew on each call and dropped at the end, so
// nothing can be remembered in the object itself between calls.
void SendOncePerLiveEvent(const char* name, ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    const CLiveEventLeaderboardAnalytics tracker(CAnalytics::Bridge(), name);
    tracker.TrySendEvent(liveEvent, CAnalyticsEvent::Data({{"Event", LiveEventText(liveEvent, orderIndex)}}));
}

// Sends "PassGenerated" only when the season differs from the number stored under the key. With 11
// stored, a call for 12 stores 12 and sends; the next call for 12 does nothing. Only the latest
// number is kept, so going back to 11 would send again.
void SendPassGenerated(std::string_view key, int season, const CAnalyticsEvent::Parameters& parameters) {
    if (CPlayerPrefsX::GetInt(key) != season) {
        // Without this write the comparison would differ on each later call and the event would be
        // repeated. It comes before the send, so the new number is already stored when the event
        // goes out.
        CPlayerPrefsX::SetInt(key, season);
        CAnalyticsEvent::ToService("PassGenerated", parameters);
    }
}

// Puts amount and currency into one value, amount first, in the form "4.5 EUR". The currency code
// is inserted as given, without a check.
std::string PassPrice(float price, std::string_view currencyCode) {
    return Format("{0} {1}", price, currencyCode);
}

// Returning a view is fine here because both texts are string literals, which live as long as the
// program.
std::string_view PassKind(bool extra) {
    return extra ? "Extra" : "Normal";
}

} // namespace

void CAnalytics::SendOpenLeaderboardEvent(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    SendOncePerLiveEvent(OpenLeaderboard, liveEvent, orderIndex);
}

void CAnalytics::SendStartLeaderboardEvent(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    SendOncePerLiveEvent(StartLeaderboard, liveEvent, orderIndex);
}

void CAnalytics::SendClaimRewardLeaderboardEvent(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    SendOncePerLiveEvent(ClaimLeaderboardReward, liveEvent, orderIndex);
}

// Each kind of pass has its own storage key, so a new transport season does not disturb the league
// or event check. Changing a key would make the stored number unreachable under the new one.
void CAnalytics::TransportPassGenerated(int seasonId) {
    SendPassGenerated("tpsi", seasonId, {{"Type", "Transport"}, {"SeasonId", seasonId}});
}

void CAnalytics::LeaguePassGenerated(int seasonId) {
    SendPassGenerated("lpsi", seasonId, {{"Type", "League"}, {"SeasonId", seasonId}});
}

// The store compares integers, so the live event enum is converted to its underlying number and
// takes the role of the season. Renumbering the enum would therefore change what the stored value
// means.
void CAnalytics::EventPassGenerated(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    SendPassGenerated("epsi", ToUnderlying(liveEvent),
                      {{"Type", "Event"}, {"Event", LiveEventText(liveEvent, orderIndex)}});
}

// Weekend events bypass the tracker used for live events: every call is handed to ToAll, so
// limiting repeats is up to the caller.
void CAnalytics::SendOpenWeekendEventLeaderboard(EWeekendEventId weekendEvent) {
    CAnalyticsEvent::ToAll(OpenLeaderboard, {{"Event", weekendEvent}});
}

void CAnalytics::SendStartWeekendEventLeaderboard(EWeekendEventId weekendEvent) {
    CAnalyticsEvent::ToAll(StartLeaderboard, {{"Event", weekendEvent}});
}

void CAnalytics::SendClaimRewardWeekendEventLeaderboard(EWeekendEventId weekendEvent) {
    CAnalyticsEvent::ToAll(ClaimLeaderboardReward, {{"Event", weekendEvent}});
}

// Sent directly, like the weekend variants, with the mini game id in the Event parameter.
void CAnalytics::SendOpenStandaloneMiniGameLeaderboard(EStandAloneMiniGame miniGame) {
    CAnalyticsEvent::ToAll(OpenLeaderboard, {{"Event", miniGame}});
}

void CAnalytics::SendStartStandaloneMiniGameLeaderboard(EStandAloneMiniGame miniGame) {
    CAnalyticsEvent::ToAll(StartLeaderboard, {{"Event", miniGame}});
}

void CAnalytics::SendClaimRewardStandaloneMiniGameLeaderboard(EStandAloneMiniGame miniGame) {
    CAnalyticsEvent::ToAll(ClaimLeaderboardReward, {{"Event", miniGame}});
}

// The total comes first in the arguments and the change second. Both are ints, so a swapped call
// would compile and report the wrong figures.
void CAnalytics::SendWeekendPointsGained(int totalValue, int valueChange) {
    CAnalyticsEvent::ToAll("WeekendPointsGained", {{"ValueChange", valueChange}, {"TotalValue", totalValue}});
}

void CAnalytics::EventBuildingClickThrough(ELiveEvent liveEvent, ELiveEventOrderIndex orderIndex) {
    CAnalyticsEvent::ToAll("EventBuildingClickThrough", {{"Event", LiveEventText(liveEvent, orderIndex)}});
}

void CAnalytics::ReachLeague(ELeague league) {
    CAnalyticsEvent::ToAll("ReachLeague", {{"League", league}});
}

// The season number is sent as text under InfoValue, while the league variant uses the key
// SeasonId. The price appears twice in different forms: ProductPrice is built here from amount and
// currency, PriceInfo is the caller's own text.
void CAnalytics::BuyTransportPass(int seasonNumber, int tier, float price, Text currencyCode, bool extra,
                                  ETransportPassPreset preset, ETransportPassFirstPremiumRewardId firstPremiumReward,
                                  Text priceInfo) {
    CAnalyticsEvent::ToAll("BuyTransportPass", {{"Tier", ToString(tier)},
                                                {"InfoValue", ToString(seasonNumber)},
                                                {"ProductPrice", PassPrice(price, currencyCode)},
                                                {"PriceInfo", priceInfo},
                                                {"Type", PassKind(extra)},
                                                {"Preset", preset},
                                                {"FirstPremiumReward", firstPremiumReward}});
}

// Shares the event name "BuyTransportPass" with the transport and league purchases. What marks it
// as an event pass is the Event parameter, which the other two do not send.
void CAnalytics::BuyEventPass(ELiveEvent liveEvent, int tier, float price, Text currencyCode, bool extra,
                              ELiveEventOrderIndex orderIndex, Text priceInfo) {
    CAnalyticsEvent::ToAll("BuyTransportPass", {{"Tier", ToString(tier)},
                                                {"Event", LiveEventText(liveEvent, orderIndex)},
                                                {"ProductPrice", PassPrice(price, currencyCode)},
                                                {"PriceInfo", priceInfo},
                                                {"Type", PassKind(extra)}});
}

// Also sent as "BuyTransportPass"; the League and SeasonId parameters set it apart from the
// transport and event purchases.
void CAnalytics::BuyLeaguePass(ELeague league, int seasonId, int tier, float price, Text currencyCode, bool extra,
                               Text priceInfo) {
    CAnalyticsEvent::ToAll("BuyTransportPass", {{"Tier", ToString(tier)},
                                                {"League", league},
                                                {"SeasonId", seasonId},
                                                {"ProductPrice", PassPrice(price, currencyCode)},
                                                {"PriceInfo", priceInfo},
                                                {"Type", PassKind(extra)}});
}

// Unlike the event and league passes, this purchase has an event name of its own, so MiniGame only
// has to say which game it was.
void CAnalytics::BuyStandaloneMiniGamePass(EStandAloneMiniGame miniGame, int tier, float price, Text currencyCode,
                                           bool extra, Text priceInfo) {
    CAnalyticsEvent::ToAll("BuyStandaloneMiniGamePass", {{"MiniGame", miniGame},
                                                         {"Tier", ToString(tier)},
                                                         {"ProductPrice", PassPrice(price, currencyCode)},
                                                         {"PriceInfo", priceInfo},
                                                         {"Type", PassKind(extra)}});
}

// The free or premium track is written into the event name, not into a parameter. Anything that
// counts all claims has to add up both names. The season key here is Season, not SeasonId.
void CAnalytics::TransportPassClaimReward(ERewardId reward, int tier, bool free, int seasonId,
                                          ETransportPassPreset preset,
                                          ETransportPassFirstPremiumRewardId firstPremiumReward) {
    CAnalyticsEvent::ToAll(free ? "TransportPassClaimRewardFree" : "TransportPassClaimRewardPremium",
                           {{"Reward", reward},
                            {"Season", seasonId},
                            {"Tier", ToString(tier)},
                            {"Preset", preset},
                            {"FirstPremiumReward", firstPremiumReward}});
}

void CAnalytics::TransportPassActivate(bool free, int seasonId, ETransportPassPreset preset,
                                       ETransportPassFirstPremiumRewardId firstPremiumReward) {
    CAnalyticsEvent::ToAll(free ? "TransportPassActivateFree" : "TransportPassActivatePremium",
                           {{"Season", seasonId}, {"Preset", preset}, {"FirstPremiumReward", firstPremiumReward}});
}

// The live event and its order index are merged into Event, in the same form as in BuyEventPass,
// so purchases and claims can be matched on that value.
void CAnalytics::EventPassClaimReward(ERewardId reward, int tier, bool free, ELiveEvent liveEvent,
                                      ELiveEventOrderIndex orderIndex) {
    CAnalyticsEvent::ToAll(
        free ? "EventPassClaimRewardFree" : "EventPassClaimRewardPremium",
        {{"Reward", reward}, {"Event", LiveEventText(liveEvent, orderIndex)}, {"Tier", ToString(tier)}});
}

void CAnalytics::LeaguePassClaimReward(ERewardId reward, int tier, bool free, ELeague league, int seasonId) {
    CAnalyticsEvent::ToAll(free ? "LeaguePassClaimRewardFree" : "LeaguePassClaimRewardPremium",
                           {{"Reward", reward}, {"League", league}, {"SeasonId", seasonId}, {"Tier", ToString(tier)}});
}

// The reward is keyed as RewardId and the tier stays an int, whereas the other pass claims use
// Reward and a tier converted to text.
void CAnalytics::MiniGamePassClaimReward(EStandAloneMiniGame miniGame, ERewardId reward, int tier, bool free) {
    CAnalyticsEvent::ToAll(free ? "MiniGamePassClaimRewardFree" : "MiniGamePassClaimRewardPremium",
                           {{"MiniGame", miniGame}, {"RewardId", reward}, {"Tier", tier}});
}

// Carries no parameters at all: the event name tells free from premium, and the mini game is not
// identified.
void CAnalytics::StandaloneMiniGamePassActivate(bool free) {
    CAnalyticsEvent::ToAll(free ? "StandaloneMiniGamePassActivateFree" : "StandaloneMiniGamePassActivatePremium");
}

// Records whether the claim was made with a reward video, as one of two fixed labels. It goes
// through ToService, whereas the claim events that name the reward use ToAll.
void CAnalytics::ClaimTransportPassRewardedOrNo(bool withRewardVideo) {
    CAnalyticsEvent::ToService("ClaimTransportPassRewardedOrNo",
                               {{"InfoValue", Text(withRewardVideo ? "TransportPassReward" : "TransportPassNormal")}});
}

void CAnalytics::ClaimStandalonePassRewardedOrNo(bool withRewardVideo) {
    CAnalyticsEvent::ToService(
        "ClaimStandalonePassRewardedOrNo",
        {{"InfoValue", Text(withRewardVideo ? "StandaloneMiniGamePassReward" : "StandaloneMiniGamePassNormal")}});
}

void CAnalytics::ShowLeaguePass(ELeague league) {
    CAnalyticsEvent::ToAll("ShowLeaguePass", {{"League", league}});
}

// The three enums answer different questions: which pass is offered, by which type of source it
// was opened, and from which origin.
void CAnalytics::ShowBuyPass(EPassType pass, EShowBuyEventPassTypeSource type, EShowBuyEventPassOriginSource origin) {
    CAnalyticsEvent::ToAll("ShowBuyPass", {{"Pass", pass}, {"Type", type}, {"Origin", origin}});
}

void CAnalytics::MiniGameSafesFirstBoxDestroy(int safeTier) {
    CAnalyticsEvent::ToAll("MiniGameSafesFirstBoxDestroy", {{"SafeTier", ToString(safeTier)}});
}

// The number of hammers used is counted by the caller and sent under HammersCount. The claim is a
// separate event that repeats only the safe tier.
void CAnalytics::MiniGameSafesRewardReady(int safeTier, int hammersUsed) {
    CAnalyticsEvent::ToAll("MiniGameSafesRewardReady",
                           {{"SafeTier", ToString(safeTier)}, {"HammersCount", ToString(hammersUsed)}});
}

void CAnalytics::MiniGameSafesRewardClaim(int safeTier) {
    CAnalyticsEvent::ToAll("MiniGameSafesRewardClaim", {{"SafeTier", ToString(safeTier)}});
}

// The durability is sent as BoxState, next to the type of the box that was hit.
void CAnalytics::MiniGameSafesHitSpecialBox(int safeTier, EMiniGameSafeBoxType box, EMiniGameSafeBoxDurability state) {
    CAnalyticsEvent::ToAll("MiniGameSafesHitSpecialBox",
                           {{"SafeTier", ToString(safeTier)}, {"BoxType", box}, {"BoxState", state}});
}

// The booster is identified by a currency id, so its values come from the ECurrency enum.
void CAnalytics::MiniGameSafesBoosterUse(int safeTier, ECurrency booster) {
    CAnalyticsEvent::ToAll("MiniGameSafesBoosterUse", {{"SafeTier", ToString(safeTier)}, {"Booster", booster}});
}

void CAnalytics::MiniGameMiningStart() {
    CAnalyticsEvent::ToAll("MiniGameMiningStart");
}

// Ready and claim are two events linked by the same Tier value; the meters are reported only here,
// when the reward becomes ready.
void CAnalytics::MiniGameMiningRewardReady(int rewardTier, int meters) {
    CAnalyticsEvent::ToAll("MiniGameMiningRewardReady", {{"Tier", ToString(rewardTier)}, {"Meters", ToString(meters)}});
}

void CAnalytics::MiniGameMiningRewardClaim(int rewardTier) {
    CAnalyticsEvent::ToAll("MiniGameMiningRewardClaim", {{"Tier", ToString(rewardTier)}});
}

void CAnalytics::ClickAutomining() {
    CAnalyticsEvent::ToAll("ClickAutomining");
}

void CAnalytics::StartAutomining(int pickaxes, int depth) {
    CAnalyticsEvent::ToAll("StartAutomining", {{"PickaxesCount", ToString(pickaxes)}, {"Depth", ToString(depth)}});
}

// PickaxesCount means pickaxes used here, but in StartAutomining it holds the pickaxes value
// passed at the start. The two should not be compared as the same quantity.
void CAnalytics::FinishAutomining(int pickaxesUsed, EAutoMiningFinishState result) {
    CAnalyticsEvent::ToAll("FinishAutomining", {{"PickaxesCount", ToString(pickaxesUsed)}, {"Result", result}});
}

// The event names of this mini game drop the DeliveryNegotiation prefix of the methods, so a
// search for the full method name will not find the event.
void CAnalytics::DeliveryNegotiationMiniGameFirstDeliveryStart() {
    CAnalyticsEvent::ToAll("MiniGameFirstDeliveryStart");
}

void CAnalytics::DeliveryNegotiationMiniGameAttemptMaterialOnWrongPlatform(int attemptTier) {
    CAnalyticsEvent::ToAll("AttemptMaterialOnWrongPlatform", {{"AttemptTier", attemptTier}});
}

// All three arguments are ints and go out under keys starting with Count, so their order in the
// call is the only thing that keeps materials, attempts and spent points apart.
void CAnalytics::DeliveryNegotiationMiniGameDeliveryFinished(int materials, int attempts, int spentPoints) {
    CAnalyticsEvent::ToAll(
        "MiniGameDeliveryFinished",
        {{"CountMaterials", materials}, {"CountAttempts", attempts}, {"CountSpentPoints", spentPoints}});
}

} // namespace tramvik
