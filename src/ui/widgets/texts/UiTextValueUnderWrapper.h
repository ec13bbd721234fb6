#pragma once

#include "engine/widgets/UiText.h"
#include "platform/base/Format.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// "x5" on a dark chip, for under an item's picture.
class CUiTextValueUnderWrapper final : public UiComponent {
public:
    static CUiTextValueUnderWrapper& Build(GameObject& root);

    void SetValue(int value) { text.SetValue(Format("x{0}", value)); }
    void SetColor(bool hasEnough);
    CUiText& Text() { return text; }

private:
    CUiText text;
};

} // namespace tramvik
