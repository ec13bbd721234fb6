#pragma once

#include "art/kit/Words.h"
#include "engine/events/Event.h"
#include "platform/base/Color.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/scene/Injection.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class CanvasGroup;
class Graphic;
class RectTransform;

namespace kit {
class Node;
} // namespace kit

/// The cover of an offer that has not been looked at. A tap lifts it, for a small gift.
class COfferOverlayBase : public UiComponent, public InjectedBase<COfferOverlayBase>, public IPointerUpHandler {
public:
    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu);

    /// It may be called again for another offer.
    void Init(std::string guid);
    /// Whether its card is in view: only then does it pulse and carry a marker.
    void SetActive(bool state);
    void Refresh();
    void FadeOut();
    /// Whether the offer is still hidden.
    virtual bool IsAvailable() const = 0;
    bool IsFadingOut() const { return fadeOutTween.IsActive(); }
    /// What an arrow points at: the gift, so that it does not stand over what is above the card.
    RectTransform& HintTarget() const { return gift ? gift->GetRectTransform() : GetRectTransform(); }

    /// What it covers, if that is not to be drawn meanwhile.
    Ref<CanvasGroup> obscuredCG;
    CEvent<> OnFadeOut;

protected:
    // For views.
    /// Fills the parent.
    void BuildCover(const kit::Words& title, const kit::Words& text);
    /// For a look of its own: `cover` takes the taps, and `text` pulses.
    void UseCover(const kit::Node& cover, Ref<RectTransform> text);

    virtual Color CoverColor() const;
    /// What the offer is about, whose silhouette takes the gift's place. Null keeps the gift.
    virtual SpritePtr Content() const { return nullptr; }
    /// Asks the offer's manager to lift the cover. The gift flies from `particlesSource`.
    virtual void Reveal(RectTransform* particlesSource) = 0;

    Ref<CPlayerDataManagerFacade> facade;
    std::string offerGuid;

private:
    void OnPointerUp(PointerEvent& event) override;
    void OnButtonClick();
    void SetTextPulse(bool state);

    Ref<CMainMenu> mainMenu;
    Ref<CanvasGroup> canvasGroup;
    /// Both are empty on a cover with a look of its own.
    Ref<Graphic> face;
    Ref<Image> gift;
    Ref<RectTransform> textTransform;
    Ref<RectTransform> particleStart;
    CUiMarkerWrapper marker;
    Tween fadeOutTween;
    Tween textPulse;
    bool inited = false;
    bool isActive = false;
};

} // namespace tramvik
