#include "world/story/WorldContractsBatcher.h"

#include "config/ConfigStatic.h"
#include "config/leagues/ConfigStaticLeagues.h"
#include "config/regions/ConfigStaticRegions.h"
#include "core/root/BaseGame.h"
#include "core/scenes/SceneManager.h"
#include "platform/base/Numeric.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/ContinentController.h"
#include "world/regions/ContinentManager.h"
#include "world/regions/RegionManager.h"

#include <algorithm>

namespace tramvik {

CMeshToBake::CMeshToBake(MeshRenderer& shown) : renderer(shown), OriginalMesh(shown.GetMesh()) {}

void CMeshToBake::Reset() const {
    renderer->SetMesh(OriginalMesh);
}

void CStoryContractTierGraphics::Reset() const {
    for (const auto* meshes : {&ObjectsToBake, &Shadows, &Roads}) {
        std::ranges::for_each(*meshes, &CMeshToBake::Reset);
    }
}

void CWorldContractsBatcher::CQuadrantData::Add(Meshes meshes) {
    Objects.insert(Objects.end(), meshes.begin(), meshes.end());
    IsDirty |= !meshes.empty();
}

bool CWorldContractsBatcher::CQuadrantData::ClearNulls() {
    IsDirty |= std::erase_if(Objects, [](const CMeshToBake& mesh) { return !mesh.renderer; }) > 0;
    return IsDirty;
}

void CWorldContractsBatcher::CQuadrantData::Bake() {
    if (!ClearNulls()) {
        return;
    }
    std::vector<GameObject*> objects;
    for (const CMeshToBake& mesh : Objects) {
        objects.push_back(&mesh.renderer->Object());
    }
    MeshRenderer::CombineStatic(objects);
    IsDirty = false;
}

void CWorldContractsBatcher::CQuadrantData::ResetAndBake() {
    if (ClearNulls()) {
        std::ranges::for_each(Objects, &CMeshToBake::Reset);
        Bake();
    }
}

int CWorldContractsBatcher::HashKeyFromPosition(Vec3 position) {
    constexpr float QuadrantSize = 200;
    constexpr float KeysPerRow = 7789;
    return ToInt(std::floor(position.x / QuadrantSize) + std::floor(position.z / QuadrantSize) * KeysPerRow);
}

void CWorldContractsBatcher::Construct(CRegionManager& regions, CPlayerDataProgressManager& progress,
                                       CGameModeControllerWorld& controller, CContinentManager& continents) {
    regionManager = regions;
    playerDataProgressManager = progress;
    gameModeControllerWorld = controller;
    continentManager = continents;
}

void CWorldContractsBatcher::Initialize() {
    gameModeControllerWorld->OnGameModeEnabledLateEvent += Bind(this, &CWorldContractsBatcher::OnGameModeEnabled);
    CBaseGame::Instance().SceneManager->OnLoadingStart += Bind(this, &CWorldContractsBatcher::OnLoadingStart);
}

void CWorldContractsBatcher::AddObjects(EContinent continent, Meshes objects, Meshes newShadows, Meshes newRoads,
                                        Vec3 position) {
    CQuadrantData& quadrant = GetQuadrant(position);
    quadrant.Add(objects);
    quadrant.IsDirty = true;
    AddShadows(continent, newShadows);
    AddRoads(continent, newRoads);
}

void CWorldContractsBatcher::Bake(EContinent continent, Vec3 position) {
    GetQuadrant(position).Bake();
    BakeShadows(continent);
    BakeRoads(continent);
}

void CWorldContractsBatcher::Bake(EContinent continent) {
    for (auto& [key, quadrant] : batcherQuadrants) {
        quadrant.Bake();
    }
    BakeShadows(continent);
    BakeRoads(continent);
}

bool CWorldContractsBatcher::AllRegionsAreAvailable() const {
    const std::vector<ERegion> available = CConfigStatic::Regions().GetPlayerAvailableRegions(
        playerDataProgressManager->Level(), continentManager->ActiveContinent());
    return std::ranges::all_of(available, [this](ERegion region) { return regionManager->IsRegionInited(region); });
}

void CWorldContractsBatcher::OnGameModeEnabled() {
    if (AllRegionsAreAvailable()) {
        Bake(continentManager->ActiveContinent());
    }
}

void CWorldContractsBatcher::OnLoadingStart(EGameMode) {
    for (auto& [key, quadrant] : batcherQuadrants) {
        quadrant.ClearNulls();
    }
    for (auto& [continent, bucket] : shadows) {
        bucket.ClearNulls();
    }
}

void CInitialRoadsToBake::Construct(CWorldContractsBatcher& batcher, CContinentController& continent) {
    worldContractsBatcherManager = batcher;
    continentController = continent;
}

void CInitialRoadsToBake::BakeSelf() {
    const EContinent continent = continentController->Continent();
    worldContractsBatcherManager->AddObjects(continent, {}, {}, {&meshToBake, 1}, GetTransform().Position());
    worldContractsBatcherManager->BakeRoads(continent);
}

void CPremiumLeagueContractBuilding::Construct(CPlayerDataProgressManager& progress, CWorldContractsBatcher& batcher) {
    playerDataProgressManager = progress;
    worldContractsBatcher = batcher;
}

void CPremiumLeagueContractBuilding::Start() {
    playerDataProgressManager->OnSeenLevelChanged += Bind(this, &CPremiumLeagueContractBuilding::OnLevelChanged);
    Refresh(true);
}

void CPremiumLeagueContractBuilding::Refresh(bool isInitial) {
    if (!playerDataProgressManager->HasReached(CConfigStaticLeagues::UnlockLevel)) {
        Object().SetActive(false);
    } else if (isInitial || !Object().IsActiveSelf()) {
        Object().SetActive(true);
        worldContractsBatcher->AddShadows(EContinent::Continent1_America, {&shadowMeshRenderer, 1});
        worldContractsBatcher->BakeShadows(EContinent::Continent1_America);
    }
}

} // namespace tramvik
