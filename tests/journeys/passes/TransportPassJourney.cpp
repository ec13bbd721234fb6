/*
 * Plays the transport pass, and the purchase of the league pass, through the game's own screens. A
 * test starts a Journey from a preset, often with the sandbox player arranged first, then taps
 * widgets by name and checks texts, balances and managers. The token sums rest on one scale: tier
 * 1 needs nothing, each later tier 250 more, and beyond the last come five extra tiers of 1000.
 * Waits between taps let claims, flying points and scrolling go on, so their place and length
 * matter. Several tests end with a restart or ReconnectAndCompare, to show that the result
 * outlasts the running game.
 */
#include "config/ConfigStatic.h"
#include "config/profile/ConfigStaticProfile.h"
#include "core/assets/ConfigDebug.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/challenges/TransportPassMenuChallenges.h"
#include "menus/passes/buy/BuyTransportPassMenu.h"
#include "menus/passes/entry/TransportPassTokensDisplay.h"
#include "menus/passes/menu/TransportPassMenu.h"
#include "menus/passes/track/TransportPassRewardsContent.h"
#include "platform/base/Lists.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/input/Input.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/city/PlayerDataCityHallHandler.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/messages/PlayerDataMessagesManager.h"
#include "playerdata/passes/PlayerDataTransportPassManager.h"
#include "protocol/values/ServerData.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"
#include "support/platform/ScreenReader.h"
#include "ui/goto/GoToPasses.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

// Gives a reference into the player's active challenges, so callers change them in place. The id
// has to be among them, because the search result is dereferenced directly.
CChallengeDto& DailyOf(sandbox::SPlayer& player, EChallengeId id) {
    return *std::ranges::find(player.state.Challenges.ActiveChallenges, id, &CChallengeDto::Id);
}

/// One challenge is met, another nearly, and two claims meet the one that counts them.
void ArrangeChallenges(sandbox::SPlayer& player) {
    // Four points are enough to claim this one at once; with two, UpgradeAnyVehicle is still one
    // upgrade short.
    DailyOf(player, EChallengeId::CompleteAnyContract).ProgressPoints = 4;
    DailyOf(player, EChallengeId::UpgradeAnyVehicle).ProgressPoints = 2;
    DailyOf(player, EChallengeId::CompleteAnyDailyChallenge).TargetProgressPoints = 2;
    player.state.StoryProgression = {.HighestCompletedStoryProgressionTaskId = EStoryProgressionTaskId::Region1_9,
                                     .ActiveTasks = {{EStoryProgressionTaskId::Region1_5, 0}}};
}

// Takes the horizontal middle of a card. Tests compare two such values to learn the order of the
// cards or the gap between them.
float PlaceOf(Journey& game, EChallengeId card) {
    return game.MiddleOf(EnumName(card) + "/Card").x;
}

} // namespace

TEST(TransportPass, AppearsAtLevelEight) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel7, .arrange = [](sandbox::SPlayer& player) {
                      // The contract has no material left to deliver and pays exactly the XP
                      // missing from level 7 to 8, so claiming it is enough to bring the new
                      // level.
                      CContractItemDto& contract = player.state.Contracts.Contracts.front();
                      contract.RemainingMaterialAmount = 0;
                      contract.Rewards = {.Xp = CConfigStatic::Profile().GetXpNeededForNextLevel(7)};
                  }});
    EXPECT_FALSE(game.Sees("PassRewards"));
    game.Tap("ContractsHud");
    game.Tap("MainAction");
    game.Tap("Claim");
    game.WaitFor("NewLevel/Claim");
    game.Tap("NewLevel/Claim");
    game.Wait(3);
    game.Shot("pass-hud");
    EXPECT_TRUE(game.Sees("PassRewards"));
    EXPECT_TRUE(game.Sees("PassChallenges"));
}

TEST(TransportPass, ChallengesAreMetAndClaimedUntilTheyMeetTheSpecialOne) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = ArrangeChallenges});
    // One upgrade supplies the point that UpgradeAnyVehicle lacks.
    game.Tap("VehiclesHud");
    game.Tap("VehiclesMenu/Action#1");
    game.Tap("VehicleDetail/UpgradeArea/Upgrade");
    game.Settle();
    game.Tap("Close");
    game.WaitFor("VehiclesMenu");
    game.Tap("Close");

    // Read after the upgrade, so that whatever it cost cannot hide the coins that the claims
    // bring.
    const int coins = game.Balance(ECurrency::SoftCurrency);
    game.Tap("PassChallenges");
    game.Wait(1);
    game.Shot("challenges");
    game.Tap("UpgradeAnyVehicle/Claim");
    game.Wait(0.5f);
    game.Shot("challenge-point");
    // Half a second after the claim the card has already moved behind WatchAd, but its point has
    // not been counted yet, so the special challenge still reads 0/2.
    EXPECT_GT(PlaceOf(game, EChallengeId::UpgradeAnyVehicle), PlaceOf(game, EChallengeId::WatchAd));
    EXPECT_EQ(game.Text("Special/Progress/Text"), "0/2");
    game.Tap("CompleteAnyContract/Claim");
    // Three seconds are enough for both points to land, which meets the arranged target of 2.
    game.Wait(3);
    EXPECT_EQ(game.Text("Special/Progress/Text"), "2/2");
    game.Tap("Special/Claim");
    game.Wait(1);
    game.Shot("challenges-claimed");
    EXPECT_GT(game.Balance(ECurrency::SoftCurrency), coins);
    EXPECT_EQ(game.Balance(ECurrency::TransportToken), 160);

    game.Tap("TransportPass/Close");
    game.Tap("StoryHud");
    game.Tap("Region1_5/Claim");
    game.Settle();
    game.Restart();
    // After the restart two of the five daily challenges still count as claimed. The special one
    // was claimed too, but is not part of this number.
    EXPECT_EQ(game.Text("PassChallenges/Claimed"), "2/5");
    game.Tap("PassChallenges");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("Special/Claim"));
}

// Measures the gap between two unclaimed cards instead of their positions, so the row as a whole
// may shift. The tab is left straight after the claim, while the cards may still be moving; a gap
// that differs by more than 1 afterwards means that a card did not reach its place.
TEST(TransportPass, CardsKeepTheirPlacesWhenTheirTabIsLeftDuringAClaim) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = ArrangeChallenges});
    game.Tap("PassChallenges");
    game.Wait(1);
    const float width = PlaceOf(game, EChallengeId::WatchAd) - PlaceOf(game, EChallengeId::OpenVehicleCrate);
    game.Tap("CompleteAnyContract/Claim");
    game.Tap("RewardsTab");
    game.Tap("ChallengesTab");
    game.Wait(1);
    EXPECT_NEAR(PlaceOf(game, EChallengeId::WatchAd) - PlaceOf(game, EChallengeId::OpenVehicleCrate), width, 1);
}

TEST(TransportPass, ANewDayBringsChallengesToTheOpenTab) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      ArrangeChallenges(player);
                      // One point meets WatchAd, which makes it the challenge that is still
                      // unclaimed when the day ends.
                      DailyOf(player, EChallengeId::WatchAd).ProgressPoints = 1;
                  }});
    game.Tap("PassChallenges");
    // Its point is still on the way when the day ends, and another challenge is left unclaimed.
    game.Tap("CompleteAnyContract/Claim");
    PassTimeUntil(game, CServerHits::Current().ServerTime->DayRefreshTime + 5);
    game.Shot("challenges-unlocking");
    // The locks spring open once, and stay away.
    game.Wait(1.5f);
    EXPECT_TRUE(game.CanTap("UpgradeAnyVehicle/GoTo"));
    game.Wait(0.5f);
    EXPECT_TRUE(game.CanTap("UpgradeAnyVehicle/GoTo"));
    // The arranged target of 2 belonged to the old day's challenge. The new one counts to 5 and
    // starts at zero, so the point that was on its way is not carried over.
    EXPECT_EQ(game.Text("Special/Progress/Text"), "0/5");
    EXPECT_EQ(game.Text("ChallengesTab/Count/Text"), "5");

    // What was met and left unclaimed pays once the map is free.
    const int tokens = game.Balance(ECurrency::TransportToken);
    // The tokens were read before this tap, with the new day already begun, so the rise checked at
    // the end comes from what is paid after the menu closes.
    game.Tap("TransportPass/Close");
    game.Wait(3);
    game.Settle();
    EXPECT_GT(game.Balance(ECurrency::TransportToken), tokens);
}

TEST(TransportPass, ANewSeasonArrivesInTheOpenMenu) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      // 600 tokens are two steps of 250 and 100 towards the next, hence the
                      // 100/250 below.
                      Give(player, {ECurrency::TransportToken, 600});
                      CTransportPassDto& pass = player.state.TransportPass;
                      // The player has been there already, with a clock that was ahead.
                      CTransportPassDto next = pass;
                      // Gives the next season data of its own. Premium is switched on further down
                      // for the current season and must not reach this copy, since the test
                      // expects the buy button to be back in season 2.
                      next.Data = CTransportPassDataDto(*pass.Data);
                      next.SeasonEndTime += CServerData::SecondsPerDay;
                      ++next.SeasonId;
                      // The run that was left begins where the current season ends and holds 80
                      // tokens. The open menu starts the new season at 0/250; the 80 are in the
                      // balance once all that waits has been opened.
                      player.left.transportPass.left = {
                          {.run = next, .begin = pass.SeasonEndTime, .balances = {{ECurrency::TransportToken, 80}}}};
                      pass.Data->PremiumEnabled = true;
                  }});
    game.Tap("PassRewards");
    game.Wait(1);
    EXPECT_FALSE(game.Sees("TopBar/BuyPremium"));
    EXPECT_EQ(game.Text("TopBar/Progress/Text"), "100/250");
    PassTimeUntil(game, game.Managers().TransportPass->SeasonEndTime() + 5);
    game.Wait(1);
    game.Shot("pass-new-season");
    EXPECT_TRUE(game.Sees("Season 2"));
    EXPECT_TRUE(game.CanTap("TopBar/BuyPremium"));
    EXPECT_EQ(game.Text("TopBar/Progress/Text"), "0/250");
    game.Tap("TransportPass/Close");
    OpenAllThatWaits(game);
    EXPECT_EQ(game.Balance(ECurrency::TransportToken), 80);
    ReconnectAndCompare(game);
}

// The old season ends while the server's answer is held back, and a gift is claimed in that gap.
// The final balance of 80 shows both that the 600 old tokens are gone and that the gift was not
// lost with them.
TEST(TransportPass, TokensThatComeWhileTheNewSeasonIsOnItsWayCountForIt) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      Give(player, {ECurrency::TransportToken, 600});
                      player.state.MessagesData.Messages = {{.Type = EMessageType::News,
                                                             .Guid = "gift",
                                                             .Reward = {{{ECurrency::TransportToken, 80}}},
                                                             .CreationDate = player.account.lastActionTime}};
                  }});
    game.Settle();
    // Answers take 6 seconds from here, longer than the 2 waited after the jump, so the claim
    // comes before the answer with the new season. Settling beforehand keeps earlier traffic out
    // of the delay.
    game.ServerPace().answerSeconds = 6;
    // Skip takes a number of seconds, not a moment, so the current time is subtracted. The jump
    // lands 5 seconds past the end of the season.
    game.Skip(static_cast<double>(game.Managers().TransportPass->SeasonEndTime() + 5 - CBaseGameShortcut::EpochTime()));
    game.Wait(2);
    game.Managers().Messages->ClaimMessage("gift");
    game.ServerPace().answerSeconds = 0;
    game.WaitUntil([&] { return game.Managers().TransportPass->SeasonId() == 2; }, "the new season");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::TransportToken), 80);
    OpenAllThatWaits(game);
    ReconnectAndCompare(game);
}

// Ends the same season twice, once with the pass open and once across a restart, and expects the
// same sums both ways. With 600 tokens tiers 1 to 3 are reached, at 0, 250 and 500, while tier 4
// would need 750.
TEST(TransportPass, WhatWasReachedArrivesWhenTheSeasonIsOver) {
    for (const bool isPlaying : {false, true}) {
        SCOPED_TRACE(isPlaying ? "with the pass open" : "while away");
        Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                          Give(player, {ECurrency::TransportToken, 600});
                          CTransportPassDataDto& pass = *player.state.TransportPass.Data;
                          pass.PremiumEnabled = true;
                          const ERewardId free[] = {ERewardId::TransportPassHardCurrencySmall, ERewardId::VehicleBox,
                                                    ERewardId::TransportPassHardCurrencySmall};
                          for (int tier = 0; tier < 3; ++tier) {
                              pass.FreeItems[tier].Rewards = {free[tier]};
                              pass.PremiumItems[tier].Rewards = {ERewardId::TransportPassHardKeySmall};
                          }
                          // Replaces the keys of tier 2, so that keys come from tiers 1 and 3 and
                          // the building comes once.
                          pass.PremiumItems[1].Rewards = {ERewardId::TransportPass_Building};
                          // Out of reach.
                          pass.FreeItems[3].Rewards = {ERewardId::TransportPassHardCurrencySmall};
                      }});
        const int cash = game.Balance(ECurrency::HardCurrency);
        const int keys = game.Balance(ECurrency::HardKey);
        // Read while the premium season still runs. Once it is over the maximum has to be lower,
        // yet what the city hall has gathered by then must still equal this figure.
        const int taxesOfADay = game.Managers().City->CityHall->GetCityHallMaxReward();
        const size_t buildings = game.Server().Player().state.City.Buildings.size();
        const std::int64_t end = game.Managers().TransportPass->SeasonEndTime();
        if (isPlaying) {
            game.Tap("PassRewards");
            PassTimeUntil(game, end + 5);
            game.Wait(1);
            EXPECT_TRUE(game.Sees("Season 2"));
            game.Tap("TransportPass/Close");
        } else {
            // The end and another minute pass in one jump, and the restart makes the game meet the
            // finished season while starting up.
            game.Skip(static_cast<double>(end + 60 - CBaseGameShortcut::EpochTime()));
            game.Restart();
        }
        EXPECT_LT(game.Managers().City->CityHall->GetCityHallMaxReward(), taxesOfADay);
        EXPECT_EQ(game.Managers().City->CityHall->GetCityHallRewardApproximation(), taxesOfADay);
        EXPECT_EQ(OpenAllThatWaits(game), 1);
        game.Settle();
        // Two cash rewards of 4 make 8, and two key rewards of 5 make 10. A payout for tier 4
        // would add another 4 and show up here.
        EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 8);
        EXPECT_EQ(game.Balance(ECurrency::HardKey), keys + 10);
        EXPECT_EQ(game.Server().Player().state.City.Buildings.size(), buildings + 1);
        ReconnectAndCompare(game);
    }
}

TEST(TransportPass, ADamagedPassStillGivesItsFreeRewards) {
    // Cuts the premium row to no items and then to one, so that tier 3 has a free reward but no
    // premium counterpart.
    for (const size_t premiumRows : {0u, 1u}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [&](sandbox::SPlayer& player) {
                          Give(player, {ECurrency::TransportToken, 600});
                          player.state.TransportPass.Data->FreeItems[2].Rewards = {
                              ERewardId::TransportPassHardCurrencySmall};
                          player.state.TransportPass.Data->PremiumItems.resize(premiumRows);
                      }});
        const int cash = game.Balance(ECurrency::HardCurrency);
        game.Tap("PassRewards");
        // Tier3 is FreeItems[2]; it needs 500 tokens, which the 600 given cover.
        game.Tap("Tier3/Free/Claim");
        game.Wait(1);
        game.Shot(Format("pass-damaged-{0}", premiumRows));
        // The offer has to open with the shortened row as well. The cash checked at the end has
        // grown by the one free reward of 4.
        game.Tap("TopBar/BuyPremium");
        game.WaitUntil([&] { return IsShown(game, EGlobalMenuId::TransportPassBuyPremium); }, "the offer");
        game.Shot(Format("pass-damaged-{0}-offer", premiumRows));
        game.Settle();
        EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash + 4);
    }
}

TEST(TransportPass, ATierIsSkippedForCash) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10,
                  .arrange = [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 10}); }});
    game.Tap("PassRewards");
    game.Tap("SkipTier");
    // 10 cash does not cover the price, so confirming leads to the currency exchange and leaves
    // both balances as they were.
    game.Tap("ConfirmHardCurrency/Confirm");
    game.Wait(1);
    game.Shot("skip-tier-poor");
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::CurrencyExchange));
    EXPECT_EQ(game.Balance(ECurrency::TransportToken), 0);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 10);

    // This time the price can be paid: the 250 tokens of one tier arrive, and 60 cash is left.
    Rearrange(game, [](sandbox::SPlayer& player) { Give(player, {ECurrency::HardCurrency, 100}); });
    game.Tap("PassRewards");
    game.Tap("SkipTier");
    game.Wait(1);
    game.Shot("skip-tier");
    game.Tap("ConfirmHardCurrency/Confirm");
    game.Wait(2);
    EXPECT_EQ(game.Balance(ECurrency::TransportToken), 250);
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 60);
    ReconnectAndCompare(game);
}

TEST(TransportPass, TokensThatComeIntoTheOpenMenuMoveItsTrainAndCheapenTheNextTier) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [](sandbox::SPlayer& player) {
                      // The first of the 35 tiers needs nothing, so 34 steps of 250, or 8500
                      // tokens, reach the last. The player starts 10 short of that. The first
                      // message completes tier 35, and the second puts 265 towards the extra tier.
                      Give(player, {ECurrency::TransportToken, 250 * 34 - 10});
                      Give(player, {ECurrency::HardCurrency, 200});
                      for (const auto& [guid, tokens] : {std::pair("to the end", 10), std::pair("beyond it", 265)}) {
                          player.state.MessagesData.Messages.push_back(
                              {.Type = EMessageType::News,
                               .Guid = guid,
                               .Reward = {{{ECurrency::TransportToken, tokens}}},
                               .CreationDate = player.account.lastActionTime});
                      }
                  }});
    game.Tap("PassRewards");
    game.Wait(1);
    // Tier 35 and the button for the extra tier lie at the far end of the track.
    game.Find("Rewards").Get<CTransportPassRewardsContent>().ScrollTo(1);
    game.Managers().Messages->ClaimMessage("to the end");
    game.Wait(2);
    EXPECT_TRUE(game.CanTap("Tier35/Free/Claim"));
    EXPECT_EQ(game.Text("SkipExtraTier/Price"), "160");
    game.Managers().Messages->ClaimMessage("beyond it");
    game.Wait(2);
    game.Shot("pass-tokens-arrived");
    // A whole extra tier of 1000 tokens costs 160. With 265 already there 735 are missing, and 160
    // * 735 / 1000 = 117.6 is shown as 118.
    EXPECT_EQ(game.Text("SkipExtraTier/Price"), "118");
    game.Tap("SkipExtraTier");
    game.Tap("ConfirmHardCurrency/Confirm");
    // The charge matches the price last shown, not the 160 from before the second message.
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), 200 - 118);
}

TEST(TransportPass, PremiumWithBonusIsBoughtAndItsBestRewardClaimed) {
    Journey game({.preset = ELikeABossPreset::PlayerLevel10});
    CPlayerDataTransportPassManager& pass = *game.Managers().TransportPass;
    game.Tap("PassRewards");
    game.Tap("TopBar/BuyPremium");
    game.Wait(1);
    game.Shot("buy-pass");
    // Cancelling comes first: nothing is unlocked and the offer stays open, so the purchase below
    // can start from the same menu.
    CancelInStore(game, "PremiumWithBonus/Buy");
    EXPECT_FALSE(pass.IsPremiumEnabled());
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::TransportPassBuyPremium));

    PayInStore(game, "PremiumWithBonus/Buy");
    game.Shot("pass-unlocking");
    game.Wait(2);
    game.Shot("pass-premium");
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::TransportPassBuyPremium));
    EXPECT_TRUE(pass.IsExtraPremiumEnabled());
    // This preset begins without tokens, so the bonus makes up the whole balance.
    EXPECT_EQ(game.Balance(ECurrency::TransportToken), pass.PremiumBonusTokens());

    // Tier 1 is at the start of the track, which may be out of view after the bonus tokens have
    // come in.
    game.Find("Rewards").Get<CTransportPassRewardsContent>().ScrollTo(0);
    game.Wait(1);
    game.Tap("Tier1/Premium/Claim");
    EXPECT_EQ(OpenAllThatWaits(game), 1);
    game.WaitFor("TopBar");
    game.Settle();
    game.Restart();
    // Goes through the managers again instead of using pass, which was bound before the restart.
    EXPECT_TRUE(game.Managers().TransportPass->IsExtraPremiumEnabled());
    EXPECT_TRUE(game.Managers().TransportPass->GetPremiumRewards().front()->IsClaimedFree);
}

TEST(TransportPass, TokensAreSoldOnlyWhileTheyBringAnything) {
    // The temporary journey ends with this statement; only the number of tiers is kept.
    const int tiers = CountOf(Journey(ELikeABossPreset::PlayerLevel10).Managers().TransportPass->GetFreeRewards());
    // Beyond the last tier, five extra tiers of 1000 are all that tokens can still bring. With 35
    // tiers the limit is 250 * 34 + 5000 = 13500, so the loop tries 13499, where tokens are still
    // offered, and 13500, where they are not.
    const int end = 250 * (tiers - 1) + 5 * 1000;
    for (const int tokens : {end - 1, end}) {
        Journey game({.preset = ELikeABossPreset::PlayerLevel10, .arrange = [tokens](sandbox::SPlayer& player) {
                          Give(player, {ECurrency::TransportToken, tokens});
                      }});
        game.Tap("PassRewards");
        game.Tap("TopBar/BuyPremium");
        game.Wait(1);
        game.Shot(Format("buy-pass-{0}", tokens));
        EXPECT_EQ(game.Sees("PremiumWithBonus/Tokens"), tokens < end);
        // The warehouse stays in the offer on both sides of the limit, so the bonus pass can still
        // be bought without tokens.
        EXPECT_TRUE(game.Sees("PremiumWithBonus/Warehouse"));
    }
}

TEST(TransportPass, GoTosPointAtTheOffersAndAtOpenChallenges) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    // With this set to false the premium offer can open by itself. The test relies on that, as it
    // never taps the buy button.
    CConfigDebug::Instance().SkipPopUpBuyMenus = false;
    auto& menus = game.Get<CMenuManagerGlobal>();
    // Both menus get their instructions before the pass is opened: one to bring up the offer, the
    // other to point at the extra premium pass.
    menus.GetMenu<CTransportPassMenu>(EGlobalMenuId::TransportPass)->ForcePopUpPremium(true);
    menus.GetMenu<CBuyTransportPassMenu>(EGlobalMenuId::TransportPassBuyPremium)->PointAtExtraPremiumPass();
    game.Tap("PassRewards");
    game.Wait(2.5f);
    game.Shot("buy-pass-go-to");
    EXPECT_TRUE(ArrowPointsAt(game, "PremiumWithBonus/Buy"));
    EXPECT_FALSE(ArrowPointsAt(game, "Premium/Buy"));

    game.Tap("BuyTransportPass/Close");
    game.Tap("ChallengesTab");
    game.Find("Challenges").Get<CTransportPassMenuChallenges>().ShowGoToOnAllDailyChallenges(0);
    game.Wait(1);
    game.Shot("challenges-go-to");
    EXPECT_TRUE(ArrowPointsAt(game, "UpgradeAnyVehicle/ArrowPoint"));
    EXPECT_TRUE(game.Sees("HintArrow#5"));
    // The arrows follow the layout: at this size arrow 5 disappears together with its challenge,
    // while arrow 4 stays.
    game.Resize({1024, 768});
    game.Wait(0.2f);
    EXPECT_TRUE(game.Sees("HintArrow#4"));
    EXPECT_FALSE(game.Sees("HintArrow#5")) << "its challenge is cut off";
}

TEST(TransportPass, FindLeadsFromAChallengeToWhereItIsMet) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Tap("PassChallenges");
    game.Tap("UpgradeAnyVehicle/GoTo");
    game.Wait(2);
    game.Shot("challenge-found");
    // Both sides of the change are checked, since the pass must not stay open over the vehicles or
    // beneath them.
    EXPECT_TRUE(IsShown(game, EGlobalMenuId::Vehicles));
    EXPECT_FALSE(IsShown(game, EGlobalMenuId::TransportPass));
}

TEST(TransportPass, RequestsLeadToItsRewardsItsChallengesAndItsPremium) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    CConfigDebug::Instance().SkipPopUpBuyMenus = false;
    // Makes a new request for each trip, so that no target set for one carries over to the next.
    const auto toPass = [] { return std::make_shared<CGoToTransportPass>(); };
    Navigate(game, toPass()->SetClaimReward());
    game.Shot("pass-go-to-reward");
    EXPECT_TRUE(ArrowPointsAt(game, "Tier1/Free"));
    // Sent while the pass is still open from the trip before, so it has to lead from the rewards
    // to the challenges inside the menu. The premium request below starts with the menu closed.
    Navigate(game, toPass()->SetCompleteChallenge());
    EXPECT_TRUE(ArrowPointsAt(game, "UpgradeAnyVehicle/ArrowPoint"));
    game.Tap("TransportPass/Close");
    game.Wait(1);
    Navigate(game, toPass()->SetBuyPremium());
    game.Shot("pass-go-to-premium");
    EXPECT_TRUE(ArrowPointsAt(game, "Premium/Buy"));
    // A plain premium request marks both offers, whereas PointAtExtraPremiumPass in the test above
    // leaves Premium/Buy without an arrow.
    EXPECT_TRUE(ArrowPointsAt(game, "PremiumWithBonus/Buy"));
}

TEST(TransportPass, TheTokensDisplayGoesOnToTheExtraRewards) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Tap("PassRewards");
    game.Wait(1);
    auto& tokens = game.Find("TopBar/Tokens").Get<CTransportPassTokensDisplay>();
    // One step fewer than there are tiers, because the first needs no tokens.
    const int tiersEnd = 250 * (CountOf(game.Managers().TransportPass->GetFreeRewards()) - 1);
    // 600 tokens are two full steps and 100 more, so tier 3 is reached and 4 comes next. From
    // tiersEnd on the bar counts to 1000 and names no next tier. At 5000 beyond it the bar stays
    // full at 1000/1000 instead of starting again at 0, since no further extra tier follows.
    const struct {
        int tokens;
        std::string progress, nextTier;
    } cases[] = {{0, "0/250", "2"},
                 {600, "100/250", "4"},
                 {tiersEnd, "0/1000", ""},
                 {tiersEnd + 4999, "999/1000", ""},
                 {tiersEnd + 5000, "1000/1000", ""}};
    for (const auto& [amount, progress, nextTier] : cases) {
        // Feeds the display directly, without giving the player the tokens.
        tokens.SetValue(amount);
        game.Wait(0.1f);
        EXPECT_EQ(game.Text("TopBar/Progress/Text"), progress) << amount;
        // The label is not shown past the last tier, so its text is read only when it is seen.
        EXPECT_EQ(game.Sees("NextTier/Tier") ? game.Text("NextTier/Tier") : "", nextTier) << amount;
    }
}

TEST(LeaguePass, PremiumIsSoldAtThePriceOfItsLeague) {
    Journey game({.preset = ELikeABossPreset::Test_PlayerLevel30, .arrange = [](sandbox::SPlayer& player) {
                      // Marks the pass as generated from Gold1, for which the offer below must
                      // show 19.99.
                      player.state.League->LeaguePass->LeagueFromWhichIsGenerated = ELeague::Gold1;
                  }});
    game.Get<CMenuManagerGlobal>().OpenBuyPremiumLeaguePass(EShowBuyEventPassTypeSource::TopButton,
                                                            EShowBuyEventPassOriginSource::Rewards);
    game.Wait(2);
    game.Shot("buy-league-pass");
    EXPECT_FALSE(game.Sees("Tokens"));
    EXPECT_EQ(game.Text("PremiumWithBonus/Buy/Caption"), "USD 19.99");

    // The strip passes by on its own until the wheel turns it.
    const auto& strip = game.Find("Rewards/Items").Get<ScrollRect>();
    // The wheel acts on what is under the pointer, so the pointer is moved over the strip first.
    // FlipY is needed because y runs the other way in Input than in MiddleOf.
    Input::PushMouseMove(screen_reader::FlipY(game.MiddleOf("Rewards/Items")));
    game.Wheel(-100);
    // A normalized position of 1 is the right end, which this long turn of the wheel reaches.
    EXPECT_GT(strip.NormalizedPosition().x, 0.99f);

    PayInStore(game, "PremiumWithBonus/Buy");
    EXPECT_TRUE(game.Managers().League->IsExtraPremiumEnabled());
    // Rearrange serves only for looking here, as the lambda takes the player as const. The price
    // of 19.99 is booked as a whole 20.
    Rearrange(game, [](const sandbox::SPlayer& player) {
        EXPECT_EQ(player.state.PurchasesInfo.PurchasesTotal, 20) << "what was charged is what is booked";
    });
    ReconnectAndCompare(game);
    EXPECT_TRUE(game.Managers().League->IsExtraPremiumEnabled());
}

} // namespace tramvik
