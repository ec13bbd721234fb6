#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPasses.h"

namespace tramvik {

class CMenuLiveEvent;

/// Leads into the running live event: to its rewards, its challenges or its pass.
class CGoToHandlerLiveEvent final : public CGoToHandler<CGoToLiveEvent> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    void EnsureLiveEventMenuIsOpened();
    Routine ShowDestination(RequestPtr request);
    void PointAtPass(const CGoToLiveEvent& request);
    CMenuLiveEvent& Menu() const;
};

} // namespace tramvik
