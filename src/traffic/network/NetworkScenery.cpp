/*
 * Collects the visible ground and buildings of the networks as coloured shapes, and turns them
 * into rendered objects at the end. Shapes are gathered by square of the map, flat ones in a sheet
 * and solid ones in a separate mesh. Flat shapes lie at a height given by their layer, which keeps
 * overlapping surfaces apart. Bands take their widths at a scale of 1 and enlarge them, while
 * their points are already in world units. Show has to come last, as it builds the meshes from
 * what has been added so far.
 */
#include "traffic/network/NetworkScenery.h"

#include "art/models/Props.h"
#include "platform/render/MeshRenderer.h"

namespace tramvik {

namespace {

// A shape goes whole into the square of its reference point, even where it reaches across the
// border.
constexpr float SheetSize = 250;
constexpr float LayerStep = 0.035f;
constexpr float KerbWidth = 0.45f;
constexpr float RunwayWidth = 9;
constexpr float MoleHeight = 1.1f;
constexpr Color LayByColor = Color::Hex(0x7C8791);
constexpr Color BallastColor = Color::Hex(0xB9AC98);
constexpr Color SleeperColor = Color::Hex(0x93795C);

// Measured from the second axis: (0, 1) gives 0 degrees and (1, 0) gives 90. A frame turned by it
// has its z along the direction.
float YawOf(Vec2 direction) {
    return glm::degrees(std::atan2(direction.x, direction.y));
}

} // namespace

CNetworkScenery::CNetworkScenery(const CNetworkBuilder& builder)
    : scale(builder.scale), groundHeight(builder.plan.groundHeight), waterHeight(builder.plan.waterHeight) {}

float CNetworkScenery::HeightOf(ELayer layer) const {
    // The root makes the gap shrink more slowly than the scale: at 0.25 the layers are still
    // 0.0175 apart, not 0.00875, so they stay distinct.
    return groundHeight + LayerStep * std::sqrt(scale) * static_cast<float>(layer);
}

auto CNetworkScenery::SquareAt(Vec2 point) -> SSquare& {
    // Rounds down instead of towards zero, so -10 falls in square -1 and not in square 0 with its
    // positive neighbours. A square comes into being when it is first asked for.
    return squares[{static_cast<int>(std::floor(point.x / SheetSize)),
                    static_cast<int>(std::floor(point.y / SheetSize))}];
}

// Needs at least two points, with neighbours that differ, or there is no direction to normalize. A
// positive offset moves the band to the right of its course.
void CNetworkScenery::AddBand(std::span<const Vec2> points, float offset, float width, ELayer layer, Color color) {
    MeshBuilder& sheet = SheetAt(points.front());
    const float height = HeightOf(layer);
    // A little overlap at both ends closes the cracks between bands.
    const float overlap = 0.06f * width * scale;
    Vec3 lastLeft;
    Vec3 lastRight;
    for (size_t index = 0; index < points.size(); ++index) {
        const size_t before = index > 0 ? index - 1 : 0;
        const size_t after = std::min(index + 1, points.size() - 1);
        // Inner points take the direction between their two neighbours, so the faces on both sides
        // share an edge and a bend shows no gap. The end points have one neighbour and use that.
        const Vec2 direction = glm::normalize(points[after] - points[before]);
        const Vec2 point = points[index] + direction * (index == before ? -overlap : index == after ? overlap : 0);
        const Vec3 left = Raised(point + RightOf(direction) * ((offset - width / 2) * scale), height);
        const Vec3 right = Raised(point + RightOf(direction) * ((offset + width / 2) * scale), height);
        if (index > 0) {
            sheet.Face({lastLeft, left, right, lastRight}, color);
        }
        lastLeft = left;
        lastRight = right;
    }
}

void CNetworkScenery::AddWidening(Vec2 from, Vec2 to, float width, ELayer layer, Color color) {
    MeshBuilder& sheet = SheetAt(from);
    const auto frame = sheet.At(Raised(from, HeightOf(layer)), YawOf(to - from), scale);
    // The frame multiplies by the scale, so the length is divided by it first.
    const float end = glm::distance(from, to) / scale;
    // Short roads keep a wide middle: with a length of 9 the tapers take 3 each and leave 3, while
    // from 15 on they stay at 5.
    const float taper = std::min(5.f, end / 3);
    const float narrow = width / 2;
    const float wide = narrow + STrafficWay::RoadWidth * 0.2f;
    sheet.Face({{-narrow, 0, 0},
                {-wide, 0, taper},
                {-wide, 0, end - taper},
                {-narrow, 0, end},
                {narrow, 0, end},
                {wide, 0, end - taper},
                {wide, 0, taper},
                {narrow, 0, 0}},
               color);
}

void CNetworkScenery::AddDashes(Vec2 from, Vec2 to, float pitch, Vec2 size, ELayer layer, Color color) {
    MeshBuilder& sheet = SheetAt(from);
    const float length = glm::distance(from, to);
    // The pitch is stretched to fit a whole number of dashes. A length of 20 with a pitch of 3.4
    // gives 6 dashes 3.33 apart, with half a gap at each end. A stretch shorter than half a pitch
    // gets none, and the loop then never divides by zero.
    const int count = static_cast<int>(std::round(length / (pitch * scale)));
    // This frame has no scale, because the length is in world units already; the dash is therefore
    // scaled by hand.
    const Vec2 dash = size * scale;
    const auto frame = sheet.At(Raised(from, HeightOf(layer)), YawOf(to - from));
    for (int index = 0; index < count; ++index) {
        sheet.Patch({0, 0, length * (static_cast<float>(index) + 0.5f) / static_cast<float>(count)}, dash, color);
    }
}

void CNetworkScenery::AddRails(std::span<const Vec2> points, float offset) {
    for (const float side : {-0.5f, 0.5f}) {
        AddBand(points, offset + side * STrafficWay::Gauge, 0.16f, ELayer::Markings, palette::Charcoal);
    }
}

// Only trucks and trains leave something on the ground here; for other types nothing is drawn.
void CNetworkScenery::AddStraight(ETrafficVehicleType type, Vec2 from, Vec2 to, bool isHighway) {
    const std::array points{from, to};
    if (type == ETrafficVehicleType::Truck) {
        // The widening repeats each layer at that layer's own width, so the kerb follows the wider
        // outline of a highway too.
        const auto addLayer = [&](float width, ELayer layer, Color color) {
            AddBand(points, 0, width, layer, color);
            if (isHighway) {
                AddWidening(from, to, width, layer, color);
            }
        };
        // One kerb width more below and one less above leaves a strip of 0.45 showing on each
        // side.
        addLayer(STrafficWay::RoadWidth + KerbWidth, ELayer::Sleepers, palette::Pavement);
        addLayer(STrafficWay::RoadWidth - KerbWidth, ELayer::Asphalt, palette::Asphalt);
        AddDashes(from, to, 3.4f, {0.18f, 1.5f}, ELayer::Markings, isHighway ? palette::Yellow : palette::White);
    } else if (type == ETrafficVehicleType::Train) {
        AddBand(points, 0, STrafficWay::RailWidth, ELayer::Bed, BallastColor);
        for (const float lane : {-STrafficWay::LaneOffset, STrafficWay::LaneOffset}) {
            // Dashes take no offset of their own, unlike bands, so their end points are moved to
            // the lane instead.
            const Vec2 shift = RightOf(glm::normalize(to - from)) * (lane * scale);
            AddDashes(from + shift, to + shift, 1.4f, {1.6f, 0.45f}, ELayer::Sleepers, SleeperColor);
            AddRails(points, lane);
        }
    }
}

void CNetworkScenery::AddLane(ETrafficVehicleType type, const CCurveSegmentBase& lane) {
    if (type == ETrafficVehicleType::Ship) {
        return;
    }
    // Compares the heading at the start with that halfway; less than about 8 degrees apart counts
    // as straight enough for two pieces instead of eight.
    const bool isGentle =
        glm::dot(glm::normalize(lane.EvaluateDerivative(0)), glm::normalize(lane.EvaluateDerivative(0.5f))) > 0.99f;
    const int steps = isGentle ? 2 : 8;
    std::vector<Vec2> points;
    for (int step = 0; step <= steps; ++step) {
        points.push_back(Flattened(lane.EvaluatePosition(static_cast<float>(step) / static_cast<float>(steps))));
    }
    // The lane's centre lies one lane offset from the middle of the road, so this is twice its
    // distance to the road's edge. The outer edges of lane and road then line up.
    const float width = STrafficWay::RoadWidth - 2 * STrafficWay::LaneOffset;
    if (type == ETrafficVehicleType::Truck) {
        AddBand(points, 0, width + KerbWidth, ELayer::Sleepers, palette::Pavement);
        // The extra 0.4 of width and the shift of 0.2 cancel out on the right, where the kerb
        // stays 0.45 wide. On the left the asphalt reaches 0.4 further and leaves only 0.05.
        AddBand(points, -0.2f, width - KerbWidth + 0.4f, ELayer::Asphalt, palette::Asphalt);
        return;
    }
    // Whatever is neither ship nor truck is drawn as a single track.
    AddBand(points, 0, width, ELayer::Bed, BallastColor);
    AddRails(points, 0);
    for (size_t point = 1; point < points.size(); ++point) {
        AddDashes(points[point - 1], points[point], 1.4f, {1.6f, 0.45f}, ELayer::Sleepers, SleeperColor);
    }
}

void CNetworkScenery::AddTerminal(ETrafficVehicleType type, Vec2 position, Vec2 direction, float length) {
    const Vec3 hall(6.4f, 3.4f, length);
    MeshBuilder& buildings = SquareAt(position).buildings;
    const auto frame = buildings.At(Raised(position, groundHeight), YawOf(direction), scale);
    buildings.Box({}, hall, palette::White);
    // Narrower and lower than the hall but 0.1 longer, so it shows only as a dark gateway at both
    // ends.
    buildings.Box({}, {hall.x - 1.2f, hall.y - 0.7f, hall.z + 0.1f}, palette::Charcoal);
    // The windows stay 2 clear of the ends: a hall of 18 has six between -7 and 7. Each box is
    // slightly wider than the hall, so one box makes the glass on both sides.
    const Vec3 lastWindow(0, 1.6f, length / 2 - 2);
    buildings.Row(ToInt(length / 3), lastWindow * Vec3(1, 1, -1), lastWindow,
                  [&] { buildings.Box({}, {hall.x + 0.1f, 1.1f, 2}, palette::Glass); });
    buildings.Taper({0, hall.y, 0}, {hall.x + 0.6f, 1.3f, hall.z + 0.6f}, {1.4f, hall.z + 0.6f},
                    type == ETrafficVehicleType::Truck ? palette::Orange : palette::Blue);
}

void CNetworkScenery::AddStopLine(Vec2 position, Vec2 direction) {
    MeshBuilder& sheet = SheetAt(position);
    const auto frame = sheet.At(Raised(position, HeightOf(ELayer::Markings)), YawOf(direction), scale);
    // Shifted off the middle of the road, so that it crosses only one of the two lanes.
    sheet.Patch({STrafficWay::LaneOffset, 0, 0}, {1.9f, 0.4f}, palette::White);
}

void CNetworkScenery::AddLayBy(Vec2 position, Vec2 direction) {
    MeshBuilder& sheet = SheetAt(position);
    // Placed at height 0 because the floors below bring their absolute layer heights along.
    const auto frame = sheet.At(Raised(position, 0), YawOf(direction));
    const auto addFloor = [&](float margin, float height, Color color) {
        const float inner = (STrafficWay::RoadWidth - KerbWidth) / 2;
        const float outer = inner + LayByWidth + margin;
        const float half = LayByLength / 2 + 0.8f + margin / 2;
        // The edge along the road is at least 4.2 longer at each end than the outer one, which
        // gives slanted ways in and out.
        const float reach = half + 4.2f + 1.5f * margin;
        sheet.Face({{inner, height, -reach}, {inner, height, reach}, {outer, height, half}, {outer, height, -half}},
                   color);
    };
    // Draws the same pair of floors on both sides of the road. The pavement has a margin and the
    // floor has none, so the pavement shows as a kerb around it.
    sheet.Around(2, [&] {
        addFloor(KerbWidth, HeightOf(ELayer::Bed), palette::Pavement);
        addFloor(0, HeightOf(ELayer::Asphalt), LayByColor);
    });
}

void CNetworkScenery::AddPlatform(Vec2 position, Vec2 side) {
    constexpr Vec3 Slab{15, 0.4f, 1.7f};
    MeshBuilder& mesh = SquareAt(position).buildings;
    // Half the track bed and half the slab put the two edge to edge, and 0.3 less lets the slab
    // cover the edge of the bed. The side must be a unit vector.
    const Vec2 middle = position + side * ((STrafficWay::RailWidth + Slab.z) / 2 - 0.3f);
    const auto frame = mesh.At(Raised(middle, groundHeight), YawOf(side));
    mesh.Box({}, Slab, palette::Pavement);
    // The frame's z points away from the track, so the warning line lies 0.2 in from the edge next
    // to it, just above the slab.
    mesh.Patch({0, Slab.y + 0.03f, 0.2f - Slab.z / 2}, {Slab.x, 0.22f}, palette::Yellow);
    mesh.Box({-3.5f, Slab.y, 0.4f}, {2.8f, 1.3f, 0.7f}, palette::Cream);
    mesh.Gable({-3.5f, Slab.y + 1.3f, 0.15f}, {4.2f, 0.5f, 1.8f}, palette::Blue);
    mesh.Box({4, Slab.y, 0.3f}, {0.8f, 0.7f, 0.8f}, palette::Wood);
    mesh.Box({5, Slab.y, 0.35f}, {0.8f, 0.5f, 0.6f}, palette::Orange);
}

void CNetworkScenery::AddBay(ETrafficVehicleType type, Vec2 mouth, Vec2 end, float pitch) {
    const std::array line{mouth, end};
    MeshBuilder& mesh = SquareAt(end).buildings;
    const bool isShip = type == ETrafficVehicleType::Ship;
    // The frame stands at the closed end with z pointing out of the bay, so buffers and kerbs at a
    // small z stop the vehicle. Ships measure from the water, as the mole does.
    const auto frame = mesh.At(Raised(end, isShip ? waterHeight : groundHeight), YawOf(end - mouth), scale);
    if (type == ETrafficVehicleType::Truck) {
        // Marks one side only; in a row, the next bay supplies the line on the other side.
        AddBand(line, -pitch / 2, 0.14f, ELayer::Markings, palette::White);
        mesh.Box({0, 0, 0.5f}, {pitch, 0.35f, 0.7f}, palette::Pavement);
    } else if (type == ETrafficVehicleType::Train) {
        mesh.Taper({0, 0, 0.2f}, {1.3f, 0.8f, 1}, {1.3f, 0.3f}, palette::Charcoal, {0, -0.35f});
        mesh.Box({0, 0.55f, -0.4f}, {1.6f, 0.4f, 0.3f}, palette::Red);
    } else if (isShip) {
        mesh.Cylinder({0, MoleHeight, 1.6f}, 0.35f, 0.6f, palette::Charcoal, 5);
    } else {
        AddBand(line, 0, 0.3f, ELayer::Markings, palette::Yellow);
    }
}

void CNetworkScenery::AddMole(Vec2 from, Vec2 to) {
    MeshBuilder& mesh = SquareAt(from).buildings;
    const float length = glm::distance(from, to) / scale;
    const auto frame = mesh.At(Raised(from, waterHeight), YawOf(to - from), scale);
    mesh.Box({0, 0, length / 2}, {MoleWidth, MoleHeight, length}, palette::Concrete);
    mesh.Patch({0.6f, MoleHeight + 0.05f, length / 2}, {0.25f, length}, palette::Yellow);
    mesh.Row(4, {-1.5f, MoleHeight, length * 0.2f}, {-1.5f, MoleHeight, length * 0.85f},
             [&] { props::Lamp(mesh, {}, 3.2f); });
    // This frame lies within that of the mole, so the round head sits 1 past its end and the
    // beacon is built up from there.
    const auto head = mesh.At({0, 0, length + 1});
    mesh.Cylinder({}, 3.4f, MoleHeight + 0.2f, palette::Stone, 8);
    mesh.Lathe({0, MoleHeight, 0}, {{1.3f, 0}, {0.9f, 4}}, palette::White, 8);
    // Each part starts where the one below ends: the tower is 4 high, the gallery 0.3 and the lamp
    // 0.9, which puts the roof at 5.2 above the mole.
    mesh.Cylinder({0, MoleHeight + 4, 0}, 1.3f, 0.3f, palette::Green, 8);
    mesh.Cylinder({0, MoleHeight + 4.3f, 0}, 0.7f, 0.9f, Paint::Glow(palette::Yellow), 8);
    mesh.Cone({0, MoleHeight + 5.2f, 0}, 1.1f, 0.9f, palette::Green);
}

void CNetworkScenery::AddAirstrip(Vec2 position, Vec2 direction) {
    // Several flights may share a strip. The set refuses a position it already holds, so the same
    // faces are not laid over each other twice.
    if (!airstrips.emplace(position.x, position.y).second) {
        return;
    }
    AddHelipad(position, 1.9f);
    MeshBuilder& sheet = SheetAt(position);
    const auto frame = sheet.At(Raised(position, 0), YawOf(direction));
    sheet.Patch({0, HeightOf(ELayer::Bed), 0}, {2.2f, 17}, palette::Concrete);
    for (const float z : {-7.f, -4.f, 4.f, 7.f}) {
        sheet.Patch({0, HeightOf(ELayer::Asphalt), z}, {0.3f, 1.6f}, palette::White);
    }
}

void CNetworkScenery::AddAirport(Vec2 runwayStart, Vec2 direction) {
    const Vec2 apron = runwayStart - RightOf(direction) * TaxiwayOffset;
    AddPavement(apron - direction * 2.f, apron + direction * 38.f, 8.5f);
    // Runs from 1 to 16 along the apron and so covers the taxiway of the airfield, which lies
    // between 3 and 15 on the same line.
    AddBand(std::array{apron + direction, apron + direction * 16.f}, 0, 0.25f, ELayer::Markings, palette::Yellow);

    MeshBuilder& mesh = SquareAt(apron).buildings;
    const auto frame = mesh.At(Raised(apron, groundHeight), YawOf(direction));
    mesh.Box({0, 0, 21}, {8, 2.6f, 8}, palette::White);
    // Moved 0.1 towards the taxiway, so the dark opening shows on that end of the hangar only.
    mesh.Box({0, 0, 20.9f}, {6.8f, 2.3f, 8}, palette::Charcoal);
    mesh.Taper({0, 2.6f, 21}, {8.4f, 1.4f, 8.4f}, {3.5f, 8.4f}, palette::Red);
    mesh.Box({-0.8f, 0, 31}, {5, 2, 8}, palette::White);
    mesh.Box({-0.8f, 0.7f, 31}, {5.1f, 0.8f, 7}, palette::Glass);
    mesh.Box({-0.8f, 2, 31}, {5.5f, 0.25f, 8.5f}, palette::Blue);
    // The control tower is stacked on the terminal roof: the shaft reaches from 2 to 6.1, the
    // glass to 7.1, and the roof sits on top.
    mesh.Lathe({-0.8f, 2, 33}, {{1, 0}, {0.7f, 3.6f}, {1.4f, 4.1f}}, palette::White, 8);
    mesh.Lathe({-0.8f, 6.1f, 33}, {{1.3f, 0}, {1.6f, 1}}, palette::DarkGlass, 8);
    mesh.Cone({-0.8f, 7.1f, 33}, 1.8f, 0.7f, palette::Red);
    props::Flag(mesh, {-3.6f, 0, 3}, 3.5f, palette::Orange);
}

void CNetworkScenery::AddRunway(Vec2 from, Vec2 to) {
    // One unit along the runway at the current scale, by which the distances below are counted.
    const Vec2 step = glm::normalize(to - from) * scale;
    const std::array strip{from - step * 3.f, to + step * 3.f};
    AddBand(strip, 0, RunwayWidth + 1.2f, ELayer::Sleepers, palette::Pavement);
    AddBand(strip, 0, RunwayWidth, ELayer::Asphalt, palette::Asphalt);
    // Starts 5 in from both ends, clear of the threshold stripes, which reach 2 in.
    AddDashes(from + step * 5.f, to - step * 5.f, 5, {0.35f, 2.8f}, ELayer::Markings, palette::White);
    for (const float offset : {-3.3f, -2.2f, -1.1f, 1.1f, 2.2f, 3.3f}) {
        for (const Vec2& threshold : {from, to}) {
            AddBand(std::array{threshold - step * 2.f, threshold + step * 2.f}, offset, 0.55f, ELayer::Markings,
                    palette::White);
        }
    }
}

// The radius is in world units, so callers apply the scale themselves.
void CNetworkScenery::AddHelipad(Vec2 position, float radius) {
    MeshBuilder& sheet = SheetAt(position);
    const auto addDisc = [&](float discRadius, ELayer layer, Color color) {
        // A cone of almost no height serves as a flat disc with twelve sides.
        sheet.Cone(Raised(position, HeightOf(layer)), discRadius, 0.001f, color, 12);
    };
    addDisc(radius, ELayer::Sleepers, palette::Yellow);
    addDisc(radius * 0.88f, ELayer::Asphalt, palette::Asphalt);
    // Scaled by the radius, so the sizes of the letter are shares of it and fit a pad of any size.
    // The crossbar of 0.56 joins the centres of the uprights at 0.28 on either side.
    const auto frame = sheet.At(Raised(position, HeightOf(ELayer::Markings)), 0, radius);
    sheet.Mirrored([&] { sheet.Patch({0.28f, 0, 0}, {0.14f, 0.9f}, palette::White); });
    sheet.Patch({}, {0.56f, 0.14f}, palette::White);
}

void CNetworkScenery::AddPavement(Vec2 from, Vec2 to, float width) {
    // Bands multiply their width by the scale; dividing first keeps the given width in world
    // units.
    AddBand(std::array{from, to}, 0, width / scale, ELayer::Bed, palette::Concrete);
}

void CNetworkScenery::Show(GameObject& parent) const {
    for (const auto& [place, square] : squares) {
        // The sheets lie flat on the ground, so they are left out of the shadow pass.
        parent.CreateChild("Ways").Add<MeshRenderer>(square.sheet.Build()).shadowCasting = ShadowCasting::Off;
        // Many squares may hold only ways; those get no object for buildings.
        if (MeshPtr buildings = square.buildings.Build(); !buildings->Vertices().empty()) {
            parent.CreateChild("Stations").Add<MeshRenderer>(std::move(buildings));
        }
    }
}

} // namespace tramvik
