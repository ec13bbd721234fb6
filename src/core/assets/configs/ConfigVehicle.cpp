/*
 * Derives a vehicle's scene and bundle links, and looks up a rarity's name.
 */
#include "core/assets/configs/ConfigVehicle.h"

#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/scenes/ConfigScene.h"
#include "engine/localisation/TranslationLibrary.h"

namespace tramvik {

ESceneId CConfigVehicle::GetVehicleLiveScene() const {
    // The transport type is not stored here but read from the static configuration under the same
    // id.
    return CConfigScene::OfVehicles(CConfigStatic::Vehicles().GetTransportType(Id));
}

std::vector<SBundleLink> CConfigVehicle::GetBundleLinks() const {
    // Works on a copy, so vehicleMaterials stays as it is; two materials give 2 + 4 = 6 links.
    std::vector<SBundleLink> links = vehicleMaterials;
    links.insert(links.end(), {inGameModel, menuModel, crateOpeningModel, vehicleImageLink});
    return links;
}

std::string CConfigRarity::RarityName() const {
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::RarityName, Id);
}

} // namespace tramvik
