#pragma once

#include "city/waste/WasteContainerObject.h"
#include "city/waste/WasteDumpObject.h"
#include "city/waste/WasteObjectBase.h"
#include "city/waste/WasteSpawnData.h"
#include "config/game/Continent.h"
#include "core/modes/GameMode.h"
#include "engine/events/Event.h"
#include "engine/pools/SimplePool.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include <optional>

namespace tramvik {

class CGameModeManager;
class CMenuBase;
class CMenuManagerGlobal;
class CPlayerDataManagerFacade;
class CWasteObjectBase;
class CWasteSpawnerControllerSceneBase;

/// Where waste of some kind is, or will be once the player goes there.
struct CActiveWasteObject {
    EGameMode GameMode = EGameMode::None;
    EContinent Continent = EContinent::None;
    /// Empty while it is not placed yet.
    Ref<CWasteObjectBase> WasteObject;
};

/// Decides when waste appears, and in which scene.
class CWasteSpawnerControllerMain final : public Component, public Initializable {
public:
    static constexpr float WasteObjectScaleMultiplierCity = 1.5f;
    static constexpr float WasteObjectScaleMultiplierWorld = 7;

    void Construct(CGameModeManager& modes, CMenuManagerGlobal& menus, CPlayerDataManagerFacade& managers);
    void Initialize() override;

    CWasteSpawnData& RegisterSceneController(CWasteSpawnerControllerSceneBase& controller);
    CWasteObjectBase& GetWasteDumpObject();
    CWasteObjectBase& GetWasteContainerObject();
    void ReturnToPool(CWasteObjectBase& waste);

    void ProcessClick(CWasteObjectBase& waste);
    /// False while no video is ready, or the menu serves another. The container goes when its menu closes.
    bool TryOpenContainerMenu(CWasteContainerObject& container);
    void OnWasteCollect(CWasteObjectBase& waste);

    std::vector<CWasteObjectBase*> GetActiveObjects(EGameMode gameMode) const;
    /// Continent `None` is any.
    int GetObjects(EGameMode gameMode, EContinent continent, bool wasteDumps) const;
    std::optional<CActiveWasteObject> TryGetActiveWasteObjectPosition(bool wasteDump, bool world,
                                                                      EContinent preferredContinent) const;

    CEvent<> OnDailyReset;
    CEvent<CWasteObjectBase&> OnWasteDumpClicked;
    CEvent<EGameMode, const std::vector<CWasteObjectBase*>&> OnObjectsGenerated;

private:
    using Destination = CWasteSpawnData::Destination;

    void InitSpawnValues();
    void InitMissingObjectsToSpawn();
    void RegisterEvents();
    void OnLevelChanged(int level);
    void OnGameModeChange(EGameMode mode);
    void OnMenuCloseStart(CMenuBase& menu);
    void ResetAllObjects();

    int DumpsLeftToSpawnThisHour() const;
    void TryDistributeObjects(int objectsToDistribute);
    void DistributeNewObjectsToSpawn(int objectsToGenerate);
    void Assign(CWasteSpawnData& destination, bool isContainer);
    bool CanSpawnAnotherContainer(bool areDumpsDone) const;
    bool IsMaximumReached(bool areDumpsDone) const;

    EContinent LatestContinent() const;
    EContinent ContinentOf(Destination destination) const;
    CWasteSpawnData* FindSpawnData(EGameMode gameMode, EContinent continent) const;

    std::vector<Ref<CWasteSpawnerControllerSceneBase>> controllers;
    std::vector<std::shared_ptr<CWasteSpawnData>> spawnData;
    /// For a spawner without a destination; nothing is ever assigned to it.
    CWasteSpawnData noSpawnData{Destination::None, false};
    std::size_t lastAssignedWasteDumpIndex = 0;
    std::size_t lastAssignedWasteContainerIndex = 0;
    /// Today's; every other one is a container.
    int generatedObjectsCounter = 0;
    std::int64_t nextGenerateTime = 0;
    std::vector<CWasteObjectBase*> generatedObjects;
    std::optional<CSimplePool<CWasteDumpObject>> poolOfWasteDumps;
    std::optional<CSimplePool<CWasteContainerObject>> poolOfContainers;

    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
