#pragma once

#include "engine/events/Event.h"
#include "engine/menus/MenuPart.h"
#include "engine/menus/MenuStrategyBase.h"
#include "platform/base/Enum.h"
#include "platform/base/OrderedSet.h"
#include "platform/canvas/UiComponent.h"

#include <memory>
#include <optional>

namespace tramvik {

class Button;
class CMenuManagerBase;

TRAMVIK_ENUM(EMenuState, int, Closed = 0, Opened = 1, Opening = 2, Closing = 3)

/// A screen: its state, its transitions and its parts. Its buttons are locked while a transition runs.
class CMenuBase : public UiComponent {
public:
    virtual int GetMenuId() const = 0;
    virtual std::string GetMenuName() const;
    virtual bool CanBeOpened() const { return true; }
    virtual bool CanBeClosed() const { return IsActive(); }
    virtual bool CanBeClosedByEscape() const { return true; }

    EMenuState MenuState() const { return menuState; }
    bool IsActive() const { return menuState == EMenuState::Opened || menuState == EMenuState::Opening; }
    /// What the transitions scale.
    RectTransform& RootTransform() const;
    /// Whether its template has the manager build it on first use.
    bool LazyInitialization() const;

    /// Registers the parts and the buttons that are under the menu by now, and hides it.
    virtual CMenuBase& Init(CMenuManagerBase& menuManager);
    /// Ends the menu at once, with its close hooks but no transition.
    void KillMenu();
    /// Runs the action at once in an open menu, and otherwise when it has next opened.
    void WhenOpen(Action<> action);

    // For the manager, which runs one transition at a time.
    /// Without an index, the transition is picked at random.
    virtual void EnableMenu(std::optional<int> strategyId);
    void DisableMenu();
    virtual void OnOtherMenuClosed(CMenuBase& /*closedMenu*/) {}

    // For what is put under the menu after `Init`.
    virtual void AddMenuPart(IMenuPart& part);
    virtual void RemoveMenuPart(IMenuPart& part);
    void AddMenuParts(const std::vector<IMenuPart*>& parts);
    void RemoveMenuParts(const std::vector<IMenuPart*>& parts);
    virtual void AddButtons(const std::vector<Button*>& newButtons);

    /// Gives the menu its own copy of a transition, before `Init`: `AddStrategy(CMenuStrategyScaleBlend())`.
    template <class Strategy> Strategy& AddStrategy(Strategy strategy) {
        return static_cast<Strategy&>(*strategies.emplace_back(std::make_unique<Strategy>(std::move(strategy))));
    }
    /// The first thing that a transition misses; empty when there is none.
    std::string GetValidMessage() const;

    /// Hide by deactivating the object, instead of switching its canvas off.
    bool useSetActive = false;
    bool setLastSibling = true;
    bool streachToFullscreen = true;
    Ref<RectTransform> overrideRootTransform;

    CEvent<CMenuBase&> OnMenuOpenStart;
    CEvent<CMenuBase&> OnMenuOpenEnd;
    CEvent<CMenuBase&> OnMenuCloseStart;
    CEvent<CMenuBase&> OnMenuCloseEnd;

protected:
    // A menu that overrides one of these calls its base's.
    virtual void MenuOpenStart();
    virtual void MenuOpenEnd();
    virtual void MenuCloseStart();
    virtual void MenuCloseEnd();
    void Awake() override;
    void OnEnable() override;
    void OnDestroy() override;

    void QueuCloseThisMenu();
    void SetMenuActive(bool state);

    Ref<CMenuManagerBase> manager;
    EMenuState menuState = EMenuState::Closed;

private:
    void BaseInit();
    void SetCanvasActive(bool state);
    void LockButtons();
    void UnlockButtons();
    /// A copy, so that the hooks may add and remove parts.
    std::vector<Ref<IMenuPart>> LivingParts();

    void StartTransition(Routine transition);
    Routine Opening(CMenuStrategyBase* strategy);
    Routine Closing(CMenuStrategyBase* strategy);
    void FinishOpening();
    void FinishClosing();
    /// Whether an end hook that threw has left the manager waiting for its report.
    bool HoldsUpQueue(EMenuState reached) const;

    std::vector<Action<>> whenOpenActions;
    std::vector<std::unique_ptr<CMenuStrategyBase>> strategies;
    CMenuStrategyBase* currentStrategy = nullptr;
    RoutineHandle currentRoutine;
    OrderedSet<Ref<IMenuPart>> menuParts;
    OrderedSet<Ref<Button>> buttons;
    bool isInTransition = false;
    bool baseInited = false;
};

/// A menu that is shown through the manager's pop-up queue. Once it has closed, call the manager's `OnPopupClose`.
class CPopupBase : public CMenuBase {
public:
    /// The highest is shown first.
    int Priority() const { return priority; }

protected:
    int priority = 0;
};

} // namespace tramvik
