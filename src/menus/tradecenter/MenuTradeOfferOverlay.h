#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CanvasGroup;
class GameObject;
class RectTransform;
struct CHitTraderOfferSeenResponse;
struct PointerEvent;

/// Covers a special offer until the player taps it, and pays a coin for the look.
class CMenuTradeOfferOverlay final : public UiComponent, public IPointerUpHandler {
public:
    static CMenuTradeOfferOverlay& Build(GameObject& root, CanvasGroup& obscured);

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler, CMainMenu& menu);
    /// Whenever its card shows an offer.
    void Init(std::string offerGuid, std::string offerAnalyticsId, Action<> hidden);
    /// Whether its card is in use, which starts and stops the pulse and the marker.
    void SetActive(bool state);
    bool IsView() const;

    void OnPointerUp(PointerEvent& event) override;

private:
    bool CanShow() const;
    void Refresh();
    void RunTextPulseTween(bool on);
    void OnButtonClick();
    void FadeOut();
    void OnServerResponse(CHitTraderOfferSeenResponse& response);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CMainMenu> mainMenu;
    Ref<CanvasGroup> canvasGroup;
    Ref<CanvasGroup> obscuredCG;
    Ref<RectTransform> textTransform;
    Ref<RectTransform> particleStart;
    CUiMarkerWrapper marker;
    std::string dynamicOfferGuid;
    std::string analyticsId;
    Action<> onHidden;
    Tween fadeOutTween;
    Tween textPulse;
    bool isActive = false;
};

} // namespace tramvik
