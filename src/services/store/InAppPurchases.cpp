#include "services/store/InAppPurchases.h"

#include "config/store/InAppPricer.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/LoadNotice.h"
#include "core/scenes/SceneManager.h"
#include "platform/base/DeviceClock.h"
#include "platform/base/ProcessState.h"
#include "platform/json/Json.h"
#include "platform/os/Preferences.h"
#include "protocol/shop/ShopHits.h"
#include "services/outside/Outside.h"

namespace tramvik {

namespace {

/// Each failure ends in an error dialog and a new load, so a payment that can never pass must not be tried for ever.
constexpr int MaxPaymentAttempts = 5;
/// A payment that takes longer may find that its goods are no longer on sale.
constexpr TimeSpan PromptPayment = TimeSpan::FromMilliseconds(60'000);

bool isPaying = false;
const ResetHook resetIsPaying([] { isPaying = false; });

std::string AttemptsKeyOf(const SPayment& payment) {
    return "PaymentAttempts:" + payment.TransactionId;
}

void OnPaymentRefused(const SPayment& payment, EErrorState error, bool isLate) {
    const int attempts = Preferences::GetInt(AttemptsKeyOf(payment)) + 1;
    if (error == EErrorState::InvalidPurchaseValidation || attempts >= MaxPaymentAttempts) {
        Outside().store->Refund(payment.TransactionId);
        Preferences::DeleteKey(AttemptsKeyOf(payment));
        CLoadNotice::Set("Shop.Payment.Refunded");
    } else {
        Preferences::SetInt(AttemptsKeyOf(payment), attempts);
    }
    // What was on sale may have run out while the store's dialog stood open: the notice says all there is to say.
    if (error == EErrorState::InvalidPurchaseValidation && isLate) {
        CBaseGameErrorManager::RestartGame();
    } else {
        CBaseGame::Instance().ErrorManager.ShowError(error);
    }
}

void ValidatePayment(const SPayment& payment, bool isLate, Action<CValidatePurchaseResponse&> onGranted,
                     Action<> onFailed) {
    const auto granted = [payment, onGranted](CValidatePurchaseResponse& answer) {
        Outside().store->Finish(payment.TransactionId);
        Preferences::DeleteKey(AttemptsKeyOf(payment));
        onGranted(answer);
    };
    const auto refused = [payment, isLate, onFailed](EErrorState error) {
        OnPaymentRefused(payment, error, isLate);
        onFailed();
    };
    const auto order = FromJson<SRealMoneyOrder>(payment.Payload);
    CValidatePurchaseRequest request({order.ProductId, order.OfferGuid, order.InternalProductId}, order.OverrideRegion,
                                     false, order.RewardSeed);
    request.GlobalPurchaseData = CGlobalPurchaseDataDto{payment.TransactionId, payment.StoreId};
    CServerHits::Hit(std::move(request), true).SuccessCallback(Unowned(granted)).ErrorCallback(Unowned(refused)).Go();
}

/// Whoever would have added the goods to the local data has gone, so they come with a fresh copy of it.
void DeliverByReload(CValidatePurchaseResponse& answer) {
    CInAppPurchases::OnHeldUpPurchaseValidated().Invoke(answer);
    CLoadNotice::Set("Shop.Payment.Delivered");
    CBaseGame::Instance().SceneManager->LoadConnectionScreen();
}

} // namespace

SRealMoneyOrder SRealMoneyOrder::OfProduct(EProductId product, EInAppPrice price) {
    return {.Price = price, .ProductId = product, .InternalProductId = product};
}

SRealMoneyOrder SRealMoneyOrder::OfOffer(std::string offerGuid, EInAppPrice price, ERegion overrideRegion,
                                         int rewardSeed) {
    return {.Price = price,
            .InternalProductId = EProductId::PopupOffers,
            .OfferGuid = std::move(offerGuid),
            .OverrideRegion = overrideRegion,
            .RewardSeed = rewardSeed};
}

bool CInAppPurchases::IsInitialized() {
    return Outside().store->IsInitialized();
}

std::optional<SStoreProduct> CInAppPurchases::FindProduct(const CInAppPricer& pricer, EInAppPrice price) {
    const std::optional<std::string> storeId = IsInitialized() ? pricer.GetPrice(price) : std::nullopt;
    return storeId ? Outside().store->FindProduct(*storeId) : std::nullopt;
}

void CInAppPurchases::Buy(const SRealMoneyOrder& order, const CInAppPricer& pricer,
                          Action<CValidatePurchaseResponse&> onSuccess, Action<> onFailed) {
    const std::optional<SStoreProduct> product = FindProduct(pricer, order.Price);
    if (!product) {
        onFailed();
        return;
    }
    const auto failed = [onFailed] {
        isPaying = false;
        onFailed();
    };
    const auto granted = [onSuccess](CValidatePurchaseResponse& answer) {
        if (onSuccess.IsExpired()) {
            isPaying = false;
            DeliverByReload(answer);
            return;
        }
        OnPurchaseValidated().Invoke(answer);
        onSuccess(answer);
        isPaying = false;
        OnGoodsHandedOver().Invoke();
    };
    const auto answered = [granted, failed, orderedAt = DeviceClock::Uptime()](EPaymentResult result,
                                                                               const SPayment& payment) {
        if (result == EPaymentResult::Paid && CServerHits::Exists()) {
            ValidatePayment(payment, DeviceClock::Uptime() - orderedAt > PromptPayment, Unowned(granted),
                            Unowned(failed));
        } else {
            failed();
        }
    };
    isPaying = true;
    Outside().store->Purchase(product->StoreId, ToJson(order), Unowned(answered));
}

bool CInAppPurchases::IsPaying() {
    return isPaying;
}

void CInAppPurchases::ResumeOpenPayments() {
    isPaying = false;
    const std::vector<SPayment> payments = Outside().store->OpenPayments();
    if (payments.empty()) {
        CLoadNotice::ShowIfSet();
        return;
    }
    ValidatePayment(payments.front(), /*isLate*/ true, DeliverByReload, {});
}

CEvent<CValidatePurchaseResponse&>& CInAppPurchases::OnPurchaseValidated() {
    static CEvent<CValidatePurchaseResponse&> validated;
    return validated;
}

CEvent<>& CInAppPurchases::OnGoodsHandedOver() {
    static CEvent<> handedOver;
    return handedOver;
}

CEvent<const CValidatePurchaseResponse&>& CInAppPurchases::OnHeldUpPurchaseValidated() {
    static CEvent<const CValidatePurchaseResponse&> validated;
    return validated;
}

} // namespace tramvik
