/*
 * Builds the cover as a padded column that fills the root, with a title, a gift icon and a pulsing
 * text. The whole cover is one button, so a tap anywhere on it reaches OnButtonClick.
 */
#include "menus/buildings/DailyBuildingOverlay.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/controls/Button.h"

namespace tramvik {

CDailyBuildingOverlay& CDailyBuildingOverlay::Build(GameObject& root) {
    auto& overlay = root.Add<CDailyBuildingOverlay>();
    // The group sits on the root itself, so it governs the cover together with its texts and icon.
    overlay.canvasGroup = root.Add<CanvasGroup>();
    const auto cover = kit::Node(root).Column(theme::GapLarge).Fill().Pad(theme::GapLarge).Align(anchor::Center);
    cover.Paint({.corners = theme::CardCorner, .top = theme::Lighter(theme::Special, 0.25f), .bottom = theme::Special});
    cover.Tappable().Get<Button>().OnClick.AddListener(Bind(&overlay, &CDailyBuildingOverlay::OnButtonClick));
    cover.Label("Title", theme::OnColor(theme::Heading), "BuildingsMenu.DailyBuildingOffer.Title");
    cover.Icon("Gift", 200, "🎁");
    cover.Label("Text", theme::OnColor(theme::Strong), "BuildingsMenu.DailyBuildingOffer.Reveal")
        .Add<CTweener>(tweenAssets::Pulse());
    kit::Marker(cover);
    return overlay;
}

} // namespace tramvik
