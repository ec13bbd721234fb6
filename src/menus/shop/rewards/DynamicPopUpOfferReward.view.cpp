#include "menus/shop/rewards/DynamicPopUpOfferReward.h"

#include "art/kit/Kit.h"
#include "art/kit/Rays.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/rewards/PopUpOfferVehicleHintArrow.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"

namespace tramvik {

CDynamicPopUpOfferReward& CDynamicPopUpOfferReward::Build(GameObject& root, EPreviewSource source) {
    auto& tile = root.Add<CDynamicPopUpOfferReward>();
    tile.previewSource = source;
    const auto box = kit::Node(root).Size(TileSize).At(anchor::Center);
    tile.canvasGroup = box.Add<CanvasGroup>();
    tile.canvasGroup->SetShown(false);

    const auto platform = box.Box("Platform").Size(290, 76).At(anchor::Bottom, {0, 22});
    platform.Paint({.corners = theme::Round,
                    .top = theme::White,
                    .bottom = theme::Track,
                    .lipHeight = 14,
                    .lipColor = theme::Disabled,
                    .shadowColor = theme::Shadow,
                    .shadowOffset = {0, -8},
                    .shadowBlur = 16});
    tile.platform = platform;

    const auto team = box.Box("Team").Size(TileSize).At(anchor::Center);
    tile.multipleDispatcherVisual = team;
    kit::Rays(team, 320, theme::White.WithAlpha(0.5f)).Add<CTweener>(tweenAssets::SlowSpin());
    for (const float x : {-92.f, 92.f, 0.f}) {
        tile.multipleDispatcherFaces.emplace_back(
            team.Icon("Face", x == 0 ? 190 : 160).At(anchor::Center, {x, x == 0 ? 14 : 34}));
    }

    // How many crates there are is told by the tile, so it stands in front.
    tile.crateVisual = box.Part<CCrateRewardVisual>("Crate", 220.f).At(anchor::Center, {0, 10});
    tile.tile = box.Part<CRewardTile>("Tile", CRewardTile::SStyle{.iconSize = 200,
                                                                  .amountText = theme::OnScene(theme::Title.Sized(60))})
                    .At(anchor::Top);

    const auto stats = box.Row("Stats", theme::GapSmall).At(anchor::Bottom, {0, 4});
    stats.Paint(theme::HudPill, theme::Round).Pad(theme::Gap, theme::GapSmall);
    tile.vehicleStats = stats;
    tile.vehicleRarity = stats.Part<CUiRarityIconWithBg>("Rarity", theme::IconMedium);
    tile.vehicleRarityText = stats.Label("RarityName", theme::OnColor(theme::Heading));
    stats.Icon("CapacityIcon", theme::IconSmall, "📦");
    tile.vehicleCapacity = stats.Label("Capacity", theme::OnColor(theme::Heading));

    tile.eyeButton = OnTap(kit::IconButton(box, "Preview", kit::Role::Quiet, "🔍", 92).At(anchor::TopRight, {-24, 0}),
                           Bind(&tile, &CDynamicPopUpOfferReward::OnEye));
    tile.crateHintArrow = box.Part<CPopUpOfferVehicleHintArrow>("HintArrow");
    tile.ResetValues();
    tile.isSet = false;
    return tile;
}

} // namespace tramvik
