/*
 * Plays the opening of crates from the tap to the credited reward, on a player whose state is
 * arranged beforehand. Most journeys build entry data with BoxOnSale, enter the crate mode with
 * it, confirm a purchase and follow the manager's states until the reward can be claimed. The
 * wheel, the balances and the fleet are then compared with what was won, often again after a
 * reconnect. Others leave, restart, let time pass or have a gift arrive halfway, to see that a
 * reward which was paid for is still there. Expected values are read before the claim that changes
 * them.
 */
#include "art/pictures/IconLooks.h"
#include "config/ConfigStatic.h"
#include "config/liveevents/ConfigStaticLiveEvents.h"
#include "config/materials/ConfigStaticSpecialItem.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/Product.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/modes/GameMode.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningManager.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelScrew.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/Shopping.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/LikeABossPreset.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"
#include "sandbox/rewards/Rewards.h"
#include "sandbox/server/Turn.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "support/app/Steps.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerWorld.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

using CrateState = ECrateOpeningState;

// The balances at the end of many journeys rest on these sums: with 1000 SoftKey, one vehicle box
// leaves 900 and ten leave 0. The extra arrangement runs last, so it finds the keys and the cash
// already given. It is captured by value because the returned options outlive this call, and
// tested first because calling an empty std::function throws.
JourneyOptions WithKeys(ELikeABossPreset preset, std::function<void(sandbox::SPlayer&)> more = {}) {
    return {.preset = preset, .arrange = [more](sandbox::SPlayer& player) {
                Give(player, SCurrency{ECurrency::SoftKey, 1000});
                Give(player, SCurrency{ECurrency::HardKey, 100});
                Give(player, SCurrency{ECurrency::HardCurrency, 500});
                if (more) {
                    more(player);
                }
            }};
}

/// The entry data of a box in the shop.
CGameModeDataCrateOpening::Ptr BoxOnSale(Journey& game, EProductId product, ERewardId box) {
    // The price comes from the shop's own configuration, so a journey pays what the shop asks. The
    // product has to be in the sortiment as one of the internal store, as neither lookup is
    // checked.
    const SCurrency price =
        (*CConfigStatic::StoreSortiment().Products.Find(product))->As<CProductInternalStore>()->price;
    // Holds the journey by reference, so the entry data must not be used after its game is gone.
    const Action<ERegion> buy =
        Unowned([&game, product](ERegion region) { game.Managers().Store->RequestServerProduct(product, region); });
    const ERegion newest = game.Managers().Progress->HighestUnlockedRegion();
    return std::make_shared<CGameModeDataCrateOpening>(box, newest, price, buy, false)->SetMultiSpin(product);
}

void WaitForState(Journey& game, CrateState state) {
    // The manager is looked up again at each check, so the wait does not hold on to one from an
    // earlier visit. The state's name tells which wait it was.
    game.WaitUntil([&] { return game.Get<CCrateOpeningManager>().State() == state; }, EnumName(state));
}

void OpenOneCrate(Journey& game) {
    game.Tap("OpenCrate");
    game.Tap("ConfirmOpen");
}

// Leaves the player nothing but Petercar351, so that a vehicle from a crate is very likely new and
// gets added instead of being turned into screws.
void KeepOnlyTheFirstVehicles(sandbox::SPlayer& player) {
    std::erase_if(player.state.Vehicles.Vehicles,
                  [](const auto& owned) { return owned.Id != EVehicleId::Petercar351; });
}

TEST(CrateJourney, ACrateStopsOnTheServersVehicleShowsItAndAddsIt) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel19, [](sandbox::SPlayer& player) {
        KeepOnlyTheFirstVehicles(player);
        // With one spin left on every record, the very next crate has to hold a legendary vehicle,
        // whichever record the box counts on. The rarity check further down relies on it.
        for (CPityGachaRecordDto& crate : player.state.PityGacha.Records) {
            crate.RemainingSpinsToGuaranteedLegendary = 1;
        }
    }));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
    auto& crates = game.Get<CCrateOpeningManager>();
    game.Wait(1);
    game.Shot("crate-wheel");
    EXPECT_TRUE(game.Sees("in the next crate"));

    game.Tap("OpenCrate");
    game.WaitFor("ConfirmOpen");
    game.Shot("crate-confirm");
    EXPECT_EQ(game.Text("ConfirmOpen/Price"), game.Text("OpenCrate/Price"));
    // Backing out of the confirmation must cost nothing. The balance of 900 at the end shows it:
    // 1000 less one crate of 100, though the button was tapped twice.
    game.Press(Key::Escape);
    game.Wait(0.5f);
    EXPECT_FALSE(game.Sees("ConfirmOpen"));
    OpenOneCrate(game);
    WaitForState(game, CrateState::Spinning);
    game.Shot("crate-spin");
    CCrateOpeningWheelBase& wheel = *crates.ActiveWheel();
    // The picture is wanted just before the wheel comes to rest: of a required rotation of 1000,
    // the wait ends past 996.
    game.WaitUntil([&] { return wheel.CurrentRotation() > 0.996f * wheel.RequiredRotation(); }, "the lid");
    game.Shot("crate-opening");
    WaitForState(game, CrateState::Transition);
    const auto won = static_cast<EVehicleId>(crates.GetRewardId());
    // Stops the test if the vehicle is already owned, since finding it in the fleet after the
    // claim would then prove nothing. It also shows that winning alone does not add the vehicle:
    // the claim does.
    ASSERT_FALSE(game.Managers().Vehicles->ContainsVehicle(won));
    EXPECT_EQ(CConfigStatic::Vehicles().RequireVehicle(won).Rarity, ERarity::Legendary);
    EXPECT_EQ(crates.ActiveWheel()->MiddleItem()->Id, ToUnderlying(won));

    game.WaitFor("SkipShowcase");
    game.Wait(0.8f);
    game.Shot("crate-film");
    game.Tap("SkipShowcase");
    game.WaitFor("ClaimReward");
    game.Wait(1);
    game.Shot("crate-showcase");
    game.Tap("ClaimReward");
    WaitForState(game, CrateState::PlayerMovement);
    game.Tap("LeaveCrates");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");

    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(won));
    EXPECT_EQ(game.Balance(ECurrency::SoftKey), 900);
}

TEST(CrateJourney, AnOwnedVehicleDissolvesIntoScrews) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel19, [](sandbox::SPlayer& player) {
        auto& fleet = player.state.Vehicles.Vehicles;
        // Fills the fleet with the vehicles of Region2 that it lacks, so that the crate can land
        // on one already owned. The journey counts on the box drawing from that region at this
        // level.
        for (const EVehicleId id : CConfigStatic::Vehicles().GetVehicles(ERegion::Region2, false)) {
            if (std::ranges::none_of(fleet, [id](const auto& owned) { return owned.Id == id; })) {
                // A new entry is a copy of the first one with another id, which needs a fleet that
                // is not empty. Vehicles already there are skipped, so no id is added twice.
                fleet.push_back(fleet.front());
                fleet.back().Id = id;
            }
        }
    }));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
    OpenOneCrate(game);
    game.WaitFor("SpeedUpSpin");
    game.Tap("SpeedUpSpin");
    WaitForState(game, CrateState::Showcase);
    game.Wait(0.9f);
    game.Shot("crate-dissolve");
    game.WaitFor("ClaimReward");
    game.Wait(0.6f);
    game.Shot("crate-compensation");

    // Both the compensation and the balance are read while the claim is still open, as afterwards
    // there would be nothing to measure the credit against. A crate without compensation fails
    // here, because at() throws on an empty list.
    const SCurrency screws = game.Get<CCrateOpeningManager>().GetCompensation().at(0);
    const int before = game.Balance(screws.Id);
    game.Tap("ClaimReward");
    WaitForState(game, CrateState::PlayerMovement);
    EXPECT_EQ(game.Balance(screws.Id), before + screws.Value);
    ReconnectAndCompare(game);
}

TEST(CrateJourney, BoxesOfScrewsAndPartsCreditWhatTheyShow) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::AdvancedScrewBox, ERewardId::AdvancedScrewBox));
    auto& crates = game.Get<CCrateOpeningManager>();
    game.Shot("crate-screw-wheel");
    OpenOneCrate(game);
    game.WaitFor("ClaimReward");
    // Copied before the claim, to serve as the expected credit. Three figures must then agree: the
    // queued reward, the amount that the wheel's middle item stands for, and the change of the
    // balance.
    const SCurrency screws = crates.QueuedReward->CurrencyRewards.at(0);
    const int screwsBefore = game.Balance(screws.Id);
    // The cast to a reference throws if the active wheel is not one of screws, so a wrong wheel
    // fails the test instead of giving a wrong amount.
    EXPECT_EQ(dynamic_cast<CCrateOpeningWheelScrew&>(*crates.ActiveWheel())
                  .GetScrewReward(CCrateOpeningScrew::FromId(crates.ActiveWheel()->MiddleItem()->Id)),
              screws.Value);
    game.Tap("ClaimReward");
    WaitForState(game, CrateState::PlayerMovement);
    EXPECT_EQ(game.Balance(screws.Id), screwsBefore + screws.Value);

    game.Tap("LeaveCrates");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    game.Settle();
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::SpecialItemBoxKeys, ERewardId::SpecialItemBox));
    game.Shot("crate-parts-wheel");
    OpenOneCrate(game);
    game.WaitFor("ClaimReward");
    game.Wait(0.6f);
    game.Shot("crate-parts");
    // The manager is asked for again, because the reference taken above dates from the first visit
    // and the mode has been left since.
    const CSpecialItemMaterial part = game.Get<CCrateOpeningManager>().QueuedReward->SpecialItems.at(0).Materials.at(0);
    const int partsBefore = game.Stock(part.MaterialId);
    game.Tap("ClaimReward");
    WaitForState(game, CrateState::PlayerMovement);
    EXPECT_EQ(game.Stock(part.MaterialId), partsBefore + part.Count);
    ReconnectAndCompare(game);
}

TEST(CrateJourney, ScrewsAreThoseOfTheNewestRegionWhereverVehiclesWereLookedAt) {
    constexpr auto Looked = ERegion::Region1;
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50, [](sandbox::SPlayer& player) {
        KeepOnlyTheFirstVehicles(player);
        Give(player, SCurrency{ECurrency::HardCurrency, 5000});
        // The region last looked at is set apart from the newest one, so that a crate which
        // wrongly followed it would show.
        player.state.Progress.LastCrateRegion = Looked;
    }));
    const ERegion newest = game.Managers().Progress->HighestUnlockedRegion();
    const auto boxOfScrews = [&] { return BoxOnSale(game, EProductId::AdvancedScrewBox, ERewardId::AdvancedScrewBox); };
    const auto vehicleOfPass = [&](EVehicleId id) {
        return std::make_shared<CGameModeDataCrateOpening>(id, newest, Action<ERegion>(), false)
            ->SetTransportPassVehicleVariableRegion();
    };
    // All three visits are built with the newest region, and their data is read back after
    // entering. The first is expected to end up in the region last looked at. Petercar351, which
    // the arrangement spares in the fleet, and the preview of screws are expected in the newest.
    const std::pair<CGameModeDataCrateOpening::Ptr, ERegion> visits[] = {
        {vehicleOfPass(EVehicleId::LMSPrincessCoronation6235), Looked},
        {vehicleOfPass(EVehicleId::Petercar351), newest},
        {boxOfScrews()->SetShowcaseOnly(true), newest}};
    for (const auto& [visit, region] : visits) {
        game.Enter(EGameMode::CrateOpening, visit);
        EXPECT_EQ(visit->Region, region) << EnumName(visit->VehicleId);
        game.Enter(EGameMode::City);
    }

    // The real purchase comes after the three visits on purpose: whatever region they left behind,
    // the ten boxes of screws have to belong to the newest.
    game.Enter(EGameMode::CrateOpening, boxOfScrews());
    game.Tap("OpenTenCrates");
    game.Tap("ConfirmOpen");
    WaitForState(game, CrateState::MultiSpin);
    EXPECT_EQ(game.Get<CCrateOpeningManager>().MultiSpinReward->Region, newest);
}

TEST(CrateJourney, UnclaimedTenCratesComeBeforeAnyOtherBox) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
    game.Shot("crate-ten");
    game.Tap("OpenTenCrates");
    game.Tap("ConfirmOpen");
    // Gives the purchase time to go through before the restart; otherwise there might be no
    // unclaimed reward to find.
    game.Settle();

    game.Restart();
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));

    // Nothing has been tapped since the restart, so this state can only come from the ten crates
    // bought before it, not from the box just entered with.
    WaitForState(game, CrateState::MultiSpin);
}

TEST(CrateJourney, TenCratesLeftWhileTheySpinAreStillClaimed) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
    game.Tap("OpenTenCrates");
    game.Tap("ConfirmOpen");

    // Leaves straight after the confirmation, without waiting for a state, so the crates are
    // abandoned while still under way. The purchase is left to settle in the city.
    game.Enter(EGameMode::City);
    game.Settle();
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));

    WaitForState(game, CrateState::MultiSpin);
}

/// Four seconds later.
void LetAGiftOfMoneyCome(Journey& game) {
    // The gift has to lie ready on the server before the client asks for it. Both sides name the
    // same 50 HardCurrency.
    game.Server().Arrange([](sandbox::SPlayer& player) {
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        sandbox::QueueCurrencies(turn, {{{ECurrency::HardCurrency, 50}}});
    });
    // Set before the request, so that its answer is the one held back. The delay is not taken back
    // here: it stays in force for what the journey asks of the server next.
    game.ServerPace().answerSeconds = 4;
    game.Managers().QueuedRewards->RequestClaimPromoCode("tramvik", {{ECurrency::HardCurrency, 50}}, nullptr, {});
}

TEST(CrateJourney, CratesSpinOnWhenAGiftOfMoneyComes) {
    for (const auto& [button, next] :
         {std::pair("OpenCrate", CrateState::Spinning), std::pair("OpenTenCrates", CrateState::MultiSpin)}) {
        SCOPED_TRACE(button);
        Journey game(WithKeys(ELikeABossPreset::PlayerLevel50));
        game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
        // The crates are ready before the gift is requested, so that its four seconds are not used
        // up by loading and the answer falls into the opening.
        game.WaitFor(button);
        LetAGiftOfMoneyCome(game);
        game.Tap(button);
        game.Tap("ConfirmOpen");

        WaitForState(game, CrateState::WaitingForServer);
        const auto& crates = game.Get<CCrateOpeningManager>();
        // The first state after the wait for the server is the one that counts. If the gift threw
        // the crates off their course, it would be something other than the spin that belongs to
        // the button.
        game.WaitUntil([&] { return crates.State() != CrateState::WaitingForServer; }, "the crates have come");
        EXPECT_EQ(crates.State(), next);
    }
}

TEST(CrateJourney, WhatIsShownStaysOpenWhenAGiftOfMoneyComes) {
    const auto crate = std::make_shared<CGameModeDataCrateOpening>(ERewardId::VehicleBox, ERegion::Region2, SCurrency(),
                                                                   Action<ERegion>(), true);
    // Makes new entry data at each call, because the rows below set it up in different ways and
    // must not share one object.
    const auto vehicle = [] {
        return std::make_shared<CGameModeDataCrateOpening>(EVehicleId::Petercar351, ERegion::Region1, Action<ERegion>(),
                                                           true);
    };
    const std::pair<const char*, CGameModeDataCrateOpening::Ptr> shown[] = {
        {"a preview of a crate", crate->SetShowcaseOnly(false)},
        {"a preview of a vehicle", vehicle()->SetShowcaseOnly(false)},
        {"a vehicle to claim", vehicle()},
        {"a vehicle to buy", vehicle()->SetVehicleForRealMoney("Offer", {})}};
    for (const auto& [title, data] : shown) {
        SCOPED_TRACE(title);
        Journey game(ELikeABossPreset::PlayerLevel19);
        game.Enter(EGameMode::CrateOpening, data);
        game.WaitFor("LeaveCrates");
        LetAGiftOfMoneyCome(game);
        // Read while the gift is still on its way, so a higher balance means that it has come. The
        // two seconds after that leave room for a late reaction to close the scene.
        const int cash = game.Balance(ECurrency::HardCurrency);
        game.WaitUntil([&] { return game.Balance(ECurrency::HardCurrency) > cash; }, "the gift");
        game.Wait(2);
        EXPECT_TRUE(game.CanTap("LeaveCrates"));
    }
}

TEST(CrateJourney, ACrateClaimedJustAfterAGiftOfMoneyCameMakesWayForTheNext) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::AdvancedScrewBox, ERewardId::AdvancedScrewBox));
    OpenOneCrate(game);
    game.WaitFor("ClaimReward");
    // Asked for once the reward is on show, so the gift lands between the end of the spin and the
    // claim. The claim then has to lead back to the crates instead of getting stuck on the gift.
    LetAGiftOfMoneyCome(game);
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.WaitUntil([&] { return game.Balance(ECurrency::HardCurrency) > cash; }, "the gift");

    game.Tap("ClaimReward");

    WaitForState(game, CrateState::PlayerMovement);
}

TEST(CrateJourney, TheStatusBarStaysOutOfTheSceneWhereverThePlayerCameFrom) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50));
    // One round trip, which must begin in a mode where the status bar can come back: it waits for
    // ShopHud after leaving. The pauses let menus finish moving before anything is judged by
    // whether it can be tapped.
    const auto visitCrates = [&](std::string_view from) {
        SCOPED_TRACE(from);
        game.Wait(2);
        game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
        game.Wait(1);
        EXPECT_FALSE(game.CanTap("ShopHud") || game.CanTap("DispatchersHud"));
        game.Tap("LeaveCrates");
        game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening && game.CanTap("ShopHud"); }, "the bar");
        game.Wait(2);
        // Exactly one of the two must hold. Coming back to the dispatch menu, the menu is active
        // and DispatchersHud cannot be tapped; coming back to the city, no such menu is active and
        // the button can be tapped.
        EXPECT_NE(game.CanTap("DispatchersHud"),
                  game.Get<CMenuManagerWorld>().IsMenuActive(EWorldMenuId::DispatchForMaterial));
    };
    // The order of the visits matters: the world is opened first, so that the last visit starts in
    // the city with the world already behind it.
    game.Tap("WorldHud");
    game.WaitUntil([&] { return game.Mode() == EGameMode::World; }, "the world");
    visitCrates("the world");
    game.Get<CMenuManagerWorld>().OpenDispatchForMaterialMenu(EWorldBuildingId::CoalMine);
    visitCrates("a dispatch menu");
    game.Enter(EGameMode::City);
    visitCrates("the city, with the world behind it");
}

TEST(CrateJourney, AnUnclaimedVehicleComesBeforeAnyOtherBox) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel19, KeepOnlyTheFirstVehicles));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
    OpenOneCrate(game);
    WaitForState(game, CrateState::Transition);
    // Noted before leaving, as the second visit has to hand over this very vehicle.
    const auto won = static_cast<EVehicleId>(game.Get<CCrateOpeningManager>().GetRewardId());

    game.Enter(EGameMode::City);
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
    game.WaitUntil([&] { return game.CanTap("ClaimReward"); }, "the vehicle that was left");
    game.Tap("ClaimReward");
    game.Settle();

    EXPECT_TRUE(game.Managers().Vehicles->ContainsVehicle(won));
    // One crate was paid for, 1000 less 100. Entering with a second box has brought back the first
    // reward and bought nothing.
    EXPECT_EQ(game.Balance(ECurrency::SoftKey), 900);
}

TEST(CrateJourney, ATenSpinIsClaimedOnceEvenAfterQuitting) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
    game.Tap("OpenTenCrates");
    game.Tap("ConfirmOpen");
    WaitForState(game, CrateState::MultiSpin);
    // A copy and not a reference, since the reward is compared with what the game shows after a
    // restart.
    const CPlayerMultiSpinReward reward = *game.Get<CCrateOpeningManager>().MultiSpinReward;

    game.Restart();
    // The journey does not enter the mode itself here: the game has to go back to the unclaimed
    // crates on its own.
    game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the unclaimed crates");
    const SCurrency screws = reward.Currencies.at(0);
    const int before = game.Balance(screws.Id);
    // New vehicles are presented one after another, in the order of the reward, and each is still
    // missing from the fleet until its own claim. The films are left to run to their end: the wait
    // for SkipShowcase is not followed by a tap.
    for (const CPlayerVehicleReward& vehicle : reward.Vehicles) {
        game.WaitFor("SkipShowcase");
        game.WaitFor("ClaimReward");
        EXPECT_FALSE(game.Managers().Vehicles->ContainsVehicle(vehicle.Vehicle));
        game.Tap("ClaimReward");
        game.Wait(1);
    }
    game.WaitFor("ClaimAll");
    game.Wait(1);
    game.Shot("crate-ten-spin");
    game.Tap("ClaimAll");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    const int after = game.Balance(screws.Id);
    // A lower bound, as just the first currency of the reward is counted. The exact balance is
    // kept and must be the same after the reconnect, which a second payout would change.
    EXPECT_GE(after, before + screws.Value);

    ReconnectAndCompare(game);
    game.Wait(2);
    EXPECT_NE(game.Mode(), EGameMode::CrateOpening);
    EXPECT_EQ(game.Balance(screws.Id), after);
    // Ten crates of 100 use up the 1000 keys exactly, so the restart has not charged for them
    // again.
    EXPECT_EQ(game.Balance(ECurrency::SoftKey), 0);
}

TEST(CrateJourney, TenCratesAreThereAgainAfterAQuarterOfAnHourInTheMiddleOfANewVehicle) {
    // The two moments are the film of a new vehicle and the wait for its claim. Each gets its own
    // game, so the first reload does not affect the second.
    for (const std::string moment : {"SkipShowcase", "ClaimReward"}) {
        SCOPED_TRACE(moment);
        JourneyOptions options = WithKeys(ELikeABossPreset::PlayerLevel50, KeepOnlyTheFirstVehicles);
        options.inactivityReload = true;
        Journey game(options);
        game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox));
        game.Tap("OpenTenCrates");
        game.Tap("ConfirmOpen");
        game.WaitUntil([&] { return game.Sees(moment); }, moment);

        // A quarter of an hour is 900 seconds; five more carry the game past it. The reload has to
        // be switched on in the options before the journey starts.
        game.Skip(905);
        game.Tap("Confirm");
        game.WaitUntilInGame();
        game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the unclaimed crates");
        WaitForState(game, CrateState::MultiSpin);
    }
}

TEST(CrateJourney, TwoTapsHurryTheCardsOfTenBoxes) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50,
                          [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::HardKey, 1000}); }));
    game.Enter(EGameMode::CrateOpening, BoxOnSale(game, EProductId::SpecialItemBoxKeys, ERewardId::SpecialItemBox));
    game.Tap("OpenTenCrates");
    game.Tap("ConfirmOpen");
    WaitForState(game, CrateState::MultiSpin);
    game.Wait(2);

    // Taps a point of the screen, not a named control. One second after the first tap ClaimAll
    // must still be missing, which shows that the second tap is what brings it.
    game.Tap(Vec2(100, 100));
    game.Wait(1);
    EXPECT_FALSE(game.Sees("ClaimAll"));
    game.Tap(Vec2(100, 100));
    game.Wait(1.5f);
    EXPECT_TRUE(game.Sees("ClaimAll"));
    game.Shot("crate-ten-parts");

    game.Tap("ClaimAll");
    WaitForState(game, CrateState::PlayerMovement);
    game.Shot("crate-after-ten");
    ReconnectAndCompare(game);
}

TEST(CrateJourney, FourShardsMakeAnEventVehicle) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::Halloween});
    // Both rounds run in the same game. The shards are overwritten at the start of each, so the
    // second does not build on what the first one earned.
    for (const int shards : {0, 3}) {
        SCOPED_TRACE(shards);
        EVehicleId vehicle{};
        // An event's crates are not sold one by one: they come with its pass and its offers.
        Rearrange(game, [&](sandbox::SPlayer& player) {
            sandbox::CTurn turn(player, player.account.lastActionTime, {});
            sandbox::Queue(turn, {.reward = ERewardId::HalloweenBox, .region = turn.Region()});
            // The vehicle is known only once the crate is queued, so the shards are given
            // afterwards, for that vehicle alone. From 0 the crate shows 1/4 and ends in Shard;
            // from 3 it shows 4/4, ends in ShardFinal and yields the vehicle.
            vehicle = player.state.QueuedReward.QueuedReward->Vehicle->Vehicle;
            player.state.Vehicles.VehicleShards = {{vehicle, shards}};
        });
        game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the crate is presented");
        game.Tap("OpenCrate");

        WaitForState(game, shards == 3 ? CrateState::ShardFinal : CrateState::Shard);
        game.Wait(1.35f);
        EXPECT_EQ(game.Text("Shards/Collected/Text"), Format("{0}/4", shards + 1));
        game.Shot(Format("crate-shard-{0}", shards + 1));
        // A finished vehicle has to be claimed, while a single shard leaves nothing to do but go.
        const std::string last = shards == 3 ? "ClaimReward" : "LeaveCrates";
        game.WaitFor(last);
        game.Tap(last);
        game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");

        ReconnectAndCompare(game);
        EXPECT_EQ(game.Managers().Vehicles->ContainsVehicle(vehicle), shards == 3);
        if (shards == 0) {
            EXPECT_EQ(game.Managers().Vehicles->GetVehicleShards(vehicle), 1);
        }
    }
}

TEST(CrateJourney, ACrateOfLastYearsEventOpensWhenTheEventIsBack) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel50, .event = ELiveEvent::GemsOfHistory});
    int won = 0;
    Rearrange(game, [&](sandbox::SPlayer& player) {
        const auto& runs = CConfigStatic::LiveEvents().GetEventConfig(ELiveEvent::GemsOfHistory)->AllVehicleSets;
        std::vector<EVehicleId>& onWheel = player.state.LiveEvents.Vehicles->Vehicles;
        // The order makes the case: the crate is queued while the second run's vehicles are on the
        // wheel, and the third run's replace them afterwards. The reward thus comes from a set
        // that is no longer the current one, and the wheel still has to stop on it.
        onWheel = *runs.Find(ELiveEventOrderIndex::Second);
        sandbox::CTurn turn(player, player.account.lastActionTime, {});
        sandbox::Queue(turn, {.reward = ERewardId::GemsOfHistoryBox, .region = turn.Region()});
        won = ToUnderlying(player.state.QueuedReward.QueuedReward->Vehicle->Vehicle);
        onWheel = *runs.Find(ELiveEventOrderIndex::Third);
    });
    game.WaitUntil([&] { return game.Mode() == EGameMode::CrateOpening; }, "the crate is presented");
    game.Tap("OpenCrate");
    WaitForState(game, CrateState::Shard);
    EXPECT_EQ(game.Get<CCrateOpeningManager>().ActiveWheel()->MiddleItem()->Id, won);
}

TEST(CrateJourney, APreviewSpendsNothingAndCanChangeRegion) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50));
    game.Enter(EGameMode::CrateOpening,
               BoxOnSale(game, EProductId::VehicleBoxKeys, ERewardId::VehicleBox)->SetShowcaseOnly(true));
    auto& crates = game.Get<CCrateOpeningManager>();
    const int first = crates.ActiveWheel()->MiddleItem()->Index;
    game.Drag({300, 230}, {900, 230});
    game.Wait(1);
    EXPECT_NE(crates.ActiveWheel()->MiddleItem()->Index, first);

    game.Tap("Regions/Header");
    game.Wait(0.5f);
    game.Shot("crate-regions");
    // Escape must close just the list of regions. The preview stays, since the next tap opens the
    // list again.
    game.Press(Key::Escape);
    game.Wait(0.5f);
    EXPECT_FALSE(game.Sees("Regions/Element1"));
    game.Tap("Regions/Header");
    game.Tap("Regions/Element1");
    // Waiting for Switch first makes sure that the change has begun; the calm state from before
    // the tap could otherwise satisfy the second wait at once.
    WaitForState(game, CrateState::Switch);
    WaitForState(game, CrateState::PlayerMovement);
    EXPECT_EQ(CConfigStatic::Vehicles()
                  .RequireVehicle(static_cast<EVehicleId>(crates.ActiveWheel()->MiddleItem()->Id))
                  .Region,
              ERegion::Region1);
    game.Tap("LeaveCrates");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    EXPECT_EQ(game.Balance(ECurrency::SoftKey), 1000);
}

constexpr SCurrency OfferExtra{ECurrency::HardKey, 7};

// Takes the first premium vehicle in the configuration, so repeated calls name the same one. There
// has to be at least one, as the result of the search is used unchecked.
EVehicleId VehicleOnOffer() {
    const auto& rows = CConfigStatic::Vehicles().GetAllVehicleItems();
    return std::ranges::find_if(rows, [](const auto& row) { return row.IsPremium; })->VehicleId;
}

void OfferAVehicleForADay(sandbox::SPlayer& player) {
    KeepOnlyTheFirstVehicles(player);
    CPlayerDataDynamicOfferDto offer{.OfferGuid = "Offer", .OfferName = "Offer", .Currencies = {OfferExtra}};
    offer.Vehicles = {VehicleOnOffer()};
    offer.AnalyticsId = "Offer";
    offer.HexColorBackground = offer.HexColorForeground = "#4EA2DD";
    offer.Price = {.PriceId = EInAppPrice::Usd5};
    // Counted from the default date of a journey, which WithKeys leaves as it is. The offer is
    // therefore valid for 24 hours from the start, and a skip of 25 hours passes its end by one.
    offer.ExpirationTime = JourneyOptions().date.UnixSeconds() + 24 * 3600;
    offer.MaxBuysCount = offer.RemainingBuysCount = 1;
    offer.OfferType = EDynamicOfferType::VehiclePremium;
    // The offer is copied into the set, so its fields have to be filled in before this point.
    player.state.DynamicOffers.OffersSets = {{{offer}, EDynamicOfferPlacement::SpecialOffer, {}, offer.OfferType}};
}

// Needs the arrangement above: the name "Offer" ties the showcase to it. The showcase starts in
// Region3, so a vehicle that arrives in Region2 proves that the player's choice was heeded.
void ShowTheOfferedVehicle(Journey& game) {
    game.Enter(EGameMode::CrateOpening,
               std::make_shared<CGameModeDataCrateOpening>(VehicleOnOffer(), ERegion::Region3, Action<ERegion>(), true)
                   ->SetVehicleForRealMoney("Offer", {}));
}

TEST(CrateJourney, AVehicleOfferThatRanOutInTheShowcaseAsksForNoMoney) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50, OfferAVehicleForADay));
    ShowTheOfferedVehicle(game);
    // The time runs out with the showcase already open, so the check has to happen at the tap and
    // not on entering.
    game.Skip(25 * 3600);

    game.Tap("ClaimReward");
    game.Wait(1);

    EXPECT_FALSE(game.Sees("SandboxStore/Confirm"));
    EXPECT_TRUE(game.CanTap("LeaveCrates"));
}

TEST(CrateJourney, AVehicleOfferIsGrantedOnlyOncePaidForInTheChosenRegion) {
    Journey game(WithKeys(ELikeABossPreset::PlayerLevel50, OfferAVehicleForADay));
    ShowTheOfferedVehicle(game);
    game.Tap("Regions/Header");
    game.Tap("Regions/Element2");
    game.Wait(1);
    game.Shot("crate-offer");

    CancelInStore(game, "ClaimReward");
    // Still the 100 HardKey of the arrangement: a cancelled payment must not hand out the extra.
    // Once it is paid for, the balance is 100 + 7 = 107.
    EXPECT_EQ(game.Balance(OfferExtra.Id), 100);

    PayInStore(game, "ClaimReward");
    game.WaitFor("SkipShowcase");
    game.Wait(0.8f);
    game.Shot("crate-offer-film");
    game.Tap("SkipShowcase");
    game.WaitFor(Tr("CrateOpening.Claim"));
    EXPECT_FALSE(game.Sees("LeaveCrates"));
    game.Tap("ClaimReward");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");

    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Vehicles->GetVehicleRegion(VehicleOnOffer()), ERegion::Region2);
    EXPECT_EQ(game.Balance(OfferExtra.Id), 100 + OfferExtra.Value);
}

TEST(CrateJourney, ACrateForAVideoOpensOnlyAfterTheWholeVideo) {
    // Without a SkipItToken the second box has to be earned by watching a video.
    Journey game(Shopper(ELikeABossPreset::PlayerLevel19,
                         [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SkipItToken, 0}); }));
    OpenShopAt(game, "VehiclesTab");
    // The first box opens without a video and is there to be used up: the offer of a video appears
    // once it has been claimed.
    game.Tap("ScrewBox/Buy");
    game.Tap("OpenCrate");
    game.Tap("SpeedUpSpin");
    game.Tap("ClaimReward");
    game.WaitFor(Tr("CrateOpening.OpenForVideo"));
    game.Shot("crate-for-video");

    DeclineVideo(game, "OpenCrate");
    // Declining leaves the crates where they were, ready for another try, with no spin started.
    EXPECT_EQ(game.Get<CCrateOpeningManager>().State(), CrateState::PlayerMovement);

    game.Tap("OpenCrate");
    game.WaitFor("SpeedUpSpin");
    game.Tap("SpeedUpSpin");
    game.WaitFor("ClaimReward");
    game.Wait(0.6f);
    game.Shot("crate-screws");
    game.Tap("ClaimReward");
    game.WaitUntil([&] { return game.Mode() != EGameMode::CrateOpening; }, "the way back");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Server().Player().state.StoreSortiment.ScrewBox->State, EScrewBoxState::OnCooldown);
}

TEST(CrateJourney, AScrewBoxWhoseAnswerOutlastsItsRestIsFreeAgain) {
    Journey game(Shopper(ELikeABossPreset::PlayerLevel19, [](sandbox::SPlayer& player) {
        Give(player, SCurrency{ECurrency::SkipItToken, 1});
        player.state.StoreSortiment.ScrewBox.Ensure().State = EScrewBoxState::ForAd;
    }));
    OpenShopAt(game, "VehiclesTab");
    game.Tap("ScrewBox/Buy");
    game.WaitFor("OpenCrate");
    // The answer is held back so that the rest between two boxes can pass while the opening is
    // still unanswered. The second of waiting lets the request get under way before time is
    // skipped; the extra 60 seconds carry it clearly past the rest.
    game.ServerPace().answerSeconds = 15;
    game.Tap("OpenCrate");
    game.Wait(1);
    game.Skip(CConfigStaticRewards::DelayBetweenScrewBoxesInSecs + 60);
    // Later requests are answered at once again, so that opening what waits is not slowed down.
    game.ServerPace().answerSeconds = 0;

    EXPECT_EQ(OpenAllThatWaits(game), 1);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().Store->ScrewBoxState(), EScrewBoxState::Free);
}

TEST(CrateJourney, CashStandsInWhenTheKeysRunOut) {
    // Enough for exactly one crate at 100. Ten are too many from the start, and the second crate
    // has to be paid for in another way.
    Journey game(Shopper(ELikeABossPreset::PlayerLevel50,
                         [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SoftKey, 100}); }));
    const int cash = game.Balance(ECurrency::HardCurrency);
    const auto collect = [&] {
        game.Tap("SpeedUpSpin");
        game.WaitFor("ClaimReward");
        game.Tap("ClaimReward");
        // Back in this state the crates can be opened again, which the second purchase needs.
        WaitForState(game, CrateState::PlayerMovement);
    };
    OpenShopAt(game, "VehiclesTab");
    game.Tap("VehicleBox/Buy");
    game.Tap("OpenTenCrates");
    game.WaitFor(Tr("Generic.NotEnoughKeys"));
    game.Shot("crate-too-few-keys");

    game.Tap("OpenCrate");
    // A tap beside the confirmation closes it, as Escape does, without buying.
    game.Tap(Vec2(640, 150));
    game.Wait(0.5f);
    EXPECT_FALSE(game.Sees("ConfirmOpen"));
    OpenOneCrate(game);
    collect();
    // The first crate took the keys alone. After the second the keys stand at 0 and the cash is
    // lower, so the two crates were paid for in different ways.
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash);

    game.WaitFor("Wallet/Cash");
    game.Tap("OpenCrate");
    game.Wait(0.5f);
    game.Shot("crate-for-cash");
    game.Tap("ConfirmOpen");
    collect();
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(ECurrency::SoftKey), 0);
    EXPECT_LT(game.Balance(ECurrency::HardCurrency), cash);
}

TEST(CrateParts, EachHasTheModelThatItsCardShows) {
    for (const CSpecialItem& item : CConfigStatic::SpecialItem().GetSpecialItemCrateItems()) {
        for (const CSpecialItemMaterial& part : item.Materials) {
            // A part without a model would leave the scene nothing to show for its card. The name
            // of the material is printed with a failure, as the loop goes through all of them.
            EXPECT_NE(LookOf(part.MaterialId).icon.item, Item::None) << EnumName(part.MaterialId);
        }
    }
}

} // namespace
} // namespace tramvik
