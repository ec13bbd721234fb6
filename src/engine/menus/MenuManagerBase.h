#pragma once

#include "engine/menus/MenuId.h"
#include "engine/menus/MenuInstantiator.h"
#include "platform/base/OrderedMap.h"

namespace tramvik {

class CMenuActionBase;

/// A menu that a manager can build. The template's facts give its id, and whether it waits for its first use.
struct CMenuReference {
    Template<CMenuBase> Menu;
    Ref<GameObject> OverrideParent{};
};

struct SQueuedPopup {
    std::string ToString() const;

    std::optional<int> Strategy;
    Ref<CPopupBase> Popup;
};

/// Negative when the first pop-up has the higher priority; never 0.
struct CPopupPriorityComparer {
    static int Compare(const SQueuedPopup& x, const SQueuedPopup& y);
};

/// Owns the menus of one part of the game and opens and closes them strictly one at a time. Pop-ups have a queue of
/// their own, by priority.
class CMenuManagerBase : public Component {
public:
    using ActionPtr = std::shared_ptr<CMenuActionBase>;

    virtual void Init();

    /// Queues the opening; a menu that is open, or on its way to it, is closed first. `onSuccess` fills the menu
    /// before its transition starts, and `onFail` runs instead if the menu refuses.
    template <class T = CMenuBase>
    void OpenMenu(SMenuId id, std::type_identity_t<Action<T&>> onSuccess = {}, const Action<>& onFail = {},
                  bool closeCurrent = false, std::optional<int> strategy = {}) {
        const auto fill = [onSuccess](CMenuBase& menu) { onSuccess(dynamic_cast<T&>(menu)); };
        DoOpenMenu(id, onSuccess ? Action<CMenuBase&>(Unowned(fill)) : nullptr, onFail, closeCurrent, strategy);
    }
    /// A close of a menu that is not open by its turn is dropped, with neither callback.
    virtual void CloseMenu(SMenuId id, const Action<CMenuBase&>& onComplete = {}, const Action<>& onFail = {});
    void CloseCurrentMenu();
    void CloseMenuIfActive(SMenuId id);
    virtual void CloseAllMenus();
    /// Ends every menu and request at once.
    void KillAllMenus();
    /// True when it queued a close. A pop-up that is showing takes the key instead, and closes if it allows that.
    bool TryEscapeCurrentMenu(const Action<CMenuBase&>& onComplete = {});

    virtual void OpenPopup(SMenuId popupId, std::optional<int> strategy = {});
    /// False when there is none. The pop-up stays current until `OnPopupClose`.
    bool CloseCurrentPopup();
    /// Lets the next pop-up follow.
    void OnPopupClose(CPopupBase& popup);

    /// Builds a lazy menu on first use. Null for an unknown id or another class.
    template <class T> T* GetMenu(SMenuId id) { return dynamic_cast<T*>(FindOrCreateMenu(id)); }
    template <class T> T* GetExistingMenu(SMenuId id) const { return dynamic_cast<T*>(FindMenu(id)); }
    CPopupBase* GetPopupMenu(SMenuId id) const;
    bool MenuExists(SMenuId id) const { return FindMenu(id) != nullptr; }
    /// Open, or being opened.
    bool IsMenuActive(SMenuId id) const;
    bool IsMenuActiveOrInQueue(SMenuId id) const;
    bool IsActive() const { return !openedMenus.empty() || currentProcessingMenu; }
    bool IsPopupActive() const { return !queuedPopups.empty() || currentProcessingPopup; }

    /// In the order in which their openings ended; the last is on top.
    const std::vector<Ref<CMenuBase>>& OpenedMenus() const { return openedMenus; }
    const std::vector<ActionPtr>& QueuedActions() const { return queuedActions; }
    const CMenuActionBase* CurrentProcessingMenu() const { return currentProcessingMenu.get(); }
    const std::vector<SQueuedPopup>& QueuedPopups() const { return queuedPopups; }
    const std::optional<SQueuedPopup>& CurrentProcessingPopup() const { return currentProcessingPopup; }

    // The menus report here. An end, from whichever menu, ends the current action.
    virtual void OnMenuOpenStart(CMenuBase& menu);
    virtual void OnMenuOpenEnd(CMenuBase& menu);
    virtual void OnMenuCloseStart(CMenuBase& menu);
    virtual void OnMenuClosed(CMenuBase& menu);

    static void DebugLog(std::string_view text);

    // Filled in before `Init`.
    /// Menus that already stand in the scene.
    std::vector<Ref<CMenuBase>> inGameMenus;
    std::vector<CMenuReference> menusTemplates;
    std::vector<CMenuReference> popupTemplates;
    /// The manager's own object unless set.
    Ref<GameObject> menuParent;

    CEvent<> OnAllPopupsClosed;
    CEvent<> OnFirstPopupsOpen;
    CEvent<> OnLastMenuCloseEnd;
    CEvent<CMenuBase&> OnMenuOpenStartCallback;
    CEvent<CMenuBase&> OnMenuOpenEndCallback;
    CEvent<CMenuBase&> OnMenuCloseStartCallback;
    CEvent<CMenuBase&> OnMenuClosedCallback;

protected:
    CMenuManagerBase() = default;

    /// What `OpenMenu<T>` comes down to: override this.
    virtual void DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail, bool closeCurrent,
                            std::optional<int> strategy);
    virtual std::unique_ptr<IMenuInstantiator> GetInstantiator();
    void OnDestroy() override;

    /// The menu being opened, else the top one, else `SMenuId::None`.
    int GetCurrentMenuId() const;

private:
    bool RegisterSceneMenus();
    void InitMenus();
    void InitPopups();
    CMenuBase* InstantiateMenu(const CMenuReference& reference);
    GameObject& ParentFor(const CMenuReference& reference) const;
    CMenuBase* FindMenu(int id) const;
    CMenuBase* FindOrCreateMenu(int id);

    std::optional<int> OpeningMenuId() const;
    bool IsOpened(int id) const;
    void QueueClose(int id);
    void ProcessQueuedActions();
    void ExecuteAction(const ActionPtr& action);
    /// False when no action was current.
    bool ReleaseCurrentAction();
    void ResetProcessingMenus();
    void ProcessQueuedPopups();

    std::vector<Ref<CMenuBase>> openedMenus;
    std::vector<ActionPtr> queuedActions;
    ActionPtr currentProcessingMenu;
    /// Tells one turn of a pooled action from the next.
    std::uint64_t actionsStarted = 0;
    std::vector<SQueuedPopup> queuedPopups;
    std::optional<SQueuedPopup> currentProcessingPopup;
    OrderedMap<int, Ref<CMenuBase>> menusDb;
    OrderedMap<int, Ref<CPopupBase>> popupsDb;
    std::unique_ptr<IMenuInstantiator> menuInstantiator;
};

} // namespace tramvik
