#include "traffic/components/TrafficComponentManager.h"

#include "art/vehicles/VehicleModels.h"
#include "core/assets/BundleLinkExtensions.h"
#include "core/assets/Resources.h"
#include "engine/logging/Debug.h"
#include "platform/scene/GameObject.h"
#include "traffic/components/TrafficVehicleComponent.h"

namespace tramvik {

CTrafficComponentManager::CTrafficComponentManager(ETrafficVehicleType vehicleType, GameObject& parent)
    : type(vehicleType), holder(parent) {}

ETrafficComponentType CTrafficComponentManager::GetComponentType(int trafficId,
                                                                 ETrafficMaterialType materialType) const {
    const bool isTrain = type == ETrafficVehicleType::Train;
    if (materialType == ETrafficMaterialType::None || (!isTrain && type != ETrafficVehicleType::Truck)) {
        return ETrafficComponentType::None;
    }
    const auto flatBed = isTrain ? ETrafficComponentType::Train_Empty : ETrafficComponentType::Truck_Empty;
    const int tray = materialType == ETrafficMaterialType::Bulk ? 1 + trafficId % VehicleModels::TrayCount : 0;
    return static_cast<ETrafficComponentType>(ToUnderlying(flatBed) + tray);
}

void CTrafficComponentManager::GetComponents(ETrafficComponentType componentType, int count, Components& lent) {
    lent.clear();
    if (componentType == ETrafficComponentType::None) {
        return;
    }
    const CConfigTrafficComponent* config = CResources::Instance().TrafficComponents.GetConfig(componentType, false);
    if (!config) {
        CDebug::LogError(Format("There is no traffic component {0}", componentType));
        return;
    }
    auto& pool = components[componentType];
    while (pool.Size() < count || std::ssize(pool.Items()) < config->size) {
        auto& component = CBundleLinkExtensions::LoadItemFromBundleManager<CTrafficVehicleComponent>(config->component)
                              .Instantiate(*holder);
        component.Init();
        pool.Add(component);
    }
    while (std::ssize(lent) < count) {
        lent.emplace_back(pool.Dequeue());
    }
}

void CTrafficComponentManager::ReturnComponents(const Components& lent) {
    for (const auto& component : lent) {
        component->Release();
        components.At(component->type).Enqueue(*component);
    }
}

} // namespace tramvik
