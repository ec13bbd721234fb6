#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPlaces.h"
#include "ui/goto/GoToRequests.h"

namespace tramvik {

/// Points at the dispatchers whose load can be collected.
class CGoToHandlerDispatchers final : public CGoToHandler<CGoToDispatchers> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    Routine PointAtCollectButtons(EMaterialId material);
};

/// Lists the ways to get a material.
class CGoToHandlerMissingMaterial final : public CGoToHandler<CGotoMissingMaterial> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
};

/// Opens the warehouse or its upgrade.
class CGoToHandlerWarehouse final : public CGoToHandler<CGoToWarehouse> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
};

/// Explains the warehouse's upgrades.
class CGoToHandlerWarehouseUpgradeDescription final : public CGoToHandler<CGoToWarehouseUpgradeDescription> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
};

} // namespace tramvik
