#include "menus/shop/rewards/OfferGoodsLayout.h"

#include "art/kit/Kit.h"
#include "menus/shop/rewards/DynamicOfferPlusSignsLayout.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "menus/shop/rewards/OfferGoods.h"
#include "platform/base/Lists.h"
#include "platform/di/Container.h"
#include "playerdata/store/DataDynamicOffer.h"

namespace tramvik {

void COfferGoodsLayout::BuildGoods(EPreviewSource source, float plusSize) {
    previewSource = source;
    plusSigns = kit::Node(Object()).Part<CDynamicOfferPlusSignsLayout>("PlusSigns", plusSize);
}

void COfferGoodsLayout::Construct(Container& container) {
    diContainer = container;
}

CDynamicPopUpOfferReward& COfferGoodsLayout::NextVisual() {
    if (totalRewards == CountOf(rewardsPool)) {
        const auto tile = kit::Node(Object()).Part<CDynamicPopUpOfferReward>("Reward", previewSource);
        auto& reward = tile.Get<CDynamicPopUpOfferReward>();
        reward.usesLastRegionSeen = usesLastRegionSeen;
        reward.countsSingleCrate = countsSingleCrate;
        diContainer->InjectTree(tile.Object());
        rewardsPool.emplace_back(reward);
        plusSigns->Object().SetAsLastSibling();
    }
    return *rewardsPool[static_cast<size_t>(totalRewards++)];
}

void COfferGoodsLayout::Set(const CDataDynamicOffer& offer, Action<> onVehicleEye) {
    totalRewards = 0;
    hasCrate = !offer.Rewards.empty();
    ShowGoods(offer, onVehicleEye);
    for (size_t i = static_cast<size_t>(totalRewards); i < rewardsPool.size(); ++i) {
        rewardsPool[i]->Disable();
    }
    Place();
}

void COfferGoodsLayout::ShowGoods(const CDataDynamicOffer& offer, const Action<>& onVehicleEye) {
    for (const ECityBuildingId building : offer.Buildings) {
        NextVisual().SetBuilding(building);
    }
    for (const EVehicleId vehicle : offer.Vehicles) {
        NextVisual().SetVehicle(vehicle, onVehicleEye);
    }
    for (const auto& [crate, count] : shop::CountCrates(offer)) {
        NextVisual().SetCrate(crate, offer.OverrideRegion, count);
    }
    if (showsCurrenciesFirst) {
        ShowCurrencies(offer);
        ShowMaterials(offer);
    } else {
        ShowMaterials(offer);
        ShowCurrencies(offer);
    }
    if (offer.Dispatchers.size() == 3) {
        NextVisual().SetDispatchers(offer.Dispatchers);
    } else {
        for (const SDispatcherReward& dispatcher : offer.Dispatchers) {
            NextVisual().SetDispatcher(dispatcher);
        }
    }
}

void COfferGoodsLayout::ShowMaterials(const CDataDynamicOffer& offer) {
    for (const SMaterial& material : offer.Materials) {
        NextVisual().SetMaterial(material);
    }
}

void COfferGoodsLayout::ShowCurrencies(const CDataDynamicOffer& offer) {
    for (const SCurrency& currency : offer.Currencies) {
        NextVisual().SetCurrency(currency, offer.DontShowIcon);
    }
}

SOfferGoods COfferGoodsLayout::Goods() const {
    SOfferGoods goods;
    for (const Ref<CDynamicPopUpOfferReward>& tile : rewardsPool) {
        tile->AddTo(goods);
    }
    return goods;
}

void COfferGoodsLayout::Apply() {
    for (const Ref<CDynamicPopUpOfferReward>& tile : rewardsPool) {
        tile->Apply();
    }
}

void COfferGoodsLayout::ShowHintArrows(bool state) {
    for (const Ref<CDynamicPopUpOfferReward>& tile : rewardsPool) {
        if (state) {
            tile->ShowCrateHintArrow();
        } else {
            tile->HideCrateHintArrow();
        }
    }
}

} // namespace tramvik
