#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/base/Color.h"
#include "platform/base/FunctionRef.h"
#include "platform/canvas/UiComponent.h"
#include "platform/json/Nullable.h"
#include "platform/scene/Injection.h"

namespace tramvik {

class CBoosterOffersMenu;
class CDataDynamicOffer;
class CInAppPricer;
class COfferCardRetirement;
class CPlayerDataManagerFacade;
class CRibbonOfferVisual;
class Label;
struct SProductPrice;

namespace kit {
class Node;
}

/// An offer in the row of a `CBoosterOffersMenu`. Once it is sold out, it fades and its place closes up.
class CBoosterOfferCard : public UiComponent, public ISimplePoolable, public InjectedBase<CBoosterOfferCard> {
public:
    void Construct(CInAppPricer& pricer, CPlayerDataManagerFacade& managers);
    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override;

    virtual void Repaint(Nullable<CDataDynamicOffer> shown, CBoosterOffersMenu& menu, int place);
    /// This one's, or another that may have made it useless.
    virtual void OnOfferBought(const CDataDynamicOffer& bought);
    bool IsSoldOut() const;
    /// `view` is what the window shows of the row.
    virtual void TrySendSeenOfferAnalytics(const Rect& view) const = 0;

protected:
    /// For views. Returns the column under the art, for the price.
    kit::Node BuildCard(Color artColor, FunctionRef<void(kit::Node art)> fillArt);
    Rect PlaceInRow() const;
    SProductPrice StorePrice() const;
    /// The player has the goods. The card may show another offer by now.
    void ConcludePurchase(const CDataDynamicOffer& bought);
    bool HasBuysLeft(const CDataDynamicOffer& bought) const;
    void Retire();

    Ref<CInAppPricer> inAppPricer;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Nullable<CDataDynamicOffer> offer;

private:
    void ShowBuysLeft();

    Ref<COfferCardRetirement> retirement;
    Ref<Label> titleText;
    Ref<Label> buysLeftText;
    Ref<CRibbonOfferVisual> ribbonVisual;
    Ref<CBoosterOffersMenu> parentMenu;
};

} // namespace tramvik
