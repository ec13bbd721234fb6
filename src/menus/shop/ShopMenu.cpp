#include "menus/shop/ShopMenu.h"

#include "engine/localisation/Tr.h"
#include "game/modes/GameMode.h"
#include "game/modes/GameModeManager.h"
#include "game/root/BaseGameShortcut.h"
#include "menus/shop/ContinuousTabMenuLayout.h"
#include "menus/shop/CurrencyShopItem.h"
#include "menus/shop/DispatcherShopItems.h"
#include "menus/shop/ShopButtons.h"
#include "menus/shop/ShopMenuCrates.h"
#include "platform/text/Label.h"
#include "playerdata/account/PlayerDataAdsManager.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "protocol/ids/TutorialState.h"

namespace tramvik {

void CShopMenu::Construct(CGameModeManager& modes, CPlayerDataManagerFacade& managers) {
    gameModeManager = modes;
    facade = managers;
}

CMenuBase& CShopMenu::Init(CMenuManagerBase& owner) {
    CMenuTramvikBase::Init(owner);
    items = Object().FindAllInChildren<CShopMenuItemBase>(Inactive::Include);
    for (size_t i = 0; i < tabButtons.size(); ++i) {
        tabButtons[i]->Init(*this, static_cast<int>(i));
    }
    const auto invalidate = [this] { shownTime = 0; };
    facade->Currency->OnChange += Bind(this, invalidate);
    facade->Store->OnScrewBoxStateChanged += Bind(this, invalidate);
    facade->Ads->OnAdsChange += Bind(this, invalidate);
    return *this;
}

bool CShopMenu::IsBehindAScene() const {
    const EGameMode mode = gameModeManager->ActiveGameMode();
    return mode == EGameMode::VehicleLive || mode == EGameMode::CrateOpening;
}

bool CShopMenu::CanBeClosedByEscape() const {
    return escapeBlockers.IsUnlocked() && facade->Progress->TutorialState() >= ETutorialState::TrainClaimed &&
           CMenuTramvikBase::CanBeClosedByEscape() && !IsBehindAScene();
}

void CShopMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    Refresh();
}

void CShopMenu::MenuOpenEnd() {
    CMenuTramvikBase::MenuOpenEnd();
    for (const auto& action : std::exchange(onOpenActions, {})) {
        action();
    }
}

void CShopMenu::Update() {
    if (!IsActive() || IsBehindAScene()) {
        return;
    }
    if (shownTime != CBaseGameShortcut::EpochTime()) {
        Refresh();
    }
    HighlightCurrentTab();
}

void CShopMenu::Refresh() {
    shownTime = CBaseGameShortcut::EpochTime();
    for (size_t i = 0; i < tabButtons.size(); ++i) {
        tabButtons[i]->Refresh();
        layout->Segment(static_cast<int>(i)).SetActive(!tabButtons[i]->IsLocked());
    }
    for (CShopMenuItemBase* item : items) {
        item->Refresh();
    }
    skipItsStatus->SetText(
        Tr("ShopMenu.SkipIts.YourSkipIts", facade->Currency->GetCurrencyAmount(ECurrency::SkipItToken)));
}

void CShopMenu::HighlightCurrentTab() {
    const int current = layout->GetCurrentSegment();
    for (const Ref<CShopTabButton>& button : tabButtons) {
        if (const bool isCurrent = button->TabIndex() == current; button->IsActive() != isCurrent) {
            button->SetState(isCurrent ? ETabMenuState::Active : ETabMenuState::Inactive);
        }
    }
}

void CShopMenu::WhenOpen(std::function<void()> action) {
    if (MenuState() == EMenuState::Opened) {
        action();
    } else {
        onOpenActions.push_back(std::move(action));
    }
}

void CShopMenu::SwitchTab(int index) {
    WhenOpen([this, index] { layout->ScrollTo(layout->Segment(index)); });
}

void CShopMenu::PulseDispatchers(std::vector<EDispatcher> dispatchers) {
    WhenOpen([this, dispatchers = std::move(dispatchers)] {
        // Backwards, so that the scroll to the first one wins.
        for (auto item = items.rbegin(); item != items.rend(); ++item) {
            auto* tile = dynamic_cast<CDispatcherShopItemBase*>(*item);
            if (tile && tile->ShouldBeVisible() &&
                std::ranges::any_of(dispatchers, [tile](EDispatcher id) { return tile->Sells(id); })) {
                layout->ScrollTo(tile->Object());
                tile->PointAt();
            }
        }
    });
}

void CShopMenu::PulseSpecialBox() {
    WhenOpen([this] {
        layout->ScrollTo(specialItemBox->Object());
        specialItemBox->PointAt();
    });
}

void CShopMenu::PulseVehicleBoxes(bool ignoreAdvancedVehicleBox, bool ignorePremium, bool showPointingHand) {
    WhenOpen([=, this] {
        layout->ScrollTo((ignorePremium ? screwBoxFree->Object() : vehicleBox->Object()));
        vehicleBox->PointAt(showPointingHand);
        if (!ignoreAdvancedVehicleBox) {
            advancedVehicleBox->PointAt(showPointingHand);
        }
        if (!ignorePremium) {
            premiumVehicleBox->PointAt(showPointingHand);
        }
    });
}

void CShopMenu::PulseScrewsBoxes(bool freeBoxOnly, bool hcBoxOnly, bool allAvailable) {
    WhenOpen([=, this] {
        layout->ScrollTo(screwBoxFree->Object());
        if (allAvailable ? facade->Store->ScrewBoxAvailable() : !hcBoxOnly) {
            screwBoxFree->PointAt();
        }
        if (allAvailable || !freeBoxOnly) {
            screwBoxBig->PointAt();
        }
    });
}

void CShopMenu::PulseKeyButtons(ECurrency keyType) {
    if (keyType == ECurrency::SoftKey) {
        PulseVehicleBoxes(false, true, true);
    } else if (keyType == ECurrency::HardKey) {
        PulseSpecialBox();
    }
}

void CShopMenu::PulseCurrency(ECurrency type) {
    WhenOpen([this, type] {
        for (auto item = items.rbegin(); item != items.rend(); ++item) {
            if (auto* pack = dynamic_cast<CCurrencyShopItem*>(*item); pack && pack->RewardType() == type) {
                layout->ScrollTo(pack->Object());
                pack->PointAt(false);
            }
        }
    });
}

void CShopMenu::ScrollToAndPulseOfferwall() {
    WhenOpen([this] {
        layout->ScrollTo(offerwallItem->Object());
        offerwallItem->PointAt();
    });
}

} // namespace tramvik
