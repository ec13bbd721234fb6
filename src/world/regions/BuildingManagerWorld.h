/*
 * Declares the component that ties world buildings, name tags, camera and menus together. Other
 * code hands it controllers by region and animated graphics by material, then asks it for
 * buildings, tags or the state of a showcase. It records only the numbers of the tags, while the
 * tag manager spawns and releases them. Construct has to come before Init and Dispose, which go
 * through the references it sets without testing them.
 */
#pragma once

#include "core/input/InputLock.h"
#include "platform/base/OrderedMap.h"
#include "platform/di/Lifecycles.h"
#include "platform/scene/Component.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/TutorialState.h"
#include "protocol/ids/WorldBuildingId.h"

#include <optional>
#include <set>

namespace tramvik {

class CBuildingControllerWorld;
class CBuildingMaterial;
class CCameraController;
class CGameModeControllerWorld;
class CGameModeManager;
class CMainMenu;
class CMenuManagerGlobal;
class CMenuManagerWorld;
class CMovement;
class CPlayerDataMaterialsManager;
class CPlayerDataProgressManager;
class CRegionManager;
class CUiCameraEffectNarrowScreen;
class CUiNameTagManagerWorld;
class RectTransform;

/// Knows the world buildings and gives them their name tags, and shows off a material that has just been unlocked.
class CBuildingManagerWorld final : public Component, public Disposable {
public:
    // In seconds. Position and rotation share it, so they arrive together, and the way back takes
    // as long as the way there.
    static constexpr float CameraTranslationDuration = 2;

    void Construct(CUiNameTagManagerWorld& nameTags, CMenuManagerWorld& worldMenus, CGameModeManager& modes,
                   CPlayerDataMaterialsManager& materials, CPlayerDataProgressManager& progress,
                   CGameModeControllerWorld& controller, CMovement& cameraMovement, CMenuManagerGlobal& globalMenus,
                   CMainMenu& menu, CCameraController& camera, CRegionManager& regions,
                   CUiCameraEffectNarrowScreen& letterbox);
    /// May be called again.
    void Init();
    void Dispose() override;

    void AddWorldBuildingControllers(ERegion region, const std::vector<Ref<CBuildingControllerWorld>>& controllers);
    /// Both are null while the building's region is not loaded.
    CBuildingControllerWorld* GetBuilding(ERegion region, EWorldBuildingId id) const;
    CBuildingControllerWorld* GetBuilding(EWorldBuildingId id) const;

    void SpawnNameTags();
    /// Forgets the tags, which their manager has just released.
    void OnWorldGameModeDisabled();
    RectTransform* GetNameTagTutorialRectTransform(EWorldBuildingId id) const;

    /// The first one of a material stays.
    void RegisterBuildingMaterial(CBuildingMaterial& building);
    void ProcessNewMaterial(CBuildingMaterial& building);
    bool IsMaterialShowcase(EMaterialId material) const { return showcaseMaterialSet.contains(material); }
    /// A showcase is running.
    bool IsProcessing() const { return isProcessing; }

    // For the new-material menu.
    void RemoveLock();
    void OnNewMaterialMenuCloseStart();
    void OnNewMaterialMenuCloseEnd();

    Ref<CMenuManagerWorld> MenuManagerWorld;
    Ref<CGameModeManager> GameModeManager;
    Ref<CPlayerDataMaterialsManager> PlayerDataMaterialManager;
    Ref<CPlayerDataProgressManager> PlayerDataProgressManager;
    Ref<CGameModeControllerWorld> GameModeControllerWorld;
    Ref<CUiCameraEffectNarrowScreen> NarrowScreen;

private:
    void ReleaseNameTags();
    void SetPlayerCityNameTags();
    void SetBuildingNameTags();
    void SetBuildingNameTag(EWorldBuildingId id);
    void OnTutorialStateChanged(ETutorialState state);
    void OnWorldBuildingUnlocked(EWorldBuildingId id);
    void StartShowcase(EMaterialId material);
    void FlyCameraTo(GameObject& parent);

    Ref<CUiNameTagManagerWorld> nameTagManager;
    Ref<CMovement> movement;
    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CMainMenu> mainMenu;
    Ref<CCameraController> cameraController;
    Ref<CRegionManager> regionManager;

    // Has to be filled together with the map by id: the tag sweep walks this one and then looks
    // each building up again in the other.
    OrderedMap<ERegion, std::vector<Ref<CBuildingControllerWorld>>> worldBuildingsByRegion;
    OrderedMap<EWorldBuildingId, Ref<CBuildingControllerWorld>> worldBuildingsById;
    // Holds the numbers that SpawnNameTag returned. An id in here means that the building has its
    // tag, which keeps a second one from being spawned.
    OrderedMap<EWorldBuildingId, int> worldBuildingNameTags;
    std::optional<int> playerCityNameTag;
    OrderedMap<EMaterialId, Ref<CBuildingMaterial>> materialBuildings;
    // Materials whose showcase is due but has not begun. ProcessNewMaterial takes the mark out, so
    // IsMaterialShowcase turns false as the camera sets off.
    std::set<EMaterialId> showcaseMaterialSet;
    CInputLock hideLock{"BuildingManagerWorld"};
    // Sits on the main menu's blocker and on the movement at once, and leaves them separately.
    // hideLock carries the same text but serves the name tags alone.
    CInputLock inputLock{"BuildingManagerWorld"};
    // Set only between the flight to the building and the start of the flight back.
    Ref<GameObject> cameraParent;
    // Outlasts the mark in showcaseMaterialSet: it falls only in the delayed call after the menu
    // has closed.
    bool isProcessing = false;
};

} // namespace tramvik
