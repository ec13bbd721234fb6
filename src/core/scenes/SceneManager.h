#pragma once

#include "core/modes/GameModeData.h"
#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "platform/scene/Component.h"
#include "protocol/ids/LiveEvent.h"
#include "protocol/ids/TransportType.h"

namespace tramvik {

class CLoadingProgressData;
class Scene;

/// What decides which bundles a load needs besides its scenes.
struct SSceneContent {
    int PlayerLevel = 0;
    std::vector<ELiveEvent> LiveEvents;
    std::vector<EVehicleId> Vehicles;
    std::vector<ECityBuildingId> Buildings;
};

/// Loads the scenes of a mode with their bundles, and shows those alone. Game code asks `CGameModeManager` instead.
class CSceneManager final : public Component {
public:
    using Progress = std::shared_ptr<CLoadingProgressData>;

    /// The first load of a connection.
    void LoadBaseScene();
    /// Restarts the game: everything of this connection goes, and start-up runs again.
    void LoadConnectionScreen(bool showInactivityDialog = false);
    /// For debugging memory: unloads everything and stays on an empty scene.
    void LoadMemDebug();
    void ResetObject();

    /// Each abandons the load that is running.
    Progress LoadCity(const SSceneContent& content);
    Progress LoadContinent(EContinent continent, const SSceneContent& content);
    Progress LoadCrateOpening(const SSceneContent& content);
    Progress LoadVehicleLive(ETransportType vehicleType);
    Progress LoadBuildingLive();

    /// Throws for anything but a single transport type.
    static ESceneId GetVehicleLiveScene(ETransportType vehicleType);
    bool IsSceneLoaded(ESceneId id) const;
    bool IsRegionLoaded(ERegion region) const;
    /// The mode of the latest load, from its start.
    EGameMode CurrentGameMode() const { return currentGameMode; }

    CEvent<ESceneId> OnSceneActivated;
    CEvent<ESceneId> OnSceneUnloadStart;
    CEvent<EGameMode> OnLoadingStart;
    CEvent<EGameMode, EContinent> OnLoadingDone;
    CEvent<> OnLoadConnectionScreen;

private:
    struct CLoadedScene {
        Ref<Scene> scene;
        std::vector<Ref<GameObject>> rootObjects;
    };

    struct SLoad {
        EGameMode mode;
        EContinent continent = EContinent::None;
        std::vector<ESceneId> scenes;
        std::vector<int> bundles;
    };

    static SLoad PlanLoad(EGameMode mode, std::vector<ESceneId> scenes, const std::vector<int>& contentBundles = {});
    Progress StartLoad(SLoad load);
    Routine HandleLoad(SLoad load, Progress progress);
    Routine LoadBundles(std::vector<int> bundles, Progress progress);
    Routine SwapScenes(SLoad load, Progress progress);
    Routine LoadScene(ESceneId id, Progress progress, size_t step);
    void ReportLoadingTime(const SLoad& load, float bundleSeconds, float sceneSeconds);
    void SetActiveGameMode(EGameMode mode, EContinent continent, bool state);
    void SetActiveScene(ESceneId id, bool state);
    Routine LoadBlankScene(Action<> onLoaded);
    static void UnloadUnusedAssets();

    OrderedMap<ESceneId, CLoadedScene> loadedScenes;
    EGameMode currentGameMode = EGameMode::None;
    RoutineHandle handleLoadRoutine;
    bool firstLoadingLogged = false;
};

} // namespace tramvik
