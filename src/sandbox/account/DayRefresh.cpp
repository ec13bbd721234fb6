/*
 * Ends the player's day at local midnight and answers the request for the data that changes with
 * it. The handler calls TurnDayIfDue before it copies anything, so that what the listeners of
 * onNewDay refill is already in the response.
 */
#include "sandbox/account/DayRefresh.h"

#include "protocol/account/ConnectHits.h"
#include "protocol/state/TransportUserInfoComplement.h"
#include "protocol/values/ServerData.h"
#include "sandbox/player/LocalDays.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

void TurnDayIfDue(CTurn& turn) {
    const std::int64_t time = LatestTime(turn);
    const std::int64_t midnight = LocalMidnight(turn, LocalDay(turn, time) + 1);
    std::int64_t& dayEnd = turn.state.DayRefreshTime;
    // A day that ends after tomorrow means that the clock was set back.
    if (time >= dayEnd || dayEnd > midnight + CServerData::SecondsPerDay) {
        // Set before the event is raised, so that listeners find the new end in the state, and a
        // second call at the same time does not start the day twice.
        dayEnd = midnight;
        turn.Raise(&SFeature::onNewDay);
    }
}

namespace {

void RefreshDay(CTurn& turn, const CHitGetUserInfoComplementRequest&, CHitGetUserInfoComplementResponse& response) {
    TurnDayIfDue(turn);
    CTransportUserInfoDto& state = turn.state;
    CTransportUserInfoComplement& day = response.Data.Ensure();
    day.SpecialOffers = state.StoreSortiment.SpecialOffers.Ensure();
    day.WasteDumpsDto = state.WasteDumps;
    day.Challenges = state.Challenges;
    day.TransportPassSeasonId = state.TransportPass.SeasonId;
    day.WheelDataDto = state.LuckyWheel;
    day.TransportPass = state.TransportPass;
    day.ContainersDto = state.WasteContainers;
    day.LeagueShop = state.LeagueShop;
    day.DynamicOffers = state.DynamicOffers;
    // Outside a league, or in one without a pass, the response keeps its default for LeaguePass.
    if (state.League && state.League->LeaguePass) {
        day.LeaguePass = *state.League->LeaguePass;
    }
    day.Contracts = state.Contracts;
    day.DailyBuildings = state.DailyBuildings;
    day.TradeCenter = state.TradeCenter;
    day.DayRefreshTime = state.DayRefreshTime;
    day.ModifiedData = turn.Changes();
}

const FeatureRegistration dayRefresh({.name = "day refresh", .serve = [](CRouter& router) { router.On(RefreshDay); }});

} // namespace

} // namespace tramvik::sandbox
