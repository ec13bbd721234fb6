#include "core/screens/UiLoadingScreenGraphicsPromo.h"

#include "art/kit/Kit.h"
#include "art/pictures/Pictures.h"
#include "core/screens/UiScaleImageToFullscreen.h"
#include "protocol/ids/Currency.h"

namespace tramvik {

CUiLoadingScreenGraphicsPromo& CUiLoadingScreenGraphicsPromo::Build(GameObject& root) {
    auto& promo = root.Add<CUiLoadingScreenGraphicsPromo>();
    const auto poster = kit::Card(kit::Node(root).Fill(), "Poster").Size(1200, 760).At(anchor::Center, {0, 70});

    const auto heading = poster.Row("Heading", theme::GapLarge).Align(anchor::Center);
    promo.currencyIcon = heading.Icon("Currency", theme::IconLarge, Pictures::Of(ECurrency::LeagueCoin));
    promo.secondaryTitle = heading.Label("Name", theme::Display);

    const auto art = poster.Box("Art").Grow().Paint(theme::Sky, theme::InsetCorner).Clip(theme::InsetCorner);
    const auto picture = art.Icon("Picture", 0).At(anchor::Center);
    picture.Add<CUiScaleImageToFullscreen>();
    promo.mainImage = picture;

    promo.passPrizes = art.Icon("Prizes", 0).Size(Vec2(PassPrizesSize)).At(anchor::Center);

    const auto ribbon = art.Row("Phase", 0)
                            .Pad(theme::GapHuge, theme::GapSmall)
                            .Hug()
                            .At(anchor::TopLeft, {theme::GapLarge, -theme::GapLarge})
                            .Paint(theme::White, theme::Round);
    promo.titleBackground = ribbon;
    promo.title = ribbon.Label("Text", theme::OnColor(theme::Heading));

    const auto time = poster.Row("Time", theme::Gap).Align(anchor::Center);
    time.Icon("Clock", theme::IconMedium, "⏰");
    promo.duration = time.Label("Duration", theme::Heading);
    return promo;
}

} // namespace tramvik
