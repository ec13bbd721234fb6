#pragma once

#include "art/kit/Faces.h"
#include "menus/contracts/ContractsMenuItemData.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/Routine.h"
#include "platform/tween/Tween.h"
#include "playerdata/contracts/ContractObservers.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "ui/widgets/lists/UiPooledLayout.h"

namespace tramvik {

class CContractsMenuItemFinalReward;
class CContractsMenuItemLocked;
class CContractsMenuItemMaterial;
class CContractsMenuItemRewardsPool;
class CContractsMenuItemUnavailable;
class CGameModeManager;
class CMenuManagerGlobal;
class CPlayerDataContractDecorator;
class CPlayerDataManagerFacade;
class CPriceButton;
class CTweener;
class CUiHardCurrencyConfirmOverlay;
class CUiRarityIconWithBg;
class CUiRegionIcon;
class CVehicleTransportIconsContent;
class CWeekendEventVisuals;
class CanvasGroup;
class GameObject;
class Image;
class Label;
class RectMask;
class RectTransform;
struct CConfigStaticStoryContractFinalReward;

/// The card of one contract: pooled in the contracts menu, and without buttons or overlays in the dispatch menu.
class CContractsMenuItem final : public UiComponent,
                                 public IUiPooledLayoutObject<CContractsMenuItemData>,
                                 public IContractMaterialChanged,
                                 public IContractRemoved,
                                 public IContractUnlocked {
public:
    using CItemData = CContractsMenuItemData;

    enum class EPlace { ContractsMenu, DispatchMenu };
    enum class EMainActionButtonState { None, Collect, FinalReward, Back, Skip };

    static constexpr Vec2 Size{360, 665};

    static CContractsMenuItem& Build(GameObject& root, EPlace place);
    /// Lets a card's holder fall into its place.
    static Tween DropIn(CanvasGroup& holder, float delay);

    void Construct(CPlayerDataManagerFacade& managers, CGameModeManager& modes, CMenuManagerGlobal& globalMenus);
    void Init() override;
    void OnRecycle() override;
    void Set(const std::shared_ptr<CItemData>& data) override;
    /// Stops following the contract, and ends what is playing.
    void DoCleanup();

    const std::shared_ptr<CItemData>& ItemData() const { return itemData; }
    /// Null for a placeholder, and in the pool.
    CPlayerDataContractDecorator* ContractData() const {
        return itemData ? itemData->ContractDecorator.get() : nullptr;
    }
    RectTransform& MaterialImageRT() const;
    RectTransform& MainActionButtonRT() const;
    RectTransform& GoToButtonRectTransform() const;

    bool RequestCollectContractReward();
    void SetFinished(bool isProgressBarDone);
    /// Material from the warehouse has landed on the card.
    void OnParticleEmitted();

    void SetStartPulse() { startPulse = true; }
    bool IsPulseTweenActive() const { return startPulse || pulse.IsActive(); }
    void DoPulse(float initialWaitingInterval);
    void DoPulseDiscardButton(float initialWaitingInterval);

    void OnContractMaterialChanged(const std::string& contractId, int materialCarried) override;
    void OnContractRemoved(CPlayerDataContractDecorator& contract) override;
    void OnContractUnlocked(const std::string& contractId) override;

private:
    void BuildHeader(const kit::Node& card);
    void BuildRewards(const kit::Node& card, float bottom);
    void BuildButtons(const kit::Node& card);

    bool IsContractMenuItem() const { return place == EPlace::ContractsMenu; }
    bool IsFinished() const;
    const CConfigStaticStoryContractFinalReward* ShownFinalReward() const;
    void SetHeader();
    void SetDebugLabel();
    void SetAvailableText();
    void SetTextUnderMaterial();
    void TryStartCountdown();
    Routine CountDown(std::int64_t completionTime);

    void SubscribeToEvents();
    void UnsubscribeFromEvents();
    void OnWarehouseChanged();
    void OnDispatcherChanged();
    void OnPremiumLeagueContractChanged(CPlayerDataContractDecorator& changed, EPremiumContractChangeState);

    /// Why a finished contract cannot be collected; empty if it can.
    std::string_view HindranceToCollect() const;
    EMainActionButtonState GetMainActionButtonState() const;
    void SetBottomButtons();
    void SetMainActionButton(EMainActionButtonState state);
    void OnMainActionButtonClicked();
    int SpeedupPrice() const;
    void OnSpeedupButtonClicked();
    void SpeedUp();
    void OnCardClicked();
    void GetPlayerToContractInWorld();

    void FillFinalReward();
    void SwitchFinalReward(bool show, bool animate);
    void TryDropIn();
    void ActivateContract();
    void EndActivation();
    void SetNewContractLabel();
    Routine WaitUntilSeen();
    void StopNewContractLabel();
    void TryPulseDeleteButton(float delay);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;

    Ref<CanvasGroup> holder;
    Ref<RectMask> slideMask;
    Ref<RectTransform> activeContract;
    Ref<GameObject> finishedRim;
    Ref<Image> customerBg;
    Ref<Image> customerImage;
    Ref<GameObject> storyProgress;
    Ref<Label> storyProgressText;
    Ref<GameObject> finalRewardMarker;
    Ref<CVehicleTransportIconsContent> transportIcons;
    std::vector<Ref<CUiRarityIconWithBg>> rarityIcons;
    Ref<CUiRegionIcon> regionIcon;
    Ref<CanvasGroup> newLabel;
    Ref<Label> debugLabel;
    Ref<CContractsMenuItemMaterial> material;
    Ref<CanvasGroup> materialInfo;
    Ref<GameObject> infoGroup;
    Ref<Label> finishedText;
    Ref<Label> availableText;
    Ref<Label> secondLineText;
    Ref<Image> rewardsBg;
    Ref<Label> rewardsTitle;
    Ref<CContractsMenuItemRewardsPool> rewards;
    Ref<CContractsMenuItemFinalReward> finalReward;
    Ref<CContractsMenuItemLocked> lockOverlay;
    Ref<CContractsMenuItemUnavailable> waitingOverlay;
    Ref<kit::ButtonFace> mainActionButton;
    Ref<CTweener> collectButtonTweener;
    Ref<kit::ButtonFace> goToButton;
    /// Stands in for `goToButton` beside the speed-up, which needs the room.
    Ref<GameObject> viewButton;
    Ref<CPriceButton> speedupButton;
    Ref<CUiHardCurrencyConfirmOverlay> confirmOverlay;
    Ref<CWeekendEventVisuals> weekendEventVisuals;

    std::shared_ptr<CItemData> itemData;
    EPlace place = EPlace::ContractsMenu;
    EMainActionButtonState mainButtonState = EMainActionButtonState::None;
    Tween dropIn;
    Tween activation;
    Tween pulse;
    Tween deleteButtonPulse;
    Tween newLabelTween;
    Tween finalRewardFade;
    RoutineHandle seenTimer;
    RoutineHandle countdown;
    float rewardsDefaultHeight = 0;
    bool isFinalRewardShown = false;
    bool setAsSeen = false;
    bool startPulse = false;
    bool isSubscribedToEvents = false;
};

} // namespace tramvik
