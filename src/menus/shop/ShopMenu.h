#pragma once

#include "protocol/ids/Currency.h"
#include "protocol/ids/Dispatcher.h"
#include "ui/input/InputLock.h"
#include "ui/managers/MenuTabIds.h"
#include "ui/tabs/TabMenuBase.h"

namespace tramvik {

class CContinuousTabMenuLayout;
class CCurrencyShopItem;
class CDispatcherShopItemBase;
class CGameModeManager;
class CPlayerDataManagerFacade;
class CShopMenuItemBase;
class CShopMenuVehicleBox;
class CShopTabButton;
class Label;

/// The shop: one strip of tiles, whose tabs follow the scroll.
class CShopMenu final : public CMenuTramvikBase, public ITabMenu, public IUnderlayMenu {
public:
    static CShopMenu& Build(GameObject& root);

    void Construct(CGameModeManager& modes, CPlayerDataManagerFacade& managers);
    CMenuBase& Init(CMenuManagerBase& owner) override;
    bool CanBeClosedByEscape() const override;
    void AddEscapeBlocker(const CInputLock& lock) { escapeBlockers.Add(lock); }
    void RemoveEscapeBlocker(const CInputLock& lock) { escapeBlockers.Remove(lock); }

    CContinuousTabMenuLayout& Layout() const { return *layout; }
    CShopMenuVehicleBox& VehicleBox() const { return *vehicleBox; }

    // Each of these acts at once on an open shop, and otherwise when it has opened.
    void SwitchTab(int index) override;
    void PulseDispatchers(std::vector<EDispatcher> dispatchers);
    void PulseSpecialBox();
    void PulseVehicleBoxes(bool ignoreAdvancedVehicleBox, bool ignorePremium, bool showPointingHand);
    void PulseScrewsBoxes(bool freeBoxOnly, bool hcBoxOnly, bool allAvailable);
    void PulseKeyButtons(ECurrency keyType);
    /// Scrolls to its packs too.
    void PulseCurrency(ECurrency type);
    void ScrollToAndPulseOfferwall();

private:
    void BuildDispatchers();
    void BuildVehicles();
    void BuildCurrencies();
    void BuildSkipIts();

    void MenuOpenStart() override;
    void MenuOpenEnd() override;
    void Update() override;
    void Refresh();
    void HighlightCurrentTab();
    bool IsBehindAScene() const;
    void WhenOpen(std::function<void()> action);

    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CContinuousTabMenuLayout> layout;
    std::vector<Ref<CShopTabButton>> tabButtons;
    std::vector<CShopMenuItemBase*> items;
    Ref<CShopMenuItemBase> screwBoxFree;
    Ref<CShopMenuItemBase> screwBoxBig;
    Ref<CShopMenuVehicleBox> vehicleBox;
    Ref<CShopMenuVehicleBox> advancedVehicleBox;
    Ref<CShopMenuVehicleBox> specialItemBox;
    Ref<CShopMenuVehicleBox> premiumVehicleBox;
    Ref<CShopMenuItemBase> offerwallItem;
    Ref<Label> skipItsStatus;
    CInputLockHelper escapeBlockers;
    std::vector<std::function<void()>> onOpenActions;
    /// The server's second that the tiles show; 0 when they are out of date.
    std::int64_t shownTime = 0;
};

} // namespace tramvik
