#pragma once

#include "core/modes/GameMode.h"
#include "engine/menus/MenuManagerBase.h"
#include "platform/di/Lifecycles.h"
#include "protocol/values/CurrencyAmount.h"
#include "ui/input/EscapeController.h"
#include "ui/managers/GameMenuId.h"

namespace tramvik {

class CUiToastManager;
class CGameModeManager;
class CMainMenu;
class CMenuManagerGlobal;
class CMenuStartupQueue;
class CMenuTramvikBase;
class CPlayerDataManagerFacade;
class Container;
class CCameraController;

/// The base of the game's menu managers: it takes its menus from `CMenuRegistration`, injects and preloads them,
/// answers the back key, moves the underlay, and freezes the scene behind the menus that ask for it.
class CMenuManagerTramvik : public CMenuManagerBase,
                            public InjectedBase<CMenuManagerTramvik>,
                            public Initializable,
                            public Disposable,
                            public CEscapeController::IEscapeHandler {
public:
    void Construct(CCameraController& camera, CGameModeManager& modes, Container& container,
                   CMenuStartupQueue& startupQueue, CMenuManagerGlobal& globalMenus, CPlayerDataManagerFacade& facade,
                   CEscapeController& escape, CMainMenu& menu);
    void Initialize() override;
    void Dispose() override;
    void Init() override;

    virtual EGameMode GetParentGameMode() const = 0;
    virtual bool IsAnyFullscreenMenuOpened() const { return IsActive(); }
    bool ProcessEscape() override;

    EMenuSet MenuSet() const { return menuSet; }
    /// False for an id that no menu is registered with; opening it fails, with a word of apology.
    bool HasMenu(SMenuId id) const;

    // These four count the global menus too. The world's materials list is no obstacle to the first two.
    bool IsAnyMenuOpened();
    bool IsPointerInteractionBlocked();
    /// Open, opening or queued to open. Good until the next call.
    const std::vector<CMenuTramvikBase*>& GetActiveMenus();
    const std::vector<CMenuTramvikBase*>& GetClosingMenus();

    bool ShouldHideNameTags();
    void CloseAllMenusExcept(SMenuId keptId);
    /// Whether the player has that much. If not, it says what is missing and offers to exchange or buy it.
    [[nodiscard]] bool EnsureCanPay(SCurrency price);
    void UpdateFreezeRendererExternal() { UpdateFreezeRenderer(); }

    void OnMenuCloseStart(CMenuBase& menu) override;
    void OnMenuClosed(CMenuBase& menu) override;

protected:
    enum class ECurrent { Keep, Close };

    explicit CMenuManagerTramvik(EMenuSet set) : menuSet(set) {}
    /// Makes `root` the canvas that the menus stand on.
    static void BuildCanvas(GameObject& root, int order);

    /// What the typed operations come down to: `fill` runs just before the menu starts to open.
    template <class T = CMenuBase> void Open(SMenuId id, ECurrent current, std::type_identity_t<Action<T&>> fill = {}) {
        OpenMenu<T>(id, std::move(fill), {}, current == ECurrent::Close);
    }
    /// A negative index leaves the choice to the menu.
    void OpenOnTab(SMenuId id, ECurrent current, int tabIndex);
    void OpenCurrencyShortage(ECurrency currency, int totalRequiredAmount);

    void DoOpenMenu(int id, const Action<CMenuBase&>& onSuccess, const Action<>& onFail, bool closeCurrent,
                    std::optional<int> strategy) override;
    std::unique_ptr<IMenuInstantiator> GetInstantiator() override;
    /// The manager whose menus count as this one's own; null for none.
    virtual CMenuManagerTramvik* GetOtherMenuManager() const;
    virtual bool ShouldFreezeRenderer();

    Ref<CMenuManagerGlobal> menuManagerGlobal;
    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<CEscapeController> escapeController;
    Ref<CMainMenu> mainMenu;

private:
    void OnGameModeChanged(EGameMode mode);
    void OnAnyMenuStateChanged();
    void OnOtherManagerMenuClosed(CMenuBase& menu);
    bool ShouldUpdateRenderer() const;
    void UpdateFreezeRenderer();
    void UpdateNameTags();
    void InstantiateMenusForLevels(int playerLevel);
    Routine Preload(int playerLevel);
    bool ShouldPreload(int id, int playerLevel) const;

    EMenuSet menuSet;
    Ref<CCameraController> cameraController;
    Ref<Container> diContainer;
    Ref<CUiToastManager> toastManager;
    Ref<CMenuStartupQueue> menuStartupQueue;
    std::vector<CMenuTramvikBase*> activeMenus;
    std::vector<CMenuTramvikBase*> closingMenus;
};

} // namespace tramvik
