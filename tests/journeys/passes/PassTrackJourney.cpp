#include "TrackHost.h"
#include "engine/localisation/Tr.h"
#include "menus/passes/menu/TransportPassMenu.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "services/store/InAppPurchases.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// A player at tier 5 of the transport pass, whose first free rewards are of every kind.
class PassTrack : public testing::Test {
protected:
    static constexpr int Tokens = 1100;
    static constexpr int Cash = 500;

    PassTrack() {
        Rearrange(game, [](sandbox::SPlayer& player) {
            auto& track = *player.state.TransportPass.Data;
            // The building has the name that needs the most room.
            constexpr std::array Rewards{ERewardId::WinterEvent_Building2, ERewardId::VehicleBox,
                                         ERewardId::MicroGoldPack, ERewardId::MicroGoldPack, ERewardId::MicroGoldPack};
            for (size_t tier = 0; tier < Rewards.size(); ++tier) {
                track.FreeItems[tier].Rewards = {Rewards[tier]};
                track.FreeItems[tier].CanBeDoubled = tier == 4;
            }
            track.PremiumItems[0].Rewards = {ERewardId::TransportPassVehiclePrincess};
            track.PremiumItems[1].Rewards = {ERewardId::TransportPass_Building};
            Give(player, {ECurrency::TransportToken, Tokens});
            Give(player, {ECurrency::HardCurrency, Cash});
        });
        OpenTrack();
    }

    void OpenTrack() {
        game.Tap("PassRewards");
        game.Wait(1.5f);
    }

    CTransportPassRewardsContent& Track() {
        return *game.Get<CMenuManagerGlobal>()
                    .GetMenu<CTransportPassMenu>(EGlobalMenuId::TransportPass)
                    ->GetTabContent<CTransportPassRewardsContent>(0);
    }

    void ScrollTo(float position) {
        Track().ScrollTo(position);
        game.Wait(1);
    }

    /// As an answer does that was on its way when the crates' scene opened.
    void BeginNewSeason() {
        CTransportPassDto next = game.Server().Player().state.TransportPass;
        for (CTransportPassItemDto& row : next.Data->FreeItems) {
            row.Guid += " of the next season";
        }
        CPlayerDataTransportPassManager& pass = *game.Managers().TransportPass;
        pass.ReplaceData(next, pass.SeasonId() + 1);
    }

    void WaitUntilBack() {
        game.WaitUntil([&] { return game.Mode() == EGameMode::City && game.CanTap("Tier3/Free/Claim"); },
                       "the track again");
    }

    Journey game{ELikeABossPreset::Test_PlayerLevel30};
};

} // namespace

TEST_F(PassTrack, TicketsThatArriveDuringAVideoAreNotTakenForIt) {
    game.Tap("ShopHud");
    game.Tap("Shop/Tabs/SkipItsTab");
    game.Wait(1);
    const int tickets = game.Balance(ECurrency::SkipItToken);
    game.Tap("NormalSkipItTokensPack/Buy");
    game.Services().store->answerSeconds = 4;
    game.Tap("SandboxStore/Confirm");
    game.Tap("Shop/Close");
    game.Tap("Tier5/Free/ClaimDouble");
    game.WaitFor("SandboxAd");
    ASSERT_TRUE(CInAppPurchases::IsPaying());
    game.WaitUntil([&] { return !game.Sees("SandboxAd"); }, "the end of the video");
    game.WaitUntil([] { return !CInAppPurchases::IsPaying(); }, "the tickets");
    game.Wait(1);
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::SkipItToken), tickets + 30);
    ReconnectAndCompare(game);
}

TEST_F(PassTrack, RewardsOfEveryKindAreClaimed) {
    const int start = game.Balance(ECurrency::HardCurrency);
    game.Tap("Tier4/Free/Claim");
    game.Settle();
    const int gain = game.Balance(ECurrency::HardCurrency) - start;
    EXPECT_GT(gain, 0);
    game.Wait(1);
    game.Shot("track-claimed");
    EXPECT_FALSE(game.Sees("Tier4/Free/Claim"));

    DeclineVideo(game, "Tier5/Free/ClaimDouble");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), start + gain);
    WatchVideo(game, "Tier5/Free/ClaimDouble");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), start + 3 * gain);

    ScrollTo(0);
    const int stashed = game.Managers().City->UnseenStashedBuildings();
    game.Shot("track-start");
    game.Tap("Tier1/Free/Claim");
    game.Settle();
    EXPECT_EQ(game.Managers().City->UnseenStashedBuildings(), stashed + 1);
    game.Tap("Tier2/Free/Claim");
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    WaitUntilBack();

    ReconnectAndCompare(game);
    const PassItems& row = game.Managers().TransportPass->GetFreeRewards();
    for (const int tier : {0, 1, 3, 4}) {
        EXPECT_TRUE(row[tier]->IsClaimedFree) << tier;
    }
    EXPECT_TRUE(row[4]->IsClaimedAd);
    EXPECT_FALSE(row[2]->IsClaimedFree);
}

TEST_F(PassTrack, AVehicleIsNotHandedOverOnceANewSeasonHasBegun) {
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.TransportPass.Data->FreeItems[0].Rewards = {ERewardId::TransportPassVehiclePrincess};
    });
    OpenTrack();
    ScrollTo(0);
    const int vehicles = game.Managers().Vehicles->GetVehicleCount();
    game.Tap("Tier1/Free/Claim");
    game.Tap("SkipShowcase");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the vehicle");

    BeginNewSeason();
    game.Tap("ClaimReward");
    game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the way back");
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleCount(), vehicles);
}

TEST_F(PassTrack, AVehicleComesBeforeACrateThatArrivesWithIt) {
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.TransportPass.Data->FreeItems[0].Rewards = {ERewardId::TransportPassVehiclePrincess};
    });
    OpenTrack();
    ScrollTo(0);
    const auto serversVehicles = [&] { return game.Server().Player().state.Vehicles.Vehicles.size(); };
    const size_t before = serversVehicles();
    game.Tap("Tier1/Free/Claim");
    game.Tap("SkipShowcase");
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the vehicle");

    game.Server().Arrange([](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        sandbox::Queue(turn, {.reward = ERewardId::VehicleBox, .region = turn.Region()});
    });
    game.Tap("ClaimReward");
    game.Settle();
    EXPECT_EQ(serversVehicles(), before + 1);

    EXPECT_EQ(OpenAllThatWaits(game), 1);
    ReconnectAndCompare(game);
}

TEST_F(PassTrack, AnExtraRewardIsNotClaimedOnceANewSeasonHasBegun) {
    for (const ERewardId reward : {ERewardId::TransportPassVehiclePrincess, ERewardId::VehicleBox}) {
        SCOPED_TRACE(ToUnderlying(reward));
        Rearrange(game, [reward](sandbox::SPlayer& player) {
            player.state.TransportPass.Data->ExtraRewards[0] = reward;
            Give(player, {ECurrency::TransportToken, 250 * 34 + 1000});
        });
        OpenTrack();
        ScrollTo(1);
        const int vehicles = game.Managers().Vehicles->GetVehicleCount();
        game.Tap("ClaimExtra");
        const char* claim = reward == ERewardId::VehicleBox ? "OpenCrate" : "ClaimReward";
        if (reward != ERewardId::VehicleBox) {
            game.Tap("SkipShowcase");
        }
        game.WaitUntil([&] { return game.CanTap(claim); }, claim);
        BeginNewSeason();
        game.Tap(claim);
        game.WaitUntil([&] { return game.Mode() == EGameMode::City; }, "the way back");
        game.Settle();
        EXPECT_EQ(game.Managers().Vehicles->GetVehicleCount(), vehicles);
        EXPECT_EQ(game.Managers().TransportPass->GetClaimedExtraRewards(), 0);
        EXPECT_EQ(game.Server().Player().state.TransportPass.Data->ClaimedExtraRewardsCount, 0);
    }
}

TEST_F(PassTrack, LockedRewardsArePreviewed) {
    ScrollTo(0);
    EXPECT_TRUE(game.Sees("Tier1/Premium/Capacity/Icon")) << "A bare \"14/60\" reads as if 14 had been collected";
    EXPECT_FALSE(game.Sees("Tier2/Premium/Capacity"));
    game.Tap("Tier1/Premium");
    game.WaitFor("LeaveCrates");
    game.Wait(1);
    game.Shot("track-preview-vehicle");
    game.Tap("LeaveCrates");
    WaitUntilBack();

    game.Tap("Tier2/Premium");
    game.WaitFor("BuildingLive/Back");
    game.Tap("BuildingLive/Back");
    WaitUntilBack();
    EXPECT_FALSE(game.Managers().TransportPass->GetPremiumRewards()[0]->IsClaimedFree);
}

TEST_F(PassTrack, GoTosPointAtWhatCanBeClaimed) {
    CTransportPassRewardsContent& track = Track();
    track.ShowGoToOnRewards(0, {ERewardId::WinterEvent_Building2});
    game.Wait(1);
    EXPECT_TRUE(ArrowPointsAt(game, "Tier1/Free/Claim"));
    track.ShowGoToOnFirstAd();
    game.Wait(1);
    EXPECT_TRUE(ArrowPointsAt(game, "Tier5/Free/ClaimDouble"));
    game.Shot("track-go-to");

    track.ScrollTo(1);
    game.Wait(1);
    track.ShowGoToOnRewards();
    game.Wait(1);
    EXPECT_TRUE(ArrowPointsAt(game, "Tier1/Free/Claim")) << "It is out of sight";

    ScrollTo(1);
    game.Tap("TrainLeft");
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("Tier5/Free/Claim"));
    game.Tap("NextSpecial");
    game.Wait(1);
    EXPECT_TRUE(game.CanTap("Tier10/Premium/Tile"));
}

TEST_F(PassTrack, GoTosPointAtAnExtraRewardOnceTheTrackIsEmpty) {
    const auto goToRewards = [&](int claimedExtras) {
        Rearrange(game, [claimedExtras](sandbox::SPlayer& player) {
            CTransportPassDataDto& pass = *player.state.TransportPass.Data;
            for (auto* row : {&pass.FreeItems, &pass.PremiumItems}) {
                for (CTransportPassItemDto& item : *row) {
                    item.IsFreeRewardClaimed = true;
                }
            }
            pass.ClaimedExtraRewardsCount = claimedExtras;
            Give(player, {ECurrency::TransportToken, 250 * 34 + 1000});
        });
        OpenTrack();
        Track().ShowGoToOnRewards();
        game.Wait(1);
    };
    goToRewards(0);
    game.Shot("track-go-to-extra");
    EXPECT_TRUE(ArrowPointsAt(game, "ClaimExtra"));
    goToRewards(1);
    EXPECT_TRUE(game.Sees(Tr("TransportPassMenu.Rewards.NoRewardToClaim")));
}

TEST_F(PassTrack, ANarrowScreenAlsoShowsThatEarlierRewardsWait) {
    game.Tap("TransportPass/Close");
    game.Wait(1);
    game.Resize({1024, 768});
    OpenTrack();
    game.Shot("track-narrow");
    EXPECT_TRUE(game.CanTap("Tier5/Free/Claim"));
    EXPECT_TRUE(game.Sees("Tier4/Free/Claim"));
}

TEST_F(PassTrack, TheTrainGoesOnIntoTheTunnelAndExtraRewardsFollow) {
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.TransportPass.Data->ExtraRewards[0] = ERewardId::MicroGoldPack;
        player.state.TransportPass.Data->ExtraRewards[1] = ERewardId::TransportPassVehiclePrincess;
        player.state.TransportPass.Data->PremiumEnabled = true;
        player.state.TransportPass.Data->FreeItems[33].CanBeDoubled = true;
        player.state.TransportPass.Data->FreeItems[33].Rewards = {ERewardId::MicroGoldPack};
        Give(player, {ECurrency::TransportToken, 250 * 34 + 2 * 1000 + 10});
        Give(player, {ECurrency::SkipItToken, 1});
    });
    OpenTrack();
    Track().ScrollTo(1);
    game.Wait(0.8f);
    game.Shot("track-end-unlocking");
    game.Wait(1);
    game.Shot("track-end");
    EXPECT_FALSE(game.Sees("NextSpecial"));
    EXPECT_EQ(game.Text("ClaimExtra/Caption"), "Claim (x2)");
    ScrollTo(0);
    EXPECT_EQ(game.Text("TrainRight/Number"), "35");
    ScrollTo(1);

    const int start = game.Balance(ECurrency::HardCurrency);
    game.Tap("ClaimExtra");
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::HardCurrency), start);
    EXPECT_EQ(game.Text("ClaimExtra/Caption"), "Claim");

    game.Tap("Tier34/Free/ClaimDouble");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::SkipItToken), 0);
    const int vehicles = game.Managers().Vehicles->GetVehicleCount();
    game.Tap("ClaimExtra");
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleCount(), vehicles + 1);
    EXPECT_EQ(game.Managers().TransportPass->GetClaimedExtraRewards(), 2);
    EXPECT_TRUE(game.Managers().TransportPass->GetFreeRewards()[33]->IsClaimedAd);
}

TEST(PassTracks, EveryPassShowsItsRewards) {
    const CMenuRegistration tracks(EGlobalMenuId::TestMenu,
                                   Template<CSampleTracksMenu>("Tracks", &CSampleTracksMenu::Build));
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30,
                  .event = ELiveEvent::ConstructionHeroes, // its frame has the longest title
                  .arrange = [](sandbox::SPlayer& player) {
                      Give(player, {ECurrency::TransportToken, 1100});
                      Give(player, {ECurrency::EventToken, 20'000});
                      Give(player, {ECurrency::HardCurrency, 200});
                  }});
    game.Get<CMenuManagerGlobal>().OpenMenu(EGlobalMenuId::TestMenu);
    game.Wait(1);
    for (const std::string pass : {"Transport", "LiveEvent", "League", "StandaloneMiniGame"}) {
        if (pass != "Transport") {
            game.Tap(pass + "Tab");
        }
        game.Wait(2);
        game.Shot("track-" + pass);
        auto& track = game.Find(pass).Get<CTransportPassRewardsContent>();
        for (const float position : {0.35f, 0.7f, 1.f}) {
            track.ScrollTo(position);
            game.Wait(1);
            game.Shot(Format("track-{0}-{1}", pass, static_cast<int>(position * 100)));
        }
    }
}

} // namespace tramvik
