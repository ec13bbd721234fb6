/*
 * Assembles the two screw box tiles and fills in the references that their logic uses without
 * testing them. The component is added first, because BuildTile is its member and the button's
 * handler is bound to it. The lock comes last, once the tile that it covers is complete.
 */
#include "menus/shop/vehicles/ShopMenuScrewBoxes.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "engine/tweens/TweenAssets.h"
#include "engine/tweens/Tweener.h"
#include "menus/shop/tiles/ShopLockCover.h"
#include "menus/shop/tiles/ShopTile.h"
#include "ui/widgets/buttons/OnTap.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/prices/PriceButton.h"

namespace tramvik {

namespace {

// Both tiles pass the same level and the same ScrewBoxUnlockSeen entry, so they unlock together.
kit::Node AddScrewsLock(kit::Node tile) {
    return tile.Part<CShopLockCover>("Lock", CConfigStaticStoreSortiment::SCREWS_UNLOCK_LEVEL,
                                     ECustomPlayerData::ScrewBoxUnlockSeen);
}

} // namespace

CShopMenuScrewBox& CShopMenuScrewBox::Build(GameObject& root, Vec2 size) {
    auto& box = root.Add<CShopMenuScrewBox>();
    const auto tile = box.BuildTile(theme::Confirm, size, {"🔩", "🔩"});
    const auto button = kit::SmallButton(tile.card, "Buy", kit::Role::Confirm).Width(240);
    button.Get<Button>().OnClick.AddListener(Bind(&box, &CShopMenuScrewBox::OnButton));
    box.buyButton = button;
    box.marker.Holder = button;
    box.countdown = button["Caption"].Add<CUiCountdown>();
    box.btnTween = button.Add<CTweener>(tweenAssets::Pulse(), false);
    // The lock goes on the root and not on the card, so it stays in place while AnimateFadeIn
    // slides the card. It still fades, as the CanvasGroup is on the root.
    box.lock = AddScrewsLock(root);
    return box;
}

CShopMenuScrewBoxBig& CShopMenuScrewBoxBig::Build(GameObject& root, Vec2 size) {
    auto& box = root.Add<CShopMenuScrewBoxBig>();
    const auto tile = box.BuildTile(theme::Navigate, size, {"🔩", "⚙️"});
    const auto button = tile.card.Part<CPriceButton>("Buy", kit::Role::Spend, kit::Words(), tile.buttonHeight);
    box.buyButton = OnTap(button.Width(240), Bind(&box, &CShopMenuScrewBoxBig::Buy));
    box.moneyButton = button;
    box.lock = AddScrewsLock(root);
    return box;
}

} // namespace tramvik
