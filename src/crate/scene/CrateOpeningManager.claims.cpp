#include "crate/scene/CrateOpeningManager.h"
#include "config/ConfigStatic.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/root/BaseGameShortcut.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/menus/MenuMultiSpin.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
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
    PlayerDataFacade->QueuedRewards->RequestBuyMultiCrate(product, VariableRegion, price, Bind(this, onBought));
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
    if (crateOpeningData->VehicleId != EVehicleId::None) {
        AddNamedVehicle();
    } else {
        PlayerDataFacade->QueuedRewards->GrantCrate(
            *QueuedReward, [this](int index, int count) { return GetCurrencySource(index, count); });
    }
    crateOpeningData->OnRewardClaim();
    ConfirmQueuedReward();
    onSuccess();
}

void CCrateOpeningManager::BuyVehicleOffer(const Action<>& onSuccess, const Action<>& onFail) {
    const auto offer = PlayerDataFacade->Store->GetDynamicOffer(crateOpeningData->DynamicOfferGuid);
    const auto onPurchased = [this, offer, data = crateOpeningData, onSuccess](CValidatePurchaseResponse& answer) {
        data->DynamicOfferGuid.clear();
        AddExtraReward(offer->Currencies);
        data->ValidatePurchaseResponseCallback(answer);
        onSuccess();
    };
    // The day is not refreshed in this scene, so the offer may have run out while it showed.
    if (!offer || CBaseGameShortcut::EpochTime() >= offer->ExpirationTime ||
        !CInAppPurchases::FindProduct(*inAppPricer, offer->Price.PriceId)) {
        CShopMenuItemBase::ShowFailedTooltip();
        onFail();
        return;
    }
    CInAppPurchases::Buy(
        SRealMoneyOrder::OfOffer(crateOpeningData->DynamicOfferGuid, offer->Price.PriceId, crateOpeningData->Region),
        *inAppPricer, Bind(this, onPurchased), onFail);
}

void CCrateOpeningManager::AddExtraReward(std::vector<SCurrency> currencies) {
    for (SCurrency& currency : currencies) {
        currency = CConfigStatic::Regions().GetModifiedCurrency(
            currency, PlayerDataFacade->Progress->HighestUnlockedRegion(), true);
    }
    AddCurrencies(currencies);
}

void CCrateOpeningManager::AddNamedVehicle() {
    const CGameModeDataCrateOpening& data = *crateOpeningData;
    CPlayerDataVehiclesManager& vehicles = *PlayerDataFacade->Vehicles;
    if (!QueuedReward) {
        PlayerDataFacade->QueuedRewards->SetVehicleShown(data.VehicleId);
    }
    if (vehicles.ContainsVehicle(data.VehicleId)) {
        AddCurrencies(GetCompensation());
    } else {
        vehicles.AddVehicle(CPlayerVehicleReward(data.VehicleId), data.Region);
    }
}

void CCrateOpeningManager::AddCurrencies(std::span<const SCurrency> currencies) {
    for (int i = 0; i < CountOf(currencies); ++i) {
        PlayerDataFacade->Currency->AddCurrencyAmount(currencies[i], GetCurrencySource(i, CountOf(currencies)));
    }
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
