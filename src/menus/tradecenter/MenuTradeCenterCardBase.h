#pragma once

#include "art/kit/Node.h"
#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Injection.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CHintArrowController;
class CMainMenu;
class CPlayerDataManagerFacade;
class CPlayerDataTradeCenterOffer;
class CanvasGroup;
class GameObject;
class Image;
class RectTransform;
struct Paint;

/// The parts of a card that take its category's colours.
struct CTradeCenterOfferBackgroundParts {
    void Paint(Color backgroundColor, Color lineColor) const;

    Ref<Image> backgroundImage;
    std::vector<Ref<Image>> lineImages;
};

/// What the cards of both tabs share: their frame, their entrance and their marker.
class CMenuTradeCenterCardBase : public UiComponent,
                                 public ISimplePoolable,
                                 public InjectedBase<CMenuTradeCenterCardBase> {
public:
    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu);
    void Enable() override;
    void Disable(Action<> onComplete) override;

    const CPlayerDataTradeCenterOffer& ActiveOffer() const { return *activeOffer; }
    void Paint(Color backgroundColor, Color lineColor) const { offerBackgroundParts.Paint(backgroundColor, lineColor); }
    void ShowAnimation(float delay);
    /// Whether its left half is within those bounds of the strip's content.
    bool IsInView(const Rect& viewBounds) const;
    virtual void ShowArrow(CHintArrowController& arrows) const = 0;
    virtual void TrySendSeenAnalytics(const Rect& viewBounds) const = 0;

protected:
    struct SFrame {
        /// The tinted part, for the goods.
        kit::Node art;
        /// A row under it.
        kit::Node foot;
    };

    /// For views.
    SFrame BuildFrame();
    void AddSoldOutCover();
    void SetMarker(bool isShown);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    std::shared_ptr<CPlayerDataTradeCenterOffer> activeOffer;
    /// The body, which moves and scales inside the cell that the grid gives the card.
    Ref<RectTransform> holderTransform;
    Ref<GameObject> purchasedGraphics;
    /// Turns the body to the next offer.
    Tween swapTween;
    Ease entranceEase = Ease::OutSine;

private:
    CTradeCenterOfferBackgroundParts offerBackgroundParts;
    Ref<CanvasGroup> canvasGroup;
    CUiMarkerWrapper marker;
    Tween fadeInTween;
};

} // namespace tramvik
