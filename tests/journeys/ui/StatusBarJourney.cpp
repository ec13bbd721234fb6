#include "art/theme/Theme.h"
#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "platform/scene/Time.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/dispatchers/PlayerDataDispatchersManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "sandbox/Sandbox.h"
#include "support/app/Economy.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticleAmounts.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/popupicons/PopUpIconsManager.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/widgets/prices/ValueFormatter.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

RectTransform& GainSource(Journey& game) {
    return RectTransform::Create("Source", game.Get<CMainMenu>().Object());
}

std::string Grouped(int amount) {
    return CValueFormatter::ToStringIntFormat(amount);
}

/// Two delivered contracts, each worth a whole level.
void ArrangeTwoLevels(sandbox::SPlayer& player) {
    int level = player.state.Progress.Level;
    const int lastLevel = level + 1;
    for (CContractItemDto& contract : player.state.Contracts.Contracts) {
        if (contract.Type == EContractType::Casual && level <= lastLevel) {
            contract.RemainingMaterialAmount = 0;
            contract.Rewards = {.Xp = CConfigStatic::Profile().GetXpNeededForNextLevel(level++)};
        }
    }
}

void CollectDeliveredContracts(Journey& game) {
    CPlayerDataContractsManager::CRewardsParticleSource sources;
    sources.AddXpParticleSource(&GainSource(game));
    for (const auto& contract : game.Managers().Contracts->GetContractsByType(EContractType::Casual)) {
        if (contract->AllMaterialTransported()) {
            ASSERT_TRUE(game.Managers().Contracts->RequestCollectContractRewards(contract->Id(), sources));
        }
    }
}

void ClaimBothLevels(Journey& game) {
    for (const int level : {20, 21}) {
        game.Tap("NewLevel/Claim");
        game.WaitUntil([&] { return game.Managers().Progress->LastSeenLevel() == level; }, "the claim");
    }
    game.Wait(4);
    EXPECT_FALSE(game.Get<CMainMenu>().InputBlocker->InputIsLocked());
    EXPECT_FALSE(game.Sees("NewLevel/Claim"));
    EXPECT_EQ(game.Text("XpBar/Level"), "21");
}

} // namespace

TEST(ParticleAmounts, GrowInStepsWithTheAmount) {
    using enum EParticleModule;
    const std::tuple<int, EParticleModule, int> cases[] = {
        {0, SoftCurrency, 0},      {998, SoftCurrency, 6}, {999, SoftCurrency, 14},
        {12000, HardCurrency, 60}, {3, Materials, 3},      {250, Dispatchers, 10},
        {5, RareScrew, 4},         {100, Buildings, 4},    {-5, SoftCurrency, 0},
    };
    for (const auto& [amount, kind, particles] : cases) {
        EXPECT_EQ(CParticleAmounts::Convert(amount, kind), particles) << Format("{0} {1}", amount, kind);
    }
}

TEST(StatusBarJourney, GainsFlyToTheirCounterAndEndExact) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    CPlayerDataCurrencyManager& currencies = *game.Managers().Currency;
    const int before = game.Balance(ECurrency::SoftCurrency);
    game.Wait(1);

    currencies.AddCurrencyAmount(ECurrency::SoftCurrency, 1500, &GainSource(game));
    game.Wait(0.5f);
    EXPECT_TRUE(game.Sees("+1 500"));
    EXPECT_FALSE(game.Sees("SidebarItem"));
    EXPECT_EQ(game.Text("CoinsHud/Text"), Grouped(before));

    currencies.SpendCurrency(ECurrency::SoftCurrency, 200);
    currencies.AddCurrencyAmount(ECurrency::SoftCurrency, 7, &GainSource(game));
    game.Shot("gain-in-flight");
    game.Wait(2);
    EXPECT_EQ(game.Text("CoinsHud/Text"), Grouped(before + 1307));

    currencies.SpendCurrency(ECurrency::SoftCurrency, 1307);
    game.Wait(0.5f);
    EXPECT_NE(game.Text("CoinsHud/Text"), Grouped(before));
    game.Wait(0.6f);
    EXPECT_EQ(game.Text("CoinsHud/Text"), Grouped(before));
}

TEST(StatusBarJourney, ANewPlayersGainsFlyToTheCountersThatShowAndTheRestToTheSidebar) {
    Journey game;
    CPlayerDataCurrencyManager& currencies = *game.Managers().Currency;
    const CCurrenciesSidebar& sidebar = *game.Get<CMainMenu>().CurrenciesSidebar;

    currencies.AddCurrencyAmount(ECurrency::SoftKey, 25, &GainSource(game));
    game.Wait(0.3f);
    EXPECT_EQ(game.Text("KeysHud/Text"), "0");
    EXPECT_FALSE(sidebar.HasActiveItem());

    currencies.AddCurrencyAmount(ECurrency::HardKey, 5, &GainSource(game));
    EXPECT_TRUE(sidebar.HasActiveItem());
    game.Reconnect();
}

TEST(StatusBarJourney, NumbersThatPopUpTogetherStayApartAndOnScreen) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    CParticlesManager& particles = *game.Get<CMainMenu>().ParticlesManager;
    const Vec3 topRight(1280, 720, 0);
    particles.ShowPopNumber("+100", topRight);
    particles.ShowPopNumber("+50", topRight);
    game.Wait(0.6f);

    const Vec2 first = game.MiddleOf("+100");
    EXPECT_LT(first.x, 1240);
    EXPECT_GT(first.y, 16);
    EXPECT_GT(game.MiddleOf("+50").y, first.y + 36);
}

TEST(StatusBarJourney, ANumberThatPopsUpStaysWhiteWhileItFades) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    game.Get<CMainMenu>().ParticlesManager->ShowPopNumber("+100", Vec3(640, 360, 0));
    for (const float seconds : {0.1f, 0.75f}) {
        game.Wait(seconds);
        const Color ink = game.Find("PopNumber").Get<Label>().GetColor();
        EXPECT_EQ(ink, theme::White.WithAlpha(ink.a));
        EXPECT_LT(ink.a, 1);
        EXPECT_GT(ink.a, 0);
    }
}

TEST(StatusBarJourney, SpendingSplashesCashAndLetsSkipItsRise) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, SCurrency{ECurrency::SkipItToken, 3}); }});
    game.Wait(1);
    CPlayerDataCurrencyManager& currencies = *game.Managers().Currency;
    currencies.SpendCurrency(ECurrency::HardCurrency, 10, &GainSource(game));
    currencies.SpendCurrency(ECurrency::SkipItToken, 2, &GainSource(game));
    game.Wait(0.3f);
    EXPECT_TRUE(game.Sees("HardCurrencySplashParticles/Particle"));
    EXPECT_EQ(game.Text("SkipItsSpent/Text"), "-2");
    game.Wait(1.5f);
    EXPECT_FALSE(game.Sees("SkipItsSpent/Text"));
    EXPECT_EQ(game.Text("CashHud/Text"), Grouped(game.Balance(ECurrency::HardCurrency)));
    game.Reconnect();
}

TEST(StatusBarJourney, AtTheTopLevelTheBarShowsItsPointsAndTheTraySaysOnceThatMoreIsComing) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel300, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.Level = CConfigStaticProfile::MAX_LEVEL;
                      player.state.Progress.LastSeenLevel = CConfigStaticProfile::MAX_LEVEL;
                  }});
    game.WaitFor("ComingSoonTrayIcon/Count");
    game.Shot("coming-soon-icon");
    const int points = game.Managers().Progress->Xp();
    const int need = CConfigStatic::Profile().GetXpNeededForNextLevel(CConfigStaticProfile::MAX_LEVEL);
    EXPECT_EQ(game.Text("XpBar/Text"), Grouped(points) + "/" + Grouped(need));
    game.Tap("ComingSoonTrayIcon");
    game.WaitFor("ComingSoon/Community");
    game.Wait(1);
    game.Press(Key::Escape);
    game.Settle();
    game.Restart();
    game.WaitFor("ComingSoonTrayIcon");
    EXPECT_FALSE(game.Sees("ComingSoonTrayIcon/Count"));
}

TEST(StatusBarJourney, TheSidebarCountsWhatHasNoCounterOnScreen) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    CMainMenu& hud = game.Get<CMainMenu>();
    const int screws = game.Balance(ECurrency::RareScrew);
    RectTransform& source = GainSource(game);
    hud.HideButtonsAnim(true, hud);
    game.Managers().Currency->AddCurrencyAmount(ECurrency::RareScrew, 30, &source);
    game.Managers().Currency->AddCurrencyAmount(ECurrency::SoftCurrency, 50, &source);
    game.Managers().Materials->AddMaterial(EMaterialId::Coal, 5, &source);
    game.Managers().Materials->AddMaterial(EMaterialId::PlaneEngine2, 1, &source);
    hud.CurrenciesSidebar->RunDispatcher(game.Managers().Dispatchers->GetNextDispatchers().at(0), &source);
    hud.PopUpIconsManager->Run(EPopUpIconType::Screws,
                               std::make_shared<CPopUpScrewsData>(ECurrency::EpicScrew, 120, 30, &source));
    game.Managers().City->OnBuildingAddedToStash.Invoke(game.Managers().City->BuildingsList.at(0)->Id(), &source);

    game.Wait(0.6f);
    EXPECT_EQ(game.Text("SidebarItem#1/Amount"), std::to_string(screws));
    EXPECT_EQ(game.Text("ScrewsPopUp/Text"), "120");
    game.Shot("sidebar");
    const std::string gained = std::to_string(screws + 30);
    game.WaitUntil([&] { return game.Text("SidebarItem#1/Amount") == gained; }, "the screws", 1);
    game.WaitUntil([&] { return game.Text("ScrewsPopUp/Text") == "150"; }, "the pop-up's screws", 1);
    game.WaitUntil([&] { return !hud.CurrenciesSidebar->HasActiveItem(); }, "the sidebar to leave", 3);
    EXPECT_FALSE(game.Sees("BuildingsPopUp/Tile"));
    hud.HideButtonsAnim(false, hud);
    game.Reconnect();
}

TEST(StatusBarJourney, TwoLevelsShowTwoLevelUpsAndLeaveInputFree) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = &ArrangeTwoLevels});
    CollectDeliveredContracts(game);
    EXPECT_TRUE(game.Get<CMainMenu>().InputBlocker->InputIsLocked());
    ClaimBothLevels(game);
    game.Tap("XpBar");
    game.Shot("experience-hint");
}

TEST(StatusBarJourney, LevelsThatTheBarJumpsPastAreStillShown) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = &ArrangeTwoLevels});
    CollectDeliveredContracts(game);
    // Particles fly in real time, so the bar's time is up before the first one lands.
    Time::SetScale(20);
    game.Wait(0.5f);
    Time::SetScale(1);
    ClaimBothLevels(game);
}

TEST(StatusBarJourney, AFullWarehouseWarnsEvenIfItFilledWhileItsCounterWasOff) {
    Journey game(ELikeABossPreset::PlayerLevel19);
    FillWarehouse(game, 30);
    game.Wait(1);
    CPlayerDataMaterialsManager& materials = *game.Managers().Materials;
    const int capacity = materials.WarehouseMaxCapacity();
    const Label& counter = game.Find("WarehouseHud/Pill/Text").Get<Label>();

    materials.AddMaterial(EMaterialId::Coal, 30, &GainSource(game));
    game.Wait(0.5f);
    EXPECT_EQ(counter.Text(), Grouped(capacity - 30) + "/" + Grouped(capacity));
    game.Wait(2.5f);
    game.Shot("warehouse-full");
    EXPECT_EQ(counter.PlainText(), Grouped(capacity) + "/" + Grouped(capacity));
    EXPECT_TRUE(counter.Text().starts_with("<color"));

    GameObject& hud = game.Find("WarehouseHud");
    hud.SetActive(false);
    materials.AddMaterial(EMaterialId::Coal, -30);
    EXPECT_EQ(counter.Text(), Grouped(capacity - 30) + "/" + Grouped(capacity));
    hud.SetActive(true);
}

TEST(StatusBarJourney, LargeAmountsFitANarrowScreen) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel19, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, SCurrency{ECurrency::SoftCurrency, 1'234'567});
                      Give(player, SCurrency{ECurrency::HardCurrency, 12'345});
                      Give(player, SCurrency{ECurrency::SoftKey, 2'345});
                      Give(player, SMaterial{EMaterialId::Coal, 2'000});
                  }});
    game.Resize({960, 720});
    game.Wait(1);
    game.Shot("status-bar-narrow");
    EXPECT_TRUE(game.CanTap("ShopHud"));
    EXPECT_TRUE(game.CanTap("XpBar"));
}

} // namespace tramvik
