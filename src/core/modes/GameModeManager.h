#pragma once

#include "core/modes/GameModeData.h"
#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"

#include <array>

namespace tramvik {

class CAssetsPool;
class CGameModeControllerBase;
class CLoadingProgressData;
class IGameModeSignal;

/// Loads game modes behind the loading screen, and switches their controllers.
class CGameModeManager final : public Component, public Initializable, public Disposable {
public:
    struct CLoadingRequestData {
        EGameMode GameMode = EGameMode::None;
        GameModeDataPtr GameModeData;
    };

    static constexpr std::array MainGameModes{EGameMode::City, EGameMode::World};
    static constexpr std::array SideGameModes{EGameMode::CrateOpening, EGameMode::VehicleLive, EGameMode::BuildingLive};

    void Construct(CAssetsPool& pool);
    void Initialize() override;
    void Dispose() override;

    /// Returns at once. During a load, the same mode only gets the new data, and another is loaded afterwards.
    void LoadGameMode(EGameMode gameMode, GameModeDataPtr data = nullptr);
    /// Goes back to the last map: two side modes would lead to each other for ever.
    void LoadPreviousGameMode(GameModeDataPtr data = nullptr);
    void InvokeSignal(const IGameModeSignal& signal);

    /// From a request until its switch.
    bool IsLoading() const { return runningLoad || waitingLoad; }
    EGameMode ActiveGameMode() const { return activeGameMode; }
    EGameMode LastGameMode() const { return lastGameMode; }
    const GameModeDataPtr& GameModeData() const { return activeGameModeData; }
    /// The latest request, also once it is fulfilled; nothing before the first.
    const std::optional<CLoadingRequestData>& LoadingRequestData() const { return loadingRequestData; }

    void ConnectController(CGameModeControllerBase& controller);
    void ReleaseController(CGameModeControllerBase* controller);
    CGameModeControllerBase* ActiveGameModeController() const { return FindController(activeGameMode); }
    /// Null while the mode's scene is not loaded.
    template <class T> T* TryGetGameModeController(EGameMode gameMode) const {
        CGameModeControllerBase* controller = FindController(gameMode);
        return controller ? &dynamic_cast<T&>(*controller) : nullptr;
    }

    CEvent<EGameMode> OnGameModeChange;

private:
    CGameModeControllerBase* FindController(EGameMode gameMode) const;
    std::vector<Ref<CGameModeControllerBase>> Controllers() const;

    static bool NeedsSameScenes(const CLoadingRequestData& a, const CLoadingRequestData& b);
    void StartWaitingLoad();
    void OnScreenCovered();
    std::shared_ptr<CLoadingProgressData> LoadScenes(CLoadingRequestData request) const;
    void OnLoadingDone(EGameMode gameMode, EContinent continent);
    void SwitchTo(const CLoadingRequestData& request);
    void OnSceneUnload(ESceneId sceneId);
    void OnLoadConnectionScreen();

    OrderedMap<EGameMode, Ref<CGameModeControllerBase>> gameModeControllers;
    EGameMode activeGameMode = EGameMode::None;
    EGameMode lastGameMode = EGameMode::None;
    GameModeDataPtr activeGameModeData;
    /// The map that was left last.
    CLoadingRequestData lastMap{EGameMode::City, nullptr};
    std::optional<CLoadingRequestData> loadingRequestData;
    /// The load under way, and the one that waits for the loading screen to go.
    std::optional<CLoadingRequestData> runningLoad;
    std::optional<CLoadingRequestData> waitingLoad;
    bool areScenesLoading = false;
    Ref<CAssetsPool> assetsPool;
};

} // namespace tramvik
