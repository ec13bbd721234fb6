#pragma once

#include "art/kit/Words.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// What a list says while it is empty. It starts hidden.
class CUiTextEmptySpace final : public UiComponent {
public:
    static CUiTextEmptySpace& Build(GameObject& root, std::string_view emoji, const kit::Words& words);

    void SetVisible(bool state);
};

} // namespace tramvik
