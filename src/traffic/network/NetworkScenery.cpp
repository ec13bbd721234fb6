#include "traffic/network/NetworkScenery.h"

#include "art/models/Palette.h"
#include "platform/render/MeshRenderer.h"

namespace tramvik {

namespace {

constexpr float SheetSize = 250;
constexpr float LayerStep = 0.035f;
constexpr float KerbWidth = 0.45f;
constexpr float RunwayWidth = 9;
constexpr Color BallastColor = Color::Hex(0xB9AC98);
constexpr Color SleeperColor = Color::Hex(0x93795C);

float YawOf(Vec2 direction) {
    return glm::degrees(std::atan2(direction.x, direction.y));
}

} // namespace

CNetworkScenery::CNetworkScenery(const CNetworkBuilder& builder)
    : scale(builder.scale), groundHeight(builder.plan.groundHeight) {}

float CNetworkScenery::HeightOf(ELayer layer) const {
    return groundHeight + LayerStep * std::sqrt(scale) * static_cast<float>(layer);
}

MeshBuilder& CNetworkScenery::SheetAt(Vec2 point) {
    return sheets[{static_cast<int>(std::floor(point.x / SheetSize)),
                   static_cast<int>(std::floor(point.y / SheetSize))}];
}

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

void CNetworkScenery::AddDashes(Vec2 from, Vec2 to, float pitch, Vec2 size, ELayer layer, Color color) {
    MeshBuilder& sheet = SheetAt(from);
    const float length = glm::distance(from, to);
    const int count = static_cast<int>(std::round(length / (pitch * scale)));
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

void CNetworkScenery::AddStraight(ETrafficVehicleType type, Vec2 from, Vec2 to, bool isHighway) {
    const std::array points{from, to};
    if (type == ETrafficVehicleType::Truck) {
        const float width = STrafficWay::RoadWidth * (isHighway ? 1.4f : 1);
        AddBand(points, 0, width + KerbWidth, ELayer::Sleepers, palette::Pavement);
        AddBand(points, 0, width - KerbWidth, ELayer::Asphalt, palette::Asphalt);
        AddDashes(from, to, 3.4f, {0.18f, 1.5f}, ELayer::Markings, isHighway ? palette::Yellow : palette::White);
    } else if (type == ETrafficVehicleType::Train) {
        AddBand(points, 0, STrafficWay::RailWidth, ELayer::Bed, BallastColor);
        for (const float lane : {-STrafficWay::LaneOffset, STrafficWay::LaneOffset}) {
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
    const bool isGentle =
        glm::dot(glm::normalize(lane.EvaluateDerivative(0)), glm::normalize(lane.EvaluateDerivative(0.5f))) > 0.99f;
    const int steps = isGentle ? 2 : 8;
    std::vector<Vec2> points;
    for (int step = 0; step <= steps; ++step) {
        const Vec3 point = lane.EvaluatePosition(static_cast<float>(step) / static_cast<float>(steps));
        points.emplace_back(point.x, point.z);
    }
    const float width = STrafficWay::RoadWidth - 2 * STrafficWay::LaneOffset;
    if (type == ETrafficVehicleType::Truck) {
        AddBand(points, 0, width + KerbWidth, ELayer::Sleepers, palette::Pavement);
        AddBand(points, -0.2f, width - KerbWidth + 0.4f, ELayer::Asphalt, palette::Asphalt);
        return;
    }
    AddBand(points, 0, width, ELayer::Bed, BallastColor);
    AddRails(points, 0);
    for (size_t point = 1; point < points.size(); ++point) {
        AddDashes(points[point - 1], points[point], 1.4f, {1.6f, 0.45f}, ELayer::Sleepers, SleeperColor);
    }
}

void CNetworkScenery::AddTerminal(ETrafficVehicleType type, Vec2 position, Vec2 direction) {
    if (type == ETrafficVehicleType::Ship) {
        return;
    }
    constexpr Vec3 Hall{6.4f, 3.4f, 13};
    const auto frame = buildings.At(Raised(position, groundHeight), YawOf(direction), scale);
    buildings.Box({}, Hall, palette::White);
    buildings.Box({}, {Hall.x - 1.2f, Hall.y - 0.7f, Hall.z + 0.1f}, palette::Charcoal);
    buildings.Row(4, {0, 1.6f, -4.5f}, {0, 1.6f, 4.5f},
                  [&] { buildings.Box({}, {Hall.x + 0.1f, 1.1f, 2}, palette::Glass); });
    buildings.Taper({0, Hall.y, 0}, {Hall.x + 0.6f, 1.3f, Hall.z + 0.6f}, {1.4f, Hall.z + 0.6f},
                    type == ETrafficVehicleType::Truck ? palette::Orange : palette::Blue);
}

void CNetworkScenery::AddRunway(Vec2 from, Vec2 to) {
    const Vec2 step = glm::normalize(to - from) * scale;
    const std::array strip{from - step * 3.f, to + step * 3.f};
    AddBand(strip, 0, RunwayWidth + 1.2f, ELayer::Sleepers, palette::Pavement);
    AddBand(strip, 0, RunwayWidth, ELayer::Asphalt, palette::Asphalt);
    AddDashes(from + step * 5.f, to - step * 5.f, 5, {0.35f, 2.8f}, ELayer::Markings, palette::White);
    for (const float offset : {-3.3f, -2.2f, -1.1f, 1.1f, 2.2f, 3.3f}) {
        for (const Vec2& threshold : {from, to}) {
            AddBand(std::array{threshold - step * 2.f, threshold + step * 2.f}, offset, 0.55f, ELayer::Markings,
                    palette::White);
        }
    }
}

void CNetworkScenery::AddHelipad(Vec2 position, float radius) {
    MeshBuilder& sheet = SheetAt(position);
    sheet.Cylinder(Raised(position, groundHeight), radius, HeightOf(ELayer::Sleepers) - groundHeight, palette::Yellow,
                   16);
    sheet.Cylinder(Raised(position, groundHeight), radius * 0.88f, HeightOf(ELayer::Asphalt) - groundHeight,
                   palette::Asphalt, 16);
    const auto frame = sheet.At(Raised(position, HeightOf(ELayer::Markings)), 0, radius);
    sheet.Mirrored([&] { sheet.Patch({0.28f, 0, 0}, {0.14f, 0.9f}, palette::White); });
    sheet.Patch({}, {0.56f, 0.14f}, palette::White);
}

void CNetworkScenery::AddPavement(Vec2 from, Vec2 to, float width) {
    AddBand(std::array{from, to}, 0, width / scale, ELayer::Bed, palette::Concrete);
}

void CNetworkScenery::Show(GameObject& parent) const {
    for (const auto& [square, sheet] : sheets) {
        parent.CreateChild("Ways").Add<MeshRenderer>(sheet.Build()).shadowCasting = ShadowCasting::Off;
    }
    parent.CreateChild("Terminals").Add<MeshRenderer>(buildings.Build());
}

} // namespace tramvik
