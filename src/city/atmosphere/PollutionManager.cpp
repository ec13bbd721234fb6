#include "city/atmosphere/PollutionManager.h"

#include "city/GameModeControllerCity.h"
#include "city/atmosphere/PollutionParticle.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/grid/Cell.h"
#include "city/grid/CityGrid.h"
#include "core/assets/PoolHolder.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataCityManager.h"

namespace tramvik {

void CPollutionManager::Construct(CPlayerDataCityManager& city, CGameModeControllerCity& controller, CCityGrid& grid,
                                  CGameModeManager& modes) {
    cityManager = city;
    gameModeController = controller;
    cityGrid = grid;
    gameModeManager = modes;
}

void CPollutionManager::Initialize() {
    smog = Object().Add<ParticleSystem>(CPollutionParticleComponent::PuffSettings());
    cityManager->OnPollutionChange += Bind(this, &CPollutionManager::RefreshPollution);
    cityManager->OnCityLoaded += Bind(this, &CPollutionManager::RefreshPollution);
    gameModeManager->OnGameModeChange += Bind(this, &CPollutionManager::OnGameModeChange);
}

void CPollutionManager::LateUpdate() {
    if (everyCloud.IsEmpty()) {
        return;
    }
    smog->Particles().clear();
    for (const auto& cloud : everyCloud) {
        cloud->AppendPuffs(smog->Particles());
    }
}

void CPollutionManager::OnGameModeChange() {
    if (gameModeManager->ActiveGameMode() == EGameMode::City) {
        for (const auto& cloud : pollutions) {
            cloud->Simulate();
        }
    }
}

void CPollutionManager::RefreshPollution() {
    const bool isFirstAppearance = pollutions.empty();
    for (const auto& cloud : std::exchange(pollutions, {})) {
        cloud->FadeOut();
    }
    if (!cityManager->IsCityLoaded || cityManager->Pollution <= 0) {
        return;
    }
    OrderedSet<int> closedSet;
    for (int row = 0; row < CCityGrid::CityHeight; row += ChunkSize) {
        for (int column = 0; column < CCityGrid::CityWidth; column += ChunkSize) {
            if (const auto area = FindBuildings(CCityGrid::FirstCell + SInt2{column, row}, closedSet)) {
                pollutions.emplace_back(gameModeController->PoolHolder.Others().Get<CPollutionParticle>(
                    ToUnderlying(EPoolOthers::PollutionParticle)));
                everyCloud.Add(pollutions.back());
                pollutions.back()->Init(static_cast<float>(cityManager->Pollution), *area, isFirstAppearance);
            }
        }
    }
}

std::optional<Bounds> CPollutionManager::FindBuildings(SInt2 corner, OrderedSet<int>& closedSet) const {
    std::optional<Bounds> area;
    for (int i = 0; i < ChunkSize * ChunkSize; ++i) {
        const CCityBuildingBase* building = cityGrid->GetCityBuilding(corner + SInt2{i % ChunkSize, i / ChunkSize});
        if (building && closedSet.Add(building->BuildingUid())) {
            const Bounds footprint(CenterOf(building->GridPosition(), building->Size()), CornerOf(building->Size()));
            area = area.value_or(footprint);
            area->Encapsulate(footprint);
        }
    }
    return area;
}

} // namespace tramvik
