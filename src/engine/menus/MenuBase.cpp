/*
 * Runs a menu through closed, opening, opened and closing, and tells its parts, its manager and
 * its listeners at each step. EnableMenu and DisableMenu run the start hooks, then let a strategy
 * animate in a routine, or finish at once when there is none. The Finish methods settle the state
 * before the end hooks run, because a hook may start the next transition. Init must come before
 * opening, since the hooks call the manager. Buttons stay locked from a start hook until the
 * matching end hook.
 */
#include "engine/menus/MenuBase.h"

#include "engine/menus/MenuAction.h"
#include "engine/menus/MenuManagerBase.h"
#include "engine/menus/StockMenuParts.h"
#include "platform/base/Lists.h"
#include "platform/base/Log.h"
#include "platform/base/Random.h"
#include "platform/base/Strings.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"

#include <ranges>

namespace tramvik {

namespace {

// Parts without the interface are skipped, as is a null part, which a Ref yields once an earlier
// hook has destroyed it. The guard keeps one failing part from silencing the rest.
template <class Interface> void TellPart(IMenuPart* part, void (Interface::*hook)()) {
    if (auto* listener = dynamic_cast<Interface*>(part)) {
        RunGuarded([&] { (listener->*hook)(); });
    }
}

// Touches only parts that opt in through IMenuPartAutoEnable and are components as well.
void AutoEnablePart(IMenuPart* part, bool enabled) {
    if (auto* component = dynamic_cast<Component*>(dynamic_cast<IMenuPartAutoEnable*>(part))) {
        component->SetEnabled(enabled);
    }
}

// The returned list is separate from the set, so hooks may add or remove members while a caller
// loops over it.
template <class T> std::vector<Ref<T>> DropDestroyed(OrderedSet<Ref<T>>& members) {
    std::vector<Ref<T>> living;
    for (const Ref<T>& member : members.ToVector()) {
        if (member) {
            living.push_back(member);
        } else {
            members.Remove(member);
        }
    }
    return living;
}

} // namespace

std::string CMenuBase::GetMenuName() const {
    return Replace(Object().Name(), "(Clone)", "");
}

RectTransform& CMenuBase::RootTransform() const {
    return overrideRootTransform ? *overrideRootTransform : GetRectTransform();
}

bool CMenuBase::LazyInitialization() const {
    const AnyTemplate source = AnyTemplate::Of(Object());
    return source && source.Facts().lazy;
}

CMenuBase& CMenuBase::Init(CMenuManagerBase& menuManager) {
    if (streachToFullscreen) {
        RectTransform& rect = GetRectTransform();
        rect.SetPivot(anchor::Center);
        rect.Stretch().SetLocalScale(1);
    }
    manager = menuManager;
    // A repeated Init refreshes the layout and the manager but does not collect the parts a second
    // time.
    if (!baseInited) {
        BaseInit();
    }
    return *this;
}

void CMenuBase::BaseInit() {
    AddMenuParts(Object().FindAllInChildren<IMenuPart>(Inactive::Include));
    AddButtons(Object().FindAllInChildren<Button>(Inactive::Include));
    for (const auto& strategy : strategies) {
        strategy->Validate(*this);
    }
    menuState = EMenuState::Closed;
    SetMenuActive(false);
    baseInited = true;
}

// Returns the first complaint of a strategy; an empty text means that none has one.
std::string CMenuBase::GetValidMessage() const {
    for (const auto& strategy : strategies) {
        if (std::string message = strategy->IsValid(*this); !message.empty()) {
            return message;
        }
    }
    return {};
}

void CMenuBase::Awake() {
    // An initialised menu is left alone, because hiding it here could undo an EnableMenu.
    if (!baseInited) {
        SetMenuActive(false);
    }
}

void CMenuBase::OnEnable() {
    // Deactivating a scene ends its routines, so a transition that was under way begins again.
    if (isInTransition && !currentRoutine) {
        StartTransition(menuState == EMenuState::Opening ? Opening(currentStrategy) : Closing(currentStrategy));
    }
}

void CMenuBase::OnDestroy() {
    for (CEvent<CMenuBase&>* event : {&OnMenuOpenStart, &OnMenuOpenEnd, &OnMenuCloseStart, &OnMenuCloseEnd}) {
        event->RemoveAllListeners();
    }
}

void CMenuBase::EnableMenu(std::optional<int> strategyId) {
    menuState = EMenuState::Opening;
    // Cleared before the activation below, so that OnEnable does not restart an earlier transition
    // with its old strategy.
    isInTransition = false;
    if (setLastSibling) {
        Object().SetAsLastSibling();
    }
    SetMenuActive(true);
    MenuOpenStart();
    manager->OnMenuOpenStart(*this);
    // A hook or the manager may already have closed the menu, in which case opening must not go
    // on.
    if (menuState != EMenuState::Opening) {
        return;
    }
    if (strategies.empty()) {
        FinishOpening();
        return;
    }
    // Without a given id the choice is random: three strategies give an index from 0 to 2. A given
    // id outside the list makes at() throw.
    const int index = strategyId ? *strategyId : SharedRandom::Range(0, CountOf(strategies));
    currentStrategy = strategies.at(static_cast<std::size_t>(index)).get();
    StartTransition(Opening(currentStrategy));
}

void CMenuBase::DisableMenu() {
    menuState = EMenuState::Closing;
    MenuCloseStart();
    if (menuState != EMenuState::Closing) {
        return;
    }
    // In a scene that is put away there is nothing to animate, and no routine can run.
    if (currentStrategy && Object().IsActiveInHierarchy()) {
        StartTransition(Closing(currentStrategy));
    } else {
        FinishClosing();
    }
}

// Closes without animation. The start hooks run only for an active menu, but the end hooks run in
// either case.
void CMenuBase::KillMenu() {
    StopRoutine(currentRoutine);
    if (IsActive()) {
        MenuCloseStart();
    }
    FinishClosing();
}

void CMenuBase::WhenOpen(Action<> action) {
    if (menuState == EMenuState::Opened) {
        action();
    } else {
        // Waiting actions are not dropped when the menu closes; they stay until an opening
        // finishes.
        whenOpenActions.push_back(std::move(action));
    }
}

void CMenuBase::QueuCloseThisMenu() {
    manager->CloseMenu(GetMenuId());
}

void CMenuBase::StartTransition(Routine transition) {
    StopRoutine(currentRoutine);
    isInTransition = true;
    // One that ends in its first step may already have started the next, whose handle must stay.
    if (const RoutineHandle started = StartRoutine(std::move(transition))) {
        currentRoutine = started;
    }
}

Routine CMenuBase::Opening(CMenuStrategyBase* strategy) {
    strategy->OnStartOpening(*this);
    // Tested before the first update, so a strategy that is open already finishes without waiting
    // a frame.
    while (!strategy->IsOpened()) {
        strategy->OnUpdateOpening(*this);
        co_await WaitFrame();
    }
    strategy->OnStopOpening(*this);
    FinishOpening();
}

Routine CMenuBase::Closing(CMenuStrategyBase* strategy) {
    strategy->OnStartClosing(*this);
    while (!strategy->IsClosed()) {
        strategy->OnUpdateClosing(*this);
        co_await WaitFrame();
    }
    strategy->OnStopClosing(*this);
    FinishClosing();
}

void CMenuBase::FinishOpening() {
    // The handle is dropped before the hooks run; otherwise a hook that starts a new transition
    // would stop the very routine it is called from.
    currentRoutine = {};
    isInTransition = false;
    menuState = EMenuState::Opened;
    // If the end hook fails while the queue still waits for this menu, the base version runs, so
    // that the manager hears of the end. The qualified call bypasses an override.
    if (!RunGuarded([this] { MenuOpenEnd(); }) && HoldsUpQueue(EMenuState::Opened)) {
        CMenuBase::MenuOpenEnd();
    }
    // The list is emptied before it is run, so each action runs once.
    for (const Action<>& action : std::exchange(whenOpenActions, {})) {
        RunGuarded(action);
    }
}

void CMenuBase::FinishClosing() {
    currentRoutine = {};
    isInTransition = false;
    menuState = EMenuState::Closed;
    if (!RunGuarded([this] { MenuCloseEnd(); }) && HoldsUpQueue(EMenuState::Closed)) {
        CMenuBase::MenuCloseEnd();
    }
}

// False once the menu has moved on to another state, or the manager is processing another menu's
// action, so the fallback does not report an end that no longer applies.
bool CMenuBase::HoldsUpQueue(EMenuState reached) const {
    const CMenuActionBase* action = manager ? manager->CurrentProcessingMenu() : nullptr;
    return menuState == reached && action && action->MenuId == GetMenuId();
}

void CMenuBase::MenuOpenStart() {
    const std::vector<Ref<IMenuPart>> parts = LivingParts();
    // Opening starts with the part added last; the other hooks go in the order of the list. Each
    // part is told before its component is enabled.
    for (const Ref<IMenuPart>& part : std::views::reverse(parts)) {
        TellPart(part.Get(), &IMenuPartOpenStart::OnMenuOpenStart);
        AutoEnablePart(part.Get(), true);
    }
    LockButtons();
    OnMenuOpenStart.Invoke(*this);
}

void CMenuBase::MenuOpenEnd() {
    for (const Ref<IMenuPart>& part : LivingParts()) {
        TellPart(part.Get(), &IMenuPartOpenEnd::OnMenuOpenEnd);
    }
    UnlockButtons();
    manager->OnMenuOpenEnd(*this);
    OnMenuOpenEnd.Invoke(*this);
}

void CMenuBase::MenuCloseStart() {
    for (const Ref<IMenuPart>& part : LivingParts()) {
        TellPart(part.Get(), &IMenuPartCloseStart::OnMenuCloseStart);
    }
    LockButtons();
    manager->OnMenuCloseStart(*this);
    OnMenuCloseStart.Invoke(*this);
}

void CMenuBase::MenuCloseEnd() {
    // The menu is hidden first, so parts clean up out of sight.
    SetMenuActive(false);
    for (const Ref<IMenuPart>& part : LivingParts()) {
        TellPart(part.Get(), &IMenuPartCloseEnd::OnMenuCloseEnd);
        AutoEnablePart(part.Get(), false);
    }
    UnlockButtons();
    manager->OnMenuClosed(*this);
    OnMenuCloseEnd.Invoke(*this);
}

void CMenuBase::AddMenuPart(IMenuPart& part) {
    // Adding a part twice has no effect, so it is initialised once.
    if (!menuParts.Add(part)) {
        return;
    }
    if (auto* initialised = dynamic_cast<IMenuPartInit*>(&part)) {
        initialised->InitMenuPart();
        // A part that joins an active menu has missed the opening, so both open hooks are made up
        // for here.
        if (IsActive()) {
            TellPart(&part, &IMenuPartOpenStart::OnMenuOpenStart);
            TellPart(&part, &IMenuPartOpenEnd::OnMenuOpenEnd);
        }
    }
    AutoEnablePart(&part, IsActive());
}

void CMenuBase::RemoveMenuPart(IMenuPart& part) {
    if (!menuParts.Remove(part)) {
        return;
    }
    if (IsActive()) {
        TellPart(&part, &IMenuPartCloseStart::OnMenuCloseStart);
        TellPart(&part, &IMenuPartCloseEnd::OnMenuCloseEnd);
    }
    AutoEnablePart(&part, false);
}

void CMenuBase::AddMenuParts(const std::vector<IMenuPart*>& parts) {
    for (IMenuPart* part : parts) {
        AddMenuPart(*part);
    }
}

void CMenuBase::RemoveMenuParts(const std::vector<IMenuPart*>& parts) {
    for (IMenuPart* part : parts) {
        RemoveMenuPart(*part);
    }
}

void CMenuBase::AddButtons(const std::vector<Button*>& newButtons) {
    for (Button* button : newButtons) {
        // Buttons that carry this component are never tracked, so transitions neither lock nor
        // unlock them.
        if (!button->Object().Find<CUiSubmenuSkipAutoInteractableButtonBehaviour>()) {
            buttons.Add(button);
        }
    }
}

std::vector<Ref<IMenuPart>> CMenuBase::LivingParts() {
    return DropDestroyed(menuParts);
}

void CMenuBase::LockButtons() {
    for (const Ref<Button>& button : DropDestroyed(buttons)) {
        button->Lock();
    }
}

// Makes every tracked button interactable, whatever its state was before the lock.
void CMenuBase::UnlockButtons() {
    for (const Ref<Button>& button : DropDestroyed(buttons)) {
        button->SetInteractable(true);
    }
}

void CMenuBase::SetMenuActive(bool state) {
    AutoEnablePart(dynamic_cast<IMenuPart*>(this), state);
    if (useSetActive) {
        Object().SetActive(state);
    } else {
        SetCanvasActive(state);
    }
}

void CMenuBase::SetCanvasActive(bool state) {
    const UiSlots& slots = GetRectTransform().slots;
    if (slots.raycaster) {
        slots.raycaster->SetEnabled(state);
    }
    // A canvas takes precedence over a group, and a menu with neither is given a canvas. Only a
    // group without a canvas is hidden through its alpha, where it must also stop blocking
    // raycasts.
    if (slots.canvas || !slots.group) {
        Object().GetOrAdd<Canvas>().SetEnabled(state);
    } else {
        slots.group->SetAlpha(state ? 1 : 0);
        slots.group->SetBlocksRaycasts(state);
    }
}

} // namespace tramvik
