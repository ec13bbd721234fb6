#pragma once

#include "traffic/network/TrafficPlan.h"
#include <optional>

namespace tramvik {

/// The ways of one kind as straight edges between nodes: corners, junctions and dead ends.
class CWayGraph {
public:
    struct SNode {
        Vec2 position;
        std::vector<int> edges;
    };

    struct SEdge {
        Vec2 At(float along) const { return origin + direction * along; }

        int from;
        int to;
        Vec2 origin;
        Vec2 direction;
        float length;
        /// Of the plan, which outlives the graph.
        const STrafficWay* way;
    };

    /// A point of an edge.
    struct SSpot {
        int edge = 0;
        float along = 0;
    };

    /// Points nearer to each other than `tolerance` count as one.
    CWayGraph(const std::vector<STrafficWay>& ways, ETransportType kind, float tolerance);

    /// How far along each of them two edges meet, counting `tolerance` beyond their ends.
    static std::optional<Vec2> Intersect(const SEdge& first, const SEdge& second, float tolerance);

    /// On the given way, or else on any.
    SSpot Nearest(Vec2 point, const STrafficWay* way = nullptr) const;
    Vec2 DirectionFrom(int node, int edge) const {
        return edges[edge].from == node ? edges[edge].direction : -edges[edge].direction;
    }

    std::vector<SNode> nodes;
    std::vector<SEdge> edges;

private:
    static SEdge Between(Vec2 from, Vec2 to, const STrafficWay* way);

    int NodeAt(Vec2 position, float tolerance);
    void Join(int from, int to, const STrafficWay* way);
};

} // namespace tramvik
