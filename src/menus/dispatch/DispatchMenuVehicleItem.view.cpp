/*
 * Builds the vehicle card and its bubble out of kit nodes. The card has a picture header on top
 * and a foot for buttons below, with a strip between them for the trip or its countdown. Build
 * makes the frame, BuildOverlay the notices over the picture and BuildActions the buttons, and
 * each stores the widgets that are later filled, shown or hidden. Several of them share one place
 * on purpose, so showing one usually means hiding its neighbours.
 */
#include "menus/dispatch/DispatchMenuVehicleItem.h"

#include "art/kit/Kit.h"
#include "core/scenes/CanvasOrder.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/dispatch/DispatchMenuVehicleItemProgressCountdown.h"
#include "menus/dispatch/DispatchVehicleHeader.h"
#include "menus/vehiclecard/VehicleBrokenSticker.h"
#include "menus/vehiclecard/VehiclesMenuButtonStateController.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/text/Label.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/guidance/GoToButton.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

namespace {

constexpr float VehicleCardMargin = 12;
// One small button with the margin above and below it, so 24 more than SmallButtonHeight. The
// header ends at this height, and the strip and overlay are measured from it.
constexpr float VehicleCardFootHeight = theme::SmallButtonHeight + 2 * VehicleCardMargin;

// The confirm button, the locked row and the actions row all pass through here and get the same
// rectangle, so only one of them can usefully be shown at a time.
kit::Node AtVehicleCardFoot(const kit::Node& node) {
    return node.Dock(anchor::Bottom, theme::SmallButtonHeight, Padding::All(VehicleCardMargin));
}

/// The strip along the lower edge of the picture.
kit::Node OverVehicleCardFoot(const kit::Node& node, float height) {
    // The last inset lifts the strip clear of the foot, by the foot's height and a small gap.
    return node.Dock(anchor::Bottom, height,
                     {VehicleCardMargin, VehicleCardMargin, 0, VehicleCardFootHeight + theme::GapSmall});
}

} // namespace

CDispatchMenuVehicleNotFull& CDispatchMenuVehicleNotFull::Build(GameObject& root) {
    auto& bubble = root.Add<CDispatchMenuVehicleNotFull>();
    const auto tooltip = kit::Tooltip(kit::Node(root).Fill(), "Bubble", {}, 340).Hidden();
    tooltip.GetRectTransform().SetAnchors(anchor::Top, anchor::Top);
    // One step above the mode menus, so that nothing drawn at their order covers the bubble.
    tooltip.Add<Canvas>().SetSortingOrder(canvasOrder::ModeMenus + 1);
    bubble.holder = tooltip;
    // Found by name, so the label inside the tooltip has to keep the name "Text".
    bubble.capacity = tooltip["Text"];
    return bubble;
}

CDispatchMenuVehicleItem& CDispatchMenuVehicleItem::Build(GameObject& root) {
    auto& item = root.Add<CDispatchMenuVehicleItem>();
    item.canvasGroup = root.Add<CanvasGroup>();
    // It gets the taps that nothing on the card takes.
    root.Add<Button>().OnClick.AddListener(Bind(&item, &CDispatchMenuVehicleItem::OnIdleCardTapped));
    // The card fills the root, so its button gets a tap before the root's button does.
    const auto card = kit::Card(kit::Node(root).Size(Size)).Fill();
    item.mainButton = card.Add<Button>();
    item.mainButton->OnClick.AddListener(Bind(&item, &CDispatchMenuVehicleItem::OnCardTapped));
    item.header = card.Part<CDispatchVehicleHeader>("Header").Fill({.bottom = VehicleCardFootHeight});

    const auto info = OverVehicleCardFoot(card.Row("Trip", theme::GapSmall), 48);
    const auto load = kit::Chip(info, "Load", theme::Card).Pad(VehicleCardMargin, 2);
    item.vehicleInfo = info;
    item.materialIcon = load.Icon("Icon", 44);
    item.capacityText = load.Label("Text", theme::Heading);
    // Takes up the free width and so pushes the travel time to the far end of the strip.
    info.Spacer();
    // Only the label inside the badge is kept. To hide the badge as well, hide vehicleInfo, which
    // holds the whole strip.
    item.travelTimeText = kit::Badge(info, "TravelTime", theme::HudPill)["Text"];

    item.BuildOverlay(card);
    item.BuildActions(card);
    item.vehicleNotFull = card.Part<CDispatchMenuVehicleNotFull>("NotFull");
    return item;
}

void CDispatchMenuVehicleItem::BuildOverlay(const kit::Node& card) {
    const auto overlay = card.Column("Overlay", theme::GapSmall).Fill().Align(anchor::Center);
    // The padding keeps the centred content off the title above and the foot below.
    // unavailableText places itself with Fill and repeats these numbers, so change both together.
    bgOverlay = overlay.Pad({theme::Gap, theme::Gap, 48, VehicleCardFootHeight + 56});
    // A line under the name, which leaves the vehicle in sight.
    const auto notice = [&](const char* name, const char* picture, const char* key) {
        // All three notices get this same spot, so two shown at once would cover each other.
        const auto line = overlay.Row(name, 6).Hug().At(anchor::TopLeft, {VehicleCardMargin, -46});
        line.Icon("Icon", 30, picture);
        line.Label("Text", theme::OnScene(theme::SmallStrong.Sized(theme::SmallestType)), key);
        return line;
    };
    // The prompt is a child of the rim, so confirmPrompt switches both with one call.
    const auto rim = kit::Rim(overlay, "Asking", theme::Confirm);
    kit::Badge(rim, "Prompt", theme::Confirm, "DispatchMenu.TapAgain").At(anchor::Top, {0, -56});
    confirmPrompt = rim;
    notOwnedGraphics = notice("NotOwned", "🔒", "DispatchMenu.NotOwned");
    onTheRoadText = notice("OnTheRoad", "🛣️", "DispatchMenu.Vehicle.OnTheRoad");
    cargoTerminalContent = notice("CargoTerminal", "🏭", "DispatchMenu.Vehicle.InCargoTerminal");
    brokenSticker = overlay.Part<CVehicleBrokenSticker>("Broken");
    unavailableText = overlay.Label("Unavailable", theme::OnScene(theme::Strong).Wrapped())
                          .Fill({theme::Gap, theme::Gap, 48, VehicleCardFootHeight + 56});
}

void CDispatchMenuVehicleItem::BuildActions(const kit::Node& card) {
    using Countdown = CDispatchMenuVehicleItemProgressCountdown;
    // Lies on the same lower edge as the trip strip, so the two overlap if both are shown.
    // Countdown::Build leaves it hidden until Show is called.
    inProgressCountdown =
        Countdown::Build(OverVehicleCardFoot(kit::ProgressBar(card, "Countdown").Tint(theme::Card), theme::BarHeight));

    // It takes the place of the other buttons, so that the second tap lands where the first did.
    const auto confirm = AtVehicleCardFoot(kit::SmallButton(card, "ConfirmSend", kit::Role::Confirm));
    confirm.Get<Button>().OnClick.AddListener(Bind(this, &CDispatchMenuVehicleItem::button_RequestSendVehicle));
    // The same name as on the Send button, so that both belong to one group of rapid taps. Collect
    // has a name of its own.
    confirm.Add<RapidTaps>("Send");
    confirmDispatchButton = confirm;

    const auto locked = AtVehicleCardFoot(card.Row("Locked", theme::GapSmall).Align(anchor::Center));
    locked.Icon("Icon", 30, "🔒");
    lockedFoot = locked;
    lockedText = locked.Label("Text", theme::SmallStrong.Colored(theme::SoftInk));

    // Every child of this row grows, so whichever are shown share its width.
    const auto foot = AtVehicleCardFoot(card.Row("Actions", VehicleCardMargin));
    actions = foot;
    vehicleInfoButtonController =
        foot.Part<CVehiclesMenuButtonStateController>("VehicleInfo").Pad(theme::GapSmall, 0).Grow();
    // Unlike the other countdown this one is part of the actions row, and disappears with it.
    inProgressCountdownOnTheRoad = Countdown::Build(kit::ProgressBar(foot, "BackIn").Grow());

    const auto send = kit::SmallButton(foot, "Send", kit::Role::Confirm, "DispatchMenu.Send").Grow();
    send.Get<Button>().OnClick.AddListener(Bind(this, &CDispatchMenuVehicleItem::button_ShowConfirmDispatchButton));
    send.Add<RapidTaps>("Send");
    send.Pad(theme::GapSmall, 0).Get<kit::ButtonFace>().SetIcon(Symbol::Right);
    sendButton = send;
    goToButton = foot.Part<CGoToButton>("GoTo").Grow();

    const auto speedUp =
        foot.Part<CPriceButton>("SpeedUp", kit::Role::Spend, "DispatchMenu.SpeedUp", theme::SmallButtonHeight).Grow();
    speedUp.Add<CUiButtonSound>();
    speedUpButton = speedUp;
    speedUpButton->AddListener(Bind(this, &CDispatchMenuVehicleItem::button_SpeedUp));
    // A part of the speed-up button, so it can only be seen while that button is shown.
    confirmSpeedupGraphics = speedUp.Part<CUiHardCurrencyConfirmOverlay>("Confirm");

    // Material, amount and button form one panel, so collectPanel switches all three. The amount
    // grows while the button stays 170 wide, so the label takes up any spare room.
    const auto arrived = foot.Row("Arrived", theme::GapSmall).Grow();
    collectPanel = arrived;
    materialImage = arrived.Icon("Material", theme::IconMedium);
    materialCollectAmountText = arrived.Label("Amount", theme::Heading.Left()).Grow();
    const auto collect = kit::SmallButton(arrived, "Collect", kit::Role::Confirm, "Generic.Collect").Width(170);
    collect.Get<Button>().OnClick.AddListener(Bind(this, &CDispatchMenuVehicleItem::button_DoCollectAnimation));
    // A load after the other, but not on to sending whichever vehicle takes the place of the last.
    collect.Add<RapidTaps>("Collect");
    collectButton = collect;
    collectButtonTweener = collect.Add<CTweener>(tweenAssets::Pulse(), false);
}

} // namespace tramvik
