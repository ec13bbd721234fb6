#include "menus/land/BuyLandWithRequirementsMenu.h"

#include "city/land/LandForSaleManager.h"
#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "config/story/StoryProgressionTask.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/city/CityRewardHits.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/RemoteConfigKey.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/dialogs/DialogRequirementRow.h"
#include "ui/managers/MenuIds.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

void CBuyLandWithRequirementsMenu::Construct(CLandForSaleManager& fields, CModifiedDataHandler& handler,
                                             CHintArrowController& arrows) {
    landForSaleManager = fields;
    modifiedDataHandler = handler;
    hintArrowController = arrows;
}

void CBuyLandWithRequirementsMenu::Set(ELandForSale land) {
    currentId = land;
    if (NextPrice()) {
        manager->OpenMenu(ECityMenuId::BuyLand);
    }
}

void CBuyLandWithRequirementsMenu::ShowHintArrow(bool watchAd) {
    if (watchAd) {
        PointAtAdButtonsOfRowsWithMissingMaterial(*hintArrowController);
    } else {
        hintArrowController->ShowAt(confirmButton->GetRectTransform(), EArrowDirection::Down, 0);
    }
}

int CBuyLandWithRequirementsMenu::AbTestPriceHcValue() const {
    return CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::BuySpecialMaterialItemAb)->IntValue;
}

const CConfigStaticLandForSalePrice* CBuyLandWithRequirementsMenu::NextPrice() const {
    return CConfigStatic::LandForSale().GetPrice(playerDataFacade->LandForSale->LandsCount());
}

void CBuyLandWithRequirementsMenu::MenuOpenStart() {
    CDialogWithRequirementsBase::MenuOpenStart();
    constexpr Vec2 Size = CConfigStaticLandForSale::LandSize;
    area->SetText(Format("{0}x{1}", static_cast<int>(Size.x), static_cast<int>(Size.y)));

    const CConfigStaticLandForSalePrice& price = *NextPrice();
    std::vector<CDialogRequirementRowData> requirements{SCurrency{ECurrency::SoftCurrency, price.SoftCurrency}};
    requirements.insert(requirements.end(), price.Materials.begin(), price.Materials.end());
    SetRequirements(requirements);
}

void CBuyLandWithRequirementsMenu::Confirm() {
    if (playerDataFacade->LandForSale->ContainsLand(currentId)) {
        return;
    }
    const CConfigStaticLandForSalePrice& price = *NextPrice();
    playerDataFacade->Currency->SpendCurrency(ECurrency::SoftCurrency, price.SoftCurrency,
                                              &confirmButton->GetRectTransform());
    for (const SMaterial& material : price.Materials) {
        playerDataFacade->Materials->AddMaterial(material.Id, -material.Value);
    }
    playerDataFacade->LandForSale->AddLand(currentId);
    landForSaleManager->SetFields(currentId);
    QueuCloseThisMenu();
    playerDataFacade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::BuyFreeLand);
    CServerHitsExtensions::SendHit(CHitBuyFreeLandRequest(currentId),
                                   Bind(this, &CBuyLandWithRequirementsMenu::OnBought));
}

void CBuyLandWithRequirementsMenu::OnBought(CHitBuyFreeLandResponse& response) {
    modifiedDataHandler->SyncData(response.Currencies);
    playerDataFacade->LandForSale->Sync(playerDataFacade->LandForSale->LandsCount());
}

} // namespace tramvik
