#pragma once

#include "config/game/Continent.h"
#include "core/modes/GameMode.h"
#include "platform/scene/Component.h"
#include "platform/scene/Injection.h"

namespace tramvik {

class CPlayerDataCityManager;
class CPlayerDataContractsManager;
class CPlayerDataWasteDumpsManager;
class CWasteDumpPositionData;
class CWasteObjectBase;
class CWasteSpawnData;
class CWasteSpawnerControllerMain;

/// Stands the waste of the city or of one continent on its markers.
class CWasteSpawnerControllerSceneBase : public Component, public InjectedBase<CWasteSpawnerControllerSceneBase> {
public:
    void Construct(CWasteSpawnerControllerMain& main);
    void Init();
    void AddPositions(const std::vector<Ref<CWasteDumpPositionData>>& positions);

    void TrySpawnObjects();
    /// False for an object of another spawner.
    bool TryCollectWaste(CWasteObjectBase& collected, CPlayerDataWasteDumpsManager& wasteDumpsManager);
    /// Null when none of that kind stands here.
    CWasteObjectBase* GetActiveWasteObject(bool wasteDump) const;
    std::vector<CWasteObjectBase*> GetActiveWasteObjects() const;
    /// Placed or still to be.
    int GetObjects(bool wasteDumps) const;

    const EGameMode GameMode;
    const EContinent Continent;

protected:
    CWasteSpawnerControllerSceneBase(EGameMode mode, EContinent continent) : GameMode(mode), Continent(continent) {}
    virtual bool IsPositionAvailable(const CWasteDumpPositionData& position) const = 0;

private:
    using Marker = Ref<CWasteDumpPositionData>;

    struct SSpawn {
        Ref<CWasteObjectBase> waste;
        Marker marker;
    };

    bool TrySpawn(bool wasteDump);
    Marker GetRandomPos(bool forContainer);
    void ClearActiveObjects();

    Ref<CWasteSpawnerControllerMain> mainSpawnController;
    Ref<CWasteSpawnData> sharedSpawnData;
    std::vector<Marker> availablePositions;
    std::vector<Marker> unavailablePositions;
    std::vector<SSpawn> activeSpawns;
};

/// Until the city opens, waste lies only round the factories.
class CWasteSpawnerControllerSceneCity final : public CWasteSpawnerControllerSceneBase {
public:
    CWasteSpawnerControllerSceneCity() : CWasteSpawnerControllerSceneBase(EGameMode::City, EContinent::None) {}
    void Construct(CPlayerDataCityManager& city);

private:
    bool IsPositionAvailable(const CWasteDumpPositionData& position) const override;

    Ref<CPlayerDataCityManager> cityManager;
};

/// On the world map, a marker may wait for a story to be finished.
class CWasteSpawnerControllerSceneWorld final : public CWasteSpawnerControllerSceneBase {
public:
    explicit CWasteSpawnerControllerSceneWorld(EContinent continent)
        : CWasteSpawnerControllerSceneBase(EGameMode::World, continent) {}
    void Construct(CPlayerDataContractsManager& contracts);

private:
    bool IsPositionAvailable(const CWasteDumpPositionData& position) const override;

    Ref<CPlayerDataContractsManager> contractsManager;
};

} // namespace tramvik
