#pragma once

#include "menus/shop/tiles/ShopMenuItemBase.h"
#include "platform/base/Color.h"
#include "platform/scene/Injection.h"
#include "protocol/ids/Dispatcher.h"

namespace tramvik {

class CHintArrowController;
class CMainMenu;
class CPlayerDataManagerFacade;
class CanvasGroup;
class Image;
class Label;

namespace shop {
struct TileParts;
}

/// A tile of the dispatchers' row, which grows in, slides along and shrinks away as the offer changes.
class CDispatcherShopItemBase : public CShopMenuItemBase, public InjectedBase<CDispatcherShopItemBase> {
public:
    void Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu, CHintArrowController& arrows);

    virtual void Init() {}
    /// Whether its segment is in view.
    virtual void SetActive(bool state) { isActive = state; }
    virtual bool ShouldBeVisible() const { return true; }
    /// Returns `ShouldBeVisible`. With `delay`, it lets the others make room first.
    virtual bool SetVisible(bool animate, bool delay);
    virtual void Set(bool /*animate*/) { SetAppearance(); }
    void SetPlacement(int index, float left, bool animate);
    /// Pulses and points at its buttons, if it is on show and sells one of them.
    bool DoPulseIfInCollection(std::span<const EDispatcher> dispatchers);

    int PositionIndex() const { return positionIndex; }
    float GetWidth() const;

protected:
    /// For views.
    shop::TileParts BuildTile(Color color, float width);

    virtual bool Sells(EDispatcher dispatcher) const = 0;
    virtual std::vector<RectTransform*> GetHintArrowTarget() const { return {&GetBuyButtonRectTransform()}; }
    virtual void SetAppearance() = 0;

    /// `onDone` does not run if it is in that state already.
    void Fade(bool shown, bool animate, bool delay, Action<> onDone = {});
    /// `SetVisible` for a tile that grows and shrinks.
    bool FadeToVisibility(bool animate, bool delay);
    bool IsShown() const { return isShown; }
    void SetBackground(bool isWorking);
    void ShowDispatcher(EDispatcher dispatcher);
    /// From its portrait to the sidebar.
    void FlyIn(EDispatcher dispatcher, const Image& portrait) const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CMainMenu> mainMenu;
    Ref<Label> title;
    Ref<Image> visual;
    bool isActive = false;

private:
    Ref<CHintArrowController> hintArrowController;
    Ref<CanvasGroup> canvasGroup;
    Ref<Image> background1;
    Ref<Image> background2;
    Color inactiveColor;
    Color activeColor;
    Tween moveTween;
    Tween scaleTween;
    int positionIndex = 0;
    bool isShown = true;
};

} // namespace tramvik
