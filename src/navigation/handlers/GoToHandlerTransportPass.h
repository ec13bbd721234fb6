#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPasses.h"

namespace tramvik {

/// Leads into the season's pass: to its rewards, its daily challenges or its premium.
class CGoToHandlerTransportPass final : public CGoToHandler<CGoToTransportPass> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    void OpenPass(ETransportPassFlag flag);
    Routine ShowDestination(RequestPtr request);
    bool OffersPremium(ETransportPassFlag flag) const;
};

} // namespace tramvik
