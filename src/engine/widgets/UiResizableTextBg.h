#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Label;

/// A background that takes the size of a text, and follows it while its menu is shown.
class CUiResizableTextBg final : public UiComponent,
                                 public IMenuPartInit,
                                 public IMenuPartOpenStart,
                                 public IMenuPartCloseEnd {
public:
    void Init();
    /// In the next update, once however often it is asked for.
    void Resize() { SetEnabled(true); }
    void ResizeImmediate();

    void InitMenuPart() override { Init(); }
    void OnMenuOpenStart() override;
    void OnMenuCloseEnd() override;

    Ref<Label> targetText;
    /// Added to the size.
    Vec2 padding{0};
    /// Limits on the text's size, before the padding.
    std::optional<Vec2> minSize;
    std::optional<Vec2> maxSize;

private:
    void Update() override;

    bool isInited = false;
};

} // namespace tramvik
