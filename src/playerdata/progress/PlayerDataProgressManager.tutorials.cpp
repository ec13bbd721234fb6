#include "playerdata/progress/PlayerDataProgressManager.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/contracts/ConfigStaticContractsPositions.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/logistics/ConfigStaticCargoTerminal.h"
#include "config/minigames/ConfigStaticLiveEventMiniGameBase.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/assets/ConfigDebug.h"
#include "core/input/InputLock.h"
#include "platform/base/OrderedMap.h"
#include "playerdata/cargoterminal/PlayerDataCargoTerminalManager.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/facade/SendAndSync.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/vehicles/PlayerDataVehiclesManager.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/StoryContract.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/TutorialStateCargoTerminal.h"
#include "protocol/ids/TutorialStateCityBuilding.h"
#include "protocol/ids/TutorialStateLeagues.h"
#include "protocol/ids/TutorialStateMining.h"
#include "protocol/ids/TutorialStateSafes.h"
#include "protocol/ids/TutorialStateVehicleUpgrade.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/profile/TutorialHits.h"
#include "services/analytics/Analytics.h"
#include "services/analytics/Funnels.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <utility>

namespace tramvik {

namespace {

template <class State> bool IsTutorialRunning(State state) {
    return state > State::None && state < State::Done;
}

} // namespace

void CPlayerDataProgressManager::SetTutorialState(ETutorialState state) {
    data->TutorialState = state;
    OnTutorialStateChanged.Invoke(state);
}

void CPlayerDataProgressManager::FollowTutorial(ETutorialState from, ETutorialState reached) {
    if (from <= TutorialState() && TutorialState() < reached) {
        SetTutorialState(reached);
    }
}

void CPlayerDataProgressManager::SetTutorialStateStateVehicleUpgrade(ETutorialStateVehicleUpgrade state) {
    data->TutorialStateVehicle = state;
    OnTutorialStateVehicleUpgradeChanged.Invoke(state);
}

void CPlayerDataProgressManager::SetTutorialStateCityBuilding(ETutorialStateCityBuilding state) {
    data->TutorialStateCityBuilding = state;
    OnTutorialStateCityBuildingUpgradeChanged.Invoke(state);
}

void CPlayerDataProgressManager::SetTutorialStateSafes(ETutorialStateSafes state) {
    data->TutorialStateSafes = state;
    OnTutorialStateSafesChanged.Invoke(state);
    // After a restart the rewards are shown together with the safe, which belongs to the step before.
    if (state != ETutorialStateSafes::ShowRewards) {
        CServerHitsExtensions::SendHit(CHitSetLiveEventMiniGameSafesTutorialStateRequest(state));
    }
}

void CPlayerDataProgressManager::SetTutorialStateMining(ETutorialStateMining state) {
    data->TutorialStateMining = state;
    OnTutorialStateMiningChanged.Invoke(state);
    CServerHitsExtensions::SendHit(CHitSetLiveEventMiniGameMiningTutorialStateRequest(state));
}

void CPlayerDataProgressManager::SetTutorialStateStateTransportPass(ETutorialStateTransportPass state) {
    data->TutorialStateTransportPass = state;
    if (state == ETutorialStateTransportPass::Done) {
        CServerHitsExtensions::SendHit(CHitSetTransportPassTutorialStateRequest(state));
    }
}

void CPlayerDataProgressManager::SetTutorialStateLeagues(ETutorialStateLeagues state) {
    data->TutorialStateLeagues = state;
    if (state == ETutorialStateLeagues::Done) {
        CServerHitsExtensions::SendHit(CHitSetLeagueTutorialStateRequest(state));
    }
}

void CPlayerDataProgressManager::SetTutorialStateCargoTerminal(ETutorialStateCargoTerminal state) {
    if (state <= TutorialStateCargoTerminal()) {
        return;
    }
    if (state == ETutorialStateCargoTerminal::Started) {
        facade->CargoTerminal->AssignNewVehicleTutorialOnly();
    }
    data->TutorialStateCargoTerminal = state;
    SendAndSync(*modifiedDataHandler, CHitSetCargoTerminalTutorialStateRequest(state));
}

void CPlayerDataProgressManager::SetTutorialStateDeliveryNegotiation(ETutorialStateDeliveryNegotiation state) {
    if (state > TutorialStateDeliveryNegotiation()) {
        data->TutorialStateDeliveryNegotiation = state;
        CServerHitsExtensions::SendHit(CHitSetDeliveryNegotiationTutorialStateRequest(state));
    }
}

bool CPlayerDataProgressManager::IsInTutorial() const {
    const bool isFeatureTutorial = IsTutorialRunning(data->TutorialStateCityBuilding) ||
                                   IsTutorialRunning(data->TutorialStateTransportPass) ||
                                   IsTutorialRunning(data->TutorialStateVehicle) || IsCargoTerminalTutorialInProgress();
    return tutorialProcessingLocks.IsLocked() || isFeatureTutorial ||
           menuManagerGlobal->IsMenuActiveOrInQueue(EGlobalMenuId::TutorialCommentatorRight) ||
           menuManagerGlobal->IsMenuActiveOrInQueue(EGlobalMenuId::TutorialCommentatorLeft) ||
           tutorialHighlight->IsActive();
}

bool CPlayerDataProgressManager::CanShowPopups() const {
    return !CConfigDebug::Instance().DontShowPopups && !IsInTutorial();
}

bool CPlayerDataProgressManager::IsLeagueTutorialAboutToStart() const {
    return LastSeenLevel() >= CConfigStaticLeagues::UnlockLevel &&
           TutorialStateLeagues() < ETutorialStateLeagues::Started;
}

bool CPlayerDataProgressManager::IsLeagueTutorialInProgress() const {
    return IsTutorialRunning(TutorialStateLeagues());
}

bool CPlayerDataProgressManager::IsCargoTerminalTutorialAboutToStart() const {
    return LastSeenLevel() >= CConfigStaticCargoTerminal::UnlockLevel &&
           TutorialStateCargoTerminal() <= ETutorialStateCargoTerminal::Started;
}

bool CPlayerDataProgressManager::IsCargoTerminalTutorialInProgress() const {
    return IsTutorialRunning(TutorialStateCargoTerminal());
}

bool CPlayerDataProgressManager::IsLiveEventTutorialAboutToStart() const {
    const EMiniGame miniGame = facade->LiveEvents->MiniGameMediator.ActiveMiniGame;
    return (miniGame == EMiniGame::Safes && TutorialStateSafes() == ETutorialStateSafes::None) ||
           (miniGame == EMiniGame::Mining && TutorialStateMining() == ETutorialStateMining::None);
}

bool CPlayerDataProgressManager::IsLiveEventTutorialInProgress() const {
    // One that was left unfinished rests while another event runs, or none.
    const EMiniGame miniGame = facade->LiveEvents->MiniGameMediator.ActiveMiniGame;
    return (miniGame == EMiniGame::Safes && IsTutorialRunning(TutorialStateSafes())) ||
           (miniGame == EMiniGame::Mining && IsTutorialRunning(TutorialStateMining()));
}

bool CPlayerDataProgressManager::IsCityOpen() const {
    return TutorialState() >= ETutorialState::MaterialInProduction ||
           facade->Contracts->GetLastFinishedTask(ContractThatUnlocksCity) >= 1;
}

bool CPlayerDataProgressManager::CanOpenMaterialMenuInTutorial() const {
    return TutorialState() == ETutorialState::Done ||
           facade->Contracts->IsStoryContractFinished(EStoryContract::Region1_BuildingInfrastructure02);
}

bool CPlayerDataProgressManager::CanOpenDispatchMenuInTutorial(EWorldBuildingId building) const {
    const bool isTutorialMine = building == EWorldBuildingId::CoalMine || building == EWorldBuildingId::IronOreMine;
    return TutorialState() < ETutorialState::MaterialClaimed || !isTutorialMine || CanOpenMaterialMenuInTutorial();
}

bool CPlayerDataProgressManager::CanStartRegion2OpeningTutorial() const {
    if (HighestUnlockedRegion() != ERegion::Region2) {
        return false;
    }
    const auto& contract = *CConfigStatic::StoryContracts().GetStoryContract(EStoryContract::Region2_CrudeOilField);
    const ETransportType transport =
        RequireRow(CConfigStatic::ContractsPositions().GetContractPosition(contract.Position), contract.Position)
            .AcceptedTransport;
    return !facade->Vehicles->HaveVehicleWithFlags(ERegion::Region2, contract.Tasks.at(0).RarityOnly, transport);
}

void CPlayerDataProgressManager::AddTutorialLock(const CInputLock& lock) {
    tutorialProcessingLocks.Add(lock);
}

void CPlayerDataProgressManager::RemoveTutorialLock(const CInputLock& lock) {
    tutorialProcessingLocks.Remove(lock);
}

void CPlayerDataProgressManager::SendTutorialCrateAnalytics(ETutorialVehicleCrateSteps step) const {
    using Step = ETutorialVehicleCrateSteps;
    using Funnel = EFirstTimeGameProgress2;
    static const OrderedMap<Step, std::pair<Funnel, Funnel>> firstAndSecondRun = {
        {Step::ShowDevazKeysInfo, {Funnel::ShowDevazKeysInfo, Funnel::ShowDevazKeysInfoTwo}},
        {Step::ClickOpenTheShop, {Funnel::ClickOpenTheShop, Funnel::ClickOpenTheShopTwo}},
        {Step::ClickKeyButton, {Funnel::ClickKeyButton, Funnel::ClickKeyButtonTwo}},
        {Step::ClickOpenCrate, {Funnel::ClickOpenCrate, Funnel::ClickOpenCrateTwo}},
        {Step::ClickCollect, {Funnel::ClickCollect, Funnel::ClickCollectTwo}},
    };
    if (CrateOpeningClaimCrateTutorialState != ETutorialVehicleCrateState::None) {
        const auto [first, second] = firstAndSecondRun.GetOr(step);
        const bool isFirst = CrateOpeningClaimCrateTutorialState == ETutorialVehicleCrateState::FirstVehicle;
        CAnalytics::FirstTimeGameProgress(isFirst ? first : second);
    }
}

} // namespace tramvik
