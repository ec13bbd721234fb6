/*
 * Holds the look of vehicles, rarities and transport types: links to pictures and models, colours,
 * and a vehicle's scale for each setting. Sprites load when a getter is called, while models and
 * materials are exposed as plain links. The live scene is not stored but worked out from the
 * vehicle's transport type.
 */
#pragma once

#include "core/assets/configs/ImageData.h"
#include "core/assets/ids/TrafficVehicleType.h"
#include "core/assets/ids/VehicleShowcaseAnimation.h"
#include "core/scenes/SceneId.h"
#include "engine/config/Config.h"
#include "platform/base/Color.h"
#include "platform/base/Vector.h"
#include "protocol/ids/Rarity.h"
#include "protocol/ids/TransportType.h"
#include "protocol/ids/VehicleId.h"

namespace tramvik {

/// A vehicle's name, picture and models, and the scale at which each scene shows it.
struct CConfigVehicle final : CConfig<EVehicleId>, IIHaveBundleLinks {
    SpritePtr VehicleImage() const { return LoadSprite(vehicleImageLink); }
    ESceneId GetVehicleLiveScene() const;
    std::vector<SBundleLink> GetBundleLinks() const override;

    SBundleLink vehicleImageLink;
    std::string vehicleName;
    ETrafficVehicleType trafficType = ETrafficVehicleType::None;
    /// Templates.
    SBundleLink inGameModel;
    SBundleLink menuModel;
    SBundleLink crateOpeningModel;
    // May be empty; GetBundleLinks puts these ahead of the models.
    std::vector<SBundleLink> vehicleMaterials;
    // The scales default to 1 and the offset to 0, so a vehicle needs values only where it
    // differs.
    float cityScale = 1;
    float vehicleLiveScale = 1;
    float crateOpeningScale = 1;
    float podiumScale = 1;
    float podiumYOffset = 0;
    // A new vehicle starts with these three in this order, so the list is not empty by default.
    std::vector<EVehicleShowcaseAnimation> showcaseAnimations{
        EVehicleShowcaseAnimation::ZoomIn, EVehicleShowcaseAnimation::TopView, EVehicleShowcaseAnimation::Rotation};
    Vec3 vehicleLiveRotation{0};
};

/// A rarity's colours and flags.
struct CConfigRarity final : CConfig<ERarity>, IIHaveBundleLinks {
    std::string RarityName() const;
    Color RarityColorCrateOpening() const { return rarityColorCrateOpeningPedestal; }
    // The vertical flag is the contract one and the horizontal flag the reward one: the fields are
    // named by use, the getters by shape.
    SpritePtr RarityVerticalFlag() const { return LoadSprite(rarityContractFlag); }
    SpritePtr RarityHorizontalFlag() const { return LoadSprite(rarityRewardFlag); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {rarityContractFlag, rarityRewardFlag}; }

    Color rarityColor;
    Color rarityGlowColor;
    Color rarityColorCrateOpeningPedestal;
    Color rarityColorSkyBox;
    SBundleLink rarityContractFlag;
    SBundleLink rarityRewardFlag;
};

struct CConfigTransportType final : CConfig<ETransportType>, IIHaveBundleLinks {
    SpritePtr VehicleIcon() const { return LoadSprite(vehicleIconLink); }
    std::vector<SBundleLink> GetBundleLinks() const override { return {vehicleIconLink}; }

    SBundleLink vehicleIconLink;
};

} // namespace tramvik
