#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "ui/goto/GoToPlaces.h"

namespace tramvik {

/// Opens the city hall, and points at what the request asks for.
class CGoToHandlerCityHall final : public CGoToHandler<CGoToCityHall> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    Routine MoveToCityHall(CGoToCityHall::ESpecialFlag flag);
};

/// Opens the headquarters on their own tab.
class CGoToHandlerHeadquarters final : public CGoToHandler<CGoToHeadquarters> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    Routine OpenMenu();
};

/// Opens the trade centre, and points at its offers.
class CGoToHandlerTradeCenter final : public CGoToHandler<CGoToTradeCenter> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    Routine MoveToTradeCenter(RequestPtr request);
    void ProcessData(const CGoToTradeCenter& request);
};

/// Opens the cargo terminal, for each of its three requests.
class CGoToHandlerCargoTerminal final : public CGoToHandler<CGoToDataBase> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
    void OpenMenus(const CGoToDataBase& request);
};

/// Offers the first plot that is for sale.
class CGoToHandlerBuyFreeLand final : public CGoToHandler<CGoToBuyFreeLand> {
public:
    using CGoToHandler::CGoToHandler;

private:
    void Process(const RequestPtr& request) override;
};

} // namespace tramvik
