#pragma once

#include "engine/events/Event.h"
#include "platform/base/Ref.h"

#include <deque>
#include <memory>
#include <optional>
#include <string>

namespace tramvik {

class CMenuBase;
class CMenuManagerBase;

/// A request that waits in a menu manager's queue.
class CMenuActionBase : public std::enable_shared_from_this<CMenuActionBase> {
public:
    virtual ~CMenuActionBase() = default;

    virtual std::string ToString() const;
    virtual void Reset();
    virtual bool IsValid() const = 0;
    /// False when the menu refused, and so will never report the end of a transition.
    virtual bool Execute() = 0;
    /// Gives the action back to its pool.
    virtual void Return() = 0;

    int MenuId = 0;

protected:
    void Init(CMenuManagerBase& manager, int menuId, const Action<CMenuBase&>& completed, const Action<>& failed);
    /// Null, with an error logged, for an id that has no menu.
    CMenuBase* FindMenu() const;

    CEvent<> onFail;
    CEvent<CMenuBase&> onComplete;
    Ref<CMenuManagerBase> menuManager;
};

class CMenuOpenAction final : public CMenuActionBase {
public:
    static std::shared_ptr<CMenuOpenAction> Get(CMenuManagerBase& manager, int menuId,
                                                const Action<CMenuBase&>& completed, const Action<>& failed,
                                                std::optional<int> strategy);

    std::string ToString() const override;
    bool IsValid() const override { return true; }
    bool Execute() override;
    void Return() override;

private:
    std::optional<int> strategyId;
};

class CMenuCloseAction final : public CMenuActionBase {
public:
    static std::shared_ptr<CMenuCloseAction> Get(CMenuManagerBase& manager, int menuId,
                                                 const Action<CMenuBase&>& completed, const Action<>& failed);

    bool IsValid() const override;
    bool Execute() override;
    void Return() override;
};

/// Keeps the idle actions of one class, oldest first.
template <class T> class CMenuActionFactory {
public:
    static std::shared_ptr<T> Get() {
        if (unusedActions.empty()) {
            return std::make_shared<T>();
        }
        std::shared_ptr<T> action = std::move(unusedActions.front());
        unusedActions.pop_front();
        return action;
    }

    static void Return(T& action) {
        action.Reset();
        unusedActions.push_back(std::static_pointer_cast<T>(action.shared_from_this()));
    }

private:
    static inline std::deque<std::shared_ptr<T>> unusedActions;
};

} // namespace tramvik
