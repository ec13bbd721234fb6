/*
 * Looks up names, pictures and cargo templates for materials, currencies and crates. A currency
 * sprite asked for by size is first turned into a placement, then searched for among the placement
 * entries, so both routes end in GetSpriteForPlacement. A size that has no placement throws,
 * whereas a placement without a picture is logged and gives null.
 */
#include "core/assets/configs/ConfigGoods.h"

#include "engine/localisation/TranslationLibrary.h"
#include "engine/logging/Debug.h"
#include "platform/base/Exception.h"
#include "platform/base/Lists.h"

#include <bit>

namespace tramvik {

namespace {

/// `smallest` is followed by the two other sizes among the placements.
ECurrencySpritePlacement PlacementOfSize(ECurrencySpritePlacement smallest, EImageSize size) {
    // Xs, S_or_M and L_or_Xl give steps 0, 1 and 2, so L_or_Xl from Generic_Xs lands two values
    // further on. The enum must keep each trio consecutive and in this order, or the cast picks
    // another placement.
    const int step = IndexOf(std::array{EImageSize::Xs, EImageSize::S_or_M, EImageSize::L_or_Xl}, size);
    if (step < 0) {
        throw Exception(Format("A currency has no sprite of size {0}", size));
    }
    return static_cast<ECurrencySpritePlacement>(ToUnderlying(smallest) + step);
}

} // namespace

std::string CConfigMaterial::LocalizedName() const {
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::MaterialName, Id);
}

const CConfigMaterial::CTrafficData* CConfigMaterial::GetTrafficMaterial(ETrafficVehicleType type) const {
    const auto found = std::ranges::find(trafficMaterials, type, &CTrafficData::Type);
    // Points into trafficMaterials, so the result must not be kept once that list changes.
    return found == trafficMaterials.end() ? nullptr : &*found;
}

std::vector<SBundleLink> CConfigMaterial::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    AddImageLinks(links, materialImage);
    AddImageLinks(links, nameTagImage);
    std::ranges::transform(trafficMaterials, std::back_inserter(links), &CTrafficData::Material);
    // Only the particle is tested; the images and cargo templates above go in even if unassigned.
    AddAssignedLinks(links, {materialParticle});
    return links;
}

std::string CConfigCurrency::LocalizedName() const {
    return CTranslationLibrary::GetTranslationText(ETranslationLibraryVariable::CurrencyName, Id);
}

SpritePtr CConfigCurrency::GetSpriteForPlacement(ECurrencySpritePlacement placement) const {
    for (const SSpriteWithPlacements& entry : spritesWithPlacements) {
        if (Contains(entry.placements, placement)) {
            return LoadSprite(entry.sprite);
        }
    }
    CDebug::LogError(Format("Currency {0} has no sprite for placement {1}", Id, placement));
    return nullptr;
}

SpritePtr CConfigCurrency::GetSprite(EImageSize size) const {
    return GetSpriteForPlacement(PlacementOfSize(ECurrencySpritePlacement::Generic_Xs, size));
}

SpritePtr CConfigCurrency::GetUnitSprite(EImageSize size) const {
    return GetSpriteForPlacement(PlacementOfSize(ECurrencySpritePlacement::GenericUnit_Xs, size));
}

std::vector<SBundleLink> CConfigCurrency::GetBundleLinks() const {
    std::vector<SBundleLink> links;
    std::ranges::transform(spritesWithPlacements, std::back_inserter(links), &SSpriteWithPlacements::sprite);
    return links;
}

std::string CConfigCrate::Name() const {
    return Tr(Format("Crate.{0}.Name", ToUnderlying(Id)));
}

ERarity CConfigCrate::OnlyRarity() const {
    // The field is a set of bits: 0b0100 has one and is returned, while 0b0110 has two and 0 has
    // none, so both give None.
    return std::has_single_bit(static_cast<unsigned>(rarity)) ? rarity : ERarity::None;
}

} // namespace tramvik
