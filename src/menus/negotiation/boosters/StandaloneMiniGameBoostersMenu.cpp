#include "menus/negotiation/boosters/StandaloneMiniGameBoostersMenu.h"

#include "menus/negotiation/NegotiationWindow.h"
#include "menus/negotiation/boosters/DeliveryNegotiationBoosterCard.h"
#include "menus/negotiation/boosters/NegotiationBoosterOffers.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "ui/managers/MenuRegistration.h"

namespace tramvik {

namespace {

const CMenuRegistration standaloneMiniGameBoostersMenu(
    EGlobalMenuId::StandaloneMiniGameBoostersMenu,
    Template<CStandaloneMiniGameBoostersMenu>("PatienceShop", &CStandaloneMiniGameBoostersMenu::Build));

} // namespace

CStandaloneMiniGameBoostersMenu& CStandaloneMiniGameBoostersMenu::Build(GameObject& root) {
    auto& menu = root.Add<CStandaloneMiniGameBoostersMenu>();
    DressForMiniGame(
        menu.BuildWindow("DeliveryNegotiation.Boosters.Title",
                         Template<CDeliveryNegotiationBoosterCard>("Offer", &CDeliveryNegotiationBoosterCard::Build))
            .header);
    return menu;
}

void CStandaloneMiniGameBoostersMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    const CBaseStandaloneMiniGame& game = *playerDataManagerFacade->StandaloneMiniGames->CurrentMiniGame;
    ShowOffers(FindNegotiationBoosterOffers(game.GetAllStoreBoosters(), game));
}

} // namespace tramvik
