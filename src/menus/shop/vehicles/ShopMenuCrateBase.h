#pragma once

#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/base/Callback.h"
#include "platform/base/Color.h"
#include "platform/scene/Injection.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CCrateRewardVisual;
class CGameModeManager;
class CHintArrowController;
class CMainMenu;
class CPlayerDataManagerFacade;
class CShopLockCover;
class CanvasGroup;
class Label;

namespace shop {
struct TileParts;
}

/// A tile whose box is opened, and paid for, on the wheel.
class CShopMenuCrateBase : public CShopMenuItemBase, public InjectedBase<CShopMenuCrateBase> {
public:
    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CGameModeManager& modes,
                   CHintArrowController& arrows);

    virtual void Init() {}
    /// Whether its segment is in view.
    virtual void SetActive(bool state);
    /// Drops into place, a little after the tile before it.
    virtual void AnimateFadeIn(int index);
    bool ShouldBeLocked() const;
    void ShowHintArrow() const;
    RectTransform& GetBuyButtonRectTransform() const final;

protected:
    /// For views. `contents` are two pictures that peep out from behind the box.
    shop::TileParts BuildTile(Color color, Vec2 size, std::array<const char*, 2> contents);

    /// Also called when the wait before a fade-in starts and ends.
    virtual void SetAppearance() = 0;
    bool IsWaitingToFadeIn() const { return isWaitingToFadeIn; }
    void SetCrateVisual(ERewardId crate, ERegion region);
    /// What the wheel runs to buy the product, for the region that the player has chosen there.
    Action<ERegion> ClaimActionOf(EProductId product);

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<CGameModeManager> gameModeManager;
    Ref<Label> title;
    Ref<GameObject> buyButton;
    Ref<CShopLockCover> lock;
    bool isActive = false;

private:
    void SetWaitingToFadeIn(bool state);

    Ref<CHintArrowController> hintArrowController;
    Ref<CCrateRewardVisual> crateVisual;
    Ref<CanvasGroup> canvasGroup;
    Ref<RectTransform> card;
    Tween fadeInTween;
    bool isWaitingToFadeIn = false;
};

} // namespace tramvik
