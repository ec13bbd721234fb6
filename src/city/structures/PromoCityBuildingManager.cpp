#include "city/structures/PromoCityBuildingManager.h"

#include "art/city/CityModels.h"
#include "city/collections/CollectionMapManager.h"
#include "city/tags/UiNameTagCityPromotion.h"
#include "core/modes/GameModeManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataCityPromosManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/CityPromotion.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/tags/NameTagData.h"

namespace tramvik {

void CPromoCityBuildingManager::Construct(CMenuManagerGlobal& menus) {
    menuManagerGlobal = menus;
}

void CPromoCityBuildingManager::Init() {
    promoCityGoToProvider.emplace(*this, *menuManagerGlobal, *facade->Store);
    menuManagerGlobal->OnMenuClosedCallback += Bind(this, &CPromoCityBuildingManager::RefreshCurrentBuild);
    gameModeManager->OnGameModeChange += Bind(this, &CPromoCityBuildingManager::RefreshCurrentBuild);
    RefreshCurrentBuild();
}

void CPromoCityBuildingManager::RefreshCurrentBuild() {
    const auto [promo, trayIcon] = facade->City->PromosManager->GetActiveCityPromo();
    if (!promo || !activePromotion || activePromotion->Id != promo->Id) {
        HideModel();
        activePromotion.reset();
    }
    if (promo && (activePromotion || TryShowBuilding(promo->Id))) {
        activePromotion = promo;
    }
    if (auto* tag = dynamic_cast<CUiNameTagCityPromotion*>(
            SetNameTag(activePromotion.has_value(), ENameTagType::CityPromo, CNameTagDataBase()))) {
        tag->RefreshDynamicOfferTrayIcon(trayIcon, promo->Id);
        tag->SetButtonClickAction(Bind(this, &CPromoCityBuildingManager::OnPointerClick));
    }
}

bool CPromoCityBuildingManager::TryShowBuilding(ECityPromotion id) {
    using CPromoCityBuildingViewData = CCollectionMapItem<ECityPromotion, cityModels::Advert>;
    static constexpr CPromoCityBuildingViewData buildings[] = {
        {ECityPromotion::OfferWall, cityModels::Advert::Coins},
        {ECityPromotion::Generic, cityModels::Advert::Gift},
        {ECityPromotion::GenericDollars, cityModels::Advert::Banknotes},
    };
    static const CCollectionMapManager<ECityPromotion, cityModels::Advert> buildingsMap(buildings);

    cityModels::Advert advert{};
    if (!buildingsMap.TryGetItem(id, advert)) {
        return false;
    }
    ShowModel(cityModels::Billboard(advert), {4, 4}, 3.9f);
    return true;
}

void CPromoCityBuildingManager::OnPointerClick() {
    if (activePromotion) {
        promoCityGoToProvider->GoTo(*activePromotion);
    }
}

} // namespace tramvik
