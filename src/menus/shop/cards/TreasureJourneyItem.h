#pragma once

#include "platform/canvas/UiComponent.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CAdsManagerFacade;
class CDataDynamicOffer;
class CDynamicPopUpOfferReward;
class CMainMenu;
class COfferBuyButton;
class CPlayerDataManagerFacade;
class CTreasureJourney;
class CanvasGroup;

/// One step of a journey: its reward, and the button that takes it.
class CTreasureJourneyItem final : public UiComponent {
public:
    static CTreasureJourneyItem& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CAdsManagerFacade& ads);
    void Init(CTreasureJourney& parent, std::string offerGuid, int stepIndex);
    void Set(int claimedIndex);
    void SetInactive();

private:
    void ShowReward(const CDataDynamicOffer& offer);
    void OnButtonClick();
    void Claim();

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CAdsManagerFacade> adsManager;
    Ref<CTreasureJourney> parentManager;
    Ref<CDynamicPopUpOfferReward> reward;
    Ref<COfferBuyButton> button;
    Ref<CanvasGroup> claimed;
    CUiMarkerWrapper marker;
    std::string guid;
    int index = 0;
    bool isReadyToClaim = false;
};

} // namespace tramvik
