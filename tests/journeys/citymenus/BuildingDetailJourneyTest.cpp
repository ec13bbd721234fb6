#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/city/ConfigStaticCityHall.h"
#include "engine/localisation/Tr.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "support/app/Economy.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuManagerCity.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

JourneyOptions Wealthy() {
    return {.preset = ELikeABossPreset::PlayerLevel50, .arrange = [](sandbox::SPlayer& player) {
                Give(player, SCurrency{ECurrency::SoftCurrency, 500000});
                Give(player, SCurrency{ECurrency::HardCurrency, 5000});
                player.state.Materials.clear();
            }};
}

void OpenDetail(Journey& game, int uid) {
    game.Get<CMenuManagerCity>().OpenBuildingUpgradeMenu(uid, true);
    game.Wait(1.5f);
}

TEST(BuildingDetailJourney, AnUpgradeShowsWhatIsMissingStartsIsSpedUpAndClaimed) {
    Journey game(Wealthy());
    const auto home = game.Managers().City->GetBuildingNotInStash(ECityBuildingType::Economy, false);
    const int uid = home->Uid();
    const int level = home->Level();
    const std::vector<SMaterial> materials = CPlayerDataCityManager::GetUpgradeMaterials(*home);
    OpenDetail(game, uid);
    game.Shot("upgrade-missing");
    game.Tap("UpgradePage/Actions/Upgrade");
    EXPECT_TRUE(game.Sees("Requirements/Missing"));
    EXPECT_TRUE(game.Sees(Tr("BuildingDetail.Requirements.NotCompleted")));

    Rearrange(game, [&](sandbox::SPlayer& player) {
        for (const SMaterial& material : materials) {
            Give(player, material);
        }
    });
    OpenDetail(game, uid);
    EXPECT_FALSE(game.Sees("Requirements/Missing"));
    game.Tap("UpgradePage/Actions/Upgrade");
    OpenDetail(game, uid);
    game.Tap("UpgradePage/SpeedUp");
    game.Wait(0.5f);
    game.Shot("upgrade-running");
    game.Tap("SpeedUp/Confirmation/ConfirmPrice");
    EXPECT_LT(game.Balance(ECurrency::HardCurrency), 5000);
    OpenDetail(game, uid);
    game.Tap("UpgradePage/Claim");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Managers().City->GetBuilding(uid)->Level(), level + 1);
}

TEST(BuildingDetailJourney, EveryKindOfBuildingHasAMenuThatFitsTheNarrowestScreen) {
    Journey game(Wealthy());
    game.Resize({960, 720});
    for (const ECityBuildingId id : game.Managers().City->GetAllBuildingIds()) {
        game.Get<CMenuManagerCity>().OpenBuildingUpgradeMenu(game.Managers().City->GetBuilding(id)->Uid());
        game.Wait(0.8f);
        game.CheckScreen();
    }
    game.Get<CMenuManagerCity>().OpenBuildingComplete();
    game.Wait(2.5f);
    game.Shot("building-complete");
    game.Wait(4);
    EXPECT_FALSE(game.Get<CMenuManagerCity>().IsActive());
}

TEST(BuildingDetailJourney, CityHallCoinsAreClaimedWithTheExtraForAVideo) {
    Journey game(Wealthy());
    PassTime(game, CConfigStaticCityHall::AdRefresh + 60);
    game.Get<CMenuManagerCity>().OpenCityHallMenu();
    game.Wait(1);
    game.Shot("city-hall");
    const CPlayerDataCityHallHandler& hall = *game.Managers().City->CityHall;
    std::string total = game.Text("Total/Coins");
    std::erase(total, ' ');
    EXPECT_EQ(total, std::to_string(hall.GetCityHallMaxReward()));

    const int before = game.Balance(ECurrency::SoftCurrency);
    game.Tap("ClaimCoins");
    const int claimed = game.Balance(ECurrency::SoftCurrency) - before;
    ASSERT_GT(claimed, 0);
    game.Tap("ExtraCoins");
    game.WaitFor("NoCoins");
    EXPECT_EQ(game.Balance(ECurrency::SoftCurrency), before + claimed + claimed / 2);
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, TheCityHallCollectsAllMailAndThenOffersMoreForAVideo) {
    Journey game(Wealthy());
    PassTime(game, CConfigStaticCityBuildings::PackageWaitingDuration + 60);
    game.Get<CMenuManagerCity>().OpenCityHallMenu();
    game.Tap("ClaimMail");
    const int collected = game.Stock(EMaterialId::Mail);
    EXPECT_GT(collected, 0);

    game.Tap("BonusMail");
    game.Shot("city-hall-bonus-mail");
    game.WaitUntil([&] { return game.Stock(EMaterialId::Mail) > collected; }, "the bonus mail");
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, AMissingSpecialItemIsGivenForAVideo) {
    Journey game(Wealthy());
    const auto building = game.Managers().City->GetBuildingWithMissingMaterial(true);
    ASSERT_TRUE(building);
    game.Resize({960, 720});
    OpenDetail(game, building->Uid());
    if (game.Sees("UpgradeTab")) {
        game.Tap("UpgradeTab");
    }
    game.Wait(1);
    game.Shot("upgrade-special-item");
    const int before = game.Managers().Materials->GetTotalMaterialsAmount();
    game.Tap("Requirements/Ad");
    game.WaitUntil([&] { return game.Managers().Materials->GetTotalMaterialsAmount() == before + 1; }, "the item");
    ReconnectAndCompare(game);
}

TEST(BuildingDetailJourney, ThreeItemsAreMergedIntoOne) {
    Journey game(Wealthy());
    Rearrange(game, [](sandbox::SPlayer& player) {
        Give(player, SMaterial{EMaterialId::TruckWheel1, 3});
        Give(player, SMaterial{EMaterialId::PlaneEngine1, 2});
    });
    game.Get<CMenuManagerCity>().OpenWorkshopMenu(game.Managers().City->GetBuilding(ECityBuildingId::Workshop)->Uid(),
                                                  true);
    game.Tap("Merging/Merge");
    game.Shot("workshop");
    EXPECT_TRUE(game.Sees(Tr("Generic.NotEnoughMaterial")));

    game.Tap("Shelf/TruckWheel1");
    game.Tap("Merging/Merge");
    game.Tap("Merging/Merge");
    game.WaitFor("Shelf/Lock");
    game.Wait(3);
    game.Shot("workshop-merging");
    EXPECT_FALSE(game.CanTap("Shelf/PlaneEngine1"));

    PassTime(game, 130);
    game.Wait(1);
    game.Tap(game.MiddleOf("Merging/Merge"));
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Stock(EMaterialId::TruckWheel1), 0);
    EXPECT_EQ(game.Stock(EMaterialId::TruckWheel2), 1);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 5000);
}

TEST(BuildingDetailJourney, TheCompanysNameAndLogoSurviveARestart) {
    Journey game(Wealthy());
    const ECompanyIcon oldLogo = game.Managers().Profile->CompanyIcon();
    game.Get<CMenuManagerCity>().OpenHeadquartersMenu();
    game.Tap("EditName");
    for (int i = 0; i < 35; ++i) {
        game.Press(Key::Backspace);
    }
    game.Type("Rolling Stock");
    game.Press(Key::Enter);
    game.Shot("headquarters");

    game.Tap("EditFrame");
    game.Wait(1);
    game.Shot("company-frames");
    game.Tap("CompanyVisuals/Close");
    game.Tap("EditLogo");
    game.Tap("Graphics/Graphic#2");
    game.Shot("company-logos");
    game.Tap("CompanyVisuals/Confirm");
    game.Tap("BuildingDetail/Close");
    game.Wait(1);
    const ECompanyIcon newLogo = game.Managers().Profile->CompanyIcon();
    game.Restart();

    EXPECT_NE(newLogo, oldLogo);
    EXPECT_EQ(game.Managers().Profile->CompanyIcon(), newLogo);
    EXPECT_EQ(game.Managers().Profile->CompanyName(), "Rolling Stock");
}

TEST(BuildingDetailJourney, TheCompanyTabStaysLockedBelowItsLevel) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CMenuManagerCity>().OpenHeadquartersMenu();
    game.Tap("HeadquartersTab");
    EXPECT_TRUE(game.Sees(Tr("BuildingDetail.TabTooltip.LockedByLevel", 28)));
    EXPECT_FALSE(game.Sees("HeadquartersPage"));
}

} // namespace
} // namespace tramvik
