#include "services/store/InAppPurchases.h"

#include <algorithm>

#include "config/store/InAppPricer.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/root/LoadNotice.h"
#include "core/scenes/SceneManager.h"
#include "platform/base/ProcessState.h"
#include "platform/json/Json.h"
#include "platform/os/Preferences.h"
#include "platform/scene/Routine.h"
#include "protocol/shop/ShopHits.h"
#include "services/outside/Outside.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

/// Each failure ends in an error dialog and a new load, so a payment that can never pass must not be tried for ever.
constexpr int MaxPaymentAttempts = 5;

/// Orders are numbered, since the store may answer one that has been given up while another is under way.
struct SOrders {
    int latest = 0;
    int running = 0;           ///< 0 for none.
    std::int64_t askedFor = 0; ///< When the server was asked for the running one's goods; 0 before.
    RoutineHandle silence;
    /// Of the connection whose open payments have been resumed.
    std::weak_ptr<CPlayerData> player;
};

SOrders orders;
const ResetHook resetOrders([] { orders = {}; });

/// The store's screen has gone, and nothing has come of it.
Routine GiveUpOnSilence(Action<> giveUp) {
    constexpr float PatienceSeconds = 20;
    co_await WaitWhile([] { return Outside().isScreenInFront; });
    co_await WaitSeconds(PatienceSeconds);
    CUiSimpleTooltip::Shared().ShowLocalized("Shop.Payment.Silent");
    giveUp();
}

/// Empty when the order can go to the store; else the text that says why not.
std::string_view HindranceTo(const SRealMoneyOrder& order) {
    if (CInAppPurchases::IsPaying()) {
        return "Shop.Payment.Pending";
    }
    return CInAppPurchases::HasEnded()(order) ? "ShopMenu.SpecialOffers.Ended" : "";
}

std::string AttemptsKeyOf(const SPayment& payment) {
    return "PaymentAttempts:" + payment.TransactionId;
}

void OnPaymentRefused(const SPayment& payment, EErrorState error, bool isExpected) {
    const int attempts = Preferences::GetInt(AttemptsKeyOf(payment)) + 1;
    if (error == EErrorState::InvalidPurchaseValidation || attempts >= MaxPaymentAttempts) {
        Outside().store->Refund(payment.TransactionId);
        Preferences::DeleteKey(AttemptsKeyOf(payment));
        CLoadNotice::Set("Shop.Payment.Refunded");
    } else {
        Preferences::SetInt(AttemptsKeyOf(payment), attempts);
    }
    // The notice says all there is to say of what has run out meanwhile.
    if (error == EErrorState::InvalidPurchaseValidation && isExpected) {
        CBaseGameErrorManager::RestartGame();
    } else {
        CBaseGame::Instance().ErrorManager.ShowError(error);
    }
}

/// `wasHeldUp` until another load, with which anything may have ended.
void ValidatePayment(const SPayment& payment, bool wasHeldUp, Action<CValidatePurchaseResponse&> onGranted,
                     Action<> onFailed) {
    const auto order = FromJson<SRealMoneyOrder>(payment.Payload);
    const auto granted = [payment, onGranted](CValidatePurchaseResponse& answer) {
        Outside().store->Finish(payment.TransactionId);
        Preferences::DeleteKey(AttemptsKeyOf(payment));
        onGranted(answer);
    };
    const auto refused = [payment, order, wasHeldUp, onFailed](EErrorState error) {
        OnPaymentRefused(payment, error, wasHeldUp || CInAppPurchases::HasEnded()(order));
        onFailed();
    };
    CValidatePurchaseRequest request({order.ProductId, order.OfferGuid, order.InternalProductId}, order.OverrideRegion,
                                     false, order.RewardSeed);
    request.GlobalPurchaseData = CGlobalPurchaseDataDto{payment.TransactionId, payment.StoreId};
    CServerHits::Hit(std::move(request), true).SuccessCallback(Unowned(granted)).ErrorCallback(Unowned(refused)).Go();
}

/// A load may have settled it before its order was answered.
bool IsOpen(const SPayment& payment) {
    return std::ranges::any_of(Outside().store->OpenPayments(),
                               [&](const SPayment& open) { return open.TransactionId == payment.TransactionId; });
}

/// From a restart until then, a request could carry a token that has ended, and goods would break off the load.
bool HasGameLoaded() {
    const auto player = orders.player.lock();
    return player && !CBaseGame::IsNull() && player == CBaseGame::Instance().GetPlayerDataInternal();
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
    if (const std::string_view hindrance = HindranceTo(order); !hindrance.empty()) {
        CUiSimpleTooltip::Shared().ShowLocalized(hindrance);
        onFailed();
        return;
    }
    const int number = orders.running = ++orders.latest;
    orders.askedFor = 0;
    const auto isRunning = [number] { return orders.running == number; };
    const auto failed = [isRunning, onFailed] {
        if (isRunning()) {
            orders.running = 0;
            onFailed();
        }
    };
    const auto granted = [isRunning, onSuccess](CValidatePurchaseResponse& answer) {
        if (!isRunning() || onSuccess.IsExpired()) {
            orders.running = 0;
            DeliverByReload(answer);
            return;
        }
        OnPurchaseValidated().Invoke(answer);
        onSuccess(answer);
        orders.running = 0;
        OnGoodsHandedOver().Invoke();
    };
    const auto answered = [isRunning, granted, failed](EPaymentResult result, const SPayment& payment) {
        const bool isOrderRunning = isRunning();
        if (isOrderRunning) {
            orders.silence.Stop();
        }
        if (result != EPaymentResult::Paid) {
            failed();
        } else if (HasGameLoaded() && IsOpen(payment)) {
            orders.askedFor = isOrderRunning ? CBaseGameShortcut::EpochTime() : orders.askedFor;
            ValidatePayment(payment, !isOrderRunning, Unowned(granted), Unowned(failed));
        }
    };
    Outside().store->Purchase(product->StoreId, ToJson(order), Unowned(answered));
    orders.silence = CBaseGame::Instance().StartRoutine(GiveUpOnSilence(Unowned(failed)));
}

bool CInAppPurchases::IsPaying() {
    return orders.running != 0;
}

std::int64_t CInAppPurchases::GrantTime() {
    return IsPaying() && orders.askedFor != 0 ? orders.askedFor : CBaseGameShortcut::EpochTime();
}

Callback<bool(const SRealMoneyOrder&)>& CInAppPurchases::HasEnded() {
    static Callback<bool(const SRealMoneyOrder&)> judge;
    return judge;
}

void CInAppPurchases::ResumeOpenPayments() {
    orders.running = 0;
    orders.player = CBaseGame::Instance().GetPlayerDataInternal();
    const std::vector<SPayment> payments = Outside().store->OpenPayments();
    if (payments.empty()) {
        CLoadNotice::ShowIfSet();
        return;
    }
    ValidatePayment(payments.front(), /*wasHeldUp*/ true, DeliverByReload, {});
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
