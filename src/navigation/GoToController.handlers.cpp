/*
 * Fills the table that ProcessAction searches, pairing request types with the handlers that serve
 * them. Initialize calls it, and each handler is built with the controller itself, through which
 * it can reach the public managers and ExecuteRoutine. A request type without an entry gets no
 * lock and no handler, only an error in the log.
 */
#include "navigation/GoToController.h"

#include "navigation/handlers/GoToHandlerBase.h"
#include "navigation/handlers/GoToHandlerBuilding.h"
#include "navigation/handlers/GoToHandlerChallenges.h"
#include "navigation/handlers/GoToHandlerContracts.h"
#include "navigation/handlers/GoToHandlerLeague.h"
#include "navigation/handlers/GoToHandlerLiveEvent.h"
#include "navigation/handlers/GoToHandlerShop.h"
#include "navigation/handlers/GoToHandlerStandaloneMiniGame.h"
#include "navigation/handlers/GoToHandlerTransportPass.h"
#include "navigation/handlers/GoToHandlerUseAnySpeedup.h"
#include "navigation/handlers/GoToHandlerVehicles.h"
#include "navigation/handlers/GoToHandlerWasteObjects.h"
#include "navigation/handlers/GoToHandlerWatchAd.h"
#include "navigation/handlers/GoToHandlersOfCity.h"
#include "navigation/handlers/GoToHandlersOfMenus.h"
#include "ui/goto/GoToBuilding.h"
#include "ui/goto/GoToContracts.h"
#include "ui/goto/GoToPasses.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/goto/GoToRequests.h"
#include "ui/goto/GoToShop.h"

namespace tramvik {

void CGoToController::InitHandlers() {
    // The order of entries does not matter, since lookup goes by type; a second entry for the same
    // request would replace the first.
    AddHandler<CGoToCityHall, CGoToHandlerCityHall>();
    AddHandler<CGoToContracts, CGoToHandlerContracts>();
    AddHandler<CGoToWarehouse, CGoToHandlerWarehouse>();
    AddHandler<CGoToWasteObject, CGoToHandlerWasteObjects>();
    AddHandler<CGoToVehicle, CGoToHandlerVehicles>();
    AddHandler<CGoToBuilding, CGoToHandlerBuilding>();
    AddHandler<CGotoMissingMaterial, CGoToHandlerMissingMaterial>();
    AddHandler<CGoToShop, CGoToHandlerShop>();
    AddHandler<CGoToChallenges, CGoToHandlerChallenges>();
    AddHandler<CGoToAnyAd, CGoToHandlerWatchAd>();
    AddHandler<CGoToAnySpeedUp, CGoToHandlerUseAnySpeedup>();
    AddHandler<CGoToBuyFreeLand, CGoToHandlerBuyFreeLand>();
    AddHandler<CGoToWarehouseUpgradeDescription, CGoToHandlerWarehouseUpgradeDescription>();
    AddHandler<CGoToTransportPass, CGoToHandlerTransportPass>();
    AddHandler<CGoToLiveEvent, CGoToHandlerLiveEvent>();
    AddHandler<CGoToHeadquarters, CGoToHandlerHeadquarters>();
    AddHandler<CGoToLeague, CGoToHandlerLeague>();
    AddHandler<CGoToDispatchers, CGoToHandlerDispatchers>();
    AddHandler<CGoToTradeCenter, CGoToHandlerTradeCenter>();
    // Three requests share one handler class, but AddHandler makes an instance for each, so state
    // kept in a member of one is not seen by the other two. Each needs its own line because lookup
    // does not climb to a base class.
    AddHandler<CGotoCargoTerminalMaterialsMenu, CGoToHandlerCargoTerminal>();
    AddHandler<CGotoCargoTerminalSelectVehiclesMenu, CGoToHandlerCargoTerminal>();
    AddHandler<CGotoCargoTerminalForClaimMaterialMenu, CGoToHandlerCargoTerminal>();
    AddHandler<CGoToStandaloneMiniGame, CGoToHandlerStandaloneMiniGame>();
}

} // namespace tramvik
