#include "menus/factory/UiMenuFactoryTicketsQueue.h"

#include "art/kit/Kit.h"
#include "config/factories/ConfigStaticFactories.h"
#include "core/audio/AudioController.h"
#include "menus/factory/UiMenuFactory.h"
#include "menus/factory/UiMenuFactoryStatusWindow.h"
#include "platform/scene/Time.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/factories/PlayerDataFactoriesManager.h"
#include "playerdata/factories/PlayerDataFactoryDecorator.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/statusbar/StatusBar.h"
#include "ui/hud/statusbar/WarehouseHUD.h"
#include "ui/managers/MenuManagerGlobal.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace tramvik {

namespace {

constexpr int MaxTicketSlots = CConfigStaticFactories::FactoryMaxQueueSlotCount;
constexpr float TicketWidth = CUiMenuFactoryTicket::Size.x;

} // namespace

CUiMenuFactoryTicketsQueue& CUiMenuFactoryTicketsQueue::Build(GameObject& root) {
    constexpr float Margin = 10;
    auto& queue = root.Add<CUiMenuFactoryTicketsQueue>();
    const float rowWidth = MaxTicketSlots * (TicketWidth + TicketSpacingX) + TicketSpacingX;
    const auto card = kit::Card(kit::Node(root).Width(rowWidth + 2 * Margin)).Fill().Pad(theme::GapLarge, 4);
    card.Label("Title", theme::Caption.Left(), "FactoryMenu.Queue");
    const auto bar = card.Box("Tickets").Size(rowWidth, CUiMenuFactoryTicket::Size.y + 2 * TicketSpacingX);
    queue.ticketsBar = bar.At(anchor::BottomRight, {-Margin, Margin}).Paint(theme::Track, theme::InsetCorner);
    queue.upgradeSlotsTicket = bar.Part<CUiMenuFactoryBuySlotTicket>(
        "BuySlot", Action<>(Bind(&queue, &CUiMenuFactoryTicketsQueue::button_AddSlot)));
    return queue;
}

void CUiMenuFactoryTicketsQueue::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu,
                                           CMenuManagerGlobal& globalMenus) {
    facade = managers;
    mainMenu = menu;
    menuManagerGlobal = globalMenus;
}

void CUiMenuFactoryTicketsQueue::Init(CUiMenuFactory& menu, CUiMenuFactoryStatusWindow& status) {
    factoryMenu = menu;
    statusWindow = status;
    ticketsPool.emplace(Template<CUiMenuFactoryTicket>("Ticket", &CUiMenuFactoryTicket::Build), 1,
                        ticketsBar->Object());
}

CPlayerDataFactoryDecorator& CUiMenuFactoryTicketsQueue::Factory() const {
    return *factoryMenu->CurrentFactory;
}

void CUiMenuFactoryTicketsQueue::OnMenuCloseEnd() {
    mainMenu->StatusBar->WarehouseHUD->BlendOutEmittingParticlesFromWarehouse();
}

void CUiMenuFactoryTicketsQueue::OnFactoryChanged(CPlayerDataFactoryDecorator& factory,
                                                  const CFactoryDataPrototype& before, bool isInitialSet, bool) {
    const auto& queue = factory.MaterialsInQueue();
    if (isInitialSet) {
        ticketsPool->ReturnAllRunningInstances();
        records.clear();
        pendingOrders.clear();
        UpdateMaxTicketSlots(false);
        for (size_t i = 1; i < queue.size(); ++i) {
            if (i <= records.size()) {
                SetTicket(records[i - 1], queue[i]->GetPrototype());
            } else {
                pendingOrders.push_back(queue[i]->GetPrototype());
            }
        }
        RepaintTicketPositions();
        return;
    }
    if (!queue.empty() && !Contains(before.MaterialsInQueue, queue.back()->GetPrototype())) {
        pendingOrders.push_back(queue.back()->GetPrototype());
        TryProcessNext();
    }
    if (factory.QueueSlots() != before.QueueSlots) {
        UpdateMaxTicketSlots(true);
    }
}

void CUiMenuFactoryTicketsQueue::Update() {
    if (records.empty()) {
        return;
    }
    AnimateWidths();
    RepaintTicketPositions();
    TryProcessNext();
    TryStartProduction();
}

void CUiMenuFactoryTicketsQueue::UpdateMaxTicketSlots(bool animate) {
    const int slots = Factory().QueueSlots();
    const bool sellsSlot = slots < MaxTicketSlots;
    upgradeSlotsTicket->Object().SetActive(sellsSlot);
    const auto hasTicket = [](const CTicketRecord& record) { return static_cast<bool>(record.TicketObject); };
    while (std::ranges::count_if(records, hasTicket) < slots) {
        CUiMenuFactoryTicket& ticket = ticketsPool->Get().item;
        records.push_back({ticket, animate ? 0 : TicketWidth});
        if (animate) {
            ticket.AnimateIn();
        }
    }
    const auto places = static_cast<float>(sellsSlot ? slots + 1 : slots);
    ticketsBar->SetWidth(places * (TicketWidth + TicketSpacingX) + TicketSpacingX);
    RepaintTicketPositions();
}

void CUiMenuFactoryTicketsQueue::AnimateWidths() {
    constexpr float WidthAnimationDuration = 0.2f;
    const float step = TicketWidth * Time::Delta() / WidthAnimationDuration;
    for (CTicketRecord& record : records) {
        record.Width = std::clamp(record.Width + (record.TicketObject ? step : -step), 0.f, TicketWidth);
    }
    std::erase_if(records, [](const CTicketRecord& record) { return !record.TicketObject && record.Width == 0; });
}

void CUiMenuFactoryTicketsQueue::RepaintTicketPositions() {
    float x = TicketSpacingX;
    for (const CTicketRecord& record : records) {
        if (record.TicketObject) {
            record.TicketObject->GetRectTransform().SetAnchoredPosition({-x, 0});
        }
        x += record.Width * (1 + TicketSpacingX / TicketWidth);
    }
    upgradeSlotsTicket->GetRectTransform().SetAnchoredPosition({-x, 0});
}

CUiMenuFactoryTicketsQueue::CTicketRecord* CUiMenuFactoryTicketsQueue::GetNextFreeSpot() {
    const auto free = std::ranges::find_if(
        records, [](const CTicketRecord& record) { return record.TicketObject && record.MaterialMakeGuid.empty(); });
    return free == records.end() ? nullptr : &*free;
}

void CUiMenuFactoryTicketsQueue::SetTicket(CTicketRecord& record, const SFactoryMaterial& order) {
    record.TicketObject->SetData(order.Id, RecipeOf(Factory(), order.Id).Amount);
    record.MaterialMakeGuid = order.Guid;
    record.MaterialSetTime = Time::SinceLoad();
}

void CUiMenuFactoryTicketsQueue::TryProcessNext() {
    if (CTicketRecord* spot = pendingOrders.empty() ? nullptr : GetNextFreeSpot()) {
        SetTicket(*spot, pendingOrders.front());
        pendingOrders.pop_front();
        ShowMaterialsFlyingTo(*spot);
    }
}

void CUiMenuFactoryTicketsQueue::ShowMaterialsFlyingTo(const CTicketRecord& record) {
    constexpr int ParticlesPerMaterial = 10;
    const auto index = static_cast<float>(&record - records.data());
    const float moveSpeedMod = 1 + 1.5f * std::min(1.f, index / MaxTicketSlots);
    const CUiMenuFactoryTicket& ticket = *record.TicketObject;
    for (const auto& required : std::views::reverse(RecipeOf(Factory(), ticket.MaterialId()).RequiredMaterials)) {
        mainMenu->StatusBar->WarehouseHUD->EmitParticlesFromWarehouseToFactory(
            {required.Id, ParticlesPerMaterial, ticket.MaterialSheetParticleTargetPoint()}, 0.1f, moveSpeedMod);
    }
}

bool CUiMenuFactoryTicketsQueue::IsWaiting(const std::string& guid) const {
    return std::ranges::any_of(Factory().MaterialsInQueue() | std::views::drop(1),
                               [&](const auto& order) { return order->Guid.LocalValue == guid; });
}

void CUiMenuFactoryTicketsQueue::TryStartProduction() {
    constexpr float SecondsBetweenMoves = 1;
    // An order that was finished before its ticket's turn leaves too, or it would hold up the row for good.
    if (records.empty() || records.front().MaterialMakeGuid.empty() || IsWaiting(records.front().MaterialMakeGuid)) {
        return;
    }
    CTicketRecord& first = records.front();
    const float now = Time::SinceLoad();
    if (now < std::max(first.MaterialSetTime, lastStartProductionTime) + SecondsBetweenMoves) {
        return;
    }
    lastStartProductionTime = now;
    const Ref<CUiMenuFactoryTicket> ticket = std::exchange(first.TicketObject, {});
    const auto arrive = [this, ticket, guid = std::exchange(first.MaterialMakeGuid, {})] {
        statusWindow->RefreshFactory(&Factory());
        ticketsPool->Return(*ticket);
        UpdateMaxTicketSlots(true);
        factoryMenu->SetMaterialInProduction(guid);
    };
    statusWindow->RefreshFactory(nullptr);
    ticket->AnimateToProductionStartPoint(*pointOfHiddenTicketBehindStatusWindow, Bind(this, arrive));
}

void CUiMenuFactoryTicketsQueue::button_AddSlot() {
    if (Factory().QueueSlots() >= MaxTicketSlots) {
        return;
    }
    const int price = CConfigStaticFactories::FactoryUpgradePrice(Factory().QueueSlots());
    if (!menuManagerGlobal->EnsureCanPay({ECurrency::HardCurrency, price})) {
        return;
    }
    // The price is this factory's, and the menu may be fading to another.
    const auto buy = [this, factory = factoryMenu->CurrentFactory, price] { BuySlot(*factory, price); };
    menuManagerGlobal->TryOpenHardCurrencyConfirmMenu(Bind(this, buy), Unowned([price] { return price; }), {},
                                                      "ConfirmHardCurrency.Factory.BuySlot");
}

void CUiMenuFactoryTicketsQueue::BuySlot(CPlayerDataFactoryDecorator& factory, int price) {
    if (facade->Factories->RequestFactoryUpgrade(factory, price, &upgradeSlotsTicket->BuySlotParticleSource()) ==
        EDispatcherErrorState::NotEnoughHc) {
        menuManagerGlobal->OpenCurrencyExchangeMenu(ECurrency::HardCurrency, price);
    } else {
        PlaySound(EAudioSound::FactoryTicket);
    }
}

} // namespace tramvik
