#pragma once

#include "platform/canvas/UiComponent.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CDataDynamicOffer;
class CDynamicPopUpOfferReward;
class CMainMenu;
class COfferBuyButton;
class CPlayerDataManagerFacade;
class CanvasGroup;
class GameObject;

TRAMVIK_ENUM(EInfinityOfferPartState, int, None = 0, Claimed = 1, Claimable = 2, Locked = 3, Hidden = 4)

/// One step of an infinity offer.
class CInfinityOfferPart final : public UiComponent {
public:
    static constexpr Vec2 PartSize{270, 380};

    static CInfinityOfferPart& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu);
    void Init();
    void SetActive(bool state);
    /// Null beyond the end of the chain.
    void Set(const CDataDynamicOffer* offer, EInfinityOfferPartState shownAs, bool isLast);
    /// For an animation that puts it back by the next `Set`.
    CanvasGroup& HiddenOverlay() const { return *hiddenOverlay; }
    Vec3 DefaultLocalPosition() const { return defaultLocalPosition; }
    void StopBeckoning();

private:
    void OnClaimButton();
    void RefreshMarker();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CDynamicPopUpOfferReward> reward;
    Ref<COfferBuyButton> claimButton;
    Ref<GameObject> lockIcon;
    Ref<GameObject> arrowIcon;
    Ref<CanvasGroup> hiddenOverlay;
    CUiMarkerWrapper marker;
    Vec3 defaultLocalPosition{0};
    std::string guid;
    EInfinityOfferPartState state{};
    bool isFree = false;
    bool isActive = false;
};

} // namespace tramvik
