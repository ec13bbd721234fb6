#pragma once

#include "crate/scene/CrateOpeningState.h"
#include "engine/events/Event.h"
#include "platform/animation/Curve.h"
#include "platform/base/OrderedMap.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CCameraController;
class CCrateOpeningLiveEventGraphicsController;
class CCrateOpeningShowcaseManager;
class CCrateOpeningWheelBase;
class CGameModeManager;
class CInAppPricer;
class CMenuManagerCrateOpening;
class CPlayerDataManagerFacade;
struct CPlayerDataQueuedDynamicReward;
struct CPlayerMultiSpinReward;
struct CPlayerQueuedReward;
class GameObject;
class IGameModeSignal;
class RectTransform;

/// Runs the crate-opening scene: picks the wheel, follows the queued rewards, buys and claims.
class CCrateOpeningManager final : public Component, public Disposable {
public:
    using Data = std::shared_ptr<CGameModeDataCrateOpening>;

    static constexpr int RequirePlayerLevelForSpeedAnimation = 110;
    static constexpr int MultiSpinCount = 10;
    /// Whole passes over the item list that every spin adds.
    static constexpr int CurveRounds = 1;

    static CCrateOpeningManager& Build(GameObject& root);

    void Construct(CMenuManagerCrateOpening& menus, CCameraController& camera, CGameModeManager& modes,
                   CCrateOpeningShowcaseManager& showcase, CCrateOpeningLiveEventGraphicsController& dressing,
                   CInAppPricer& pricer, CPlayerDataManagerFacade& facade);
    void Init();
    void Dispose() override;
    void OnGameModeEnabled(Data data);
    void OnGameModeDisabled();
    void OnSignalReceived(const IGameModeSignal& signal);

    void ChangeWheelRegion(ERegion region);
    void SetMultiSpin() { isMultiSpin = true; }
    void OnBuyButtonClick();
    void OnSpeedUpButtonClick();
    void OnClaimButtonClick(const Action<>& onSuccess, const Action<>& onFail);
    void ClaimMultiSpin();
    void OnCancelButtonClick();
    void RefreshReflectionData();

    /// The id of the wheel item that stands for the current reward.
    int GetRewardId() const;
    ECrateOpeningGlassState GetVehicleGlassState(EVehicleId vehicle) const;
    /// The screws that stand in for the won vehicle, when the player has it already and is not just looking.
    std::vector<SCurrency> GetCompensation() const;
    bool CanUseSpeedUpAnimation() const;
    /// In degrees a second, before the curves shape it.
    float CurveSpeed() const { return isSpeedUp ? 4 * curveSpeed : curveSpeed; }
    ECrateOpeningState State() const;
    bool IsRewardReady() const { return QueuedReward != nullptr; }
    bool IsMultiSpin() const { return isMultiSpin; }
    bool UsesShards() const;
    /// Empty while the scene is put away.
    const Ref<CCrateOpeningWheelBase>& ActiveWheel() const { return activeWheel; }
    const Data& CrateOpeningData() const { return crateOpeningData; }

    std::shared_ptr<CPlayerQueuedReward> QueuedReward;
    std::shared_ptr<CPlayerMultiSpinReward> MultiSpinReward;
    ERegion VariableRegion = ERegion::None;
    bool IsTutorial = false;
    /// Factors on the speed: over a spin's first second, and over its progress. The second ends above 0.
    Curve CurveStartAnimation;
    Curve CurveEndAnimation;

    Ref<CMenuManagerCrateOpening> MenuManager;
    Ref<CCameraController> CameraController;
    Ref<CCrateOpeningShowcaseManager> ShowcaseManager;
    Ref<CPlayerDataManagerFacade> PlayerDataFacade;

    CEvent<> OnRewardReceived;
    CEvent<ECrateOpeningState> OnStateChanged;

private:
    /// What the player asked for, unless a reward waits from before.
    Data WhatComesFirst(Data wanted);
    /// Settles the region of whatever has none of its own.
    void ChooseRegion(CGameModeDataCrateOpening& data);
    void StartWheel();
    void RefreshDressing(const CGameModeDataCrateOpening& data);
    void ActivateWheel(ECrateOpeningType type);
    void ShowWheel();
    void ShowQueuedReward(std::shared_ptr<CPlayerQueuedReward> reward);
    void OnQueuedReward(std::shared_ptr<CPlayerQueuedReward> reward);
    void OnQueuedDynamicReward(const CPlayerDataQueuedDynamicReward& reward);
    /// For a reward that this visit did not ask for.
    void EnterAnew(Data data);
    bool HasShownReward() const;
    void ResetWheel();

    /// True when the crate's own price is out of reach and hard currency can stand in.
    bool PaysWithHardCurrency() const;
    void BuyMultiSpin();
    void BuyVehicleOffer(const Action<>& onSuccess, const Action<>& onFail);
    void ConfirmQueuedReward();
    /// Where the particles of reward `index` of `count` start.
    RectTransform* GetCurrencySource(int index, int count) const;

    Ref<CGameModeManager> gameModeManager;
    Ref<CCrateOpeningLiveEventGraphicsController> liveEventGraphicsController;
    Ref<CInAppPricer> inAppPricer;
    OrderedMap<ECrateOpeningType, Ref<CCrateOpeningWheelBase>> wheels;
    Ref<CCrateOpeningWheelBase> activeWheel;
    /// An odd number of points in a row across the screen.
    std::vector<Ref<RectTransform>> currencySources;
    Data crateOpeningData;
    float curveSpeed = 350;
    bool isSpeedUp = false;
    bool isMultiSpin = false;
    /// What is still shown makes way for the next reward, or for the wheel once no other waits.
    bool isRewardClaimed = false;
};

} // namespace tramvik
