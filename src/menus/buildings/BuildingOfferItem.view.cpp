#include "menus/buildings/BuildingOfferItem.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "menus/buildings/DailyBuildingOverlay.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

CBuildingOfferItem& CBuildingOfferItem::Build(GameObject& root) {
    auto& offer = root.Add<CBuildingOfferItem>();
    const auto frame = kit::Node(root).Size(CardSize).At(anchor::TopLeft);
    const auto art = offer.BuildCard(root, 250);
    const auto body = frame["Card"];
    // There are badges above and below it.
    art["Picture"].Size(Vec2(184));

    const auto banner = kit::Badge(art, "Banner", theme::Special).At(anchor::Top, {0, -12});
    offer.banner = banner;
    offer.offerTitle = banner["Text"];
    const auto time = kit::Badge(art, "EndsIn", theme::HudPill).At(anchor::BottomLeft, {12, 8});
    offer.countdownChip = time;
    offer.countdown = time["Text"].Add<CUiCountdown>();
    OnTap(kit::IconButton(art, "Preview", kit::Role::Quiet, "🔍", 64).At(anchor::BottomRight, {-12, 8}),
          Bind(&offer, &CBuildingOfferItem::OnEyeButton));
    offer.lastChanceSticker = art.Part<CUiLastChanceSticker>("LastChance").At(anchor::Left, {12, 0});

    const auto soldOut =
        body.Row("SoldOut", 0).Height(80).Align(anchor::Center).Paint(theme::Panel, theme::ButtonCorner);
    soldOut.Label("Text", theme::Strong, "BuildingsMenu.DailyBuildingOffer.SoldOut");
    offer.soldOutSticker = soldOut.Hidden();

    const Color clear = theme::White.WithAlpha(0);
    offer.outline = body.Box("Outline").Fill().Paint(
        {.corners = theme::CardCorner, .top = clear, .bottom = clear, .borderWidth = 5, .borderColor = theme::White});
    offer.overlay = frame.Part<CDailyBuildingOverlay>("Cover");
    return offer;
}

} // namespace tramvik
