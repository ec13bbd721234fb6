/*
 * Pairs kinds of go-to request with the handlers that carry them out. InitHandlers makes one entry
 * for each type of request data, naming that type first and the handler class second. The requests
 * about the cargo terminal share one handler. Destinations that cannot be reached yet share the
 * small local one, which answers with a text instead of taking the player anywhere.
 */
#include "tutorial/goto/GoToController.h"

#include "tutorial/goto/GoToBuilding.h"
#include "tutorial/goto/GoToContracts.h"
#include "tutorial/goto/GoToPasses.h"
#include "tutorial/goto/GoToPlaces.h"
#include "tutorial/goto/GoToRequests.h"
#include "tutorial/goto/GoToShop.h"
#include "tutorial/goto/handlers/GoToHandlerBase.h"
#include "tutorial/goto/handlers/GoToHandlerBuilding.h"
#include "tutorial/goto/handlers/GoToHandlerContracts.h"
#include "tutorial/goto/handlers/GoToHandlerShop.h"
#include "tutorial/goto/handlers/GoToHandlerVehicles.h"
#include "tutorial/goto/handlers/GoToHandlerWasteObjects.h"
#include "tutorial/goto/handlers/GoToHandlersOfCity.h"
#include "tutorial/goto/handlers/GoToHandlersOfMenus.h"

namespace tramvik {

namespace {

/// For a destination that cannot be reached yet: the player is told so.
class CGoToHandlerNowhere final : public CGoToHandler<CGoToDataBase> {
public:
    using CGoToHandler::CGoToHandler;

private:
    // The request goes unread, since the answer is the same whatever was asked for. That lets one
    // class, written for the base of the request data, serve several destinations.
    void Process(const RequestPtr&) override { Refuse("GoTo.Nowhere"); }
};

} // namespace

// The pairing goes by type alone. Flags inside a request, such as those of the shop, are left to
// its handler to sort out.
void CGoToController::InitHandlers() {
    AddHandler<CGoToCityHall, CGoToHandlerCityHall>();
    AddHandler<CGoToContracts, CGoToHandlerContracts>();
    AddHandler<CGoToWarehouse, CGoToHandlerWarehouse>();
    AddHandler<CGoToWasteObject, CGoToHandlerWasteObjects>();
    AddHandler<CGoToVehicle, CGoToHandlerVehicles>();
    AddHandler<CGoToBuilding, CGoToHandlerBuilding>();
    AddHandler<CGotoMissingMaterial, CGoToHandlerMissingMaterial>();
    AddHandler<CGoToShop, CGoToHandlerShop>();
    AddHandler<CGoToChallenges, CGoToHandlerNowhere>(); // TODO(CGoToHandlerChallenges)
    AddHandler<CGoToAnyAd, CGoToHandlerNowhere>();      // TODO(CGoToHandlerWatchAd)
    AddHandler<CGoToAnySpeedUp, CGoToHandlerNowhere>(); // TODO(CGoToHandlerUseAnySpeedup)
    AddHandler<CGoToBuyFreeLand, CGoToHandlerBuyFreeLand>();
    AddHandler<CGoToWarehouseUpgradeDescription, CGoToHandlerWarehouseUpgradeDescription>();
    AddHandler<CGoToTransportPass, CGoToHandlerNowhere>(); // TODO(CGoToHandlerTransportPass)
    AddHandler<CGoToLiveEvent, CGoToHandlerNowhere>();     // TODO(CGoToHandlerLiveEvent)
    AddHandler<CGoToHeadquarters, CGoToHandlerHeadquarters>();
    AddHandler<CGoToLeague, CGoToHandlerNowhere>(); // TODO(CGoToHandlerLeague)
    AddHandler<CGoToDispatchers, CGoToHandlerDispatchers>();
    AddHandler<CGoToTradeCenter, CGoToHandlerTradeCenter>();
    // Three request types lead to one handler here, so a change to that handler touches all three.
    AddHandler<CGotoCargoTerminalMaterialsMenu, CGoToHandlerCargoTerminal>();
    AddHandler<CGotoCargoTerminalSelectVehiclesMenu, CGoToHandlerCargoTerminal>();
    AddHandler<CGotoCargoTerminalForClaimMaterialMenu, CGoToHandlerCargoTerminal>();
    AddHandler<CGoToStandaloneMiniGame, CGoToHandlerNowhere>(); // TODO(CGoToHandlerStandaloneMiniGame)
}

} // namespace tramvik
