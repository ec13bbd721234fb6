#include "support/art/KitShowcase.h"

#include "art/kit/Kit.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/controls/Toggle.h"

namespace tramvik {

namespace {

using kit::Literal;
using kit::Node;
using kit::Role;

void Switches(Node button, Node target, bool active) {
    GameObject& object = target.Object();
    button.Get<Button>().OnClick.AddListener(Bind(&object, [&object, active] { object.SetActive(active); }));
}

void Say(Node node, std::string_view text) {
    node["Text"].Get<Label>().SetText(text);
}

void ShowProgress(Node bar, float share, std::string_view text) {
    bar.Get<Slider>().SetValue(share);
    Say(bar, text);
}

void AddStatusBar(Node screen) {
    const Node level = screen.Box("Level").Size(400, 88).At(anchor::TopLeft, {32, -24});
    ShowProgress(kit::HudBar(level.Pad({.left = 64}), "Experience"), 0.62f, "1 240 / 2 000");
    const Node tile = level.Box("Tile").Size(88, 88).At(anchor::Left);
    tile.Paint({.corners = theme::CardCorner, .top = theme::Navigate, .bottom = theme::Navigate, .borderWidth = 4});
    tile.Label("Number", theme::OnColor(theme::Title).Sized(40), Literal("27"));

    const Node pills = screen.Row("Pills", theme::GapLarge).At(anchor::TopRight, {-32, -32});
    Say(kit::Pill(pills, "Stock", "📦"), "312 / 450");
    for (const auto& [icon, amount] : {std::pair{"🪙", "18 450"}, {"💵", "126"}}) {
        const Node pill = kit::Pill(pills, "Currency", icon);
        Say(pill, amount);
        kit::PillPlus(pill);
    }
}

struct ShownContract {
    const char* customer;
    const char* transport;
    Color backdrop;
    const char* icon;
    const char* material;
    int delivered;
    int wanted;
    Role role;
    const char* action;
};

constexpr ShownContract ShownContracts[] = {
    {"🧑‍🔬", "🚚", theme::Sky, "🪨", "Coal", 40, 100, Role::Navigate, "Go to site"},
    {"👩‍✈️", "🚂", theme::Sand, "🪵", "Timber", 60, 60, Role::Confirm, "Collect"},
    {"🧑‍🌾", "🚢", theme::Mint, "⚙️", "Gears", 18, 24, Role::Spend, "Speed up"},
    {"🤵", "✈️", theme::Mist, "🧱", "Bricks", 0, 80, Role::Unavailable, "Level 29"},
};

void AddContractCard(Node parent, const ShownContract& contract) {
    const Node card = kit::Card(parent, contract.material).Grow();
    const Node art = kit::CardArt(card, contract.backdrop, 168);
    art.Icon("Customer", theme::IconHuge, contract.customer).At(anchor::Bottom, {0, -6});
    art.Icon("Transport", 48, contract.transport).At(anchor::TopRight, {-16, -14});
    kit::Badge(art, "Step", theme::HudPill, Literal("1/5")).At(anchor::TopLeft, {16, -16});

    const Node material = kit::Amount(card, "Material", contract.icon, theme::Heading);
    material["Icon"].Size(72, 72);
    Say(material, contract.material);
    ShowProgress(kit::ProgressBar(card, "Progress"), 1.0f * contract.delivered / contract.wanted,
                 Format("{0} / {1}", contract.delivered, contract.wanted));
    card.Label("Stock", theme::Caption, Literal("In warehouse: 34"));

    const Node rewards = kit::Inset(card).Grow().Align(anchor::Center).Pad(theme::GapSmall);
    rewards.Label("Title", theme::Caption, Literal("Rewards"));
    const Node amounts = rewards.Row("Amounts", theme::GapLarge).Align(anchor::Center);
    Say(kit::Amount(amounts, "Experience", "⭐"), "120");
    Say(kit::Amount(amounts, "Coins", "🪙"), "450");

    auto& action = kit::Button(card, "Action", contract.role, Literal(contract.action)).Get<kit::ButtonFace>();
    if (contract.role == Role::Spend) {
        action.SetPrice("💵", "3");
    } else if (contract.role == Role::Unavailable) {
        action.SetIcon("🔒");
    }
}

Node AddContracts(Node menu) {
    const auto window = kit::Window(menu, Literal("Contracts"));
    const Node tabs = kit::TabBar(window.body);
    kit::Tab(tabs, "Story", Literal("Story")).Get<kit::TabFace>().SetState(kit::TabState::Selected);
    kit::Tab(tabs, "Casual", Literal("Casual"))["Marker"].Get<kit::MarkerFace>().SetCount(2);
    kit::Tab(tabs, "Vip", Literal("VIP"));
    kit::Tab(tabs, "League", Literal("League")).Get<kit::TabFace>().SetState(kit::TabState::Locked);

    const Node cards = window.body.Row("Cards", theme::GapLarge).Grow();
    for (const ShownContract& contract : ShownContracts) {
        AddContractCard(cards, contract);
    }
    return window.close;
}

void AddInputs(Node card) {
    kit::TextField(card, "Name", Literal("Company name"));
    kit::Slider(card, "Volume").Get<Slider>().SetValue(0.6f);
    const Node toggles = card.Row("Toggles", theme::Gap);
    kit::Switch(toggles, "Music").Get<Toggle>().SetOn(true);
    kit::Switch(toggles, "Sounds");
    kit::Divider(card);
    const Node signs = card.Box("Signs").Grid({64, 64}, theme::GapSmall);
    for (const Symbol symbol : {Symbol::Left, Symbol::Right, Symbol::Plus, Symbol::Minus, Symbol::Question}) {
        kit::IconButton(signs, "Sign", symbol == Symbol::Question ? Role::Quiet : Role::Navigate, symbol, 64);
    }
    kit::PriceButton(card, "Buy", Role::Confirm, "🪙").Get<kit::ButtonFace>().SetPrice("🪙", "12 500");
    kit::SmallButton(card, "Watch", Role::Special, Literal("Watch")).Get<kit::ButtonFace>().SetIcon("🎬");
    kit::SmallButton(card, "Disabled", Role::Confirm, Literal("Disabled")).Get<Button>().SetInteractable(false);
}

void AddTypeSamples(Node parent) {
    const Node card = kit::Card(parent, "Type");
    card.Label("Heading", theme::Heading.Left(), Literal("Rich text"));
    card.Label(
        "Sample", theme::Paragraph.Left(),
        Literal("<b>Bold</b>, <color=#E5484D>coloured</color>, <u>underlined</u>, <size=40>large</size> and "
                "<voffset=8>raised</voffset> words wrap with 🚚 emoji. Příliš, Москва, 東京, 서울, ไทย, مرحبا."));
    card.Label("Outlined", theme::OnScene(theme::Title), Literal("Level up!"));
    card.Label("Player", theme::Strong.Untrusted(), Literal("<size=99>A company whose name never ever seems to end"));
    const Node chips = card.Row("Chips", theme::GapSmall);
    kit::Badge(chips, "Rarity", theme::RarityColor(ERarity::Epic), Literal("Epic"));
    kit::Amount(kit::Chip(chips), "Time", "⏱️")["Text"].Get<Label>().SetText("4m 12s");

    const Node locked = kit::Card(parent, "Locked").Grow().Align(anchor::Center);
    kit::Button(locked, "Unreachable", Role::Confirm, Literal("Collect"));
    kit::LockOverlay(locked, Literal("Unlocks at level 30"));
}

void AddItemList(Node parent) {
    const IconRecipe recipes[] = {
        {.emoji = "🪨", .tint = theme::Ink, .copies = 3},
        {.emoji = "🪨", .tint = theme::Spend, .copies = 2},
        {.emoji = "🛢️", .badge = "🔥"},
        {.emoji = "🔩", .tint = theme::Special},
        {.emoji = "🚚", .mirrored = true},
    };
    const Node items = kit::ScrollList(parent, "Items").content.Grid({128, 128});
    for (int i = 0; i < 30; ++i) {
        const Color color = theme::Lighter(theme::RarityColor(static_cast<ERarity>(1 << i / 2 % 5)), 0.45f);
        const Node tile = kit::Inset(items, Format("Item{0}", i)).Tint(color).Tappable();
        tile.Icon("Icon", 84, recipes[i % 5]);
    }
}

Node AddControls(Node menu) {
    const auto window = kit::Window(menu, Literal("Controls"));
    kit::IconButton(window.extras, "Info", Role::Quiet, Symbol::Info);
    window.body.Row(theme::GapLarge);
    AddInputs(kit::Card(window.body, "Inputs").Grow());
    AddTypeSamples(window.body.Column("Middle", theme::GapLarge).Grow(1.15f));
    AddItemList(window.body);
    return window.close;
}

Node AddDialog(Node menu) {
    const auto dialog = kit::Dialog(menu, Literal("Not enough steel"));
    dialog.body.Icon("Picture", theme::IconHuge, "🏗️");
    dialog.body.Label("Message", theme::Paragraph,
                      Literal("The upgrade needs <b>12 more steel</b>. Make it in the smelter, or buy what is missing "
                              "and start right away."));
    Switches(kit::Button(dialog.buttons, "Cancel", Role::Quiet, Literal("Not now")).Grow(), menu, false);
    kit::Button(dialog.buttons, "Buy", Role::Spend, Literal("Buy")).Grow().Get<kit::ButtonFace>().SetPrice("💵", "24");
    return dialog.close;
}

} // namespace

void BuildKitShowcase(GameObject& screen) {
    const Node root = Node(screen).Paint({.top = theme::Mint.Shaded(0.8f), .bottom = theme::Confirm.Shaded(0.75f)});
    Say(kit::NameTag(root, "Tag", "🔨").At(anchor::Bottom, {-300, 560}), "12m 40s");
    kit::Tooltip(root, "Tooltip", Literal("Dispatchers drive your vehicles. Hire more to send more at once."))
        .At(anchor::Bottom, {200, 420});
    const Node hint = kit::Bubble(root, "Hint", anchor::Left).At(anchor::Left, {540, -430});
    hint.Label("Text", theme::Strong, Literal("Tap a tile"));

    const Node tiles = root.Row("Tiles", theme::GapLarge).At(anchor::BottomLeft, {32, 32});
    const std::tuple<const char*, const char*, Node (*)(Node)> pages[] = {
        {"Contracts", "📋", &AddContracts}, {"Controls", "🎛️", &AddControls}, {"Dialog", "💬", &AddDialog}};
    for (const auto& [name, icon, build] : pages) {
        const Node menu = root.Box(std::string(name) + "Menu").Hidden();
        kit::Scrim(menu);
        Switches(kit::HudTile(tiles, name, icon, Literal(name)), menu, true);
        Switches(build(menu), menu, false);
    }
    tiles["Contracts"]["Marker"].Get<kit::MarkerFace>().SetCount(3);
    AddStatusBar(root);
}

} // namespace tramvik
