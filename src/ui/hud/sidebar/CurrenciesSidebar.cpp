/*
 * Shows gains of currencies, materials, league points and other rewards as items at the side of
 * the screen. Init subscribes to the player data, and the Run methods filter the changes and hand
 * each to an item from the pool. Materials take a detour through a queue, so that a burst can be
 * shown as one group. Construct has to come before Init, which dereferences the facade.
 */
#include "ui/hud/sidebar/CurrenciesSidebar.h"

#include "engine/injection/ContainerInjector.h"
#include "engine/logging/Debug.h"
#include "platform/base/Lists.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/league/PlayerDataLeagueManager.h"
#include "playerdata/weekend/PlayerDataWeekendMiniEventManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/particles/ParticlesManager.h"
#include "ui/hud/sidebar/CurrenciesSidebarItem.h"

namespace tramvik {

ESidebarCurrencyType CCurrenciesSidebar::CurrencyToSidebarCurrency(ECurrency currency) {
    if (currency == ECurrency::None) {
        return ESidebarCurrencyType::None;
    }
    const auto kinds = SSidebarKind::All();
    const auto kind = std::ranges::find(kinds, currency, &SSidebarKind::currency);
    // A currency without a sidebar kind becomes GenericCurrency, which Run reports as an error.
    return kind == kinds.end() ? ESidebarCurrencyType::GenericCurrency : kind->type;
}

ECurrency CCurrenciesSidebar::SidebarCurrencyToCurrency(ESidebarCurrencyType type) {
    // None and GenericCurrency have no single currency behind them, so they never reach the lookup
    // and both give None.
    const bool isKind = type != ESidebarCurrencyType::None && type != ESidebarCurrencyType::GenericCurrency;
    return isKind ? SSidebarKind::Of(type).currency : ECurrency::None;
}

void CCurrenciesSidebar::Construct(CPlayerDataManagerFacade& facade, Container& container, CMainMenu& menu) {
    playerDataManagerFacade = facade;
    diContainer = container;
    mainMenu = menu;
}

void CCurrenciesSidebar::Init() {
    // Subscribes to the entries present now; a currency added to the map later would not be heard.
    // The sidebar type is worked out once per currency and captured by value.
    for (auto& [currency, onChange] : playerDataManagerFacade->Currency->OnChangeSpecific) {
        const ESidebarCurrencyType type = CurrencyToSidebarCurrency(currency);
        if (currency == ECurrency::SkipItToken) {
            onChange += Bind(this, &CCurrenciesSidebar::RunSkipIt);
        } else {
            onChange += Bind(this, [this, type](int amount, RectTransform* source) { Run(type, amount, source); });
        }
    }
    playerDataManagerFacade->League->OnLeaguePointsChanged += Bind(this, &CCurrenciesSidebar::RunLeaguePoints);
    playerDataManagerFacade->Materials->OnMaterialChanged += Bind(this, &CCurrenciesSidebar::RunMaterial);
    playerDataManagerFacade->WeekendMiniEvents->OnPointsGained += Bind(this, &CCurrenciesSidebar::RunWeekendPoint);
}

void CCurrenciesSidebar::Run(ESidebarCurrencyType type, int amount, RectTransform* source) {
    if (type == ESidebarCurrencyType::GenericCurrency) {
        // Logged whatever the amount or source. For known types, losses, zero amounts, gains
        // without a source and disabled types are dropped silently.
        CDebug::LogError("The sidebar needs to know which currency was gained; it shows nothing");
    } else if (amount > 0 && source && !disabled.contains(type)) {
        GetItemFromPool(type).Run(type, amount, *source);
    }
}

void CCurrenciesSidebar::RunDispatcher(EDispatcher id, RectTransform* source) {
    if (source) {
        GetItemFromPool(ESidebarCurrencyType::Dispatcher).RunDispatcher(id, *source);
    }
}

void CCurrenciesSidebar::RunFrame(ECompanyIconFrame id, RectTransform* source) {
    if (source) {
        GetItemFromPool(ESidebarCurrencyType::Frame).RunFrame(id, *source);
    }
}

void CCurrenciesSidebar::RunAvatar(ECompanyIcon id, RectTransform* source) {
    if (source) {
        GetItemFromPool(ESidebarCurrencyType::Avatar).RunAvatar(id, *source);
    }
}

void CCurrenciesSidebar::RunWeekendPoint(int amount, RectTransform* source) {
    // Any active event other than the city one counts as the level-up event.
    const bool isCityEvent = playerDataManagerFacade->WeekendMiniEvents->ActiveId() == EWeekendEventId::CityEvent;
    const auto type =
        isCityEvent ? ESidebarCurrencyType::WeekendCityBuildingPoint : ESidebarCurrencyType::WeekendLevelUpPoint;
    if (source) {
        GetItemFromPool(type).Run(type, amount, *source);
    }
}

void CCurrenciesSidebar::RunSkipIt(int amount, RectTransform* source) {
    if (amount < 0 && source) {
        mainMenu->ParticlesManager->SkipItFadeoutParticles.Show(amount, *source);
    } else {
        // Reached by gains, and by spending that has no source; Run drops the latter because the
        // amount is not positive.
        Run(ESidebarCurrencyType::SkipItToken, amount, source);
    }
}

void CCurrenciesSidebar::RunMaterial(const MaterialChange& change) {
    if (change.Amount < 1 || !change.ParticleSourceOrTarget || disabled.contains(ESidebarCurrencyType::Materials)) {
        return;
    }
    // Changes are queued and one routine serves them all, so those made in the same frame are
    // judged together.
    materialsToRun.push_back(change);
    if (!materialsRoutine.IsRunning()) {
        materialsRoutine = StartRoutine(RunMaterials());
    }
}

Routine CCurrenciesSidebar::RunMaterials() {
    co_await WaitFrame();
    // A source may have gone during the frame's wait, and the loop below dereferences each one.
    std::erase_if(materialsToRun, [](const MaterialChange& change) { return !change.ParticleSourceOrTarget; });
    // Several gains of one material share an item, so they take up one place in the count.
    std::set<EMaterialId> distinct;
    for (const MaterialChange& change : materialsToRun) {
        distinct.insert(change.Id);
    }
    const auto shown = std::ranges::count_if(pool, [](const auto& item) { return item->ShowsMaterials(); });
    // The new materials must fit into the places left. If the maximum were 4 with 2 items shown, 2
    // distinct materials would get items of their own, while 3 would send the whole batch to the
    // grouped item.
    const bool isGrouped = CountOf(distinct) > MaxMaterialItems - shown;
    // The queue is emptied before the loop starts, so a change queued meanwhile cannot invalidate
    // the iteration.
    for (const MaterialChange& change : std::exchange(materialsToRun, {})) {
        if (isGrouped) {
            GetItemFromPool(ESidebarCurrencyType::MaterialsGrouped)
                .RunMaterialsGrouped(change.Id, change.Amount, *change.ParticleSourceOrTarget);
        } else {
            GetItemFromPool(ESidebarCurrencyType::Materials, change.Id)
                .RunMaterial(change.Id, change.Amount, *change.ParticleSourceOrTarget);
        }
    }
}

bool CCurrenciesSidebar::HasActiveItem() const {
    return std::ranges::any_of(pool, [](const auto& item) { return !item->IsFree(); });
}

// Prefers an item that already has this type, so a repeated gain lands on the same one. Materials
// must also match by id, while the grouped type takes any material. Failing that, a free item is
// used, and a new one is made when all are busy.
CCurrenciesSidebarItem& CCurrenciesSidebar::GetItemFromPool(ESidebarCurrencyType type, EMaterialId material) {
    for (const Ref<CCurrenciesSidebarItem>& item : pool) {
        if (item->CurrentType() == type &&
            (type != ESidebarCurrencyType::Materials || item->ShownMaterial() == material)) {
            return *item;
        }
    }
    const auto free = std::ranges::find_if(pool, [](const auto& item) { return item->IsFree(); });
    return free != pool.end() ? **free : CreateItem();
}

CCurrenciesSidebarItem& CCurrenciesSidebar::CreateItem() {
    const Template<CCurrenciesSidebarItem> itemTemplate("SidebarItem", &CCurrenciesSidebarItem::Build);
    auto& item = CContainerInjector::InstantiateTemplate(*diContainer, itemTemplate, *itemParent);
    // The first stands in the middle, the others in turn below and above it.
    const int before = CountOf(pool);
    // The integer division pairs the items up and the parity picks the side: 0, 1, 2, 3 and 4
    // items before give rows 0, -1, 1, -2 and 2.
    const int row = (before + 1) / 2 * (before % 2 == 1 ? -1 : 1);
    item.Init(stayDuration, static_cast<float>(row) * spacing);
    // Added after the count was taken, which would otherwise shift the row by one. The item keeps
    // its row when it is reused.
    pool.emplace_back(item);
    return item;
}

} // namespace tramvik
