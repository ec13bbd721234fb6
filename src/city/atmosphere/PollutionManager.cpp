#include "city/atmosphere/PollutionManager.h"

#include "art/models/Palette.h"
#include "city/buildings/CityBuildingBase.h"
#include "city/grid/Cell.h"
#include "city/grid/CityGrid.h"
#include "game/assets/PoolHolder.h"
#include "game/modes/GameMode.h"
#include "game/modes/GameModeControllerCity.h"
#include "game/modes/GameModeManager.h"
#include "platform/particles/Gradient.h"
#include "platform/particles/ParticleSettings.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/city/PlayerDataCityManager.h"

namespace tramvik {

namespace {

constexpr float SmogFadeSeconds = 7;

} // namespace

CPollutionParticle& CPollutionParticle::Build(GameObject& root) {
    root.Add<CPoolIdOthers>();
    auto& cloud = root.Add<CPollutionParticle>();
    cloud.smog = root.Add<ParticleSystem>(ParticleSettings{.playOnEnable = false,
                                                           .shape = {.kind = EmitterShape::Kind::Box},
                                                           .life = SmogFadeSeconds,
                                                           .speed = 0.1f,
                                                           .size = {3.5f, 5.5f},
                                                           .colorOverLife = Gradient::Fade(0.3f, 0.5f)});
    return cloud;
}

void CPollutionParticle::Init(float pollution, const Bounds& area, bool simulate) {
    constexpr float fullPollution = 40;
    constexpr float altitude = 3.5f;
    // A second, over a hundred cells.
    constexpr float fullEmission = 3;
    constexpr float fullOpacity = 0.35f;
    constexpr Color soot = Color::Lerp(palette::Grey, palette::Brown, 0.4f);
    const float strength = std::min(pollution, fullPollution) / fullPollution;
    GetTransform().SetPosition(area.center + axis::Up * altitude);
    smog->shape.scale = {area.Size().x, 2, area.Size().z};
    smog->rateOverTime = strength * area.Size().x * area.Size().z / 100 * fullEmission;
    smog->color = {soot.WithAlpha(strength * fullOpacity), soot.WithAlpha(strength * fullOpacity + 0.05f)};
    simulate ? Simulate() : smog->Play();
}

void CPollutionParticle::Simulate() {
    smog->Simulate(SmogFadeSeconds);
}

void CPollutionParticle::FadeOut() {
    smog->Stop();
    tweens::DelayedCall(*this, SmogFadeSeconds, Bind(this, [this] { Object().Get<CPoolIdOthers>().ReturnToPool(); }));
}

void CPollutionManager::Construct(CPlayerDataCityManager& city, CGameModeControllerCity& controller, CCityGrid& grid,
                                  CGameModeManager& modes) {
    cityManager = city;
    gameModeController = controller;
    cityGrid = grid;
    gameModeManager = modes;
}

void CPollutionManager::Initialize() {
    cityManager->OnPollutionChange += Bind(this, &CPollutionManager::RefreshPollution);
    cityManager->OnCityLoaded += Bind(this, &CPollutionManager::RefreshPollution);
    gameModeManager->OnGameModeChange += Bind(this, &CPollutionManager::OnGameModeChange);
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
