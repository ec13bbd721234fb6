#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

/// Says beside a small tile what it is, while the pointer rests on it and the tile has no caption.
class CTileName final : public UiComponent, public IPointerHoverHandler, public IPointerDownHandler {
public:
    static CTileName& AddTo(GameObject& tile, std::string textKey);

    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    void OnPointerDown(PointerEvent& event) override;

private:
    void OnDisable() override { Hide(); }
    void Show();
    void Hide();

    Ref<RectTransform> name;
    Tween rest;
};

} // namespace tramvik
