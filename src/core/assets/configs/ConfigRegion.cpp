/*
 * Supplies a region's translated name and its four picture links, and tells whether a continent
 * includes a region.
 */
#include "core/assets/configs/ConfigRegion.h"

#include "engine/localisation/TranslationLibrary.h"

namespace tramvik {

std::string CConfigRegion::LocalizedName() const {
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::RegionName, Id);
}

std::vector<SBundleLink> CConfigRegion::GetBundleLinks() const {
    return {regionImageLink, nameTagBackgroundLink, storyProgressionImage, continentsMenuImage};
}

bool CConfigContinent::HaveRegion(ERegion region) const {
    // Compares ids, not pointers. Entries are dereferenced and so must not be null; an empty list
    // gives false.
    return std::ranges::any_of(regions, [region](const CConfigRegion* config) { return config->Id == region; });
}

} // namespace tramvik
