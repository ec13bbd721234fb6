#include "navigation/arrows/SmartArrowWorldContracts.h"

#include "art/kit/Icons.h"
#include "core/assets/Looks.h"
#include "core/camera/Movement.h"
#include "menus/materials/MaterialMenu.h"
#include "platform/canvas/Image.h"
#include "playerdata/contracts/PlayerDataContractDecorator.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/guidance/TutorialHighlight.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuManagerWorld.h"
#include "ui/tags/UiNameTagManagerWorld.h"
#include "world/regions/BuildingManagerWorld.h"
#include "world/regions/JumpToWorldController.h"

namespace tramvik {

CSmartArrowWorldContracts& CSmartArrowWorldContracts::Build(GameObject& root) {
    auto& arrow = root.Add<CSmartArrowWorldContracts>();
    arrow.BuildArrow(root, {});
    return arrow;
}

void CSmartArrowWorldContracts::Construct(CTutorialHighlight& highlight, CMenuManagerWorld& worldMenus,
                                          CBuildingManagerWorld& buildings, CPlayerDataManagerFacade& managers,
                                          CUiNameTagManagerWorld& tags, CJumpToWorldController& jumpToWorld) {
    nameTags = tags;
    jumpToWorldController = jumpToWorld;
    tutorialHighlight = highlight;
    menuManagerWorld = worldMenus;
    buildingManagerWorld = buildings;
    facade = managers;
}

void CSmartArrowWorldContracts::SetContract(const CPlayerDataContractDecorator& next) {
    contract = next;
    picture->SetSprite(SpriteOf(next.Customer()));
}

bool CSmartArrowWorldContracts::ShouldBeVisible() const {
    return CSmartArrowAtEdge::ShouldBeVisible() && !menuManagerGlobal->IsActive() &&
           !buildingManagerWorld->IsProcessing() &&
           facade->Progress->TutorialState() >= ETutorialState::MaterialClaimed && !tutorialHighlight->IsActive() &&
           !menuManagerWorld->IsAnyFullscreenMenuOpened() &&
           (!contract || jumpToWorldController->CanOpenContractInTutorial(*contract));
}

bool CSmartArrowWorldContracts::Follow(const SSmartArrowScreen& screen, Vec3 target) {
    constexpr float SecondsToSettle = 0.7f;
    // Whoever stands behind a button or at the edge of the screen is brought out, once.
    if (IsShown() && SecondsShown() > SecondsToSettle && std::exchange(greetedAt, targetWorldPos) != targetWorldPos &&
        screen.Holds(target)) {
        movement->MoveToWorldPositionDelta(CameraMoveBetween(screen, target, screen.GetPointOnBounds(target, Reach)));
    }
    return CSmartArrowAtEdge::Follow(screen, target);
}

void CSmartArrowWorldContracts::AddPanels(std::vector<RectTransform*>& panels) const {
    if (menuManagerWorld->IsMenuActive(EWorldMenuId::Materials)) {
        panels.push_back(&menuManagerWorld->GetMenu<CMaterialMenu>(EWorldMenuId::Materials)->BarTransform());
    }
}

void CSmartArrowWorldContracts::AddNames(std::vector<RectTransform*>& names) const {
    using enum ENameTagType;
    AddTags(*nameTags, {StoryContract, Contract, BuildingMaterial, PlayerCity, Garbage}, names);
}

} // namespace tramvik
