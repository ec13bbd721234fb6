#include "city/roads/CityRoadManager.h"

#include "art/city/CityModels.h"
#include "city/buildings/CityBuildingBatcher.h"
#include "config/ConfigStatic.h"
#include "config/city/ConfigStaticCity.h"
#include "core/assets/PoolHolder.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/Renderer.h"
#include "platform/scene/GameObject.h"
#include "playerdata/city/PlayerDataCityManager.h"

namespace tramvik {

CCityRoad& CCityRoad::Build(GameObject& root, ERoadType type) {
    using enum cityModels::RoadShape;
    // In the order of `ERoadType`.
    constexpr std::array shapes{Single, Single, Straight, Turn, Tee, Cross, End, Zebra, Drain};
    root.Add<CPoolIdRoad>();
    root.Add<MeshRenderer>(cityModels::RoadTile(shapes.at(ToUnderlying(type)))).shadowCasting = ShadowCasting::Off;
    return root.Add<CCityRoad>(type);
}

void CCityRoad::Init(SInt2 cell, float degrees, float chance) {
    constexpr float parkedShare = 0.36f;
    if (roadType == ERoadType::Straight) {
        const bool hasParked = chance > 1 - parkedShare;
        // All on one kerb of a street, so that nobody who passes them meets somebody who passes others.
        const int street = std::fmod(degrees, 180.0f) == 0 ? cell.x : cell.y;
        const int look = ToInt(chance * 100) / 2 * 2 + (street & 1);
        Object().Get<MeshRenderer>().SetMesh(hasParked ? cityModels::RoadTileWithParked(look)
                                                       : cityModels::RoadTile(cityModels::RoadShape::Straight));
        parkedSide = hasParked ? cityModels::SideOfParked(look) : 0;
    }
    position = cell;
    GetTransform().SetPosition(CenterOf(cell));
    SetRotation(degrees);
}

void CCityRoad::SetRotation(float degrees) {
    rotation = degrees;
    GetTransform().SetEulerAngles({0, degrees, 0});
}

bool CCityRoad::HasParkedOn(Vec3 side) const {
    return glm::dot(GetTransform().Right(), side) * parkedSide > 0;
}

void CCityRoadManager::Construct(CPlayerDataCityManager& city) {
    cityManager = city;
}

SInt2 CCityRoadManager::HighwayPosition() {
    return CConfigStatic::City().HighwayPosition;
}

void CCityRoadManager::AddRoad(CCityRoad& road) {
    cityRoads.Add(road.Position(), road);
    roadTypes[road.Type()].Add(road.Position(), road);
}

void CCityRoadManager::RemoveRoad(SInt2 cell) {
    if (const CCityRoad* road = GetRoad(cell)) {
        roadTypes[road->Type()].Remove(cell);
        cityRoads.Remove(cell);
    }
}

void CCityRoadManager::Combine() const {
    std::vector<GameObject*> tiles;
    for (const auto& [cell, road] : cityRoads) {
        tiles.push_back(&road->Object());
    }
    CCityBuildingBatcher::CombineNeighbours(std::move(tiles));
}

void CCityRoadManager::UpdateHighwayConnectionRealtime() {
    highwayConnection = {HighwayPosition()};
    for (std::deque<SInt2> open{HighwayPosition()}; !open.empty(); open.pop_front()) {
        for (const SInt2 step : CellSteps) {
            if (const SInt2 next = open.front() + step; IsRoadOnPosition(next) && highwayConnection.Add(next)) {
                open.push_back(next);
            }
        }
    }
    cityManager->OnHighwayConnectionChangeRealtime.Invoke();
}

void CCityRoadManager::UpdateHighwayConnectionData() {
    UpdateHighwayConnectionRealtime();
    cityManager->OnHighwayConnectionChangeData.Invoke();
}

} // namespace tramvik
