/*
 * Turns the ways of one kind into a graph of straight edges. The constructor splits ways into
 * runs, cuts each run where others meet it, and joins the successive cuts. Nodes and edges refer
 * to each other by index, so neither list may be reordered once built.
 */
#include "traffic/network/WayGraph.h"

#include <algorithm>

namespace tramvik {

namespace {

float Cross2(Vec2 a, Vec2 b) {
    return a.x * b.y - a.y * b.x;
}

} // namespace

CWayGraph::CWayGraph(const std::vector<STrafficWay>& ways, ETransportType kind, float tolerance) {
    std::vector<SEdge> runs;
    for (const STrafficWay& way : ways) {
        for (size_t point = 1; way.kind == kind && point < way.points.size(); ++point) {
            runs.push_back(Between(way.points[point - 1], way.points[point], &way));
        }
    }
    for (const SEdge& run : runs) {
        // A run of length 10 that is crossed at 4 gets the stops 0, 4 and 10, and so two edges.
        // Compared with itself, a run counts as parallel and adds no stop.
        std::vector<float> stops{0, run.length};
        for (const SEdge& other : runs) {
            if (const auto meeting = Intersect(run, other, tolerance)) {
                // A meeting may lie up to `tolerance` beyond the run's ends, so it is pulled back
                // onto it.
                stops.push_back(std::clamp(meeting->x, 0.f, run.length));
            }
        }
        std::ranges::sort(stops);
        int previous = NodeAt(run.origin, tolerance);
        for (const float along : stops) {
            const int node = NodeAt(run.At(along), tolerance);
            // Stops that fall on the same node, such as a corner found twice, add no edge.
            if (node != previous) {
                Join(std::exchange(previous, node), node, run.way);
            }
        }
    }
}

auto CWayGraph::Between(Vec2 from, Vec2 to, const STrafficWay* way) -> SEdge {
    // The ends stay -1 until `Join` fills them in, as a run has no nodes of its own.
    return {-1, -1, from, glm::normalize(to - from), glm::distance(from, to), way};
}

std::optional<Vec2> CWayGraph::Intersect(const SEdge& first, const SEdge& second, float tolerance) {
    constexpr float NearlyParallel = 0.05f;
    const float sine = Cross2(first.direction, second.direction);
    if (std::abs(sine) < NearlyParallel) {
        return {};
    }
    const Vec2 gap{second.origin.x - first.origin.x, second.origin.y - first.origin.y};
    // Directions have length 1, so these are distances. From (0, 0) along (1, 0), and from (4, -3)
    // along (0, 1), the sine is 1 and the meeting lies at 4 and 3.
    const float onFirst = Cross2(gap, second.direction) / sine;
    const float onSecond = Cross2(gap, first.direction) / sine;
    if (onFirst < -tolerance || onSecond < -tolerance || onFirst > first.length + tolerance ||
        onSecond > second.length + tolerance) {
        return {};
    }
    return Vec2(onFirst, onSecond);
}

int CWayGraph::NodeAt(Vec2 position, float tolerance) {
    const auto known = std::ranges::find_if(nodes, [&](const SNode& node) {
        return std::hypot(node.position.x - position.x, node.position.y - position.y) <= tolerance;
    });
    // Taken before the insertion, which may invalidate the iterator. For a new node it equals the
    // old size, which is the index it gets.
    const auto index = static_cast<int>(known - nodes.begin());
    if (known == nodes.end()) {
        nodes.push_back({position, {}});
    }
    return index;
}

void CWayGraph::Join(int from, int to, const STrafficWay* way) {
    for (const int node : {from, to}) {
        // The index of the edge that is appended below.
        nodes[node].edges.push_back(static_cast<int>(edges.size()));
    }
    // Measured between the nodes, which may lie slightly off the run's own points.
    SEdge& edge = edges.emplace_back(Between(nodes[from].position, nodes[to].position, way));
    edge.from = from;
    edge.to = to;
}

auto CWayGraph::Nearest(Vec2 point, const STrafficWay* way) const -> SSpot {
    SSpot nearest;
    float least = std::numeric_limits<float>::max();
    for (int index = 0; index < std::ssize(edges); ++index) {
        const SEdge& edge = edges[index];
        const float x = point.x - edge.origin.x;
        const float z = point.y - edge.origin.y;
        // Clamped, so a point past an end is measured to that end.
        const float along = std::clamp(x * edge.direction.x + z * edge.direction.y, 0.f, edge.length);
        const float distance = std::hypot(x - edge.direction.x * along, z - edge.direction.y * along);
        if (distance < least && (!way || edge.way == way)) {
            least = distance;
            nearest = {index, along};
        }
    }
    return nearest;
}

} // namespace tramvik
