#include "menus/negotiation/pass/BuyStandaloneMiniGamePassMenu.h"

#include "config/minigames/ConfigStaticStandAloneMiniGameBase.h"
#include "core/assets/configs/ConfigEvents.h"
#include "menus/negotiation/NegotiationWindow.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/minigames/StandaloneMiniGameSprite.h"

namespace tramvik {

const CMenuRegistration buyStandaloneMiniGamePassMenu(
    EGlobalMenuId::StandaloneMiniGamePassBuyPremium,
    Template<CBuyStandaloneMiniGamePassMenu>("BuyMiniGamePass", &CBuyStandaloneMiniGamePassMenu::Build));

CBuyStandaloneMiniGamePassMenu& CBuyStandaloneMiniGamePassMenu::Build(GameObject& root) {
    auto& menu = root.Add<CBuyStandaloneMiniGamePassMenu>();
    const SOfferParts parts = menu.BuildOffers(root, "BuyPassMenu.StandaloneMiniGame.Title");
    DressForMiniGame(kit::Node(*parts.extras.Object().Parent()));
    parts.art.Add<CStandaloneMiniGameSprite>(&CConfigStandaloneMiniGame::TitleBg);
    // More room for patience, as among its boosters, and not the patience itself.
    menu.maxPatiencePointsBonus =
        BonusBadge(parts.bonusOffer["Bonuses"], "Patience", IconRecipe{.emoji = "⏳", .badge = "➕"})["Amount"];
    return menu;
}

CMenuBase& CBuyStandaloneMiniGamePassMenu::Init(CMenuManagerBase& menuManager) {
    rewardsAdapter = playerDataFacade->StandaloneMiniGames->Pass;
    return CBuyTransportPassMenu::Init(menuManager);
}

void CBuyStandaloneMiniGamePassMenu::SetBonus() {
    CBuyTransportPassMenu::SetBonus();
    // Patience comes back no more then.
    maxPatiencePointsBonus->Object().Parent()->SetActive(!rewardsAdapter->IsEventOver());
    maxPatiencePointsBonus->SetText(
        Format("+{0}", playerDataFacade->StandaloneMiniGames->Pass.GetPassConfig().PremiumExtraPatiencePoints));
}

} // namespace tramvik
