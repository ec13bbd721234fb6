#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "playerdata/store/OfferOrder.h"
#include "protocol/ids/SpecialRewardPack.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class CCrateRewardVisual;
class CGameModeManager;
class CMainMenu;
class CPlayerDataManagerFacade;
class CSpecialOfferRewardVisual;
class CSpecialRewardPack;
class CTweener;
class CUiCountdown;
class CanvasGroup;
class GameObject;
class Label;

enum class EPreviewSource : int;

/// One day of a reward pack.
class CSpecialRewardPackDay final : public UiComponent {
public:
    TRAMVIK_NESTED_ENUM(EClaimState, int, InProgress = 0, OnCountdown = 1, Claimable = 2, Claimed = 3)

    static constexpr float Width = 258;

    static CSpecialRewardPackDay& Build(GameObject& root);

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& gameModes, CMainMenu& menu);
    void Init(ESpecialRewardPack pack, int dayIndex, CSpecialRewardPack& parent);
    void SetActive(bool state);
    void Set(bool animate);

    bool HasCrate() const;
    /// Where they start their flight.
    SOfferGoods::Places CurrencyPlaces() const;
    void AnimateCrate(Action<> onComplete);
    RectTransform& GetClaimButtonRectTransform() const;

private:
    bool IsOnTurn() const;
    bool ReadyToClaim() const;
    void SetRewards();
    void SetClaimState(bool animate);
    /// Slides the buttons from one state's to the next one's.
    void Swap(CanvasGroup& from, CanvasGroup& to);
    void OnClaimButton();
    void OnCountdownButton();
    void OnEye();
    EPreviewSource GetPreviewSource() const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMainMenu> mainMenu;
    Ref<CSpecialRewardPack> parentPack;

    Ref<Label> dayIndexText;
    std::vector<Ref<CSpecialOfferRewardVisual>> currencyRewards;
    Ref<GameObject> cratePlace;
    Ref<CCrateRewardVisual> crateReward;
    Ref<GameObject> crateEyeButton;
    Ref<CanvasGroup> claimButton;
    Ref<CanvasGroup> countdownButton;
    Ref<CanvasGroup> claimedOverlay;
    Ref<CTweener> claimButtonTween;
    Ref<CUiCountdown> countdown;
    CUiMarkerWrapper marker;

    Tween stateChangeTween;
    ESpecialRewardPack packId{};
    int index = 0;
    EClaimState currentClaimState{};
};

} // namespace tramvik
