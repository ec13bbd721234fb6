#include "menus/dispatchers/DispatchersMenuItem.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/RectTransform.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/text/Label.h"
#include "ui/countdowns/UiCountdown.h"
#include "ui/dialogs/ConfirmOverlays.h"
#include "ui/prices/UiPriceDisplay.h"

namespace tramvik {

CDispatchersMenuItem& CDispatchersMenuItem::Build(GameObject& root) {
    auto& item = root.Add<CDispatchersMenuItem>();
    const auto card = kit::Card(kit::Node(root).Size(Size)).Fill();
    item.collectBackground = card.Box("Arrived").Fill().Paint(theme::Lighter(theme::Mint, 0.4f), theme::CardCorner);
    item.vehicleIcon = card.Icon("Vehicle", 0).Size(150, 110).At(anchor::Left, {12, 0});

    const Padding middle{.left = 172, .right = 188, .top = 6, .bottom = 10};
    item.vehicleTitle = card.Label("Name", theme::SmallStrong.Left()).Dock(anchor::Top, 36, middle);
    const auto cargo = card.Row("Cargo", theme::GapSmall).Dock(anchor::Top, 44, {middle.left, middle.right, 42, 0});
    item.materialIcon = cargo.Icon("Material", 44);
    item.materialAmount = cargo.Label("Amount", theme::Strong);
    cargo.Spacer();
    item.customerAvatar = cargo.Icon("Customer", 44);

    const auto atRight = [](const kit::Node& button) {
        return button.Pad(theme::GapSmall, 0).Width(160).At(anchor::Right, {-theme::Gap, 0});
    };
    const auto active = card.Box("UnderWay").Fill();
    item.activeGroup = active;
    const auto bar = kit::ProgressBar(active, "Progress", theme::Sky, 30).Dock(anchor::Bottom, 30, middle);
    item.slider = bar;
    item.countdown = bar["Text"].Add<CUiCountdown>();
    const auto speedUp = atRight(active.Part<CPriceButton>("SpeedUp", kit::Role::Spend, kit::Literal("⚡")));
    item.speedupButton = speedUp;
    item.speedupButton->AddListener(Bind(&item, &CDispatchersMenuItem::button_SpeedUp));
    item.confirmSpeedupOverlay = speedUp.Part<CUiHardCurrencyConfirmOverlay>("Confirm");

    const auto collect = atRight(kit::Button(card, "Collect", kit::Role::Confirm));
    collect.Get<Button>().OnClick.AddListener(Bind(&item, &CDispatchersMenuItem::button_Collect));
    item.collectButton = collect;
    item.collectTweener = collect.Add<CTweener>(tweenAssets::Pulse(), false);
    return item;
}

} // namespace tramvik
