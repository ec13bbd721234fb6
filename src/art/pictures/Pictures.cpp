/*
 * Turns ids into sprites. `LookOf` gives an id its look, which leads to a vehicle's picture, to
 * `IconSprite`, or to a model that `OfModel` paints into the atlas of the emoji. As `OfModel`
 * takes fresh room at each call, pictures made from models go through `Remembered`. The paint
 * closures handed to it run at once and may capture by reference, while the build closures inside
 * them can run later and hold copies.
 */
#include "art/pictures/Pictures.h"

#include "art/buildings/BuildingModels.h"
#include "art/models/PackModels.h"
#include "art/models/Palette.h"
#include "art/pictures/IconLooks.h"
#include "art/theme/Theme.h"
#include "art/vehicles/VehicleModels.h"
#include "platform/render/Screen.h"
#include "platform/render/SpriteAtlas.h"
#include "platform/text/Emoji.h"

#include <map>
#include <tuple>

namespace tramvik {
namespace {

/// As large as menus show them on a screen of `UsualLines`.
constexpr Int2 VehiclePicture{288, 192};
constexpr Int2 LargeVehiclePicture{480, 320};
constexpr Int2 BuildingPicture{240, 240};
constexpr Int2 PackPicture{240, 240};
constexpr float UsualLines = 1080;
constexpr Int2 ItemPicture{160, 160};

/// One cache for each type of key.
template <class Key> SpritePtr Remembered(Key key, FunctionRef<SpritePtr()> paint) {
    static std::map<Key, SpritePtr> sprites;
    // A new key starts as null; if painting throws, it stays null and the next call tries again.
    SpritePtr& sprite = sprites[key];
    if (!sprite) {
        sprite = paint();
    }
    return sprite;
}

// A vehicle wins over an item, and an item over the flat icon. The cache key is the address of the
// look, so a look with an item must stay where it is while the program runs.
SpritePtr PictureOf(const IconLook& look) {
    if (look.vehicle != EVehicleId::None) {
        return Pictures::Of(look.vehicle);
    }
    if (look.item == Item::None) {
        return IconSprite(look.recipe);
    }
    return Remembered(&look, [&] {
        // A look with an item must have a tint too, since it is dereferenced here.
        return Pictures::OfModel([item = look.item, tint = *look.recipe.tint] { return BuildItem(item, tint); },
                                 ItemPicture, {-28, 22});
    });
}

SpritePtr LargeSprite(std::string_view portrait) {
    return IconSprite({.emoji = portrait, .large = true});
}

// Scales by screen height within limits. With 1440 lines the factor is 4/3, so 288 by 192 becomes
// 384 by 256; 2160 lines give the same, and 720 or fewer give 192 by 128.
Int2 AsTheScreenNeeds(Int2 usualSize) {
    constexpr float Least = 2 / 3.f;
    constexpr float Most = 4 / 3.f;
    const float detail = static_cast<float>(Screen::LargestHeight()) / UsualLines;
    return glm::round(Vec2(usualSize) * std::clamp(detail, Least, Most));
}

SpritePtr PictureOf(EVehicleId id, Int2 usualSize) {
    // Both sizes share one map, so the width (288 or 480) is part of the key.
    return Remembered(std::pair(id, usualSize.x), [&] {
        // Relies on the order of the enum: families from Biplane on count as flying and are seen
        // from higher up.
        const bool flies = VehicleModels::LookOf(id).family >= VehicleFamily::Biplane;
        return Pictures::OfModel([id] { return VehicleModels::Generate(id).whole; }, AsTheScreenNeeds(usualSize),
                                 {-128, flies ? 24.0f : 16.0f});
    });
}

template <class... Key> SpritePtr PaintBuilding(Key... key) {
    return Pictures::OfModel([=] { return BuildingModels::Generate(key...).mesh; }, AsTheScreenNeeds(BuildingPicture));
}

MeshPtr BuildFrame(const FrameLook& look) {
    constexpr int segments = 40;
    MeshBuilder mesh;
    const auto upright = mesh.Turned({}, {1, 0, 0}, -90);
    // A fortieth of the outer circle, of radius 0.87 + 0.13 = 1, is about 0.157 long, so pieces
    // 0.165 wide overlap and leave no gaps.
    mesh.Around(segments, [&] { mesh.Taper({0, 0, 0.87f}, {0.165f, 0.1f, 0.26f}, {0.15f, 0.1f}, look.color); });
    mesh.Around(look.studs,
                [&] { mesh.Dome({0, 0.08f, 0.88f}, 0.13f, 0.14f, Color::Lerp(look.color, palette::White, 0.6f)); });
    return mesh.Build();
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
    return Remembered(id, [&] { return OfModel([id] { return BuildFrame(LookOf(id)); }, {256, 256}, {0, 0}); });
}

SpritePtr Pictures::Of(EVehicleId id) {
    return PictureOf(id, VehiclePicture);
}

SpritePtr Pictures::LargeOf(EVehicleId id) {
    return PictureOf(id, LargeVehiclePicture);
}

SpritePtr Pictures::Of(ECityBuildingId id, EBuildingVisual visual, ECityBuildingVariant variant) {
    return Remembered(std::tuple(id, visual, variant), [&] { return PaintBuilding(id, visual, variant); });
}

SpritePtr Pictures::Of(EFactoryBuildingId id) {
    return Remembered(id, [&] { return PaintBuilding(id); });
}

SpritePtr Pictures::Of(EWorldBuildingId id) {
    return Remembered(id, [&] { return PaintBuilding(id); });
}

SpritePtr Pictures::OfCrate(ERewardId id) {
    return Remembered(
        id, [&] { return OfModel([id] { return BuildItem(Item::Chest, CrateColor(id)); }, {256, 256}, {-28, 22}); });
}

SpritePtr Pictures::OfPack(ERewardId id) {
    return Remembered(
        id, [&] { return OfModel([id] { return BuildPack(id); }, AsTheScreenNeeds(PackPicture), {-22, 26}); });
}

// `build` moves into the painting closure, so it must own what it captures. It must return a mesh,
// as the result is dereferenced; the closure holds that mesh only until `PaintModel` returns.
SpritePtr Pictures::OfModel(std::function<MeshPtr()> build, Int2 size, ModelView view) {
    // Among the emoji, so that a screen needs as few pages as can be.
    return Emoji::Atlas().Add(size,
                              [=, build = std::move(build)] { return PaintModel(*build(), size.x, size.y, view); });
}

std::string_view PersonName(ECustomer id) {
    return LookOf(id).name;
}

std::string_view PersonName(EDispatcher id) {
    return LookOf(id).name;
}

} // namespace tramvik
