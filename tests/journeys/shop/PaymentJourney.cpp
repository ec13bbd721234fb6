#include "core/requests/ServerClient.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameErrorManager.h"
#include "engine/localisation/Tr.h"
#include "journeys/shop/Shopping.h"
#include "protocol/shop/ShopHits.h"
#include "sandbox/Sandbox.h"
#include "sandbox/services/ReportStandIns.h"
#include "sandbox/services/StandInServices.h"
#include "sandbox/services/StoreStandIns.h"
#include "services/store/InAppPurchases.h"
#include "support/ExpectedErrors.h"
#include "support/app/Economy.h"
#include "support/app/Steps.h"

#include <gtest/gtest.h>

namespace tramvik {

namespace {

/// A shopper before the packs of cash.
class PaymentJourney : public testing::Test {
protected:
    static constexpr int Before = 5000;
    static constexpr int After = Before + 500;

    PaymentJourney() { OpenShopAt(game, "DollarsAndCoinsTab"); }

    void Pay() {
        game.Tap("TinyGoldPack/Buy");
        game.Tap("SandboxStore/Confirm");
    }

    void ExpectOutcome(std::string_view notice, int cash) {
        game.WaitUntil([&] { return game.Sees(Tr(notice)); }, notice);
        game.Shot(cash == After ? "payment-delivered" : "payment-refunded");
        EXPECT_EQ(game.Balance(ECurrency::HardCurrency), cash);
        EXPECT_TRUE(Store().OpenPayments().empty());
        EXPECT_EQ(Store().refunds, cash == After ? 0 : 1);
    }

    sandbox::CStoreStandIn& Store() { return *game.Services().store; }

    Journey game{Shopper()};
};

TEST_F(PaymentJourney, AFailedRequestIsSentAgainAfterTheReload) {
    const ExpectedErrors errors{"Server error"};
    game.Server().FailNext(EHit::ValidatePurchaseRequest, EErrorState::InternalServerError);
    Pay();
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    ExpectOutcome("Shop.Payment.Delivered", After);
}

TEST_F(PaymentJourney, APaymentThatTheGameNeverHeardOfArrivesInTheNextRun) {
    game.Tap("TinyGoldPack/Buy");
    Store().SetStalled(true);
    game.Tap("SandboxStore/Confirm");
    game.Wait(1);
    game.Restart();
    ExpectOutcome("Shop.Payment.Delivered", After);
}

TEST_F(PaymentJourney, APaymentWhoseAnswerWasLostIsGrantedOnce) {
    game.Tap("TinyGoldPack/Buy");
    Store().SetStalled(true);
    game.Tap("SandboxStore/Confirm");
    game.Wait(1);

    const SPayment payment = Store().OpenPayments().at(0);
    CValidatePurchaseRequest request({EProductId::TinyGoldPack, {}, EProductId::TinyGoldPack}, {}, false, -1);
    request.GlobalPurchaseData = CGlobalPurchaseDataDto{payment.TransactionId, payment.StoreId};
    CServerHitsExtensions::SendHit(request);
    game.Settle();
    game.Restart();
    ExpectOutcome("Shop.Payment.Delivered", After);
}

TEST_F(PaymentJourney, APaymentThatOutlastsItsTileArrivesWithoutAnError) {
    game.Tap("TinyGoldPack/Buy");
    game.Wait(1);
    game.Reconnect();
    game.Tap("SandboxStore/Confirm");

    ExpectOutcome("Shop.Payment.Delivered", After);
    EXPECT_EQ(game.Services().analytics->Events("SpendRealMoney").size(), 1u);
}

TEST_F(PaymentJourney, APaymentThatIsAnsweredWhileTheGameConnectsWaitsForTheLoad) {
    game.Tap("TinyGoldPack/Buy");
    Store().SetStalled(true);
    game.Tap("SandboxStore/Confirm");
    game.Wait(1);
    CBaseGameErrorManager::RestartGame();
    game.WaitUntil([] { return CServerHits::Client().IsBusy(); }, "the request to connect");
    Store().SetStalled(false);
    ExpectOutcome("Shop.Payment.Delivered", After);
}

TEST_F(PaymentJourney, APaymentThatIsRefusedIsRefunded) {
    const ExpectedErrors errors{"Server error"};
    game.Server().FailNext(EHit::ValidatePurchaseRequest, EErrorState::InvalidPurchaseValidation);
    Pay();
    game.Tap(Tr("Server.Dialog.Button.RestartGame"));
    ExpectOutcome("Shop.Payment.Refunded", Before);
}

TEST_F(PaymentJourney, OnePaymentIsMadeAtATime) {
    Store().answerSeconds = 10;
    Pay();
    for (const char* button : {"TinyGoldPack/Buy", "SmallGoldPack/Buy"}) {
        game.Wait(0.5f);
        game.Tap(button);
        game.WaitFor(Tr("Shop.Payment.Pending"));
        EXPECT_FALSE(game.Sees("SandboxStore"));
        game.WaitUntil([&] { return !game.Sees(Tr("Shop.Payment.Pending")); }, "the word to fade");
    }
    game.WaitUntil([&] { return game.Balance(ECurrency::HardCurrency) == After; }, "the cash");
    CancelInStore(game, "SmallGoldPack/Buy");
}

TEST_F(PaymentJourney, ASilentStoreIsGivenUpAndItsLateAnswerStillCounts) {
    game.Tap("TinyGoldPack/Buy");
    Store().SetStalled(true);
    game.Wait(60);
    EXPECT_TRUE(CInAppPurchases::IsPaying()) << "The player may take their time in the store";
    game.Tap("SandboxStore/Confirm");
    game.WaitUntil([&] { return game.Sees(Tr("Shop.Payment.Silent")); }, "the end of the game's patience");
    EXPECT_FALSE(CInAppPurchases::IsPaying());

    Store().SetStalled(false);
    ExpectOutcome("Shop.Payment.Delivered", After);
}

TEST_F(PaymentJourney, APaymentThatKeepsFailingDoesNotLockThePlayerOut) {
    const ExpectedErrors errors{"Server error"};
    game.Server().Intercept([](const CHitRequestBase& request) {
        return request.Hit == EHit::ValidatePurchaseRequest
                   ? std::make_shared<CHitResponseBase>(EErrorState::InternalServerError)
                   : nullptr;
    });
    Pay();
    const std::string restart = Tr("Server.Dialog.Button.RestartGame");
    for (int attempt = 0; attempt < 5; ++attempt) {
        game.WaitUntil([&] { return game.CanTap(restart); }, "the error");
        game.Tap(restart);
        game.Wait(0.5f);
    }
    ExpectOutcome("Shop.Payment.Refunded", Before);
}

} // namespace

} // namespace tramvik
