#include "services/store/InAppPurchases.h"

#include "config/store/InAppPricer.h"
#include "game/requests/ServerHits.h"
#include "game/root/BaseGame.h"
#include "protocol/shop/ShopHits.h"
#include "services/outside/Outside.h"

namespace tramvik {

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
    Outside().store->Purchase(product->StoreId, Unowned([order, onSuccess, onFailed](EPaymentResult payment) {
                                  if (payment == EPaymentResult::Paid) {
                                      Validate(order, onSuccess, onFailed);
                                  } else {
                                      onFailed();
                                  }
                              }));
}

void CInAppPurchases::Validate(const SRealMoneyOrder& order, Action<CValidatePurchaseResponse&> onSuccess,
                               Action<> onFailed) {
    const auto granted = [onSuccess](CValidatePurchaseResponse& answer) {
        OnPurchaseValidated().Invoke(answer);
        onSuccess(answer);
    };
    const auto refused = [onFailed](EErrorState error) {
        CBaseGame::Instance().ErrorManager.ShowError(error);
        onFailed();
    };
    const CAppSpecificPurchaseDataDto purchase{order.ProductId, order.OfferGuid, order.InternalProductId};
    CServerHits::Hit(CValidatePurchaseRequest(purchase, order.OverrideRegion, false, order.RewardSeed), true)
        .SuccessCallback(Unowned(granted))
        .ErrorCallback(Unowned(refused))
        .Go();
}

CEvent<CValidatePurchaseResponse&>& CInAppPurchases::OnPurchaseValidated() {
    static CEvent<CValidatePurchaseResponse&> validated;
    return validated;
}

} // namespace tramvik
