#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMultiImage;
class CPlayerDataManagerFacade;
class CTweener;

/// The way from a mini-game to its reward track. It counts what can be claimed there, and jumps when that grows.
class CUiMiniGameRewardsButton final : public UiComponent, public IMenuPartCloseStart, public IMenuPartOpenEnd {
public:
    static CUiMiniGameRewardsButton& Build(GameObject& root);

    void Init(CPlayerDataManagerFacade& facade, CUiMarkerManager& markers, const Action<>& onClick);
    /// After a change of the rewards.
    void Refresh();
    void OnMenuOpenEnd() override;
    void OnMenuCloseStart() override;

private:
    void TryPulse(int count);
    void OnDoublePulseEnd();

    CUiMarkerWrapperPredefined uiMarker;
    Ref<CTweener> availableRewardsTween;
    Ref<CMultiImage> buttonImage;
    Ref<CPlayerDataManagerFacade> playerDataManagerFacade;
    Ref<CUiMarkerManager> markerManager;
    Tween doublePulseTween;
    bool isActiveContent = false;
    int lastCountAvailableRewards = 0;
};

} // namespace tramvik
