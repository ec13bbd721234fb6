#include "menus/factory/UiMenuFactory.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "engine/input/SwipeController.h"
#include "menus/factory/FactoryProductionScene.h"
#include "menus/factory/UiMenuFactoryCompletedMaterialsQueue.h"
#include "menus/factory/UiMenuFactoryFactoryButtons.h"
#include "menus/factory/UiMenuFactoryMaterialsPanel.h"
#include "menus/factory/UiMenuFactoryRequiredMaterialsPanel.h"
#include "menus/factory/UiMenuFactoryStatusWindow.h"
#include "menus/factory/UiMenuFactoryTicketsQueue.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/scene/Template.h"
#include "platform/text/Label.h"
#include "ui/ads/AdButton.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/items/UiPlusIcon.h"
#include "ui/managers/MenuIds.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/prices/UiPriceDisplay.h"

namespace tramvik {

namespace {

const CMenuRegistration factoryMenuRegistration(ECityMenuId::Factories,
                                                Template<CUiMenuFactory>("FactoryMenu", &CUiMenuFactory::Build));

/// Gives a tile a material's "Icon", with its "Amount" at the foot.
kit::Node ShowBatchOn(kit::Node tile) {
    tile.Icon("Icon", 64).At(anchor::Top, {0, -4});
    tile.Label("Amount", theme::OnScene(theme::SmallStrong)).At(anchor::Bottom, {0, 2});
    return tile;
}

/// Darkens a card without stopping its taps, and has a "Level".
kit::Node LevelLock(kit::Node card, float corner) {
    const auto lock = card.Column("Lock", 0).Fill().Align(anchor::Center).Paint(theme::Scrim, corner);
    lock.Icon("Padlock", theme::IconSmall, "🔒");
    lock.Label("Level", theme::OnColor(theme::SmallStrong));
    return lock;
}

} // namespace

CUiMenuFactoryMaterialsPanel& CUiMenuFactoryMaterialsPanel::Build(GameObject& root) {
    auto& panel = root.Add<CUiMenuFactoryMaterialsPanel>();
    panel.scroll = kit::ScrollList(kit::Node(root).Fill().Column(), "List").view;
    return panel;
}

CUiMenuFactoryMaterialsPanel::SCard CUiMenuFactoryMaterialsPanel::BuildCard(size_t index) {
    const auto card = kit::Card(scroll->Content()->Object()).Row(theme::Gap).Pad(theme::Gap).Tappable();
    card.Get<Button>().OnClick.AddListener(Bind(this, [this, index] { button_ClickOnMaterial(index); }));
    const auto icon = card.Icon("Icon", 96);
    const auto words = card.Column("Words", 0).Align(anchor::Left).Grow();
    const auto amount = words.Label("Amount", theme::Heading.Left());
    const auto time = words.Label("Time", theme::SmallStrong.Left());
    const auto confirm = kit::Button(card, "Make", kit::Role::Confirm, "FactoryMenu.Make")
                             .Width(140)
                             .At(anchor::Right, {-theme::Gap, 0});
    confirm.Get<Button>().OnClick.AddListener(Bind(this, [this, index] { button_ConfirmProduction(index); }));
    const auto lock = LevelLock(card, theme::CardCorner);
    return {card, icon, amount, time, lock, lock["Level"], confirm};
}

CUiMenuFactoryRequiredMaterialsPanel& CUiMenuFactoryRequiredMaterialsPanel::Build(GameObject& root,
                                                                                  const Action<>& onTapOutside) {
    constexpr size_t CellCount = 4;
    auto& panel = root.Add<CUiMenuFactoryRequiredMaterialsPanel>();
    const auto catcher = kit::Node(root).Fill().Box("Catcher").Fill().Solid().Hidden();
    catcher.Add<Button>().OnClick.AddListener(onTapOutside);
    panel.catcher = catcher;

    const auto bubble = kit::Bubble(catcher, "Window", anchor::Left).At(anchor::Left).MinWidth(360);
    panel.windowWrapper = bubble;
    panel.productName = bubble.Label("Name", theme::Heading);
    const auto row = bubble.Row("Cells", theme::Gap).Align(anchor::Center);
    for (size_t i = 0; i < CellCount; ++i) {
        const auto cell = kit::Inset(row, "Need").MinWidth(150).Tappable();
        cell.Get<Button>().OnClick.AddListener(Bind(&panel, [&panel, i] { panel.button_BuyMaterial(i); }));
        panel.cells.push_back({cell, cell.Icon("Icon", theme::IconLarge), cell.Label("Amount", theme::SmallStrong),
                               cell.Part<CUiPlusIcon>("Plus", 44.f).At(anchor::TopRight, {8, 8})});
    }
    panel.inWarehouseText = bubble.Label("InWarehouse", theme::Caption);
    return panel;
}

CUiMenuFactoryTicketsQueue& CUiMenuFactoryTicketsQueue::Build(GameObject& root) {
    auto& queue = root.Add<CUiMenuFactoryTicketsQueue>();
    const auto card = kit::Card(root).Column(theme::GapSmall).Pad(theme::Gap);
    card.Label("Title", theme::Caption.Left(), "FactoryMenu.Queue");
    const auto row = card.Row("Tickets", theme::GapSmall);
    for (int i = 0; i < CConfigStaticFactories::FactoryMaxQueueSlotCount; ++i) {
        const auto ticket = ShowBatchOn(row.Box("Ticket").Size(76, 92).Paint(theme::Track, theme::InsetCorner));
        queue.tickets.push_back({ticket, ticket["Icon"], ticket["Amount"]});
    }
    queue.buySlotTicket =
        row.Part<CPriceButton>("BuySlot", kit::Role::Spend, kit::Literal("+"), theme::SmallButtonHeight);
    queue.buySlotTicket->AddListener(Bind(&queue, &CUiMenuFactoryTicketsQueue::button_AddSlot));
    return queue;
}

CUiMenuFactoryStatusWindow& CUiMenuFactoryStatusWindow::Build(GameObject& root) {
    auto& status = root.Add<CUiMenuFactoryStatusWindow>();
    const auto card = kit::Card(root).Pad(theme::Gap).Align(anchor::Center);
    status.idleElements = card.Label("Idle", theme::Strong.Colored(theme::SoftInk), "FactoryMenu.Idle");
    const auto busy = card.Row("Processing", theme::Gap);
    status.processingElements = busy;
    const auto batch = ShowBatchOn(busy.Box("Batch").Size(84, 96).Paint(theme::Sky, theme::InsetCorner));
    status.icon = batch["Icon"];
    status.amount = batch["Amount"];
    status.blockedElements = busy.Label("Blocked", theme::Heading.Colored(theme::Danger), "FactoryMenu.Blocked").Grow();

    const auto running = busy.Column("Countdown", 12).Align(anchor::Center).Grow();
    status.countdownWrapper = running;
    const auto bar = kit::ProgressBar(running, "Progress");
    status.progress = bar;
    status.countdown = bar["Text"];
    const auto buttons = running.Row("Speedups", theme::GapSmall);
    const auto speedUp =
        buttons.Part<CPriceButton>("SpeedUp", kit::Role::Spend, kit::Words(), theme::SmallButtonHeight).Grow();
    status.speedupForCurrency = speedUp;
    status.speedupForCurrency->AddListener(Bind(&status, &CUiMenuFactoryStatusWindow::button_Click));
    status.confirmOverlay = speedUp.Part<CUiHardCurrencyConfirmOverlay>("Overlay");
    status.speedupForAd = buttons.Part<CAdButton>("Ad", theme::SmallButtonHeight).Grow();
    return status;
}

CUiMenuFactoryCompletedMaterialsQueue& CUiMenuFactoryCompletedMaterialsQueue::Build(GameObject& root) {
    auto& output = root.Add<CUiMenuFactoryCompletedMaterialsQueue>();
    const auto row = kit::Node(root).Row(theme::Gap).Dock(anchor::Bottom, 132).Align(anchor::Center);
    for (size_t i = 0; i <= CConfigStaticFactories::FactoryMaxQueueSlotCount; ++i) {
        const auto place = row.Box("Slot").Size(116, 104).Paint(theme::Scrim, theme::ButtonCorner);
        const auto card =
            ShowBatchOn(place.Box("Finished").Fill().Paint(theme::Confirm, theme::ButtonCorner).Tappable());
        card.Get<Button>().OnClick.AddListener(Bind(&output, [&output, i] { output.button_Claim(i); }));
        output.slots.push_back({place, card, card["Icon"], card["Amount"]});
    }
    return output;
}

CUiMenuFactoryFactoryButtons& CUiMenuFactoryFactoryButtons::Build(GameObject& root) {
    auto& bar = root.Add<CUiMenuFactoryFactoryButtons>();
    const auto row = kit::Node(root).Row(theme::GapSmall).Align(anchor::Center);
    const auto& table = CConfigStatic::Factories();
    const CConfigStaticFactoryItem* factory = &table.GetFirst();
    do {
        const auto tile =
            row.Box(Format("{0}", factory->Id)).Size(122, 92).Paint(theme::White, theme::ButtonCorner).Tappable();
        tile.Get<Button>().OnClick.AddListener(Bind(&bar, [&bar, factory] { bar.button_SelectFactory(*factory); }));
        const auto icon = tile.Icon("Icon", theme::IconLarge);
        for (const auto& [clone, original] : table.CloneFactories) {
            if (factory->Id == clone || factory->Id == original) {
                kit::Badge(tile, "Number", theme::HeaderTop, kit::Literal(factory->Id == clone ? "2" : "1"))
                    .At(anchor::BottomRight);
            }
        }
        const auto lock = LevelLock(tile, theme::ButtonCorner);
        bar.buttons.push_back({factory, tile, icon, lock, lock["Level"]});
        factory = &table.GetNext(factory->Id);
    } while (factory != &table.GetFirst());
    return bar;
}

CUiMenuFactory& CUiMenuFactory::Build(GameObject& root) {
    auto& menu = root.Add<CUiMenuFactory>();
    const auto window = kit::Window(root, {});
    menu.UseWindow(window);
    menu.factoryName = window.title;
    menu.factoryIcon = window.extras.Icon("FactoryIcon", theme::IconLarge);
    root.Add<CSwipeController>().OnSwipe.AddListener(Bind(&menu, &CUiMenuFactory::SwapFactory));

    const auto main = window.body.Row("Main", theme::GapLarge).Grow();
    menu.materialsPanel = main.Box("Left").Width(410).Part<CUiMenuFactoryMaterialsPanel>("Recipes");
    const auto right = main.Column("Right", theme::Gap).Grow();
    const auto top = right.Row("Orders", theme::Gap).Height(168);
    menu.statusWindow = top.Part<CUiMenuFactoryStatusWindow>("Status").Grow();
    menu.ticketsQueue = top.Part<CUiMenuFactoryTicketsQueue>("Queue");
    const auto hall = right.Box("Hall").Grow();
    menu.swipeArea = hall;
    hall.Part<CFactoryProductionScene>("Scene");
    menu.completedMaterials = hall.Part<CUiMenuFactoryCompletedMaterialsQueue>("Output");
    menu.materialsPanel->requiredMaterialsPanel = right.Part<CUiMenuFactoryRequiredMaterialsPanel>(
        "Required", Action<>(Bind(menu.materialsPanel.Get(), &CUiMenuFactoryMaterialsPanel::Deselect)));
    menu.swapCover = main.Box("Cover").Fill().Paint(theme::White).Tint(theme::Panel.WithAlpha(0));
    window.body.Part<CUiMenuFactoryFactoryButtons>("Bar");
    return menu;
}

} // namespace tramvik
