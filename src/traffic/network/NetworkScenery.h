#pragma once

#include "art/models/MeshBuilder.h"
#include "traffic/network/NetworkBuilder.h"
#include <map>

namespace tramvik {

/// Draws the roads, the tracks and the airfields of a traffic world. Shipping lanes leave no mark.
class CNetworkScenery {
public:
    explicit CNetworkScenery(const CNetworkBuilder& builder);

    float DrivingHeight() const { return HeightOf(ELayer::Asphalt); }

    /// Both lanes of a way.
    void AddStraight(ETrafficVehicleType type, Vec2 from, Vec2 to, bool isHighway);
    /// The ground under one lane.
    void AddLane(ETrafficVehicleType type, const CCurveSegmentBase& lane);
    /// The hall that the company's vehicles come out of and vanish into.
    void AddTerminal(ETrafficVehicleType type, Vec2 position, Vec2 direction);
    void AddRunway(Vec2 from, Vec2 to);
    void AddHelipad(Vec2 position, float radius);
    void AddPavement(Vec2 from, Vec2 to, float width);

    void Show(GameObject& parent) const;

private:
    /// From the ground up.
    enum class ELayer { Bed = 1, Sleepers, Asphalt, Markings };

    float HeightOf(ELayer layer) const;
    MeshBuilder& SheetAt(Vec2 point);
    /// A band along the points, `offset` to their right. Both measures are at a traffic scale of 1.
    void AddBand(std::span<const Vec2> points, float offset, float width, ELayer layer, Color color);
    void AddDashes(Vec2 from, Vec2 to, float pitch, Vec2 size, ELayer layer, Color color);
    void AddRails(std::span<const Vec2> points, float offset);

    float scale;
    float groundHeight;
    /// Squares of the map, so that only those in view are drawn.
    std::map<std::pair<int, int>, MeshBuilder> sheets;
    MeshBuilder buildings{MeshBuilder::Undersides::Drop};
};

} // namespace tramvik
