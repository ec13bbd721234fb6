/*
 * Keeps the world buildings reachable by region and by id, spawns and releases their name tags,
 * and runs the showcase of a newly unlocked material. An unlock in an active region either gets a
 * tag at once or starts a showcase, which blocks input, hides tags and buttons and flies the
 * camera to the building. The building's animation later opens the new-material menu, whose
 * closing calls fly the camera back and then lift the locks. The set of pending materials, the
 * remembered camera parent and the processing flag carry the state between these steps.
 */
#include "world/regions/BuildingManagerWorld.h"

#include "config/ConfigStatic.h"
#include "config/TableLookup.h"
#include "config/materials/ConfigStaticMaterials.h"
#include "config/regions/ConfigStaticWorldBuildings.h"
#include "core/camera/CameraController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/screens/UiCameraEffectNarrowScreen.h"
#include "platform/scene/GameObject.h"
#include "platform/tween/Tweens.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/input/UiInputBlocker.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/NameTagData.h"
#include "ui/tags/UiNameTagBase.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/BuildingControllerWorld.h"
#include "world/regions/BuildingMaterial.h"
#include "world/regions/RegionManager.h"

namespace tramvik {

void CBuildingManagerWorld::Construct(CUiNameTagManagerWorld& nameTags, CMenuManagerWorld& worldMenus,
                                      CGameModeManager& modes, CPlayerDataMaterialsManager& materials,
                                      CPlayerDataProgressManager& progress, CGameModeControllerWorld& controller,
                                      CMovement& cameraMovement, CMenuManagerGlobal& globalMenus, CMainMenu& menu,
                                      CCameraController& camera, CRegionManager& regions,
                                      CUiCameraEffectNarrowScreen& letterbox) {
    nameTagManager = nameTags;
    MenuManagerWorld = worldMenus;
    GameModeManager = modes;
    PlayerDataMaterialManager = materials;
    PlayerDataProgressManager = progress;
    GameModeControllerWorld = controller;
    movement = cameraMovement;
    menuManagerGlobal = globalMenus;
    mainMenu = menu;
    cameraController = camera;
    regionManager = regions;
    NarrowScreen = letterbox;
}

void CBuildingManagerWorld::Init() {
    PlayerDataProgressManager->OnTutorialStateChanged += Bind(this, &CBuildingManagerWorld::OnTutorialStateChanged);
    PlayerDataMaterialManager->OnWorldBuildingUnlocked += Bind(this, &CBuildingManagerWorld::OnWorldBuildingUnlocked);
}

// Unbinds the same pairs of object and method that Init bound, so a handler added there needs its
// counterpart here.
void CBuildingManagerWorld::Dispose() {
    PlayerDataProgressManager->OnTutorialStateChanged -= Bind(this, &CBuildingManagerWorld::OnTutorialStateChanged);
    PlayerDataMaterialManager->OnWorldBuildingUnlocked -= Bind(this, &CBuildingManagerWorld::OnWorldBuildingUnlocked);
}

void CBuildingManagerWorld::AddWorldBuildingControllers(ERegion region,
                                                        const std::vector<Ref<CBuildingControllerWorld>>& controllers) {
    // Each controller is indexed twice: by region for the sweep that sets the tags, and by its own
    // id for single lookups.
    worldBuildingsByRegion.Add(region, controllers);
    for (const auto& building : controllers) {
        building->Init(*this);
        worldBuildingsById.Add(building->StructureId(), building);
    }
}

// Looks up by id alone and then compares the region that the building itself reports, so a
// building of another region gives null just as an unknown id does.
CBuildingControllerWorld* CBuildingManagerWorld::GetBuilding(ERegion region, EWorldBuildingId id) const {
    CBuildingControllerWorld* building = GetBuilding(id);
    return building && building->Region() == region ? building : nullptr;
}

CBuildingControllerWorld* CBuildingManagerWorld::GetBuilding(EWorldBuildingId id) const {
    return worldBuildingsById.GetOr(id).Get();
}

void CBuildingManagerWorld::SpawnNameTags() {
    // Both setters skip a building whose tag is still on record, so without this release the old
    // tags would stay instead of being spawned anew.
    ReleaseNameTags();
    SetPlayerCityNameTags();
    SetBuildingNameTags();
}

// Drops the stored tag numbers and releases nothing. Called while the tags are still out, it would
// lose the only means here of releasing them.
void CBuildingManagerWorld::OnWorldGameModeDisabled() {
    playerCityNameTag.reset();
    worldBuildingNameTags.Clear();
}

// Null both for a building without a recorded tag and for a number that the tag manager no longer
// resolves. The player's city is not found this way, since its tag is kept apart.
RectTransform* CBuildingManagerWorld::GetNameTagTutorialRectTransform(EWorldBuildingId id) const {
    const int* index = worldBuildingNameTags.Find(id);
    const CUiNameTagBase* tag = index ? nameTagManager->GetNameTag(*index) : nullptr;
    return tag ? &tag->TutorialRectTransform() : nullptr;
}

void CBuildingManagerWorld::ReleaseNameTags() {
    if (playerCityNameTag) {
        nameTagManager->ReleaseNameTag(*playerCityNameTag);
    }
    for (const auto& [id, tag] : worldBuildingNameTags) {
        nameTagManager->ReleaseNameTag(tag);
    }
    // Comes last, because the releases above still need the numbers that this clears.
    OnWorldGameModeDisabled();
}

void CBuildingManagerWorld::SetPlayerCityNameTags() {
    using enum EWorldBuildingId;
    if (playerCityNameTag || PlayerDataProgressManager->TutorialState() < ETutorialState::Done) {
        return;
    }
    // Tags one city at most: the continents are tried in order, and the first whose building is
    // known and whose region is active wins. If the city of continent 1 is inactive and that of 2
    // active, the tag goes to 2. If none fits, the record stays empty and a later call tries
    // again.
    for (const EWorldBuildingId id : {PlayerCity_Continent1, PlayerCity_Continent2, PlayerCity_Continent3}) {
        if (const auto* city = GetBuilding(id); city && regionManager->IsRegionActive(city->Region())) {
            playerCityNameTag = nameTagManager->SpawnNameTag(
                ENameTagType::PlayerCity, CNameTagDataBase().SetWorldPosition(city->GetNameTagPosition()));
            return;
        }
    }
}

void CBuildingManagerWorld::SetBuildingNameTags() {
    for (const auto& [region, buildings] : worldBuildingsByRegion) {
        for (const auto& building : buildings) {
            // The player's city is left out because it has a tag of its own type, with its own
            // condition on the tutorial.
            if (!building.As<CBuildingControllerWorldPlayer>() && building->IsBuildingMaterialAvailable() &&
                regionManager->IsRegionActive(region)) {
                SetBuildingNameTag(building->StructureId());
            }
        }
    }
}

void CBuildingManagerWorld::SetBuildingNameTag(EWorldBuildingId id) {
    // Asking twice for the same id is harmless, so the unlock handler and the sweep over the
    // buildings can both come here.
    if (const auto* building = GetBuilding(id); building && !worldBuildingNameTags.Contains(id)) {
        CNameTagDataBuildingMaterial data;
        data.SetWorldBuildingId(id).SetWorldPosition(building->GetNameTagPosition());
        worldBuildingNameTags.Add(id, nameTagManager->SpawnNameTag(ENameTagType::BuildingMaterial, data));
    }
}

void CBuildingManagerWorld::OnTutorialStateChanged(ETutorialState state) {
    // SetPlayerCityNameTags reads the state again from the progress manager, so the tag appears
    // only if that already reports Done when this event arrives.
    if (state == ETutorialState::Done) {
        SetPlayerCityNameTags();
    }
}

void CBuildingManagerWorld::OnWorldBuildingUnlocked(EWorldBuildingId id) {
    const CConfigStaticWorldBuildingItem& config = RequireRow(CConfigStatic::WorldBuildings().GetBuilding(id), id);
    // Out of sight nothing would end a showcase's lock; the tag comes when the region is next shown.
    if (!regionManager->IsRegionActive(config.Region)) {
        return;
    }
    if (CConfigStatic::Materials().IsMaterialShowcase(config.GeneratedMaterial)) {
        StartShowcase(config.GeneratedMaterial);
    } else {
        SetBuildingNameTag(id);
    }
}

void CBuildingManagerWorld::StartShowcase(EMaterialId material) {
    isProcessing = true;
    // Must precede the call at the end of this method, which erases this mark to tell a showcase
    // from an ordinary appearance.
    showcaseMaterialSet.insert(material);
    // What is locked or hidden from here on is undone elsewhere: this lock by RemoveLock, those on
    // movement, level-up, buttons and name tags by OnNewMaterialMenuCloseEnd.
    mainMenu->InputBlocker->AddLock(inputLock);
    movement->AddInputLock(inputLock);
    menuManagerGlobal->LevelUpLocker.Lock(ELevelUpLocker::NewMaterial);
    MenuManagerWorld->CloseAllMenus();
    menuManagerGlobal->CloseAllMenus();
    mainMenu->HideButtonsAnim(true, *this);
    nameTagManager->HideNameTags(true, hideLock);
    NarrowScreen->Show();

    // If the graphics are not registered or not enabled, the mark stays in the set and
    // ProcessNewMaterial is left to the building's own OnEnable. The locks above hold during that
    // wait.
    if (const auto building = materialBuildings.GetOr(material); building && building->IsActiveAndEnabled()) {
        ProcessNewMaterial(*building);
    }
}

void CBuildingManagerWorld::RegisterBuildingMaterial(CBuildingMaterial& building) {
    if (materialBuildings.TryAdd(building.Material(), building)) {
        building.Init(*this);
    }
}

void CBuildingManagerWorld::ProcessNewMaterial(CBuildingMaterial& building) {
    // Erasing both asks whether a showcase is due and uses it up, so a building that is enabled
    // again afterwards goes straight to Running.
    if (!showcaseMaterialSet.erase(building.Material())) {
        building.SetState(EBuildingMaterialState::Running);
        return;
    }
    // Has to be read before FlyCameraTo, which gives the camera a new parent.
    cameraParent = cameraController->CameraTransform->Object().Parent();
    constexpr float ShowcaseZoom = 0.7f;
    FlyCameraTo(building.CameraRoot().Object());
    movement->UpdateZoomInBoundingBox(ShowcaseZoom);
    building.SetState(EBuildingMaterialState::Showcase);
}

// Hangs the camera under the target and eases its local position and rotation to none, so it ends
// exactly on the target wherever that stands.
void CBuildingManagerWorld::FlyCameraTo(GameObject& parent) {
    Transform& camera = *cameraController->CameraTransform;
    // An earlier flight still under way would otherwise go on driving the same transform against
    // this one.
    tweens::Kill(camera);
    camera.Object().SetParent(parent);
    tweens::LocalMove(camera, Vec3(0), CameraTranslationDuration).SetEase(Ease::InOutQuad);
    tweens::LocalRotateTo(camera, {1, 0, 0, 0}, CameraTranslationDuration).SetEase(Ease::InOutQuad);
}

void CBuildingManagerWorld::RemoveLock() {
    mainMenu->InputBlocker->RemoveLock(inputLock);
}

void CBuildingManagerWorld::OnNewMaterialMenuCloseStart() {
    // The exchange empties cameraParent as it reads it, so a second call, or a close without a
    // flight before it, moves nothing.
    if (const auto parent = std::exchange(cameraParent, {})) {
        FlyCameraTo(*parent);
    }
}

void CBuildingManagerWorld::OnNewMaterialMenuCloseEnd() {
    nameTagManager->HideNameTags(false, hideLock);
    mainMenu->HideButtonsAnim(false, *this);
    // Not the buttons' own callback, which the level-up menu or the materials list would replace.
    constexpr float ButtonsSeconds = 0.4f;
    tweens::DelayedCall(*this, ButtonsSeconds, Bind(this, [this] {
        isProcessing = false;
        // Gives the building just shown its tag, which the unlock handler left out in favour of
        // the showcase.
        SetBuildingNameTags();
    }));
    movement->RemoveInputLock(inputLock);
    menuManagerGlobal->LevelUpLocker.Unlock(ELevelUpLocker::NewMaterial);
    MenuManagerWorld->OpenMaterialMenu();
}

} // namespace tramvik
