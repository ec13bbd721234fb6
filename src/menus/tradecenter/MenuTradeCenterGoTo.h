#pragma once

#include "platform/base/Ref.h"
#include "services/analytics/AnalyticsEnums.h"

namespace tramvik {

class CHintArrowController;
class CMenuTradeCenterShopTabContent;
class CMenuTradeCenterTabContent;
class CMenuTradeCenterTradeTabContent;
class CPlayerDataTradeCenterOffer;

/// Puts hint arrows on the offers of one tab.
class CMenuTradeCenterGoTo : public Trackable {
public:
    using Requirement = bool (*)(const CPlayerDataTradeCenterOffer&);

    CMenuTradeCenterGoTo(ETradeOfferTabId tab, CMenuTradeCenterTabContent& content, CHintArrowController& arrows);
    virtual ~CMenuTradeCenterGoTo() = default;

    virtual bool HasAdOffer() const = 0;
    /// At those that are free, or paid with a video.
    void PointAtAdOffer();

    const ETradeOfferTabId TargetTab;

protected:
    /// Now, or once the menu has opened.
    void PointWhenMenuOpened(Requirement requirement);
    /// Scrolls to the first.
    void TryPointAtOffer(Requirement requirement);
    /// At the cards in sight.
    void TryPointAtAny(Requirement requirement);
    virtual bool Matches(const CPlayerDataTradeCenterOffer& offer, Requirement requirement) const {
        return requirement(offer);
    }

    Ref<CMenuTradeCenterTabContent> tabContent;

private:
    /// How far the strip has to move for the whole card of the first match to show.
    float DistanceToFirst(Requirement requirement) const;

    Ref<CHintArrowController> arrowController;
};

/// The shop tab's.
class CMenuTradeCenterShopGoTo final : public CMenuTradeCenterGoTo {
public:
    CMenuTradeCenterShopGoTo(CMenuTradeCenterShopTabContent& content, CHintArrowController& arrows);

    bool HasAdOffer() const override;
    void PointAtScrewBoxOffers();
    void PointAtAvailableOffers();

private:
    /// A free offer also stands for its partner.
    bool Matches(const CPlayerDataTradeCenterOffer& offer, Requirement requirement) const override;
};

/// The trade tab's.
class CMenuTradeCenterTradeGoTo final : public CMenuTradeCenterGoTo {
public:
    CMenuTradeCenterTradeGoTo(CMenuTradeCenterTradeTabContent& content, CHintArrowController& arrows);

    bool HasAdOffer() const override;
};

} // namespace tramvik
