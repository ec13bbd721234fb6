#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToBuilding.h"

namespace tramvik {

/// Moves the camera to a factory and opens its menu.
class CGoToHandlerFactoryBuildings final : public CGoToHandler<CGoToBuilding> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    /// False when it has refused the request.
    bool CheckUnlocked(const CGoToBuilding::CGoToFactory& target);
    EFactoryBuildingId ChooseFactory(const CGoToBuilding::CGoToFactory& target) const;
    EFactoryBuildingId FactoryWithFewestSlots() const;
    Routine TryMoveToFactory(EFactoryBuildingId factory);
    Routine GoToFactory(EFactoryBuildingId factory, RequestPtr request);
    Routine PulseBuyFactorySlot(EFactoryBuildingId factory);
    void OpenFactory(EFactoryBuildingId factory, const CGoToBuilding::CGoToFactory& target);
};

} // namespace tramvik
