#pragma once

#include "platform/canvas/UiComponent.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CPlayerDataManagerFacade;
class CRewardTile;
class CTweener;
class CUiCountdown;

/// A small gift for players of a league, again and again: what it is, or the time until the next one.
class CLeagueFreeReward final : public UiComponent {
public:
    static CLeagueFreeReward& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CMainMenu& menu);
    void Init();
    void SetActive(bool state);
    void Refresh();

private:
    void ShowReward();
    void OnButtonClaim();

    Ref<GameObject> ready;
    Ref<GameObject> waiting;
    Ref<CRewardTile> rewardVisual;
    Ref<CUiCountdown> countdown;
    Ref<CTweener> buttonTween;
    CUiMarkerWrapper marker;
    bool isActive = false;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
