/*
 * Lets a seeded random player loose on the game and tests the helpers that judge such play. The
 * first three tests run a Monkey on a whole Journey for a fixed number of steps. The others give
 * hand-made players, amounts, a small screen or a held answer to the helpers directly, where an
 * empty text means that nothing was lost or broken.
 */
#include "art/kit/Kit.h"
#include "protocol/hits/HitResponse.h"
#include "sandbox/player/Player.h"
#include "support/app/Journey.h"
#include "support/app/Keepsakes.h"
#include "support/app/Monkey.h"
#include "support/app/Promise.h"
#include "support/platform/Driver.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <thread>

namespace tramvik {

TEST(MonkeyJourney, RandomPlayBreaksNothing) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .popups = true});
    Monkey monkey(game, 1);
    // An exception counts as a failure and so ends the loop, which keeps the printed trail to the
    // steps that led there.
    for (int step = 0; step < 150 && !HasFailure(); ++step) {
        EXPECT_NO_THROW(monkey.Step()) << monkey.Trail();
    }
}

TEST(MonkeyJourney, ANewPlayerIsNeverStrandedInTheTutorials) {
    Journey game({.tutorials = true, .popups = true, .screen = {.frameSeconds = 1 / 12.0f}});
    Monkey monkey(game, 1);
    for (int step = 0; step < 250 && !HasFailure(); ++step) {
        EXPECT_NO_THROW(monkey.Step()) << monkey.Trail();
    }
}

TEST(MonkeyJourney, ASeedPlaysTheSameGameAgain) {
    // Each call builds its own game and monkey, so the two runs share nothing but the options and
    // the seed.
    const auto play = [] {
        Journey game(
            {.preset = ELikeABossPreset::PlayerLevel50, .popups = true, .screen = {.frameSeconds = 1 / 12.0f}});
        Monkey monkey(game, 2);
        for (int step = 0; step < 250; ++step) {
            monkey.Step();
        }
        return std::pair(monkey.Fingerprint(), monkey.Trail());
    };
    const auto first = play();
    EXPECT_EQ(play(), first);
}

TEST(MonkeyJourney, ToolsAreKeptForARunningEventOnly) {
    sandbox::SPlayer player;
    player.state.Currencies = {{ECurrency::MiniGameMiningPickaxe, 5}, {ECurrency::HardCurrency, 5}};
    // The empty second list stands for a player who has nothing left. The pickaxes are missing
    // too, but without an event they are not reported.
    EXPECT_EQ(FindLoss(FindKeepsakes(player, 0), {}, {}), "HardCurrency (0 of 5 left)");
    player.state.LiveEvents.LiveEventId = ELiveEvent::Halloween;
    EXPECT_EQ(FindLoss(FindKeepsakes(player, 0), {}, {}),
              "HardCurrency (0 of 5 left), MiniGameMiningPickaxe (0 of 5 left)");
}

TEST(MonkeyJourney, AHireIsNotLostOnceLessThanAnHourOfItIsLeft) {
    constexpr std::int64_t Start = 1'000'000;
    sandbox::SPlayer player;
    player.account.lastActionTime = Start;
    // The hire has 3605 seconds left at first and 3595 after the ten seconds below. Falling under
    // 3600 must not look like a loss, while removing the hire must.
    player.state.Dispatchers = {{.Id = EDispatcher::Jacob, .ExpirationTime = Start + 3605}};
    const Amounts before = FindKeepsakes(player, Start);
    player.account.lastActionTime += 10;
    EXPECT_EQ(FindLoss(before, FindKeepsakes(player, Start), {}), "");
    player.state.Dispatchers.clear();
    // The amount kept is the end time itself: 1'000'000 + 3605 = 1'003'605.
    EXPECT_EQ(FindLoss(before, FindKeepsakes(player, Start), {}), "end of Jacob (0 of 1003605 left)");
}

TEST(MonkeyJourney, ABonusCountsOnTopOfTheAmountOnItsCard) {
    const std::pair<const char*, const char*> Cards[] = {{"+24", "x120"}, {"+3", "x12"}};
    Driver game([&](GameObject& screen) {
        const auto row = kit::Node(screen).Row("Cards", theme::Gap);
        for (const auto& [bonus, amount] : Cards) {
            const auto card = row.Column("Card", theme::Gap);
            kit::Badge(card, "Sticker", theme::Danger, kit::Literal(bonus));
            card.Label("Amount", theme::Body, kit::Literal(amount));
        }
    });
    // Each card adds its own sum, 24 + 120 = 144 and 3 + 12 = 15. Numbers from different cards are
    // not added, so there is no 36.
    EXPECT_THAT(NumbersInSightOf(game.Find("Cards")), testing::UnorderedElementsAre(3, 12, 15, 24, 120, 144));
}

TEST(MonkeyJourney, PartsForVehiclesMayBeShownAsOneSum) {
    const Promise promise{.numbers = {24}};
    const Amounts none{{"Coal", 0}, {"None", 0}, {"PlaneEngine1", 0}, {"TruckWheel1", 0}};
    // 10 and 14 make the promised 24, as both are vehicle parts. Coal may not fill such a sum, so
    // the same numbers fail below.
    EXPECT_EQ(promise.FindBreach(none, {{"Coal", 0}, {"None", 0}, {"PlaneEngine1", 10}, {"TruckWheel1", 14}}), "");
    EXPECT_EQ(promise.FindBreach(none, {{"Coal", 14}, {"None", 0}, {"PlaneEngine1", 10}, {"TruckWheel1", 0}}),
              "it gave 14 of Coal, which stood nowhere");
}

TEST(MonkeyJourney, AnAnswerThatWasLetGoIsNotHeldAgain) {
    SlowServer pace;
    // The answer is never due by itself, so only Hurry can let it go.
    pace.answerSeconds = SlowServer::Never;
    auto answer = std::make_shared<CHitResponseBase>(EErrorState::Ok);
    // Declared last, so the thread is joined before the answer and the pace it uses are destroyed.
    const std::jthread server([&] { pace.HoldBack(answer); });
    while (!pace.IsHolding()) {
        std::this_thread::yield();
    }

    // The thread may not have woken up yet when the next check runs, so the hold has to end with
    // this call and not with the thread.
    pace.Hurry();

    EXPECT_FALSE(pace.IsHolding());
}

} // namespace tramvik
