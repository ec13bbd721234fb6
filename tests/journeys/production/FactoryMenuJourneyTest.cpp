#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "menus/factory/FactoryProductionScene.h"
#include "menus/factory/UiMenuFactory.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "services/analytics/AnalyticsEnums.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

class FactoryMenuJourney : public testing::Test {
protected:
    /// With the materials for that many runs of the first recipe.
    void Open(int runs) {
        Rearrange(game, [&](sandbox::SPlayer& player) {
            player.state.Materials.clear();
            Give(player, SCurrency{ECurrency::HardCurrency, 900});
            for (const auto& required : recipe.RequiredMaterials) {
                Give(player, SMaterial{required.Id, required.Amount * runs});
            }
        });
        game.Get<CMenuManagerCity>().OpenFactoryMenu(first.Id, EFactoryOpenSource::NameTag);
        game.Wait(1);
    }

    void Select() { game.Tap(Format("Recipes/{0}", recipe.Id)); }

    void Order() {
        Select();
        game.Tap("Recipes/Make");
    }

    CUiMenuFactory& Menu() {
        return *game.Get<CMenuManagerCity>().GetExistingMenu<CUiMenuFactory>(ECityMenuId::Factories);
    }
    bool SceneRuns() { return Menu().Object().FindAllInChildren<CFactoryProductionScene>().front()->IsRunning(); }

    Journey game{ELikeABossPreset::PlayerLevel50};
    const CConfigStaticFactoryItem& first = CConfigStatic::Factories().GetFirst();
    const CConfigStaticFactoryMaterial& recipe = first.FactoryMaterials.front();
};

TEST_F(FactoryMenuJourney, AFullOutputStallsUntilAProductIsCollected) {
    Open(7);
    for (int i = 0; i <= Menu().CurrentFactory->QueueSlots(); ++i) {
        Order();
        EXPECT_TRUE(SceneRuns());
        PassTime(game, recipe.ProductionTime + 2);
    }
    Order();
    game.Wait(2);
    EXPECT_TRUE(game.Sees("Status/Blocked"));
    EXPECT_FALSE(SceneRuns());

    game.Tap("Output/Finished");
    game.Wait(2);
    game.Shot("factory");

    EXPECT_EQ(game.Stock(recipe.Id), recipe.Amount);
    EXPECT_TRUE(SceneRuns());
    ReconnectAndCompare(game);
}

TEST_F(FactoryMenuJourney, AShortMaterialASlotAndASpeedUpAreBought) {
    Open(0);
    const int slots = Menu().CurrentFactory->QueueSlots();
    Select();
    game.Wait(1);
    game.Shot("factory-recipe");
    for (size_t i = 1; i <= recipe.RequiredMaterials.size(); ++i) {
        game.Tap(Format("Required/Need#{0}", i));
        game.Tap("NeedMore/Pay");
    }
    game.Tap("Recipes/Make");
    game.Tap("Status/SpeedUp");
    game.Tap("ConfirmPrice");
    EXPECT_TRUE(game.Sees("Output/Finished"));

    game.Tap("BuySlot");
    game.Tap("ConfirmHardCurrency/Confirm");
    game.Wait(1);

    EXPECT_EQ(Menu().CurrentFactory->QueueSlots(), slots + 1);
    ReconnectAndCompare(game);
}

TEST_F(FactoryMenuJourney, NeedMoreLeadsToTheProducerAndCollectsWhatIsFinished) {
    Open(1);
    Order();
    game.Tap("FactoryMenu/Close");
    PassTime(game, recipe.ProductionTime + 2);
    const auto askForMore = [&] {
        game.Get<CMenuManagerGlobal>().OpenNeedMoreResources(recipe.Id, 1, CGoToSource("Test"), {}, 1);
    };

    askForMore();
    game.Tap("NeedMore/Producer/Go");
    game.Wait(4);
    EXPECT_TRUE(Menu().IsActive());

    askForMore();
    game.Tap("NeedMore/Collect");
    game.Wait(1);
    EXPECT_EQ(game.Stock(recipe.Id), recipe.Amount);
    EXPECT_FALSE(game.Sees("NeedMore/Wanted"));
}

TEST(FactorySceneJourney, EveryFactoryFitsANarrowScreen) {
    constexpr int Level = 300;
    const auto stockUp = [](sandbox::SPlayer& player) {
        for (const EFactoryBuildingId id : CConfigStatic::Factories().GetFactoriesUpToLevel(Level)) {
            for (const auto& required :
                 CConfigStatic::Factories().GetFactory(id)->FactoryMaterials.front().RequiredMaterials) {
                Give(player, SMaterial{required.Id, 500});
            }
        }
    };
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = stockUp});
    game.Resize({1440, 1080});
    for (const EFactoryBuildingId id : CConfigStatic::Factories().GetFactoriesUpToLevel(Level)) {
        game.Get<CMenuManagerCity>().OpenFactoryMenu(id, EFactoryOpenSource::NameTag);
        game.Tap(Format("Recipes/{0}", CConfigStatic::Factories().GetFactory(id)->FactoryMaterials.front().Id));
        game.Tap("Recipes/Make");
        game.Wait(1);
        EXPECT_TRUE(game.Sees("Status/Progress"));
        game.Shot(Format("factory-{0}", id));
    }
}

TEST_F(FactoryMenuJourney, TheBarAndASwipeSwitchFactories) {
    Open(0);
    const EFactoryBuildingId second = CConfigStatic::Factories().GetNext(first.Id).Id;

    game.Tap(Format("Bar/{0}", second));
    game.Wait(1);
    EXPECT_EQ(Menu().CurrentFactory->BuildingId(), second);

    const Vec2 hall = game.MiddleOf("Hall");
    game.Drag(hall, hall - Vec2(280, 0));
    game.Wait(1);
    EXPECT_EQ(Menu().CurrentFactory->BuildingId(), first.Id);
}

} // namespace tramvik
