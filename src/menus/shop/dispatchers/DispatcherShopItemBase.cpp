#include "menus/shop/dispatchers/DispatcherShopItemBase.h"

#include "core/assets/Looks.h"
#include "menus/shop/tiles/ShopTile.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/tween/Tweens.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "ui/hud/mainmenu/MainMenu.h"
#include "ui/hud/sidebar/CurrenciesSidebar.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

namespace {

constexpr float RowStepSeconds = 0.3f;

} // namespace

void CDispatcherShopItemBase::Construct(CPlayerDataManagerFacade& managers, CMainMenu& menu,
                                        CHintArrowController& arrows) {
    facade = managers;
    mainMenu = menu;
    hintArrowController = arrows;
}

bool CDispatcherShopItemBase::SetVisible(bool /*animate*/, bool /*delay*/) {
    canvasGroup->SetShown(ShouldBeVisible());
    return ShouldBeVisible();
}

bool CDispatcherShopItemBase::FadeToVisibility(bool animate, bool delay) {
    const bool visible = ShouldBeVisible();
    Fade(visible, animate, delay, Bind(this, [this, visible] { canvasGroup->SetShown(visible); }));
    return visible;
}

void CDispatcherShopItemBase::Fade(bool shown, bool animate, bool delay, Action<> onDone) {
    if (std::exchange(isShown, shown) == shown) {
        return;
    }
    constexpr Vec3 Gone{0, 0, 1};
    constexpr Vec3 Whole{1, 1, 1};
    // A pulse would go back to whatever scale it had found on the way.
    StopPulse();
    scaleTween.Kill();
    if (!animate) {
        GetTransform().SetLocalScale(shown ? Whole : Gone);
        onDone();
        return;
    }
    canvasGroup->SetShown(true);
    GetTransform().SetLocalScale(shown ? Gone : Whole);
    scaleTween = tweens::Scale(GetTransform(), shown ? Whole : Gone, RowStepSeconds)
                     .SetDelay(shown && delay ? 2 * RowStepSeconds : 0)
                     .OnComplete(onDone);
}

void CDispatcherShopItemBase::SetPlacement(int index, float left, bool animate) {
    positionIndex = index;
    moveTween.Kill();
    const Vec2 target{left + GetWidth() * GetRectTransform().Pivot().x, 0};
    if (animate) {
        moveTween = tweens::AnchoredMove(GetRectTransform(), target, RowStepSeconds).SetDelay(RowStepSeconds);
    } else {
        GetRectTransform().SetAnchoredPosition(target);
    }
}

bool CDispatcherShopItemBase::DoPulseIfInCollection(std::span<const EDispatcher> dispatchers) {
    if (!ShouldBeVisible() || std::ranges::none_of(dispatchers, [this](EDispatcher id) { return Sells(id); })) {
        return false;
    }
    DoPulse();
    for (RectTransform* target : GetHintArrowTarget()) {
        // Over the buttons stand the tile's words.
        hintArrowController->ShowAt(*target, EArrowDirection::Up, 0);
    }
    return true;
}

float CDispatcherShopItemBase::GetWidth() const {
    return GetRectTransform().Width();
}

void CDispatcherShopItemBase::SetBackground(bool isWorking) {
    background1->SetColor(shop::Backdrop(isWorking ? activeColor : inactiveColor));
    background2->SetColor(shop::Glow(isWorking ? activeColor : inactiveColor));
}

void CDispatcherShopItemBase::ShowDispatcher(EDispatcher dispatcher) {
    title->SetText(NameOf(dispatcher));
    visual->SetSprite(SpriteOf(dispatcher));
}

void CDispatcherShopItemBase::FlyIn(EDispatcher dispatcher, const Image& portrait) const {
    mainMenu->CurrenciesSidebar->RunDispatcher(dispatcher, &portrait.GetRectTransform());
}

} // namespace tramvik
