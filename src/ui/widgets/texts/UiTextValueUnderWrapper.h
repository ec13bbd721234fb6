#pragma once

#include "engine/widgets/UiText.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// "x5" on a dark chip, for under an item's picture.
class CUiTextValueUnderWrapper final : public UiComponent {
public:
    static CUiTextValueUnderWrapper& Build(GameObject& root);

    void SetValue(int value);
    void SetColor(bool hasEnough);
    CUiText& Text() { return text; }

private:
    CUiText text;
};

} // namespace tramvik
