/*
 * Builds the widget tree of a card and keeps references to the parts that change later. Both
 * builders attach the component to the root first and then run the shared BuildCard, which takes
 * the height of the picture area. The stash card then restyles the button that BuildCard has
 * stored. The overlay, the maxed-out panel and the lock start hidden, so a new card shows its
 * picture, stats and button until one of them is switched on.
 */
#include "menus/buildings/BuildingsMenuItem.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/buildings/BuildingStatColumn.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiLockAnim.h"
#include "ui/widgets/prices/UiPriceDisplay.h"

namespace tramvik {

CBuildingsMenuItem& CBuildingsMenuItem::Build(GameObject& root) {
    auto& item = root.Add<CBuildingsMenuItem>();
    item.BuildCard(root, 250);
    return item;
}

CBuildingsMenuItemStash& CBuildingsMenuItemStash::Build(GameObject& root) {
    auto& item = root.Add<CBuildingsMenuItemStash>();
    item.BuildCard(root, 204);
    // `button` is set inside BuildCard, so this restyling can't move above that call.
    item.button->Get<kit::ButtonFace>().SetRole(kit::Role::Navigate);
    kit::Words("BuildingsMenu.Item.Place").ShowIn(kit::Node(*item.button)["Caption"].Get<Label>());
    kit::Node(*item.button)["Caption"].Object().SetActive(true);
    return item;
}

kit::Node CBuildingsMenuItem::BuildCard(GameObject& root, float artHeight) {
    constexpr float Corner = 12;
    // The card body and the button share this action, so a tap on either ends in OnTapped.
    const Action<> tap = Bind(this, &CBuildingsMenuItem::OnTapped);
    const auto body = kit::Card(root).Column(theme::GapSmall).Pad(theme::GapLarge).Fill().Tappable();
    OnTap(body, tap);
    card = body;
    mainCG = body.Add<CanvasGroup>();

    const auto art = kit::CardArt(body, theme::Sky, artHeight);
    backdrop = art;
    image = art.Icon("Picture", artHeight - theme::GapSmall).At(anchor::Center);
    dimensions = kit::Badge(art, "Size", theme::HudPill).At(anchor::TopLeft, {Corner, -Corner})["Text"];
    quantityLeft = kit::Badge(art, "Owned", theme::HudPill).At(anchor::TopRight, {-Corner, -Corner})["Text"];
    maxedOutOverlay = art.Box("Finished").Fill().Paint(theme::Mist.WithAlpha(0.6f), theme::CardCorner).Hidden();

    title = body.Label("Name", theme::Heading.Sized(30)).Height(40);
    statRows = body.Part<CBuildingStatColumn>("Stats");
    body.Spacer();

    const auto buy = OnTap(kit::Button(body, "Buy", kit::Role::Confirm).Height(80), tap);
    button = buy;
    priceDisplay =
        buy.Add<CUiPriceDisplay>(Ref<Label>(buy["Price"].Get<Label>()), Ref<Image>(buy["PriceIcon"].Get<Image>()));

    // As tall as the buy button, 80, so one can take the other's place without moving the rest of
    // the column.
    const auto full =
        body.Column("MaxedOut", 0).Align(anchor::Center).Height(80).Paint(theme::Panel, theme::ButtonCorner);
    maxedOut = full.Hidden();
    full.Label("Text", theme::Strong, "BuildingsMenu.Item.MaxedOut");
    newAtLevelText = full.Label("NextLevel", theme::Caption);

    // The lock has its own canvas group inside the body's, so its opacity can change without
    // touching the card beneath.
    const auto lock = body.Box("Lock").Fill().Paint(theme::Track.WithAlpha(0.55f), theme::CardCorner).Hidden();
    lockCG = lock.Add<CanvasGroup>();
    lockAnim = lock.Part<CUiLockAnim>("Padlock", 110.0f).At(anchor::Top, {0, -80});
    const auto reason =
        lock.Row("Reason", 0).Align(anchor::Center).Dock(anchor::Bottom, 80, Padding::All(theme::GapLarge));
    unlockLevel = reason.Paint(theme::SoftInk, theme::ButtonCorner).Label("Text", theme::OnColor(theme::Strong)).Grow();
    return art;
}

} // namespace tramvik
