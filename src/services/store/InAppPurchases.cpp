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

/// Of the connection whose open payments have been resumed.
std::weak_ptr<CPlayerData> resumedPlayer;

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

/// A load may have settled it before its order was answered.
bool IsOpen(const SPayment& payment) {
    return std::ranges::any_of(Outside().store->OpenPayments(),
                               [&](const SPayment& open) { return open.TransactionId == payment.TransactionId; });
}

/// From a restart until then, a request could carry a token that has ended, and goods would break off the load.
bool HasGameLoaded() {
    const auto player = resumedPlayer.lock();
    return player && !CBaseGame::IsNull() && player == CBaseGame::Instance().GetPlayerDataInternal();
}

/// Whoever would have added the goods to the local data has gone, so they come with a fresh copy of it.
void DeliverByReload(CValidatePurchaseResponse& answer) {
    CInAppPurchases::OnHeldUpPurchaseValidated().Invoke(answer);
    CLoadNotice::Set("Shop.Payment.Delivered");
    CBaseGame::Instance().SceneManager->LoadConnectionScreen();
}

/// What the player has ordered, from the store's dialog to the goods. The store may still answer one that has been
/// given up, even while the next is running.
class COrder final : public std::enable_shared_from_this<COrder> {
public:
    static inline std::shared_ptr<COrder> running;

    /// Without callbacks it settles a payment that an earlier load has left open.
    explicit COrder(Action<CValidatePurchaseResponse&> onSuccess = {}, Action<> onFailed = {})
        : onSuccess(std::move(onSuccess)), onFailed(std::move(onFailed)) {}

    void SendToStore(const std::string& storeId, const SRealMoneyOrder& goods) {
        const auto answered = [self = shared_from_this()](EPaymentResult result, const SPayment& payment) {
            self->silence.Stop();
            if (result != EPaymentResult::Paid) {
                self->Failed();
            } else if (HasGameLoaded() && IsOpen(payment)) {
                self->Paid(payment);
            }
        };
        Outside().store->Purchase(storeId, ToJson(goods), Unowned(answered));
        silence = CBaseGame::Instance().StartRoutine(GiveUpOnSilence(shared_from_this()));
    }

    /// Asks the server for the goods.
    void Paid(const SPayment& payment) {
        askedFor = CBaseGameShortcut::EpochTime();
        const auto goods = FromJson<SRealMoneyOrder>(payment.Payload);
        const auto granted = [self = shared_from_this(), payment](CValidatePurchaseResponse& answer) {
            Outside().store->Finish(payment.TransactionId);
            Preferences::DeleteKey(AttemptsKeyOf(payment));
            self->Granted(answer);
        };
        // What is asked for late may have ended before this load.
        const auto refused = [self = shared_from_this(), payment, goods, isLate = !IsRunning()](EErrorState error) {
            OnPaymentRefused(payment, error, isLate || CInAppPurchases::HasEnded()(goods));
            self->Failed();
        };
        CValidatePurchaseRequest request({goods.ProductId, goods.OfferGuid, goods.InternalProductId},
                                         goods.OverrideRegion, false, goods.RewardSeed);
        request.GlobalPurchaseData = CGlobalPurchaseDataDto{payment.TransactionId, payment.StoreId};
        CServerHits::Hit(std::move(request), true)
            .SuccessCallback(Unowned(granted))
            .ErrorCallback(Unowned(refused))
            .Go();
    }

    /// When the server was asked; 0 before.
    std::int64_t AskedFor() const { return askedFor; }

private:
    bool IsRunning() const { return running.get() == this; }

    void Granted(CValidatePurchaseResponse& answer) {
        if (!IsRunning() || onSuccess.IsExpired()) {
            running.reset();
            DeliverByReload(answer);
            return;
        }
        CInAppPurchases::OnPurchaseValidated().Invoke(answer);
        onSuccess(answer);
        running.reset();
        CInAppPurchases::OnGoodsHandedOver().Invoke(answer);
    }

    void Failed() {
        if (IsRunning()) {
            running.reset();
            onFailed();
        }
    }

    /// The store's screen has gone, and nothing has come of it.
    static Routine GiveUpOnSilence(std::shared_ptr<COrder> order) {
        constexpr float PatienceSeconds = 20;
        co_await WaitWhile([] { return Outside().isScreenInFront; });
        co_await WaitSeconds(PatienceSeconds);
        CUiSimpleTooltip::Shared().ShowLocalized("Shop.Payment.Silent");
        order->Failed();
    }

    Action<CValidatePurchaseResponse&> onSuccess;
    Action<> onFailed;
    RoutineHandle silence;
    std::int64_t askedFor = 0;
};

const ResetHook resetOrders([] {
    COrder::running.reset();
    resumedPlayer.reset();
});

/// Empty when the order can go to the store; else the text that says why not.
std::string_view HindranceTo(const SRealMoneyOrder& order) {
    if (CInAppPurchases::IsPaying()) {
        return "Shop.Payment.Pending";
    }
    return CInAppPurchases::HasEnded()(order) ? "ShopMenu.SpecialOffers.Ended" : "";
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
    COrder::running = std::make_shared<COrder>(std::move(onSuccess), std::move(onFailed));
    COrder::running->SendToStore(product->StoreId, order);
}

bool CInAppPurchases::IsPaying() {
    return COrder::running != nullptr;
}

void CInAppPurchases::RemindOfPayment() {
    if (IsPaying()) {
        CUiSimpleTooltip::Shared().ShowLocalized("Shop.Payment.Pending");
    }
}

std::int64_t CInAppPurchases::GrantTime() {
    const std::int64_t askedFor = IsPaying() ? COrder::running->AskedFor() : 0;
    return askedFor != 0 ? askedFor : CBaseGameShortcut::EpochTime();
}

Callback<bool(const SRealMoneyOrder&)>& CInAppPurchases::HasEnded() {
    static Callback<bool(const SRealMoneyOrder&)> judge;
    return judge;
}

void CInAppPurchases::ResumeOpenPayments() {
    COrder::running.reset();
    resumedPlayer = CBaseGame::Instance().GetPlayerDataInternal();
    const std::vector<SPayment> payments = Outside().store->OpenPayments();
    if (payments.empty()) {
        CLoadNotice::ShowIfSet();
        return;
    }
    std::make_shared<COrder>()->Paid(payments.front());
}

CEvent<CValidatePurchaseResponse&>& CInAppPurchases::OnPurchaseValidated() {
    static CEvent<CValidatePurchaseResponse&> validated;
    return validated;
}

CEvent<const CValidatePurchaseResponse&>& CInAppPurchases::OnGoodsHandedOver() {
    static CEvent<const CValidatePurchaseResponse&> handedOver;
    return handedOver;
}

CEvent<const CValidatePurchaseResponse&>& CInAppPurchases::OnHeldUpPurchaseValidated() {
    static CEvent<const CValidatePurchaseResponse&> validated;
    return validated;
}

} // namespace tramvik
