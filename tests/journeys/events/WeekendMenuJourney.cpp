/*
 * Plays the weekend event through its screens: announcement, start, scoring, lock and claim, and
 * what happens when one of these meets a sleeping device, an open crate or a slow server. The date
 * given to a Journey decides which weekend is met. SleepUntil moves the clock past a time read
 * from the weekend manager, and RestartFromDialog then answers the dialog that brings the new
 * phase into the game. The player's state is prepared by arrange before the start or changed by
 * Rearrange midway.
 */
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/settings/PlayerPrefsX.h"
#include "journeys/contracts/ContractSteps.h"
#include "menus/buildingdetail/MenuBuildingDetail.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "playerdata/city/PlayerDataBuildingDecorator.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "protocol/account/ConnectHits.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/RewardId.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "ui/managers/MenuManagerCity.h"

#include <algorithm>

#include <gtest/gtest.h>

namespace tramvik {

namespace {

using namespace contractSteps;

CPlayerDataWeekendMiniEventManager& Weekend(Journey& game) {
    return *game.Managers().WeekendMiniEvents;
}

// Goes 2 seconds past the given time, so that the moment has surely come. A target 100 seconds
// ahead skips 102, and a target of the lock time minus 10 ends 8 seconds before the lock.
void SleepUntil(Journey& game, std::int64_t time) {
    game.Skip(static_cast<double>(time - CBaseGameShortcut::EpochTime() + 2));
}

/// The event is read only when the game connects, so its beginning and its end ask for that.
void RestartFromDialog(Journey& game) {
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    game.Wait(1);
    game.WaitUntilInGame();
}

// The event is already running when the journey begins: it started 60 seconds earlier and has 10
// hours left. The lambda copies the event and the bonuses, because it runs after this function has
// returned.
JourneyOptions WithBonuses(EWeekendEventId event, std::vector<EWeekendEventBonus> bonuses) {
    return {.preset = ELikeABossPreset::PlayerLevel75, .arrange = [=](sandbox::SPlayer& player) {
                player.state.WeekendMiniEvent = {.EventId = event,
                                                 .UnlockTime = StartOfJourney() - 60,
                                                 .StartTime = StartOfJourney() - 60,
                                                 .LeaderboardPointsPerXp = 75,
                                                 .EndTime = StartOfJourney() + 10 * Hour,
                                                 .LeaderboardEnabled = true,
                                                 .ActiveBonuses = bonuses,
                                                 .WeekendLeaderboard = CEventLeaderboardDto()};
            }};
}

void ReadTheAnnouncement(Journey& game) {
    game.Shot("weekend-announced-hud");
    game.Tap("WeekendHud");
    game.Wait(1);
    game.Shot("weekend-announced");
    EXPECT_TRUE(game.Sees(Tr("WeekendMiniEventMenu.NotStarted")));
    game.Tap("Weekend/Tabs/Leaderboard");
    game.WaitFor(Tr("Menu.LiveEvent.Leaderboard.Locked"));
}

/// From the menu that has popped up, by the contract to which it leads.
void EarnPoints(Journey& game) {
    game.WaitFor("Weekend/Tabs");
    game.Wait(1);
    game.Shot("weekend-bonuses");
    game.Tap("Weekend/Tabs/Leaderboard");
    game.Wait(1);
    game.Shot("weekend-rewards");
    game.Tap("WeekendLeaderboardRewards/Close");
    game.Wait(1);
    game.Shot("weekend-not-joined");
    game.Tap("NotJoined/GoToTokens");
    game.Tap("CasualTab");
    // This needs a finished contract on the first card, which the test arranges by keeping one
    // casual contract with no material remaining.
    game.Tap("ContractCard#1/MainAction");
    game.Settle();
    game.Tap("Contracts/Close");
    EXPECT_GT(Weekend(game).GetMyPoints(), 0);
    game.Wait(3);
    game.Shot("weekend-hud");
}

void LookUpARival(Journey& game) {
    game.Tap("WeekendHud");
    game.Wait(1);
    game.Shot("weekend-leaderboard");
    const ScrollRect& list = game.Find("Weekend/Table/List").Get<ScrollRect>();
    // Dragging up by 200 scrolls the list away from its top, where y would be 1. The update is
    // then raised by hand, so the check does not depend on when a real one comes.
    game.Drag({600, 500}, {600, 300});
    game.Wait(1);
    Weekend(game).OnLeaderboardUpdate().Invoke();
    EXPECT_LT(list.NormalizedPosition().y, 1) << "An update leaves the list where it is";
    game.Tap("Weekend/Table/List/Player#3");
    game.WaitFor("PlayerDetail/Close");
    game.Shot("weekend-rival");
    game.Tap("PlayerDetail/Close");
    game.Tap("Weekend/Close");
}

void ClaimTheReward(Journey& game) {
    game.Shot("weekend-ended-hud");
    const int coins = game.Balance(ECurrency::SoftCurrency);
    game.Tap("WeekendHud");
    game.WaitFor("WeekendLeaderboardRewards/Claim");
    game.Wait(1);
    game.Shot("weekend-claim");
    game.Tap("WeekendLeaderboardRewards/Claim");
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
}

} // namespace

// The start and the lock are passed in the same order: sleep past the moment, restart from the
// dialog, close the offers, and only then use the menu.
TEST(WeekendMenu, AWeekendIsAnnouncedStartsScoresLocksAndPaysOnce) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .date = {2026, 3, 6, 12},
                  .popups = true,
                  .arrange = [](sandbox::SPlayer& player) {
                      KeepOneContract(player, EContractType::Casual).RemainingMaterialAmount = 0;
                  }});
    CloseOffers(game);
    ReadTheAnnouncement(game);

    SleepUntil(game, *Weekend(game).EventStartTime());
    RestartFromDialog(game);
    CloseOffers(game);
    EarnPoints(game);
    LookUpARival(game);

    SleepUntil(game, *Weekend(game).EventLockTime());
    RestartFromDialog(game);
    CloseOffers(game);
    ClaimTheReward(game);
    const int paid = game.Balance(ECurrency::SoftCurrency);

    game.Restart();
    CloseOffers(game);
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), paid);
    game.Tap("WeekendHud");
    game.Wait(2);
    game.Shot("weekend-results");
    EXPECT_FALSE(game.Sees("WeekendLeaderboardRewards/Claim"));
    EXPECT_TRUE(game.Sees(Tr("EventPassMenu.EventEnded"))) << "It still asks to collect what has been collected";
    // The end is a separate moment after the lock and is passed without a restart; the menu that
    // is open has to go on saying that the event is over.
    SleepUntil(game, *Weekend(game).EventEndTime());
    game.Shot("weekend-over");
    EXPECT_TRUE(game.Sees(Tr("EventPassMenu.EventEnded")));
}

TEST(WeekendMenu, AGameThatRunsOnIntoFridayAnnouncesTheWeekend) {
    // Begins at 23 on a Thursday, so the two hours that follow lead to 1 on Friday. The button has
    // to appear without a reconnect in between.
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 3, 5, 23}});
    EXPECT_FALSE(game.Sees("WeekendHud"));
    PassTime(game, 2 * Hour);
    game.Tap("WeekendHud");
    game.WaitFor(Tr("WeekendMiniEventMenu.NotStarted"));
    SleepUntil(game, *Weekend(game).EventStartTime());
    RestartFromDialog(game);
    EXPECT_TRUE(Weekend(game).IsEventWithBoostActive(EWeekendEventBonus::MoreXp));
}

// Sleeps from the announcement over the whole event in one go. The dialog then has to be the one
// for the end, not one for the start that was missed.
TEST(WeekendMenu, OneThatPassedWhileTheDeviceSleptIsOver) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 3, 6, 12}});
    SleepUntil(game, *Weekend(game).EventLockTime());
    game.WaitFor(Tr("Dialog.WeekendMiniEventEnd.Header"));
    RestartFromDialog(game);
    EXPECT_TRUE(Weekend(game).IsLocked());
}

// The first run is in May and the second in March, so the last time the menu popped up lies in the
// future. That must not hold it back. Tapping Close without tapping the button first shows that
// the menu opened by itself.
TEST(WeekendMenu, OpensByItselfAgainOnceAClockThatWasAheadIsRight) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 5, 9, 12}, .popups = true});
    CloseOffers(game);
    game.Tap("Weekend/Close");

    DeviceClock::Freeze({2026, 3, 7, 12});
    game.Restart();
    CloseOffers(game);
    game.Tap("Weekend/Close");
}

TEST(WeekendMenu, ACityWeekendLendsADispatcherAndCountsBuildingUpgrades) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 2, 28, 12}});
    EXPECT_TRUE(game.Managers().Dispatchers->OwnsDispatcher(EDispatcher::Wendy));
    game.Tap("WeekendHud");
    game.Wait(1);
    game.Shot("weekend-city");

    // Another menu opens over it, and a request leaves both.
    game.Tap("Weekend/Tabs/Leaderboard");
    game.Tap("WeekendLeaderboardRewards/Close");
    game.Tap("CashHud");
    game.WaitFor("Shop/Close");
    game.Tap("Shop/Close");
    game.Tap("Weekend/GoToTokens");
    game.Wait(3);
    game.Shot("weekend-city-goto");
    EXPECT_TRUE(IsShown(game, ECityMenuId::BuildingDetail));
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::WeekendMiniEvent));

    auto& cityMenus = game.Get<CMenuManagerCity>();
    // The id is taken from the open menu, so that the same building can be opened again once its
    // upgrade has finished.
    const int building = cityMenus.GetMenu<CMenuBuildingDetail>(ECityMenuId::BuildingDetail)->DataConfig().Uid();
    game.Tap("UpgradePage/Actions/Upgrade");
    PassTime(game, Hour);
    cityMenus.OpenBuildingUpgradeMenu(building);
    game.Tap("UpgradePage/Claim");
    game.Settle();
    // One claimed upgrade is worth one point, and with it the player has a place on the
    // leaderboard.
    EXPECT_EQ(Weekend(game).GetMyPoints(), 1);
    EXPECT_GE(Weekend(game).GetMyPositionIndexInLeaderboard(), 0);
    game.Wait(2);

    SleepUntil(game, *Weekend(game).EventLockTime());
    RestartFromDialog(game);
    EXPECT_FALSE(game.Managers().Dispatchers->OwnsDispatcher(EDispatcher::Wendy));
    game.Tap("WeekendHud");
    game.WaitFor("WeekendLeaderboardRewards/Claim");
    game.Wait(1);
    game.Tap("WeekendLeaderboardRewards/Claim");
    game.Settle();
    game.Tap("Weekend/Tabs/Bonuses");
    game.Wait(1);
    game.Shot("weekend-over");
    EXPECT_TRUE(game.Sees("Weekend/Ended"));
}

TEST(WeekendMenu, ItsEndWaitsForWhatTheServerHasNotAnswered) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .date = {2026, 3, 8, 22}});
    // Lands 8 seconds before the lock, which leaves time to open the rewards and read the balance.
    // The claim goes out about 1 second before the lock and is answered after 3, so the answer
    // comes about 2 seconds after the lock. The keys must arrive all the same.
    SleepUntil(game, *Weekend(game).EventLockTime() - 10);
    game.Tap("PassRewards");
    game.WaitFor("Tile#2/Claim");
    game.Settle();
    const int keys = game.Balance(ECurrency::SoftKey);
    game.WaitUntil([&] { return CBaseGameShortcut::EpochTime() >= *Weekend(game).EventLockTime() - 1; }, "midnight");
    game.ServerPace().answerSeconds = 3;
    game.Tap("Tile#2/Claim");
    RestartFromDialog(game);
    EXPECT_GT(game.Balance(ECurrency::SoftKey), keys);
}

TEST(WeekendMenu, ItsEndClaimsALeaderboardOnceAndClosesItsRewards) {
    // Each entry holds the buttons that lead to a leaderboard's rewards, the menu they open and
    // the request that claims them.
    const struct {
        std::vector<std::string> way;
        std::string rewards;
        EHit claim;
    } leaderboards[] = {
        {{"WeekendHud"}, "WeekendLeaderboardRewards", EHit::ClaimWeekendEventLeaderboardRewardRequest},
        {{"MiniGameHud", "StandaloneMiniGame/Tabs/Leaderboard"},
         "MiniGameLeaderboardRewards",
         EHit::ClaimStandaloneMiniGameLeaderboardRewardRequest},
    };
    for (const auto& [way, rewards, claim] : leaderboards) {
        SCOPED_TRACE(rewards);
        // Big deals begins on this Friday, so its first leaderboard ends with the weekend.
        Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .date = {2026, 3, 6, 12}});
        SleepUntil(game, *Weekend(game).EventStartTime());
        RestartFromDialog(game);
        // Sets points for the weekend and tokens for the mini game together, so the same
        // arrangement serves both rounds.
        Rearrange(game, [](sandbox::SPlayer& player) {
            player.state.WeekendMiniEvent.LeaderboardPoints = 1000;
            Give(player, {ECurrency::StandaloneMiniGameToken, 1000});
        });
        for (const std::string& button : way) {
            game.Tap(button);
        }
        game.WaitFor(rewards + "/Close");

        // Answers are held back for 10 seconds, while the check comes about 4 seconds after the
        // lock: 2 from SleepUntil and 2 from the wait. The menu therefore has to close before the
        // claim is answered.
        game.ServerPace().answerSeconds = 10;
        SleepUntil(game, *Weekend(game).EventLockTime());
        game.Wait(2);
        EXPECT_FALSE(game.Sees(rewards));
        game.ServerPace().answerSeconds = 0;
        OpenAllThatWaits(game);
        game.WaitFor(Tr("Server.Dialog.Button.RestartGame"));
        EXPECT_EQ(std::ranges::count(game.Server().Received(), claim), 1);
    }
}

TEST(WeekendMenu, AnotherBuilderIsPromisedOnlyToWhoeverHasTheirOffice) {
    constexpr auto ExtraBuilder = EWeekendEventBonus::HigherBuildingsInConstructionLimit;
    for (const bool hasOffice : {true, false}) {
        Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .date = {2026, 3, 14, 12}});
        Rearrange(game, [hasOffice](sandbox::SPlayer& player) {
            // The event is emptied in both rounds, so the bonuses checked below are not left over
            // from before the buildings changed. With the office the predicate is false for every
            // building, and nothing is removed.
            player.state.WeekendMiniEvent = {};
            std::erase_if(player.state.City.Buildings, [hasOffice](const auto& building) {
                return !hasOffice && building.CityBuildingId == ECityBuildingId::BuildingOffice;
            });
        });
        EXPECT_EQ(Contains(*Weekend(game).GetBonuses(), ExtraBuilder), hasOffice);
        game.Tap("WeekendHud");
        game.Wait(1);
        game.Shot(Format("weekend-office-{0}", hasOffice));
        EXPECT_EQ(game.Sees(Tr("EWeekendEventBonus.10.Title")), hasOffice);
    }
}

TEST(WeekendMenu, ResultsWithoutThePlayerAskForNoClaim) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 2, 28, 12}});
    SleepUntil(game, *Weekend(game).EventLockTime());
    // Set up before the restart, because the event is read when the game connects. Only the
    // connect answer is changed: its leaderboard holds a single rival with 7 points, so the player
    // is missing from the results. Other answers fail the cast and pass untouched.
    game.Server().InterceptAnswers([](std::shared_ptr<CHitResponseBase>& answer) {
        if (auto* connected = dynamic_cast<CHitConnectResponse*>(answer.get())) {
            connected->UserInfo->WeekendMiniEvent.WeekendLeaderboard =
                CEventLeaderboardDto{.Players = {{.Points = 7, .PublicUid = "a rival"}}};
        }
    });
    RestartFromDialog(game);
    game.Tap("WeekendHud");
    game.Tap("Weekend/Tabs/Leaderboard");
    game.Tap("WeekendLeaderboardRewards/Close");
    game.Wait(2);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::WeekendLeaderboardRewards));
}

TEST(WeekendMenu, ItPopsUpOnceAWeekendAndAfterTheCratesThatWait) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .date = {2026, 3, 7, 12},
                  .popups = true,
                  .arrange = [](sandbox::SPlayer& player) {
                      player.state.DynamicOffers.OffersSets.clear();
                      sandbox::CTurn turn(player, player.account.lastActionTime, {});
                      // Puts one crate into the queue before the game starts, the 1 that
                      // OpenAllThatWaits has to count. The weekend menu is expected only after it.
                      sandbox::Queue(turn, {ERewardId::ScrewBox, {}, {}, EProductId::SpecialOffer_SmartGuyOffer});
                  }});
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitUntilInGame();
    CloseOffers(game);
    game.Tap("Weekend/Close");

    // The same weekend must stay quiet after a restart, while the one 7 days later pops up again.
    game.Restart();
    CloseOffers(game);
    EXPECT_FALSE(game.Sees("Weekend/Tabs"));
    PassTime(game, 7 * 24 * Hour);
    RestartFromDialog(game);
    CloseOffers(game);
    EXPECT_TRUE(game.Sees("Weekend/Tabs"));
}

TEST(WeekendMenu, OneThatIsOverPopsUpOnlyForWhoeverHasSomethingToClaim) {
    // With 0 points there is nothing to claim and the menu stays away; with 9 it has to show. The
    // stored pop-up time is reset below, so an earlier showing cannot be what keeps it away.
    for (const int points : {0, 9}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                      .date = {2026, 3, 7, 12},
                      .popups = true,
                      .arrange = [=](sandbox::SPlayer& player) {
                          player.state.DynamicOffers.OffersSets.clear();
                          player.state.WeekendMiniEvent.LeaderboardPoints = points;
                      }});
        CloseOffers(game);
        game.Reconnect();
        // As if the player had last seen it a weekend ago.
        CPlayerPrefsX::SetLong("WeekendEventLastPopUpTime", 0);
        SleepUntil(game, *Weekend(game).EventLockTime());
        RestartFromDialog(game);
        CloseOffers(game);
        EXPECT_EQ(IsShown(game, EGlobalMenuId::WeekendMiniEvent), points > 0);
    }
}

TEST(WeekendMenu, OneThatBeginsDuringACrateWaitsForTheWayBack) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .date = {2026, 3, 6, 12},
                  .popups = true,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftKey, 1000}); }});
    CloseOffers(game);
    game.Tap("ShopHud");
    game.Tap("VehiclesTab");
    game.Tap("VehicleBox/Buy");
    game.Tap("OpenCrate");
    game.Tap("ConfirmOpen");
    SleepUntil(game, *Weekend(game).EventStartTime());
    // The prize can be tapped only once the crate is open, and by then the event has begun. Three
    // seconds after the claim the player must still be in the crate scene; the restart dialog is
    // answered only after Escape leads back.
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the prize");
    game.Tap("ClaimReward");
    game.Wait(3);
    EXPECT_EQ(game.Mode(), EGameMode::CrateOpening);
    game.Press(Key::Escape);
    RestartFromDialog(game);
    CloseOffers(game);
    EXPECT_TRUE(game.Sees("Weekend/Tabs"));
}

TEST(WeekendMenu, TheButtonTellsOfALostPlace) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .date = {2026, 3, 7, 12},
                  .arrange = [](sandbox::SPlayer& player) { player.state.WeekendMiniEvent.LeaderboardPoints = 9; }});
    // Two connections 10 hours apart give two places to compare. The test leaves the player's 9
    // points alone in between, so the lost place comes from rivals who moved ahead.
    game.Reconnect();
    game.Wait(3);
    PassTime(game, 10 * Hour);
    game.Reconnect();
    game.WaitFor("WeekendHud/RankChange/Places");
    game.Wait(0.5f);
    game.Shot("weekend-rank");

    // Two weeks later the same event comes again.
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.WeekendMiniEvent.LeaderboardPoints = 0;
        player.state.WeekendMiniEvent.WeekendLeaderboard = CEventLeaderboardDto();
    });
    game.Wait(2);
    EXPECT_FALSE(game.Sees("WeekendHud/RankChange/Places")) << "Whoever has not begun has no place to lose";
}

TEST(WeekendMenu, EveryBonusHasItsCard) {
    using enum EWeekendEventBonus;
    std::vector<EWeekendEventBonus> all = EnumValues<EWeekendEventBonus>();
    std::erase(all, None);
    Journey game(WithBonuses(EWeekendEventId::CityEvent, all));
    game.Tap("WeekendHud");
    // Each round takes a shot and then drags the cards 1000 to the left. The loop makes no
    // expectation of its own, so the cards are judged from the four shots.
    for (int page = 1; page <= 4; ++page) {
        game.Wait(1);
        game.Shot(Format("weekend-cards-{0}", page));
        game.Drag({1100, 450}, {100, 450});
    }
}

} // namespace tramvik
