#pragma once

#include "core/input/CollisionHandler.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/WorldBuildingId.h"

namespace tramvik {

class CBuildingControllerWorld;
class CBuildingManagerWorld;

/// Something on the world map that has a building's id.
class CWorldStructureControllerBase : public Component {
public:
    explicit CWorldStructureControllerBase(EWorldBuildingId id) : structureId(id) {}

    EWorldBuildingId StructureId() const { return structureId; }
    /// Where the camera flies to: a little in front of it.
    Vec3 GetPosition() const;

protected:
    EWorldBuildingId structureId;
};

/// Passes the taps on a further collider to its building.
class CBuildingControllerWorldCollider final : public Component, public ICollisionHandler {
public:
    void Init(CBuildingControllerWorld& building);
    void OnPointerClick() override;
    void OnPointerHold() override {}

private:
    Ref<CBuildingControllerWorld> controller;
};

/// A mine, farm or factory that yields a material.
class CBuildingControllerWorld : public CWorldStructureControllerBase, public ICollisionHandler {
public:
    CBuildingControllerWorld(EWorldBuildingId id, ERegion home, Transform& nameTag);

    void Init(CBuildingManagerWorld& owner);
    void OnPointerClick() override;
    void OnPointerHold() override {}

    ERegion Region() const { return region; }
    bool IsBuildingMaterialAvailable() const;
    Vec3 GetNameTagPosition() const;

protected:
    Ref<CBuildingManagerWorld> manager;

private:
    ERegion region;
    Ref<Transform> nameTagPosition;
};

/// The player's city, as the world map shows it.
class CBuildingControllerWorldPlayer final : public CBuildingControllerWorld {
public:
    using CBuildingControllerWorld::CBuildingControllerWorld;

    void OnPointerClick() override;
};

/// The world buildings of one region.
class CRegionBuildingsManager final : public Component {
public:
    std::vector<Ref<CBuildingControllerWorld>> BuildingControllers;
};

} // namespace tramvik
