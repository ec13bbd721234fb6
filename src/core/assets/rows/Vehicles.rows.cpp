#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "art/vehicles/VehicleModels.h"
#include "city/live/VehicleModelController.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "core/assets/rows/ConfigAuthor.h"
#include "platform/canvas/Shape.h"
#include "platform/render/Material.h"
#include "platform/render/Sprite.h"
#include "platform/scene/GameObject.h"
#include "traffic/components/TrafficVehicleComponent.h"
#include "traffic/vehicles/TrafficVehicleBase.h"

namespace tramvik {

namespace {

/// The longest side of every vehicle in the live view and the crate scene.
constexpr float MenuModelLength = 10;
/// Makes a lorry one cell long.
constexpr float VehicleCityScale = 0.14f;
constexpr int WagonPoolSize = 6;
constexpr int TrailerPoolSize = 2;

ETrafficVehicleType TrafficTypeOf(const CConfigStaticVehicleItem& row) {
    switch (row.Type) {
    case ETransportType::Sea:
        return ETrafficVehicleType::Ship;
    case ETransportType::Rail:
        return ETrafficVehicleType::Train;
    case ETransportType::Air:
        return VehicleModels::LookOf(row.VehicleId).IsHelicopter() ? ETrafficVehicleType::Helicopter
                                                                   : ETrafficVehicleType::Plane;
    default:
        return ETrafficVehicleType::Truck;
    }
}

/// Each kind of vehicle is filmed from the sides that flatter it, in one of two cuts.
std::vector<EVehicleShowcaseAnimation> ShowcaseShotsOf(const CConfigStaticVehicleItem& row) {
    using enum EVehicleShowcaseAnimation;
    using Shots = std::vector<EVehicleShowcaseAnimation>;
    const bool isFirstCut = ToUnderlying(row.VehicleId) % 2 == 0;
    switch (row.Type) {
    case ETransportType::Sea:
        return isFirstCut ? Shots{RightView_Zoom, TopView, Rotation}
                          : Shots{LeftView_Small, Front_TopToBottom, Rotation2};
    case ETransportType::Rail:
        return isFirstCut ? Shots{Front_LeftToRight_Small, LeftView_Small, ZoomIn}
                          : Shots{LeftView_Zoom, TopView_Small, RightView_Small};
    case ETransportType::Air:
        return isFirstCut ? Shots{Front_TopToBottom, LeftView, Rotation2} : Shots{ZoomIn, TopView, Rotation};
    default:
        return isFirstCut ? Shots{ZoomIn, TopView, Rotation} : Shots{Front_LeftToRight, RightView, Rotation2};
    }
}

SpritePtr FlagSprite(Color color, Corners corners, Vec2 size) {
    return MakeSprite({.corners = corners, .top = theme::Lighter(color, 0.2f), .bottom = color}, size);
}

} // namespace

void CConfigAuthor::WriteVehicles() {
    const SBundleLink material = Link("VehicleMaterial", [] { return Material::Default(); });
    for (const CConfigStaticVehicleItem& row : CConfigStatic::Vehicles().GetAllVehicleItems()) {
        const EVehicleId id = row.VehicleId;
        const std::string name = "Vehicle_" + EnumName(id);
        auto& vehicle = Add<CConfigVehicle>(id);
        vehicle.vehicleName = VehicleModels::LookOf(id).name;
        vehicle.vehicleImageLink = Image(name, EImageSize::L_or_Xl, [id] { return Pictures::Of(id); });
        vehicle.trafficType = TrafficTypeOf(row);
        vehicle.vehicleMaterials = {material};
        vehicle.showcaseAnimations = ShowcaseShotsOf(row);
        vehicle.cityScale = VehicleCityScale;
        vehicle.inGameModel = Model(name + "_Traffic", [id, type = vehicle.trafficType](GameObject& root) {
            CTrafficVehicleBase::Build(root, id, type);
        });
        vehicle.menuModel = Model(
            name + "_Menu", [id](GameObject& root) { CVehicleModelController::Build(root, id, MenuModelLength); });
        vehicle.crateOpeningModel = vehicle.menuModel;
    }
    for (const auto id : {ETransportType::Sea, ETransportType::Air, ETransportType::Rail, ETransportType::Road}) {
        Add<CConfigTransportType>(id).vehicleIconLink =
            Image("Transport_" + EnumName(id), EImageSize::Xs, [id] { return Pictures::Of(id); });
    }
}

void CConfigAuthor::WriteRarities() {
    for (const auto id : {ERarity::Common, ERarity::Uncommon, ERarity::Rare, ERarity::Epic, ERarity::Legendary}) {
        const Color color = theme::RarityColor(id);
        auto& rarity = Add<CConfigRarity>(id);
        rarity.rarityColor = color;
        rarity.rarityGlowColor = theme::Lighter(color, 0.45f);
        rarity.rarityColorCrateOpeningPedestal = theme::Lighter(color, 0.15f);
        rarity.rarityColorSkyBox = color.Shaded(0.45f);
        rarity.rarityContractFlag = Link("VerticalFlag_" + EnumName(id), [color] {
            return FlagSprite(color, Corners::Bottom(theme::InsetCorner), {36, 56});
        });
        rarity.rarityRewardFlag = Link("HorizontalFlag_" + EnumName(id),
                                       [color] { return FlagSprite(color, theme::InsetCorner, {200, 44}); });
    }
}

void CConfigAuthor::WriteTraffic() {
    for (const ETrafficComponentType id : IdsOf<ETrafficComponentType>()) {
        const bool isWagon = id < ETrafficComponentType::Truck_Empty;
        auto& component = Add<CConfigTrafficComponent>(id);
        component.size = isWagon ? WagonPoolSize : TrailerPoolSize;
        component.component =
            Model(EnumName(id), [id](GameObject& root) { CTrafficVehicleComponent::Build(root, id); });
    }
    for (const auto& [id, density] : {std::pair{ETrafficEnviroType::Bus, 15},
                                      {ETrafficEnviroType::Van, 35},
                                      {ETrafficEnviroType::Sedan, 100},
                                      {ETrafficEnviroType::DeliveryGuy, 20}}) {
        auto& ambient = Add<CConfigTrafficEnviro>(id);
        ambient.trafficType = ETrafficVehicleType::Truck;
        ambient.density = density;
        ambient.vehicle =
            Model("Ambient_" + EnumName(id), [id](GameObject& root) { CTrafficVehicleBase::BuildAmbient(root, id); });
    }
}

} // namespace tramvik
