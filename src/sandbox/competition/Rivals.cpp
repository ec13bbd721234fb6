#include "sandbox/competition/Rivals.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/profile/ConfigStaticProfile.h"
#include "platform/base/Lists.h"
#include "platform/base/Random.h"
#include "protocol/competition/LeaderboardHits.h"
#include "protocol/league/LeagueDto.h"
#include "protocol/values/ServerData.h"
#include "sandbox/city/CityEconomy.h"
#include "sandbox/player/Records.h"
#include "sandbox/server/Feature.h"
#include "sandbox/server/Refusal.h"
#include "sandbox/server/Turn.h"

namespace tramvik::sandbox {

namespace {

constexpr std::string_view RivalPlaces[] = {"Amber",  "Basalt",  "Bluebird", "Cedar",  "Cobalt",  "Comet",
                                            "Copper", "Delta",   "Falcon",   "Fjord",  "Granite", "Harvest",
                                            "Heron",  "Juniper", "Lantern",  "Maple",  "Meadow",  "Northwind",
                                            "Otter",  "Pioneer", "Quartz",   "Summit", "Tundra"};
constexpr std::string_view RivalTrades[] = {"Cargo", "Freight", "Haulage", "Lines", "Logistics", "Movers", "Express"};
constexpr std::string_view RivalCountries[] = {"US", "GB", "DE", "FR", "CZ", "BR", "JP", "CA", "AU", "SE"};

/// Rivals score in bursts, some hours apart, all on one grid so that most answers have nothing new to tell.
constexpr int BurstGrid = 1800;

template <class Items> auto Nth(const Items& items, int index) {
    return items[index % CountOf(items)];
}

std::vector<CCompetitionPlayerDto> RivalsAt(const SField& field, std::int64_t time) {
    const int seed = CServerData::GetDeterministicHashCode(field.id);
    const auto icons = CConfigStatic::Headquarters().GetDefaultIcons();
    const auto frames = CConfigStatic::Headquarters().GetDefaultFrames();
    const std::int64_t duration = std::max<std::int64_t>(field.end - field.start, 1);
    const std::int64_t elapsed = std::clamp<std::int64_t>(time - field.start, 0, duration);

    Random random(seed);
    const int firstName = random.Next(CountOf(RivalPlaces) * CountOf(RivalTrades));
    std::vector<CCompetitionPlayerDto> rivals;
    for (int i = 1; i < field.size; ++i) {
        const double finalScore = field.topScore * std::pow(random.NextDouble(), 2);
        const int pause = BurstGrid * random.Next(2, 17);
        const std::int64_t lastBurst = elapsed / pause * pause;
        // The two lists have no common factor, so names repeat only after all of their pairs.
        rivals.push_back(
            {.Name = Format("{0} {1}", Nth(RivalPlaces, firstName + i), Nth(RivalTrades, firstName + i)),
             .IsOnline = elapsed - lastBurst < BurstGrid && elapsed < duration,
             .Points = static_cast<int>(finalScore * static_cast<double>(lastBurst) / static_cast<double>(duration)),
             .PointsChangeTime = field.start + lastBurst,
             .PublicUid = Format("rival-{0}", random.Next()),
             .CompanyIcon = Nth(icons, random.Next()),
             .CompanyIconFrame = Nth(frames, random.Next())});
    }
    return rivals;
}

CCompetitionPlayerDetailDto OwnDetail(const CTurn& turn) {
    const CTransportUserInfoDto& state = turn.state;
    return {state.Profile.Country,
            EPlatform::Android,
            true,
            turn.Level(),
            state.League ? state.League->HighestAchievedLeague : ELeague::None,
            Population(state.City),
            CountOf(state.Vehicles.Vehicles),
            CountOf(state.Dispatchers),
            state.Progress.FirstPlaceLeaguePlacementsCount};
}

/// A rival is about the player's size.
CCompetitionPlayerDetailDto DetailOf(const CTurn& turn, const CCompetitionPlayerDto& player) {
    CCompetitionPlayerDetailDto detail = OwnDetail(turn);
    if (player.PublicUid == turn.state.Profile.PublicUid) {
        return detail;
    }
    Random random(CServerData::GetDeterministicHashCode(player.PublicUid));
    detail.CountryCode = Nth(RivalCountries, random.Next());
    detail.OnlineStatus = player.IsOnline;
    detail.Level = std::min(detail.Level + random.Next(8), CConfigStaticProfile::MAX_LEVEL);
    detail.Population = detail.Population * random.Next(70, 150) / 100;
    detail.VehiclesCount += random.Next(-2, 10);
    detail.DispatchersCount += random.Next(3);
    // Whoever wins a league moves up, so the lowest one has no former winners.
    const int leaguesPassed =
        ToUnderlying(detail.HighestAchievedLeague) - ToUnderlying(CConfigStaticLeagues::LowestLeague);
    detail.FirstPlacesInLeague = std::clamp(leaguesPassed, 0, random.Next(4));
    return detail;
}

template <class Request> void ShowDetail(CTurn& turn, const Request& request, typename Request::Response& response) {
    const CTransportUserInfoDto& state = turn.state;
    std::vector<CCompetitionPlayerDto> known;
    if (state.League) {
        known = *state.League->Players;
    }
    for (const auto& board : {state.LiveEvents.Leaderboard, state.WeekendMiniEvent.WeekendLeaderboard,
                              state.StandaloneMiniGames.Leaderboard}) {
        if (board) {
            known.insert(known.end(), board->Players.begin(), board->Players.end());
        }
    }
    response.PlayerDetail =
        DetailOf(turn, RequireBy(known, &CCompetitionPlayerDto::PublicUid, request.PlayerPublicUid, "competitor"));
}

void ServeRivals(CRouter& router) {
    router.On(ShowDetail<CHitGetLeaguePlayerDetailRequest>);
    router.On(ShowDetail<CHitGetLeaderboardPlayerDetailRequest>);
    router.On(ShowDetail<CHitGetWeekendEventLeaderboardPlayerDetailRequest>);
    router.On(ShowDetail<CHitGetStandaloneMiniGameLeaderboardPlayerDetailRequest>);
}

const FeatureRegistration rivals({.name = "rivals", .serve = ServeRivals});

} // namespace

std::vector<CCompetitionPlayerDto> UpdateStandings(const CTurn& turn, const SField& field, int points,
                                                   std::vector<CCompetitionPlayerDto>& standings) {
    const CPlayerDataProfileDto& profile = turn.state.Profile;
    const auto* earlier = FindBy(standings, &CCompetitionPlayerDto::PublicUid, profile.PublicUid);
    const std::int64_t changeTime = earlier && earlier->Points == points ? earlier->PointsChangeTime : turn.Time();

    std::vector<CCompetitionPlayerDto> present = RivalsAt(field, turn.now);
    present.push_back(
        {profile.Name, true, points, changeTime, profile.PublicUid, profile.CompanyIcon, profile.CompanyIconFrame});
    present.back().AfterRead();
    std::ranges::sort(present, [](const auto& a, const auto& b) {
        return std::tie(b.Points, a.PointsChangeTime, a.PublicUid) <
               std::tie(a.Points, b.PointsChangeTime, b.PublicUid);
    });

    std::vector<CCompetitionPlayerDto> changed = present;
    std::erase_if(changed, [&](const CCompetitionPlayerDto& row) {
        const auto* held = FindBy(standings, &CCompetitionPlayerDto::PublicUid, row.PublicUid);
        return held && held->IsEqual(row) && held->PointsChangeTime == row.PointsChangeTime;
    });
    standings = std::move(present);
    return changed;
}

int PositionIn(const CTurn& turn, const std::vector<CCompetitionPlayerDto>& standings) {
    const auto& me =
        RequireBy(standings, &CCompetitionPlayerDto::PublicUid, turn.state.Profile.PublicUid, "competitor");
    return static_cast<int>(&me - standings.data());
}

} // namespace tramvik::sandbox
