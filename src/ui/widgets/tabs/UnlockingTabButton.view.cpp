#include "ui/widgets/tabs/UnlockingTabButton.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

void CUnlockingTabButton::BuildFace(const Picture& picture) {
    const auto tab = kit::Node(Object()).Pad(theme::GapLarge, 0);
    // The chip below carries the padlock.
    tab["Lock"].Size(0, 0).At(anchor::Center);
    const auto sign = tab.Icon("Icon", 44, picture);
    sign.Object().SetAsFirstSibling();
    icon = sign;

    const auto chip = kit::Chip(tab, "LockedChip", theme::Ink).Pad(12, 0).At(anchor::Bottom, {0, -20});
    lockAnim = chip.Box("Padlock").Size(24, 24).Part<CUiLockAnim>("Anim", 24.0f);
    lockedText = chip.Label("Text", theme::SmallStrong.Sized(theme::SmallestType).Colored(theme::White));
    lockedCG = chip.Add<CanvasGroup>();
    lockedCG->SetShown(false);
}

} // namespace tramvik
