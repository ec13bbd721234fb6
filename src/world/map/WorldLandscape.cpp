#include "world/map/WorldLandscape.h"

#include "art/models/MeshBuilder.h"
#include "core/camera/CameraController.h"
#include "platform/render/Light.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderSettings.h"
#include "platform/scene/GameObject.h"
#include "world/map/RegionLooks.h"
#include "world/map/WorldScenery.h"
#include "world/map/WorldTerrain.h"

#include <map>
#include <tuple>

namespace tramvik {

namespace {

constexpr float CellSize = WorldLayout::ColumnWidth / 10;
constexpr int TileCells = 20;
constexpr float TileSize = CellSize * TileCells;
constexpr int SouthernmostTile = -2;
constexpr int NorthernmostTile = 4;
/// From the point that the camera looks at, to the middle of the farthest tile that it can see.
constexpr float SightDistance = 300;
/// A tile that is farther away than this is forgotten, so that a journey across the map does not fill the memory.
constexpr float ForgettingDistance = 2 * SightDistance;

constexpr Color DeepWater = Color::Hex(0x3A9BDB);
constexpr Color Foam = Color::Hex(0xDDF5FA);
constexpr Color Haze = Color::Hex(0xCFE6F5);

float Share(float value, float from, float to) {
    return std::clamp((value - from) / (to - from), 0.0f, 1.0f);
}

struct STileMeshes {
    /// With the water.
    MeshPtr ground;
    MeshPtr scenery;
};

/// They outlast the map, so that it is there at once when the player comes back.
std::map<std::tuple<EContinent, int, int>, STileMeshes>& KeptMeshes() {
    static std::map<std::tuple<EContinent, int, int>, STileMeshes> kept;
    return kept;
}

/// Makes the meshes of one tile, whose south-western corner is given in plan coordinates.
class TilePainter {
public:
    TilePainter(EContinent shown, float tileWest, float tileSouth)
        : continent(shown), terrain(WorldTerrain::Of(shown)), west(tileWest), south(tileSouth) {}

    STileMeshes Paint() {
        PaintGround();
        const MeshPtr ground = TakeMesh();
        PlantTrees();
        AddSparePlots();
        return {ground, TakeMesh()};
    }

private:
    struct SCorner {
        Vec3 position;
        float shore;
        Color land;
        Color rock;
        Color water;
        /// Slopes whose normal is lower than this are bare rock.
        float steepest;
        bool isSandy;
    };

    MeshPtr TakeMesh() {
        MeshPtr mesh = indices.empty() ? nullptr : Mesh::Create(vertices, indices);
        vertices.clear();
        indices.clear();
        return mesh;
    }

    /// Borders between regions are ragged.
    ERegion RegionNear(float x, float z) const {
        return terrain.RegionAt(x + 44 * (WorldTerrain::Noise(x / 13, z / 13) - 0.5f));
    }

    /// One region's water goes over into the next one's.
    Color ShallowsAt(float x) const {
        constexpr int Samples = 8;
        constexpr float Spacing = 14;
        Color mixed = SRegionLook::Of(terrain.RegionAt(x)).shallows;
        for (int sample = 0; sample < Samples; ++sample) {
            const float at = x + Spacing * (static_cast<float>(sample) - 0.5f * (Samples - 1));
            mixed =
                Color::Lerp(mixed, SRegionLook::Of(terrain.RegionAt(at)).shallows, 1 / static_cast<float>(sample + 1));
        }
        return mixed;
    }

    SCorner CornerAt(float x, float z) const {
        const auto [shore, height] = terrain.At(x, z);
        const SRegionLook& look = SRegionLook::Of(RegionNear(x, z));
        const float patch = WorldTerrain::Noise(x / 27, z / 19);
        const float highest = std::max(look.mountainHeight, 0.75f * look.greatMountain.height);
        const float summit = Share(height / highest + 0.2f * patch, 0.62f, 0.72f);
        const Color ground = Color::Lerp(look.ground, look.groundPatch, Share(patch, 0.35f, 0.7f));
        const Color inland = Color::Lerp(ground, look.summit, summit);
        const float grass = Share(shore, 0.75f * look.beachWidth, 1.25f * look.beachWidth);
        const Color water = Color::Lerp(ShallowsAt(x), DeepWater, Share(-shore, 1, 13));
        const float stratum = look.terraceHeight > 0 ? 0.92f + 0.1f * std::sin(height * 0.8f) : 1;
        return {WorldLayout::Bend(continent, {x, height, z}),
                shore,
                Color::Lerp(look.beach, inland, grass),
                Color::Lerp(look.rock.Shaded(stratum), look.summit, summit),
                water,
                look.relief == ERelief::Peaks ? 0.64f : 0.84f,
                grass < 1};
    }

    void PaintGround() {
        std::vector<SCorner> previous;
        for (int i = 0; i <= TileCells; ++i) {
            const float x = west + static_cast<float>(i) * CellSize;
            std::vector<SCorner> line;
            for (int j = 0; j <= TileCells; ++j) {
                line.push_back(CornerAt(x, south + static_cast<float>(j) * CellSize));
            }
            for (size_t j = 0; j + 1 < previous.size(); ++j) {
                AddTriangle({&previous[j], &previous[j + 1], &line[j + 1]});
                AddTriangle({&previous[j], &line[j + 1], &line[j]});
            }
            previous = std::move(line);
        }
    }

    void AddTriangle(std::array<const SCorner*, 3> corners) {
        if (WorldLayout::IsMirrored(continent)) {
            // The first one stays, since both halves of a cell take their look from it.
            std::swap(corners[1], corners[2]);
        }
        const auto [wettest, driest] = std::minmax({corners[0]->shore, corners[1]->shore, corners[2]->shore});
        if (wettest < 0) {
            AddWater(corners);
        }
        if (driest > 0) {
            const Vec3 first = corners[0]->position;
            const Vec3 normal = glm::normalize(glm::cross(corners[1]->position - first, corners[2]->position - first));
            // Facets that differ a little keep level ground from looking like a sheet.
            const float facet =
                0.985f + 0.03f * WorldTerrain::Scatter(static_cast<int>(indices.size()), static_cast<int>(west));
            // Beaches blend into the grass, also where they rise steeply, but a slope's facets are each of one colour.
            const bool isSlope =
                first.y > 0 && std::ranges::none_of(corners, [](const SCorner* corner) { return corner->isSandy; });
            const Color land =
                Color::Lerp(Color::Lerp(corners[0]->land, corners[1]->land, 0.5f), corners[2]->land, 0.34f);
            const float bareness = Share(normal.y, corners[0]->steepest, corners[0]->steepest - 0.04f);
            const Color slope = Color::Lerp(land, corners[0]->rock, bareness);
            for (const SCorner* corner : corners) {
                AddVertex(corner->position, normal, (isSlope ? slope : corner->land).Shaded(facet));
            }
        }
    }

    struct SWaterPoint {
        Vec3 position;
        float shore;
        Color color;
    };
    using WaterShape = std::vector<SWaterPoint>;

    /// Surf at the shore, and a thin wave further out.
    void AddWater(const std::array<const SCorner*, 3>& corners) {
        constexpr float Surf = -0.75f;
        constexpr float WaveNear = -1.75f;
        constexpr float WaveFar = -2.15f;
        WaterShape shape;
        for (const SCorner* corner : corners) {
            const Vec3 position(corner->position.x, WorldLayout::WaterLevel, corner->position.z);
            shape.push_back({position, corner->shore, corner->water});
        }
        AddWaterShape(CutOff(shape, WaveFar), 0);
        AddWaterShape(CutOff(shape, WaveNear), 0.45f);
        AddWaterShape(CutOff(shape, Surf), 0);
        AddWaterShape(shape, 1);
    }

    /// Takes away and returns what lies further out than `shore`.
    static WaterShape CutOff(WaterShape& shape, float shore) {
        WaterShape outside;
        WaterShape inside;
        for (size_t i = 0; i < shape.size(); ++i) {
            const SWaterPoint& here = shape[i];
            const SWaterPoint& next = shape[(i + 1) % shape.size()];
            (here.shore < shore ? outside : inside).push_back(here);
            if ((here.shore < shore) != (next.shore < shore)) {
                const float share = (shore - here.shore) / (next.shore - here.shore);
                const SWaterPoint border{glm::mix(here.position, next.position, share), shore,
                                         Color::Lerp(here.color, next.color, share)};
                outside.push_back(border);
                inside.push_back(border);
            }
        }
        shape = std::move(inside);
        return outside;
    }

    void AddWaterShape(const WaterShape& shape, float foam) {
        for (size_t i = 2; i < shape.size(); ++i) {
            for (const SWaterPoint& point : {shape[0], shape[i - 1], shape[i]}) {
                AddVertex(point.position, axis::Up, Color::Lerp(point.color, Foam, foam));
            }
        }
    }

    void AddVertex(Vec3 position, Vec3 normal, Color color) {
        indices.push_back(static_cast<std::uint32_t>(vertices.size()));
        vertices.push_back({.position = position, .normal = normal, .color = color});
    }

    void Add(const Mesh& mesh, Vec3 plan, float yaw, float scale) {
        mesh.AppendTo(vertices, indices,
                      glm::translate(Mat4(1), WorldLayout::Bend(continent, plan)) * glm::mat4_cast(Euler(0, yaw, 0)) *
                          glm::scale(Mat4(1), Vec3(scale)));
    }

    void PlantTrees() {
        constexpr int PerSide = 16;
        constexpr float Spacing = TileSize / PerSide;
        for (int i = 0; i < PerSide * PerSide; ++i) {
            const int cellX = static_cast<int>(std::lround(west / Spacing)) + i % PerSide;
            const int cellZ = static_cast<int>(std::lround(south / Spacing)) + i / PerSide;
            const auto dice = [=](int which) { return WorldTerrain::Scatter(cellX * 7 + which, cellZ); };
            const float x = (static_cast<float>(cellX) + 0.1f + 0.8f * dice(0)) * Spacing;
            const float z = (static_cast<float>(cellZ) + 0.1f + 0.8f * dice(1)) * Spacing;
            const ERegion region = RegionNear(x, z);
            const SRegionLook& look = SRegionLook::Of(region);
            const float thicket =
                terrain.UseAt(x, z) == EPlotUse::Wood ? 1.3f : WorldTerrain::Noise(x / 24, z / 24 + 40);
            if (dice(2) > look.woodedness * thicket || !terrain.IsFree(x, z)) {
                continue;
            }
            const auto [shore, height] = terrain.At(x, z);
            if (shore > 3 && height < look.mountainHeight * 0.3f) {
                const int common = shore < 14 ? WorldScenery::ShorePlant : 0;
                const int which = dice(3) < 0.55f ? common : dice(3) < 0.85f ? 1 : 2;
                const float sunk = height > 0 ? 0.5f : 0;
                Add(*WorldScenery::Plant(region, which), {x, height - sunk, z}, 360 * dice(4), 3.8f + 2.6f * dice(5));
            }
        }
    }

    void AddSparePlots() {
        const int firstColumn = static_cast<int>(std::lround(west / WorldLayout::ColumnWidth));
        for (int column = firstColumn; column < firstColumn + TileSize / WorldLayout::ColumnWidth - 0.5f; ++column) {
            const float x = (static_cast<float>(column) + 0.5f) * WorldLayout::ColumnWidth;
            for (int row = 0; row < WorldTerrain::RowCount; ++row) {
                const float z = WorldLayout::RowZ(EWorldRow(row));
                if (z < south - 1 || z >= south + TileSize - 1) {
                    continue;
                }
                const EPlotUse use = terrain.UseOf(column, EWorldRow(row));
                if (const MeshPtr& mesh = WorldScenery::SparePlot(terrain.RegionAt(x), use, column + row)) {
                    Add(*mesh, {x, 0, z}, WorldLayout::YawAt(continent, x), 1);
                }
            }
        }
    }

    EContinent continent;
    const WorldTerrain& terrain;
    float west;
    float south;
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
};

} // namespace

CWorldLandscape::CWorldLandscape(EContinent shown) : continent(shown) {
    constexpr int TilesBeyondEnd = 3;
    const int easternmost = static_cast<int>(WorldLayout::Length(continent) / TileSize) + TilesBeyondEnd;
    for (int x = -1; x <= easternmost; ++x) {
        for (int z = SouthernmostTile; z <= NorthernmostTile; ++z) {
            tiles.push_back({x, z});
        }
    }
}

void CWorldLandscape::Construct(CCameraController& camera) {
    cameraController = camera;
}

void CWorldLandscape::Awake() {
    // The open sea goes on where the tiles end, and under them too, a little lower.
    constexpr float Reach = 900;
    constexpr float Level = WorldLayout::WaterLevel - 1.5f;
    const float length = WorldLayout::Length(continent);
    const Vec3 middle = WorldLayout::Bend(continent, {length / 2, 0, WorldLayout::RiverZ});
    MeshBuilder sea;
    sea.Patch({middle.x, Level, middle.z}, Vec2(length + 2 * Reach), DeepWater);
    Object().CreateChild("OpenSea").Add<MeshRenderer>(sea.Build()).shadowCasting = ShadowCasting::Off;
}

void CWorldLandscape::LateUpdate() {
    const Vec3 visited = cameraController->rootTransform->Position();
    // A film borrows the camera, maybe for a site far from where the player has left the map.
    const Vec3 eye = cameraController->CameraTransform->Position();
    const Vec3 sight = cameraController->GetCameraForwardIntersection() - eye;
    const Vec3 seen = eye + sight * std::min(1.0f, SightDistance / std::max(1.0f, glm::length(sight)));
    for (STile& tile : tiles) {
        const Vec3 middle = WorldLayout::Bend(continent, {(static_cast<float>(tile.x) + 0.5f) * TileSize, 0,
                                                          (static_cast<float>(tile.z) + 0.5f) * TileSize});
        const float distance = std::min(std::hypot(middle.x - visited.x, middle.z - visited.z),
                                        std::hypot(middle.x - seen.x, middle.z - seen.z));
        if (!tile.object && distance < SightDistance) {
            Show(tile);
        } else if (tile.object && distance > ForgettingDistance) {
            Forget(tile);
        }
    }
}

void CWorldLandscape::Show(STile& tile) {
    STileMeshes& meshes = KeptMeshes()[{continent, tile.x, tile.z}];
    if (!meshes.ground) {
        meshes = TilePainter(continent, static_cast<float>(tile.x) * TileSize, static_cast<float>(tile.z) * TileSize)
                     .Paint();
    }
    tile.object = Object().CreateChild("Tile");
    tile.object->CreateChild("Ground").Add<MeshRenderer>(meshes.ground).shadowCasting = ShadowCasting::Off;
    if (meshes.scenery) {
        tile.object->CreateChild("Scenery").Add<MeshRenderer>(meshes.scenery);
    }
}

void CWorldLandscape::Forget(STile& tile) {
    KeptMeshes().erase({continent, tile.x, tile.z});
    tile.object->Destroy();
    tile.object = {};
}

CWorldAtmosphere& CWorldAtmosphere::Build(GameObject& root) {
    auto& atmosphere = root.Add<CWorldAtmosphere>();
    root.GetTransform().SetEulerAngles({50, -25, 0});
    atmosphere.sun = root.Add<Light>();
    return atmosphere;
}

void CWorldAtmosphere::OnEnable() {
    const RenderSettings usual;
    RenderSettings& settings = RenderSettings::Current();
    settings.fog = {.enabled = true, .color = Haze, .start = 310, .end = 720};
    settings.skyLight = usual.skyLight;
    settings.groundLight = usual.groundLight;
}

} // namespace tramvik
