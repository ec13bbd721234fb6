#pragma once

#include "engine/localisation/Tr.h"
#include "platform/scene/Component.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class Canvas;
class CanvasGroup;
class GameObject;
class Label;
class RectTransform;

/// A line of feedback that floats up and fades, or ends as soon as a menu covers what it was about. The game has one:
/// `CUiSimpleTooltip::Shared().ShowLocalized(key)`.
class CUiSimpleTooltip : public Component {
public:
    static CUiSimpleTooltip& Build(GameObject& root);
    /// The game root's.
    static CUiSimpleTooltip& Shared();

    virtual void Init();
    void Show(std::string_view content);
    template <class... Args> void ShowLocalized(std::string_view contentLangKey, const Args&... args) {
        Show(Tr(contentLangKey, args...));
    }
    virtual void Kill();

protected:
    /// Makes `root` a canvas, and returns the row that holds the text.
    GameObject& BuildHolder(GameObject& root, int sortingOrder);

private:
    void OnAppFocus(bool focused) override;
    void OnTweenComplete();

    Ref<Label> tooltipText;
    Ref<RectTransform> holder;
    Ref<CanvasGroup> holderCanvasGroup;
    Ref<Canvas> canvas;
    Tween animation;
};

} // namespace tramvik
