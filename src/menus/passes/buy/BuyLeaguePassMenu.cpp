#include "menus/passes/buy/BuyLeaguePassMenu.h"

#include "config/ConfigStatic.h"
#include "config/passes/ConfigStaticLeaguePass.h"
#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigEvents.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"

namespace tramvik {

CMenuBase& CBuyLeaguePassMenu::Init(CMenuManagerBase& menuManager) {
    rewardsAdapter = *playerDataFacade->League;
    backgroundPassImage->SetSprite(CResources::Instance().Passes[EPassType::League].GetBackgroundImage());
    return CBuyTransportPassMenu::Init(menuManager);
}

void CBuyLeaguePassMenu::SetBonus() {
    warehouseBonus->SetText(Format("+{0}", rewardsAdapter->PremiumWarehouseSpace()));
}

const CConfigStaticLeaguePassData* CBuyLeaguePassMenu::PricedPass() const {
    return rewardsAdapter->GetPremiumProduct() == EProductId::LeaguePassPremium
               ? CConfigStatic::LeaguePass().GetPass(playerDataFacade->League->Pass().LeagueForGeneration)
               : nullptr;
}

EInAppPrice CBuyLeaguePassMenu::GetStandardInAppPrice() const {
    const auto* pass = PricedPass();
    return pass ? pass->PriceNormal : CBuyTransportPassMenu::GetStandardInAppPrice();
}

EInAppPrice CBuyLeaguePassMenu::GetBonusInAppPrice() const {
    const auto* pass = PricedPass();
    return pass ? pass->PricePremium : CBuyTransportPassMenu::GetBonusInAppPrice();
}

} // namespace tramvik
