/*
 * Lays out the card of one trip and fills the widget references that the rest of the class works
 * with. The vehicle stands at the left, the load with its progress bar in the middle, and the
 * buttons in a column at the right. Both taps are bound to the item here, while managers and trip
 * come later through Construct and Set.
 */
#include "menus/dispatchers/DispatchersMenuItem.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/events/RapidTaps.h"
#include "platform/text/Label.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

CDispatchersMenuItem& CDispatchersMenuItem::Build(GameObject& root) {
    auto& item = root.Add<CDispatchersMenuItem>();
    const auto card = kit::Card(kit::Node(root).Size(Size)).Fill();
    item.collectBackground = card.Box("Arrived").Fill().Paint(theme::Lighter(theme::Mint, 0.4f), theme::CardCorner);
    item.vehicleIcon = card.Icon("Vehicle", 0).Size(150, 110).At(anchor::Left, {12, 0});

    // The margins leave 650 - 172 - 188 = 290 in width and 130 - 6 - 10 = 114 in height. The three
    // rows use that height up: 36 + 44 + 30, plus two gaps of 2. A taller row needs smaller
    // margins.
    const auto load = card.Column("Load", 2).Fill({.left = 172, .right = 188, .top = 6, .bottom = 10});
    load.Align(anchor::Left);
    item.vehicleTitle = load.Label("Name", theme::SmallStrong.Left()).Height(36);
    const auto cargo = load.Row("Cargo", theme::GapSmall).Height(44);
    item.materialIcon = cargo.Icon("Material", 44);
    item.materialAmount = cargo.Label("Amount", theme::Strong);
    cargo.Spacer();
    item.customerAvatar = cargo.Icon("Customer", 44);
    // One bar serves two fields: the slider is the bar itself, and the countdown is added to the
    // bar's Text node.
    const auto bar = kit::ProgressBar(load, "Progress", theme::Confirm, 30);
    item.slider = bar;
    item.countdown = bar["Text"].Add<CUiCountdown>();

    // Places a node in the right-hand column. Its width of 160 has to stay within the 188 that
    // Load leaves free at the right, which gives 28 for the gaps.
    const auto atRight = [](const kit::Node& node, float y) {
        return node.Width(160).At(anchor::Right, {-theme::Gap, y});
    };
    // Caption and speed-up button share this parent, so switching activeGroup shows or hides both
    // at once. The collect button hangs on the card itself and is not affected.
    const auto active = card.Box("UnderWay").Fill();
    item.activeGroup = active;
    atRight(active.Label("Caption", theme::Caption, "DispatchMenu.SpeedUp"), 40);
    const auto speedUp = active.Part<CPriceButton>("SpeedUp", kit::Role::Spend, kit::Words(), theme::SmallButtonHeight);
    atRight(speedUp.Pad(theme::GapSmall, 0), -14).Add<CUiButtonSound>();
    item.speedupButton = speedUp;
    item.speedupButton->AddListener(Bind(&item, &CDispatchersMenuItem::button_SpeedUp));
    item.confirmSpeedupOverlay = speedUp.Part<CUiHardCurrencyConfirmOverlay>("Confirm");
    item.confirmSpeedupOverlay->StandBeside();

    const auto collect = atRight(kit::Button(card, "Collect", kit::Role::Confirm).Pad(theme::GapSmall, 0), 0);
    OnTap(collect, Bind(&item, &CDispatchersMenuItem::button_Collect));
    collect.Add<RapidTaps>("Collect");
    item.collectButton = collect;
    item.collectTweener = collect.Add<CTweener>(tweenAssets::Pulse(), false);
    return item;
}

} // namespace tramvik
