#include "art/kit/Kit.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "sandbox/Sandbox.h"
#include "support/app/Economy.h"
#include "ui/managers/MenuManagerCity.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// Takes the factories' place for as long as the game has no menu for them.
class CBareFactoriesMenu final : public CMenuTramvikBase {
public:
    static CBareFactoriesMenu& Build(GameObject& root) {
        auto& menu = root.Add<CBareFactoriesMenu>();
        menu.UseWindow(kit::Window(root, kit::Literal("Factories")));
        return menu;
    }
};

void FinishSteelBatch(Journey& game) {
    CPlayerDataFactoryDecorator& smelter = game.Managers().Factories->GetOrAddFactory(EFactoryBuildingId::SmeltFactory);
    ASSERT_EQ(game.Managers().Factories->RequestFactoryMakeMaterial(smelter, EMaterialId::Steel),
              EFactoryErrorState::EverythingOk);
    game.Settle();
    PassTime(game, smelter.RemainingTime() + 1);
}

} // namespace

TEST(ToastsJourney, AFinishedBatchWaitsForTheMenusAndOpensItsFactory) {
    std::optional<CMenuRegistration> factories;
    if (!CMenuRegistration::Exists(ECityMenuId::Factories)) {
        factories.emplace(ECityMenuId::Factories,
                          Template<CBareFactoriesMenu>("Factories", &CBareFactoriesMenu::Build));
    }
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel25, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Materials = {{EMaterialId::IronOre, 80}, {EMaterialId::Coal, 100}};
                  }});

    game.Tap("NewsHud");
    FinishSteelBatch(game);
    FinishSteelBatch(game);
    game.Wait(6);
    EXPECT_FALSE(game.Sees("FactoryToast/Banner"));
    game.Tap("Announcements/Close");
    game.Wait(1.5f);
    game.Shot("toast");
    EXPECT_EQ(game.Text("FactoryToast/Count"), "40x");

    game.Wait(5);
    game.Tap("FactoryToast");
    game.Wait(1);
    EXPECT_TRUE(game.Get<CMenuManagerCity>().IsMenuActive(ECityMenuId::Factories));
    game.Press(Key::Escape);
    game.Wait(2);
    EXPECT_FALSE(game.Sees("FactoryToast/Banner"));
}

} // namespace tramvik
