#include "menus/passes/track/TransportPassRewardVisual.h"

#include "art/kit/Kit.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"

namespace tramvik {

CTransportPassRewardVisual& CTransportPassRewardVisual::Build(GameObject& root) {
    auto& visual = root.Add<CTransportPassRewardVisual>();
    const auto column = kit::Node(root).Column(2).Align(anchor::Center);
    const auto picture = column.Icon("Picture", PictureSize);
    visual.picture = picture;
    TextStyle caption = theme::SmallStrong.Wrapped();
    caption.minSize = SmallestCaption;
    visual.caption = column.Label("Caption", caption);
    const auto capacity = kit::Amount(column, "Capacity", "📦", theme::SmallStrong);
    visual.vehicleCapacityRow = capacity;
    visual.vehicleCapacity = capacity["Text"];

    visual.rarityIcon = column.Part<CUiRarityIconWithBg>("Rarity", theme::IconSmall).At(anchor::TopLeft, {6, -48});

    const auto tick = column.Box("Checkmark").Size(72, 72).At(anchor::Center, {0, 20});
    tick.Paint({.corners = theme::Round,
                .top = theme::Lighter(theme::Confirm, 0.2f),
                .bottom = theme::Confirm,
                .borderWidth = 5,
                .borderColor = theme::White});
    tick.Icon("Sign", 44, Symbol::Check).At(anchor::Center);
    visual.checkmark = tick;
    return visual;
}

} // namespace tramvik
