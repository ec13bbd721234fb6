#pragma once

#include "city/grid/Cell.h"
#include "core/assets/ids/RoadType.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"

namespace tramvik {

class CPlayerDataCityManager;
class GameObject;

/// The tile on one cell of road.
class CCityRoad final : public Component {
public:
    explicit CCityRoad(ERoadType type) : roadType(type) {}
    static CCityRoad& Build(GameObject& root, ERoadType type);

    /// `chance` is the cell's own, from 0 to 1. It decides whether a vehicle is parked there, and which.
    void Init(SInt2 cell, float degrees, float chance);
    void SetRotation(float degrees);

    ERoadType Type() const { return roadType; }
    SInt2 Position() const { return position; }
    float Rotation() const { return rotation; }
    /// `side` points across the road.
    bool HasParkedOn(Vec3 side) const;

private:
    ERoadType roadType;
    SInt2 position;
    float rotation = 0;
    /// Along its x; 0 if none is parked here.
    float parkedSide = 0;
};

/// Finds the roads by cell and by type, and knows which of them lead to the highway.
class CCityRoadManager final : public Component {
public:
    using Roads = OrderedMap<SInt2, Ref<CCityRoad>>;

    void Construct(CPlayerDataCityManager& city);

    static SInt2 HighwayPosition();
    CCityRoad* GetRoad(SInt2 cell) const { return cityRoads.GetOr(cell).Get(); }
    const Roads& GetRoads() const { return cityRoads; }
    Roads GetRoads(ERoadType type) const { return roadTypes.GetOr(type); }
    bool IsRoadOnPosition(SInt2 cell) const { return cityRoads.Contains(cell); }
    void AddRoad(CCityRoad& road);
    /// The caller returns the tile to its pool.
    void RemoveRoad(SInt2 cell);
    /// Merges the tiles, once a layout is final.
    void Combine() const;

    /// As of the last update.
    bool IsConnectedToHighway(SInt2 cell) const { return highwayConnection.Contains(cell); }
    void UpdateHighwayConnectionRealtime();
    /// For a layout that is final.
    void UpdateHighwayConnectionData();

private:
    Roads cityRoads;
    OrderedMap<ERoadType, Roads> roadTypes;
    OrderedSet<SInt2> highwayConnection;
    Ref<CPlayerDataCityManager> cityManager;
};

} // namespace tramvik
