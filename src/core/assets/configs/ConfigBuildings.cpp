/*
 * Answers what a building's configuration does not store itself: names come from the translation
 * library, and size and highest variant from the static configuration, all looked up by the row's
 * Id. Names are fetched anew on each call.
 */
#include "core/assets/configs/ConfigBuildings.h"

#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"
#include "engine/localisation/TranslationLibrary.h"

namespace tramvik {

std::string CConfigCityBuilding::BuildingName() const {
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::CityBuildingName, Id);
}

SInt2 CConfigCityBuilding::Size() const {
    return CConfigStatic::CityBuildings().RequireBuilding(Id).Size;
}

ECityBuildingVariant CConfigCityBuilding::MaxBuildingVariant() const {
    return CConfigStatic::CityBuildings().RequireBuilding(Id).MaxVariant;
}

std::vector<SBundleLink> CConfigCityBuilding::GetBundleLinks() const {
    // Gathers the links of the size-dependent images and the four single ones. A new link field
    // must be added here too, or the list will lack it.
    std::vector<SBundleLink> links;
    AddImageLinks(links, buildingImages);
    AddAssignedLinks(
        links, {popUpOfferImageLink, upgradeBuildingImageLink, upgradeRequirementIconLink, finalBuildingUpgradeLink});
    return links;
}

std::string CConfigWorldBuilding::LocalizedName() const {
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::WorldBuildingName, Id);
}

std::string CConfigFactory::LocalizedName() const {
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::FactoryName, Id);
}

} // namespace tramvik
