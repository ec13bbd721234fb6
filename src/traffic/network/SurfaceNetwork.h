#pragma once

#include "traffic/network/NetworkBuilder.h"
#include "traffic/network/WayGraph.h"
#include <map>
#include <set>

namespace tramvik {

class CNetworkScenery;
class CTrafficSemaphoreIntersection;

/// Lays the lanes of the trucks, the trains or the ships along their ways, with their junctions and stations.
class CSurfaceNetwork {
public:
    CSurfaceNetwork(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType);

    /// Plans a level crossing or a bridge wherever the two meet. Build the other network first.
    void GiveWayTo(CSurfaceNetwork& other);
    void Build();

private:
    using SSpot = CWayGraph::SSpot;
    using Curves = std::vector<CCurveSegmentBase*>;

    /// The two lanes of an edge, in pieces that run from each cut to the next.
    struct SLanes {
        std::vector<float> cuts;
        Curves forward;
        Curves backward;
    };

    /// A way through a node.
    struct STurn {
        int fromEdge;
        int toEdge;
        CCurveSegmentBase* segment;
    };

    struct SCrossing {
        CSurfaceNetwork* other;
        SSpot spot;
        SSpot otherSpot;
        /// Half of the stretch that gets closed.
        float reach;
    };

    /// A bay on either side of a road, between two cuts.
    struct SLayBy {
        CCurveSegmentBase& Bay(bool isForward) const { return isForward ? *forward : *backward; }
        /// Where trucks that drive that way turn off.
        SSpot Start(bool isForward) const { return isForward ? from : to; }

        SSpot from;
        SSpot to;
        CCurveSegmentBase* forward = nullptr;
        CCurveSegmentBase* backward = nullptr;
    };

    /// An edge, and the whole units along it.
    using SpotKey = std::pair<int, int>;

    /// At a traffic scale of 1.
    struct SMeasures {
        float laneOffset;
        /// How far from a node its turns begin.
        float cornerRadius;
        float junctionRadius;
        float bayLength;
        float bayPitch;
    };

    static SMeasures MeasuresOf(ETrafficVehicleType type);

    float TrimAt(int node) const;
    /// The spot of the cut, which may be one that was already there.
    SSpot Cut(SSpot spot);
    Vec3 LanePosition(int edge, float along, bool forward) const;
    Vec3 Heading(int edge, bool forward) const;
    SLanePoint LaneAt(SSpot spot, bool forward) const;
    CCurveSegmentBase& LaneInto(SSpot cut, bool forward) const;
    CCurveSegmentBase& LaneOutOf(SSpot cut, bool forward) const;
    Curves LanesAround(SSpot spot, float reach) const;
    /// How far from the node a crossing on the edge ends, if a queue at the node would stand on it.
    std::optional<float> FarSideOfCrossing(int node, int edge) const;
    /// The direction in which vehicles from home get there sooner.
    bool ArrivesForward(SSpot spot) const;

    void AddLanes(int edge);
    void AddTurns(int node);
    CCurveSegmentBase& AddTurn(CCurveSegmentBase& from, CCurveSegmentBase& to);
    void AddJunction(int node, const std::vector<STurn>& turns);
    void AddRightOfWay(int node, const std::vector<STurn>& turns);
    void AddLights(int node, const std::vector<STurn>& turns);
    void AddInterlocking(int node, const std::vector<STurn>& turns);
    void AddCrossing(const SCrossing& crossing);
    CTrafficSemaphoreIntersection& AddBridge(const STrafficWay& way, Vec2 position);
    void DrawEdge(int edge) const;

    static SpotKey KeyOf(SSpot spot) { return {spot.edge, static_cast<int>(spot.along)}; }
    /// Makes the cuts that the stations need, before the lanes are laid.
    void PlanStops();
    /// Two stubs, at which runs end and begin in either direction.
    SStop AddStubs(SSpot cut);
    void AddHome(SSpot cut);
    /// Holds passing traffic behind the hall while the player's first truck is out.
    void AddFirstTrip(SSpot home);
    /// Over the spot, at which runs with these stops end and begin. Its middle is an inset further along the way.
    void AddHall(SSpot spot, std::span<const SStop> stops, float length, float inset);
    void CountStepsFrom(CCurveSegmentBase& home);
    void AddYard(SSpot cut);
    void AddCityStations(SSpot yard);
    void AddLayBy(SLayBy& layBy);
    void AddContinentStations();
    SStop LayByStop(Vec2 roadside) const;
    SStop PlatformStop(Vec2 roadside);
    SSpot BerthAt(Vec2 point, const STrafficWay* way = nullptr) const;
    SStop BerthStop(Vec2 point);

    CNetworkBuilder& builder;
    CNetworkScenery& scenery;
    ETrafficVehicleType type;
    SMeasures measures;
    float scale;
    float height;
    CWayGraph graph;
    /// By edge.
    std::vector<SLanes> lanes;
    std::vector<SCrossing> crossings;
    std::map<SpotKey, SLayBy> layBys;
    /// The platforms that are drawn, or the berths that have their turn.
    std::set<SpotKey> furnishedStops;
    /// Over the ways that are open from the start.
    std::map<const CCurveSegmentBase*, int> stepsFromHome;
};

} // namespace tramvik
