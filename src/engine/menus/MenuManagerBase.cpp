#include "engine/menus/MenuManagerBase.h"

#include "engine/logging/Debug.h"
#include "engine/menus/MenuAction.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"

#include <algorithm>
#include <ranges>

namespace tramvik {

namespace {

void LogDuplicateMenu(int id) {
    CDebug::LogError(Format("Two menus have the id {0}; the later ones are not registered", id));
}

bool IsOpenAction(const CMenuActionBase* action) {
    return dynamic_cast<const CMenuOpenAction*>(action) != nullptr;
}

/// A listener that fails must hold up neither the menu nor those that wait for it.
template <class... Args> void Tell(const CEvent<Args...>& event, std::type_identity_t<Args>... args) {
    RunGuarded([&] { event.Invoke(args...); });
}

} // namespace

std::string SQueuedPopup::ToString() const {
    return Format("{0} {1}", Strategy, Popup->Object().Name());
}

int CPopupPriorityComparer::Compare(const SQueuedPopup& x, const SQueuedPopup& y) {
    return x.Popup->Priority() > y.Popup->Priority() ? -1 : 1;
}

void CMenuManagerBase::Init() {
    if (!menuParent) {
        menuParent = Object();
    }
    menuInstantiator = GetInstantiator();
    if (RegisterSceneMenus()) {
        InitMenus();
    }
    InitPopups();
}

bool CMenuManagerBase::RegisterSceneMenus() {
    for (std::size_t i = 0; i < inGameMenus.size(); ++i) {
        const Ref<CMenuBase>& menu = inGameMenus[i];
        if (!menu) {
            CDebug::LogError(Format("Entry {0} of the menu manager's scene menus is empty and is skipped", i));
        } else if (MenuExists(menu->GetMenuId())) {
            LogDuplicateMenu(menu->GetMenuId());
            return false;
        } else {
            menusDb[menu->GetMenuId()] = menu;
        }
    }
    return true;
}

void CMenuManagerBase::InitMenus() {
    for (const CMenuReference& reference : menusTemplates) {
        if (!reference.Menu.Facts().lazy) {
            InstantiateMenu(reference);
        }
    }
    // A menu's `Init` may ask for a lazy one, which then joins the registry already initialised.
    std::vector<Ref<CMenuBase>> registered;
    for (const auto& [id, menu] : menusDb) {
        registered.push_back(menu);
    }
    for (const Ref<CMenuBase>& menu : registered) {
        menu->Init(*this);
    }
}

void CMenuManagerBase::InitPopups() {
    for (std::size_t i = 0; i < popupTemplates.size(); ++i) {
        const CMenuReference& reference = popupTemplates[i];
        if (!reference.Menu) {
            CDebug::LogError(Format("Entry {0} of the menu manager's popups is empty and is skipped", i));
            continue;
        }
        const int id = reference.Menu.Facts().id;
        if (GetPopupMenu(id)) {
            LogDuplicateMenu(id);
            return;
        }
        if (auto* popup = reference.Menu.InstantiateObject(&ParentFor(reference)).Find<CPopupBase>()) {
            popupsDb[id] = popup;
            popup->Init(*this);
        } else {
            CDebug::LogError(Format("Menu {0} is listed as a popup but is none; it cannot be opened", id));
        }
    }
}

CMenuBase* CMenuManagerBase::InstantiateMenu(const CMenuReference& reference) {
    const int id = reference.Menu.Facts().id;
    if (MenuExists(id)) {
        LogDuplicateMenu(id);
        return nullptr;
    }
    if (!menuInstantiator) {
        throw Exception(Format("{0} was asked for menu {1} before its Init", Object().Name(), id));
    }
    CMenuBase& menu = menuInstantiator->Instantiate(reference.Menu, ParentFor(reference));
    if (menu.GetMenuId() != id) {
        CDebug::LogError(Format("{0} has id {1}, but its template says {2}", menu.GetMenuName(), menu.GetMenuId(), id));
    }
    menusDb[id] = menu;
    return &menu;
}

GameObject& CMenuManagerBase::ParentFor(const CMenuReference& reference) const {
    return reference.OverrideParent ? *reference.OverrideParent : *menuParent;
}

std::unique_ptr<IMenuInstantiator> CMenuManagerBase::GetInstantiator() {
    return std::make_unique<CBaseMenuInstantiator>();
}

void CMenuManagerBase::OnDestroy() {
    menusDb.Clear();
    popupsDb.Clear();
    openedMenus.clear();
    ResetProcessingMenus();
    queuedPopups.clear();
    for (CEventBase* event : std::initializer_list<CEventBase*>{
             &OnAllPopupsClosed, &OnFirstPopupsOpen, &OnLastMenuCloseEnd, &OnMenuOpenStartCallback,
             &OnMenuOpenEndCallback, &OnMenuCloseStartCallback, &OnMenuClosedCallback}) {
        event->RemoveAllListeners();
    }
}

CMenuBase* CMenuManagerBase::FindMenu(int id) const {
    const Ref<CMenuBase>* menu = menusDb.Find(id);
    return menu ? menu->Get() : nullptr;
}

CMenuBase* CMenuManagerBase::FindOrCreateMenu(int id) {
    if (CMenuBase* menu = FindMenu(id)) {
        return menu;
    }
    for (const CMenuReference& reference : menusTemplates) {
        if (reference.Menu.Facts().id == id) {
            return &InstantiateMenu(reference)->Init(*this);
        }
    }
    return nullptr;
}

CPopupBase* CMenuManagerBase::GetPopupMenu(SMenuId id) const {
    const Ref<CPopupBase>* popup = popupsDb.Find(id.value);
    return popup ? popup->Get() : nullptr;
}

std::optional<int> CMenuManagerBase::OpeningMenuId() const {
    return IsOpenAction(currentProcessingMenu.get()) ? std::optional(currentProcessingMenu->MenuId) : std::nullopt;
}

bool CMenuManagerBase::IsOpened(int id) const {
    return std::ranges::any_of(openedMenus, [id](const auto& menu) { return menu && menu->GetMenuId() == id; });
}

bool CMenuManagerBase::IsMenuActive(SMenuId id) const {
    return OpeningMenuId() == id.value || IsOpened(id);
}

bool CMenuManagerBase::IsMenuActiveOrInQueue(SMenuId id) const {
    return IsMenuActive(id) ||
           std::ranges::any_of(queuedActions, [id](const ActionPtr& action) { return action->MenuId == id; });
}

int CMenuManagerBase::GetCurrentMenuId() const {
    if (const std::optional<int> opening = OpeningMenuId()) {
        return *opening;
    }
    for (const Ref<CMenuBase>& menu : std::views::reverse(openedMenus)) {
        if (menu) {
            return menu->GetMenuId();
        }
    }
    return SMenuId::None;
}

void CMenuManagerBase::DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail,
                                  bool closeCurrent, std::optional<int> strategy) {
    if (closeCurrent && GetCurrentMenuId() >= 0) {
        QueueClose(GetCurrentMenuId());
    }
    if (IsMenuActive(id)) {
        QueueClose(id);
    }
    const auto opensIt = [id](const ActionPtr& action) { return IsOpenAction(action.get()) && action->MenuId == id; };
    if (OpeningMenuId() != id && std::ranges::any_of(queuedActions, opensIt)) {
        QueueClose(id);
    }
    queuedActions.push_back(CMenuOpenAction::Get(*this, id, onSuccess, onFail, strategy));
    ProcessQueuedActions();
}

void CMenuManagerBase::QueueClose(int id) {
    queuedActions.push_back(CMenuCloseAction::Get(*this, id, {}, {}));
}

void CMenuManagerBase::CloseMenu(SMenuId id, const Action<CMenuBase&>& onComplete, const Action<>& onFail) {
    queuedActions.push_back(CMenuCloseAction::Get(*this, id, onComplete, onFail));
    ProcessQueuedActions();
}

void CMenuManagerBase::CloseCurrentMenu() {
    CloseMenu(GetCurrentMenuId());
}

void CMenuManagerBase::CloseMenuIfActive(SMenuId id) {
    if (IsMenuActive(id)) {
        CloseMenu(id);
    }
}

void CMenuManagerBase::CloseAllMenus() {
    if (const std::optional<int> opening = OpeningMenuId()) {
        CloseMenu(*opening);
    }
    for (const Ref<CMenuBase>& menu : std::vector(openedMenus.rbegin(), openedMenus.rend())) {
        if (menu) {
            CloseMenu(menu->GetMenuId());
        }
    }
}

void CMenuManagerBase::KillAllMenus() {
    const ActionPtr action = std::exchange(currentProcessingMenu, nullptr);
    // First, so that nobody who hears of a closed menu still counts on the next.
    ResetProcessingMenus();
    if (action) {
        if (CMenuBase* menu = FindMenu(action->MenuId)) {
            menu->KillMenu();
        }
        action->Reset();
    }
    for (const Ref<CMenuBase>& menu : std::vector(openedMenus.rbegin(), openedMenus.rend())) {
        if (menu && Contains(openedMenus, menu)) {
            menu->KillMenu();
        }
    }
}

bool CMenuManagerBase::TryEscapeCurrentMenu(const Action<CMenuBase&>& onComplete) {
    if (!currentProcessingMenu && currentProcessingPopup) {
        const Ref<CPopupBase>& popup = currentProcessingPopup->Popup;
        if (popup && popup->CanBeClosedByEscape()) {
            CloseCurrentPopup();
        }
        return false;
    }
    const bool closing = currentProcessingMenu && !OpeningMenuId();
    const CMenuBase* menu = closing ? nullptr : FindMenu(GetCurrentMenuId());
    if (!menu || !menu->CanBeClosedByEscape()) {
        return false;
    }
    CloseMenu(menu->GetMenuId(), onComplete);
    return true;
}

void CMenuManagerBase::ProcessQueuedActions() {
    while (!currentProcessingMenu && !queuedActions.empty()) {
        const ActionPtr action = std::move(queuedActions.front());
        queuedActions.erase(queuedActions.begin());
        if (action->IsValid()) {
            ExecuteAction(action);
        } else {
            action->Return();
        }
    }
}

void CMenuManagerBase::ExecuteAction(const ActionPtr& action) {
    currentProcessingMenu = action;
    const std::uint64_t turn = ++actionsStarted;
    const int menuId = action->MenuId;
    bool started = false;
    RunGuarded([&] { started = action->Execute(); });
    if (started || turn != actionsStarted || !ReleaseCurrentAction()) {
        return;
    }
    // A hook that threw has left its menu halfway, where it would cover the screen with its buttons locked.
    CMenuBase* menu = FindMenu(menuId);
    if (menu && menu->MenuState() != EMenuState::Closed && menu->MenuState() != EMenuState::Opened) {
        RunGuarded([menu] { menu->KillMenu(); });
    }
}

bool CMenuManagerBase::ReleaseCurrentAction() {
    const ActionPtr action = std::exchange(currentProcessingMenu, nullptr);
    if (action) {
        action->Return();
    }
    return action != nullptr;
}

void CMenuManagerBase::ResetProcessingMenus() {
    for (const ActionPtr& action : std::exchange(queuedActions, {})) {
        action->Return();
    }
    ReleaseCurrentAction();
}

void CMenuManagerBase::OnMenuOpenStart(CMenuBase& menu) {
    Tell(OnMenuOpenStartCallback, menu);
}

void CMenuManagerBase::OnMenuOpenEnd(CMenuBase& menu) {
    openedMenus.emplace_back(menu);
    const bool endedAction = ReleaseCurrentAction();
    Tell(OnMenuOpenEndCallback, menu);
    if (endedAction) {
        ProcessQueuedActions();
    }
}

void CMenuManagerBase::OnMenuCloseStart(CMenuBase& menu) {
    Tell(OnMenuCloseStartCallback, menu);
}

void CMenuManagerBase::OnMenuClosed(CMenuBase& menu) {
    std::erase_if(openedMenus, [&menu](const Ref<CMenuBase>& opened) { return !opened || opened == &menu; });
    if (ReleaseCurrentAction()) {
        ProcessQueuedActions();
    }
    if (!IsActive()) {
        Tell(OnLastMenuCloseEnd);
    }
    for (const Ref<CMenuBase>& other : std::vector(openedMenus.rbegin(), openedMenus.rend())) {
        if (other) {
            RunGuarded([&] { other->OnOtherMenuClosed(menu); });
        }
    }
    Tell(OnMenuClosedCallback, menu);
}

void CMenuManagerBase::OpenPopup(SMenuId popupId, std::optional<int> strategy) {
    CPopupBase* popup = GetPopupMenu(popupId);
    if (!popup) {
        CDebug::LogError(Format("There is no popup {0} to open", popupId.value));
        return;
    }
    queuedPopups.push_back({strategy, popup});
    ProcessQueuedPopups();
}

bool CMenuManagerBase::CloseCurrentPopup() {
    if (!currentProcessingPopup) {
        return false;
    }
    if (CPopupBase* popup = currentProcessingPopup->Popup.Get(); popup && popup->IsActive()) {
        popup->DisableMenu();
    }
    return true;
}

void CMenuManagerBase::OnPopupClose(CPopupBase&) {
    currentProcessingPopup.reset();
    ProcessQueuedPopups();
}

void CMenuManagerBase::ProcessQueuedPopups() {
    const auto comesFirst = [](const SQueuedPopup& x, const SQueuedPopup& y) {
        return CPopupPriorityComparer::Compare(x, y) < 0;
    };
    std::erase_if(queuedPopups, [](const SQueuedPopup& queued) { return !queued.Popup; });
    while (!queuedPopups.empty()) {
        if (!currentProcessingPopup && queuedPopups.size() == 1) {
            OnFirstPopupsOpen.Invoke();
        }
        if (currentProcessingPopup || queuedPopups.empty()) {
            return;
        }
        const auto place = std::ranges::min_element(queuedPopups, comesFirst);
        const SQueuedPopup next = *place;
        queuedPopups.erase(place);
        if (next.Popup->CanBeOpened()) {
            currentProcessingPopup = next;
            next.Popup->EnableMenu(next.Strategy);
            return;
        }
    }
    OnAllPopupsClosed.Invoke();
}

void CMenuManagerBase::DebugLog(std::string_view text) {
    Log::Info(text);
}

} // namespace tramvik
