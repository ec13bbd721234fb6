#pragma once

#include "engine/events/Event.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/CityBuildingId.h"

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CanvasGroup;
class GameObject;
struct CHitRevealDailyBuildingResponse;
struct CPlayerDataCityDailyBuilding;

/// The cover of a daily offer that has not been looked at. A tap lifts it, for a small reward.
class CDailyBuildingOverlay final : public UiComponent {
public:
    static CDailyBuildingOverlay& Build(GameObject& root);
    /// Offers of a live event never are.
    static bool IsHidden(const CPlayerDataCityDailyBuilding& offer);
    static bool IsEventOffer(ECityBuildingId building);

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler);
    void Init(std::string guid);
    bool IsAvailable() const;

    CEvent<> OnFadeOut;

private:
    void Refresh();
    void OnButtonClick();
    void OnRevealed(CHitRevealDailyBuildingResponse& response);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CanvasGroup> canvasGroup;
    std::string offerGuid;
    Tween fadeOutTween;
};

} // namespace tramvik
