#pragma once

#include "core/assets/configs/ImageData.h"
#include "core/assets/ids/BuildingDetailTabId.h"
#include "core/assets/ids/NameTagBuildingState.h"
#include "core/assets/ids/RoadType.h"
#include "engine/config/Config.h"
#include "platform/base/Color.h"
#include "protocol/ids/CityBuildingVariant.h"
#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/WorldBuildingId.h"
#include "protocol/values/Int2.h"

namespace tramvik {

enum class ECityBuildingId : int;

/// The way that a model's front faces, in quarter turns.
TRAMVIK_ENUM(EBuildingDirection, int, South = 0, West = 1, North = 2, East = 3)

/// A city building's pictures, its showpiece model and the tabs of its menu.
struct CConfigCityBuilding final : CConfig<ECityBuildingId>, IIHaveBundleLinks {
    std::string BuildingName() const;
    SInt2 Size() const;
    ECityBuildingVariant MaxBuildingVariant() const;
    SpritePtr GetImage(EImageSize size) const { return CImageData::GetImageFromBundleLink(buildingImages, size); }
    SpritePtr UpgradeBuildingBaseImage() const { return LoadSprite(upgradeBuildingImageLink); }
    SpritePtr UpgradeRequirementIcon() const { return LoadSprite(upgradeRequirementIconLink); }
    std::vector<SBundleLink> GetBundleLinks() const override;

    std::vector<CImageData> buildingImages;
    SBundleLink popUpOfferImageLink;
    SBundleLink upgradeBuildingImageLink;
    SBundleLink upgradeRequirementIconLink;
    /// A template of the model at the top level.
    SBundleLink finalBuildingUpgradeLink;
    std::vector<EBuildingDetailTabId> buildingMenuTabs{EBuildingDetailTabId::Upgrade};
    EBuildingDetailTabId defaultDetailTab = EBuildingDetailTabId::Upgrade;
    EBuildingDirection buildingDirection = EBuildingDirection::South;
};

/// The pictures of a site on the world map that yields a material.
struct CConfigWorldBuilding final : CConfig<EWorldBuildingId>, IIHaveBundleLinks {
    std::string LocalizedName() const;
    std::vector<SBundleLink> GetBundleLinks() const override { return {environmentImage, finalRewardImage}; }

    SBundleLink nameTagIconLink;
    SBundleLink environmentImage;
    SBundleLink finalRewardImage;
};

/// A factory's model, icon and place in the industrial zone.
struct CConfigFactory final : CConfig<EFactoryBuildingId>, IIHaveBundleLinks {
    // clang-format off
    TRAMVIK_NESTED_ENUM(EFactorySlot, int,
        None = 0,
        NorthLeft = 1,
        NorthRight = 2,
        UpperMiddleLeft = 3,
        UpperMiddleRight = 4,
        LowerMiddleLeft = 5,
        LowerMiddleRight = 6,
        SouthLeft = 7,
        SouthRight = 8,
        BelowNorth = 20,
        BelowUpperMiddle = 21)
    // clang-format on

    std::string LocalizedName() const;
    SpritePtr FactoryIcon() const { return LoadSprite(factoryIconLink); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {inGameBuilding, factoryIconLink}; }

    SBundleLink inGameBuilding;
    EFactorySlot factorySlot = EFactorySlot::None;
    SBundleLink factoryIconLink;
};

struct CConfigRoad final : CConfig<ERoadType> {};

/// The sign over a city building that wants attention.
struct CConfigNameTagBuildingState final : CConfig<ENameTagBuildingState>, IIHaveBundleLinks {
    SpritePtr Icon() const { return LoadSprite(iconLink); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {iconLink}; }

    SBundleLink iconLink;
    Color outline;
};

} // namespace tramvik
