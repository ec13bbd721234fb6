#include "menus/shop/ShopTabButton.h"

#include "art/kit/Kit.h"
#include "menus/shop/strip/ContinuousTabSegment.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/countdowns/UiLockAnim.h"

namespace tramvik {

CShopTabButton& CShopTabButton::Build(GameObject& root, const Picture& picture, IContinuousTabSegment& segment) {
    auto& button = root.Add<CShopTabButton>();
    button.segment = segment;
    const auto tab = kit::Node(root).Pad(theme::GapLarge, 0);
    // The chip below carries the padlock.
    tab["Lock"].Size(0, 0).At(anchor::Center);
    const auto icon = tab.Icon("Icon", 44, picture);
    icon.Object().SetAsFirstSibling();
    button.icon = icon;

    const auto chip = kit::Chip(tab, "LockedChip", theme::Ink).Pad(12, 0).At(anchor::Bottom, {0, -20});
    button.lockAnim = chip.Box("Padlock").Size(24, 24).Part<CUiLockAnim>("Anim", 24.0f);
    button.lockedText = chip.Label("Text", theme::SmallStrong.Sized(theme::SmallestType).Colored(theme::White));
    button.lockedCG = chip.Add<CanvasGroup>();
    button.lockedCG->SetShown(false);
    return button;
}

} // namespace tramvik
