#include "config/rewards/ConfigStaticRewards.h"
#include "journeys/shop/OfferShop.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataDailyBuildingsHandler.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/StoryProgressionTaskId.h"
#include "support/app/Economy.h"
#include "support/app/HudMarks.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

constexpr int AnHour = 3'600;

void RevealDailyBuildings(Journey& game) {
    CPlayerDataDailyBuildingsHandler& buildings = *game.Managers().City->DailyBuildings;
    for (const auto& offer : buildings.GetDailyBuildingOffers()) {
        if (offer->IsHidden()) {
            buildings.RevealDailyBuildingOffer(offer->Guid);
        }
    }
}

void TakeLeagueGift(Journey& game) {
    game.Tap("LeagueHud");
    game.Tap("League/Tabs/Leaderboard");
    game.Tap("FreeReward/Claim");
    game.Tap("League/Close");
}

/// For nothing, an hour long.
void OfferJourney(Journey& game) {
    Rearrange(game, [](sandbox::SPlayer& player) {
        auto& path = SellOffers(player, "Path", EDynamicOfferType::TreasureJourney, {{.Currencies = {SomeKeys}}});
        path.Offers.front().ExpirationTime = player.account.lastActionTime + AnHour;
    });
}

/// The first of its gifts is taken.
void WelcomeBack(Journey& game) {
    Rearrange(game, [](sandbox::SPlayer& player) { player.events.lastConnectTime -= 60 * 24 * AnHour; });
    game.Managers().Store->ClaimSpecialPack(ESpecialRewardPack::WelcomeBack, {}, {});
}

/// The next story task asks for a little more space than there is.
void LackSpace(Journey& game) {
    Rearrange(game, [](sandbox::SPlayer& player) {
        player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = EStoryProgressionTaskId::Region3_20};
    });
    const int lack = 2'000 - game.Managers().Materials->WarehouseMaxCapacity();
    Rearrange(game, [lack](sandbox::SPlayer& player) { player.state.Profile.WarehouseLevel += (lack - 1) / 100; });
}

} // namespace

TEST(HudMarks, ComeAndGoWithWhatTheyAreFor) {
    struct SCase {
        const char* button;
        Action<Journey&> prepare;
        Action<Journey&> happen;
    };
    const SCase cases[] = {
        {"BuildHud", &RevealDailyBuildings, [](Journey& game) { PassTime(game, 24 * AnHour); }},
        {"BuildHud",
         [](Journey& game) {
             PassTime(game, 24 * AnHour);
             game.ServerPace().answerSeconds = 5;
         },
         &RevealDailyBuildings},
        {"LeagueHud", &TakeLeagueGift,
         [](Journey& game) { PassTimeUntil(game, game.Managers().League->FreeRewards().NextClaimTime); }},
        {"ContractsHud", [](Journey&) {},
         [](Journey& game) {
             game.Tap("LeagueHud");
             game.Tap("League/Tabs/Rewards");
             game.Tap("League/Pass/BuyPremium");
             PayInStore(game, "Premium/Buy");
             game.Tap("League/Close");
         }},
        {"ShopHud", &OfferJourney, [](Journey& game) { PassTime(game, AnHour); }},
        {"ShopHud", &WelcomeBack, [](Journey& game) { PassTime(game, CConfigStaticRewards::SpecialPackDayInterval); }},
        {"MiniGameHud", [](Journey&) {},
         [](Journey& game) { game.Managers().StandaloneMiniGames->Pass.GrantPremium(true, nullptr); }},
        {"StoryHud", &LackSpace, [](Journey& game) { game.Managers().TransportPass->GrantPremium(true, nullptr); }},
    };
    for (const auto& [button, prepare, happen] : cases) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel50, .date = {2026, 3, 3, 1}});
        prepare(game);
        game.Settle();
        game.Wait(2);
        const std::string before = MarksOn(game.Find(button));
        happen(game);
        game.Wait(2);
        game.Shot(Format("marks-{0}", button));
        EXPECT_NE(MarksOn(game.Find(button)), before) << button;
        EXPECT_EQ(FindStaleMarks(game), "") << button;
        game.ServerPace().Hurry();
    }
}

} // namespace tramvik
