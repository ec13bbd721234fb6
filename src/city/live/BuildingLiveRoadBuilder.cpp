/*
 * Lays the preview's roads from single tiles. The crossing and its long street are made once in
 * Build and stay, while the ring hangs under an object of its own that is replaced for each
 * building. All positions count from the crossing at the origin, with the plot towards -z.
 */
#include "city/live/BuildingLiveRoadBuilder.h"

#include "art/city/CityModels.h"
#include "city/landscape/CityLooks.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

namespace {

// The second value of `middle` is z, not height.
Transform& AddPreviewTile(GameObject& parent, cityModels::RoadShape shape, Vec2 middle, float yaw) {
    Transform& tile = cityLooks::AddFlat(parent, "Road", cityModels::RoadTile(shape)).GetTransform();
    tile.SetLocalPosition({middle.x, 0, middle.y});
    tile.SetLocalEulerAngles({0, yaw, 0});
    return tile;
}

} // namespace

CBuildingLiveRoadBuilder& CBuildingLiveRoadBuilder::Build(GameObject& root) {
    using enum cityModels::RoadShape;
    constexpr int streetLength = 120;
    AddPreviewTile(root, Tee, {0, 0}, 180);
    AddPreviewTile(root, Zebra, {0, 1}, 180);
    for (int z = 2; z < streetLength; ++z) {
        AddPreviewTile(root, Straight, Vec2(0, z), 0);
    }
    return root.Add<CBuildingLiveRoadBuilder>();
}

void CBuildingLiveRoadBuilder::BuildRoads(SInt2 size) {
    ClearRoads();
    roads = Object().CreateChild("Ring");
    SetCorners({size.x, size.y});
    FillRoads({size.x, size.y});
}

void CBuildingLiveRoadBuilder::ClearRoads() {
    if (const auto ring = std::exchange(roads, nullptr)) {
        ring->Destroy();
    }
}

// For a plot of 2 by 3 the corners are at x = 1.5 and -1.5, z = 0 and -4. Their order matters, as
// each is turned a quarter further than the one before.
void CBuildingLiveRoadBuilder::SetCorners(Vec2 size) {
    const float side = size.x / 2 + 0.5f;
    const float back = -size.y - 1;
    float yaw = 0;
    for (const Vec2& corner : {Vec2(side, 0), Vec2(side, back), Vec2(-side, back), Vec2(-side, 0)}) {
        AddPreviewTile(*roads, cityModels::RoadShape::Turn, corner, yaw);
        yaw += 90;
    }
}

void CBuildingLiveRoadBuilder::FillRoads(Vec2 size) {
    const float side = size.x / 2 + 0.5f;
    for (float z = 1; z <= size.y; ++z) {
        AddRoad({side, -z}, 0);
        AddRoad({-side, -z}, 0);
    }
    const bool hasMiddleCell = ToInt(size.x) % 2 == 1;
    for (float x = 1 - side; x < side; ++x) {
        AddRoad({x, -size.y - 1}, 90);
        // With an odd width the crossing takes the place of the piece at x = 0. The steps are
        // whole numbers then, so the comparison is exact.
        if (hasMiddleCell && x != 0) {
            AddRoad({x, 0}, 90);
        }
    }
    // Whole pieces would leave no room for the crossing in the middle.
    if (const float length = (size.x - 1) / 2; !hasMiddleCell) {
        // For a width of 2 each piece is 0.5 long and centred at 0.75 from the middle, which fills
        // the gap from the crossing's edge at 0.5 to the corner's at 1.
        AddRoad({0.5f + length / 2, 0}, 90, length);
        AddRoad({-0.5f - length / 2, 0}, 90, length);
    }
}

void CBuildingLiveRoadBuilder::AddRoad(Vec2 middle, float yaw, float length) {
    // The scale acts along the piece's own z, so it lengthens the road whichever way it is turned.
    AddPreviewTile(*roads, cityModels::RoadShape::Straight, middle, yaw).SetLocalScale({1, 1, length});
}

} // namespace tramvik
