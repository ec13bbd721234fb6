#pragma once

#include "core/assets/configs/ImageData.h"
#include "core/assets/ids/CurrencySpritePlacement.h"
#include "core/assets/ids/TrafficVehicleType.h"
#include "engine/config/Config.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

/// The evolution items that merge into one another.
TRAMVIK_ENUM(EEvolutionGroup, int, None = 0, PlaneEngine = 1, ShipPropeller = 2, TrainAxle = 3, TruckWheel = 4)

/// A material's icons, and how it looks as cargo.
struct CConfigMaterial final : CConfig<EMaterialId>, IIHaveBundleLinks {
    struct CTrafficData {
        ETrafficVehicleType Type = ETrafficVehicleType::None;
        /// A template of the cargo.
        SBundleLink Material;
    };

    std::string LocalizedName() const;
    SpritePtr GetImage(EImageSize size) const { return CImageData::GetImageFromBundleLink(materialImage, size); }
    /// Null when that kind of vehicle shows no cargo.
    const CTrafficData* GetTrafficMaterial(ETrafficVehicleType type) const;
    std::vector<SBundleLink> GetBundleLinks() const override;

    EEvolutionGroup evolutionGroup = EEvolutionGroup::None;
    std::vector<CImageData> materialImage;
    std::vector<CImageData> nameTagImage;
    std::vector<CTrafficData> trafficMaterials;
    SBundleLink materialParticle;
};

struct SSpriteWithPlacements {
    std::vector<ECurrencySpritePlacement> placements;
    SBundleLink sprite;
};

/// A currency's pictures.
struct CConfigCurrency final : CConfig<ECurrency>, IIHaveBundleLinks {
    std::string LocalizedName() const;
    /// Null, with an error, for a placement that it has no picture for.
    SpritePtr GetSpriteForPlacement(ECurrencySpritePlacement placement) const;
    /// An amount of it, and a single piece. Both throw for `EImageSize::None`.
    SpritePtr GetSprite(EImageSize size) const;
    SpritePtr GetUnitSprite(EImageSize size) const;
    std::vector<SBundleLink> GetBundleLinks() const override;

    std::vector<SSpriteWithPlacements> spritesWithPlacements;
};

/// A crate's icon, and its template for the crate-opening scene.
struct CConfigCrate final : CConfig<ERewardId>, IIHaveBundleLinks {
    std::string Name() const;
    /// None for a crate that can hold several.
    ERarity OnlyRarity() const;
    SpritePtr CrateIcon() const { return LoadSprite(crateIconLink); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {crateIconLink, crateOpeningPrefab}; }

    SBundleLink crateIconLink;
    /// Of all that it can hold.
    ERarity rarity = ERarity::None;
    SBundleLink crateOpeningPrefab;
};

} // namespace tramvik
