#pragma once

#include "platform/base/Enum.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Button;
class CanvasGroup;
class Image;
class CUiToastManager;

TRAMVIK_ENUM(EToastType, int, None = 0, Factory = 1)

struct CToastDataBase {
    virtual ~CToastDataBase() = default;
};

/// A pooled banner that drops in, stays a few seconds and rises out again.
class CUiToastBase : public UiComponent {
public:
    static constexpr float ActiveDuration = 4;
    static constexpr float AnimationDuration = 0.7f;
    static constexpr float FadeDuration = 0.4f;

    virtual EToastType Type() const = 0;
    virtual void Init(CUiToastManager& owner);
    virtual void OnSpawned();
    virtual void OnReleased();
    virtual void OnButtonClick();
    virtual void UpdateData(const CToastDataBase& data) = 0;
    /// Once what it tells of is no longer so.
    virtual bool IsOutdated() const = 0;
    virtual void SetPosition(Vec3 worldPosition);
    /// Every frame while nothing blocks the toasts.
    virtual void UpdateElement();
    void Hide(bool state);

protected:
    /// For views: returns the banner, a row that begins with the icon.
    GameObject& BuildBanner();

    Ref<CUiToastManager> manager;
    Ref<Image> icon;

private:
    void SetState(bool enable, float duration);
    Routine Return();

    Ref<Button> button;
    Ref<CanvasGroup> canvasGroup;
    Ref<RectTransform> banner;
    RoutineHandle movement;
    Tween fadeTween;
    float stateTime = 0;
    bool isActive = false;
};

} // namespace tramvik
