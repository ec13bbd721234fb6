#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPlaces.h"

namespace tramvik {

/// Finds a waste dump or a container, in this scene if it has one, and points at it.
class CGoToHandlerWasteObjects final : public CGoToHandler<CGoToWasteObject> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    Routine OnGoToWasteObject(RequestPtr request);
    void SwitchToWorldObject(const RequestPtr& request);
    void RefuseAsNoneActive(const CGoToWasteObject& request);
    EContinent ActiveContinent() const;
};

} // namespace tramvik
