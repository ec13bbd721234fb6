#include "art/pictures/Pictures.h"

#include "art/buildings/BuildingModels.h"
#include "art/models/PackModels.h"
#include "art/models/Palette.h"
#include "art/pictures/IconLooks.h"
#include "art/theme/Theme.h"
#include "art/vehicles/VehicleModels.h"
#include "platform/render/SpriteAtlas.h"
#include "platform/text/Emoji.h"

#include <map>
#include <tuple>

namespace tramvik {
namespace {

constexpr int BuildingPictureSide = 320;
constexpr int ItemPictureSide = 160;

/// One cache for each type of key.
template <class Key> SpritePtr Remembered(Key key, FunctionRef<SpritePtr()> paint) {
    static std::map<Key, SpritePtr> sprites;
    SpritePtr& sprite = sprites[key];
    if (!sprite) {
        sprite = paint();
    }
    return sprite;
}

SpritePtr PictureOf(const IconLook& look) {
    if (look.vehicle != EVehicleId::None) {
        return Pictures::Of(look.vehicle);
    }
    if (look.item == Item::None) {
        return IconSprite(look.recipe);
    }
    return Remembered(&look, [&] {
        return Pictures::OfModel(*BuildItem(look.item, *look.recipe.tint), ItemPictureSide, ItemPictureSide, {-28, 22});
    });
}

SpritePtr LargeSprite(std::string_view portrait) {
    return IconSprite({.emoji = portrait, .large = true});
}

SpritePtr PaintBuilding(const BuildingModel& model) {
    return Pictures::OfModel(*model.mesh, BuildingPictureSide, BuildingPictureSide);
}

SpritePtr PaintFrame(const FrameLook& look) {
    constexpr int segments = 40;
    MeshBuilder mesh;
    const auto upright = mesh.Turned({}, {1, 0, 0}, -90);
    mesh.Around(segments, [&] { mesh.Taper({0, 0, 0.87f}, {0.165f, 0.1f, 0.26f}, {0.15f, 0.1f}, look.color); });
    mesh.Around(look.studs,
                [&] { mesh.Dome({0, 0.08f, 0.88f}, 0.13f, 0.14f, Color::Lerp(look.color, palette::White, 0.6f)); });
    return Pictures::OfModel(*mesh.Build(), 256, 256, {0, 0});
}

} // namespace

SpritePtr Pictures::Of(EMaterialId id) {
    return PictureOf(LookOf(id).icon);
}

SpritePtr Pictures::Of(ECurrency id) {
    return PictureOf(LookOf(id));
}

SpritePtr Pictures::Of(ERarity id) {
    return IconSprite({.emoji = "⭐", .tint = theme::RarityColor(id)});
}

SpritePtr Pictures::Of(ETransportType id) {
    return PictureOf(LookOf(id));
}

SpritePtr Pictures::Of(ERegion id) {
    return PictureOf(LookOf(id));
}

SpritePtr Pictures::Of(ELeague id) {
    return PictureOf(LookOf(id));
}

SpritePtr Pictures::Of(ECustomer id) {
    return IconSprite(LookOf(id).portrait);
}

SpritePtr Pictures::LargeOf(ECustomer id) {
    return LargeSprite(LookOf(id).portrait);
}

SpritePtr Pictures::LargeOf(EDispatcher id) {
    return LargeSprite(LookOf(id).portrait);
}

SpritePtr Pictures::Of(EDispatcher id) {
    return IconSprite(LookOf(id).portrait);
}

SpritePtr Pictures::Of(ECompanyIcon id) {
    return PictureOf(LookOf(id));
}

SpritePtr Pictures::Of(ECompanyIconFrame id) {
    return Remembered(id, [&] { return PaintFrame(LookOf(id)); });
}

SpritePtr Pictures::Of(EVehicleId id) {
    return Remembered(id, [&] {
        const bool flies = VehicleModels::LookOf(id).family >= VehicleFamily::Biplane;
        return OfModel(*VehicleModels::Of(id).whole, 384, 256, {-128, flies ? 24.0f : 16.0f});
    });
}

SpritePtr Pictures::Of(ECityBuildingId id, EBuildingVisual visual, ECityBuildingVariant variant) {
    return Remembered(std::tuple(id, visual, variant),
                      [&] { return PaintBuilding(BuildingModels::Of(id, visual, variant)); });
}

SpritePtr Pictures::Of(EFactoryBuildingId id) {
    return Remembered(id, [&] { return PaintBuilding(BuildingModels::Of(id)); });
}

SpritePtr Pictures::Of(EWorldBuildingId id) {
    return Remembered(id, [&] { return PaintBuilding(BuildingModels::Of(id)); });
}

SpritePtr Pictures::OfCrate(ERewardId id) {
    return Remembered(id, [&] { return OfModel(*BuildItem(Item::Chest, CrateColor(id)), 256, 256, {-28, 22}); });
}

SpritePtr Pictures::OfPack(ERewardId id) {
    return Remembered(id, [&] { return OfModel(*BuildPack(id), 320, 320, {-22, 26}); });
}

SpritePtr Pictures::OfModel(const Mesh& mesh, int width, int height, ModelView view) {
    const MeshPtr ownCopy = Mesh::Create(mesh.Vertices(), mesh.Indices());
    // Among the emoji, so that a screen needs as few pages as can be.
    return Emoji::Atlas().Add({width, height}, [=] { return PaintModel(*ownCopy, width, height, view); });
}

std::string_view PersonName(ECustomer id) {
    return LookOf(id).name;
}

std::string_view PersonName(EDispatcher id) {
    return LookOf(id).name;
}

} // namespace tramvik
