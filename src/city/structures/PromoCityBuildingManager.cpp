#include "city/structures/PromoCityBuildingManager.h"

#include "art/city/CityModels.h"
#include "art/models/Palette.h"
#include "game/modes/GameModeManager.h"
#include "playerdata/city/PlayerDataCityManager.h"
#include "playerdata/city/PlayerDataCityPromosManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/CityPromotion.h"
#include "protocol/ids/DynamicOfferPlacement.h"
#include "tutorial/goto/GoToShop.h"
#include "ui/citytags/UiNameTagCityPromotion.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/nametags/NameTagData.h"

namespace tramvik {

void CPromoCityBuildingManager::Construct(CMenuManagerGlobal& menus) {
    menuManagerGlobal = menus;
}

void CPromoCityBuildingManager::Init() {
    menuManagerGlobal->OnMenuClosedCallback += Bind(this, &CPromoCityBuildingManager::RefreshCurrentBuild);
    gameModeManager->OnGameModeChange += Bind(this, &CPromoCityBuildingManager::RefreshCurrentBuild);
    RefreshCurrentBuild();
}

void CPromoCityBuildingManager::RefreshCurrentBuild() {
    // By `ECityPromotion`.
    constexpr std::array colors{palette::Grey, palette::Purple, palette::Red, palette::Green};
    const auto [promo, trayIcon] = facade->City->PromosManager->GetActiveCityPromo();
    if (!promo) {
        HideModel();
    } else if (!activePromotion || activePromotion->Id != promo->Id) {
        ShowModel(cityModels::Billboard(colors.at(ToUnderlying(promo->Id))), {3, 3}, 3);
    }
    activePromotion = promo;
    if (auto* tag = dynamic_cast<CUiNameTagCityPromotion*>(
            SetNameTag(promo.has_value(), ENameTagType::CityPromo, CNameTagDataBase()))) {
        tag->RefreshDynamicOfferTrayIcon(trayIcon, promo->Id);
        tag->SetButtonClickAction(Bind(this, &CPromoCityBuildingManager::OnPointerClick));
    }
}

void CPromoCityBuildingManager::OnPointerClick() {
    if (activePromotion) {
        GoTo(*activePromotion);
    }
}

void CPromoCityBuildingManager::GoTo(const CPlayerDataCityPromo& promo) {
    if (promo.Target == "OfferWallShopOffer") {
        const auto flag =
            promo.Id == ECityPromotion::OfferWall ? CGoToShop::ESpecialFlag::Offerwall : CGoToShop::ESpecialFlag::None;
        SendGoTo(*this, std::make_shared<CGoToShop>()->SetGoToSpecial(EShopMenuTab::DollarsAndCoins, flag));
        return;
    }
    bool isInShop = false;
    for (const auto& set : facade->Store->DynamicOffers()) {
        const auto offer = std::ranges::find(set->Offers, promo.Target, &CDataDynamicOffer::OfferName);
        if (offer == set->Offers.end() || !set->HasBundles()) {
            continue;
        }
        if (set->IsPlacedIn(EDynamicOfferPlacement::PopupOffer)) {
            menuManagerGlobal->OpenDynamicPopUpOffer((*offer)->OfferGuid, false);
            return;
        }
        isInShop = true;
    }
    if (isInShop) {
        SendGoTo(*this, std::make_shared<CGoToShop>()->SetGoToSpecialOfferByName(promo.Target));
    }
}

} // namespace tramvik
