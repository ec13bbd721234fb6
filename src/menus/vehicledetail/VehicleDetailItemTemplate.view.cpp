#include "menus/vehicledetail/VehicleDetailItemTemplate.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/vehiclecard/VehicleBrokenSticker.h"
#include "menus/vehiclecard/VehicleUpgradeArrow.h"
#include "menus/vehicledetail/VehicleDetailBurst.h"
#include "menus/vehicledetail/VehicleDetailEvolution.h"
#include "menus/vehicledetail/VehicleDetailMenu.h"
#include "menus/vehicledetail/VehicleDetailMenuAnimation.h"
#include "menus/vehicledetail/VehicleDetailReliability.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/controls/Button.h"
#include "platform/canvas/controls/Slider.h"
#include "platform/canvas/events/DeliberateTaps.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/UiButtonSound.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/items/UiRegionIcon.h"

namespace tramvik {

CVehicleDetailItemTemplate& CVehicleDetailItemTemplate::Build(GameObject& root) {
    auto& page = root.Add<CVehicleDetailItemTemplate>();
    root.Add<CanvasGroup>();
    const auto row = kit::Node(root).Row(theme::Gap).Fill().Pad(theme::Gap);

    const auto left = kit::Card(row, "Vehicle").Grow();
    page.BuildShowcase(left);
    page.BuildUpgradeArea(left);

    const auto right = row.Column("Sections", theme::Gap).Grow();
    page.BuildHeader(kit::Card(right, "Identity"));
    page.vehicleDetailReliability = right.Part<CVehicleDetailReliability>("Reliability");
    page.vehicleDetailEvolution = right.Part<CVehicleDetailEvolution>("Evolution").Grow();
    return page;
}

void CVehicleDetailItemTemplate::BuildShowcase(const kit::Node& card) {
    const auto art = card.Box("Art").Grow().Paint(theme::White);
    vehicleBackground = art;
    kit::Rays(art.Box("Light").Fill().Clip(theme::InsetCorner), 900, theme::White.WithAlpha(0.3f));
    vehicleImage = art.Icon("Picture", 0).Size(500, 360).At(anchor::Center);
    upgradeVehicleParticles = art.Part<CVehicleDetailBurst>("Burst", 220.f);
    repairAnim = art.Part<CVehicleDetailMenuAnimation>("Repairing");
    brokenSticker = art.Part<CVehicleBrokenSticker>("Broken", 112.f).At(anchor::TopLeft, {theme::Gap, -theme::Gap});

    const auto live = kit::IconButton(art, "LiveView", kit::Role::Quiet, "🎥");
    live.At(anchor::TopRight, {-theme::Gap, -theme::Gap}).Add<CUiButtonSound>();
    live.Get<Button>().OnClick.AddListener(Bind(this, [this] { vehicleDetailMenu->GoToVehicleLiveScene(); }));

    const auto caption = card.Row("Capacity", theme::GapSmall);
    caption.Icon("Icon", theme::IconSmall, "📦");
    caption.Label("Title", theme::Strong.Left(), "VehicleMenu.Capacity").Grow();
    capacityText = caption.Label("Value", theme::Heading);
    const auto indicator = kit::Badge(caption, "NextStep", theme::Confirm);
    upgradeIndicator = indicator;
    upgradeIndicatorValue = indicator["Text"];

    const auto bars = card.Box("Bars").Height(theme::BarHeight);
    upgradeIndicatorSlider = kit::ProgressBar(bars, "Preview", theme::Confirm);
    capacitySlider = kit::ProgressBar(bars, "Current", theme::Navigate).Tint(Color::Clear);
}

void CVehicleDetailItemTemplate::BuildUpgradeArea(const kit::Node& card) {
    const auto foot = card.Box("Foot").Height(176);
    const auto table = kit::Inset(foot, "Information").Fill().Align(anchor::Center);
    informationTable = table;
    informationTableIcon = table.Icon("Icon", 72);
    informationTableText = table.Label("Text", theme::Strong.Wrapped().Colored(theme::SoftInk));

    const auto area = foot.Column("UpgradeArea", theme::Gap).Fill().Align(anchor::Center);
    upgradeArea = area;
    const auto chips = area.Row("Price", theme::GapSmall).Align(anchor::Center);
    constexpr std::array<const char*, PriceParts> names{"Coins", "BasicScrews", "SecondaryScrews"};
    for (size_t index = 0; index < PriceParts; ++index) {
        const auto chip = kit::Chip(chips, names[index]).Height(theme::SmallButtonHeight);
        price[index] = {.frame = chip, .icon = chip.Icon("Icon", 48), .amount = chip.Label("Amount", theme::Strong)};
    }
    chips["Coins"].Tappable().Get<Button>().OnClick.AddListener(
        Bind(this, &CVehicleDetailItemTemplate::ExchangeCurrency));

    // The slot pulses, so that the button itself is free to be punched.
    const auto slot = area.Box("Slot");
    const auto button = kit::Button(slot, "Upgrade", kit::Role::Confirm, "General.Upgrade").Width(380);
    button.Get<Button>().OnClick.AddListener(Bind(this, &CVehicleDetailItemTemplate::DryUpgrade));
    button.Add<DeliberateTaps>();
    upgradeButton = button;
    upgradeButtonTweener = slot.Add<CTweener>(tweenAssets::Pulse(), false);
    upgradeArrow = button.Part<CVehicleUpgradeArrow>("Arrow").At(anchor::Left, {theme::Gap, 4});
}

void CVehicleDetailItemTemplate::BuildHeader(const kit::Node& card) {
    const auto row = card.Pad(theme::GapLarge, theme::Gap).Row("Row", theme::Gap);
    tabVehicleIcon = row.Icon("Type", 72);
    const auto words = row.Column("Words", 0).Grow();
    tabVehicleName = words.Label("Name", theme::Heading.Left());
    const auto rarity = words.Row("Rarity", theme::GapSmall);
    rarityIcon = rarity.Part<CUiRarityIconWithBg>("Flag", theme::IconSmall);
    rarityText = rarity.Label("Text", theme::SmallStrong.Colored(theme::SoftInk));
    regionNumberIcon = row.Part<CUiRegionIcon>("Region", 64.f);
}

} // namespace tramvik
