#include "crate/scene/CrateOpeningManager.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuMultiSpin.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/ProductId.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/values/CurrencyAmount.h"
#include "services/store/InAppPurchases.h"

namespace tramvik {

void CCrateOpeningManager::OnBuyButtonClick() {
    if (isMultiSpin) {
        BuyMultiSpin();
        return;
    }
    const Data data = crateOpeningData;
    activeWheel->ChangeState(ECrateOpeningState::WaitingForServer);
    if (data->HasRequests()) {
        (PaysWithHardCurrency() ? data->RequestHardCurrency->ClaimAction : data->Request().ClaimAction)(data->Region);
    }
    if (data->PlayerDataQueuedDynamicReward) {
        PlayerDataFacade->QueuedRewards->RequestDynamicReward(data->PlayerDataQueuedDynamicReward->Guid, data->Region);
    }
    data->ProcessRequest();
}

bool CCrateOpeningManager::PaysWithHardCurrency() const {
    return crateOpeningData->RequestHardCurrency &&
           !PlayerDataFacade->Currency->HaveCurrency(crateOpeningData->Request().Price);
}

void CCrateOpeningManager::BuyMultiSpin() {
    CGameModeDataCrateOpening& data = *crateOpeningData;
    const bool withHardCurrency = PaysWithHardCurrency();
    const EProductId product = withHardCurrency ? data.RequestHardCurrency->ProductId : data.ProductId;
    const SCurrency price = withHardCurrency ? data.RequestHardCurrency->Price : data.Request().Price;

    const auto onBought = [this](const CPlayerMultiSpinReward& reward) {
        MultiSpinReward = std::make_shared<CPlayerMultiSpinReward>(reward);
    };
    PlayerDataFacade->QueuedRewards->RequestBuyMultiCrate(product, data.Region, price, Bind(this, onBought));
    activeWheel->ChangeState(ECrateOpeningState::WaitingForServer);
    data.ProcessRequest();
}

void CCrateOpeningManager::OnClaimButtonClick(const Action<>& onSuccess, const Action<>& onFail) {
    if (MultiSpinReward) {
        onSuccess();
        return;
    }
    if (!crateOpeningData->DynamicOfferGuid.empty()) {
        BuyVehicleOffer(onSuccess, onFail);
        return;
    }
    const auto sourceOf = [this](int index, int count) { return GetCurrencySource(index, count); };
    if (QueuedReward) {
        PlayerDataFacade->QueuedRewards->GrantCrate(*QueuedReward, sourceOf);
    } else if (crateOpeningData->IsVehicleStillDue()) {
        PlayerDataFacade->QueuedRewards->GrantVehicle(crateOpeningData->VehicleId, crateOpeningData->Region, sourceOf);
    }
    crateOpeningData->OnRewardClaim();
    isRewardClaimed = true;
    ConfirmQueuedReward();
    onSuccess();
}

void CCrateOpeningManager::BuyVehicleOffer(const Action<>& onSuccess, const Action<>& onFail) {
    CPlayerDataStoreManager& store = *PlayerDataFacade->Store;
    const auto offer = store.GetDynamicOffer(crateOpeningData->DynamicOfferGuid);
    // The day is not refreshed in this scene, so the offer may have run out while it showed.
    if (!offer || !store.IsOnSale(*offer) || !CInAppPurchases::FindProduct(*inAppPricer, offer->Price.PriceId)) {
        CShopMenuItemBase::ShowFailedTooltip();
        onFail();
        return;
    }
    const auto onGranted = [data = crateOpeningData](CValidatePurchaseResponse& answer) {
        data->DynamicOfferGuid.clear();
        data->ValidatePurchaseResponseCallback(answer);
    };
    SOfferGoods goods;
    for (int i = 0; i < CountOf(offer->Currencies); ++i) {
        goods.CurrencyPlaces.emplace_back(GetCurrencySource(i, CountOf(offer->Currencies)));
    }
    store.BuyOffer({.Offer = offer,
                    .Goods = goods,
                    .VehicleRegion = crateOpeningData->Region,
                    .OnGranted = Bind(this, onGranted),
                    .OnBought = Bind(this, [onSuccess](CValidatePurchaseResponse&) { onSuccess(); }),
                    .OnFailed = onFail});
}

void CCrateOpeningManager::ConfirmQueuedReward() {
    // Let go first: confirming may present the next reward at once.
    if (const auto reward = std::exchange(QueuedReward, nullptr)) {
        PlayerDataFacade->QueuedRewards->ConfirmReward(*reward);
    }
}

RectTransform* CCrateOpeningManager::GetCurrencySource(int index, int count) const {
    const int place = CountOf(currencySources) / 2 + 2 * index - (count - 1);
    return place >= 0 && place < CountOf(currencySources) ? currencySources[place].Get() : nullptr;
}

void CCrateOpeningManager::ClaimMultiSpin() {
    const std::shared_ptr<CPlayerMultiSpinReward> reward = std::exchange(MultiSpinReward, nullptr);
    if (!reward) {
        return;
    }
    const auto cardOf = [this](auto id) { return MenuManager->Menu<CMenuMultiSpin>().GetCard(id); };
    PlayerDataFacade->QueuedRewards->ClaimMultiCrate(*reward, cardOf, cardOf);
    isMultiSpin = false;
    ResetWheel();
}

} // namespace tramvik
