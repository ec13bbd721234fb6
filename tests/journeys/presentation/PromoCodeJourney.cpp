/*
 * Enters promo codes through the news window and checks the notices, the rewards and the balance.
 * One test goes through refused codes, then collects a good one and tries it again. The other
 * claims a code by a direct request while its reward window is still open, so that the Collect
 * button comes too late.
 */
#include "core/requests/ServerHits.h"
#include "platform/text/TextField.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "protocol/inbox/PromoCodeHits.h"
#include "support/app/Steps.h"

namespace tramvik {

namespace {

void EnterCode(Journey& game, const std::string& code) {
    // The field may still hold the code entered before, and typing would add to it. The tap then
    // gives the field the focus for the keys.
    game.Find("PromoCodeInput/Code").Get<TextField>().SetText({});
    game.Tap("PromoCodeInput/Code");
    game.Type(code);
    game.Tap("PromoCodeInput/Apply");
    game.Settle();
    game.Wait(1);
}

TEST(PromoCodes, AreCollectedOnceAndOthersSayWhyNot) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    game.Tap("NewsHud");
    game.Tap("Announcements/PromoCode");
    game.Shot("promo-code");

    EnterCode(game, "no such");
    // The field turns letters into capitals and drops the space, so the codes below can be typed
    // in small letters.
    EXPECT_EQ(game.Find("PromoCodeInput/Code").Get<TextField>().Text(), "NOSUCH");
    EXPECT_NE(game.Text("Notice/Text").find("no such code"), std::string::npos);
    game.Shot("promo-code-refused");
    EnterCode(game, "firstride");
    EXPECT_NE(game.Text("Notice/Text").find("expired"), std::string::npos);
    EnterCode(game, "skyline");
    EXPECT_NE(game.Text("Notice/Text").find("from level 20"), std::string::npos);

    const int money = game.Balance(ECurrency::HardCurrency);
    EnterCode(game, "fullhouse");
    game.WaitFor("PromoCodeClaim/Collect");
    game.Shot("promo-code-rewards");
    game.Tap("PromoCodeClaim/Collect");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), money + 20);
    // The code gives more than currency, so something must be left to open after the balance has
    // grown by 20.
    EXPECT_GT(OpenAllThatWaits(game), 0);
    game.WaitUntilInGame();

    // The announcements are still open under the claim, so NewsHud is not tapped a second time.
    game.Tap("Announcements/PromoCode");
    EnterCode(game, "fullhouse");
    EXPECT_NE(game.Text("Notice/Text").find("used this code"), std::string::npos);
}

TEST(PromoCodes, OneThatWasUsedMeanwhileGivesNothing) {
    Journey game(ELikeABossPreset::PlayerLevel10);
    const int money = game.Balance(ECurrency::HardCurrency);
    game.Tap("NewsHud");
    game.Tap("Announcements/PromoCode");
    EnterCode(game, "tramvik");
    game.WaitFor("PromoCodeClaim/Collect");

    // The 50 are added by hand, while the request below uses up the code behind the open window.
    // The balance must therefore stay at money + 50 both before and after Collect.
    game.Managers().Currency->AddCurrencyAmount(ECurrency::HardCurrency, 50);
    CServerHitsExtensions::SendHit(CHitClaimPromoCodeRequest("tramvik"),
                                   Unowned([&](CHitClaimPromoCodeResponse& response) {
                                       game.Managers().QueuedRewards->HandlePurchase(response, false);
                                   }));
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), money + 50);
    game.Tap("PromoCodeClaim/Collect");
    game.Settle();
    EXPECT_EQ(game.Balance(ECurrency::HardCurrency), money + 50);
}

} // namespace

} // namespace tramvik
