/*
 * Builds both stickers on the same round face of fixed size. They differ in what stands on it: one
 * label for the value, or a multiplier above a countdown on a face that wiggles.
 */
#include "menus/shop/tiles/MultiplierStickers.h"

#include "art/kit/Kit.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/Shape.h"
#include "ui/widgets/countdowns/UiCountdown.h"

namespace tramvik {

namespace {

kit::Node StickerFace(kit::Node root) {
    const auto face = root.Column("Face", 0).Size(128, 128).Align(anchor::Center).Pad(theme::GapSmall);
    return face.Paint({.corners = theme::Round,
                       .top = theme::Lighter(theme::Danger, 0.2f),
                       .bottom = theme::Danger,
                       .borderWidth = 4,
                       .shadowColor = theme::Shadow,
                       .shadowOffset = {0, -3},
                       .shadowBlur = 8});
}

} // namespace

CValueMultiplierSticker& CValueMultiplierSticker::Build(GameObject& root) {
    auto& sticker = root.Add<CValueMultiplierSticker>();
    sticker.valueText = StickerFace(root).Label("Value", theme::OnColor(theme::Heading));
    // Sits on the root, so that SetVisible covers the face and its text together.
    sticker.canvasGroup = root.Add<CanvasGroup>();
    return sticker;
}

COfferwallMultiplierSticker& COfferwallMultiplierSticker::Build(GameObject& root) {
    auto& sticker = root.Add<COfferwallMultiplierSticker>();
    // Hidden from the start, since nothing is known of a bonus yet.
    // COfferwallMultiplierSticker::Set activates the object.
    const auto face = StickerFace(kit::Node(root).Hidden());
    face.Add<CTweener>(tweenAssets::Wiggle());
    sticker.bonusMultiplier = face.Label("Multiplier", theme::OnColor(theme::Title.Sized(42)));
    // The countdown is a component of the label's own node, so both go when that node does.
    sticker.bonusCountdown = face.Label("TimeLeft", theme::OnColor(theme::SmallStrong)).Add<CUiCountdown>();
    return sticker;
}

} // namespace tramvik
