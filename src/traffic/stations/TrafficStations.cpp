/*
 * Holds the station behaviour that needs more than stored values: finding the arrival segment,
 * choosing the chalet's way out and loading raw material over time. Loading starts when a vehicle
 * arrives, advances in Update while the station is enabled, and ends when the holders run out, the
 * vehicle goes elsewhere or the station is released.
 */
#include "traffic/stations/TrafficStations.h"

#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Resources.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Time.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "traffic/depots/TrafficMaterial.h"
#include "traffic/manager/TrafficManager.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

// The segment's length is the base for the stop distance, so neither can be asked for before the
// station is attached.
void CTrafficStationBase::OnAttached() {
    curveSegment = Object().Get<CCurveSegmentBase>();
}

void CTrafficStationContractChalet::Init(CTrafficManager& traffic) {
    contractManager = traffic.PlayerDataFacade->Contracts;
}

// Evaluated on each call, so a contract finished meanwhile counts from the next departure on. Init
// has to come first, as it supplies the contract manager. An empty list of contracts counts as
// complete.
CCurveSegmentBase& CTrafficStationContractChalet::DepartureSegment() const {
    const bool isLineComplete = std::ranges::all_of(
        requiredContracts, [&](EStoryContract story) { return contractManager->IsStoryContractFinished(story); });
    return isLineComplete ? *secondaryDepartureSegment : CTrafficStationContract::DepartureSegment();
}

// The first holder is poured at once. A vehicle without a fitting holder is never queued.
void CTrafficStationMaterial::OnVehicleArrived(CTrafficVehicleBase& vehicle) {
    if (Pour(vehicle, 0)) {
        loadings.push_back({vehicle});
        SetEnabled(true);
    }
}

void CTrafficStationMaterial::Update() {
    for (SLoading& loading : loadings) {
        if (!ProcessVehicleMaterials(loading)) {
            loading.vehicle.Reset();
        }
    }
    // Finished entries are only emptied in the loop above and removed here, so the list does not
    // shift while it is being walked.
    std::erase_if(loadings, [](const SLoading& loading) { return !loading.vehicle; });
    SetEnabled(!loadings.empty());
}

// With three holders, pours start at 0, 0.5 and 1 second, and the loading ends at 1.5 when slot 3
// does not exist.
bool CTrafficStationMaterial::ProcessVehicleMaterials(SLoading& loading) {
    CTrafficVehicleBase* vehicle = loading.vehicle.Get();
    if (!vehicle || !vehicle->IsActive() || vehicle->VehicleData->DestinationStation.Get() != this) {
        return false;
    }
    loading.secondsLeft -= Time::Delta();
    if (loading.secondsLeft > 0) {
        return true;
    }
    vehicle->TrafficManager->SetVehicleMaterial(*vehicle, material);
    // Adding instead of resetting keeps the overshoot: a timer at -0.1 goes on with 0.4, so slow
    // frames do not stretch the loading.
    loading.secondsLeft += SecondsPerHolder;
    return Pour(*vehicle, ++loading.slot);
}

bool CTrafficStationMaterial::Pour(const CTrafficVehicleBase& vehicle, size_t slot) {
    const auto holders = vehicle.TrafficManager->GetMaterialHolders(vehicle, material);
    if (slot >= std::min(holders.size(), ParticleSlots)) {
        return false;
    }
    // A culled vehicle still uses up its slots and time, just without particles.
    if (vehicle.IsCulled) {
        return true;
    }
    // Effects are created when a slot is first needed and then kept. They belong to the station,
    // so vehicles loading at the same time share the effect of a slot.
    while (materialParticles.size() <= slot) {
        const SBundleLink& link = CResources::Instance().Materials[material].materialParticle;
        materialParticles.emplace_back(
            CBundleLinkExtensions::LoadItemFromBundleManager<ParticleSystem>(link).Instantiate(Object()));
    }
    materialParticles[slot]->GetTransform().SetPosition(holders[slot]->GetTransform().Position() + positionOffset);
    materialParticles[slot]->Play(ParticleScope::Alone);
    return true;
}

void CTrafficStationMaterial::Release() {
    loadings.clear();
    for (const auto& particles : materialParticles) {
        particles->Stop();
    }
}

} // namespace tramvik
