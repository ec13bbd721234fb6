#pragma once

#include "city/grid/Cell.h"
#include "core/assets/ids/RoadType.h"
#include "core/input/InputLock.h"
#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/OrderedSet.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/values/Int2.h"
#include <optional>

namespace tramvik {

class CCameraController;
class CCityCollisionDetection;
class CCityGrid;
class CCityRoad;
class CCityRoadManager;
class CGameModeControllerCity;
class CInputController;
class CMenuManagerCity;
class CMovement;
class CPlayerDataCityManager;
class CRoadBuilderStrategy;
class CRoadBuilderTutorial;
class CRoadBuilderUndo;
class CUiNameTagManagerCity;
class Container;
class GameObject;
class MeshRenderer;

TRAMVIK_ENUM(ERoadBuilderState, int, None = 0, Building = 1, Destroying = 2)

/// Paints and erases roads, and gives each cell the tile that fits its neighbours.
class CRoadBuilder final : public Component, public Disposable {
public:
    /// The eraser tests so many points of its way in a frame at most: enough for the whole city.
    static constexpr float MaxSamples = 600;
    static constexpr float TouchThreshold = 0.3f;
    static constexpr float PinchThreshold = 0.1f;
    static constexpr float StraightDrainChance = 0.15f;
    static constexpr float HighwayUpdateDelay = 1;

    /// With its strategy, its undo and its tutorial.
    static CRoadBuilder& Build(GameObject& root);

    void Construct(Container& container);
    void Init();
    void Dispose() override { OnRoadsChange.RemoveAllListeners(); }
    /// Lays the stored roads.
    void BuildRoadsServer();

    // The panel's opening, the start of its closing, and the end of that.
    void EnableBuilder();
    void DisableBuilder();
    void DisableBuilderLate();
    void SetBuilderState(ERoadBuilderState newState);
    void OnAcceptButtonClick();
    void OnCancelButtonClick();
    void StartTutorial(Action<> onComplete);

    ERoadBuilderState State() const { return state; }
    bool IsActive() const { return state != ERoadBuilderState::None; }
    bool IsLoaded() const { return isLoaded; }
    /// Whether the pointer is on a building.
    bool IsBuildingCollision();

    /// The differences since the panel opened.
    const OrderedSet<SInt2>& CreatedRoads() const { return createdRoads; }
    const OrderedSet<SInt2>& RemovedRoads() const { return removedRoads; }
    void ForgetChanges();
    /// Builds or removes a cell, if the grid allows it. `cache` counts it among the differences.
    void SetDirtyRoad(SInt2 cell, bool built, bool cache, bool undo);
    /// Shows what `SetDirtyRoad` has changed.
    void UpdateDirtyRoads();

    CEvent<> OnRoadsChange;
    Ref<CMovement> Movement;
    Ref<CInputController> InputController;
    Ref<CCameraController> CameraController;
    Ref<CCityGrid> CityGrid;
    Ref<CMenuManagerCity> MenuManager;
    Ref<CRoadBuilderTutorial> RoadBuilderTutorial;
    Ref<CRoadBuilderStrategy> RoadBuilderStrategy;
    Ref<CRoadBuilderUndo> RoadBuilderUndo;

private:
    struct SRoadData {
        ERoadType Type;
        float Rotation;
    };

    void Update() override;
    void UpdateBuilder();
    void UpdateMovement(SInt2 cell);
    void DisableMovement(SInt2 cell);
    void EnableMovement();
    void Erase(Vec3 pointer);
    void TakeBackShortStroke();
    void UpdateHighwayConnection(bool force);

    void ProcessNeighbourRoads(SInt2 cell, int depth);
    void CacheRoad(SInt2 cell, bool built);
    bool HasRoad(SInt2 cell) const;
    SRoadData GetRoadConfiguration(SInt2 cell) const;
    CCityRoad& PlaceTile(SInt2 cell, SRoadData tile);
    void RemoveTile(SInt2 cell);
    void SetZebraRoads();
    /// Marks the ground that takes a road, while one is being laid.
    void ShowFreeGround();
    static std::string ConvertSetToString(const OrderedSet<SInt2>& cells);

    OrderedSet<SInt2> createdRoads;
    OrderedSet<SInt2> removedRoads;
    /// True where a tile is to be laid or renewed, false where one is to go.
    OrderedMap<SInt2, bool> dirtyRoads;
    ERoadBuilderState state = ERoadBuilderState::None;
    bool isLoaded = false;

    CInputLock inputLock{"RoadBuilder"};
    /// The camera has the pointer.
    bool isMoving = true;
    double touchTime = 0;
    /// Up to where roads have been erased; empty while none are.
    std::optional<Vec3> lastTouchPosition;
    /// What the finger on the screen has changed.
    OrderedSet<SInt2> paintedCells;
    float time = 0;
    bool updateHighway = false;
    int buildingCollisionFrame = -1;
    bool isBuildingCollision = false;

    Ref<MeshRenderer> freeGround;
    Ref<CCityRoadManager> roadManager;
    Ref<CGameModeControllerCity> gameModeControllerCity;
    Ref<CCityCollisionDetection> cityCollisionDetection;
    Ref<CUiNameTagManagerCity> cityNameTagManager;
    Ref<CPlayerDataCityManager> cityManager;
};

} // namespace tramvik
