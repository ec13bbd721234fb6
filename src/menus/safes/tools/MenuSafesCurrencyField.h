#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/Currency.h"
#include "ui/widgets/hints/UiMarker.h"

namespace tramvik {

class Button;
class CMenuLiveEventMiniGameSafes;
class CMenuSafesCurrencyFieldsManager;
class CTweener;
class Image;
class Label;

/// One tool: how many the player has, the choice of it for the next tap, and the way to more.
class CMenuSafesCurrencyField final : public UiComponent {
public:
    static constexpr Vec2 Size{232, 96};

    static CMenuSafesCurrencyField& Build(GameObject& root, ECurrency tool);

    void Init(CMenuLiveEventMiniGameSafes& tab, CMenuSafesCurrencyFieldsManager& manager);
    void Repaint();
    void Deactivate();

    void SetAsSelected();
    void UnSelect();
    /// Points out, if there is none left, where to get more.
    void TryProcessNotEnoughCurrency();

    void ReparentForHighlightPurposes(GameObject& temporaryParent);
    void SetDefaultParent();

    ECurrency Currency() const { return currency; }

private:
    void TrySelect();
    int GetCurrencyAmount() const;
    void ListenToCurrency(bool listens);
    void OnCurrencyChanged();
    void SetAmount();
    void SetMarker();
    void RefreshIdlePulse();
    std::string_view MissingKey() const;

    ECurrency currency{};
    Ref<Label> amount;
    Ref<Image> icon;
    Ref<GameObject> selectFrame;
    Ref<Button> selectButton;
    Ref<RectTransform> getMoreButton;
    Ref<CTweener> pulseTweener;
    CUiMarkerWrapperPredefined marker;

    Ref<CMenuSafesCurrencyFieldsManager> fieldsManager;
    Ref<CMenuLiveEventMiniGameSafes> parent;
    Ref<GameObject> defaultParent;
    Tween hardPulseTween;
    Tween textPulseTween;
    Tween iconPulseTween;
    Tween punchTween;
};

} // namespace tramvik
