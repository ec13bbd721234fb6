#include "crate/scene/CrateOpeningManager.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/store/ConfigStaticStoreSortiment.h"
#include "config/store/InAppPricer.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/camera/CameraController.h"
#include "core/graphics/PlanarReflections.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "core/modes/GameModeManager.h"
#include "core/modes/GameModeSignal.h"
#include "core/root/BaseGame.h"
#include "crate/menus/MenuManagerCrateOpening.h"
#include "crate/podium/CrateOpeningPodiumBase.h"
#include "crate/scene/CrateOpeningLiveEventGraphicsController.h"
#include "crate/scene/CrateOpeningState.h"
#include "crate/showcase/CrateOpeningShowcaseManager.h"
#include "crate/wheel/CrateOpeningItem.h"
#include "crate/wheel/CrateOpeningWheelBase.h"
#include "playerdata/PlayerData.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "playerdata/rewards/PlayerDataQueuedRewardsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"
#include "protocol/ids/ScrewSize.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/VehicleId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

void CCrateOpeningManager::Construct(CMenuManagerCrateOpening& menus, CCameraController& camera,
                                     CGameModeManager& modes, CCrateOpeningShowcaseManager& showcase,
                                     CCrateOpeningLiveEventGraphicsController& dressing, CInAppPricer& pricer,
                                     CPlayerDataManagerFacade& facade) {
    MenuManager = menus;
    CameraController = camera;
    gameModeManager = modes;
    ShowcaseManager = showcase;
    liveEventGraphicsController = dressing;
    inAppPricer = pricer;
    PlayerDataFacade = facade;
}

void CCrateOpeningManager::Init() {
    VariableRegion = PlayerDataFacade->Progress->CrateOpeningRegion();
    for (CCrateOpeningWheelBase* wheel : Object().FindAllInChildren<CCrateOpeningWheelBase>(Inactive::Include)) {
        wheel->Init(*this);
        wheel->Object().SetActive(false);
        wheels.Add(wheel->Type(), wheel);
    }
}

void CCrateOpeningManager::Dispose() {
    OnRewardReceived.RemoveAllListeners();
    OnStateChanged.RemoveAllListeners();
}

void CCrateOpeningManager::OnGameModeEnabled(Data data) {
    crateOpeningData = WhatComesFirst(std::move(data));
    ChooseRegion(*crateOpeningData);
    RefreshDressing(*crateOpeningData);
    IsTutorial = PlayerDataFacade->Progress->TutorialState() < ETutorialState::TrainClaimed;
    MultiSpinReward = crateOpeningData->MultiSpinReward;
    isMultiSpin = MultiSpinReward != nullptr;
    isSpeedUp = false;
    isRewardClaimed = false;

    ActivateWheel(crateOpeningData->Type);
    if (activeWheel) {
        StartWheel();
    }
}

CCrateOpeningManager::Data CCrateOpeningManager::WhatComesFirst(Data wanted) {
    // Ten crates left unclaimed come first: the server sells no more while they wait.
    if (const auto& unclaimed = CBaseGame::Instance().GetPlayerDataInternal()->QueuedRewards->MultiSpinReward) {
        wanted = std::make_shared<CGameModeDataCrateOpening>(std::make_shared<CPlayerMultiSpinReward>(*unclaimed));
    }
    // So does a reward that the player walked away from: the server hands over no other before it.
    if (const auto left = std::exchange(QueuedReward, nullptr);
        left && !left->IsConfirmed && !wanted->MultiSpinReward && !wanted->PlayerQueuedReward) {
        return std::make_shared<CGameModeDataCrateOpening>(Nullable<CPlayerQueuedReward>(left),
                                                           crateOpeningData->Region, Action<ERegion>());
    }
    return wanted;
}

void CCrateOpeningManager::ChooseRegion(CGameModeDataCrateOpening& data) {
    VariableRegion = PlayerDataFacade->Progress->CrateOpeningRegion();
    // Only vehicles are looked at region by region. Screws, also those for a vehicle that the player has, are worth
    // most in the newest.
    const bool isForVehicle =
        data.Type == ECrateOpeningType::Vehicle && !PlayerDataFacade->Vehicles->ContainsVehicle(data.VehicleId);
    if (data.VariableRegion && isForVehicle) {
        data.ChangeRegion(VariableRegion);
    }
    if (data.Region == ERegion::None) {
        data.ChangeRegion(PlayerDataFacade->Progress->HighestUnlockedRegion());
    }
}

void CCrateOpeningManager::StartWheel() {
    activeWheel->InitData(crateOpeningData);
    if (isMultiSpin) {
        activeWheel->PrepareWheel();
        activeWheel->ChangeState(ECrateOpeningState::WaitingForServer);
    } else if (crateOpeningData->PlayerQueuedReward) {
        ShowQueuedReward(crateOpeningData->PlayerQueuedReward);
    } else if (crateOpeningData->VehicleId != EVehicleId::None) {
        activeWheel->ChangeState(ECrateOpeningState::Transition);
    } else {
        ShowWheel();
    }
}

void CCrateOpeningManager::OnGameModeDisabled() {
    ShowcaseManager->Abort();
    ActivateWheel(ECrateOpeningType::None);
    MenuManager->KillAllMenus();
    PlayerDataFacade->Progress->SetCrateOpeningRegion(VariableRegion);
}

void CCrateOpeningManager::OnSignalReceived(const IGameModeSignal& signal) {
    if (const auto* queued = dynamic_cast<const CGameModeSignalQueuedReward*>(&signal)) {
        OnQueuedReward(queued->Reward);
        OnRewardReceived.Invoke();
    } else if (const auto* dynamic = dynamic_cast<const CGameModeSignalQueuedDynamicReward*>(&signal)) {
        OnQueuedDynamicReward(*dynamic->Reward);
    } else if (isRewardClaimed && dynamic_cast<const CGameModeSignalRewardsQueueEmptyCommand*>(&signal)) {
        // At any other time it was a gift of money that ended the queue, which must not disturb what is shown.
        ResetWheel();
    }
}

void CCrateOpeningManager::ChangeWheelRegion(ERegion region) {
    if (region == crateOpeningData->Region) {
        return;
    }
    crateOpeningData->ChangeRegion(region);
    PlayerDataFacade->Progress->SetCrateOpeningRegion(region);
    VariableRegion = region;
    if (State() == ECrateOpeningState::PlayerMovement) {
        activeWheel->ChangeState(ECrateOpeningState::Switch);
    } else if (State() == ECrateOpeningState::Showcase) {
        MenuManager->RefreshShowcaseVehicle(crateOpeningData, static_cast<EVehicleId>(GetRewardId()), region);
    }
}

void CCrateOpeningManager::OnSpeedUpButtonClick() {
    if (State() == ECrateOpeningState::WaitingForServer && IsRewardReady()) {
        activeWheel->StartSpin();
    }
    if (State() == ECrateOpeningState::Spinning) {
        activeWheel->UpdateRotationSpeedUp((activeWheel->RequiredRotation() - activeWheel->CurrentRotation()) * 0.95f);
        isSpeedUp = true;
    }
}

void CCrateOpeningManager::OnCancelButtonClick() {
    gameModeManager->LoadPreviousGameMode();
}

void CCrateOpeningManager::RefreshReflectionData() {
    if (activeWheel) {
        CameraController->postProcessController->PlanarReflections->SetReflectionPoint(&activeWheel->GetTransform());
    }
}

int CCrateOpeningManager::GetRewardId() const {
    if (crateOpeningData->VehicleId != EVehicleId::None || !QueuedReward) {
        return ToUnderlying(crateOpeningData->VehicleId);
    }
    const CPlayerQueuedReward& reward = *QueuedReward;
    if (reward.VehicleReward.Vehicle != EVehicleId::None) {
        return ToUnderlying(reward.VehicleReward.Vehicle);
    }
    if (reward.ScrewSize != EScrewSize::None) {
        return CCrateOpeningScrew::GetScrewId(CConfigStaticRewards::GetRarityFromScrew(reward.CurrencyRewards.at(0).Id),
                                              reward.ScrewSize);
    }
    return reward.SpecialItems.empty() ? 0 : CCrateOpeningSpecialItem::GetSpecialItemId(reward.SpecialItems.front());
}

ECrateOpeningGlassState CCrateOpeningManager::GetVehicleGlassState(EVehicleId vehicle) const {
    if (PlayerDataFacade->Vehicles->ContainsVehicle(vehicle)) {
        return ECrateOpeningGlassState::None;
    }
    const int shards = UsesShards() ? PlayerDataFacade->Vehicles->GetVehicleShards(vehicle) : 0;
    return shards >= 1 && shards <= 3 ? static_cast<ECrateOpeningGlassState>(shards + 1)
                                      : ECrateOpeningGlassState::Full;
}

std::vector<SCurrency> CCrateOpeningManager::GetCompensation() const {
    if (crateOpeningData->ShowcaseOnly ||
        !PlayerDataFacade->Vehicles->ContainsVehicle(static_cast<EVehicleId>(GetRewardId()))) {
        return {};
    }
    if (QueuedReward) {
        return PlayerDataFacade->QueuedRewards->GetCompensation(*QueuedReward);
    }
    // The player may have chosen another region since the data was made.
    return PlayerDataFacade->QueuedRewards->GetCompensation(crateOpeningData->VehicleId, crateOpeningData->Region);
}

bool CCrateOpeningManager::CanUseSpeedUpAnimation() const {
    return isMultiSpin && PlayerDataFacade->Progress->HasReached(RequirePlayerLevelForSpeedAnimation);
}

ECrateOpeningState CCrateOpeningManager::State() const {
    return activeWheel ? activeWheel->StateType() : ECrateOpeningState::None;
}

bool CCrateOpeningManager::UsesShards() const {
    return CConfigStaticRewards::IsRewardUsingShardSystem(crateOpeningData->RewardId);
}

void CCrateOpeningManager::RefreshDressing(const CGameModeDataCrateOpening& data) {
    const ELiveEvent event = PlayerDataFacade->LiveEvents->ActiveLiveEvent();
    auto content = ECrateOpeningEventContent::Standard;
    if (event != ELiveEvent::None) {
        if (data.VehicleId != EVehicleId::None &&
            CConfigStatic::Vehicles().RequireVehicle(data.VehicleId).LiveEvent == event) {
            content = ECrateOpeningEventContent::EventVehicle;
        } else if (CConfigStaticStoreSortiment::IsLiveEventReward(data.RewardId)) {
            content = ECrateOpeningEventContent::EventCrate;
        }
    }
    liveEventGraphicsController->Refresh(event, content);
}

void CCrateOpeningManager::ActivateWheel(ECrateOpeningType type) {
    const Ref<CCrateOpeningWheelBase> wanted = wheels.GetOr(type);
    if (activeWheel && activeWheel != wanted) {
        activeWheel->Release();
        activeWheel->Object().SetActive(false);
    }
    activeWheel = wanted;
    if (activeWheel) {
        activeWheel->Object().SetActive(true);
        RefreshReflectionData();
    }
}

void CCrateOpeningManager::ShowWheel() {
    activeWheel->PrepareWheel();
    if (HasShownReward()) {
        activeWheel->ChangeState(ECrateOpeningState::Reset);
    } else if (State() != ECrateOpeningState::Switch) {
        activeWheel->ChangeState(ECrateOpeningState::PlayerMovement);
    }
}

void CCrateOpeningManager::ShowQueuedReward(std::shared_ptr<CPlayerQueuedReward> reward) {
    QueuedReward = std::move(reward);
    if (QueuedReward->VehicleReward.Vehicle != EVehicleId::None) {
        VariableRegion = crateOpeningData->Region;
    }
    if (CGameModeDataCrateOpening::IsSpun(*QueuedReward)) {
        ShowWheel();
    } else {
        activeWheel->ChangeState(ECrateOpeningState::Transition);
    }
}

void CCrateOpeningManager::OnQueuedReward(std::shared_ptr<CPlayerQueuedReward> reward) {
    // Ten crates come first; claiming them asks for the next reward.
    if (isMultiSpin || (QueuedReward && QueuedReward->Guid == reward->Guid)) {
        return;
    }
    // A late payment may bring the same kind of crate from another region.
    const EVehicleId vehicle = reward->VehicleReward.Vehicle;
    const bool isAwaited = State() == ECrateOpeningState::WaitingForServer &&
                           reward->SourceReward == crateOpeningData->RewardId &&
                           (vehicle == EVehicleId::None || activeWheel->Holds(ToUnderlying(vehicle)));
    if (!isAwaited) {
        const ERegion region = CPlayerDataQueuedRewardsManager::GetRewardRegion(*reward);
        EnterAnew(std::make_shared<CGameModeDataCrateOpening>(Nullable<CPlayerQueuedReward>(std::move(reward)), region,
                                                              Action<ERegion>()));
        return;
    }
    crateOpeningData->BackButtonShowcaseEnabled = false;
    if (reward->VehicleReward.Vehicle != EVehicleId::None) {
        VariableRegion = crateOpeningData->Region;
    }
    QueuedReward = std::move(reward);
}

void CCrateOpeningManager::OnQueuedDynamicReward(const CPlayerDataQueuedDynamicReward& reward) {
    const auto& shown = crateOpeningData->PlayerDataQueuedDynamicReward;
    if (!isMultiSpin && !(shown && shown->Guid == reward.Guid)) {
        EnterAnew(std::make_shared<CGameModeDataCrateOpening>(reward));
    }
}

void CCrateOpeningManager::EnterAnew(Data data) {
    QueuedReward = nullptr;
    // The buttons of what was shown would claim the new reward, or leave it behind.
    MenuManager->CloseAllMenus();
    const bool startsWithWheel =
        !data->PlayerQueuedReward || CGameModeDataCrateOpening::IsSpun(*data->PlayerQueuedReward);
    if (!startsWithWheel || !HasShownReward()) {
        // Only from a reward to a wheel do the stands come back by themselves.
        ShowcaseManager->Abort();
        ActivateWheel(ECrateOpeningType::None);
    }
    OnGameModeEnabled(std::move(data));
}

bool CCrateOpeningManager::HasShownReward() const {
    return State() == ECrateOpeningState::Showcase || State() == ECrateOpeningState::Shard;
}

void CCrateOpeningManager::ResetWheel() {
    isSpeedUp = false;
    isRewardClaimed = false;
    activeWheel->ChangeState(ECrateOpeningState::Reset);
}

} // namespace tramvik
