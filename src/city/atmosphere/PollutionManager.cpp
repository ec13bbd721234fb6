#include "city/atmosphere/PollutionManager.h"

#include "city/GameModeControllerCity.h"
#include "city/atmosphere/PollutionParticle.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/grid/Cell.h"
#include "city/grid/CityGrid.h"
#include "core/assets/PoolHolder.h"
#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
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
    const MaterialPtr vapour = Material::Create("Unlit");
    vapour->blend = Blend::Alpha;
    smog = Object().Add<MeshRenderer>(nullptr, vapour);
    smog->shadowCasting = ShadowCasting::Off;
    cityManager->OnPollutionChange += Bind(this, &CPollutionManager::RefreshPollution);
    cityManager->OnCityLoaded += Bind(this, &CPollutionManager::RefreshPollution);
    gameModeManager->OnGameModeChange += Bind(this, &CPollutionManager::OnGameModeChange);
}

void CPollutionManager::LateUpdate() {
    // Whatever moves over the whole town has all of it drawn again. So the smog only moves while it gathers or clears,
    // and that in small steps.
    constexpr int FramesForAStep = 6;
    if (!isSettling || (Time::Now() < settledFrom && Time::FrameCount() % FramesForAStep != 0)) {
        return;
    }
    ShowPuffs();
    if (Time::Now() >= settledFrom) {
        isSettling = false;
        for (const auto& cloud : everyCloud) {
            cloud->Rest();
        }
    }
}

void CPollutionManager::ShowPuffs() {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    for (const auto& cloud : everyCloud) {
        cloud->AppendPuffs(vertices, indices);
    }
    smog->SetMesh(Mesh::Create(vertices, indices));
}

void CPollutionManager::OnGameModeChange() {
    if (gameModeManager->ActiveGameMode() == EGameMode::City) {
        for (const auto& cloud : pollutions) {
            cloud->Simulate();
        }
        isSettling = true;
    }
}

void CPollutionManager::RefreshPollution() {
    const bool isFirstAppearance = pollutions.empty();
    isSettling = true;
    if (!isFirstAppearance) {
        settledFrom = Time::Now() + CPollutionParticleComponent::LongestLife;
    }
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
