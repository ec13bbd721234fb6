#include "boot/SceneLoaderInitial.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "config/game/ConfigStaticContinent.h"
#include "config/game/ConfigStaticGame.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/ConfigDebug.h"
#include "core/root/BaseGame.h"
#include "core/root/EarlierSave.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/base/Log.h"
#include "platform/base/OrderedSet.h"
#include "playerdata/PlayerData.h"
#include "playerdata/city/PlayerDataCity.h"
#include "playerdata/contracts/PlayerDataContracts.h"
#include "playerdata/liveevents/PlayerDataLiveEvents.h"
#include "playerdata/progress/PlayerDataProgress.h"
#include "playerdata/rewards/PlayerDataQueuedRewards.h"
#include "playerdata/vehicles/PlayerDataVehicles.h"
#include "protocol/state/TransportUserInfoDto.h"

namespace tramvik {

namespace {

constexpr int FirstTutorialStateWithCity = 60;
constexpr int LastTutorialStateWithCity = 999'999;
constexpr EStoryContract ContractThatUnlocksCity = EStoryContract::Region1_NuclearPlantAccident;

bool IsCityUnlocked(const CPlayerDataContracts& contracts) {
    if (contracts.IsStoryContractFinished(ContractThatUnlocksCity)) {
        return true;
    }
    for (const auto& [id, contract] : contracts.AllContracts.Collection) {
        if (contract->ContractStoryContext.Story == ContractThatUnlocksCity) {
            return contract->ContractStoryContext.Task > 0;
        }
    }
    return false;
}

/// With everything that the player owns, is offered or is about to be given.
SSceneContent GetFirstLoadContent(const CPlayerData& playerData) {
    SSceneContent content = CSceneLoaderInitial::GetPlayerContent(playerData);
    content.Vehicles = playerData.Vehicles->GetAllVehicleIds();
    content.Buildings = playerData.City->GetAllBuildingIds();
    for (const CPlayerDataDynamicOffersSetDto& set : playerData.OriginalUserInfo->DynamicOffers.OffersSets) {
        for (const CPlayerDataDynamicOfferDto& offer : set.Offers) {
            content.Vehicles.insert(content.Vehicles.end(), offer.Vehicles.begin(), offer.Vehicles.end());
            content.Buildings.insert(content.Buildings.end(), offer.Buildings.begin(), offer.Buildings.end());
        }
    }
    const auto& reward = playerData.QueuedRewards->QueuedReward;
    if (reward && reward->VehicleReward.Vehicle != EVehicleId::None) {
        content.Vehicles.push_back(reward->VehicleReward.Vehicle);
    }
    return content;
}

} // namespace

std::vector<ELiveEvent>
CLiveEventsRequirementsBasedLocator::GetLiveEventsNeededForPlayer(const std::vector<EVehicleId>& vehicles,
                                                                  const std::vector<ECityBuildingId>& buildings,
                                                                  ELiveEvent currentActiveEvent) {
    OrderedSet<ELiveEvent> events;
    for (const EVehicleId id : vehicles) {
        events.Add(CConfigStatic::Vehicles().RequireVehicle(id).LiveEvent);
    }
    for (const ECityBuildingId id : buildings) {
        events.Add(CConfigStatic::CityBuildings().RequireBuilding(id).LiveEvent);
    }
    events.Add(currentActiveEvent);
    events.Remove(ELiveEvent::None);
    return events.ToVector();
}

void CSceneLoaderInitial::LoadMainScene(CSceneManager& sceneManager) {
    CBaseGame::Instance().LoadingScreen->ShowLoadingScreen(Bind(&sceneManager, [&sceneManager] {
        CBaseGame& game = CBaseGame::Instance();
        const bool isLoading = RunGuarded(
            [&] { game.LoadingScreen->SetData(LoadSceneAndReturnData(sceneManager, *game.GetPlayerDataInternal())); });
        if (!isLoading) {
            game.ErrorManager.ShowStartError();
        } else if (const Action<>& onGameLoaded = SEarlierSave::Current().OnGameLoaded) {
            game.LoadingScreen->AddActionToOneTimeExecuteOnLoadingDone(onGameLoaded);
        }
    }));
}

SSceneContent CSceneLoaderInitial::GetPlayerContent(const CPlayerData& playerData) {
    return {.PlayerLevel = playerData.Progress->Level.LocalValue,
            .LiveEvents = CLiveEventsRequirementsBasedLocator::GetLiveEventsNeededForPlayer(
                playerData.Vehicles->GetAllVehicleIds(), playerData.City->GetAllBuildingIds(),
                playerData.LiveEvents->ActiveLiveEvent.LocalValue)};
}

CSceneManager::Progress CSceneLoaderInitial::LoadSceneAndReturnData(CSceneManager& sceneManager,
                                                                    const CPlayerData& playerData) {
    const SSceneContent content = GetFirstLoadContent(playerData);
    const ERegion region = playerData.Progress->HighestUnlockedRegion.LocalValue;
    const bool isRegionNew = region != playerData.Progress->LastRegionSeen.LocalValue;
    if (isRegionNew || ShouldLoadWorld(playerData) ||
        CConfigDebug::Instance().StartupGameMode == EGameModeStartupOverride::World) {
        return sceneManager.LoadContinent(CConfigStatic::Continent().GetContinent(region), content);
    }
    return sceneManager.LoadCity(content);
}

bool CSceneLoaderInitial::ShouldLoadWorld(const CPlayerData& playerData) {
    const CPlayerDataProgress& progress = *playerData.Progress;
    const int tutorial = ToUnderlying(progress.TutorialState);
    const bool isReadyForCity = tutorial >= FirstTutorialStateWithCity && tutorial <= LastTutorialStateWithCity &&
                                IsCityUnlocked(*playerData.Contracts) &&
                                progress.Level.LocalValue == progress.LastSeenLevel.LocalValue;
    return progress.LastSeenLevel.LocalValue < CConfigStaticGame::MinPlayerLevelForUsingCityAsStartupScene &&
           !isReadyForCity;
}

} // namespace tramvik
