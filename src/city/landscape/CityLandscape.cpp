#include "city/landscape/CityLandscape.h"

#include "art/city/CityModels.h"
#include "art/models/MeshBuilder.h"
#include "art/models/Palette.h"
#include "art/models/Props.h"
#include "city/landscape/CityLayout.h"
#include "city/landscape/CityLooks.h"
#include "city/waste/WasteDumpPositionData.h"
#include "game/camera/MovementContinentData.h"
#include "platform/base/Noise.h"
#include "platform/base/Random.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Geometry.h"

namespace tramvik {

namespace {

constexpr float GrassHeight = -0.04f;
constexpr int TileSide = 52;
constexpr int TilesAcross = 5;

float NoiseAt(Vec3 at, float wavelength) {
    return PerlinNoise(at.x / wavelength + 31.3f, at.z / wavelength + 17.7f);
}

/// Where the grass ends. The harbour and the airfield have a straight quay.
float ShoreAt(float z) {
    const float northward = glm::smoothstep(18.0f, 26.0f, z);
    const float wildness = std::max(northward, glm::smoothstep(26.0f, 40.0f, -z));
    return std::lerp(cityLayout::Shore, 58.0f, northward) + wildness * 5 * (NoiseAt({0, 0, z}, 17) - 0.5f);
}

float DistanceToWay(Vec3 at, Vec3 from, Vec3 to) {
    const Vec3 along = to - from;
    return glm::distance(at,
                         from + along * std::clamp(glm::dot(at - from, along) / glm::dot(along, along), 0.0f, 1.0f));
}

bool IsWild(Vec3 at) {
    const auto isIn = [&](Vec2 low, Vec2 high) {
        return at.x > low.x && at.x < high.x && at.z > low.y && at.z < high.y;
    };
    const bool isGrove = isIn({21.5f, -6}, {27, 2}) || isIn({36, -44}, {43.5f, -25});
    if (at.x > ShoreAt(at.z) - 1.5f || (isIn({-52, -50}, {51, 51}) && !isGrove) || isIn({-3, -56}, {16, -48})) {
        return false;
    }
    for (std::size_t i = 1; i < cityLayout::Railway.size(); ++i) {
        if (DistanceToWay(at, cityLayout::Railway[i - 1], cityLayout::Railway[i]) < 2.2f) {
            return false;
        }
    }
    return std::ranges::none_of(cityLayout::Roads,
                                [&](const auto& road) { return DistanceToWay(at, road.from, road.to) < 2.4f; });
}

void AddTerrain(MeshBuilder& mesh) {
    constexpr float step = 4;
    constexpr float reach = 240;
    for (float z = -reach; z < reach; z += step) {
        const auto addBand = [&](Vec2 near, Vec2 far, Color color) {
            const Vec3 south{ShoreAt(z), 0, z};
            const Vec3 north{ShoreAt(z + step), 0, z + step};
            mesh.Face({south + Vec3(near, 0), north + Vec3(near, 0), north + Vec3(far, 0), south + Vec3(far, 0)},
                      color);
        };
        addBand({-reach, GrassHeight}, {-1.2f, GrassHeight}, palette::Grass);
        addBand({-1.2f, GrassHeight}, {1.2f, cityLayout::SeaLevel}, palette::Sand.Shaded(1.05f));
        addBand({1.2f, cityLayout::SeaLevel}, {1.5f, cityLayout::SeaLevel}, palette::Snow);
        addBand({1.5f, cityLayout::SeaLevel}, {5, cityLayout::SeaLevel},
                Color::Lerp(palette::Water, palette::Snow, 0.22f));
        addBand({5, cityLayout::SeaLevel}, {reach, cityLayout::SeaLevel}, palette::Water);
    }
}

void AddVerges(MeshBuilder& mesh) {
    mesh.Row(24, {-49, 0, -21.6f}, {35, 0, -21.6f}, [&] { props::Lamp(mesh, {}, 1.1f); });
    Random random(7);
    for (float x = -49; x < 33; x += 1.9f) {
        if (std::abs(x + 0.5f) > 1.5f && random.Next(4) > 0 && x < 1) {
            props::Tree(mesh, {x, 0, -25.2f}, 1.1f + 0.1f * static_cast<float>(random.Next(4)),
                        random.Next(6) > 0 ? palette::Leaf : palette::Autumn);
        }
    }
    for (const float side : {-1.6f, 0.6f}) {
        mesh.Row(5, {side, 0, -19.5f}, {side, 0, -14.5f}, [&] { props::Bush(mesh, {}, 0.26f); });
    }
}

/// Meadows of a slightly other green, and flowers, so that open land is not one flat colour.
void AddMeadows(MeshBuilder& mesh) {
    constexpr std::array petals{palette::White, palette::Yellow, palette::Leaf, palette::Leaf};
    Random random(11);
    const auto within = [&](float reach) { return reach * (2 * static_cast<float>(random.NextDouble()) - 1); };
    for (int i = 0; i < 420; ++i) {
        const Vec3 at{within(85), GrassHeight / 2, within(85)};
        if (at.x > ShoreAt(at.z) - 7) {
            continue;
        }
        const auto frame = mesh.At(at, within(180), 2.6f + within(1.2f));
        mesh.Face({{-1, 0, -0.3f}, {-0.8f, 0, 0.5f}, {0, 0, 0.8f}, {0.9f, 0, 0.5f}, {1.1f, 0, -0.2f}, {0.3f, 0, -0.7f}},
                  palette::Grass.Shaded(0.965f));
        for (int flower = 0; flower < 4; ++flower) {
            mesh.Patch({within(0.6f), 0.004f, within(0.5f)}, {0.05f, 0.05f}, petals[i % petals.size()]);
        }
    }
}

MeshPtr BuildWoods(int tile) {
    constexpr int attempts = 520;
    const Vec3 corner =
        Vec3(tile % TilesAcross, 0, tile / TilesAcross) * float{TileSide} - Vec3(1, 0, 1) * cityLayout::Edge;
    MeshBuilder mesh(MeshBuilder::Undersides::Drop);
    Random random(tile);
    for (int i = 0; i < attempts; ++i) {
        const float x = static_cast<float>(random.NextDouble());
        const Vec3 at = corner + Vec3(x, 0, random.NextDouble()) * float{TileSide};
        if (IsWild(at) && random.NextDouble() < (NoiseAt(at, 19) - 0.36f) * 2.6f) {
            i % 23 == 0 ? props::Rock(mesh, at, 0.6f) : cityModels::AddWildTree(mesh, at, random);
        } else if (at.x > ShoreAt(at.z) + 5 && i % 7 == 0) {
            mesh.Patch({at.x, cityLayout::SeaLevel + 0.03f, at.z}, {0.1f, 1 + x}, palette::Sky.Shaded(1.1f));
        }
    }
    return mesh.Build();
}

struct SLandscapeMeshes {
    SLandscapeMeshes() {
        MeshBuilder flat(MeshBuilder::Undersides::Drop);
        AddTerrain(flat);
        AddMeadows(flat);
        ground = flat.Build();

        MeshBuilder verges(MeshBuilder::Undersides::Drop);
        AddVerges(verges);
        scenery.push_back(verges.Build());
        for (int tile = 0; tile < TilesAcross * TilesAcross; ++tile) {
            scenery.push_back(BuildWoods(tile));
        }
    }

    MeshPtr ground;
    std::vector<MeshPtr> scenery;
};

} // namespace

CCityLandscape& CCityLandscape::Build(GameObject& root) {
    static const SLandscapeMeshes meshes;
    cityLooks::AddDaylight(root, 110, 330);
    cityLooks::AddFlat(root, "Ground", meshes.ground);
    for (const MeshPtr& mesh : meshes.scenery) {
        root.CreateChild("Scenery").Add<MeshRenderer>(mesh);
    }
    return root.Add<CCityLandscape>();
}

void CCityLandscape::SetUpCamera(CMovementContinentData& limits) const {
    limits.MovementBounds = Bounds::FromMinMax({-48, 16, -48}, {48, 44, 48});
    for (const auto& [id, place] : {std::pair(EMovementPosition::Default, cityLayout::TownView),
                                    std::pair(EMovementPosition::IndustrialZone, cityLayout::FactoryView)}) {
        limits.positions[id] = Object().CreateChild(EnumName(id)).GetTransform();
        limits.positions[id]->SetPosition(place);
    }
}

void CCityLandscape::AddWasteMarkers(CWasteDumpPositionsManager& positions) const {
    using enum EWasteDumpArea;
    for (const float x : {-1.9f, -11.2f, -20.7f, -30.2f}) {
        positions.AddMarker({x, 0, -35.2f}, CityFactories, x < -30);
        positions.AddMarker({x - 4.5f, 0, -45.4f}, CityFactories, x > -2);
    }
    positions.AddMarker({17.5f, 0, -36.5f}, CityTransportBuildings, true);
    positions.AddMarker({14.5f, 0, -36.5f}, CityTransportBuildings);
    positions.AddMarker({29.5f, 0, -37}, CityTransportBuildings, true);
    positions.AddMarker({29.5f, 0, -19}, CityTransportBuildings);
    positions.AddMarker({21.5f, 0, -14.5f}, CityResidentialArea);
    positions.AddMarker({5.5f, 0, -21}, CityResidentialArea);
    positions.AddMarker({-7, 0, -21}, CityResidentialArea);
}

} // namespace tramvik
