#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Currency.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class Button;
class CMiningCurrenciesManager;
class Image;
class Label;

/// One tool: how many the player has, the choice of it for the next tap, and the way to more.
class CMiningCurrencyField final : public UiComponent {
public:
    static CMiningCurrencyField& Build(GameObject& root, ECurrency tool);

    void Init(CMiningCurrenciesManager& manager);
    void Repaint();
    void Deactivate();
    void Select();
    void UnSelect();
    /// Points out, if there is none left, where to get more.
    void TryProcessNotEnoughCurrency();

    ECurrency Currency() const { return currency; }
    std::string_view LocalizationNeedMoreKey() const;

private:
    int GetCurrencyAmount() const;
    void SetAmount();
    void RefreshMarker();
    void OnCurrencyChange();
    void StartSpendCurrencyAnimation();

    ECurrency currency{};
    Ref<Label> amount;
    Ref<Image> icon;
    Ref<GameObject> selectedBackground;
    Ref<Button> targetButton;
    Ref<RectTransform> getMoreButton;
    CUiMarkerWrapperPredefined marker;

    Ref<CMiningCurrenciesManager> parent;
    bool isActive = false;
    Tween hardPulseTween;
    Tween textPulseTween;
    Tween iconPulseTween;
    Tween punchTween;
};

} // namespace tramvik
