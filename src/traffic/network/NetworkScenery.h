#pragma once

#include "art/models/MeshBuilder.h"
#include "traffic/network/NetworkBuilder.h"
#include <map>
#include <set>

namespace tramvik {

/// Draws the roads, the tracks and the airfields of a traffic world. Shipping lanes leave no mark.
class CNetworkScenery {
public:
    // What the networks must agree with, at a traffic scale of 1.
    /// The longest truck comes into view without reaching out of its bay.
    static constexpr float LayByLength = 10;
    static constexpr float LayByWidth = 2.3f;
    static constexpr float MoleWidth = 4;
    /// To the left of the runway's middle line.
    static constexpr float TaxiwayOffset = 9;

    explicit CNetworkScenery(const CNetworkBuilder& builder);

    float DrivingHeight() const { return HeightOf(ELayer::Asphalt); }

    /// Both lanes of a way.
    void AddStraight(ETrafficVehicleType type, Vec2 from, Vec2 to, bool isHighway);
    /// The ground under one lane.
    void AddLane(ETrafficVehicleType type, const CCurveSegmentBase& lane);
    /// The hall that the company's vehicles come out of and vanish into.
    void AddTerminal(ETrafficVehicleType type, Vec2 position, Vec2 direction, float length);
    /// Across the lane that leads in that direction.
    void AddStopLine(Vec2 position, Vec2 direction);
    /// Both bays of it.
    void AddLayBy(Vec2 position, Vec2 direction);
    /// Beside the track, on the given side.
    void AddPlatform(Vec2 position, Vec2 side);
    /// What marks a garage in the city: lines, a buffer stop or a bollard. `pitch` is the distance to the next.
    void AddBay(ETrafficVehicleType type, Vec2 mouth, Vec2 end, float pitch);
    /// From the quay out to a beacon.
    void AddMole(Vec2 from, Vec2 to);
    /// The pad and the markers where aircraft land for a place. Asking for it again does nothing.
    void AddAirstrip(Vec2 position, Vec2 direction);
    /// The apron, the hangar and the tower beside a runway.
    void AddAirport(Vec2 runwayStart, Vec2 direction);
    void AddRunway(Vec2 from, Vec2 to);
    void AddHelipad(Vec2 position, float radius);
    void AddPavement(Vec2 from, Vec2 to, float width);

    void Show(GameObject& parent) const;

private:
    /// From the ground up.
    enum class ELayer { Bed = 1, Sleepers, Asphalt, Markings };

    struct SSquare {
        /// Casts no shadow.
        MeshBuilder sheet{MeshBuilder::Undersides::Drop};
        MeshBuilder buildings{MeshBuilder::Undersides::Drop};
    };

    float HeightOf(ELayer layer) const;
    SSquare& SquareAt(Vec2 point);
    MeshBuilder& SheetAt(Vec2 point) { return SquareAt(point).sheet; }
    /// A band along the points, `offset` to their right. Both measures are at a traffic scale of 1.
    void AddBand(std::span<const Vec2> points, float offset, float width, ELayer layer, Color color);
    /// Makes a straight band as wide as a highway, but for its ends, where kerbs meet those of other roads.
    void AddWidening(Vec2 from, Vec2 to, float width, ELayer layer, Color color);
    void AddDashes(Vec2 from, Vec2 to, float pitch, Vec2 size, ELayer layer, Color color);
    void AddRails(std::span<const Vec2> points, float offset);

    float scale;
    float groundHeight;
    float waterHeight;
    /// Squares of the map, so that only those in view are drawn.
    std::map<std::pair<int, int>, SSquare> squares;
    std::set<std::pair<float, float>> airstrips;
};

} // namespace tramvik
