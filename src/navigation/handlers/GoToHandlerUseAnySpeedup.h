#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPlaces.h"

namespace tramvik {

enum class ESpeedupType : int;

/// Leads to the first thing that can be sped up: a factory's work, a building's upgrade or a delivery.
class CGoToHandlerUseAnySpeedup final : public CGoToHandler<CGoToAnySpeedUp> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    ESpeedupType GetTarget() const;
    void PointAtFactory();
    Routine PointAtDispatchers();
};

} // namespace tramvik
