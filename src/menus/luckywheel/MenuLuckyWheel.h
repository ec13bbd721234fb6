#pragma once

#include "core/input/InputLock.h"
#include "menus/luckywheel/LuckyWheelComponent.h"
#include "platform/animation/Curve.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Region.h"
#include "ui/menubase/MenuTramvikBase.h"

#include <array>
#include <deque>
#include <map>

namespace tramvik {

class CAdsManagerFacade;
class CHintArrowController;
class CInputController;
class CMainMenu;
class CMenuLuckyWheelRewardBase;
class CMenuLuckyWheelSpinButton;
class CPlayerDataLuckyWheelManager;
class CPlayerDataProgressManager;
class CUiSpeedUpAnimationController;
class CanvasGroup;
class CanvasParticles;
enum class ELuckyWheelRewardType : int;
struct CConfigLuckyWheelReward;

/// The daily wheel of fortune. What each spin wins is settled beforehand, so the wheel is turned to where it must stop.
class CMenuLuckyWheel final : public CMenuTramvikBase, public IUnderlayMenu {
public:
    static constexpr int WheelSize = 8;
    /// Degrees.
    static constexpr float SegmentAngle = 45;

    static CMenuLuckyWheel& Build(GameObject& root);

    void Construct(CPlayerDataLuckyWheelManager& luckyWheel, CMainMenu& menu, CAdsManagerFacade& ads,
                   CPlayerDataProgressManager& progress, CHintArrowController& hintArrows, CInputController& input);
    CMenuBase& Init(CMenuManagerBase& menuManager) override;
    bool CanBeClosedByEscape() const override;

    /// At once in an open menu, and otherwise when it has opened.
    void PointAtSpinButton();
    void OnSpinButtonClick();

    /// From a spin's start until its prize has been replaced, and while the menu closes.
    bool IsProcessing() const { return isProcessing; }
    /// Today's, with the one that is under way.
    int ExecutedSpins() const;
    int MaxDailySpins() const;
    ERegion HighestUnlockedRegion() const;

private:
    void BuildWheel(const kit::Node& stage);
    void BuildSide(const kit::Node& side);

    void MenuOpenStart() override;
    void MenuCloseStart() override;
    void MenuCloseEnd() override;
    void OnButtonClose() override;
    void Update() override;

    void InitData();
    void Release();
    void OnLuckyWheelGenerated();
    void ReplaySpin(int spin);
    CMenuLuckyWheelRewardBase& TakeSegment(const CConfigLuckyWheelReward& reward, float angle);
    void ReturnSegment(CMenuLuckyWheelRewardBase& segment);

    void PayForSpin();
    void StartSpin();
    void ChangeState(ELuckyWheelState newState);
    void SetProcessingState(bool processing);
    void SetNormalSpeed();
    void TrySpeedUpAnimation();

    void UpdateStarting();
    void UpdateSpinning();
    /// Where the spin that has just started must end, measured from here.
    float ComputeRequiredRotation() const;
    void UpdateWheelRotation(float degrees);
    void SwitchSegment(int step);

    Routine ClaimReward();
    Routine BoostSegments(int multiplier);
    Routine SwapSegment(int spin);

    Ref<CMenuLuckyWheelSpinButton> spinButton;
    std::vector<Ref<ILuckyWheelComponent>> components;
    std::vector<Ref<CanvasGroup>> processingCanvasGroups;
    Ref<RectTransform> wheelRoot;
    Ref<RectTransform> raysRoot;
    Ref<CanvasParticles> lightningParticle;
    Ref<CanvasParticles> lightningParticleLoop;
    /// Shares of the full speed: over the time of the start, and over the way to the target. It must end above 0.
    Curve startCurve{{0, 0}, {0.15f, -0.05f}, {0.3f, 0}, {1, 1}};
    Curve endCurve = Curve::Linear({{0, 1}, {0.45f, 0.5f}, {0.8f, 0.12f}, {1, 0.015f}});

    Ref<CPlayerDataLuckyWheelManager> luckyWheelManager;
    Ref<CMainMenu> mainMenu;
    Ref<CAdsManagerFacade> adsManager;
    Ref<CPlayerDataProgressManager> progressManager;
    Ref<CHintArrowController> hintArrowController;
    std::unique_ptr<CUiSpeedUpAnimationController> speedUpAnimationController;
    CInputLock inputLock{"LuckyWheel"};

    std::map<ELuckyWheelRewardType, std::deque<Ref<CMenuLuckyWheelRewardBase>>> pool;
    std::array<Ref<CMenuLuckyWheelRewardBase>, WheelSize> activeItems;
    ELuckyWheelState state = ELuckyWheelState::None;
    float stateTime = 0;
    bool hasWhooshed = false;
    bool isProcessing = false;

    // Degrees: the wheel's angle, how far the pointer is into its segment, and the way since the spin left its start.
    float eulerRotation = 0;
    float segmentRotation = 0;
    float currentRotation = 0;
    float requiredRotation = 0;
    int rewardIndex = 0;

    float currentPassiveSpeed = 0;
    float wheelSpeed = 0;
    float startDuration = 0;
    Tween claimRewardTween;
    RoutineHandle claimRoutine;
};

} // namespace tramvik
