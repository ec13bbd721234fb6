#include "traffic/stations/TrafficStations.h"

#include "game/assets/BundleManager.h"
#include "game/assets/Resources.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/depots/TrafficMaterial.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

void CTrafficStationBase::OnAttached() {
    curveSegment = Object().Get<CCurveSegmentBase>();
}

void CTrafficStationContractChalet::Init(CTrafficManager& traffic) {
    contractManager = traffic.PlayerDataFacade->Contracts;
}

CCurveSegmentBase& CTrafficStationContractChalet::DepartureSegment() const {
    const bool isLineComplete = std::ranges::all_of(
        requiredContracts, [&](EStoryContract story) { return contractManager->IsStoryContractFinished(story); });
    return isLineComplete ? *secondaryDepartureSegment : CTrafficStationContract::DepartureSegment();
}

void CTrafficStationMaterial::OnVehicleArrived(CTrafficVehicleBase& vehicle) {
    StartRoutine(ProcessVehicleMaterials(vehicle));
}

Routine CTrafficStationMaterial::ProcessVehicleMaterials(Ref<CTrafficVehicleBase> vehicle) {
    const std::vector<CTrafficMaterialHolder*> holders =
        vehicle->TrafficManager->GetMaterialHolders(*vehicle, material);
    for (size_t slot = 0; slot < std::min(holders.size(), ParticleSlots); ++slot) {
        if (!vehicle->IsCulled) {
            Pour(slot, holders[slot]->GetTransform().Position());
        }
        co_await WaitSeconds(SecondsPerHolder);
        if (!vehicle || !vehicle->IsActive() || vehicle->VehicleData->DestinationStation.Get() != this) {
            co_return;
        }
        vehicle->TrafficManager->SetVehicleMaterial(*vehicle, material);
    }
}

void CTrafficStationMaterial::Pour(size_t slot, Vec3 target) {
    while (materialParticles.size() <= slot) {
        const SBundleLink& link = CResources::Instance().Materials[material].materialParticle;
        materialParticles.emplace_back(
            CBundleLinkExtensions::LoadItemFromBundleManager<ParticleSystem>(link).Instantiate(Object()));
    }
    materialParticles[slot]->GetTransform().SetPosition(target + positionOffset);
    materialParticles[slot]->Play();
}

void CTrafficStationMaterial::Release() {
    StopAllRoutines();
    for (const auto& particles : materialParticles) {
        particles->Stop();
    }
}

} // namespace tramvik
