#include "art/buildings/BuildingModels.h"

#include "art/buildings/BuildingLot.h"
#include "config/ConfigStatic.h"
#include "config/buildings/ConfigStaticCityBuildings.h"

#include <map>
#include <tuple>

namespace tramvik {
namespace {

constexpr int GrownStage = 4;

/// Glass stays glass. Each kind of building starts elsewhere in the colours, so that a street is not all of one.
BuildingLook InVariant(ECityBuildingId id, ECityBuildingVariant variant) {
    using namespace palette;
    using Colors = std::array<std::pair<Color, Color>, 5>;
    constexpr Colors plaster{{{Yellow, Terracotta}, {Sky, Navy}, {Brick, Slate}, {White, Blue}, {Pink, Maroon}}};
    constexpr Colors glazing{{{Teal, White}, {Blue, Sky}, {Sky, Navy}, {DarkGlass, Gold}, {Glass, Teal}}};
    BuildingLook look = BuildingModels::LookOf(id);
    if (variant >= ECityBuildingVariant::B && variant <= ECityBuildingVariant::F) {
        const bool isGlazed = look.wall == Glass || look.wall == Teal;
        const Colors& colors = isGlazed ? glazing : plaster;
        const auto& [wall, accent] = colors[(ToUnderlying(variant) + 2 * ToUnderlying(id)) % colors.size()];
        look.wall = Color::Lerp(look.wall, wall, 0.85f);
        look.accent = accent;
        look.style = ToUnderlying(variant) - ToUnderlying(ECityBuildingVariant::A);
    }
    return look;
}

/// One cache for each type of key.
template <class... Key> const BuildingModel& Cached(Key... key) {
    static std::map<std::tuple<Key...>, BuildingModel> cache;
    const std::tuple all(key...);
    if (!cache.contains(all)) {
        cache[all] = BuildingModels::Generate(key...);
    }
    return cache[all];
}

} // namespace

const BuildingModel& BuildingModels::Of(ECityBuildingId id, EBuildingVisual visual, ECityBuildingVariant variant) {
    return Cached(id, visual, variant);
}

const BuildingModel& BuildingModels::Of(EFactoryBuildingId id) {
    return Cached(id);
}

const BuildingModel& BuildingModels::Of(EWorldBuildingId id) {
    return Cached(id);
}

BuildingModel BuildingModels::Generate(ECityBuildingId id, EBuildingVisual visual, ECityBuildingVariant variant) {
    const SInt2 size = CConfigStatic::CityBuildings().GetBuilding(id)->Size;
    return Generate(InVariant(id, variant), size.x > 0 ? Vec2(size.x, size.y) : HubFootprint,
                    std::max(0, ToUnderlying(visual) - 1));
}

BuildingModel BuildingModels::Generate(EFactoryBuildingId id) {
    return Generate(LookOf(id), FactoryFootprint, GrownStage);
}

BuildingModel BuildingModels::Generate(EWorldBuildingId id) {
    return Generate(LookOf(id), WorldFootprint, GrownStage);
}

BuildingModel BuildingModels::Generate(const BuildingLook& look, Vec2 footprint, int stage) {
    BuildingLot lot(look, footprint, stage);
    look.build(lot);
    const MeshPtr standing = lot.mesh.Build();
    for (const MovingPart& part : lot.moving) {
        const auto frame = lot.mesh.At(part.at);
        lot.mesh.Append(*part.mesh);
    }
    const MeshPtr mesh = lot.moving.empty() ? standing : lot.mesh.Build();
    return {mesh, footprint, mesh->LocalBounds().Max().y, std::move(lot.smoke), std::move(lot.moving), standing};
}

} // namespace tramvik
