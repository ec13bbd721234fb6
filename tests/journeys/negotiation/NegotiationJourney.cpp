#include "app/GameHost.h"
#include "core/assets/ConfigDebug.h"
#include "core/assets/Looks.h"
#include "core/connection/ConfigServer.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/OfferShop.h"
#include "platform/base/Lists.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "playerdata/profile/PlayerDataProfileManager.h"
#include "sandbox/Sandbox.h"
#include "sandbox/player/Player.h"
#include "sandbox/services/AdStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "sandbox/web/WebHost.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "ui/goto/GoToPasses.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuIds.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr ELikeABossPreset Level30 = ELikeABossPreset::Test_PlayerLevel30;
constexpr ECurrency Patience = ECurrency::DeliveryNegotiationPatience;
constexpr ECurrency Token = ECurrency::StandaloneMiniGameToken;
constexpr float UntilNextRow = 4;
constexpr std::int64_t Day = 24 * 3600;

CPlayerDataStandaloneMiniGamesManager& SeasonOf(Journey& game) {
    return *game.Managers().StandaloneMiniGames;
}

CPlayerDataStandaloneDeliveryNegotiationMiniGame& DealOf(Journey& game) {
    return *SeasonOf(game).DeliveryNegotiation();
}

/// The goods in the order that the client has in mind.
std::vector<EMaterialId> Wanted(Journey& game) {
    std::vector<EMaterialId> wanted;
    for (const auto& material : DealOf(game).GetAllMaterials()) {
        wanted.push_back(material->MaterialId);
    }
    return wanted;
}

void OpenDeals(Journey& game) {
    game.Tap("MiniGameHud");
    game.Wait(1);
    game.Tap("StandaloneMiniGame/Tabs/Gameplay");
    game.Wait(0.5f);
}

void CloseDeals(Journey& game) {
    game.Tap("StandaloneMiniGame/Close");
    game.Wait(1);
}

/// The shelf is in the order of the goods' ids.
std::string OnShelf(Journey& game, EMaterialId material) {
    std::vector<EMaterialId> shelf = Wanted(game);
    std::ranges::sort(shelf);
    return Format("Shelf/Goods{0}", IndexOf(shelf, material) + 1);
}

void Load(Journey& game, const std::vector<EMaterialId>& goods) {
    for (const EMaterialId material : goods) {
        game.Tap(OnShelf(game, material));
    }
}

/// Those that have yet to be found, in the client's order.
std::vector<EMaterialId> Missing(Journey& game) {
    std::vector<EMaterialId> missing;
    for (const auto& material : DealOf(game).GetAllMaterials()) {
        if (!material->IsPositionFound) {
            missing.push_back(material->MaterialId);
        }
    }
    return missing;
}

void CloseDeal(Journey& game) {
    const int tier = DealOf(game).ActiveTier();
    Load(game, Missing(game));
    EXPECT_EQ(DealOf(game).ActiveTier(), tier + 1);
}

void Own(Journey& game, SCurrency balance) {
    Rearrange(game, [balance](sandbox::SPlayer& player) { Give(player, balance); });
}

} // namespace

TEST(Negotiation, ADealIsClosedRowByRow) {
    Journey game(Level30);
    OpenDeals(game);
    const std::vector<EMaterialId> wanted = Wanted(game);
    ASSERT_EQ(wanted.size(), 3u);
    game.Shot("deal-first");

    game.Tap(OnShelf(game, wanted[2]));
    game.Wait(0.5f);
    EXPECT_EQ(game.Text("Patience/Count"), "24/25");
    game.Tap("Row#1/Slot1");
    game.Wait(0.5f);
    EXPECT_EQ(game.Text("Patience/Count"), "25/25");

    Load(game, {wanted[0], wanted[2], wanted[1]});
    // Until the row is judged, taps do nothing.
    game.Tap(game.MiddleOf("Row#1/Slot1"));
    game.Wait(1.4f);
    game.Shot("deal-reveal");
    game.Wait(UntilNextRow);
    game.Shot("deal-second-row");
    EXPECT_EQ(game.Balance(Patience), 22);

    // The first slot that is open refuses what failed there.
    game.Tap(OnShelf(game, wanted[2]));
    EXPECT_TRUE(game.Sees(Tr("DeliveryNegotiation.WrongMaterial")));
    EXPECT_EQ(game.Balance(Patience), 22);
    Load(game, {wanted[1], wanted[2]});
    EXPECT_EQ(DealOf(game).ActiveTier(), 2);
    EXPECT_EQ(game.Text("Tokens/Text"), "0/3");
    game.Wait(2.5f);
    game.SavePicture("build/gallery/deal-next-client.png");
    game.Wait(UntilNextRow);
    EXPECT_EQ(game.Text("Tokens/Text"), "1/3");
    game.Shot("deal-second");
    CloseDeal(game);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(Token), 2);
}

TEST(Negotiation, ARowInProgressOutlivesARestart) {
    Journey game(Level30);
    OpenDeals(game);
    const std::vector<EMaterialId> wanted = Wanted(game);
    Load(game, {wanted[0], wanted[2], wanted[1]});
    game.Wait(UntilNextRow);
    game.Tap(OnShelf(game, wanted[1]));
    game.Settle();
    game.Restart();

    OpenDeals(game);
    game.Shot("deal-after-restart");
    // What is found stays; what was loaded since can still be taken back.
    game.Tap(game.MiddleOf("Row#2/Slot1"));
    game.Wait(0.5f);
    EXPECT_EQ(game.Balance(Patience), 21);
    game.Tap("Row#2/Slot2");
    game.Wait(0.5f);
    EXPECT_EQ(game.Balance(Patience), 22);
    Load(game, {wanted[1], wanted[2]});
    EXPECT_EQ(DealOf(game).ActiveTier(), 2);
}

TEST(Negotiation, LeavingInTheMiddleLosesNothing) {
    Journey game(Level30);
    OpenDeals(game);
    const std::vector<EMaterialId> first = Wanted(game);
    Load(game, {first[0], first[2], first[1]});
    game.Wait(0.5f);
    game.Tap("StandaloneMiniGame/Tabs/Pass");
    game.Wait(0.2f);
    game.Tap("StandaloneMiniGame/Tabs/Gameplay");
    game.Wait(0.2f);
    // The deal is done, and its last wagon is still on the way.
    Load(game, {first[1], first[2]});
    Navigate(game, std::make_shared<CGoToTransportPass>());
    game.Wait(1);
    game.Tap("TransportPass/Close");
    game.Wait(1);
    EXPECT_EQ(game.Balance(Token), 1);

    OpenDeals(game);
    EXPECT_EQ(game.Text("Tokens/Text"), "1/3");
    CloseDeal(game);
    // The old rows are leaving.
    game.Wait(2.2f);
    game.Tap("StandaloneMiniGame/Tabs/Pass");
    game.Tap("StandaloneMiniGame/Tabs/Gameplay");
    game.Wait(0.2f);
    CloseDeal(game);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(Token), 3);
}

TEST(Negotiation, TheTutorialHasTimeToExplainTheFirstRow) {
    Journey game({.preset = Level30, .arrange = [](sandbox::SPlayer& player) {
                      player.state.Progress.TutorialStates.TutorialStateDeliveryNegotiation =
                          ETutorialStateDeliveryNegotiation::Started;
                  }});
    ESkipTutorial& skipped = CConfigServer::Instance().ConnectionData.SkipTutorial;
    const ESkipTutorial before = std::exchange(skipped, ESkipTutorial::None);
    OpenDeals(game);
    const std::vector<EMaterialId> wanted = Wanted(game);
    Load(game, {wanted[2], wanted[0], wanted[1]});
    game.Wait(4.5f);
    EXPECT_FALSE(game.Sees("Row#2"));
    // The first is always right.
    EXPECT_EQ(Wanted(game).front(), wanted[2]);
    game.Wait(2);
    EXPECT_TRUE(game.Sees("Row#2"));
    EXPECT_EQ(DealOf(game).GetAvailableMaterials().size(), 2u);
    skipped = before;
    ReconnectAndCompare(game);
}

TEST(Negotiation, TheScreenWaitsForADeliveryThatHasNotArrived) {
    const auto closeUnseen = [](Journey& game) {
        const std::vector<EMaterialId> wanted = Wanted(game);
        for (int slot = 0; slot < CountOf(wanted); ++slot) {
            DealOf(game).PatienceManager.SpendPatience();
            DealOf(game).RequestAssignMaterialToSlot(wanted[slot], slot, CBaseGameShortcut::EpochTime(),
                                                     slot + 1 == CountOf(wanted));
        }
    };
    Journey game(Level30);
    closeUnseen(game);
    closeUnseen(game);
    ASSERT_TRUE(DealOf(game).IsWaitingForTier());
    OpenDeals(game);
    game.Settle();
    game.Wait(3);
    CloseDeal(game);
    // The answer to the first two has brought one more, and not the one after it.
    EXPECT_TRUE(DealOf(game).IsWaitingForTier());
    game.Wait(UntilNextRow + 2);
    CloseDeal(game);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(Token), 4);
}

TEST(Negotiation, AClientMayHintAtAPlace) {
    Journey game({.preset = Level30, .beforeStart = [](CGameHost& host) {
                      host.Sandbox().Web().SetRemoteValue("abtest_delivernegotiationadvisor_hint", "1");
                  }});
    OpenDeals(game);
    const std::vector<EMaterialId> wanted = Wanted(game);
    const std::string hint = game.Text("Hint/Text");
    EXPECT_TRUE(hint == Tr("DeliveryNegotiation.PriorityMaterial.Hint", NameOf(wanted.front())) ||
                hint == Tr("DeliveryNegotiation.NotHurryUpMaterial.Hint", NameOf(wanted.back())))
        << hint;
    game.Shot("deal-hint");
}

TEST(Negotiation, NineGoodsFit) {
    Journey game({.preset = Level30, .arrange = [](sandbox::SPlayer& player) { Give(player, {Patience, 60}); }});
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.StandaloneMiniGames.DeliveryNegotiation->ActiveTier = 41;
        player.state.StandaloneMiniGames.DeliveryNegotiation->Tiers.clear();
        Give(player, {Patience, 60});
    });
    OpenDeals(game);
    std::vector<EMaterialId> goods = Wanted(game);
    ASSERT_EQ(goods.size(), 9u);
    std::ranges::reverse(goods);
    Load(game, goods);
    game.Wait(UntilNextRow + 1);
    game.Shot("deal-nine");
    for (int attempt = 1; attempt <= 3; ++attempt) {
        goods = Missing(game);
        std::ranges::rotate(goods, goods.begin() + attempt);
        Load(game, goods);
        game.Wait(UntilNextRow + 1);
    }
    game.Shot("deal-scrolled");
    game.Drag({900, 300}, {900, 500});
    game.Wait(1);
    CloseDeal(game);
    game.Wait(UntilNextRow + 2);
    EXPECT_EQ(Wanted(game).size(), 9u);
    ReconnectAndCompare(game);
}

TEST(Negotiation, PatienceRunsOutAndComesBack) {
    Journey game(Level30);
    Own(game, {Patience, 1});
    OpenDeals(game);
    const std::vector<EMaterialId> wanted = Wanted(game);
    Load(game, {wanted[0]});
    EXPECT_TRUE(game.Sees(Tr("DeliveryNegotiation.NotEnoughPatience.Tooltip")));
    EXPECT_TRUE(ArrowPointsAt(game, "Patience/More"));
    game.Tap(OnShelf(game, wanted[1]));
    game.Shot("deal-no-patience");
    EXPECT_EQ(game.Balance(Patience), 0);

    PassTime(game, 1210);
    EXPECT_EQ(game.Text("Patience/Count"), "1/25");
    Load(game, {wanted[1]});
    CloseDeals(game);
    // Its answer is older than the points that come back meanwhile.
    game.Managers().Profile->RequestChangeCompanyName("Patient Freight");
    game.Skip(3 * 1200);
    game.Settle();
    PassTime(game, 25 * 1200);
    EXPECT_EQ(game.Text("MiniGameHud/TimeLeft"), Tr("General.Full"));
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(Patience), 25);
}

TEST(Negotiation, PatienceComesBackWhileSeveralAnswersAreOnTheirWay) {
    Journey game(Level30);
    Own(game, {ECurrency::HardCurrency, 1000});
    Own(game, {Patience, 10});
    OpenDeals(game);
    game.ServerPace().answerSeconds = 10;
    // The first answers say nothing of patience, and the last one is older than the points that come back meanwhile.
    game.Managers().Currency->DoHcToScCurrencyExchange(100);
    game.Managers().Currency->DoHcToScCurrencyExchange(100);
    Load(game, {Wanted(game)[0]});
    game.Skip(2 * 1200 + 10);
    game.ServerPace().answerSeconds = 0;
    game.Settle();
    EXPECT_EQ(game.Balance(Patience), 11);
    ReconnectAndCompare(game);
}

TEST(Negotiation, APointThatCameBackCountsBeforeThoseThatAreBought) {
    Journey game(Level30);
    Own(game, {Patience, 24});
    OpenDeals(game);
    game.Skip(1210);
    game.Tap("Patience/More");
    game.Wait(1);
    PayInStore(game, "Offer#3/Buy");
    game.Settle();
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(Patience), 25 + 40);
}

TEST(Negotiation, ABoosterCountsForThePointThatIsAlreadyOnItsWay) {
    Journey game(Level30);
    Own(game, {Patience, 10});
    OpenDeals(game);
    game.Skip(700);
    game.Tap("Patience/More");
    game.Wait(1);
    game.Fling({1100, 300}, {300, 300});
    game.Wait(2);
    PayInStore(game, "Offer#5/Buy");
    game.Settle();
    EXPECT_EQ(DealOf(game).PatienceManager.GetRegenerationTime(), 600);
    EXPECT_EQ(game.Balance(Patience), 11);
}

TEST(Negotiation, PatienceAndItsBoostersAreBought) {
    Journey game({.preset = Level30, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, {ECurrency::HardCurrency, 1000});
                      Give(player, {ECurrency::SkipItToken, 0});
                  }});
    Own(game, {Patience, 3});
    OpenDeals(game);
    game.Tap("Patience/More");
    game.Wait(1);
    game.Shot("patience-shop");
    DeclineVideo(game, "Offer#1/Watch");
    EXPECT_EQ(game.Balance(Patience), 3);
    WatchVideo(game, "Offer#1/Watch");
    game.Settle();
    EXPECT_EQ(game.Balance(Patience), 8);
    game.Tap("Offer#2/BuyForCash");
    game.Tap("ConfirmPrice");
    game.Settle();
    EXPECT_EQ(game.Balance(Patience), 18);
    PayInStore(game, "Offer#3/Buy");
    game.Settle();
    EXPECT_EQ(game.Balance(Patience), 58);
    game.Wait(1);
    // The offer that sold out has gone.
    PayInStore(game, "Offer#4/Buy");
    game.Settle();
    game.Wait(1);
    game.Shot("patience-shop-later");
    EXPECT_EQ(DealOf(game).PatienceManager.GetRegenerationTime(), 600);
    game.Tap("PatienceShop/Close");
    game.Wait(1);
    game.Tap("Patience/More");
    game.Wait(1);
    EXPECT_FALSE(game.Sees(Tr("DeliveryNegotiation.Offer.Recharge")));
    EXPECT_FALSE(game.Sees(Tr("DeliveryNegotiation.Offer.Both")));
    ReconnectAndCompare(game);
    EXPECT_EQ(DealOf(game).PatienceManager.GetRegenerationTime(), 600);
}

TEST(Negotiation, AnOfferThatSellsOutUnderASilentAdvertLeavesWithTheAdvert) {
    Journey game(
        {.preset = Level30, .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::SkipItToken, 0}); }});
    OpenDeals(game);
    game.Tap("Patience/More");
    game.Wait(1);
    game.Services().store->answerSeconds = 5;
    game.Tap("Offer#3/Buy");
    game.Tap("SandboxStore/Confirm");
    game.Services().ads->hangs = true;
    game.Tap("Offer#1/Watch");
    game.Wait(10);
    // The advert halts the game's time while the card is on its way out.
    EXPECT_TRUE(game.Get<CMainMenu>().InputBlocker->InputIsLocked());
    game.Check(180);
    EXPECT_FALSE(game.Sees(Tr("DeliveryNegotiation.Offer.First")));
    game.Tap("PatienceShop/Close");
}

TEST(Negotiation, BothBoostersAreSoldAgainOnceTheyHaveRunOut) {
    Journey game(Level30);
    const auto openShop = [&game] {
        game.Tap("Patience/More");
        game.Wait(1);
        game.Fling({1100, 300}, {300, 300});
        game.Wait(2);
    };
    OpenDeals(game);
    openShop();
    PayInStore(game, "Offer#5/Buy");
    game.Settle();
    game.Wait(1);
    EXPECT_EQ(DealOf(game).PatienceManager.GetMaxCapacity(), 35);
    EXPECT_EQ(DealOf(game).PatienceManager.GetRegenerationTime(), 600);
    // It can be bought once more, for another day of the same, and those of one booster cannot.
    EXPECT_TRUE(game.Sees(Tr("DeliveryNegotiation.Offer.Both")));
    EXPECT_TRUE(game.Sees("+1d"));
    EXPECT_FALSE(game.Sees(Tr("DeliveryNegotiation.Offer.Capacity")));
    game.Tap("PatienceShop/Close");
    game.Wait(1);

    PassTime(game, Day + 60);
    // It had filled up by the time that they ended.
    EXPECT_EQ(game.Text("Patience/Count"), "35/25");
    EXPECT_EQ(game.Text("Patience/Next"), Tr("General.MaxCount"));
    openShop();
    EXPECT_TRUE(game.Sees(Tr("DeliveryNegotiation.Offer.Capacity")));
    game.Shot("patience-shop-end");
    ReconnectAndCompare(game);
}

TEST(Negotiation, TokensEarnThePassAndAPlaceOnTheLeaderboard) {
    Journey game(Level30);
    game.Tap("MiniGameHud");
    game.Wait(1);
    game.Tap("PassPage/Claim");
    game.Settle();
    EXPECT_EQ(game.Balance(Patience), 35);
    game.Tap("StandaloneMiniGame/Tabs/Leaderboard");
    game.Wait(1);
    game.Tap("MiniGameLeaderboardRewards/Close");
    game.Wait(1);
    game.Shot("deal-leaderboard-empty");
    game.Tap("GoToTokens");
    game.Wait(1);
    for (int deal = 0; deal < 3; ++deal) {
        CloseDeal(game);
        game.Wait(UntilNextRow + 1);
    }
    game.Tap("StandaloneMiniGame/Tabs/Pass");
    game.Wait(1);
    game.Shot("deal-pass");
    game.Tap("PassPage/Claim");
    game.Settle();

    game.Tap("StandaloneMiniGame/Tabs/Leaderboard");
    game.Wait(1);
    game.Shot("deal-leaderboard");
    EXPECT_GE(SeasonOf(game).Leaderboard.GetMyPositionIndexInLeaderboard(), 0);
    game.Tap("List/Player#1");
    game.Wait(1);
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::LeaguePlayerDetail));
    game.Tap("PlayerDetail/Close");
    game.Wait(1);
    CloseDeals(game);

    PassTime(game, 3 * Day);
    const int coins = game.Balance(ECurrency::SoftCurrency);
    game.Tap("MiniGameHud");
    game.Wait(1);
    game.Tap("StandaloneMiniGame/Tabs/Pass");
    game.Tap("StandaloneMiniGame/Tabs/Leaderboard");
    game.Wait(1);
    game.Shot("deal-leaderboard-ended");
    game.Tap("MiniGameLeaderboardRewards/Claim");
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
    ReconnectAndCompare(game);
}

TEST(Negotiation, BothLeaderboardsPayWhenTheFirstIsClaimedAfterTheSeason) {
    Journey game(Level30);
    for (const std::int64_t pause : {3 * Day, 4 * Day}) {
        OpenDeals(game);
        CloseDeal(game);
        game.Wait(UntilNextRow + 1);
        CloseDeals(game);
        PassTime(game, pause);
    }
    game.Tap("MiniGameHud");
    game.Tap("StandaloneMiniGame/Tabs/Leaderboard");
    for (int board = 1; board <= 2; ++board) {
        SCOPED_TRACE(board);
        const int coins = game.Balance(ECurrency::SoftCurrency);
        game.Tap("MiniGameLeaderboardRewards/Claim");
        EXPECT_EQ(OpenAllThatWaits(game), 1);
        EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
    }
    game.WaitFor("Tabs/Leaderboard");
    ReconnectAndCompare(game);
}

TEST(Negotiation, AClaimedLeaderboardDoesNotComeBackWithAnEarlierAnswer) {
    Journey game(Level30);
    game.Tap("MiniGameHud");
    game.Tap("StandaloneMiniGame/Tabs/Leaderboard");
    game.Wait(1);
    game.Tap("MiniGameLeaderboardRewards/Close");
    game.Tap("GoToTokens");
    game.Wait(1);
    for (int deal = 0; deal < 3; ++deal) {
        CloseDeal(game);
        game.Wait(UntilNextRow + 1);
    }
    CloseDeals(game);
    PassTime(game, 3 * Day);

    game.Tap("MiniGameHud");
    game.Tap("StandaloneMiniGame/Tabs/Pass");
    // So that the next answer has the standings once more.
    game.Managers().Profile->RequestChangeCompanyName("Late Lines");
    game.Settle();
    game.ServerPace().answerSeconds = 10;
    game.Tap("PassPage/Claim");
    game.Tap("StandaloneMiniGame/Tabs/Leaderboard");
    game.Tap("MiniGameLeaderboardRewards/Claim");
    game.Wait(12);
    EXPECT_TRUE(SeasonOf(game).Leaderboard.LeaderboardPlayers().empty());
    game.ServerPace().answerSeconds = 0;
    ReconnectAndCompare(game);
}

TEST(Negotiation, ThePremiumPassBringsMorePatience) {
    Journey game(Level30);
    PassTime(game, 8 * 3600);
    OpenDeals(game);
    game.Tap("StandaloneMiniGame/Header/BuyPremium");
    game.Wait(1);
    game.Shot("deal-premium");
    PayInStore(game, "PremiumWithBonus/Buy");
    game.Settle();
    game.Wait(2);
    EXPECT_TRUE(SeasonOf(game).Pass.IsPremiumWithBonusEnabled());
    EXPECT_EQ(DealOf(game).PatienceManager.GetMaxCapacity(), 50);
    EXPECT_EQ(game.Balance(Patience), 25 + 24) << "A point for each 20 minutes";
    EXPECT_EQ(game.Text("Tokens/Tier"), "7");
    EXPECT_FALSE(game.CanTap("StandaloneMiniGame/Header/BuyPremium"));
    ReconnectAndCompare(game);
}

TEST(Negotiation, PatienceThatComesBackWhileThePremiumPassIsPaidIsCounted) {
    Journey game(Level30);
    PassTime(game, 3600);
    OpenDeals(game);
    game.Tap("StandaloneMiniGame/Header/BuyPremium");
    game.Wait(1);
    game.ServerPace().answerSeconds = 10;
    game.Tap("PremiumWithBonus/Buy");
    game.Tap("SandboxStore/Confirm");
    game.Wait(3);
    ASSERT_FALSE(SeasonOf(game).Pass.IsPremiumWithBonusEnabled());
    game.Skip(12 * 3600);
    game.ServerPace().answerSeconds = 0;
    game.Settle();
    EXPECT_EQ(game.Balance(Patience), 50);
    ReconnectAndCompare(game);
}

TEST(Negotiation, WhatIsPaidForCountsFromThePaymentOn) {
    // Patience beyond the capacity, and a booster of both kinds.
    for (const auto& [offer, expected] : {std::pair("Offer#3/Buy", 20 + 40), {"Offer#5/Buy", 20 + 6}}) {
        Journey game(Level30);
        Own(game, {Patience, 20});
        OpenDeals(game);
        game.Tap("Patience/More");
        game.Wait(1);
        if (expected < 40) {
            game.Fling({1100, 300}, {300, 300});
            game.Wait(2);
        }
        game.ServerPace().answerSeconds = 10;
        game.Tap(offer);
        game.Tap("SandboxStore/Confirm");
        game.Wait(3);
        game.Skip(3 * 1200 + 10);
        game.ServerPace().answerSeconds = 0;
        game.Settle();
        game.Wait(1);
        EXPECT_EQ(game.Balance(Patience), expected) << offer;
        ReconnectAndCompare(game);
    }
}

TEST(Negotiation, TheShopLeadsToThePremiumPass) {
    Journey game(Level30);
    CConfigDebug::Instance().SkipPopUpBuyMenus = false;
    game.Tap("ShopHud");
    ScrollToCard(game, "StandaloneMiniGamesPassPromotion");
    game.Tap("StandaloneMiniGamesPassPromotion/Cover");
    game.Wait(1);
    game.Shot("deal-pass-in-shop");
    game.Tap("StandaloneMiniGamesPassPromotion/GoTo");
    game.WaitFor("BuyMiniGamePass/PremiumWithBonus");
    game.Wait(1);
    EXPECT_TRUE(ArrowPointsAt(game, "BuyMiniGamePass/Premium/Buy"));
    game.Shot("deal-pass-buy");
    EXPECT_EQ(game.Text("BuyMiniGamePass/PremiumWithBonus/Info"),
              Tr("BuyPassMenu.StandaloneMiniGame.PremiumWithBonus.Info"));
    game.Tap("BuyMiniGamePass/Close");
    game.Wait(1);
    CloseDeals(game);
    // It is not offered again for two days.
    game.Tap("MiniGameHud");
    game.Wait(2);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::StandaloneMiniGamePassBuyPremium));
    CloseDeals(game);
    PassTime(game, 2 * Day + 60);
    game.Tap("MiniGameHud");
    game.Wait(2);
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::StandaloneMiniGamePassBuyPremium));
}

TEST(Negotiation, AfterTheSeasonThePassSaysWhatItStillBrings) {
    Journey game(Level30);
    Own(game, {Token, 2 * 3 + 1});
    PassTimeUntil(game, SeasonOf(game).EndTime() - 60);
    OpenDeals(game);
    game.Tap("StandaloneMiniGame/Header/BuyPremium");
    game.WaitFor("PremiumWithBonus/Patience");
    PassTime(game, 60);
    game.Shot("deal-premium-over");
    EXPECT_EQ(game.Text("BuyMiniGamePass/Premium/Info"), Tr("BuyPassMenu.StandaloneMiniGame.Over", 3));
    EXPECT_EQ(game.Text("BuyMiniGamePass/PremiumWithBonus/Info"), Tr("BuyPassMenu.StandaloneMiniGame.Over", 3 + 5));
    EXPECT_FALSE(game.Sees("PremiumWithBonus/Patience"));
    EXPECT_FALSE(game.Sees(Tr("BuyPassMenu.AllRewards")));
    PayInStore(game, "PremiumWithBonus/Buy");
    game.Settle();
    EXPECT_EQ(SeasonOf(game).Pass.GetCurrentTierIndex(), 3 + 5 - 1);
    ReconnectAndCompare(game);

    // The patience among them is worth having, for deals go on until the rewards are gone.
    OpenDeals(game);
    game.Tap("StandaloneMiniGame/Tabs/Pass");
    game.Wait(1);
    const int patience = game.Balance(Patience);
    game.Tap("PassPage/x40");
    game.Settle();
    EXPECT_EQ(game.Balance(Patience), patience + 40);
    game.Tap("StandaloneMiniGame/Tabs/Gameplay");
    game.Wait(0.5f);
    game.Shot("deal-after-the-season");
    const int tokens = game.Balance(Token);
    CloseDeal(game);
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(Token), tokens + 1);

    // Its tokens bring nothing to whoever has reached the last tier.
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.StandaloneMiniGames.PassData->PremiumEnabled = false;
        player.state.StandaloneMiniGames.PassData->PremiumWithBonusEnabled = false;
        Give(player, {Token, 1000});
    });
    OpenDeals(game);
    game.Tap("StandaloneMiniGame/Header/BuyPremium");
    game.WaitFor("BuyMiniGamePass/Premium/Info");
    EXPECT_FALSE(game.Sees("BuyMiniGamePass/PremiumWithBonus"));

    // The bonus rewards that were reached stay open, though the game has started since.
    game.Tap("BuyMiniGamePass/Close");
    game.Tap("StandaloneMiniGame/Tabs/Pass");
    game.Tap("PassPage/ClaimExtra");
    game.Settle();
    EXPECT_EQ(SeasonOf(game).Pass.GetClaimedExtraRewards(), 1);
}

TEST(Negotiation, AfterTheSeasonItsRewardsWait) {
    Journey game(Level30);
    OpenDeals(game);
    game.Tap("Patience/More");
    game.Wait(1);
    PassTimeUntil(game, SeasonOf(game).EndTime() + 5);
    game.Wait(1);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::StandaloneMiniGameBoostersMenu));
    game.Tap("Patience/More");
    EXPECT_EQ(game.Text("SimpleTooltip/TooltipText"), Tr("EventPassMenu.EventEnded"));
    game.Wait(3);
    EXPECT_TRUE(game.Sees(Tr("EventPassMenu.EventEnded")));
    game.Shot("deal-season-over");
    CloseDeal(game);
    game.Wait(UntilNextRow);
    game.Tap("StandaloneMiniGame/Tabs/Pass");
    game.Wait(1);
    game.Tap("PassPage/Claim");
    ReconnectAndCompare(game);
    EXPECT_EQ(game.Balance(Token), 1);
    EXPECT_EQ(game.Text("MiniGameHud/TimeLeft"), Tr("General.Finished"));

    game.Tap("MiniGameHud");
    game.Wait(1);
    PassTimeUntil(game, SeasonOf(game).AfterEndTime() + 5);
    game.Wait(2);
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::StandaloneMiniGame));
    EXPECT_FALSE(game.CanTap("MiniGameHud"));

    // As with a clock that has been set back to before that time.
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.StandaloneMiniGames = {.AfterEndTime = player.account.lastActionTime + 3600};
    });
    EXPECT_FALSE(game.CanTap("MiniGameHud"));
}

TEST(Negotiation, TheTileFollowsTheSeasonOnEitherMap) {
    Journey game(Level30);
    game.Enter(EGameMode::World);
    game.WaitFor("MaterialBar/Coal");
    game.Wait(1);
    PassTimeUntil(game, SeasonOf(game).EndTime() + 5);
    EXPECT_EQ(game.Text("MiniGameHud/TimeLeft"), Tr("General.Finished"));
    game.Enter(EGameMode::City);
    PassTimeUntil(game, SeasonOf(game).AfterEndTime() + 5);
    EXPECT_FALSE(game.CanTap("MiniGameHud"));
}

} // namespace tramvik
