#pragma once

#include "core/assets/ids/TrafficVehicleType.h"
#include "engine/events/Event.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/ContractPosition.h"
#include "traffic/manager/TrafficCache.h"
#include "traffic/manager/TrafficManagerData.h"
#include <optional>
#include <span>

namespace tramvik {

class CCameraController;
class CGameModeManager;
class CMenuManagerGlobal;
class CMovement;
class CPlayerDataDispatcherDecorator;
class CPlayerDataManagerFacade;
class CTrafficDepot;
class CTrafficMaterialHolder;
class CTrafficSemaphoreGraphics;
class CTrafficStationBase;
class CTrafficStationContract;
class CTrafficVehicleBase;
class CTrafficVehicleComponent;
class CTrafficWorld;
class CUiCameraEffectNarrowScreen;
enum class EMaterialId : int;
struct CDispatcherItemPrototype;
struct STrafficManagers;

/// Mirrors the player's trips as vehicles on the map being shown, among passing traffic. It changes no player data.
class CTrafficManager final : public Component, public Initializable, public Disposable {
public:
    using DispatchData = std::optional<CTrafficDispatchData>;

    static constexpr int RefreshFrame = 10;
    static constexpr std::int64_t TimeSync = 1;

    CTrafficManager();
    ~CTrafficManager() override;
    void Construct(CGameModeManager& modes, CCameraController& camera, CMenuManagerGlobal& globalMenus,
                   CPlayerDataManagerFacade& managers, CUiCameraEffectNarrowScreen& narrowScreen);
    void Initialize() override;
    void Dispose() override;

    void RegisterMovement(EGameMode gameMode, CMovement& movement);
    /// Without the menu, the black bars slide in. Nothing is followed in the city.
    void FollowVehicle(EVehicleId vehicleId, bool openFollowMenu);
    /// Acts only on the follow menu's vehicle; with `force`, also while that menu is closing.
    void ReleaseVehicleFollow(EVehicleId vehicleId, bool force);

    void InjectTrafficComponent(CTrafficDepot& depot);
    void InjectTrafficComponent(CTrafficSemaphoreGraphics& graphics);
    /// At most one for each vehicle type.
    std::vector<CTrafficDepot*> GetMaterialDepots(EContractPosition position) const;

    void RegisterWorld(CTrafficWorld& world);
    /// Drops everything that points into a world whose scene is being unloaded.
    void ForgetWorld(CTrafficWorld& world);

    /// Driving or not.
    CTrafficVehicleBase* GetVehicle(EVehicleId vehicleId) const;
    /// Only one that drives.
    CTrafficVehicleBase* GetVehicle(int trafficId) const;
    STrafficManagers& ManagersOf(ETrafficVehicleType type) const;
    /// A culled vehicle looks ahead on one frame in ten.
    static bool ShouldUpdateVehicle(const CTrafficVehicleBase& vehicle);
    void UpdateForce(CTrafficVehicleBase& vehicle);
    bool IsCollision(int curveId) const;
    void PlayHornSound(int trafficId) const;

    /// The path with the fewest segments; empty when there is none. With `leadIn` it begins a segment early, if it can.
    TrafficPath FindPath(CCurveSegmentBase& origin, CCurveSegmentBase& target, bool leadIn = false);
    static float EvaluatePathDistance(TrafficPath path) { return path.back().end; }

    void DispatchVehicle(EVehicleId vehicleId, DispatchData data = {});
    void DispatchVehicleBack(CTrafficVehicleBase& vehicle, CTrafficStationBase& station, DispatchData data = {});
    void DispatchVehicleGarage(EVehicleId vehicleId, bool isGameModeChange);
    void DispatchVehicleBackGarage(CTrafficVehicleBase& vehicle, CTrafficStationBase& station, DispatchData data = {});
    void DispatchVehiclePremium(EVehicleId vehicleId);
    void DispatchEnviro(ETrafficVehicleType type, bool interpolation);
    void DispatchCity(ETrafficVehicleType type, bool interpolation);
    /// Whichever of the last two suits the active world.
    void DispatchAmbientTruck(bool interpolation);
    void ReturnVehicle(CTrafficVehicleBase& vehicle);
    /// The vehicles on offer that the player lacks.
    std::vector<EVehicleId> GetPremiumVehicles() const;

    /// Whether a vehicle that set out a while ago can no longer arrive in time.
    static bool IsTimeOut(float distance, float speed, std::int64_t startTime, std::int64_t endTime);
    /// The head start that a vehicle needs to arrive in time, if any.
    static std::optional<float> IsTimeLow(float distance, float speed, std::int64_t startTime, std::int64_t endTime,
                                          bool continuous);

    std::span<const Ref<CTrafficMaterialHolder>> GetMaterialHolders(const CTrafficVehicleBase& vehicle,
                                                                    EMaterialId material) const;
    void SetVehicleMaterials(CTrafficVehicleBase& vehicle, EMaterialId material);
    /// Fills only the first empty holder.
    void SetVehicleMaterial(CTrafficVehicleBase& vehicle, EMaterialId material);
    void SetDepotMaterials(const CTrafficVehicleBase& vehicle, const CTrafficStationContract& station);

    CTrafficManagerData TrafficData{*this};
    CTrafficCache TrafficCache{*this};
    /// How many trucks the active world should show.
    int TrafficDensity = 0;
    bool IsActive = false;
    /// Keeps its value after the traffic is released.
    ETrafficWorld ActiveWorld = ETrafficWorld::None;

    CEvent<CTrafficVehicleBase&> OnVehiclePremiumDispatched;
    CEvent<CTrafficVehicleBase&> OnVehicleReleased;
    CEvent<CTrafficVehicleBase&> OnVehicleFollowed;

    Ref<CPlayerDataManagerFacade> PlayerDataFacade;
    Ref<CCameraController> CameraController;

private:
    struct SRun;

    void Update() override;
    void LateUpdate() override;

    void OnGameModeChange(EGameMode gameMode);
    void OnQualitySettingsChange(EQualitySettings quality);
    void OnVehicleDispatched(CPlayerDataDispatcherDecorator& dispatcher);
    void OnDispatcherChanged(CPlayerDataDispatcherDecorator& dispatcher, const CDispatcherItemPrototype& prototype);
    void SpeedUpVehicle(EVehicleId vehicleId);
    void ProcessPremiumVehicles();
    void EnableTraffic(ETrafficWorld world);
    void Release();

    TrafficPath BacktrackPath(CCurveSegmentBase& target, bool leadIn);
    TrafficPath FindPath(const CTrafficStationBase& origin, const CTrafficStationBase& destination);
    CTrafficStationBase* FindWorkStation(const CPlayerDataDispatcherDecorator& dispatcher,
                                         ETrafficVehicleType type) const;
    /// The first home from which the way is no longer than that, or else the one with the shortest way.
    CTrafficStationBase* FindHome(ETrafficVehicleType type, const CTrafficStationBase& destination, float distance);
    /// To the vehicle's own home, or else to the first that it can reach; null and empty without any.
    std::pair<CTrafficStationBase*, TrafficPath> FindWayHome(const CTrafficVehicleBase& vehicle,
                                                             const CTrafficStationBase& station);
    CTrafficStationBase* PickHomeStation(ETrafficVehicleType type) const;
    bool ResumePremium(CTrafficVehicleBase& vehicle);
    /// For a run between two places for show. Trucks use whichever bay of a lay-by is on their way, so that they need
    /// not turn round in it.
    TrafficPath FindPassingPath(ETrafficVehicleType type, const CTrafficStationBase& origin,
                                const CTrafficStationBase& destination);
    void StartAmbientRun(ETrafficVehicleType type, CTrafficStationBase& origin, CTrafficStationBase& destination,
                         TrafficPath path, bool interpolation);
    void StartRun(CTrafficVehicleBase& vehicle, const SRun& run);
    void ConnectComponents(CTrafficVehicleBase& vehicle, EMaterialId material);

    Ref<CGameModeManager> gameModeManager;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CUiCameraEffectNarrowScreen> narrowScreen;
    OrderedMap<EGameMode, Ref<CMovement>> movements;
    /// The vehicle that the follow menu was last opened for.
    EVehicleId followedVehicle{};

    /// In the order of `ETrafficVehicleType`.
    std::vector<std::unique_ptr<STrafficManagers>> typeManagers;
    // Scratch space, kept so that starting a run allocates nothing.
    std::vector<Ref<CTrafficVehicleComponent>> lentComponents;
    std::vector<CCurveSegmentBase*> queue;
    /// By curve id: whether the current search has been there.
    std::vector<bool> reached;
};

} // namespace tramvik
