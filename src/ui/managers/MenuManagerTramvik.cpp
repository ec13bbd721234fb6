/*
 * Runs the menus of one set on top of the generic menu manager. Init copies the set's registered
 * templates and starts a routine that builds those due at the player's level. Opening goes through
 * DoOpenMenu, which answers for ids the manager lacks, takes the back key and tells the underlay.
 * Openings and closings here, in the partner manager and among the root's dialogs lead to
 * OnAnyMenuStateChanged, which works out afresh whether the scene is frozen and the name tags
 * hidden. Construct has to come first, since the other steps use the refs it stores.
 */
#include "ui/managers/MenuManagerTramvik.h"

#include "core/camera/CameraController.h"
#include "core/graphics/PostProcessControllerTramvik.h"
#include "core/modes/GameModeControllerBase.h"
#include "core/modes/GameModeManager.h"
#include "core/root/BaseGame.h"
#include "core/root/BaseGameShortcut.h"
#include "core/scenes/SceneManager.h"
#include "engine/injection/ContainerInjector.h"
#include "engine/menus/MenuAction.h"
#include "platform/input/Input.h"
#include "platform/tween/EndlessTweens.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/liveevents/PlayerDataLiveEventsManager.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"
#include "ui/dialogs/CurrencyExchangeMenu.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/mainmenu/MenuUnderlay.h"
#include "ui/hud/toasts/UiToastManager.h"
#include "ui/managers/MenuManagerBasic.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/managers/MenuStartupQueue.h"
#include "ui/menubase/ScreenLayer.h"
#include "ui/tags/UiNameTagManagerGlobal.h"
#include "ui/widgets/tabs/TabMenuBase.h"
#include "ui/widgets/tooltips/UiTooltipWithGoto.h"

#include <algorithm>

namespace tramvik {

namespace {

// A mask tested against the active controller's mode in UpdateFreezeRenderer. In a mode left out
// of it, such as VehicleLive, the scene goes on being drawn whatever the menus ask for.
constexpr EGameMode GameModesWithAllowedFreezeRenderer = EGameMode::City | EGameMode::World | EGameMode::CrateOpening;

/// Builds menus and injects everything in them.
class CContainerInstantiator final : public IMenuInstantiator {
public:
    explicit CContainerInstantiator(Container& container) : diContainer(container) {}

    CMenuBase& Instantiate(const Template<CMenuBase>& menu, GameObject& parent) override {
        CMenuBase& built = CContainerInjector::InstantiateTemplate(*diContainer, menu, parent);
        diContainer->InjectTree(built.Object());
        return built;
    }

private:
    Ref<Container> diContainer;
};

/// Adds the menus of the waiting actions of one class, then that of the running one.
template <class MenuAction> void CollectMenusOf(CMenuManagerBase& manager, std::vector<CMenuTramvikBase*>& menus) {
    const auto collect = [&](const CMenuActionBase* action) {
        // An action that is not a `MenuAction` gives null here and is passed over, so the same
        // helper serves openings and closings.
        auto* menu =
            dynamic_cast<const MenuAction*>(action) ? manager.GetMenu<CMenuTramvikBase>(action->MenuId) : nullptr;
        if (menu) {
            menus.push_back(menu);
        }
    };
    // Walks a copy, because GetMenu can build a menu and the loop must hold even if the queue
    // changes meanwhile.
    for (const auto& action : std::vector(manager.QueuedActions())) {
        collect(action.get());
    }
    // With nothing running this passes null, which the cast in `collect` gives back as null, so it
    // needs no check of its own.
    collect(manager.CurrentProcessingMenu());
}

/// The game root's dialogs lie over everything.
bool IsBasicMenuShown() {
    const CMenuManagerBase& dialogs = *CBaseGame::Instance().BasicMenuManager;
    return std::ranges::any_of(EnumValues<EBasicMenuId>(), [&](EBasicMenuId id) {
        // A dialog that has not been built yet gives null and counts as not shown; asking does not
        // build it.
        const auto* menu = dialogs.GetExistingMenu<CMenuBase>(id);
        return menu && menu->IsActive();
    });
}

} // namespace

void CMenuManagerTramvik::BuildCanvas(GameObject& root, int order) {
    MakeScreenLayer(root, order);
}

void CMenuManagerTramvik::Construct(CCameraController& camera, CGameModeManager& modes, Container& container,
                                    CMenuStartupQueue& startupQueue, CMenuManagerGlobal& globalMenus,
                                    CPlayerDataManagerFacade& facade, CEscapeController& escape, CMainMenu& menu) {
    cameraController = camera;
    gameModeManager = modes;
    diContainer = container;
    menuStartupQueue = startupQueue;
    menuManagerGlobal = globalMenus;
    playerDataFacade = facade;
    escapeController = escape;
    mainMenu = menu;
}

// Resolves the toast manager before registering with it, then binds the events. A change of mode
// and a change of menus end in the same handler, so the frozen scene and the name tags are decided
// in one place.
void CMenuManagerTramvik::Initialize() {
    menuManagerGlobal->RegisterMenuManager(*this);
    toastManager = diContainer->Resolve<CUiToastManager>();
    toastManager->RegisterMenuManager(*this);
    menuStartupQueue->AddMenuManager(*this);
    // The start of a scene load is treated like a change of mode, so the state is worked out
    // before the new mode is announced as well as after.
    CBaseGame::Instance().SceneManager->OnLoadingStart += Bind(this, &CMenuManagerTramvik::OnGameModeChanged);
    gameModeManager->OnGameModeChange += Bind(this, &CMenuManagerTramvik::OnGameModeChanged);
    playerDataFacade->Progress->OnSeenLevelChanged += Bind(this, &CMenuManagerTramvik::InstantiateMenusForLevels);

    CMenuManagerBase& dialogs = *CBaseGame::Instance().BasicMenuManager;
    // Menus of the other manager and the root's dialogs can cover this scene too, so their
    // openings and closings are watched like its own. The other manager may be null and is then
    // skipped.
    for (CMenuManagerBase* watched :
         {static_cast<CMenuManagerBase*>(this), static_cast<CMenuManagerBase*>(GetOtherMenuManager()), &dialogs}) {
        if (watched) {
            watched->OnMenuOpenStartCallback += Bind(this, &CMenuManagerTramvik::OnAnyMenuStateChanged);
            watched->OnMenuCloseStartCallback += Bind(this, &CMenuManagerTramvik::OnAnyMenuStateChanged);
        }
    }
    // Closings over there are passed on to the menus here and raised again as this manager's own.
    if (CMenuManagerTramvik* other = GetOtherMenuManager()) {
        other->OnMenuClosedCallback += Bind(this, &CMenuManagerTramvik::OnOtherManagerMenuClosed);
    }
    // A menu that was to follow has counted as active, and may have refused to open.
    OnMenuClosedCallback += Bind(this, &CMenuManagerTramvik::OnAnyMenuStateChanged);
}

// Takes back the back key as well, because DoOpenMenu makes this manager the active handler when a
// menu opens. Needs Initialize to have run, as that is where the toast manager is resolved.
void CMenuManagerTramvik::Dispose() {
    escapeController->RemoveHandler(*this);
    toastManager->UnregisterMenuManager(*this);
    menuStartupQueue->RemoveMenuManager(*this);
    menuManagerGlobal->UnregisterMenuManager(*this);
}

void CMenuManagerTramvik::Init() {
    // The templates must be in the list before InstantiateMenusForLevels below, which goes through
    // it to find what to build.
    std::ranges::copy(CMenuRegistration::MenusOf(menuSet), std::back_inserter(menusTemplates));
    CMenuManagerBase::Init();
    InstantiateMenusForLevels(playerDataFacade->Progress->LastSeenLevel());
    // Tags start hidden and stay so until UpdateNameTags first works out the real state.
    diContainer->Resolve<CUiNameTagManagerGlobal>().HideNameTags(true);
}

std::unique_ptr<IMenuInstantiator> CMenuManagerTramvik::GetInstantiator() {
    return std::make_unique<CContainerInstantiator>(*diContainer);
}

// The global manager is the default partner, which is why GetActiveMenus and GetClosingMenus add
// its menus to those of this one.
CMenuManagerTramvik* CMenuManagerTramvik::GetOtherMenuManager() const {
    return menuManagerGlobal.Get();
}

// A menu counts from the moment its template is listed, even if it has not been built; MenuExists
// alone is not relied on for that.
bool CMenuManagerTramvik::HasMenu(SMenuId id) const {
    return MenuExists(id) || std::ranges::any_of(menusTemplates, [id](const CMenuReference& reference) {
               return reference.Menu.Facts().id == id;
           });
}

bool CMenuManagerTramvik::ProcessEscape() {
    return IsActive() && Object().IsActiveInHierarchy() && TryEscapeCurrentMenu();
}

void CMenuManagerTramvik::DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail,
                                     bool closeCurrent, std::optional<int> strategy) {
    // The set goes into the comparison because a bare number says nothing about which set it
    // belongs to. The materials list is let off, so a tooltip survives when the list comes back.
    if (SGameMenuId(menuSet, id) != EWorldMenuId::Materials) {
        // It was about what the menu is going to cover.
        CUiSimpleTooltip::Shared().Kill();
        mainMenu->TooltipWithGoTo->Kill();
    }
    if (!HasMenu(id)) {
        // A tap gets an answer; what would have opened by itself is passed over in silence.
        if (Input::WentUp(MouseButton::Left)) {
            CUiSimpleTooltip::Shared().ShowLocalized("Generic.NotInThisVersion");
        }
        onFail();
        return;
    }
    // Holds `onSuccess` by value, as the menu may open long after this call has returned, for
    // instance when it waits in the queue. The back key is taken only on success, so a failed
    // opening leaves the former handler in place.
    const auto completion = [this, onSuccess](CMenuBase& menu) {
        escapeController->SetActiveEscapeHandler(*this);
        onSuccess(menu);
        mainMenu->MenuUnderlay->OnMenuOpen(menu);
    };
    CMenuManagerBase::DoOpenMenu(id, Bind(this, completion), onFail, closeCurrent, strategy);
}

void CMenuManagerTramvik::OpenOnTab(SMenuId id, ECurrent current, int tabIndex) {
    Open<CTabMenuBase>(id, current, Unowned([tabIndex](CTabMenuBase& menu) {
                           if (tabIndex >= 0) {
                               menu.OverrideTabIndexOnMenuOpen(tabIndex);
                           }
                       }));
}

// The answer is the balance before the shortage menu opens. With 20 in hand and a price of 50 it
// returns false, even if the player then buys the rest, so the caller has to ask again.
bool CMenuManagerTramvik::EnsureCanPay(SCurrency price) {
    const bool canPay = playerDataFacade->Currency->HaveCurrency(price);
    if (!canPay) {
        // Passes the whole price, 50 in that case, and not the 30 that are missing.
        OpenCurrencyShortage(price.Id, price.Value);
    }
    return canPay;
}

void CMenuManagerTramvik::OpenCurrencyShortage(ECurrency currency, int totalRequiredAmount) {
    // Both conditions are needed for the MissingDollars menu: the remote switch is on and the
    // currency is the hard one. Another currency goes to CurrencyExchange whatever the switch
    // says.
    const bool isQuickBuy =
        CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::QuickBuyHardCurrencyAB)->BoolValue;
    const auto id = isQuickBuy && currency == ECurrency::HardCurrency ? EGlobalMenuId::MissingDollars
                                                                      : EGlobalMenuId::CurrencyExchange;
    Open<CCurrencyShortageMenuBase>(id, ECurrent::Keep, Unowned([=](CCurrencyShortageMenuBase& menu) {
                                        menu.SetMenu(currency, totalRequiredAmount);
                                    }));
}

void CMenuManagerTramvik::OnMenuCloseStart(CMenuBase& menu) {
    CMenuManagerBase::OnMenuCloseStart(menu);
    mainMenu->MenuUnderlay->OnMenuClose(menu);
}

void CMenuManagerTramvik::OnMenuClosed(CMenuBase& menu) {
    CMenuManagerBase::OnMenuClosed(menu);
    mainMenu->MenuUnderlay->LeaveFreeMap();
}

// Refills one shared vector, first with queued openings, then the running one, then the opened
// menus, for this manager and its partner in turn. A caller that keeps the reference sees it
// change with the next call.
const std::vector<CMenuTramvikBase*>& CMenuManagerTramvik::GetActiveMenus() {
    activeMenus.clear();
    for (CMenuManagerTramvik* manager : {this, GetOtherMenuManager()}) {
        if (!manager) {
            continue;
        }
        CollectMenusOf<CMenuOpenAction>(*manager, activeMenus);
        for (const Ref<CMenuBase>& opened : manager->OpenedMenus()) {
            // A null entry, or a menu of another base class, fails the cast and is left out.
            if (auto* menu = dynamic_cast<CMenuTramvikBase*>(opened.Get()); menu && menu->IsActive()) {
                activeMenus.push_back(menu);
            }
        }
    }
    return activeMenus;
}

const std::vector<CMenuTramvikBase*>& CMenuManagerTramvik::GetClosingMenus() {
    closingMenus.clear();
    for (CMenuManagerTramvik* manager : {this, GetOtherMenuManager()}) {
        if (manager) {
            CollectMenusOf<CMenuCloseAction>(*manager, closingMenus);
        }
    }
    return closingMenus;
}

bool CMenuManagerTramvik::IsAnyMenuOpened() {
    const auto& menus = GetActiveMenus();
    // The materials list is excused only when it is alone. Just the list gives false, the list and
    // one more menu give true, and no menu at all gives false.
    return menus.size() == 1 ? !CMenuTramvikBase::IsMenu(*menus.front(), EWorldMenuId::Materials) : !menus.empty();
}

bool CMenuManagerTramvik::IsPointerInteractionBlocked() {
    // A menu on its way out blocks the pointer first, even if the materials list is open beneath
    // it.
    if (!GetClosingMenus().empty()) {
        return true;
    }
    const auto leavesSceneFree = [](const CMenuTramvikBase* menu) {
        return menu->MenuState() == EMenuState::Opened &&
               (CMenuTramvikBase::IsMenu(*menu, EWorldMenuId::Materials) ||
                CMenuTramvikBase::IsMenu(*menu, EGlobalMenuId::FollowVehicle));
    };
    const auto& menus = GetActiveMenus();
    // One fully opened menu that leaves the scene free is enough to let the pointer through. A
    // materials list still sliding in is active but not yet Opened, so it blocks until it has
    // arrived.
    return !menus.empty() && std::ranges::none_of(menus, leavesSceneFree);
}

void CMenuManagerTramvik::CloseAllMenusExcept(SMenuId keptId) {
    // The running action is dealt with apart, since its menu need not be among the opened ones
    // yet.
    if (const CMenuActionBase* running = CurrentProcessingMenu(); running && running->MenuId != keptId) {
        CloseMenu(running->MenuId);
    }
    // A copy again, because CloseMenu may change the list that is being walked.
    for (const Ref<CMenuBase>& menu : std::vector(OpenedMenus())) {
        if (menu && menu->GetMenuId() != keptId) {
            CloseMenu(menu->GetMenuId());
        }
    }
}

void CMenuManagerTramvik::OnOtherManagerMenuClosed(CMenuBase& closed) {
    if (!IsActiveAndEnabled()) {
        return;
    }
    // Goes from the last opened menu back to the first, over a copy, so a menu may open or close
    // others in its answer.
    for (const Ref<CMenuBase>& menu : std::vector(OpenedMenus().rbegin(), OpenedMenus().rend())) {
        if (menu) {
            menu->OnOtherMenuClosed(closed);
        }
    }
    // Raised again so that this manager's own listeners hear of it, among them
    // OnAnyMenuStateChanged, which was bound in Initialize.
    OnMenuClosedCallback.Invoke(closed);
}

void CMenuManagerTramvik::OnGameModeChanged(EGameMode mode) {
    // VehicleLive is let through for each manager, even one that does not belong to the active
    // mode. In other modes only the manager whose parent mode is active may decide, or two
    // managers would overwrite each other's result.
    if (mode == EGameMode::VehicleLive || ShouldUpdateRenderer()) {
        UpdateFreezeRenderer();
        UpdateNameTags();
    }
}

void CMenuManagerTramvik::OnAnyMenuStateChanged() {
    // None can never match VehicleLive, so here ShouldUpdateRenderer alone decides.
    OnGameModeChanged(EGameMode::None);
}

bool CMenuManagerTramvik::ShouldUpdateRenderer() const {
    return menuSet != EMenuSet::Global && HasAnyFlag(GetParentGameMode(), gameModeManager->ActiveGameMode());
}

bool CMenuManagerTramvik::ShouldFreezeRenderer() {
    return IsBasicMenuShown() || std::ranges::any_of(GetActiveMenus(), &CMenuTramvikBase::ShouldFreezeRenderer);
}

void CMenuManagerTramvik::UpdateFreezeRenderer() {
    const CGameModeControllerBase* controller = gameModeManager->ActiveGameModeController();
    // Without an active controller freezing is allowed. Where it is not, `freezes` is false and
    // the menus are not even asked.
    const bool isAllowed = !controller || HasAnyFlag(GameModesWithAllowedFreezeRenderer, controller->GameMode());
    const bool freezes = isAllowed && ShouldFreezeRenderer();
    cameraController->postProcessController->SetFreezeRenderer(freezes, isAllowed);
    // A screen on which nothing moves is not drawn again.
    tweens::RestEndless(freezes ? &mainMenu->ButtonsLayout->Object() : nullptr);
}

bool CMenuManagerTramvik::ShouldHideNameTags() {
    return IsBasicMenuShown() || std::ranges::any_of(GetActiveMenus(), &CMenuTramvikBase::ShouldHideNameTags);
}

void CMenuManagerTramvik::UpdateNameTags() {
    diContainer->Resolve<CUiNameTagManagerGlobal>().HideNameTags(ShouldHideNameTags());
}

void CMenuManagerTramvik::InstantiateMenusForLevels(int playerLevel) {
    // The routine runs on this object, so nothing is started while it is inactive in the
    // hierarchy.
    if (Object().IsActiveInHierarchy()) {
        StartRoutine(Preload(playerLevel));
    }
}

Routine CMenuManagerTramvik::Preload(int playerLevel) {
    // The routine sleeps between menus, so it walks a copy that later changes to the list cannot
    // disturb.
    for (const CMenuReference& reference : std::vector(menusTemplates)) {
        // Tested before the wait, so a menu that is not due costs no frame: three due out of ten
        // take three frames, not ten.
        if (const int id = reference.Menu.Facts().id; ShouldPreload(id, playerLevel)) {
            // Waiting first lets everything that the menu needs finish its own initialisation.
            co_await WaitFrame();
            // Called for its effect of building the menu; the result is not needed.
            GetMenu<CMenuBase>(id);
        }
    }
}

bool CMenuManagerTramvik::ShouldPreload(int id, int playerLevel) const {
    // The live event menu follows the event and not the level, so its registered level is not
    // looked at.
    if (SGameMenuId(menuSet, id) == EGlobalMenuId::LiveEvent) {
        return playerDataFacade->LiveEvents->IsEventActive();
    }
    const int level = CMenuRegistration::GetPreloadLevel({menuSet, id});
    // The marker for never is tested by itself, so it is not compared as if it were a level. A
    // menu registered for level 5 is left out at 4 and built at 5 and above.
    return level != CMenuRegistration::NeverPreloadMenu && playerLevel >= level;
}

} // namespace tramvik
