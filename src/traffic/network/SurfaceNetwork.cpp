/*
 * Turns the ways of one kind of vehicle into pairs of opposite lanes, joins the lanes at nodes and
 * puts semaphores where traffic meets. The constructor trims the edges and cuts them into pieces,
 * and GiveWayTo and the first part of Build add more cuts. AddLanes makes one segment per piece
 * and direction, so later steps find segments by their place among the cuts, and a cut made after
 * that would shift them. GiveWayTo cuts both networks, so it has to run before either is built,
 * and the other goes first because AddCrossing reads its lanes.
 */
#include "traffic/network/SurfaceNetwork.h"

#include "platform/scene/Geometry.h"
#include "traffic/network/NetworkScenery.h"
#include "traffic/semaphores/TrafficSemaphoreContractActivator.h"
#include "traffic/semaphores/TrafficSemaphoreGraphics.h"
#include "traffic/semaphores/TrafficSemaphoreIntersection.h"
#include "traffic/semaphores/TrafficSemaphoreLights.h"
#include "traffic/semaphores/TrafficSemaphorePriority.h"
#include "traffic/semaphores/TrafficSemaphoreSimple.h"

namespace tramvik {

namespace {

/// Paths have the fewest segments, so pieces of a like length keep them short.
constexpr float LongestPiece = 40;
// At a traffic scale of 1. Cut takes this as its margin: a cut asked for nearer than this to an
// inner one reuses that one.
constexpr float ShortestPiece = 1;
constexpr float BridgeReach = CTrafficSemaphoreGraphics::BridgeReach;
constexpr float LevelCrossingReach = CTrafficSemaphoreGraphics::BarrierReach;
/// How far off a train or a ship closes a crossing, at least.
constexpr float WarningDistance = 16;
/// The cosine above which two directions count as going straight on.
constexpr float StraightOn = 0.9f;

} // namespace

// The values go into SMeasures by position, so their order must follow its fields. Whatever is
// neither a truck nor a train gets the last set, the one for ships.
auto CSurfaceNetwork::MeasuresOf(ETrafficVehicleType type) -> SMeasures {
    // lane offset, corner radius, junction radius, bay length, bay pitch
    return type == ETrafficVehicleType::Truck   ? SMeasures{STrafficWay::LaneOffset, 6, 4, 11, 2.1f}
           : type == ETrafficVehicleType::Train ? SMeasures{STrafficWay::LaneOffset, 8, 7, 30, 2.3f}
                                                : SMeasures{3.2f, 14, 12, 22, 5.5f};
}

// The graph is made from `type` and `scale`, and `height` from `type`, so the class has to declare
// those members ahead of the ones that use them.
CSurfaceNetwork::CSurfaceNetwork(CNetworkBuilder& parts, CNetworkScenery& drawing, ETrafficVehicleType vehicleType)
    : builder(parts), scenery(drawing), type(vehicleType), measures(MeasuresOf(vehicleType)), scale(parts.scale),
      height(type == ETrafficVehicleType::Ship ? parts.plan.waterHeight : drawing.DrivingHeight()),
      graph(parts.plan.ways, TransportOf(type), scale) {
    // Lanes stop short of the nodes to leave room for the turns. A truck's edge of 100 between two
    // junctions, at a scale of 1, runs from 4 to 96; ceil(92 / 40) gives 3 pieces, with cuts at 4,
    // 34.7, 65.3 and 96. On a short edge each trim is held to 45 % of the length, so a tenth of it
    // is left and the ends keep their order. `lanes` gets one entry per edge, in the same order,
    // and shares its indices.
    for (const CWayGraph::SEdge& edge : graph.edges) {
        constexpr float LargestShare = 0.45f;
        const float start = std::min(TrimAt(edge.from), edge.length * LargestShare);
        const float end = edge.length - std::min(TrimAt(edge.to), edge.length * LargestShare);
        const int pieces = static_cast<int>(std::ceil((end - start) / (LongestPiece * scale)));
        std::vector<float>& cuts = lanes.emplace_back().cuts;
        for (int cut = 0; cut <= pieces; ++cut) {
            cuts.push_back(std::lerp(start, end, static_cast<float>(cut) / static_cast<float>(pieces)));
        }
    }
}

// Three edges or more make a junction, and two that bend make a corner. A dead end or a straight
// joint gets twice the lane offset. For a ship at a scale of 1 that means 12, 14 or 6.4.
float CSurfaceNetwork::TrimAt(int node) const {
    const std::vector<int>& edges = graph.nodes[node].edges;
    if (edges.size() > 2) {
        return measures.junctionRadius * scale;
    }
    // Both directions point away from the node, so a straight road gives a dot product of -1, or 1
    // once negated. A right angle gives 0, which is below 0.9 and counts as a corner.
    const bool isCorner = edges.size() == 2 && -glm::dot(graph.DirectionFrom(node, edges[0]),
                                                         graph.DirectionFrom(node, edges[1])) < StraightOn;
    return (isCorner ? measures.cornerRadius : 2 * measures.laneOffset) * scale;
}

auto CSurfaceNetwork::Cut(SSpot spot) -> SSpot {
    std::vector<float>& cuts = lanes[spot.edge].cuts;
    // A third of the laid length caps the margin, or the clamp below would get its bounds in the
    // wrong order on a very short edge.
    const float margin = std::min(ShortestPiece * scale, (cuts.back() - cuts.front()) / 3);
    const float along = std::clamp(spot.along, cuts.front() + margin, cuts.back() - margin);
    for (size_t inner = 1; inner + 1 < cuts.size(); ++inner) {
        if (std::abs(cuts[inner] - along) < margin) {
            return {spot.edge, cuts[inner]};
        }
    }
    cuts.insert(std::ranges::upper_bound(cuts, along), along);
    return {spot.edge, along};
}

// Each lane lies to the right of its own direction of travel: the forward one right of the way,
// the backward one left of it.
Vec3 CSurfaceNetwork::LanePosition(int edge, float along, bool forward) const {
    const CWayGraph::SEdge& way = graph.edges[edge];
    return Raised(way.At(along) + RightOf(way.direction) * (measures.laneOffset * (forward ? scale : -scale)), height);
}

Vec3 CSurfaceNetwork::Heading(int edge, bool forward) const {
    return Raised(graph.edges[edge].direction * (forward ? 1.f : -1.f), 0);
}

// Needs the lanes to be laid. With cuts at 4, 34 and 64, a spot at 40 falls in the second piece,
// at a share of 0.2 forward and 0.8 backward, since backward pieces run the other way. A spot
// right on a cut belongs to the piece after it. The search leaves out the outer cuts, so a spot in
// a trimmed end gets the nearest piece, with its share clamped.
SLanePoint CSurfaceNetwork::LaneAt(SSpot spot, bool forward) const {
    const SLanes& edge = lanes[spot.edge];
    const auto end = std::upper_bound(edge.cuts.begin() + 1, edge.cuts.end() - 1, spot.along);
    const auto piece = end - edge.cuts.begin() - 1;
    const float share = std::clamp((spot.along - end[-1]) / (*end - end[-1]), 0.f, 1.f);
    return forward ? SLanePoint{edge.forward[piece], share} : SLanePoint{edge.backward[piece], 1 - share};
}

// A step back against the direction of travel lands on the piece that ends at the cut; without it,
// LaneAt would give the piece after the cut for both directions.
CCurveSegmentBase& CSurfaceNetwork::LaneInto(SSpot cut, bool forward) const {
    constexpr float Nudge = 0.01f;
    return *LaneAt({cut.edge, cut.along + (forward ? -Nudge : Nudge)}, forward).segment;
}

// Counts on the first successor being the lane's own next piece. AddLanes links those before
// turns, stubs or bays are added, and that order has to stay. The cut must not be an outer one,
// where a turn follows instead.
CCurveSegmentBase& CSurfaceNetwork::LaneOutOf(SSpot cut, bool forward) const {
    return *LaneInto(cut, forward).NextSegmentData.front();
}

// Picks both directions of each piece that holds the spot or has its middle within reach. A spot
// on a cut touches the pieces on both sides.
auto CSurfaceNetwork::LanesAround(SSpot spot, float reach) const -> Curves {
    const SLanes& edge = lanes[spot.edge];
    Curves found;
    for (size_t piece = 0; piece < edge.forward.size(); ++piece) {
        const bool holdsSpot = edge.cuts[piece] <= spot.along && spot.along <= edge.cuts[piece + 1];
        if (holdsSpot || std::abs((edge.cuts[piece] + edge.cuts[piece + 1]) / 2 - spot.along) < reach) {
            found.insert(found.end(), {edge.forward[piece], edge.backward[piece]});
        }
    }
    // Nothing is found when the spot lies in the trimmed end of an edge and no piece has its
    // middle near; then the closest piece stands in.
    return found.empty() ? Curves{LaneAt(spot, true).segment, LaneAt(spot, false).segment} : found;
}

// Tries each pair of edges. The x of a meeting is the distance along the own edge and the y the
// distance along the other's. This network keeps the crossing, so it is the one that gets blocked,
// and the other has priority.
void CSurfaceNetwork::GiveWayTo(CSurfaceNetwork& other) {
    const float reach = (other.type == ETrafficVehicleType::Ship ? BridgeReach : LevelCrossingReach) * scale;
    for (int own = 0; own < std::ssize(graph.edges); ++own) {
        for (int theirs = 0; theirs < std::ssize(other.graph.edges); ++theirs) {
            const auto meeting = CWayGraph::Intersect(graph.edges[own], other.graph.edges[theirs], 0);
            if (!meeting) {
                continue;
            }
            crossings.push_back({&other, {own, meeting->x}, {theirs, meeting->y}, reach});
            // Cutting at both ends of the stretch gives it pieces of its own. Otherwise
            // LanesAround would pick pieces of up to 40 units and close far more of the lane than
            // the crossing needs.
            for (const float side : {-1.f, 1.f}) {
                Cut({own, meeting->x + side * reach});
                other.Cut({theirs, meeting->y + side * LevelCrossingReach * scale});
            }
        }
    }
}

// The order matters: first all the cuts, then the lanes of all edges, then what links to them.
// Turns need the lanes of every edge at a node, and stations need the step counts that AddHome
// makes.
void CSurfaceNetwork::Build() {
    const STrafficPlan& plan = builder.plan;
    SSpot home = graph.Nearest(type == ETrafficVehicleType::Truck   ? plan.truckHome
                               : type == ETrafficVehicleType::Train ? plan.trainHome
                                                                    : plan.shipHome);
    SSpot yard;
    if (builder.IsCity()) {
        // The yard opens towards the entry, which lies at the start of its way.
        yard = Cut({home.edge, home.along - measures.bayLength * scale * 1.1f});
        home = graph.Nearest(std::ranges::find(plan.entries, type, &STrafficPlan::SCityEntry::type)->point);
    }
    home = Cut(home);
    std::vector<SSpot> branches;
    // Spots hold a distance and not an index, so the cuts that PlanStops adds afterwards do not
    // upset these.
    for (const STrafficPlan::SBranch& branch : plan.branches) {
        if (branch.kind == TransportOf(type)) {
            branches.push_back(Cut(graph.Nearest(branch.point)));
        }
    }
    PlanStops();

    for (int edge = 0; edge < std::ssize(lanes); ++edge) {
        AddLanes(edge);
        DrawEdge(edge);
    }
    for (int node = 0; node < std::ssize(graph.nodes); ++node) {
        AddTurns(node);
    }
    for (const SCrossing& crossing : crossings) {
        AddCrossing(crossing);
    }
    // Lay-bys link to the lanes, so they come before AddHome, which walks those links to count
    // steps.
    for (auto& [key, layBy] : layBys) {
        AddLayBy(layBy);
    }
    AddHome(home);
    AddFirstTrip(home);
    // Branches come after home, because CountStepsFrom keeps counts that already exist. What can
    // be reached from home stays measured from home.
    for (const SSpot branch : branches) {
        AddHome(branch);
    }
    if (builder.IsCity()) {
        AddYard(yard);
        AddCityStations(yard);
    } else {
        AddContinentStations();
    }
}

void CSurfaceNetwork::AddLanes(int edge) {
    SLanes& pieces = lanes[edge];
    const STrafficWay& way = *graph.edges[edge].way;
    const auto speed = type != ETrafficVehicleType::Truck ? ETrafficSpeedModifier::None
                       : way.isHighway                    ? ETrafficSpeedModifier::Highway
                                                          : ETrafficSpeedModifier::Road;
    // A piece is forward if it runs towards a larger distance. Trains and ships get a modifier
    // just where the way needs a contract, and CountStepsFrom reads it there to tell closed ways
    // from open ones.
    const auto addPiece = [&](float from, float to) {
        CCurveSegmentBase& piece =
            builder.AddLine(LanePosition(edge, from, from < to), LanePosition(edge, to, from < to));
        if (speed != ETrafficSpeedModifier::None || way.requiredContract != EStoryContract::None) {
            piece.Object().Add<CTrafficCurveModifier>(speed).RequiredContract = way.requiredContract;
        }
        return &piece;
    };
    // Both lists follow the cuts, so `backward[i]` covers the same stretch as `forward[i]` but is
    // driven from its far cut to its near one. That is why the backward pieces link from the
    // higher index to the lower.
    for (size_t piece = 0; piece + 1 < pieces.cuts.size(); ++piece) {
        pieces.forward.push_back(addPiece(pieces.cuts[piece], pieces.cuts[piece + 1]));
        pieces.backward.push_back(addPiece(pieces.cuts[piece + 1], pieces.cuts[piece]));
        if (piece > 0) {
            pieces.forward[piece - 1]->AddNextSegment(*pieces.forward[piece]);
            pieces.backward[piece]->AddNextSegment(*pieces.backward[piece - 1]);
        }
    }
}

// Leaves a gap where a bridge will stand, while level crossings keep their ground. With lanes from
// 4 to 96 and a bridge at 50 with a reach of 5, the sorted stops are 4, 45, 55 and 96, and each
// pair of them is one band. This counts on gaps that lie apart and within the ends.
void CSurfaceNetwork::DrawEdge(int edge) const {
    const CWayGraph::SEdge& way = graph.edges[edge];
    std::vector<float> stops{lanes[edge].cuts.front(), lanes[edge].cuts.back()};
    for (const SCrossing& crossing : crossings) {
        if (crossing.spot.edge == edge && crossing.other->type == ETrafficVehicleType::Ship) {
            stops.insert(stops.end(), {crossing.spot.along - crossing.reach, crossing.spot.along + crossing.reach});
        }
    }
    std::ranges::sort(stops);
    for (size_t stop = 0; stop < stops.size(); stop += 2) {
        scenery.AddStraight(type, way.At(stops[stop]), way.At(stops[stop + 1]), way.way->isHighway);
    }
}

// Links both ends, so the lanes must exist already. The handles grow with the gap: for ends 10
// apart they are 3.8 long, or 8 when the directions are nearly opposite, so that a turn round
// swings out before it comes back.
CCurveSegmentBase& CSurfaceNetwork::AddTurn(CCurveSegmentBase& from, CCurveSegmentBase& to) {
    const Vec3 start = from.EvaluatePosition(1);
    const Vec3 end = to.EvaluatePosition(0);
    const Vec3 leaving = glm::normalize(from.EvaluateDerivative(1));
    const Vec3 arriving = glm::normalize(to.EvaluateDerivative(0));
    const bool turnsRound = glm::dot(leaving, arriving) < -StraightOn;
    const float handle = glm::distance(start, end) * (turnsRound ? 0.8f : 0.38f);

    CCurveSegmentBase& turn = builder.AddBend(start, leaving * handle, end, arriving * handle);
    from.AddNextSegment(turn);
    turn.AddNextSegment(to);
    return turn;
}

// Joins each lane into the node with the lanes out of it. Three edges give six turns. Turning back
// into the same edge is left to dead ends, where it is the sole way on.
void CSurfaceNetwork::AddTurns(int node) {
    const std::vector<int>& edges = graph.nodes[node].edges;
    std::vector<STurn> turns;
    for (const int from : edges) {
        // Backward pieces are stored by cut, so the one that reaches the start of the edge is the
        // first in its list, not the last.
        CCurveSegmentBase& wayIn =
            graph.edges[from].to == node ? *lanes[from].forward.back() : *lanes[from].backward.front();
        for (const int to : edges) {
            if (to == from && edges.size() > 1) {
                continue;
            }
            CCurveSegmentBase& wayOut =
                graph.edges[to].from == node ? *lanes[to].forward.front() : *lanes[to].backward.back();
            turns.push_back({from, to, &AddTurn(wayIn, wayOut)});
            scenery.AddLane(type, *turns.back().segment);
        }
    }
    if (edges.size() > 2) {
        AddJunction(node, turns);
    }
}

// With a crossing 12 units from the node and a reach of 3, at a scale of 1, this gives 15. From 20
// units on a queue is taken to fit in between, and the result is empty.
std::optional<float> CSurfaceNetwork::FarSideOfCrossing(int node, int edge) const {
    constexpr float QueueLength = 20;
    for (const SCrossing& crossing : crossings) {
        const float distance = glm::distance(graph.edges[edge].At(crossing.spot.along), graph.nodes[node].position);
        if (crossing.spot.edge == edge && distance < QueueLength * scale) {
            return distance + crossing.reach;
        }
    }
    return {};
}

void CSurfaceNetwork::AddJunction(int node, const std::vector<STurn>& turns) {
    // Only lights can hold a queue short of the tracks.
    const bool isByCrossing = std::ranges::any_of(graph.nodes[node].edges,
                                                  [&](int edge) { return FarSideOfCrossing(node, edge).has_value(); });
    // Trucks get lights at four edges or more, or when a crossing is near. A plain junction of
    // three gets right of way.
    if (type != ETrafficVehicleType::Truck) {
        AddInterlocking(node, turns);
    } else if (graph.nodes[node].edges.size() > 3 || isByCrossing) {
        AddLights(node, turns);
    } else {
        AddRightOfWay(node, turns);
    }
}

// The main road is the pair of edges whose directions are most nearly opposite. At a T-junction
// that pair gives -1 and the others 0, so the four turns that begin on the main road have
// priority, even those into the side road, and the two that begin on the side road wait.
void CSurfaceNetwork::AddRightOfWay(int node, const std::vector<STurn>& turns) {
    const STurn& mainRoad = *std::ranges::min_element(turns, {}, [&](const STurn& turn) {
        return glm::dot(graph.DirectionFrom(node, turn.fromEdge), graph.DirectionFrom(node, turn.toEdge));
    });
    auto& semaphore = builder.AddSemaphore<CTrafficSemaphorePriority>("RightOfWay", graph.nodes[node].position);
    semaphore.TrafficTypes = {type};
    for (const STurn& turn : turns) {
        const bool isMain = turn.fromEdge == mainRoad.fromEdge || turn.fromEdge == mainRoad.toEdge;
        (isMain ? semaphore.priorityCurves : semaphore.blockedCurves).push_back(turn.segment);
    }
}

// Each edge gets a sequence of its own, with the turns that begin there and the pieces of its lane
// that lie within reach of the middle.
void CSurfaceNetwork::AddLights(int node, const std::vector<STurn>& turns) {
    // Vehicles stop a little short of what is blocked.
    constexpr float StopLineGap = 2.2f;
    const Vec2 middle = graph.nodes[node].position;
    auto& semaphore = builder.AddSemaphore<CTrafficSemaphoreLights>("TrafficLights", middle);
    semaphore.TrafficTypes = {type};
    semaphore.region = builder.plan.RegionAt(middle);
    for (const int edge : graph.nodes[node].edges) {
        auto& sequence = semaphore.sequences.emplace_back();
        for (const STurn& turn : turns) {
            if (turn.fromEdge == edge) {
                sequence.CurveSegments.push_back(turn.segment);
            }
        }
        // With a crossing near, the closed stretch extends to its far side, so the queue waits
        // beyond the tracks and not on them. Without one, a truck's stop line lies 4 + 2.2 units
        // from the middle at a scale of 1.
        const float reach = FarSideOfCrossing(node, edge).value_or(measures.junctionRadius * scale);
        for (CCurveSegmentBase* piece : graph.edges[edge].to == node ? lanes[edge].forward : lanes[edge].backward) {
            if (glm::distance(piece->EvaluatePosition(0.5f), Raised(middle, height)) < reach) {
                sequence.CurveSegments.push_back(piece);
            }
        }

        const Vec2 outwards = graph.DirectionFrom(node, edge);
        const Vec2 stopLine = outwards * (reach + StopLineGap * scale);
        scenery.AddStopLine(middle + stopLine, -outwards);
        GameObject& post = semaphore.Object().CreateChild("Light");
        // Arriving vehicles drive against `outwards`, so the left of `outwards` is their
        // right-hand side, and the post stands there beside the road.
        post.GetTransform().SetLocalPosition(
            Raised(stopLine - RightOf(outwards) * ((STrafficWay::RoadWidth / 2 + 1.2f) * scale), 0));
        post.GetTransform().SetLocalScale(scale * 1.1f);
        sequence.TrafficLights.emplace_back(CTrafficLight::Build(post));
    }
}

// Gates each turn on those that begin at another edge, but for its exact opposite, since those two
// pass each other on separate lanes. Between edges A, B and C, the turn from A to B waits for B to
// C, C to A and C to B, but not for B to A.
void CSurfaceNetwork::AddInterlocking(int node, const std::vector<STurn>& turns) {
    auto& semaphore = builder.AddSemaphore<CTrafficSemaphoreSimple>("Junction", graph.nodes[node].position);
    semaphore.TrafficTypes = {type};
    for (const STurn& admitted : turns) {
        for (const STurn& other : turns) {
            const bool passes = other.fromEdge == admitted.toEdge && other.toEdge == admitted.fromEdge;
            if (other.fromEdge != admitted.fromEdge && !passes) {
                semaphore.AddGate(*admitted.segment, *other.segment);
            }
        }
    }
}

// The inject type is checked before the vehicle type, so it decides for roads and tracks alike.
CTrafficSemaphoreIntersection& CSurfaceNetwork::AddBridge(const STrafficWay& way, Vec2 position) {
    CTrafficSemaphoreBasculeBridge* bridge = nullptr;
    if (way.injectType == ETrafficInjectType::Region_06_LiftingBridge) {
        bridge = &builder.AddSemaphore<CTrafficSemaphoreBridgeCustom>(
            "LiftingRoadBridge", position, std::vector{ETrafficVehicleType::Ship, type}, WarningDistance);
    } else if (type == ETrafficVehicleType::Truck) {
        bridge = &builder.AddSemaphore<CTrafficSemaphoreBasculeBridge>("BasculeBridge", position);
    } else {
        bridge = &builder.AddSemaphore<CTrafficSemaphoreLiftingBridge>("LiftingBridge", position);
    }
    bridge->injectType = way.injectType;
    return *bridge;
}

// This network's lanes are blocked and the other's have priority. For a bridge the ships' lanes
// are gathered within the reach of a level crossing, to match the cuts that GiveWayTo made in
// them.
void CSurfaceNetwork::AddCrossing(const SCrossing& crossing) {
    using Graphics = CTrafficSemaphoreGraphics;
    const CWayGraph::SEdge& edge = graph.edges[crossing.spot.edge];
    const STrafficWay& way = *edge.way;
    const Vec2 position = edge.At(crossing.spot.along);
    const bool isBridge = crossing.other->type == ETrafficVehicleType::Ship;

    CTrafficSemaphoreIntersection& semaphore =
        isBridge ? AddBridge(way, position)
                 : builder.AddSemaphore<CTrafficSemaphoreLevelCrossing>("LevelCrossing", position);
    semaphore.blockedCurves = LanesAround(crossing.spot, crossing.reach);
    semaphore.priorityCurves = crossing.other->LanesAround(crossing.otherSpot, LevelCrossingReach * scale);
    semaphore.MaxPathLength = WarningDistance * scale;
    semaphore.requiredRegion = isBridge ? ERegion::None : builder.plan.RegionAt(position);
    // Turned along the way and scaled as a whole, so what is built beneath it can be laid out as
    // if the way ran straight ahead at a scale of 1.
    semaphore.GetTransform().SetLocalRotation(LookRotation(Raised(edge.direction, 0)));
    semaphore.GetTransform().SetLocalScale(scale);

    GameObject& object = semaphore.Object();
    if (way.requiredContract != EStoryContract::None) {
        auto& activator = object.Add<CTrafficSemaphoreContractActivator>(way.requiredContract);
        if (isBridge) {
            activator.roadWorks = object.CreateChild("Works");
            Graphics::BuildBridgeWorks(*activator.roadWorks);
        }
    }
    if (!isBridge) {
        // Builds a model for a bridge if its way has no inject type. Other bridges get no graphics
        // here.
        semaphore.LoadGraphics(Graphics::BuildBarriers(object.CreateChild("Graphics")));
    } else if (way.injectType == ETrafficInjectType::None) {
        GameObject& model = object.CreateChild("Graphics");
        semaphore.LoadGraphics(type == ETrafficVehicleType::Truck ? Graphics::BuildBascule(model)
                                                                  : Graphics::BuildLift(model, type));
    }
}

} // namespace tramvik
