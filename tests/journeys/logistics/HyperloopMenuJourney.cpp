#include "city/structures/HyperloopController.h"
#include "config/logistics/ConfigStaticHyperloop.h"
#include "core/assets/Looks.h"
#include "core/assets/ids/ImageSize.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/settings/KalvexTimeSpanTramvik.h"
#include "core/settings/SettingsData.h"
#include "engine/localisation/Tr.h"
#include "navigation/GoToController.h"
#include "platform/animation/Animator.h"
#include "platform/canvas/Image.h"
#include "platform/render/Screen.h"
#include "platform/scene/Application.h"
#include "playerdata/hyperloop/PlayerDataHyperloop.h"
#include "playerdata/hyperloop/PlayerDataHyperloopManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/RewardId.h"
#include "protocol/logistics/HyperloopDto.h"
#include "protocol/logistics/HyperloopHits.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "sandbox/Sandbox.h"
#include "sandbox/services/DeviceStandIns.h"
#include "services/notifications/NotificationsZT.h"
#include "support/app/Economy.h"
#include "support/app/GameStage.h"
#include "support/app/Journey.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/widgets/effects/AnimaRenderer.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr SMaterial ShortCoal{EMaterialId::Coal, 120};
constexpr SMaterial OrderedCoal{EMaterialId::Coal, 200};
constexpr SMaterial OrderedOre{EMaterialId::IronOre, 30};
constexpr SCurrency RunBonus{ECurrency::HardKey, 12};

/// The first order lacks 80 coal and pays a bonus; the second pays none.
JourneyOptions WithAnOrderShortOfCoal() {
    return {.preset = ELikeABossPreset::Test_PlayerLevel30, .arrange = [](sandbox::SPlayer& player) {
                CHyperloopDto& hyperloop = player.state.Hyperloop;
                hyperloop.CurrentRequirement->TaskOrder = 5;
                hyperloop.CurrentRequirement->Materials = {OrderedCoal, OrderedOre};
                hyperloop.CurrentRequirement->Reward->Currencies = {RunBonus};
                hyperloop.NextRequirement->TaskOrder = 6;
                hyperloop.NextRequirement->Reward->Currencies = {};
                player.state.Materials.clear();
                Give(player, ShortCoal);
                Give(player, OrderedOre);
                Give(player, {ECurrency::HardCurrency, 10'000});
            }};
}

void GoToHyperloop(Journey& game) {
    game.Get<CGoToController>().DoAction(
        std::make_shared<CGoToBuilding>()->SetGoToSpecial(CGoToBuilding::EBuildingFlag::Hyperloop));
    game.WaitFor("Hyperloop/Send");
    game.Wait(1);
}

CPlayerDataHyperloopManager& Hyperloop(Journey& game) {
    return *game.Managers().Hyperloop;
}

std::string StationClip(Journey& game) {
    return std::string(game.Get<CHyperloopController>().AnimationController->Object().Get<Animator>().Current(0).name);
}

bool IsPodAtThePlatform(Journey& game) {
    const GameObject& station = game.Get<CHyperloopController>().AnimationController->Object();
    return station.FindChild("Pod")->GetTransform().LocalPosition().x < 1;
}

void WaitForTheDoors(Journey& game) {
    game.WaitUntil([&] { return !game.Sees("Hyperloop/Send"); }, "the menu to close itself", 2);
}

TEST(HyperloopMenu, TheTrainIsCalledFilledAndSentAndTheNextOrderIsDiscarded) {
    Journey game(WithAnOrderShortOfCoal());
    GoToHyperloop(game);
    ASSERT_EQ(Hyperloop(game).CurrentState(), EHyperloopState::CanBeLoaded);
    EXPECT_TRUE(game.Sees("HintArrow"));
    EXPECT_EQ(game.Text("Bay1/Amount/Text"), "120 / 200");
    EXPECT_TRUE(game.Sees("Bay2/Done"));
    EXPECT_FALSE(game.Sees("Bay3/Slot"));
    EXPECT_TRUE(game.Sees("Rewards/Bonus"));
    const SMaterial prize = Hyperloop(game).CurrentRequirements().Rewards.Materials.front();
    const auto showsPrize = [&] {
        return game.Find("Rewards/Slot/Icon").Get<Image>().GetSprite() == SpriteOf(prize.Id, EImageSize::L_or_Xl);
    };
    EXPECT_FALSE(showsPrize());
    game.Tap("Hyperloop/Send");
    game.WaitFor(Tr("HyperloopMenu.NotFullyLoaded"));
    game.Wait(3);
    game.Shot("hyperloop-loading");
    game.Tap("Hyperloop/Close");
    game.Wait(3);
    EXPECT_EQ(StationClip(game), "HyperLoop_Arrive");
    EXPECT_TRUE(IsPodAtThePlatform(game));
    game.Shot("hyperloop-arrived");

    game.Tap("HyperloopTag/Content");
    game.Tap("Bay1/Slot");
    game.Tap("NeedMore/Pay");
    game.WaitFor("Bay1/Done");
    game.WaitUntil(showsPrize, "the question mark to give way");
    game.Shot("hyperloop-loaded");
    const int keys = game.Balance(RunBonus.Id);
    game.Tap("Hyperloop/Send");
    game.Wait(0.4f);
    EXPECT_FALSE(game.CanTap("Hyperloop/Close"));
    WaitForTheDoors(game);
    EXPECT_EQ(StationClip(game), "HyperLoop__DepartureFull");
    EXPECT_EQ(game.Stock(EMaterialId::Coal), 0);
    EXPECT_EQ(game.Stock(prize.Id), prize.Value);
    EXPECT_EQ(game.Balance(RunBonus.Id), keys + RunBonus.Value);

    EXPECT_TRUE(IsPodAtThePlatform(game));
    game.Wait(4);
    EXPECT_FALSE(IsPodAtThePlatform(game));
    game.Tap("HyperloopTag/Content");
    game.WaitFor(Tr("HyperloopMenu.ExpectedOrder"));
    EXPECT_FALSE(game.Sees("Hyperloop/Discard"));
    game.Shot("hyperloop-away");
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Tap("Hyperloop/Send");
    game.WaitFor(Tr("HyperloopMenu.OrderOfCall"));
    game.Shot("hyperloop-call");
    game.Tap("Send/ConfirmPrice");
    game.WaitFor(Tr("HyperloopMenu.LeavesIn"));
    EXPECT_LT(game.Balance(ECurrency::HardCurrency), cash);
    game.Tap("Hyperloop/Discard");
    game.Tap("ConfirmDiscard");
    WaitForTheDoors(game);
    EXPECT_EQ(StationClip(game), "HyperLoop__DepartureEmpty");
    ReconnectAndCompare(game);
    EXPECT_EQ(Hyperloop(game).CurrentState(), EHyperloopState::Waiting);
    EXPECT_EQ(Hyperloop(game).CompletedHyperloops(), 1);

    // The game ends under the question for the next call, without an error.
    GoToHyperloop(game);
    game.Tap("Hyperloop/Send");
    game.WaitFor(Tr("HyperloopMenu.OrderOfCall"));
    game.Restart();
}

TEST(HyperloopMenu, AQuestionAboutADiscardGoesWithTheRunAndLeavesTheMenuWorking) {
    Journey game(WithAnOrderShortOfCoal());
    GoToHyperloop(game);
    game.Settle();
    PassTimeUntil(game, Hyperloop(game).ExpirationTime() - 20);
    game.Settle();
    GoToHyperloop(game);
    game.Tap("Hyperloop/Discard");
    game.Skip(20);
    game.WaitUntil([&] { return !Hyperloop(game).IsHyperloopInCity(); }, "the run to expire");
    WaitForTheDoors(game);
    EXPECT_FALSE(game.Sees("ConfirmDiscard"));

    GoToHyperloop(game);
    EXPECT_TRUE(game.Sees(Tr("HyperloopMenu.ArrivesIn")));
    EXPECT_TRUE(game.CanTap("Hyperloop/Send"));

    // The countdown calls the next train by itself.
    PassTimeUntil(game, Hyperloop(game).NextAvailableTime());
    game.WaitFor(Tr("HyperloopMenu.LeavesIn"));
    EXPECT_EQ(Hyperloop(game).CurrentRequirements().TaskOrder, 6);
    ReconnectAndCompare(game);
}

TEST(HyperloopMenu, DoorsThatCloseWhileAnotherSceneShowsCloseTheMenuOnTheWayBack) {
    Journey game(WithAnOrderShortOfCoal());
    GoToHyperloop(game);
    game.Enter(EGameMode::CrateOpening,
               std::make_shared<CGameModeDataCrateOpening>(ERewardId::ScrewBox, ERegion::Region1, SCurrency(),
                                                           Action<ERegion>(), true));
    Hyperloop(game).RequestFinishHyperloop({}, false);
    game.Wait(2);

    game.Enter(EGameMode::City);
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Hyperloop/Send"));
    EXPECT_TRUE(game.CanTap("ContractsHud"));
}

TEST(HyperloopMenu, ARunWithoutABonusDoesNotShowTheLastOnes) {
    Journey game(WithAnOrderShortOfCoal());
    GoToHyperloop(game);
    game.Tap("Hyperloop/Discard");
    game.Tap("ConfirmDiscard");
    WaitForTheDoors(game);
    game.Settle();
    // Waiting for it would lose the arranged order, and the one after that is drawn by chance.
    Hyperloop(game).RequestActivateHyperloop(true);
    game.Settle();

    GoToHyperloop(game);
    ASSERT_TRUE(Hyperloop(game).IsHyperloopInCity());
    EXPECT_TRUE(game.Sees("Bay3/Slot"));
    EXPECT_FALSE(game.Sees("Rewards/Bonus"));
}

TEST(HyperloopMenu, AnOrderAndRewardsBeyondTheUsualNumberFitInToo) {
    JourneyOptions options = WithAnOrderShortOfCoal();
    const auto arrangeUsual = options.arrange;
    options.arrange = [arrangeUsual](sandbox::SPlayer& player) {
        arrangeUsual(player);
        CHyperloopRequirementDto& order = *player.state.Hyperloop.CurrentRequirement;
        order.Materials = {OrderedOre, {EMaterialId::Steel, 20}, {EMaterialId::Mail, 20}, OrderedCoal};
        while (order.Reward->Materials.size() < 4) {
            order.Reward->Materials.push_back({EMaterialId::Coal, 10});
        }
    };
    Journey game(options);
    GoToHyperloop(game);
    EXPECT_EQ(game.Text("Bay4/Amount/Text"), "120 / 200");
    game.Shot("hyperloop-four");
    game.Tap("Bay4/Slot");
    game.WaitFor("NeedMore/Pay");

    Rearrange(game, [](sandbox::SPlayer& player) {
        CHyperloopDto& hyperloop = player.state.Hyperloop;
        hyperloop.NextRequirement->Materials = hyperloop.CurrentRequirement->Materials;
        hyperloop.ExpirationTime = 0;
        hyperloop.NextAvailableTime = CBaseGameShortcut::EpochTime() + 3600;
    });
    GoToHyperloop(game);
    EXPECT_TRUE(game.Sees("Bay4/Slot")) << "the order that will come is announced";
}

TEST(HyperloopMenu, AWeekendThatShortensTheWaitSaysSoOnTheDiscardButton) {
    JourneyOptions options = WithAnOrderShortOfCoal();
    options.date = {2026, 3, 7, 12};
    Journey game(options);
    const std::int64_t wait = Hyperloop(game).GetHyperloopCooldownDuration().Cooldown;
    ASSERT_TRUE(Hyperloop(game).GetHyperloopCooldownDuration().IsReduced);
    GoToHyperloop(game);
    EXPECT_EQ(game.Text("Discard/WeekendBonus/Text"), CKalvexTimeSpanTramvik::GetDurationNoTrailingZeros(wait));
    game.Shot("hyperloop-weekend");

    game.Managers().Materials->RequestBuyMaterialForHc(EMaterialId::Coal, 80, nullptr, false, true, nullptr);
    game.WaitFor("Bay1/Done");
    EXPECT_FALSE(game.Sees("Discard/WeekendBonus"));
}

TEST(HyperloopMenu, AWeekendNeverKeepsTheTrainAwayForLongerThanUsual) {
    constexpr std::int64_t Hour = 3600;
    JourneyOptions options = WithAnOrderShortOfCoal();
    options.date = {2026, 3, 7, 6};
    Journey game(options);
    GoToHyperloop(game);
    const std::int64_t usual = Hyperloop(game).ExpirationTime() + CConfigStaticHyperloop::HyperloopCooldownInSecs;
    game.Tap("Hyperloop/Close");
    PassTime(game, 11 * Hour);
    GoToHyperloop(game);
    EXPECT_FALSE(game.Sees("Discard/WeekendBonus"));
    game.Tap("Hyperloop/Discard");
    game.WaitFor(Tr("Dialog.Hyperloop.Wait", "2h 59m"));
    game.Shot("hyperloop-discard");
    game.Tap("ConfirmDiscard");
    WaitForTheDoors(game);
    EXPECT_EQ(Hyperloop(game).NextAvailableTime(), usual);
    ReconnectAndCompare(game);

    PassTimeUntil(game, usual + 2);
    EXPECT_EQ(Hyperloop(game).CurrentState(), EHyperloopState::ReadyToActivate);
}

TEST(HyperloopMenu, AWeekendThatBringsTheTrainBackSoonerIsAlsoToldSooner) {
    JourneyOptions options = WithAnOrderShortOfCoal();
    options.date = {2026, 3, 6, 21};
    Journey game(options);
    CBaseGameShortcut::SettingsNotifications().SetNotificationsEnabled(true);
    GoToHyperloop(game);
    Hyperloop(game).RequestFinishHyperloop({}, false);
    const std::int64_t usual = Hyperloop(game).NextAvailableTime();
    game.Settle();
    game.Skip(6 * 3600);
    game.Restart();
    ASSERT_LT(Hyperloop(game).NextAvailableTime(), usual);

    CBaseGame::Instance().TryPermitNotifications();
    game.Wait(0.5f);
    Application::SetFocused(false);
    const auto& scheduled = game.Services().notifications->scheduled;
    EXPECT_NEAR(scheduled.At(ToUnderlying(ENotificationType::HyperloopArrived)).FireTime.UnixSeconds(),
                Hyperloop(game).NextAvailableTime(), 1);
    Application::SetFocused(true);
}

TEST(HyperloopMenu, TheServerSaysWhenTheTrainIsBack) {
    constexpr int Later = 600;
    Journey game(WithAnOrderShortOfCoal());
    GoToHyperloop(game);
    game.Settle();
    const std::int64_t expected =
        Hyperloop(game).ExpirationTime() + CConfigStaticHyperloop::HyperloopCooldownInSecs + Later;
    game.Server().InterceptAnswers([](std::shared_ptr<CHitResponseBase>& answer) {
        if (auto* sent = dynamic_cast<CHitClaimHyperloopResponse*>(answer.get())) {
            sent->HyperloopData->NextAvailableTime += Later;
        }
    });
    game.Tap("Hyperloop/Discard");
    game.Tap("ConfirmDiscard");
    WaitForTheDoors(game);
    game.Settle();
    EXPECT_EQ(Hyperloop(game).NextAvailableTime(), expected);
    PassTimeUntil(game, expected - 60);
    EXPECT_EQ(Hyperloop(game).CurrentState(), EHyperloopState::Waiting);
}

TEST(HyperloopMenu, ALateAnswerLeavesTheWaitOfALaterDiscardAlone) {
    Journey game(WithAnOrderShortOfCoal());
    GoToHyperloop(game);
    PassTime(game, 3600);
    game.Reconnect();
    const auto discard = [&] { Hyperloop(game).RequestFinishHyperloop({}, false); };
    const auto callAtOnce = [&] { Hyperloop(game).RequestActivateHyperloop(true, nullptr); };

    game.ServerPace().answerSeconds = 4;
    discard();
    callAtOnce();
    discard();
    const std::int64_t wait = Hyperloop(game).NextAvailableTime();
    game.Wait(5);
    EXPECT_EQ(Hyperloop(game).NextAvailableTime(), wait);
    callAtOnce();

    game.ServerPace().answerSeconds = 0;
    ReconnectAndCompare(game);
}

TEST(HyperloopMenu, TheFirstOpeningAfterTheUnlockShowsTheOrderThatTheAnswerBrings) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel15, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.Level = 18;
                      player.state.Progress.LastSeenLevel = 17;
                  }});
    game.Managers().Progress->RequestClaimLevel(ERegion::Region2, 18);
    game.Settle();
    GoToHyperloop(game);
    EXPECT_TRUE(game.Sees(Tr("HyperloopMenu.LeavesIn")));
    EXPECT_TRUE(game.Sees("Bay3/Amount"));
    game.Tap("Hyperloop/Close");
    game.Wait(1);
    EXPECT_EQ(StationClip(game), "HyperLoop_Arrive");
    ReconnectAndCompare(game);
}

TEST(HyperloopMenu, ItFitsEveryScreenAndKeepsTheAdvisorForWideOnes) {
    struct SCase {
        Int2 screen;
        bool hasAdvisor;
        float rewardsWidth;
        float notch = 0;
    };
    Journey game(WithAnOrderShortOfCoal());
    for (const SCase& each : {SCase{{1680, 720}, true, 928}, {{960, 720}, false, 928}, {{960, 720}, false, 770, 70}}) {
        Screen::SetSafeInsets(each.notch, 0, 0, 0);
        game.Resize(each.screen);
        GoToHyperloop(game);
        EXPECT_EQ(game.Get<CAnimaRenderer>().GetRenderTexture() != nullptr, each.hasAdvisor);
        EXPECT_EQ(RectOf(game.Find("Rewards/Window")).Width(), each.rewardsWidth);
        game.Shot(Format("hyperloop-{0}", static_cast<float>(each.screen.x) - each.notch));
        game.Tap("Hyperloop/Close");
    }
}

} // namespace

} // namespace tramvik
