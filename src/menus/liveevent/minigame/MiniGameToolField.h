#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Currency.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class Button;
class CMenuLiveEventMiniGameBase;
class CTweener;
class Image;
class Label;

/// One tool of a live event's mini-game: how many the player has, the choice of it for the next tap, and the way to
/// more.
class CMiniGameToolField : public UiComponent {
public:
    static constexpr Vec2 Size{256, 88};

    void Repaint();
    void Deactivate();
    void Select();
    void UnSelect();
    /// Points out, if there is none left, where to get more.
    void TryProcessNotEnoughCurrency();
    /// Says that there is none left.
    virtual void ShowTooltip() const;

    ECurrency Currency() const { return currency; }

protected:
    /// For views.
    void BuildFace(ECurrency tool, std::string_view noneLeftKey);
    /// Once. The first tool is always in hand; one of the others is marked when it lies ready.
    void Init(CMenuLiveEventMiniGameBase& tab, ECurrency firstTool, Action<> select, Action<> getMore);
    int GetCurrencyAmount() const;
    bool IsGameComplete() const;

    std::string needMoreKey;
    Ref<Label> amount;
    Ref<Button> selectButton;
    Ref<RectTransform> getMoreButton;
    /// Of the way to more, while there is none left. It need not have one.
    Ref<CTweener> idlePulse;

private:
    void OnCurrencyChange();
    void SetAmount();
    void RefreshMarker();

    ECurrency currency{};
    Ref<Image> icon;
    Ref<GameObject> selectedFrame;
    CUiMarkerWrapperPredefined marker;

    Ref<CMenuLiveEventMiniGameBase> parent;
    bool isAlwaysInHand = false;
    bool isActive = false;
    Tween hardPulseTween;
    Tween textPulseTween;
    Tween iconPulseTween;
    Tween punchTween;
};

} // namespace tramvik
