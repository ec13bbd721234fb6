#include "core/assets/configs/ConfigVehicle.h"

#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "engine/localisation/TranslationLibrary.h"

namespace tramvik {

ESceneId CConfigVehicle::GetVehicleLiveScene() const {
    switch (CConfigStatic::Vehicles().GetTransportType(Id)) {
    case ETransportType::Sea:
        return ESceneId::VehicleLiveSea;
    case ETransportType::Air:
        return ESceneId::VehicleLiveAir;
    case ETransportType::Rail:
        return ESceneId::VehicleLiveRails;
    case ETransportType::Road:
        return ESceneId::VehicleLiveRoad;
    default:
        return ESceneId::None;
    }
}

std::vector<SBundleLink> CConfigVehicle::GetBundleLinks() const {
    std::vector<SBundleLink> links = vehicleMaterials;
    links.insert(links.end(), {inGameModel, menuModel, crateOpeningModel, vehicleImageLink});
    return links;
}

std::string CConfigRarity::RarityName() const {
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::RarityName, Id);
}

} // namespace tramvik
