#include "city/waste/WasteContainerObject.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "engine/localisation/Tr.h"
#include "platform/scene/GameObject.h"
#include "playerdata/account/PlayerDataRefreshUserManager.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/waste/PlayerDataWasteContainersManager.h"
#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

JourneyOptions WithoutSkipIts() {
    return {.preset = ELikeABossPreset::PlayerLevel19,
            .arrange = [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SkipItToken, 0}); }};
}

void ShowContainer(Journey& game) {
    game.Get<CMenuManagerGlobal>().OpenContainerMenu(CWasteContainerObject::Build(GameObject::Create("Bin")));
    game.Wait(3);
    game.Shot("container-offer");
}

void WatchForContainer(Journey& game) {
    ShowContainer(game);
    game.Tap(game.MiddleOf("Container/Watch"));
}

int ClaimedContainers(Journey& game) {
    return game.Managers().WasteContainers->ContainersClaimedOrDiscarded;
}

void PickABox(Journey& game) {
    WatchForContainer(game);
    game.WaitUntil([&] { return game.CanTap("Choice2/Box"); }, "the boxes");
    game.Wait(1);
    game.Press(Key::Escape);
    game.Tap(game.MiddleOf("Choice2/Box"));
    game.Wait(1.7f);
}

TEST(ContainerJourney, AContainerIsOpenedAndPaysOnce) {
    Journey game(WithoutSkipIts());
    PickABox(game);
    game.Shot("container-reveal");
    game.Wait(4);
    EXPECT_FALSE(game.Sees("Container/Stage"));
    EXPECT_EQ(ClaimedContainers(game), 1);
    ReconnectAndCompare(game);
}

TEST(ContainerJourney, OnlyASeasonedPlayerCanHurryABoxThatIsShaking) {
    for (const auto preset : {ELikeABossPreset::PlayerLevel50, ELikeABossPreset::PlayerLevel75}) {
        Journey game(preset);
        WatchForContainer(game);
        game.WaitUntil([&] { return game.CanTap("Choice2/Box"); }, "the boxes");
        const Vec2 box = game.MiddleOf("Choice2/Box");
        game.Tap(box);
        game.Tap(box);
        game.Wait(1.5f);
        EXPECT_EQ(ClaimedContainers(game), preset == ELikeABossPreset::PlayerLevel75 ? 1 : 0);
        game.Wait(3);
    }
}

TEST(ContainerJourney, OneOnTheWorldMapIsGivenUpAndASecondTapMeanwhileIsIgnored) {
    Journey game(ELikeABossPreset::PlayerLevel50);
    game.Enter(EGameMode::World);
    CWasteSpawnerControllerMain& waste = game.Get<CWasteSpawnerControllerMain>();
    const auto find = [&] { return waste.TryGetActiveWasteObjectPosition(false, true, EContinent::None); };
    game.WaitUntil([&] { return find().has_value(); }, "a container on the map", 120);
    auto& container = static_cast<CWasteContainerObject&>(*find()->WasteObject);

    EXPECT_TRUE(waste.TryOpenContainerMenu(container));
    EXPECT_FALSE(waste.TryOpenContainerMenu(CWasteContainerObject::Build(GameObject::Create("Another"))));
    game.Tap("Container/GiveUp");
    game.Wait(3);

    EXPECT_FALSE(container.Object().IsActiveSelf());
    EXPECT_EQ(ClaimedContainers(game), 1);
    game.Tap("VehiclesHud");
    ReconnectAndCompare(game);
}

TEST(ContainerJourney, OneThatIsLeftOrPaidForAsTheDayEndsIsCountedLikeTheRest) {
    for (const bool atMidnight : {false, true}) {
        Journey game(ELikeABossPreset::PlayerLevel19);
        game.Enter(EGameMode::World);
        CWasteSpawnerControllerMain& waste = game.Get<CWasteSpawnerControllerMain>();
        const auto find = [&] { return waste.TryGetActiveWasteObjectPosition(false, true, EContinent::None); };
        game.WaitUntil([&] { return find() && find()->WasteObject; }, "a container on the map", 120);
        ASSERT_TRUE(waste.TryOpenContainerMenu(static_cast<CWasteContainerObject&>(*find()->WasteObject)));
        if (atMidnight) {
            PassTimeUntil(game, CServerHits::Current().ServerTime->DayRefreshTime - 1);
            game.Tap(game.MiddleOf("Container/Watch"));
            game.Skip(1);
            game.Wait(6);
            EXPECT_EQ(ClaimedContainers(game), 1);
        } else {
            game.Wait(2);
            game.Press(Key::Escape);
            game.Wait(2);
        }
        EXPECT_EQ(game.Managers().WasteContainers->ContainersActive,
                  waste.GetObjects(EGameMode::City, EContinent::None, false) +
                      waste.GetObjects(EGameMode::World, EContinent::None, false));
        ReconnectAndCompare(game);
    }
}

TEST(ContainerJourney, TheEndOfTheDayDuringTheRevealDoesNotClaimAgain) {
    Journey game(WithoutSkipIts());
    PickABox(game);
    game.Managers().RefreshUser->OnNewDataLoadStart.Invoke();
    game.Wait(4);
    EXPECT_EQ(ClaimedContainers(game), 1);
    ReconnectAndCompare(game);
}

TEST(ContainerJourney, AVideoThatEndsWhileTheNewDayIsAwaitedPaysFromItsContainers) {
    Journey game(WithoutSkipIts());
    ShowContainer(game);
    game.Settle();
    game.Server().Arrange([](sandbox::SPlayer& player) { player.state.DayRefreshTime = 0; });
    game.ServerPace().answerSeconds = 19;
    game.Tap(game.MiddleOf("Container/Watch"));
    // Before the video begins.
    CServerTime& clock = *CServerHits::Current().ServerTime;
    clock.DayRefreshTime = clock.EpochTime;
    game.WaitUntil([&] { return ClaimedContainers(game) == 1; }, "the reward", 60);
    game.ServerPace().answerSeconds = 0;
    ReconnectAndCompare(game);
}

TEST(ContainerJourney, MidnightPaysABoxThatIsWaitingToBePickedButNotAnOfferThatWasOnlyLookedAt) {
    for (const bool watches : {true, false}) {
        Journey game(WithoutSkipIts());
        const int before = game.Managers().Progress->ClaimedContainersCount();
        ShowContainer(game);
        if (watches) {
            game.Tap(game.MiddleOf("Container/Watch"));
            game.WaitUntil([&] { return game.CanTap("Choice2/Box"); }, "the boxes");
        }
        PassTime(game, 86400);
        game.Wait(3);
        EXPECT_FALSE(game.Sees("Container/Stage"));
        ReconnectAndCompare(game);
        EXPECT_EQ(game.Managers().Progress->ClaimedContainersCount(), before + (watches ? 1 : 0));
    }
}

TEST(ContainerJourney, ASkipItIsNotLostWhenAnotherMenuTakesOver) {
    for (const float secondsAfterTap : {0.0f, 1.5f}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                      .arrange = [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SkipItToken, 3}); }});
        WatchForContainer(game);
        game.Wait(secondsAfterTap);
        game.Get<CMenuManagerGlobal>().CloseAllMenus();
        game.Wait(2);

        EXPECT_EQ(ClaimedContainers(game), 1);
        EXPECT_EQ(game.Balance(ECurrency::SkipItToken), 2);
        ReconnectAndCompare(game);
    }
}

TEST(ContainerJourney, ASkipItCountsForAChallengeThatBeginsBeforeTheBoxIsPicked) {
    const std::int64_t begin = JourneyOptions().date.UnixSeconds() + 3600;
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [=](sandbox::SPlayer& player) {
                      Give(player, SCurrency{ECurrency::SkipItToken, 3});
                      player.state.Challenges.ActiveChallenges = {{.Id = EChallengeId::WatchAd,
                                                                   .Type = EChallengeType::Daily,
                                                                   .Guid = "Ads",
                                                                   .TargetProgressPoints = 5,
                                                                   .UnlockTime = begin}};
                  }});
    ShowContainer(game);
    PassTimeUntil(game, begin - 2);
    game.Tap(game.MiddleOf("Container/Watch"));
    game.WaitUntil([&] { return game.CanTap("Choice2/Box"); }, "the boxes");
    PassTimeUntil(game, begin + 2);
    game.Tap(game.MiddleOf("Choice2/Box"));
    game.Wait(6);
    game.Settle();
    EXPECT_EQ(game.Managers().Challenges->GetChallenge("Ads")->Data->ProgressPoints.LocalValue, 1);
}

TEST(ContainerJourney, AWatchedVideoIsSettledBeforeTheShopCanSellATokenForIt) {
    Journey game(WithoutSkipIts());
    WatchForContainer(game);
    game.WaitUntil([&] { return game.CanTap("Choice2/Box"); }, "the boxes");

    game.Tap("ShopHud");
    game.Wait(1);

    EXPECT_EQ(ClaimedContainers(game), 1);
    game.Press(Key::Escape);
    game.Tap("BuildHud");
    ReconnectAndCompare(game);
}

TEST(ContainerJourney, AWatchedVideoPaysThoughTheGameIsLeftBeforeTheReveal) {
    Journey game(WithoutSkipIts());
    WatchForContainer(game);
    game.WaitUntil([&] { return game.CanTap("Choice2/Box"); }, "the boxes");
    const int before = game.Managers().Progress->ClaimedContainersCount();

    game.Restart();

    EXPECT_EQ(game.Managers().Progress->ClaimedContainersCount(), before + 1);
}

TEST(ContainerJourney, AWatchedVideoPaysThoughAWeekendOrInactivityRestartsTheGameBeforeTheReveal) {
    for (const bool atWeekend : {true, false}) {
        JourneyOptions options = WithoutSkipIts();
        options.preset = ELikeABossPreset::PlayerLevel50;
        options.date = {2026, 3, 6, 23};
        options.inactivityReload = !atWeekend;
        Journey game(options);
        const int before = game.Managers().Progress->ClaimedContainersCount();
        WatchForContainer(game);
        game.WaitUntil([&] { return game.CanTap("Choice2/Box"); }, "the boxes");

        game.Skip(atWeekend ? 3600 : 905);
        game.Tap(atWeekend ? Tr("Server.Dialog.Button.RestartGame") : "Confirm");
        game.Wait(1);
        game.WaitUntilInGame();

        EXPECT_EQ(game.Managers().Progress->ClaimedContainersCount(), before + 1);
    }
}

TEST(ContainerJourney, AFailedVideoBringsTheOfferBackAndLetsTheDataBeCheckedAgain) {
    Journey game(WithoutSkipIts());
    game.Services().ads->fails = true;
    WatchForContainer(game);
    game.Wait(8);
    EXPECT_TRUE(game.CanTap("Container/GiveUp"));
    EXPECT_FALSE(CServerHits::Client().IsPlayerValidationBlocked());
    game.Press(Key::Escape);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Container/Stage"));
    EXPECT_EQ(ClaimedContainers(game), 0);
}

} // namespace
} // namespace tramvik
