/*
 * Turns clicks on the world map's buildings into jumps to them or, for the player's own, into a
 * switch to the city. Child colliders pass their clicks to the controller, which reaches menus,
 * player data and game modes through its manager, so `Init` has to run before a click or an
 * availability check.
 */
#include "world/regions/BuildingControllerWorld.h"

#include "core/modes/GameModeManager.h"
#include "platform/scene/GameObject.h"
#include "playerdata/materials/PlayerDataMaterialsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/managers/MenuManagerWorld.h"
#include "world/GameModeControllerWorld.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/JumpToWorldController.h"

namespace tramvik {

Vec3 CWorldStructureControllerBase::GetPosition() const {
    // The result is not the building's own place: one at z 10 gives z 4.
    constexpr Vec3 CameraOffset{0, 0, -6};
    return GetTransform().Position() + CameraOffset;
}

void CBuildingControllerWorldCollider::Init(CBuildingControllerWorld& building) {
    controller = building;
}

void CBuildingControllerWorldCollider::OnPointerClick() {
    // A collider that no building has initialised ignores clicks.
    if (controller) {
        controller->OnPointerClick();
    }
}

CBuildingControllerWorld::CBuildingControllerWorld(EWorldBuildingId id, ERegion home, Transform& nameTag)
    : CWorldStructureControllerBase(id), region(home), nameTagPosition(nameTag) {}

void CBuildingControllerWorld::Init(CBuildingManagerWorld& owner) {
    manager = owner;
    // Inactive children are included, so that colliders switched on later also know their
    // building.
    for (auto* collider : Object().FindAllInChildren<CBuildingControllerWorldCollider>(Inactive::Include)) {
        collider->Init(*this);
    }
}

void CBuildingControllerWorld::OnPointerClick() {
    if (!manager->MenuManagerWorld->IsAnyMenuOpened() && IsBuildingMaterialAvailable()) {
        manager->GameModeControllerWorld->jumpToWorldController->OnWorldBuildingClick(structureId);
    }
}

bool CBuildingControllerWorld::IsBuildingMaterialAvailable() const {
    return !manager->PlayerDataMaterialManager->IsWorldBuildingLocked(structureId);
}

Vec3 CBuildingControllerWorld::GetNameTagPosition() const {
    return nameTagPosition->Position();
}

void CBuildingControllerWorldPlayer::OnPointerClick() {
    // Unlike the base class, this asks for a finished tutorial and not whether the building is
    // locked.
    if (!manager->MenuManagerWorld->IsAnyMenuOpened() &&
        manager->PlayerDataProgressManager->TutorialState() >= ETutorialState::Done) {
        manager->GameModeManager->LoadGameMode(EGameMode::City);
    }
}

} // namespace tramvik
