/*
 * Fills the configs of vehicles, transport types, rarities and traffic with names, colours,
 * pictures and models. Vehicles follow the rows of the static config, traffic components follow
 * their enum, and the other groups are listed by hand. Pictures and models are given as a name
 * with a builder, and the builders capture ids and colours by value so that they do not refer to
 * loop variables.
 */
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "art/pictures/Pictures.h"
#include "art/theme/Theme.h"
#include "art/vehicles/VehicleModels.h"
#include "city/live/VehicleModelController.h"
#include "config/ConfigStatic.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "game/assets/Looks.h"
#include "game/assets/rows/ConfigAuthor.h"
#include "platform/canvas/Shape.h"
#include "platform/render/Material.h"
#include "platform/render/Sprite.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

/// The longest side of every vehicle in the live view and the crate scene.
constexpr float MenuModelLength = 10;
/// Makes a lorry one cell long.
constexpr float VehicleCityScale = 0.14f;
// Becomes the `size` of a wagon's component; trailers take the constant below.
constexpr int WagonPoolSize = 6;
constexpr int TrailerPoolSize = 2;

// Static rows have one type for aircraft, so the vehicle's look decides between helicopter and
// plane.
ETrafficVehicleType TrafficTypeOf(const CConfigStaticVehicleItem& row) {
    switch (row.Type) {
    case ETransportType::Sea:
        return ETrafficVehicleType::Ship;
    case ETransportType::Rail:
        return ETrafficVehicleType::Train;
    case ETransportType::Air:
        return VehicleModels::LookOf(row.VehicleId).IsHelicopter() ? ETrafficVehicleType::Helicopter
                                                                   : ETrafficVehicleType::Plane;
    // Road vehicles land here, as would a transport type added later without a case.
    default:
        return ETrafficVehicleType::Truck;
    }
}

MeshPtr AmbientVehicleMesh(ETrafficEnviroType type) {
    // A sedan is assembled from the prop car; the other types go through the vehicle generator
    // with no vehicle id.
    if (type == ETrafficEnviroType::Sedan) {
        MeshBuilder mesh;
        props::Car(mesh, {}, 4.2f, Paint::Body(palette::White));
        return mesh.Build();
    }
    // Whatever is neither bus nor van, such as `DeliveryGuy`, becomes a vintage vehicle. Apart
    // from the bus, they carry a box.
    const VehicleFamily family = type == ETrafficEnviroType::Bus   ? VehicleFamily::Bus
                                 : type == ETrafficEnviroType::Van ? VehicleFamily::CabOver
                                                                   : VehicleFamily::Vintage;
    const Load load = type == ETrafficEnviroType::Bus ? Load::None : Load::Box;
    return VehicleModels::Generate({EVehicleId::None, family, palette::White, load, {}}, 0).whole;
}

// Runs from a lighter tone at the top to the plain colour at the bottom.
SpritePtr FlagSprite(Color color, Corners corners, Vec2 size) {
    return MakeSprite({.corners = corners, .top = theme::Lighter(color, 0.2f), .bottom = color}, size);
}

} // namespace

void CConfigAuthor::WriteVehicles() {
    // Made once before the loop, so the vehicles share one material link.
    const SBundleLink material = Link("VehicleMaterial", [] { return Material::Default(); });
    for (const CConfigStaticVehicleItem& row : CConfigStatic::Vehicles().GetAllVehicleItems()) {
        const EVehicleId id = row.VehicleId;
        // The picture takes this name as it is; the models add `_Traffic` and `_Menu`, so the
        // three do not collide.
        const std::string name = "Vehicle_" + EnumName(id);
        auto& vehicle = Add<CConfigVehicle>(id);
        vehicle.vehicleName = VehicleModels::LookOf(id).name;
        vehicle.vehicleImageLink = Image(name, EImageSize::L_or_Xl, [id] { return Pictures::Of(id); });
        vehicle.trafficType = TrafficTypeOf(row);
        vehicle.vehicleMaterials = {material};
        vehicle.cityScale = VehicleCityScale;
        // TODO(CTrafficVehicle): build the traffic vehicle here instead of its bare model.
        vehicle.inGameModel = Model(name + "_Traffic", [id](GameObject& root) { AddModel(root, id); });
        vehicle.menuModel = Model(
            name + "_Menu", [id](GameObject& root) { CVehicleModelController::Build(root, id, MenuModelLength); });
        // Must follow the line above, as it takes over the link just stored there; both scenes
        // then show one model.
        vehicle.crateOpeningModel = vehicle.menuModel;
    }
    // Written out by hand: a new transport type gets no icon until it is added here.
    for (const auto id : {ETransportType::Sea, ETransportType::Air, ETransportType::Rail, ETransportType::Road}) {
        Add<CConfigTransportType>(id).vehicleIconLink =
            Image("Transport_" + EnumName(id), EImageSize::Xs, [id] { return Pictures::Of(id); });
    }
}

void CConfigAuthor::WriteRarities() {
    for (const auto id : {ERarity::Common, ERarity::Uncommon, ERarity::Rare, ERarity::Epic, ERarity::Legendary}) {
        // The other colours and both flags derive from this one, so changing the theme's colour
        // restyles the whole rarity.
        const Color color = theme::RarityColor(id);
        auto& rarity = Add<CConfigRarity>(id);
        rarity.rarityColor = color;
        rarity.rarityGlowColor = theme::Lighter(color, 0.45f);
        rarity.rarityColorCrateOpeningPedestal = theme::Lighter(color, 0.15f);
        rarity.rarityColorSkyBox = color.Shaded(0.45f);
        // The tall flag has the inset corner at its bottom only, while the wide one below passes
        // it without that limit.
        rarity.rarityContractFlag = Link("VerticalFlag_" + EnumName(id), [color] {
            return FlagSprite(color, Corners::Bottom(theme::InsetCorner), {36, 56});
        });
        rarity.rarityRewardFlag = Link("HorizontalFlag_" + EnumName(id),
                                       [color] { return FlagSprite(color, theme::InsetCorner, {200, 44}); });
    }
}

// TODO(CTrafficVehicle): build wagons, trailers and ambient vehicles here instead of their bare models.
void CConfigAuthor::WriteTraffic() {
    for (const ETrafficComponentType id : IdsOf<ETrafficComponentType>()) {
        // Relies on the enum's order: wagons are declared before `Truck_Empty`, trailers from it
        // on. A wagon added after it would be built as a trailer.
        const bool isWagon = id < ETrafficComponentType::Truck_Empty;
        const auto flatBed = isWagon ? ETrafficComponentType::Train_Empty : ETrafficComponentType::Truck_Empty;
        // Distance from the empty type of the same group: `Truck_Empty` gives 0 and the trailer
        // declared next gives 1. The enum must therefore follow the tray numbering of `Wagon` and
        // `Trailer`, and `Train_Empty` must come first, or a tray would be negative.
        const int tray = ToUnderlying(id) - ToUnderlying(flatBed);
        auto& component = Add<CConfigTrafficComponent>(id);
        component.size = isWagon ? WagonPoolSize : TrailerPoolSize;
        component.component = Model(EnumName(id), [isWagon, tray](GameObject& root) {
            AddModel(root, (isWagon ? VehicleModels::Wagon(tray) : VehicleModels::Trailer(tray)).whole);
        });
    }
    // The first entry names `std::pair` so that the list's element type can be deduced; the bare
    // braces after it have no type of their own.
    for (const auto& [id, density] : {std::pair{ETrafficEnviroType::Bus, 15},
                                      {ETrafficEnviroType::Van, 35},
                                      {ETrafficEnviroType::Sedan, 100},
                                      {ETrafficEnviroType::DeliveryGuy, 20}}) {
        auto& ambient = Add<CConfigTrafficEnviro>(id);
        // The same for the four ambient types, whatever their model.
        ambient.trafficType = ETrafficVehicleType::Truck;
        ambient.density = density;
        ambient.vehicle =
            Model("Ambient_" + EnumName(id), [id](GameObject& root) { AddModel(root, AmbientVehicleMesh(id)); });
    }
}

} // namespace tramvik
