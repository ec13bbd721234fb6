#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CanvasGroup;
class Label;

/// The city's population against what is needed, with a warning while it falls short. Its owner fills it.
class CWarehousePopulationLimit final : public UiComponent {
public:
    static CWarehousePopulationLimit& Build(GameObject& root);

    void Set(int current, int needed);
    void SetVisible(bool state);
    /// "#rrggbb", each channel truncated.
    static std::string ColorToHex(Color color);

private:
    Ref<Label> text;
    Ref<CanvasGroup> insufficientTextCG;
    Ref<CanvasGroup> canvasGroup;
    Color insufficientColor;
};

} // namespace tramvik
