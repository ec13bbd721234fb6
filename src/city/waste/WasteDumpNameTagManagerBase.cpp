/*
 * Spawns a garbage tag over each active waste object of one game mode and removes it when the mode
 * changes, the day resets or the reward is taken. Initialize hooks this to the spawner and the
 * mode manager; from then on nameTags records which waste has a tag. Clicks go on to the spawner
 * controller, while claims pass through the container menu or the dumps manager.
 */
#include "city/waste/WasteDumpNameTagManagerBase.h"

#include "city/waste/WasteContainerObject.h"
#include "city/waste/WasteObjectBase.h"
#include "city/waste/WasteSpawnerControllerMain.h"
#include "core/modes/GameModeManager.h"
#include "platform/canvas/RectTransform.h"
#include "platform/scene/GameObject.h"
#include "playerdata/waste/PlayerDataWasteDumpsManager.h"
#include "ui/tags/UiNameTagManagerBase.h"
#include "ui/tags/UiNameTagManagerCity.h"
#include "ui/tags/UiNameTagManagerWorld.h"

namespace tramvik {

void CWasteDumpNameTagManagerBase::Construct(CWasteSpawnerControllerMain& controller,
                                             CPlayerDataWasteDumpsManager& dumps, CGameModeManager& modes) {
    wasteDumpController = controller;
    wasteDumpManager = dumps;
    gameModeManager = modes;
}

void CWasteDumpNameTagManagerBase::Initialize() {
    // Both Construct calls must have run by now, the subclass's for nameTagManager and the base's
    // for the rest.
    nameTagManager->WasteDumpNameTagManager = *this;
    wasteDumpController->OnDailyReset += Bind(this, &CWasteDumpNameTagManagerBase::ReleaseNameTags);
    wasteDumpController->OnObjectsGenerated += Bind(this, &CWasteDumpNameTagManagerBase::SpawnNameTags);
    gameModeManager->OnGameModeChange += Bind(this, &CWasteDumpNameTagManagerBase::OnGameModeChange);
}

void CWasteDumpNameTagManagerBase::OnGameModeChange(EGameMode mode) {
    mode == nameTagManager->GameMode() ? EnableNameTags() : DisableNameTags();
}

void CWasteDumpNameTagManagerBase::EnableNameTags() {
    isEnabled = true;
    // Old tags go first, because SpawnNameTags skips waste that is already in nameTags.
    ReleaseNameTags();
    const EGameMode mode = gameModeManager->ActiveGameMode();
    SpawnNameTags(mode, wasteDumpController->GetActiveObjects(mode));
}

void CWasteDumpNameTagManagerBase::DisableNameTags() {
    isEnabled = false;
    ReleaseNameTags();
}

void CWasteDumpNameTagManagerBase::ReleaseNameTags() {
    for (auto& [waste, tag] : nameTags) {
        tag.Release();
    }
    nameTags.Clear();
}

void CWasteDumpNameTagManagerBase::SpawnNameTags(EGameMode mode, const std::vector<CWasteObjectBase*>& objects) {
    if (!isEnabled) {
        return;
    }
    for (CWasteObjectBase* waste : objects) {
        // Waste of another mode, waste that already has a tag and waste that is inactive in the
        // scene get no new tag.
        if (mode == nameTagManager->GameMode() && !nameTags.Contains(waste) && waste->Object().IsActiveInHierarchy()) {
            nameTags[waste].Show(*nameTagManager, ENameTagType::Garbage,
                                 CNameTagDataGarbage()
                                     .SetWasteDumpObject(Ref(waste))
                                     .SetWorldPosition(waste->GetTransform().TransformPoint({0, 0.6f, 0})));
        }
    }
}

RectTransform* CWasteDumpNameTagManagerBase::GetNameTagRectTransform(CWasteObjectBase& waste) const {
    // A lookup for waste without a tag adds no entry to the map.
    return nameTags.GetOr(waste).Rectangle();
}

void CWasteDumpNameTagManagerBase::OnFirstNameTagClick(IWasteTagObject& tagged) {
    // The static_cast checks nothing: tagged has to be a CWasteObjectBase.
    wasteDumpController->ProcessClick(static_cast<CWasteObjectBase&>(tagged));
}

void CWasteDumpNameTagManagerBase::ClaimReward(IWasteTagObject& tagged, RectTransform& particleSource) {
    auto& waste = static_cast<CWasteObjectBase&>(tagged);
    const bool isTaken = waste.IsContainer()
                             ? wasteDumpController->TryOpenContainerMenu(static_cast<CWasteContainerObject&>(waste))
                             : wasteDumpManager->RequestClaimReward(&particleSource);
    // A refused claim leaves the tag in place, so it can be tapped again.
    if (!isTaken) {
        return;
    }
    // An opened container isn't reported as collected here, since only its menu has been opened so
    // far.
    if (!waste.IsContainer()) {
        wasteDumpController->OnWasteCollect(waste);
    }
    nameTags[waste].Release();
    nameTags.Remove(waste);
}

void CWasteDumpNameTagManagerCity::Construct(CUiNameTagManagerCity& tags) {
    nameTagManager = tags;
}

void CWasteDumpNameTagManagerWorld::Construct(CUiNameTagManagerWorld& tags) {
    nameTagManager = tags;
}

} // namespace tramvik
