#pragma once

#include "platform/base/Color.h"
#include "platform/base/Ref.h"

namespace tramvik {

class GameObject;
class Graphic;

/// Fades every graphic at and under an object, each from its own alpha.
class CUiMultiTint {
public:
    CUiMultiTint() = default;
    explicit CUiMultiTint(const Ref<GameObject>& root) : rootObject(root) {}

    /// Records the active graphics and their colours.
    void Init();
    /// The tint counts as 0 at first, so a first call with 0 changes nothing.
    void TintAlpha(float value);

private:
    struct SGraphicElement {
        Ref<Graphic> graphic;
        Color defaultColor;
    };

    Ref<GameObject> rootObject;
    std::vector<SGraphicElement> graphics;
    float currentTintAlpha = 0;
};

} // namespace tramvik
