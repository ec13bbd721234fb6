/*
 * Lays out the welcome rewards menu: a window with the preview above and a row of day cards below.
 * The menu's Build creates the preview and the cards and keeps references to them, while the
 * preview's Build does the same for its picture, texts, note and button. Texts and pictures that
 * depend on the reward are left open here and filled in when the menu opens.
 */
#include "menus/welcomerewards/WelcomeRewardsMenu.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "config/ConfigStatic.h"
#include "config/daily/ConfigStaticDailyRewards.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/welcomerewards/WelcomeRewardsMenuItem.h"
#include "menus/welcomerewards/WelcomeRewardsMenuPreview.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/managers/MenuRegistration.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/texts/UiTextValueUnderWrapper.h"

namespace tramvik {

namespace {

// Registers the Build function under the menu's id during static initialization; the menu itself
// is not built at this point.
const CMenuRegistration welcomeRewardsMenu(EGlobalMenuId::WelcomeRewards,
                                           Template<CWelcomeRewardsMenu>("WelcomeRewards",
                                                                         &CWelcomeRewardsMenu::Build));

} // namespace

CWelcomeRewardsMenu& CWelcomeRewardsMenu::Build(GameObject& root) {
    // The row is as high as the raised card, 230 + 30 = 260, so that the card of the next gift can
    // grow without leaving the row.
    constexpr float DaysHeight = CWelcomeRewardsMenuItem::Height + CWelcomeRewardsMenuItem::HeightIncrease;
    auto& menu = root.Add<CWelcomeRewardsMenu>();
    const auto window = kit::Window(root, "WelcomeRewards.Title");
    menu.UseWindow(window);
    window.close.Hidden();
    menu.preview = CWelcomeRewardsMenuPreview::Build(window.body.Box("Preview").Grow(), menu);
    const auto days = window.body.Row("Days", theme::Gap).Height(DaysHeight);
    // The names count from 1 but the vector from 0, so Day1 is items[0]. The row gets one card for
    // each configured reward, and code that indexes the cards relies on that.
    for (int day = 1; day <= CConfigStatic::DailyRewards().GetRewardsCount(); ++day) {
        menu.items.push_back(CWelcomeRewardsMenuItem::Build(days.Box(Format("Day{0}", day)).Grow()));
    }
    return menu;
}

// Puts the node in its place, gives it a group for fading, and remembers the place, so that later
// moves can be reckoned from it.
auto CWelcomeRewardsMenuPreview::MakePart(const kit::Node& node, Vec2 place) -> SPart {
    return {node.At(anchor::Center, place), node.Add<CanvasGroup>(), place};
}

CWelcomeRewardsMenuPreview& CWelcomeRewardsMenuPreview::Build(GameObject& root, CWelcomeRewardsMenu& owner) {
    constexpr float PictureSize = 340;
    constexpr float TextWidth = 560;
    constexpr float PictureX = -320;
    constexpr float TextX = 230;
    auto& preview = root.Add<CWelcomeRewardsMenuPreview>();
    preview.menu = owner;
    const kit::Node stage(root);
    stage.Paint({.corners = theme::CardCorner, .top = theme::Sky, .bottom = theme::Lighter(theme::Sky, 0.7f)})
        .Clip(theme::CardCorner);
    // A box without size at the picture's x, so that the rays spread from behind the picture. They
    // are not an SPart and therefore keep turning while the gifts change; the stage's Clip cuts
    // them off at the card's edge.
    const auto shine = stage.Box("Shine").Size(0, 0).At(anchor::Center, {PictureX, 0});
    kit::Rays(shine, 1700, theme::White.WithAlpha(0.45f)).Add<CTweener>(tweenAssets::SlowSpin());

    const auto picture = stage.Icon("Picture", PictureSize);
    preview.rewardImage = picture;
    preview.picture = MakePart(picture, {PictureX, 0});

    const auto texts = stage.Column("Texts", theme::Gap).Align(anchor::Center).Size(TextWidth, 200);
    preview.rewardName = texts.Label("Name", theme::Title.Wrapped());
    preview.rewardValue = texts.Part<CUiTextValueUnderWrapper>("Amount").Hug();
    preview.rewardSpecificVisuals = texts.Part<CWelcomeRewardsMenuPreviewRewardSpecificVisuals>("Facts").Hug();
    preview.texts = MakePart(texts, {TextX, 96});

    // Lies just above the button's resting place, -46 against -82, which is why the button moves
    // down whenever the note is shown.
    const auto note = stage.Label("OpensTomorrow", theme::Strong).Size(TextWidth, 40);
    preview.tomorrowNote = note;
    preview.opensTomorrow = MakePart(note, {TextX, -46});

    // The outer box slides and fades while the button inside it pulses, so the two animations work
    // on separate objects.
    const auto place = stage.Box("ButtonPlace").Size(360, theme::ButtonHeight);
    const auto confirm = kit::Button(place, "Confirm", kit::Role::Confirm, "Generic.Claim").Fill();
    confirm.Add<CTweener>(tweenAssets::Pulse());
    OnTap(confirm, Bind(&preview, &CWelcomeRewardsMenuPreview::OnClick));
    preview.confirmButton = confirm;
    preview.button = MakePart(place, {TextX, -82});
    return preview;
}

// Builds the rows for a vehicle and for a building side by side. SetVehicle, SetBuilding or
// SetInactive has to run afterwards to choose which of them is seen.
CWelcomeRewardsMenuPreviewRewardSpecificVisuals&
CWelcomeRewardsMenuPreviewRewardSpecificVisuals::Build(GameObject& root) {
    auto& visuals = root.Add<CWelcomeRewardsMenuPreviewRewardSpecificVisuals>();
    const kit::Node node(root);
    node.Row(0).Align(anchor::Center);
    const auto vehicle = node.Row("Vehicle", theme::GapLarge).Align(anchor::Center).Hug();
    visuals.vehicleVisualsHolder = vehicle;
    const auto rarity = vehicle.Row("RarityRow", theme::GapSmall).Align(anchor::Center).Hug();
    visuals.rarityIconWithBg = rarity.Part<CUiRarityIconWithBg>("Rarity", 44.f);
    visuals.rarityName = rarity.Label("RarityName", theme::Strong);
    visuals.capacity = kit::Amount(vehicle, "Capacity", "📦")["Text"];

    const auto building = node.Row("Building", theme::GapLarge).Align(anchor::Center).Hug();
    visuals.buildingVisualsHolder = building;
    visuals.populationBoost = kit::Amount(building, "PopulationBoost", "👥")["Text"];
    visuals.areaRange = kit::Amount(building, "AreaRange", "📐")["Text"];
    return visuals;
}

} // namespace tramvik
