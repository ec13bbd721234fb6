#include "city/landscape/CityCountry.h"

#include "art/city/CityModels.h"
#include "art/city/CityScenery.h"
#include "art/models/Props.h"
#include "city/landscape/CityLayout.h"
#include "platform/base/Noise.h"
#include "platform/base/Numeric.h"
#include "platform/base/Random.h"
#include "platform/base/Rect.h"
#include "platform/render/Mesh.h"

#include <map>

namespace tramvik::cityCountry {

using namespace palette;
using namespace cityScenery;

namespace {

constexpr float GrassHeight = -0.04f;
constexpr float BeachWidth = 2.6f;
constexpr float PavedHeight = 0.01f;

// Areas are in x and z.
const Rect Grid = Rect::FromMinMax({-52, -50}, {51, 51});
const Rect Quay = Rect::FromMinMax({37.2f, -42}, {cityLayout::Shore + 1.7f, -8});
const Rect SouthFarm = Rect::FromMinMax({-50, -72}, {-4, -52});
const Rect WestFarm = Rect::FromMinMax({-78, -18}, {-54, 16});
const Rect RailYard = Rect::FromMinMax({-3, -58}, {26, -48});

float NoiseAt(Vec3 at, float wavelength) {
    return PerlinNoise(at.x / wavelength + 31.3f, at.z / wavelength + 17.7f);
}

/// The waterline. It is straight along the harbour and the airfield, and north of them gives way to the building land.
float ShoreAt(float z) {
    const float bay = 8 * glm::smoothstep(15.0f, 20.0f, z) + 4 * glm::smoothstep(20.0f, 35.0f, z);
    const float wildness = glm::smoothstep(44.0f, 60.0f, std::abs(z));
    return cityLayout::Shore + bay + wildness * 3 * (NoiseAt({0, 0, z}, 17) - 0.5f);
}

float DistanceToWay(Vec3 at, Vec3 from, Vec3 to) {
    const Vec3 along = to - from;
    return glm::distance(at,
                         from + along * std::clamp(glm::dot(at - from, along) / glm::dot(along, along), 0.0f, 1.0f));
}

bool IsByAWay(Vec3 at, float distance) {
    for (std::size_t i = 1; i < cityLayout::Railway.size(); ++i) {
        if (DistanceToWay(at, cityLayout::Railway[i - 1], cityLayout::Railway[i]) < distance) {
            return true;
        }
    }
    return std::ranges::any_of(cityLayout::Roads,
                               [&](const auto& road) { return DistanceToWay(at, road.from, road.to) < distance; });
}

bool IsWild(Vec3 at) {
    const auto holds = [&](const Rect& area) { return area.Contains({at.x, at.z}); };
    return at.x < ShoreAt(at.z) - BeachWidth && !IsByAWay(at, 2.3f) &&
           std::ranges::none_of(std::array{Grid, SouthFarm, WestFarm, RailYard}, holds);
}

bool IsBuildingLand(Vec3 at) {
    return at.x > -50 && at.z > -20 && at.z < 50 && at.x < (at.z < 20 ? 20 : 50);
}

/// Five cells apart where the player looks, and wider towards the horizon.
std::vector<float> GroundLines() {
    constexpr std::array far{70.0f, 80.0f, 90.0f, 105.0f, 130.0f, 240.0f};
    std::vector<float> lines;
    for (float line = -60; line <= 60; line += 5) {
        lines.push_back(line);
    }
    for (const float line : far) {
        lines.insert(lines.begin(), -line);
        lines.push_back(line);
    }
    return lines;
}

/// The grass is lusher here and drier there, and the building land is mown in squares.
void AddGrass(std::vector<Vertex>& vertices, std::vector<std::uint32_t>& indices) {
    constexpr Color lush = Color::Lerp(Grass, Leaf, 0.6f);
    constexpr Color dry = Color::Lerp(Grass, Yellow, 0.2f);
    const std::vector<float> lines = GroundLines();
    for (std::size_t row = 1; row < lines.size(); ++row) {
        for (std::size_t column = 1; column < lines.size(); ++column) {
            const Vec3 low(lines[column - 1], GrassHeight, lines[row - 1]);
            const Vec3 high(lines[column], GrassHeight, lines[row]);
            const bool isMown = IsBuildingLand((low + high) / 2.0f) && (row + column) % 2 == 0;
            for (const std::uint32_t corner : {0u, 1u, 2u, 2u, 3u, 0u}) {
                indices.push_back(static_cast<std::uint32_t>(vertices.size()) + corner);
            }
            for (Vec3 corner : {low, Vec3(low.x, low.y, high.z), high, Vec3(high.x, low.y, low.z)}) {
                corner.x = std::min(corner.x, ShoreAt(corner.z) - BeachWidth / 2);
                const Color color = Color::Lerp(lush, dry, glm::smoothstep(0.1f, 0.9f, NoiseAt(corner, 23)));
                vertices.push_back({.position = corner, .color = color.Shaded(isMown ? 1.035f : 1)});
            }
        }
    }
}

void AddCoast(MeshBuilder& mesh) {
    constexpr float sea = cityLayout::SeaLevel;
    constexpr float half = BeachWidth / 2;
    const std::vector<float> lines = GroundLines();
    for (std::size_t row = 1; row < lines.size(); ++row) {
        const Vec3 south(ShoreAt(lines[row - 1]), 0, lines[row - 1]);
        const Vec3 north(ShoreAt(lines[row]), 0, lines[row]);
        const auto addBand = [&](Vec2 near, Vec2 far, Color color) {
            mesh.Face({south + Vec3(near, 0), north + Vec3(near, 0), north + Vec3(far, 0), south + Vec3(far, 0)},
                      color);
        };
        addBand({-half, GrassHeight}, {half, sea}, Sand.Shaded(1.05f));
        addBand({half, sea}, {half + 0.3f, sea}, Snow);
        addBand({half + 0.3f, sea}, {4, sea}, Color::Lerp(Water, Snow, 0.24f));
        addBand({4, sea}, {9, sea}, Color::Lerp(Water, Snow, 0.1f));
        addBand({9, sea}, {lines.back(), sea}, Water);
    }
}

/// Hands out the mesh of the tile that a place is in.
class CSceneryTiles {
public:
    MeshBuilder& operator[](Vec3 at) {
        constexpr float side = 40;
        const std::pair tile(ToInt(std::floor(at.x / side + 0.5f)), ToInt(std::floor(at.z / side + 0.5f)));
        return tiles.try_emplace(tile, MeshBuilder::Undersides::Drop).first->second;
    }

    std::vector<MeshPtr> Build() const {
        std::vector<MeshPtr> meshes;
        for (const auto& [tile, mesh] : tiles) {
            meshes.push_back(mesh.Build());
        }
        return meshes;
    }

private:
    std::map<std::pair<int, int>, MeshBuilder> tiles;
};

Vec3 AnywhereWithin(Random& random, float reach) {
    const float x = static_cast<float>(random.NextDouble());
    return Vec3(2 * x - 1, 0, 2 * random.NextDouble() - 1) * reach;
}

void AddStreetTree(CSceneryTiles& tiles, Vec3 at, Random& random) {
    const float height = 1.1f + 0.1f * static_cast<float>(random.Next(5));
    props::Tree(tiles[at], at, height, random.Next(6) > 0 ? Leaf : Autumn);
}

void AddWilds(CSceneryTiles& tiles, Random& random) {
    constexpr float reach = 115;
    constexpr std::array<Vec3, 7> hills{
        {{-72, 9, 34}, {-66, 8, 62}, {-38, 11, 70}, {-16, 8, 66}, {10, 12, 73}, {36, 9, 68}, {-72, 9, -44}}};
    for (const Vec3& hill : hills) {
        // Its y is its radius.
        AddHill(tiles[hill], {hill.x, 0, hill.z}, hill.y, random);
    }
    for (int i = 0; i < 9000; ++i) {
        const Vec3 at = AnywhereWithin(random, reach);
        const auto covers = [&](Vec3 hill) { return std::hypot(hill.x - at.x, hill.z - at.z) < hill.y * 0.85f; };
        if (IsWild(at) && random.NextDouble() < std::max(0.22f, (NoiseAt(at, 19) - 0.3f) * 2.8f) &&
            std::ranges::none_of(hills, covers)) {
            i % 23 == 0 ? props::Rock(tiles[at], at, 0.6f) : cityModels::AddWildTree(tiles[at], at, random);
        } else if (at.x > ShoreAt(at.z) + 5 && i % 6 == 0) {
            tiles[at].Patch({at.x, cityLayout::SeaLevel + 0.03f, at.z}, {0.1f, 1 + i % 5 * 0.25f}, Sky.Shaded(1.1f));
        }
    }
    for (int i = 0; i < 520; ++i) {
        if (const Vec3 at = AnywhereWithin(random, 62); at.x < ShoreAt(at.z) - 4 && !IsByAWay(at, 1.5f)) {
            AddFlowers(tiles[at], at, random);
        }
    }
}

void AddFarm(CSceneryTiles& tiles, const Rect& land, Int2 fields, Random& random) {
    constexpr std::array crops{Gold, Lime, Yellow, Leaf, Wood};
    const Vec2 size = land.Size() / Vec2(fields);
    for (int i = 0; i < fields.x * fields.y; ++i) {
        const Vec2 middle = land.Max() - size * (Vec2(i % fields.x, i / fields.x) + 0.5f);
        const Vec3 at(middle.x, 0, middle.y);
        if (i == 1) {
            AddFarmstead(tiles[at], at + Vec3(1.5f, 0, 0), 0);
        } else {
            AddField(tiles[at], at, size - 1.4f, crops[i * 3 % crops.size()]);
        }
        cityModels::AddWildTree(tiles[at], at + Vec3(size.x / 2, 0, size.y / 2), random);
    }
}

void AddVerges(CSceneryTiles& tiles, Random& random) {
    const float highway = cityLayout::Highway.from.z;
    for (float x = -49; x < 32; x += 3.6f) {
        const Vec3 at(x, 0, highway + 1.4f);
        if (std::abs(x + 0.5f) > 1.5f) {
            props::Lamp(tiles[at], at, 1.1f);
        }
    }
    for (float x = -47.2f; x < 31; x += 1.8f) {
        // The gaps are for the approach, and for the waste that turns up beside it.
        if (x < -9 || x > 7.5f) {
            const Vec3 at(x, 0, highway + 2.4f);
            random.Next(3) == 0 ? AddStreetTree(tiles, at, random) : props::Bush(tiles[at], at, 0.28f);
        }
        if (x < -2 && random.Next(4) > 0) {
            AddStreetTree(tiles, {x, 0, highway - 2.2f}, random);
        }
    }
    for (const float side : {-1.5f, 0.5f}) {
        for (float z = -19.5f; z < -14; z += 1.25f) {
            props::Tree(tiles[{side, 0, z}], {side, 0, z}, 1, Leaf);
        }
    }
    for (float z = -19; z < 3; z += 2) {
        AddStreetTree(tiles, {cityLayout::AirportRoad.from.x - 1.5f, 0, z}, random);
    }
}

void AddIndustrialEstate(CSceneryTiles& tiles, Random& random) {
    for (int slot = 0; slot < cityLayout::FactoryColumns * cityLayout::FactoryRows; ++slot) {
        const Vec3 at = cityLayout::FactoryAt(slot / cityLayout::FactoryRows, slot % cityLayout::FactoryRows);
        MeshBuilder& mesh = tiles[at];
        mesh.Patch(at + Vec3(0, PavedHeight, -0.1f), {7.8f, 6.9f}, Grey);
        AddHedge(mesh, at + Vec3(-4.3f, 0, 0), {0.4f, 6});
        for (const float z : {-2.2f, 0.0f, 2.2f}) {
            if (random.Next(3) > 0) {
                AddStreetTree(tiles, at + Vec3(-5, 0, z), random);
            }
        }
    }
    for (const Vec3& gate : {cityLayout::TransferStation, cityLayout::TradeCenter, cityLayout::DronePort}) {
        tiles[gate].Patch({gate.x, PavedHeight, cityLayout::FactoryRoad.from.z + 1.2f}, {3, 1.6f}, Pavement);
        AddStreetTree(tiles, gate + Vec3(gate.x < 10 ? 6.2f : 5, 0, 1.5f), random);
        AddStreetTree(tiles, gate + Vec3(gate.x < 10 ? 6.2f : 4.6f, 0, -1.5f), random);
    }
    const Vec3 carPark(23.5f, 0, -36);
    AddCarPark(tiles[carPark], carPark, 11, random);
    for (const Vec3& at : {Vec3(14.6f, 0, -40), Vec3(15, 0, -43), Vec3(29, 0, -41), Vec3(31.5f, 0, -39.5f),
                           Vec3(30.5f, 0, -44), Vec3(33.5f, 0, -42.5f), Vec3(34.5f, 0, -37), Vec3(34.8f, 0, -45.5f)}) {
        cityModels::AddWildTree(tiles[at], at, random);
    }
}

void AddWaterfront(CSceneryTiles& tiles, Random& random) {
    constexpr float sea = cityLayout::SeaLevel;
    const Vec3 quay(Quay.Center().x, 0, Quay.Center().y);
    MeshBuilder& mesh = tiles[quay];
    mesh.Box(quay + Vec3(0, sea, 0), {Quay.width, PavedHeight - sea, Quay.height}, Concrete);
    const float edge = Quay.Max().x - 0.3f;
    mesh.Patch({edge - 0.5f, 0.03f, quay.z}, {0.12f, Quay.height - 1}, Yellow);
    mesh.Row(14, {edge, 0, Quay.Min().y + 1}, {edge, 0, Quay.Max().y - 1},
             [&] { mesh.Cylinder({}, 0.12f, 0.25f, Charcoal, 5); });
    AddContainerYard(mesh, {41.5f, 0, -28}, {9, 4}, random);
    for (const Vec3& tank :
         {Vec3(39.6f, 0, -35.5f), Vec3(43.4f, 0, -35.5f), Vec3(39.6f, 0, -39.3f), Vec3(43.4f, 0, -39.3f)}) {
        props::Tank(mesh, tank, 1.4f, 1.5f, Blue);
    }

    constexpr std::array cloths{Red, Yellow, Blue, Pink, Orange};
    for (int i = 0; i < 22; ++i) {
        const float z = 24 + static_cast<float>(i) * 1.7f;
        const Vec3 at(ShoreAt(z) - 0.9f + 0.5f * static_cast<float>(i % 2), -0.14f, z);
        if (random.Next(3) > 0) {
            i % 4 == 0 ? props::Palm(tiles[at], at, 1.8f) : AddParasol(tiles[at], at, cloths[i % cloths.size()]);
        }
    }
    for (const Vec3& at :
         {Vec3(61, sea, -34), Vec3(66, sea, -27), Vec3(57, sea, 5), Vec3(64, sea, 27), Vec3(67, sea, 41)}) {
        AddSailingBoat(tiles[at], at, at.z * 13, cloths[random.Next(static_cast<int>(cloths.size()))]);
    }
    const Vec3 isle(63, sea, -19);
    AddLighthouseIsle(tiles[isle], isle);
}

void AddCommon(CSceneryTiles& tiles, Random& random) {
    const Vec3 garden(26, 0, -2.5f);
    AddPondGarden(tiles[garden], garden);
    for (const Vec3& at :
         {Vec3(22, 0, 4), Vec3(24.5f, 0, 5.5f), Vec3(21.8f, 0, 7.5f), Vec3(26, 0, 3.2f), Vec3(23.5f, 0, 9.5f),
          Vec3(26.3f, 0, 8), Vec3(21, 0, -5.8f), Vec3(21.4f, 0, -13), Vec3(35.6f, 0, -7), Vec3(35.5f, 0, -12),
          Vec3(35.7f, 0, -17), Vec3(41, 0, 3.5f), Vec3(43, 0, 6), Vec3(40.5f, 0, 7.5f)}) {
        cityModels::AddWildTree(tiles[at], at, random);
    }
}

} // namespace

MeshPtr BuildGround() {
    std::vector<Vertex> vertices;
    std::vector<std::uint32_t> indices;
    AddGrass(vertices, indices);
    MeshBuilder coast;
    AddCoast(coast);
    coast.Build()->AppendTo(vertices, indices, Mat4(1));
    return Mesh::Create(vertices, indices);
}

std::vector<MeshPtr> BuildScenery() {
    CSceneryTiles tiles;
    Random random(7);
    AddVerges(tiles, random);
    AddIndustrialEstate(tiles, random);
    AddWaterfront(tiles, random);
    AddCommon(tiles, random);
    AddFarm(tiles, SouthFarm, {4, 2}, random);
    AddFarm(tiles, WestFarm, {2, 4}, random);
    AddWilds(tiles, random);
    return tiles.Build();
}

} // namespace tramvik::cityCountry
