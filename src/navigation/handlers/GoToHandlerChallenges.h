#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "protocol/ids/ChallengeId.h"
#include "ui/goto/GoToRequests.h"

namespace tramvik {

/// Leads to where a challenge can be met, by the request that serves it.
class CGoToHandlerChallenges final : public CGoToHandler<CGoToChallenges> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    void ProcessLuckyWheel();
    void ProcessAnyChallenge(const RequestPtr& request);
    void ProcessClearHiddenOffer(const CGoToSource& source);
};

} // namespace tramvik
