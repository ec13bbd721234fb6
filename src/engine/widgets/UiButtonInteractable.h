#pragma once

#include "platform/canvas/UiComponent.h"

namespace tramvik {

class Button;

/// Dims the graphics at and under its object by multiplying their colours.
class CUiButtonInteractable final : public UiComponent {
public:
    bool IsInteractable() const { return isInteractable; }
    void SetInteractable(bool state);

    float dissabledColorMod = 0.5f;
    float dissabledAlphaMod = 1;
    bool affectButtonInteractibility = true;

private:
    void Start() override { TryInit(); }

    void TryInit();

    std::vector<Ref<Graphic>> uiElements;
    Ref<Button> button;
    bool isInited = false;
    bool isInteractable = true;
};

} // namespace tramvik
