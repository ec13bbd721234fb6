#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPasses.h"

namespace tramvik {

/// Leads into the league: to its shop or to its pass.
class CGoToHandlerLeague final : public CGoToHandler<CGoToLeague> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    bool IsTutorialDue() const;
    void ShowDestination(const CGoToLeague& request);
    void PointAtPass(EShowBuyEventPassTypeSource source);
};

} // namespace tramvik
