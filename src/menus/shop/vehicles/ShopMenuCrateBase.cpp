/*
 * Runs what the crate tiles have in common: activation, the staggered drop into place, the hint
 * arrow and the crate's picture. SetActive and both ends of the wait before a fade-in lead to the
 * subclass's SetAppearance, so that has to cope with being called repeatedly. The widgets must be
 * in place before the first SetActive, and of these lock and buyButton come from the subclass's
 * Build.
 */
#include "menus/shop/vehicles/ShopMenuCrateBase.h"

#include "core/assets/Looks.h"
#include "core/modes/GameModeManager.h"
#include "menus/shop/rewards/CrateRewardVisual.h"
#include "menus/shop/tiles/ShopLockCover.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/text/Label.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

void CShopMenuCrateBase::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CGameModeManager& modes,
                                   CHintArrowController& arrows) {
    facade = managers;
    mainMenu = menu;
    gameModeManager = modes;
    hintArrowController = arrows;
}

void CShopMenuCrateBase::SetActive(bool state) {
    isActive = state;
    if (state) {
        SetAppearance();
    } else {
        // isActive is already false here, so a callback that runs as the fade completes changes
        // the waiting flag without redrawing the tile.
        fadeInTween.CompleteAndKill();
        lock->FinishAnimation();
    }
}

void CShopMenuCrateBase::AnimateFadeIn(int index) {
    // The old fade has to end before the start pose is set, or completing it would undo that pose.
    fadeInTween.CompleteAndKill();
    SetWaitingToFadeIn(true);
    canvasGroup->SetAlpha(0);
    card->SetAnchoredPosition({0, 100});
    // Tile 4 waits 4 * 0.025 = 0.1 s, then slides and fades in together for 0.2 s. The waiting
    // flag falls before the movement, so pulses and markers may start as the tile comes in.
    fadeInTween = tweens::Sequence(*this)
                      .AppendInterval(0.025f * static_cast<float>(index))
                      .AppendCallback(Bind(this, [this] { SetWaitingToFadeIn(false); }))
                      .Append(tweens::AnchoredMoveY(*card, 0, 0.2f))
                      .Join(tweens::Fade(*canvasGroup, 1, 0.2f));
}

void CShopMenuCrateBase::SetWaitingToFadeIn(bool state) {
    isWaitingToFadeIn = state;
    if (isActive) {
        SetAppearance();
    }
}

bool CShopMenuCrateBase::ShouldBeLocked() const {
    return lock->IsLocked();
}

void CShopMenuCrateBase::ShowHintArrow() const {
    constexpr float UntilATap = std::numeric_limits<float>::max();
    // Over a tall tile's button stand its words, and under that of a half one lies the next tile.
    const bool isTall = GetRectTransform().Height() > shop::HalfTileHeight;
    hintArrowController->ShowAt(GetBuyButtonRectTransform(), isTall ? EArrowDirection::Up : EArrowDirection::Down, 0,
                                UntilATap, 0);
}

RectTransform& CShopMenuCrateBase::GetBuyButtonRectTransform() const {
    return RectOf(*buyButton);
}

void CShopMenuCrateBase::SetCrateVisual(ERewardId crate, ERegion region) {
    crateVisual->Set(crate, region, 0);
    title->SetText(NameOf(crate));
}

Action<ERegion> CShopMenuCrateBase::ClaimActionOf(EProductId product) {
    // The action holds the store and not the tile, as the wheel runs it later, in another game
    // mode.
    CPlayerDataStoreManager& store = *facade->Store;
    return Bind(&store, [&store, product](ERegion region) { store.RequestServerProduct(product, region); });
}

} // namespace tramvik
