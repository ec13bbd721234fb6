#pragma once

#include "platform/base/Vector.h"
#include <array>

namespace tramvik::cityLayout {

// Where the fixed things of the city scene stand, in cells, on the ground at y = 0. The player builds north of
// z = -20 and, up to z = 20, west of x = 20.

/// A straight road; `from` and `to` are on its middle line. Traffic keeps right, a quarter of the width off it.
struct SFixedRoad {
    Vec3 from;
    Vec3 to;
    float width;
};

/// The top of the rails.
constexpr float RailHeight = 0.14f;
constexpr float SeaLevel = -0.25f;
/// How far the landscape reaches. The camera never sees that far, so vehicles may come and go there.
constexpr float Edge = 130;

/// From the western edge to the harbour.
constexpr SFixedRoad Highway{{-Edge, 0, -23}, {38.5f, 0, -23}, 2};
/// From the highway to the near side of the city's entry cell (-1, -14).
constexpr SFixedRoad CityApproach{{-0.5f, 0, -23}, {-0.5f, 0, -14}, 1};
/// From the highway, over the railway, to the southern edge.
constexpr SFixedRoad SouthRoad{{-0.5f, 0, -23}, {-0.5f, 0, -Edge}, 1};
/// These two pass the gates of the factories; the first also those of the transfer station and the trade centre.
constexpr SFixedRoad FactoryRoad{{-50.5f, 0, -33.5f}, {33.5f, 0, -33.5f}, 1};
constexpr SFixedRoad LowerFactoryRoad{{-50.5f, 0, -43.5f}, {-0.5f, 0, -43.5f}, 1};
constexpr SFixedRoad WestLink{{-50.5f, 0, -23}, {-50.5f, 0, -43.5f}, 1};
constexpr SFixedRoad EastLink{{33.5f, 0, -23}, {33.5f, 0, -33.5f}, 1};
/// North from the highway, to the airport.
constexpr SFixedRoad AirportRoad{{33.5f, 0, -23}, {33.5f, 0, 4.5f}, 1};
constexpr std::array Roads{Highway,          CityApproach, SouthRoad, FactoryRoad,
                           LowerFactoryRoad, WestLink,     EastLink,  AirportRoad};

/// One track, from the western edge past the station and round a bend to the southern edge.
constexpr std::array Railway{Vec3(-Edge, 0, -48),    Vec3(28, 0, -48),       Vec3(31.1f, 0, -48.4f),
                             Vec3(34, 0, -49.6f),    Vec3(36.5f, 0, -51.5f), Vec3(38.4f, 0, -54),
                             Vec3(39.6f, 0, -56.9f), Vec3(40, 0, -60),       Vec3(40, 0, -Edge)};
constexpr Vec3 Platform{8, 0, -48};

/// The sea lies east of this, from the southern edge to z = 14; further north the shore is at x = 58.
constexpr float Shore = 46;
constexpr Vec3 Berth{48.5f, SeaLevel, -16};

/// Planes land from the east, over the sea.
constexpr Vec3 RunwayWest{22, 0, 16};
constexpr Vec3 RunwayEast{45, 0, 16};

// The middles of the fixed buildings. Their fronts face -z, but the seaport's faces the sea.
constexpr Vec3 TransferStation{7, 0, -28.8f};
constexpr Vec3 TrainStation{8, 0, -43.4f};
constexpr Vec3 Seaport{42.5f, 0, -16};
constexpr Vec3 AirPort{33.5f, 0, 8};
constexpr Vec3 TradeCenter{18, 0, -29};
constexpr Vec3 DronePort{27.5f, 0, -29};
constexpr Vec3 CargoTerminal{22, 0, -42.8f};
constexpr Vec3 Promotion{23.5f, 0, -19};
constexpr Vec3 EventBuilding{27, 0, -11};
constexpr Vec3 Hyperloop{40, 0, -2};

/// The factories stand in rows from the city's approach westwards, the first row by the highway.
constexpr int FactoryColumns = 5;
constexpr int FactoryRows = 2;
constexpr Vec3 FactoryAt(int column, int row) {
    return {-6.5f - 9.5f * static_cast<float>(column), 0, -29.5f - 10 * static_cast<float>(row)};
}

// Where the camera looks at first.
constexpr Vec3 TownView{5.5f, 0, -2.5f};
constexpr Vec3 FactoryView{-9, 0, -30};

} // namespace tramvik::cityLayout
