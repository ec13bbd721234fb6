/*
 * Offers a plot of land and buys it once the player confirms. Set remembers the plot and opens the
 * dialog, MenuOpenStart turns the price into requirement rows, and Confirm requests the purchase
 * of the remembered plot. Construct has to come first, as the hint arrow and the purchase use what
 * it stores.
 */
#include "menus/land/BuyLandWithRequirementsMenu.h"

#include "city/land/LandForSaleManager.h"
#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticLandForSale.h"
#include "engine/menus/MenuBase.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/text/Label.h"
#include "playerdata/city/PlayerDataOwnedLandForSaleManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/CurrencyAmount.h"
#include "protocol/values/MaterialAmount.h"
#include "ui/dialogs/DialogRequirementRow.h"
#include "ui/managers/MenuIds.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

void CBuyLandWithRequirementsMenu::Construct(CLandForSaleManager& fields, CHintArrowController& arrows) {
    landForSaleManager = fields;
    hintArrowController = arrows;
}

void CBuyLandWithRequirementsMenu::Set(ELandForSale land) {
    currentId = land;
    // Without a price the dialog stays shut. MenuOpenStart relies on this, since it uses the price
    // without a check.
    if (NextPrice()) {
        manager->OpenMenu(ECityMenuId::BuyLand);
    }
}

void CBuyLandWithRequirementsMenu::ShowHintArrow(bool watchAd) {
    if (watchAd) {
        PointAtAdButtonsOfRowsWithMissingMaterial(*hintArrowController);
    } else {
        PointAtNextStep(*hintArrowController);
    }
}

const CConfigStaticLandForSalePrice* CBuyLandWithRequirementsMenu::NextPrice() const {
    // The price depends on how many plots are owned and not on the one chosen: with three owned,
    // any plot costs GetPrice(3).
    return CConfigStatic::LandForSale().GetPrice(playerDataFacade->LandForSale->LandsCount());
}

void CBuyLandWithRequirementsMenu::MenuOpenStart() {
    CDialogWithRequirementsBase::MenuOpenStart();
    constexpr Vec2 Size = CConfigStaticLandForSale::LandSize;
    area->SetText(Format("{0}x{1}", static_cast<int>(Size.x), static_cast<int>(Size.y)));

    const CConfigStaticLandForSalePrice& price = *NextPrice();
    // The coins take the first row and the materials follow in their configured order.
    std::vector<CDialogRequirementRowData> requirements{SCurrency{ECurrency::SoftCurrency, price.SoftCurrency}};
    requirements.insert(requirements.end(), price.Materials.begin(), price.Materials.end());
    SetRequirements(requirements);
}

void CBuyLandWithRequirementsMenu::Confirm() {
    // A repeated confirmation must not request a plot that is already owned.
    if (playerDataFacade->LandForSale->ContainsLand(currentId)) {
        return;
    }
    playerDataFacade->LandForSale->RequestBuyLand(currentId, &confirmButton->GetRectTransform());
    landForSaleManager->SetFields(currentId);
    QueuCloseThisMenu();
}

} // namespace tramvik
