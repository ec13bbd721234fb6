#include "traffic/manager/TrafficManagerData.h"

#include "config/ConfigStatic.h"
#include "config/story/ConfigStaticStoryContract.h"
#include "core/modes/GameMode.h"
#include "core/settings/SettingsDataVideo.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/effects/TrafficParticle.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/network/TrafficWorld.h"
#include "traffic/semaphores/TrafficSemaphoreIntersection.h"

namespace tramvik {

namespace {

struct SWorldDensity {
    ETrafficWorld world;
    float base;
    ERegion firstRegion;
    int regionCount;
};

constexpr SWorldDensity WorldDensities[] = {
    {ETrafficWorld::City, 0.1f, ERegion::Region1, 2},
    {ETrafficWorld::Continent1, 0.5f, ERegion::Region1, 3},
    {ETrafficWorld::Continent2, 0.2f, ERegion::Region4, 3},
    {ETrafficWorld::Continent3, 0.1f, ERegion::Region7, 3},
};

/// By quality setting.
constexpr int TrucksAtFullDensity[] = {0, 0, 7, 15, 20};

} // namespace

void CTrafficManagerData::ProcessTrafficWorld(const CTrafficWorld& world) {
    for (CCurveSegmentBase* segment : world.Curves) {
        segment->Init(CurveCount());
        const GameObject& object = segment->Object();
        curves.push_back({object.Find<CTrafficCurveModifier>(), object.Find<CTrafficParticleModifier>()});
    }
    for (CTrafficSemaphoreBase* semaphore : world.Semaphores) {
        auto* bridge = dynamic_cast<CTrafficSemaphoreBasculeBridge*>(semaphore);
        if (bridge && bridge->injectType != ETrafficInjectType::None) {
            injectComponents.Set(bridge->injectType, bridge);
        }
    }
}

float CTrafficManagerData::GetTrafficScale(EGameMode gameMode) {
    return gameMode == EGameMode::City ? CityScale : 1;
}

float CTrafficManagerData::GetCityScaleModifier(ETrafficVehicleType type) {
    using enum ETrafficVehicleType;
    return type == Ship ? 1.4f : type == Plane || type == Helicopter ? 1.2f : 1;
}

int CTrafficManagerData::GetTrafficDensity(EQualitySettings quality, ETrafficWorld world) const {
    return ToInt(GetWorldDensity(world) * static_cast<float>(TrucksAtFullDensity[ToUnderlying(quality)]));
}

float CTrafficManagerData::GetWorldDensity(ETrafficWorld world) const {
    const auto row = std::ranges::find(WorldDensities, world, &SWorldDensity::world);
    if (row == std::end(WorldDensities)) {
        return 1;
    }
    const auto isFinished = [&](const auto* story) {
        return manager.PlayerDataFacade->Contracts->IsStoryContractFinished(story->StoryContract);
    };
    float factor = row->base;
    for (int index = 0; index < row->regionCount; ++index) {
        const auto region = static_cast<ERegion>(ToUnderlying(row->firstRegion) + index);
        const auto stories = CConfigStatic::StoryContracts().GetContractsFromRegion(region);
        if (!stories.empty()) {
            const auto finished = static_cast<float>(std::ranges::count_if(stories, isFinished));
            factor = std::min(static_cast<float>(index + 1), factor + finished / static_cast<float>(stories.size()));
        }
    }
    return factor;
}

bool CTrafficManagerData::IsCurveEnabled(const CCurveSegmentBase& segment) const {
    const CTrafficCurveModifier* modifier = curves.at(segment.CurveId).curve.Get();
    return !modifier || modifier->RequiredContract == EStoryContract::None ||
           manager.PlayerDataFacade->Contracts->IsStoryContractFinished(modifier->RequiredContract);
}

ETrafficSpeedModifier CTrafficManagerData::GetSpeedModifier(const CCurveSegmentBase& segment) const {
    const CTrafficCurveModifier* modifier = curves.at(segment.CurveId).curve.Get();
    return modifier ? modifier->SpeedModifier : ETrafficSpeedModifier::None;
}

const CTrafficParticleModifier* CTrafficManagerData::GetParticleModifier(const CCurveSegmentBase& segment) const {
    return curves.at(segment.CurveId).particles.Get();
}

CTrafficSemaphoreBasculeBridge* CTrafficManagerData::GetInjectComponent(ETrafficInjectType type) const {
    return injectComponents.GetOr(type).Get();
}

} // namespace tramvik
