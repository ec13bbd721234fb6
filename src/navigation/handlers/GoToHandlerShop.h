#pragma once

#include "navigation/handlers/GoToHandlerBase.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/goto/GoToShop.h"

namespace tramvik {

class CShopMenu;

/// What the handlers of a `CGoToShop` share.
class CGoToHandlerShopBase : public CGoToHandler<CGoToShop> {
public:
    using CGoToHandler::CGoToHandler;

protected:
    CShopMenu& Shop() const;
    CShopMenu& OpenShop(EShopMenuTab tab) const;
};

/// Leads to an offer that is still under its cover: one of the shop's, or else a daily building.
class CGoToHandlerShopHiddenOffer final : public CGoToHandlerShopBase {
public:
    using CGoToHandlerShopBase::CGoToHandlerShopBase;

private:
    void Process(const RequestPtr& request) override;
    /// Both return whether they have taken the request on.
    bool MoveToHiddenOfferInShop();
    bool MoveToHiddenOfferInBuildings(const RequestPtr& request);
    Routine ShowInShop();
    Routine ShowInBuildings(EBuildingsMenuTab tab);
};

/// Picks the screw box that is easiest to get, in the shop, the trade centre or a pass.
class CGoToHandlerShopAnyScrewBox final : public CGoToHandlerShopBase {
public:
    using CGoToHandlerShopBase::CGoToHandlerShopBase;

private:
    void Process(const RequestPtr& request) override;
    GoToDataPtr PickScrewBox() const;
    /// Null when no pass has one to claim.
    GoToDataPtr PickFromPasses() const;
};

/// Points at the treasure journey.
class CGoToHandlerShopTreasureJourney final : public CGoToHandlerShopBase {
public:
    using CGoToHandlerShopBase::CGoToHandlerShopBase;

private:
    void Process(const RequestPtr& request) override;
};

/// Opens the shop, and makes the wanted tile stand out.
class CGoToHandlerShop final : public CGoToHandlerShopBase {
public:
    explicit CGoToHandlerShop(CGoToController& controller);

private:
    void Process(const RequestPtr& request) override;
    void PointAtTile(const CGoToShop& request);
    ERegion PreviousRegionFor(const CGoToShop& request) const;
    void GoToPlainly(const CGoToShop& request);
    void GoToVehicleBoxes(const CGoToShop& request);
    bool TryShowTooltipOnNotEnoughCurrency(const CGoToShop& request, SCurrency price, std::string_view key) const;
    /// Whether the request insists on a price that the player cannot pay.
    bool Lacks(const CGoToShop& request, SCurrency price) const;

    CGoToHandlerShopHiddenOffer hiddenOfferHandler;
    CGoToHandlerShopAnyScrewBox anyScrewBox;
    CGoToHandlerShopTreasureJourney treasureJourney;
};

} // namespace tramvik
