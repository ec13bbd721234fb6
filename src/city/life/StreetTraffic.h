#pragma once

#include "platform/base/OrderedSet.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

#include <set>

namespace tramvik {

class CCityRoadManager;
class Transform;

/// Some cars that drive round the blocks of the player's town.
///
/// At a crossing each turns right if it can, and so keeps to the kerb of its own block. No two such laps touch, so
/// nobody has to give way.
class CStreetTraffic final : public Component {
public:
    void Construct(CCityRoadManager& roads);

    /// Sends the cars out on the streets as they are now, or takes them away.
    void SetDriving(bool drives);
    /// Where they are after so many seconds.
    void Show(float time);

private:
    /// Two places for each cell, the last of which leads to the first. It takes as long from each to the next.
    using Lap = std::vector<Vec3>;
    /// Cells, each with the heading at which it is entered.
    using Lanes = std::set<std::tuple<int, int, std::size_t>>;

    struct SCar {
        Ref<Transform> pose;
        Lap lap;
        std::size_t start = 0;
        /// From 0 to 1, so that not all move in the same frame.
        float phase = 0;
        int shownStep = -1;

        void Show(float time);
    };

    void SendCars();
    void AddCar(const Lap& lap, std::size_t start);
    void FindStreets();
    Lap FollowKerb(SInt2 cell, std::size_t heading, Lanes& driven) const;

    std::vector<SCar> cars;
    /// All roads but the way out to the highway, where nobody should turn round.
    OrderedSet<SInt2> streets;
    bool isDriving = false;
    Ref<CCityRoadManager> roadManager;
};

} // namespace tramvik
