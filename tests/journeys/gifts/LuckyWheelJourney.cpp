#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticLuckyWheel.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "menus/luckywheel/MenuLuckyWheel.h"
#include "menus/luckywheel/MenuLuckyWheelRewardBase.h"
#include "platform/base/Digest.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/render/Display.h"
#include "platform/text/Label.h"
#include "playerdata/luckywheel/PlayerDataLuckyWheelManager.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include "ui/widgets/prices/ValueFormatter.h"
#include <gtest/gtest.h>

namespace tramvik {

namespace {

const CPlayerDataLuckyWheelManager& Wheel(Journey& game) {
    return *game.Managers().LuckyWheel;
}

const CConfigLuckyWheelReward& PrizeOf(const CConfigLuckyWheelPreset& wheel, int spin) {
    int index = 0;
    return wheel.GetReward(spin, index);
}

/// Gives today's wheel a boost on its first spin and coins on its second.
void ArrangeBoostThenCoins(Journey& game) {
    const int spins = Wheel(game).MaxDailySpins();
    int seed = 1;
    const auto isWanted = [&] {
        const auto wheel = CConfigStatic::LuckyWheel().GenerateWheel({.Seed = seed, .MaxDailySpins = spins});
        return PrizeOf(wheel, 0).Type == ELuckyWheelRewardType::Boost &&
               PrizeOf(wheel, 1).Currency == ECurrency::SoftCurrency;
    };
    while (!isWanted()) {
        ++seed;
    }
    Rearrange(game, [seed](sandbox::SPlayer& player) { player.state.LuckyWheel = {.Seed = seed}; });
}

std::string PrizeUnderPointer(Journey& game) {
    for (const auto* prize : game.Find("LuckyWheel").FindAllInChildren<CMenuLuckyWheelRewardBase>()) {
        const float angle = prize->GetTransform().EulerAngles().z;
        if (CanvasGroup::AlphaOf(prize->Object()) > 0 &&
            std::min(angle, 360 - angle) < CMenuLuckyWheel::SegmentAngle / 2) {
            return kit::Node(prize->Object())["Amount"].Get<Label>().Text();
        }
    }
    return "nothing";
}

/// After a tap on the spin button. Fails unless the wheel stops on what it pays.
void FollowSpin(Journey& game) {
    const int spin = Wheel(game).ExecutedSpins();
    const CConfigLuckyWheelReward& prize = PrizeOf(Wheel(game).Wheel(), spin);
    const int before = game.Balance(prize.Currency);
    game.WaitUntil([&] { return Wheel(game).ExecutedSpins() > spin; }, "the claim");
    const int won = prize.Currency == ECurrency::None ? prize.Value : game.Balance(prize.Currency) - before;
    EXPECT_EQ(PrizeUnderPointer(game), Format("x{0}", won)) << "spin " << spin;

    const auto& menu = game.Find("LuckyWheel").Get<CMenuLuckyWheel>();
    game.WaitUntil([&] { return !menu.IsProcessing(); }, "the next prize");
    game.Settle();
}

} // namespace

TEST(LuckyWheelJourney, SpinsAreFreeThenCostAVideoOrAToken) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    ArrangeBoostThenCoins(game);
    game.Tap("LuckyWheelTrayIcon");
    game.Shot("lucky-wheel");
    game.Tap("Spin/Free");
    FollowSpin(game);

    DeclineVideo(game, "Spin/Paid");
    EXPECT_EQ(Wheel(game).ExecutedSpins(), 1);
    game.Tap("Spin/Paid");
    game.WaitFor("SandboxAd");
    game.WaitUntil([&] { return !game.Sees("SandboxAd"); }, "the end of the video");
    FollowSpin(game);
    game.Tap("LuckyWheel/Close");

    // Its progress must be the same on both sides, though it begins while the wheel is turning.
    const CChallengeDto challenge{.Id = EChallengeId::WatchAd,
                                  .Type = EChallengeType::Daily,
                                  .Guid = "Ads",
                                  .TargetProgressPoints = 2,
                                  .UnlockTime = CServerHits::Current().ServerTime->EpochTime + 60};
    Rearrange(game, [&](sandbox::SPlayer& player) {
        Give(player, {ECurrency::SkipItToken, 1});
        player.state.Challenges.ActiveChallenges = {challenge};
    });
    game.Restart();
    game.Tap("LuckyWheelTrayIcon");
    PassTimeUntil(game, challenge.UnlockTime - 2);
    game.Tap("Spin/Paid");
    FollowSpin(game);
    EXPECT_EQ(Wheel(game).ExecutedSpins(), 3);
    game.Press(Key::Escape);
    ReconnectAndCompare(game);
}

TEST(LuckyWheelJourney, LongFramesStopOnTheRightPrizeUntilTheDayIsUsedUp) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::SkipItToken, 50}); },
                  .screen = {.frameSeconds = 0.33f}});
    ArrangeBoostThenCoins(game);
    game.Tap("LuckyWheelTrayIcon");
    game.Tap("Spin/Free");
    FollowSpin(game);
    while (!Wheel(game).AllDailySpinsExecuted()) {
        game.Tap("Spin/Paid");
        FollowSpin(game);
    }
    EXPECT_TRUE(game.Sees("Spin/Depleted"));
    game.Tap("Spin");
    EXPECT_EQ(Wheel(game).ExecutedSpins(), Wheel(game).MaxDailySpins());
    game.Shot("lucky-wheel-used-up");
    game.Tap("LuckyWheel/Close");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("LuckyWheelTrayIcon"));

    PassTimeUntil(game, CServerHits::Current().ServerTime->DayRefreshTime + 1);
    game.Tap("LuckyWheelTrayIcon");
    game.Tap("Spin/Free");
    FollowSpin(game);
    ReconnectAndCompare(game);
}

TEST(LuckyWheelJourney, WithoutAGpuTheWheelThatWaitsLeavesEverySecondFrameAsItIs) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .screen = {.drawing = true, .frameSeconds = 1 / 60.f}});
    if (Display::HasGpu()) {
        GTEST_SKIP() << "This machine has a GPU";
    }
    game.Tap("LuckyWheelTrayIcon");
    game.Wait(1);
    const GameObject& menu = game.Find("LuckyWheel");
    const auto look = [&menu] {
        Digest digest;
        for (const RectTransform* part : menu.FindAllInChildren<RectTransform>()) {
            digest.Add(part->LocalToWorld());
            digest.Add(CanvasGroup::AlphaOf(part->Object()));
        }
        return digest.Value();
    };
    int changes = 0;
    for (int frame = 0; frame < 20; ++frame) {
        const std::uint64_t before = look();
        game.Wait(1 / 60.f);
        changes += look() != before ? 1 : 0;
    }
    EXPECT_EQ(changes, 10);
}

TEST(LuckyWheelJourney, APaidSpinPaysThoughTheGameIsLeftBeforeTheWheelStops) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Tap("LuckyWheelTrayIcon");
    game.Tap("Spin/Free");
    FollowSpin(game);
    game.Tap("Spin/Paid");
    game.WaitFor("SandboxAd");
    game.WaitUntil([&] { return !game.Sees("SandboxAd"); }, "the end of the video");
    game.Wait(1);
    EXPECT_EQ(game.Server().Player().state.LuckyWheel.ExecutedSpins, 1);

    game.Restart();

    EXPECT_EQ(Wheel(game).ExecutedSpins(), 2);
}

} // namespace tramvik
