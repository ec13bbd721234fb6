/*
 * Opens and closes the world map's menus around one resting state, the materials list, to which
 * the back key and OpenMaterialMenu return. The two dispatch menus take their subject from a
 * stored target, which is written before the menu is opened or refreshed. A flag set while the
 * world is being loaded away holds back the list and the dispatch menus until loading is done.
 * Init must run before contracts are dispatched, as it makes the analytics object used there.
 */
#include "ui/managers/MenuManagerWorld.h"

#include "core/audio/AudioController.h"
#include "core/camera/CameraEffectController.h"
#include "core/camera/Movement.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "engine/menus/MenuAction.h"
#include "menus/dispatch/DispatchMenuBase.h"
#include "menus/unlocks/MenuNewMaterial.h"
#include "menus/unlocks/MenuNewRegion.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/contracts/PlayerDataContractsManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/analytics/TutorialContractAnalytics.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/menubase/MenuTramvikBase.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/menubase/WorldMenuBase.h"

#include <algorithm>

namespace tramvik {

CMenuManagerWorld& CMenuManagerWorld::Build(GameObject& root) {
    BuildCanvas(root, canvasOrder::ModeMenus);
    return root.Add<CMenuManagerWorld>();
}

void CMenuManagerWorld::Construct(CMovement* cameraMovement, CCameraEffectController& cameraEffects) {
    movement = cameraMovement;
    cameraEffectController = cameraEffects;
}

void CMenuManagerWorld::Init() {
    CMenuManagerTramvik::Init();
    mainMenu->RegisterMenuManagerWorld(*this);
    tutorialAnalyticsBase = std::make_shared<CTutorialContractClickAnalytics>(*playerDataFacade->Materials);

    CUiLoadingScreen& loadingScreen = *CBaseGame::Instance().LoadingScreen;
    loadingScreen.OnLoadingStart += Bind(this, &CMenuManagerWorld::OnLoadingStarted);
    // Lifts the block once loading is done, whichever mode was loaded, and before the loading
    // screen's closing animation.
    loadingScreen.OnLoadingDoneBeforeAnimation += Bind(this, [this] { isMenuOpenBlocked = false; });
}

void CMenuManagerWorld::OnLoadingStarted() {
    if (gameModeManager->ActiveGameMode() == EGameMode::World) {
        isMenuOpenBlocked = true;
        // A transition that is still running when the scene is switched off would never end.
        const CMenuActionBase* running = CurrentProcessingMenu();
        // Only a CWorldMenuBase has a holder that moves; for other menus, or with nothing running,
        // the cast gives null and there is nothing to complete.
        if (const auto* sheet =
                running ? dynamic_cast<CWorldMenuBase*>(GetMenu<CMenuBase>(running->MenuId)) : nullptr) {
            tweens::Complete(sheet->MovableHolder());
        }
    }
}

bool CMenuManagerWorld::IsAnyFullscreenMenuOpened() const {
    constexpr int Materials = ToUnderlying(EWorldMenuId::Materials);
    if (OpenedMenus().empty()) {
        // An empty map counts as covered, because the materials list is about to come back.
        const bool isListMoving = CurrentProcessingMenu() && CurrentProcessingMenu()->MenuId == Materials;
        // Where the list cannot come back, because it is not registered or the tutorial holds it
        // off, an empty map is simply empty and gives false.
        return !isListMoving && HasMenu(Materials) && playerDataFacade->Progress->CanOpenMaterialMenuInTutorial();
    }
    // Only the materials list by itself leaves the map uncovered; the list with another menu, or
    // another menu alone, gives true.
    return OpenedMenus().size() > 1 || OpenedMenus().front()->GetMenuId() != Materials;
}

bool CMenuManagerWorld::ProcessEscape() {
    const auto canBeClosed = [](const Ref<CMenuBase>& menu) { return menu->CanBeClosedByEscape(); };
    // A single opened menu that refuses is enough to turn the key down, since OpenMaterialMenu
    // would replace the current one. A running transition turns it down too. With no menus open
    // the test passes.
    if (!IsActive() || CurrentProcessingMenu() || !std::ranges::all_of(OpenedMenus(), canBeClosed)) {
        return false;
    }
    const auto isFullscreen = [](const Ref<CMenuBase>& menu) {
        return !CMenuTramvikBase::IsMenu(*menu, EWorldMenuId::Materials);
    };
    // The cached zoom is returned to only when a menu other than the list was up. `movement` may
    // be null.
    if (movement && std::ranges::any_of(OpenedMenus(), isFullscreen)) {
        movement->ReturnToCachedZoom();
    }
    OpenMaterialMenu();
    // The key counts as handled even if the list was already up and nothing had to be opened.
    return true;
}

void CMenuManagerWorld::OpenPopup(SMenuId popupId, std::optional<int> strategy) {
    // Takes the back key at once, whereas DoOpenMenu waits until its menu opens.
    escapeController->SetActiveEscapeHandler(*this);
    CMenuManagerTramvik::OpenPopup(popupId, strategy);
}

void CMenuManagerWorld::OnMenuClosed(CMenuBase& menu) {
    CMenuManagerTramvik::OnMenuClosed(menu);
    if (CMenuTramvikBase::IsMenu(menu, EWorldMenuId::DispatchForContract)) {
        // The target is kept after closing, so listeners still learn which contract the menu was
        // about.
        OnDispatchForContractMenuChanged.Invoke(ContractTargetId);
    }
}

void CMenuManagerWorld::OpenMaterialMenu(Action<CMenuBase&> onOpen) {
    // A list that is sliding away, or will as soon as it is up, still counts as active. Nothing else brings it back.
    const auto isForIt = [](const ActionPtr& action) {
        return action->MenuId == ToUnderlying(EWorldMenuId::Materials);
    };
    const auto opens = [](const ActionPtr& action) { return dynamic_cast<const CMenuOpenAction*>(action.get()); };
    // A queued opening, of whatever menu, rules this out, as something is already on its way.
    // Without one, a queued action for the list cannot be an opening, so the list is about to go.
    // For example, with the list up and its closing queued, the result is true and the list is
    // opened again.
    const bool isLeaving = std::ranges::none_of(QueuedActions(), opens) &&
                           (IsClosing(EWorldMenuId::Materials) || std::ranges::any_of(QueuedActions(), isForIt));
    if (!playerDataFacade->Progress->CanOpenMaterialMenuInTutorial() || !HasMenu(EWorldMenuId::Materials)) {
        // With no list to return to, the current menu is just closed, and `onOpen` never runs.
        CloseCurrentMenu();
    } else if (!isMenuOpenBlocked && (isLeaving || !IsMenuActive(EWorldMenuId::Materials))) {
        Open(EWorldMenuId::Materials, ECurrent::Close, std::move(onOpen));
    }
}

void CMenuManagerWorld::OpenMaterialMenuIfNothingIsShown() {
    // A running camera effect keeps the list away even when the map is empty.
    if (OpenedMenus().empty() && !cameraEffectController->IsActive()) {
        OpenMaterialMenu();
    }
}

void CMenuManagerWorld::OpenNewMaterialMenu(EMaterialId material) {
    Open<CMenuNewMaterial>(EWorldMenuId::NewMaterial, ECurrent::Close,
                           Unowned([=](CMenuNewMaterial& menu) { menu.InitData(material); }));
}

void CMenuManagerWorld::OpenNewRegionMenu(ERegion region) {
    Open<CMenuNewRegion>(EWorldMenuId::NewRegion, ECurrent::Close,
                         Unowned([=](CMenuNewRegion& menu) { menu.InitData(region); }));
}

bool CMenuManagerWorld::CanOpenDispatchForMaterialMenu() const {
    // The two dispatch menus do not open while the other is closing; OpenDispatchForContractMenu
    // keeps the same rule from its side.
    return !isMenuOpenBlocked && !IsClosing(EWorldMenuId::DispatchForContract);
}

void CMenuManagerWorld::OpenDispatchForMaterialMenu(EWorldBuildingId worldBuilding) {
    const bool isShowing = IsActiveOrQueued(EWorldMenuId::DispatchForMaterial);
    // A second click on the same building does nothing and makes no sound. A click on another
    // building while the menu is up plays the clip, changes the target and refreshes the menu in
    // place.
    if (isShowing && worldBuilding == MaterialTargetId) {
        return;
    }
    CAudioController::Instance().PlayClipOnWorldBuildingClicked(worldBuilding);
    // Written before the menu is opened or refreshed, because that is where the menu gets its
    // subject.
    MaterialTargetId = worldBuilding;
    if (isShowing) {
        RetargetDispatchMenu(EWorldMenuId::DispatchForMaterial);
    } else {
        Open(EWorldMenuId::DispatchForMaterial, ECurrent::Close);
    }
}

bool CMenuManagerWorld::OpenDispatchForContractMenu(const std::string& contractId, bool isClickedFromContractMenu) {
    // Turned down before anything is stored or counted, so the former target stands. An active
    // Contracts menu stops requests from elsewhere, but not those that come from that menu itself.
    if (isMenuOpenBlocked || IsClosing(EWorldMenuId::DispatchForMaterial) ||
        (!isClickedFromContractMenu && menuManagerGlobal->IsMenuActive(EGlobalMenuId::Contracts))) {
        return false;
    }
    // Counts each request that gets this far, even one for the contract already on show.
    tutorialAnalyticsBase->ProcessContract(playerDataFacade->Contracts->GetContract(contractId, true).get());
    if (!IsActiveOrQueued(EWorldMenuId::DispatchForContract)) {
        ContractTargetId = contractId;
        Open(EWorldMenuId::DispatchForContract, ECurrent::Close);
        OnDispatchForContractMenuChanged.Invoke(ContractTargetId);
    } else if (ContractTargetId != contractId) {
        ContractTargetId = contractId;
        RetargetDispatchMenu(EWorldMenuId::DispatchForContract);
    }
    // Also true when the menu was already showing this contract and nothing changed.
    return true;
}

bool CMenuManagerWorld::IsDispatchForContractMenuActive(const std::string& contractId) const {
    // The target outlives the menu, so comparing ids alone would give true after it has closed.
    return IsActiveOrQueued(EWorldMenuId::DispatchForContract) && ContractTargetId == contractId;
}

void CMenuManagerWorld::RetargetDispatchMenu(EWorldMenuId id) {
    // One that is still queued reads its target when it opens.
    if (auto* menu = GetExistingMenu<CDispatchMenuBaseBase>(id); menu && menu->IsActive()) {
        menu->SetMenuData(EVehicleId::None, true);
    }
}

bool CMenuManagerWorld::IsClosing(EWorldMenuId id) const {
    // Asks only for a menu that already exists; one that was never built cannot be closing, and it
    // is not built for the question.
    const auto* menu = GetExistingMenu<CMenuBase>(id);
    return menu && menu->MenuState() == EMenuState::Closing;
}

bool CMenuManagerWorld::IsActiveOrQueued(EWorldMenuId id) const {
    const auto opensIt = [id](const ActionPtr& action) {
        // A queued closing has the same id, so the class of the action is checked as well.
        return action->MenuId == ToUnderlying(id) && dynamic_cast<const CMenuOpenAction*>(action.get());
    };
    const auto* menu = GetExistingMenu<CMenuBase>(id);
    return (menu && menu->IsActive()) || std::ranges::any_of(QueuedActions(), opensIt);
}

} // namespace tramvik
