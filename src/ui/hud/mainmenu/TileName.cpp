/*
 * Shows a badge with a tile's name after the pointer has rested on the tile for 0.4 seconds.
 * Entering starts a delayed call to `Show`; leaving, pressing or being disabled ends in `Hide`,
 * which also cancels that call.
 */
#include "ui/hud/mainmenu/TileName.h"

#include "art/kit/Kit.h"
#include "engine/rendering/Screen.h"
#include "platform/tween/Tweens.h"

namespace tramvik {

CTileName& CTileName::AddTo(GameObject& tile, std::string textKey) {
    auto& tileName = tile.Add<CTileName>();
    tileName.name = kit::Badge(tile, "Name", theme::HudPill, std::move(textKey)).At(anchor::Center).Hidden();
    return tileName;
}

void CTileName::OnPointerEnter(PointerEvent&) {
    constexpr float RestSeconds = 0.4f;
    rest = tweens::DelayedCall(*this, RestSeconds, Bind(this, &CTileName::Show));
}

void CTileName::OnPointerExit(PointerEvent&) {
    Hide();
}

void CTileName::OnPointerDown(PointerEvent&) {
    Hide();
}

void CTileName::Show() {
    const GameObject* caption = Object().FindChild("Caption");
    if (caption && caption->IsActiveSelf()) {
        return;
    }
    // Towards the middle of the screen.
    const bool isOnTheLeft = 2 * GetRectTransform().ScreenRect().Center().x < static_cast<float>(CScreen::Width());
    const Vec2 side = isOnTheLeft ? anchor::Right : anchor::Left;
    name->SetAnchors(side, side);
    // The pivot is the opposite of the anchor: fixed to the tile's right edge, the badge grows to
    // the right, so a long name does not cover the tile.
    name->SetPivot(Vec2(1) - side);
    name->SetAnchoredPosition({isOnTheLeft ? theme::Gap : -theme::Gap, 0});
    name->Object().SetActive(true);
}

void CTileName::Hide() {
    // Without this, a name still waiting would appear after the pointer had left.
    rest.Kill();
    name->Object().SetActive(false);
}

} // namespace tramvik
