#pragma once

#include "tutorial/goto/GoToShop.h"
#include "tutorial/goto/handlers/GoToHandlerBase.h"

namespace tramvik {

class CShopMenu;

/// Opens the shop, and makes the wanted tile stand out.
class CGoToHandlerShop final : public CGoToHandler<CGoToShop> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    void GoToPlainly(const CGoToShop& request);
    void GoToVehicleBoxes(const CGoToShop& request);
    void GoToHiddenOffer();
    void GoToAnyScrewBox();
    CShopMenu& OpenShop(EShopMenuTab tab);
};

} // namespace tramvik
