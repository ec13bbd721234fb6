#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CMainMenu;
class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CRewardTile;
class CTweener;
class CUiCountdown;

/// A small gift for players of a league, again and again: what it is, or the time until the next one.
class CLeagueFreeReward final : public UiComponent {
public:
    static CLeagueFreeReward& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& facade, CModifiedDataHandler& modifiedData, CMainMenu& menu);
    void Init();
    void SetActive(bool state);
    void Refresh();

private:
    void ShowReward();
    void ApplyReward();
    SCurrency CurrencyReward() const;
    void OnButtonClaim();

    Ref<GameObject> ready;
    Ref<GameObject> waiting;
    Ref<CRewardTile> rewardVisual;
    Ref<CUiCountdown> countdown;
    Ref<CTweener> buttonTween;
    CUiMarkerWrapper marker;
    bool isActive = false;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CMainMenu> mainMenu;
};

} // namespace tramvik
