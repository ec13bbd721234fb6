#include "FactoryFixture.h"
#include "art/kit/Faces.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "platform/input/Input.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/WeekendEventId.h"
#include "support/app/Steps.h"
#include "support/platform/DoubleTap.h"
#include "support/platform/ScreenReader.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

class FactoryMenuJourney : public testing::Test {
protected:
    /// With the materials for that many runs of the first recipe.
    void Open(int runs, int cash = 900) {
        Rearrange(game, [&](sandbox::SPlayer& player) {
            player.state.Materials.clear();
            Give(player, SCurrency{ECurrency::HardCurrency, cash});
            for (const auto& required : recipe.RequiredMaterials) {
                Give(player, SMaterial{required.Id, required.Amount * runs});
            }
        });
        game.Get<CMenuManagerCity>().OpenFactoryMenu(first.Id, EFactoryOpenSource::NameTag);
        game.Wait(1);
    }
    void Order() { OrderByTouch(game, recipe.Id); }
    void BuySlot() {
        game.Tap("BuySlot");
        game.Tap("ConfirmHardCurrency/Confirm");
        game.Wait(1);
    }
    CPlayerDataFactoryDecorator& Factory() { return *FactoryMenuOf(game).CurrentFactory; }
    bool SceneRuns() { return ShownSceneOf(game).IsProducing(); }

    Journey game{ELikeABossPreset::PlayerLevel50};
    const CConfigStaticFactoryItem& first = CConfigStatic::Factories().GetFirst();
    const CConfigStaticFactoryMaterial& recipe = first.FactoryMaterials.front();
};

TEST_F(FactoryMenuJourney, AFullOutputStallsUntilAProductIsCollected) {
    Open(7);
    for (int i = 0; i <= Factory().QueueSlots(); ++i) {
        Order();
        game.Wait(0.5f);
        EXPECT_TRUE(game.Sees("Ticket/Order"));
        EXPECT_FALSE(SceneRuns());
        game.Wait(1.2f);
        EXPECT_FALSE(game.Sees("Ticket/Order"));
        EXPECT_TRUE(SceneRuns());
        PassTime(game, recipe.ProductionTime + 2);
    }
    Order();
    game.Wait(3);
    game.Shot("factory-stalled");
    EXPECT_TRUE(game.Sees("Status/Blocked"));
    EXPECT_FALSE(game.Sees("Status/SpeedUp"));
    EXPECT_FALSE(SceneRuns());

    game.Tap("Output/Finished");
    game.Wait(1);
    EXPECT_EQ(game.Stock(recipe.Id), recipe.Amount);
    EXPECT_TRUE(SceneRuns());

    game.Tap("Status/Ad");
    game.WaitUntil([&] { return !Factory().IsAnythingInQueue(); }, "the advert's speed-up", 60);
    ReconnectAndCompare(game);
}

TEST_F(FactoryMenuJourney, AShortMaterialASlotAndASpeedUpAreBought) {
    Open(0);
    game.Tap(Format("Recipes/{0}", recipe.Id));
    game.Shot("factory-recipe");
    Input::PushMouseMove(screen_reader::FlipY(game.MiddleOf("Bar/ForgeFactory")));
    game.Wheel(-1);
    EXPECT_FALSE(game.Sees("Recipes/Make")) << "the wheel closes the bubble as a tap does";
    game.Tap(Format("Recipes/{0}", recipe.Id));
    game.Tap("Recipes/Make");
    game.WaitFor(Tr("Generic.NotEnoughMaterial"));
    game.Wait(1);
    game.Shot("factory-lacking");
    for (const auto& required : recipe.RequiredMaterials) {
        game.Tap(Format("Required/{0}", required.Id));
        game.Tap("NeedMore/Pay");
    }
    game.Tap("Recipes/Make");
    game.Tap("Status/SpeedUp");
    game.Tap("ConfirmPrice");
    EXPECT_TRUE(game.Sees("Output/Finished"));

    const int slots = Factory().QueueSlots();
    BuySlot();
    EXPECT_EQ(Factory().QueueSlots(), slots + 1);
    EXPECT_TRUE(game.Sees(Format("Tickets/Ticket#{0}", slots + 1)));
    ReconnectAndCompare(game);
}

TEST_F(FactoryMenuJourney, AFastTapGoesOnFromARecipeToMake) {
    Open(1);
    game.Tap(Format("Recipes/{0}", recipe.Id));
    const Vec2 make = game.MiddleOf("Recipes/Make");
    game.Tap(Vec2(640, 600));
    game.Tap(make);
    EXPECT_TRUE(TapAgain(game, 0.4f));
    EXPECT_TRUE(game.Sees("Ticket/Order"));
}

TEST_F(FactoryMenuJourney, MakeIsOfferedAgainAsSoonAsTheQueueHasRoom) {
    Open(3);
    const auto face = [&] { return game.Find("Recipes/Make").Get<kit::ButtonFace>().GetRole(); };
    Order();
    Order();
    game.Tap(Format("Recipes/{0}", recipe.Id));
    EXPECT_EQ(face(), kit::Role::Unavailable);
    PassTime(game, recipe.ProductionTime + 2);
    EXPECT_EQ(face(), kit::Role::Confirm);
}

TEST_F(FactoryMenuJourney, TheLastMinuteOfAnOrderThatABoughtSlotHasStartedSellsNoVideo) {
    Open(3);
    Order();
    Order();
    PassTime(game, 2 * recipe.ProductionTime + 2);
    Order();
    game.WaitFor("Status/Blocked");
    BuySlot();
    PassTime(game, recipe.ProductionTime - 30);
    game.Tap("Status/Ad");
    game.WaitFor(Tr("Ads.EndsSoon"));
}

TEST_F(FactoryMenuJourney, TheTicketsCatchUpWithOrdersThatEndedTogether) {
    Open(7);
    while (Factory().QueueSlots() < CConfigStaticFactories::FactoryMaxQueueSlotCount) {
        BuySlot();
    }
    EXPECT_FALSE(game.Sees("BuySlot"));
    for (int i = 0; i < 7; ++i) {
        Order();
    }
    game.WaitFor(Tr("FactoryMenu.TicketQueue.Full"));
    game.Tap(game.MiddleOf("Bar/ForgeFactory"));
    game.Wait(1);
    EXPECT_FALSE(game.CanTap("Recipes/Make"));
    EXPECT_EQ(Factory().BuildingId(), first.Id) << "the tap only closes the bubble";

    PassTime(game, 3 * recipe.ProductionTime + 2);
    game.Wait(5);
    EXPECT_TRUE(game.Sees("Order#2"));
    EXPECT_FALSE(game.Sees("Order#3"));
    EXPECT_TRUE(SceneRuns());
    for (const Int2& size : {Int2{960, 720}, Int2{1680, 720}}) {
        game.Resize(size);
        game.Shot(Format("factory-{0}", size.x));
    }
}

TEST_F(FactoryMenuJourney, ASlotCountsWhenItsAnswerComesAfterTheOrderHasEnded) {
    Open(2);
    Order();
    Order();
    game.Managers().Factories->RequestFactoryUpgrade(
        Factory(), CConfigStaticFactories::FactoryUpgradePrice(Factory().QueueSlots()));
    game.Skip(static_cast<double>(recipe.ProductionTime + 2));
    game.Settle();
    ReconnectAndCompare(game);
}

TEST_F(FactoryMenuJourney, MoreOrdersThanSlotsAreMadeOneAfterAnotherAndUnknownOnesLeftOut) {
    const auto unit = [](EMaterialId material, const char* guid) {
        return CFactoryMaterialDto{.MaterialGuid = guid, .MaterialProductionStartLevel = 50, .MaterialId = material};
    };
    Rearrange(game, [&](sandbox::SPlayer& player) {
        player.state.Materials.clear();
        player.state.Factories = {{.Factory = first.Id,
                                   .QueueSlots = 1,
                                   .MaterialsInQueue = {unit(recipe.Id, "a"), unit(EMaterialId::Coal, "b"),
                                                        unit(recipe.Id, "c"), unit(recipe.Id, "d")},
                                   .MaterialsInFinalState = {unit(EMaterialId::Coal, "e")},
                                   .StartTime = -1,
                                   .CompletionTime = -1}};
    });
    game.Get<CMenuManagerCity>().OpenFactoryMenu(first.Id, EFactoryOpenSource::NameTag);
    game.Wait(1);
    game.Shot("factory-crowded");
    EXPECT_TRUE(game.Sees("Ticket/Order"));
    EXPECT_FALSE(game.Sees("Output/Finished"));
    PassTime(game, recipe.ProductionTime + 2);
    game.Wait(3);
    EXPECT_TRUE(game.Sees("Ticket/Order")) << "the last has moved up";
    game.Tap("Output/Finished");
    game.Wait(1);
    EXPECT_EQ(game.Stock(recipe.Id), recipe.Amount);
    ReconnectAndCompare(game);
}

TEST(FactoryMenuRules, TheTutorialHoldsTheMenuAndSpeedsUpForNothing) {
    const auto& recipe = FirstRecipeOf(EFactoryBuildingId::SmeltFactory);
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .tutorials = true});
    Rearrange(game, [&](sandbox::SPlayer& player) {
        player.state.Progress.TutorialStates.TutorialStateGlobal = ETutorialState::MaterialInProduction;
        for (const auto& required : recipe.RequiredMaterials) {
            Give(player, SMaterial{required.Id, required.Amount});
        }
    });
    SilenceTutorials(game);
    const int cash = game.Balance(ECurrency::HardCurrency);
    game.Get<CMenuManagerCity>().OpenFactoryMenu(EFactoryBuildingId::SmeltFactory, EFactoryOpenSource::NameTag);
    OrderByTouch(game, recipe.Id);
    EXPECT_FALSE(FactoryMenuOf(game).CanBeClosedByEscape());
    game.WaitFor(Tr("Generic.Free"));
    game.Tap("Status/SpeedUp");
    game.Tap("Output/Finished");
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash);
}

TEST(FactoryMenuRules, AWeekendBonusShowsOnlyInTheFactoriesThatItSpeedsUp) {
    Journey game(ELikeABossPreset::PlayerLevel75);
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    Rearrange(game, [now](sandbox::SPlayer& player) {
        player.state.WeekendMiniEvent = {.EventId = EWeekendEventId::LeveUpEvent,
                                         .UnlockTime = now - 60,
                                         .StartTime = now - 60,
                                         .EndTime = now + 200'000,
                                         .ActiveBonuses = {EWeekendEventBonus::FasterProductionInFactories}};
    });
    game.Get<CMenuManagerCity>().OpenFactoryMenu(EFactoryBuildingId::ChemicalFactory, EFactoryOpenSource::NameTag);
    game.WaitFor(Tr("FactoryMenu.WeekendBoost", 50));
    game.Shot("factory-weekend");
    game.Tap("Bar/MailFactory");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Boost"));
}

TEST_F(FactoryMenuJourney, NeedMoreLeadsToTheProducerAndCollectsWhatIsFinished) {
    Open(1);
    const auto askForMore = [&] {
        game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(recipe.Id, 1, CGoToSource("Test"), {}, 1);
    };
    FactoryMenuOf(game).HighlightMaterial(recipe.Id);
    game.Tap("Recipes/Make");
    game.Tap("FactoryMenu/Close");

    askForMore();
    game.WaitFor(Tr("Factory.InProduction"));
    PassTime(game, recipe.ProductionTime + 2);
    EXPECT_TRUE(game.CanTap("NeedMore/Collect"));
    game.Tap("NeedMore/Producer/Go");
    game.WaitFor("Output/Finished");
    game.Wait(1);

    askForMore();
    game.Tap("NeedMore/Collect");
    game.Wait(1);
    EXPECT_EQ(game.Stock(recipe.Id), recipe.Amount);
    EXPECT_FALSE(game.Sees("NeedMore/Wanted"));
    EXPECT_FALSE(game.Sees("Output/Finished"));
}

TEST_F(FactoryMenuJourney, GetMoreStaysOpenWhenNothingFitsIntoTheWarehouse) {
    Open(1);
    Order();
    PassTime(game, recipe.ProductionTime + 2);
    Rearrange(game, [this](sandbox::SPlayer& player) { Give(player, SMaterial{recipe.Id, 1}); });
    FillWarehouse(game, 0);
    game.Tap("WarehouseHud");
    game.Tap(Format("Warehouse/{0}/Plus", recipe.Id));
    game.Tap("NeedMore/Collect");
    game.WaitFor(Tr("Generic.WarehouseFull"));
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("NeedMore/Collect"));
    EXPECT_EQ(game.Stock(recipe.Id), 1);
}

TEST_F(FactoryMenuJourney, GetMoreHasRoomForFourLargeBatches) {
    Rearrange(game, [this](sandbox::SPlayer& player) {
        CFactoryItemDto smelter{.Factory = first.Id, .QueueSlots = 3, .StartTime = -1, .CompletionTime = -1};
        for (const char* guid : {"1", "2", "3", "4"}) {
            smelter.MaterialsInFinalState.push_back({guid, 1, EMaterialId::Bottle});
        }
        player.state.Factories = {smelter};
    });
    game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(EMaterialId::Bottle, 1, CGoToSource("Test"), {}, 1);
    game.Shot("needmore-finished");
    EXPECT_TRUE(game.CanTap("NeedMore/Collect#4"));
}

TEST_F(FactoryMenuJourney, AShortMaterialsPlusLeadsToItsFactoryAndThenToItsFinishedGoods) {
    Open(1);
    const auto tapPlusAtTheForge = [&] {
        game.Tap("Bar/ForgeFactory");
        game.Tap("Recipes/Fasteners");
        game.Tap("Required/Steel/Plus");
    };
    Order();
    PassTime(game, recipe.ProductionTime + 2);

    tapPlusAtTheForge();
    game.Tap("NeedMore/Producer/Go");
    game.WaitUntil([&] { return Factory().BuildingId() == first.Id; }, "the smelter");
    game.WaitFor("Output/Finished");

    tapPlusAtTheForge();
    game.Tap("NeedMore/Collect");
    game.Tap("Recipes/Fasteners/Make");
    EXPECT_TRUE(Factory().IsMaterialInProcess());
    game.Wait(3);
    EXPECT_EQ(game.Text("Status/Running/Amount"), "x40");
    EXPECT_NEAR(game.MiddleOf("Status/Running/Paper").y, game.MiddleOf("Status/Batch").y, 1);
    ReconnectAndCompare(game);
}

TEST_F(FactoryMenuJourney, AFullWarehouseLeavesTheGoodsAndAnEmptyPurseOffersTheExchange) {
    Open(2, 0);
    Order();
    Order();
    PassTime(game, recipe.ProductionTime + 2);
    FillWarehouse(game, recipe.Amount - 1);
    game.Get<CMenuManagerCity>().OpenFactoryMenu(first.Id, EFactoryOpenSource::NameTag);

    game.Tap("Output/Finished");
    game.WaitFor(Tr("Generic.WarehouseFull"));
    EXPECT_TRUE(game.Sees("Output/Finished"));
    for (const char* price : {"Status/SpeedUp", "BuySlot"}) {
        game.Tap(price);
        game.Wait(1);
        EXPECT_TRUE(game.Get<CMenuManagerGlobal>().IsActive()) << price;
        game.Press(Key::Escape);
        game.Wait(1);
    }
    EXPECT_TRUE(Factory().IsMaterialInProcess());
    EXPECT_EQ(Factory().QueueSlots(), 1);
}

TEST_F(FactoryMenuJourney, TheVideoButtonTakesNoTokenOnItsWayOutOfAnIdleFactory) {
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SkipItToken, 5}); });
    Open(1);
    Order();
    game.Wait(2);
    auto& video = game.Find("Status/Ad").Get<Button>();

    game.Tap("Bar/ForgeFactory");
    game.WaitUntil([&] { return Factory().BuildingId() != first.Id; }, "the other factory");
    video.OnClick.Invoke();

    EXPECT_EQ(game.Balance(ECurrency::SkipItToken), 5);
}

TEST_F(FactoryMenuJourney, TheBarAndASwipeSwitchBetweenUnlockedFactories) {
    Open(0);
    const auto swipe = [&](float pixels, float upright = 0) {
        const Vec2 hall = game.MiddleOf("Hall");
        game.Drag(hall, hall + Vec2(pixels, upright));
        game.Wait(1);
        return Factory().BuildingId();
    };
    game.Tap("Bar/WoodFactory");
    game.Tap("Bar/ForgeFactory");
    game.Wait(1);
    EXPECT_EQ(Factory().BuildingId(), EFactoryBuildingId::ForgeFactory);
    EXPECT_EQ(swipe(-280), first.Id);
    EXPECT_EQ(swipe(-280), EFactoryBuildingId::ConstructionFactory);
    EXPECT_EQ(swipe(280), first.Id);
    EXPECT_EQ(swipe(10, 280), first.Id);
}

} // namespace tramvik
