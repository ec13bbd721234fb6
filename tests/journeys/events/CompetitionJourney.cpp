/*
 * Covers the contests of the game: challenges, league seasons, the leaderboards of live events and
 * the weekend event. The tests share one pattern: arrange a player, act through the managers, let
 * time pass or requests settle, then reconnect and check that the outcome is still there. Rewards
 * follow a fixed order, in which a season or event has to end before its result can be claimed and
 * the next one begins. Guids, counts and balances that are compared later are copied first,
 * because the managers are fetched again after a reconnect.
 */
#include <algorithm>
#include <gtest/gtest.h>

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/profile/ConfigStaticHeadquarters.h"
#include "config/regions/ConfigStaticRegions.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "platform/base/Lists.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/competition/LeaderboardHits.h"
#include "protocol/league/LeagueHits.h"
#include "protocol/values/ServerData.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"

namespace tramvik {

namespace {

// Copies the challenge data out of the manager's buffer. The list is a snapshot, so a caller can
// claim or discard while walking through it, and can still read the guids of challenges that are
// gone.
ItemList<CChallengeData> ChallengesOf(Journey& game, EChallengeType type) {
    CPlayerDataChallengesManager::Buffer buffer(10);
    game.Managers().Challenges->GetChallengesByType(type, buffer);
    ItemList<CChallengeData> challenges;
    for (const auto& challenge : buffer) {
        challenges.push_back(challenge->Data);
    }
    return challenges;
}

} // namespace

TEST(ChallengeJourney, ASpinCountsWhereItMayAndIsClaimed) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel20,
                  .event = ELiveEvent::BigRigs,
                  .arrange = [](sandbox::SPlayer& player) {
                      for (CChallengeDto& challenge : player.state.Challenges.ActiveChallenges) {
                          // All others become the same spin challenge with a target of 2, so a
                          // single turn of the wheel is able to finish them together.
                          if (challenge.Id != EChallengeId::CompleteAnyDailyChallenge) {
                              challenge.Id = EChallengeId::SpinOneLuckyWheel;
                              challenge.TargetProgressPoints = 2;
                          }
                      }
                  }});
    CPlayerDataChallengesManager& challenges = *game.Managers().Challenges;

    game.Managers().LuckyWheel->ClaimReward(0, 3);
    // Four event challenges can be claimed. The fifth is the premium one, which the spin does not
    // advance.
    EXPECT_EQ(challenges.ChallengesToClaim(EChallengeType::Event), 4) << "the premium one stands still";
    for (const auto& daily : ChallengesOf(game, EChallengeType::Daily)) {
        ASSERT_TRUE(daily->ReadyToClaim());
        challenges.ClaimChallenge(daily->Guid);
    }
    // The guid is copied as a string because the challenge is gone once it has been claimed, and
    // the check below looks for it by this guid.
    const std::string eventGuid = ChallengesOf(game, EChallengeType::Event).back()->Guid;
    challenges.ClaimChallenge(eventGuid);

    ReconnectAndCompare(game);
    // Everything claimed above comes to 6 * 80 = 480 tokens.
    EXPECT_EQ(game.Balance(ECurrency::TransportToken), 6 * 80);
    EXPECT_EQ(game.Managers().Challenges->ActiveNotClaimedChallenges(EChallengeType::Daily), 0);
    EXPECT_FALSE(game.Managers().Challenges->GetChallenge(eventGuid));
    // The claimed challenge can no longer be found, yet the list has five entries, so another has
    // taken its place.
    EXPECT_EQ(ChallengesOf(game, EChallengeType::Event).size(), 5u);
    // An index of 0 or more means that the claim has put the player on the event's leaderboard.
    // Without a place the index is -1.
    EXPECT_GE(game.Managers().LiveEvents->GetMyPositionIndexInLeaderboard(), 0);

    // One day in seconds, after which a new set of seven daily challenges is active.
    PassTime(game, 86'400);
    EXPECT_EQ(game.Managers().Challenges->ActiveChallenges(EChallengeType::Daily), 7);
}

// Four discards run in a fixed order with 19 hard currency. The first offers to pay while a free
// discard is ready and is refused. The second uses the free one. The third pays 10, which leaves
// 9, and the fourth is refused because 9 is too little. So challenges 1 and 2 are gone, while 0
// and 3 remain.
TEST(ChallengeJourney, ADiscardIsFreeOnceThenCosts) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel20,
                  .event = ELiveEvent::BigRigs,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 19}); }});
    const auto held = ChallengesOf(game, EChallengeType::Event);
    CPlayerDataChallengesManager& challenges = *game.Managers().Challenges;
    const ExpectedErrors refusals{"while a free discard is ready", "the player cannot pay"};

    challenges.DiscardChallenge(held[0]->Guid, false, true);
    challenges.DiscardChallenge(held[1]->Guid, false, false);
    challenges.DiscardChallenge(held[2]->Guid, false, true);
    challenges.DiscardChallenge(held[3]->Guid, false, true);
    game.Settle();
    // The two that were discarded have been replaced, which brings the list back to five.
    EXPECT_EQ(ChallengesOf(game, EChallengeType::Event).size(), 5u);

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 9);
    for (int i = 0; i < 4; ++i) {
        EXPECT_EQ(game.Managers().Challenges->GetChallenge(held[i]->Guid) != nullptr, i == 0 || i == 3) << i;
    }
}

TEST(LeagueJourney, ASeasonEndsInPromotionDemotionOrAPaidStay) {
    using enum ECompanyIconFrame;
    // How the player learns of the end: online and asking for the results, by connecting after it,
    // or online and then paying to keep the league.
    enum EEnd { Watched, WhileAway, WatchedAndPaidToStay };
    // One row per season. With 50'000 points the player wins the group and moves up; with 0 the
    // player drops a league, unless it is Wood3, which is kept here, or the stay is paid for.
    const struct {
        ELeague league;
        int points;
        EEnd end;
        // The frame worn when the season ends. It changes in the first row alone, where a player
        // promoted out of Wood1 wears Wood_Frame1. A frame from another league stays through a
        // promotion, and Bronze_Frame2 stays through the demotion from Bronze2.
        ECompanyIconFrame frame;
        ELeague next;
        ECompanyIconFrame nextFrame;
    } seasons[] = {
        {ELeague::Wood1, 50'000, Watched, Wood_Frame1, ELeague::Wood2, Wood_Frame2},
        {ELeague::Bronze2, 50'000, WhileAway, Wood_Frame1, ELeague::Bronze3, Wood_Frame1},
        {ELeague::Wood3, 0, Watched, Wood_Frame1, ELeague::Wood3, Wood_Frame1},
        {ELeague::Bronze2, 0, WhileAway, Bronze_Frame2, ELeague::Bronze1, Bronze_Frame2},
        {ELeague::Bronze2, 0, WatchedAndPaidToStay, Wood_Frame2, ELeague::Bronze2, Wood_Frame2},
    };
    // One journey serves all rows, so league, points, frame and currency are set again for each
    // season.
    Journey game(ELikeABossPreset::Test_PlayerLevel30);
    for (const auto& season : seasons) {
        Rearrange(game, [&](sandbox::SPlayer& player) {
            player.state.League->CurrentLeague = season.league;
            player.state.League->LeaguePoints = season.points;
            player.state.Profile.CompanyIconFrame = season.frame;
            Give(player, {ECurrency::HardCurrency, 50});
            // The end of a negotiation season would empty its currencies between two connections.
            player.state.StandaloneMiniGames = {.AfterEndTime =
                                                    player.state.DayRefreshTime + 100 * CServerData::SecondsPerDay};
        });
        const std::string group = game.Managers().League->LeagueGuid();
        // First places add up over the rows, so the expected number starts from the current one: a
        // season with points adds 1, a season without adds 0.
        const int wins = game.Managers().Progress->FirstPlaceLeaguePlacementsCount() + (season.points > 0 ? 1 : 0);
        int locks = 0;
        game.Managers().League->OnLeagueLocks += Unowned([&] { ++locks; });

        // One second past the end, by which time the lock must have been announced exactly once.
        PassTimeUntil(game, game.Managers().League->LeagueEndTime() + 1);
        EXPECT_EQ(locks, 1);
        // A player who was away gets the results with the new connection. One who stayed online
        // has to ask for them and wait for the answer.
        if (season.end == WhileAway) {
            game.Reconnect();
        } else {
            game.Managers().League->RequestLeagueResults({});
            game.Settle();
        }
        // Fetched after the branch above, because the reconnect in it may have replaced the
        // manager.
        CPlayerDataLeagueManager& league = *game.Managers().League;
        // The season stays expired until the player responds to its result, either by paying to
        // stay or by asking for the next group.
        ASSERT_TRUE(league.IsLeagueExpired());
        if (season.end == WatchedAndPaidToStay) {
            league.RequestStay({});
        } else {
            league.RequestNewData({}, season.next);
        }
        game.Settle();

        EXPECT_EQ(league.CurrentLeague(), season.next);
        // Even a paid stay leads to a new group with a new guid, twenty players and no points.
        EXPECT_NE(league.LeagueGuid(), group);
        EXPECT_EQ(league.Players().size(), 20u);
        EXPECT_EQ(league.LeaguePoints(), 0);
        // Reads the managers anew on each call, so the same checks hold for the running game and
        // again for what comes back after a reconnect.
        const auto check = [&] {
            EXPECT_EQ(game.Managers().Profile->CompanyIconFrame(), season.nextFrame);
            EXPECT_EQ(game.Managers().Progress->FirstPlaceLeaguePlacementsCount(), wins);
        };
        check();
        ReconnectAndCompare(game);
        check();
    }
}

TEST(LeagueJourney, TheShopTheFreeRewardAndTheRivalsDetails) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::LeagueCoin, 100}); }});
    CPlayerDataManagerFacade& managers = game.Managers();
    CPlayerDataLeagueManager& league = *managers.League;

    const auto ware = league.ShopWares().at(0);
    // Copied as a number before the purchase, since it is compared with the count after the
    // reconnect.
    const int charges = ware->RemainingCharges;
    league.BuyShopItem(ware);
    ASSERT_TRUE(league.FreeRewardAvailable());
    league.ClaimFreeReward();

    ASSERT_EQ(league.HighestAchievedLeague(), CConfigStaticLeagues::LowestLeague);
    int shownPlayers = 0;
    for (const auto& player : league.Players()) {
        // Asks for the details of everyone in the group, the player included. The callbacks write
        // to shownPlayers, which therefore has to outlive them, and it is read after the
        // reconnect.
        CServerHitsExtensions::SendHit(CHitGetLeaguePlayerDetailRequest(player->PublicUid),
                                       Unowned([&](CHitGetLeaguePlayerDetailResponse& answer) {
                                           ++shownPlayers;
                                           EXPECT_GE(answer.PlayerDetail->Level, 30);
                                           EXPECT_EQ(answer.PlayerDetail->FirstPlacesInLeague, 0);
                                       }));
    }

    ReconnectAndCompare(game);
    // More than one answer means that details came for rivals too and not just for the player.
    EXPECT_GT(shownPlayers, 1);
    EXPECT_FALSE(game.Managers().League->FreeRewardAvailable());
    EXPECT_EQ(game.Managers().League->ShopWares().at(0)->RemainingCharges, charges - 1);

    Rearrange(game, [](sandbox::SPlayer& player) {
        // A claim time of 0 lies in the past, so the reward is due again at once. Its content is
        // replaced by five coal, which takes the second claim through a material reward.
        player.state.League->FreeRewards->NextClaimTime = 0;
        *player.state.League->FreeRewards->CurrentReward = {.Material = {EMaterialId::Coal, 5}};
    });
    game.Managers().League->ClaimFreeReward();
    ReconnectAndCompare(game);
}

TEST(LeaderboardJourney, AnEventsBoardIsJoinedClaimedAndFollowedByTheNext) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel20,
                  .event = ELiveEvent::BigRigs,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 500}); }});
    CPlayerDataLiveEventsManager& event = *game.Managers().LiveEvents;
    // No tokens have been earned yet, so the player is on no board.
    EXPECT_EQ(event.GetMyPositionIndexInLeaderboard(), -1);
    // Skipping a tier is paid from the hard currency given above, and the tokens it brings put the
    // player on a board of 100.
    event.RequestSkipTier();
    game.Settle();
    ASSERT_EQ(event.LeaderboardPlayers().size(), 100u);

    PassTimeUntil(game, event.GetEndTime());
    // The event is over and one reward waits to be claimed.
    ASSERT_EQ(event.LeaderboardRewardMarkerValue(), 1);
    // Skips a tier between the end of the event and the claim. These tokens must not get lost when
    // the claim moves on to the second event.
    event.RequestSkipTier();
    game.Settle();
    event.OnLeaderboardRewardClaimed({});
    game.Settle();
    EXPECT_EQ(event.GetOrderId(), 2);
    EXPECT_EQ(event.LeaderboardRewardMarkerValue(), 0);

    event.RequestSkipTier();
    ReconnectAndCompare(game);
    const CPlayerDataLiveEventsManager& again = *game.Managers().LiveEvents;
    // The 500 tokens come from both skips made since the first event ended, one before the claim
    // and one after it.
    EXPECT_EQ(again.LeaderboardPlayers().at(again.GetMyPositionIndexInLeaderboard())->Tokens, 500)
        << "what was earned before the claim counts on the next board";
}

TEST(LeaderboardJourney, TokensThatArePaidForJoinABoardAtOnce) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel20, .event = ELiveEvent::BigRigs});
    CPlayerDataStoreManager& store = *game.Managers().Store;
    const auto isPack = [](const CDataDynamicOfferSet& set) { return set.Type == EDynamicOfferType::EventPack; };
    // Dereferences the search result, so the event has to provide a pack. BigRigs is arranged for
    // that reason.
    store.BuyOffer({.Offer = FindItem(store.DynamicOffers(), isPack)->Current()});
    game.Tap("SandboxStore/Confirm");
    // The purchase completes some time after the confirmation, so the balance is polled instead of
    // being read once.
    game.WaitUntil([&] { return game.Balance(ECurrency::EventToken) > 0; }, "the tokens have come");

    EXPECT_FALSE(game.Managers().LiveEvents->LeaderboardPlayers().empty());
    ReconnectAndCompare(game);
}

TEST(LeaderboardJourney, AWeekendGrantsItsBonusesUntilItLocksAndThenPays) {
    // The journey begins on a Saturday, while the weekend event runs. The single point gives the
    // player a score for which a reward can be paid at the end.
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel20,
                  .date = {2026, 3, 7, 12},
                  .arrange = [](sandbox::SPlayer& player) { player.state.WeekendMiniEvent.LeaderboardPoints = 1; }});
    const EWeekendEventBonus bonus = *game.Managers().WeekendMiniEvents->GetBonuses()->begin();
    EXPECT_TRUE(game.Managers().WeekendMiniEvents->IsEventWithBoostActive(bonus));
    game.Reconnect();

    // The lock time less the current time is what remains, and the added 5 lands five seconds past
    // the lock.
    game.Skip(
        static_cast<double>(*game.Managers().WeekendMiniEvents->EventLockTime() - CBaseGameShortcut::EpochTime() + 5));
    game.WaitFor(Tr("Server.Dialog.Button.RestartGame"));
    game.Wait(1);
    // The restart dialog must not offer a way round it: after Escape the button is still there to
    // tap, and no close button is shown.
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Dialog/Close"));
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    // The third connection: the first came with the start, the second with the Reconnect above,
    // and this one with the restart.
    game.WaitUntil([&] { return std::ranges::count(game.Server().Received(), EHit::ServiceConnectRequest) == 3; },
                   "it connects again");
    game.WaitUntilInGame();
    // The restart built a new session, so the manager is fetched again before the bonus and the
    // reward are checked.
    CPlayerDataWeekendMiniEventManager& weekend = *game.Managers().WeekendMiniEvents;
    EXPECT_FALSE(weekend.IsEventWithBoostActive(bonus));
    ASSERT_EQ(weekend.LeaderBoardRewardMarkerValue(), 1);
    weekend.OnLeaderboardRewardClaimed({});

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().WeekendMiniEvents->LeaderBoardRewardMarkerValue(), 0);
}

} // namespace tramvik
