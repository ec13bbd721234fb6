#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToBuilding.h"

namespace tramvik {

class CPlayerDataBuildingDecorator;

/// Chooses among the player's workshops.
class CWorkshopBuildingProvider {
public:
    /// One that has the wanted merge ready; else the best that can serve; else the first. Null without any.
    static std::shared_ptr<CPlayerDataBuildingDecorator>
    TryGetWorkshopBuilding(const CPlayerDataManagerFacade& player, const CGoToBuilding::CGoToWorkshop& target);
};

/// Opens the best workshop with the items to merge highlighted.
class CGoToHandlerWorkshop final : public CGoToHandler<CGoToBuilding> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    Routine GoToWorkshop(std::shared_ptr<CPlayerDataBuildingDecorator> workshop, std::vector<EMaterialId> items);
    EMaterialId SuggestedItem(int workshopUid) const;
    void HighlightOnMenuActive(const std::vector<EMaterialId>& items, bool doInterval);
};

} // namespace tramvik
