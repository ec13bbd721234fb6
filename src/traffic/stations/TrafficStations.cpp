#include "traffic/stations/TrafficStations.h"

#include "game/assets/BundleManager.h"
#include "game/assets/Resources.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "traffic/depots/TrafficMaterial.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

constexpr Vec3 PouringOffset{0, 3, 0};

} // namespace

void CTrafficStationBase::OnAttached() {
    curveSegment = Object().Get<CCurveSegmentBase>();
}

void CTrafficStationMaterial::OnVehicleArrived(CTrafficVehicleBase& vehicle) {
    StartRoutine(ProcessVehicleMaterials(vehicle));
}

Routine CTrafficStationMaterial::ProcessVehicleMaterials(Ref<CTrafficVehicleBase> vehicle) {
    const auto run = vehicle->VehicleData;
    std::vector<Vec3> targets;
    for (const CTrafficMaterialHolder* holder : vehicle->TrafficManager->GetMaterialHolders(*vehicle, run->Material)) {
        targets.push_back(holder->GetTransform().Position());
    }
    for (size_t slot = 0; slot < std::min(targets.size(), ParticleSlots); ++slot) {
        if (!vehicle->IsCulled) {
            Pour(slot, targets[slot]);
        }
        co_await WaitSeconds(SecondsPerHolder);
        if (!vehicle || !vehicle->IsActive() || vehicle->VehicleData != run) {
            co_return;
        }
        vehicle->TrafficManager->SetVehicleMaterial(*vehicle, run->Material);
    }
}

void CTrafficStationMaterial::Pour(size_t slot, Vec3 target) {
    while (materialParticles.size() <= slot) {
        const SBundleLink& link = CResources::Instance().Materials[material].materialParticle;
        materialParticles.emplace_back(
            CBundleLinkExtensions::LoadItemFromBundleManager<ParticleSystem>(link).Instantiate(Object()));
    }
    materialParticles[slot]->GetTransform().SetPosition(target + PouringOffset);
    materialParticles[slot]->Play();
}

void CTrafficStationMaterial::Release() {
    StopAllRoutines();
    for (const auto& particles : materialParticles) {
        particles->Stop();
    }
}

} // namespace tramvik
