#pragma once

#include "engine/pools/SimplePoolable.h"
#include "platform/canvas/UiComponent.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

/// A row of a `CSimplePool` that is shown and hidden at once, with its object.
class CUiPooledWidget : public UiComponent, public ISimplePoolable {
public:
    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override {
        Object().SetActive(false);
        onComplete();
    }
};

} // namespace tramvik
