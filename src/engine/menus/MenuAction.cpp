/*
 * Carries out queued requests to open or close a menu. Get takes an action from its pool and Init
 * fills it; Execute then looks the menu up by id, asks whether it agrees, and starts the change.
 * Return clears the action and puts it back, so whoever holds one must not use it afterwards, as
 * it may already serve another request.
 */
#include "engine/menus/MenuAction.h"

#include "engine/logging/Debug.h"
#include "engine/menus/MenuManagerBase.h"

namespace tramvik {

std::string CMenuActionBase::ToString() const {
    return Format("{0}: {1}", "MenuId", MenuId);
}

void CMenuActionBase::Reset() {
    onFail.RemoveAllListeners();
    onComplete.RemoveAllListeners();
    menuManager.Reset();
}

// Adds listeners without clearing old ones, so it relies on the Reset that the pool runs when an
// action is returned.
void CMenuActionBase::Init(CMenuManagerBase& manager, int menuId, const Action<CMenuBase&>& completed,
                           const Action<>& failed) {
    if (failed) {
        onFail.AddListener(failed);
    }
    if (completed) {
        onComplete.AddListener(completed);
    }
    menuManager = manager;
    MenuId = menuId;
}

CMenuBase* CMenuActionBase::FindMenu() const {
    CMenuBase* menu = menuManager->GetMenu<CMenuBase>(MenuId);
    if (!menu) {
        CDebug::LogError(Format("{0} has no menu with id {1}", menuManager->Object().Name(), MenuId));
    }
    return menu;
}

std::shared_ptr<CMenuOpenAction> CMenuOpenAction::Get(CMenuManagerBase& manager, int menuId,
                                                      const Action<CMenuBase&>& completed, const Action<>& failed,
                                                      std::optional<int> strategy) {
    std::shared_ptr<CMenuOpenAction> action = CMenuActionFactory<CMenuOpenAction>::Get();
    action->strategyId = strategy;
    action->Init(manager, menuId, completed, failed);
    return action;
}

std::string CMenuOpenAction::ToString() const {
    return Format("{0}, {1}: {2}", CMenuActionBase::ToString(), "strategyId", strategyId);
}

bool CMenuOpenAction::Execute() {
    const Ref<CMenuBase> menu = FindMenu();
    // An unknown id and a refusal both end in onFail, and the menu is left untouched.
    if (!menu || !menu->CanBeOpened()) {
        onFail.Invoke();
        return false;
    }
    // A listener may end this action and so hand it to another request.
    const std::optional<int> strategy = strategyId;
    // Listeners run before the menu starts to open, so completion means that the request was
    // accepted, not that the menu is open.
    onComplete.Invoke(*menu);
    if (!menu) {
        return false;
    }
    menu->EnableMenu(strategy);
    return true;
}

void CMenuOpenAction::Return() {
    CMenuActionFactory<CMenuOpenAction>::Return(*this);
}

std::shared_ptr<CMenuCloseAction> CMenuCloseAction::Get(CMenuManagerBase& manager, int menuId,
                                                        const Action<CMenuBase&>& completed, const Action<>& failed) {
    std::shared_ptr<CMenuCloseAction> action = CMenuActionFactory<CMenuCloseAction>::Get();
    action->Init(manager, menuId, completed, failed);
    return action;
}

bool CMenuCloseAction::IsValid() const {
    // An open request is valid at any time, but a close request only while the manager reports its
    // menu as active.
    return menuManager->IsMenuActive(MenuId);
}

bool CMenuCloseAction::Execute() {
    const Ref<CMenuBase> menu = FindMenu();
    if (!menu || !menu->CanBeClosed()) {
        onFail.Invoke();
        return false;
    }
    onComplete.Invoke(*menu);
    // The Ref is tested again because a listener may have destroyed the menu.
    if (!menu) {
        return false;
    }
    menu->DisableMenu();
    return true;
}

void CMenuCloseAction::Return() {
    CMenuActionFactory<CMenuCloseAction>::Return(*this);
}

} // namespace tramvik
