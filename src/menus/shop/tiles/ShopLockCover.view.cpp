/*
 * Builds the cover over the whole tile, with a padlock above a level badge. It starts hidden, and
 * SetLocked later decides whether it shows.
 */
#include "menus/shop/tiles/ShopLockCover.h"

#include "art/kit/Kit.h"
#include "platform/canvas/CanvasGroup.h"
#include "ui/widgets/countdowns/UiLockAnim.h"

namespace tramvik {

CShopLockCover& CShopLockCover::Build(GameObject& root, int level, ECustomPlayerData flag) {
    auto& lock = root.Add<CShopLockCover>();
    lock.unlockLevel = level;
    lock.seenFlag = flag;
    const auto cover = kit::Node(root).Column(theme::GapSmall).Fill().Pad(theme::Gap).Align(anchor::Center).Hidden();
    cover.Paint(theme::Scrim, theme::CardCorner).Solid();
    // The cover takes the taps meant for the tile and answers them with the reason.
    cover.Add<Button>().OnClick.AddListener(Bind(&lock, &CShopLockCover::OnTap));
    // One group for the whole cover, so that the unlock animation can fade it and let taps
    // through.
    lock.lockedCG = cover.Add<CanvasGroup>();
    lock.lockAnim = cover.Box("Padlock").Size(Vec2(theme::IconLarge)).Part<CUiLockAnim>("Anim", theme::IconLarge);
    lock.lockedText = kit::Badge(cover, "Level", theme::Ink)["Text"];
    return lock;
}

} // namespace tramvik
