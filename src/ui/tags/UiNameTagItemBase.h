#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class Image;

/// One material inside a tag, with a ring for its progress.
class CUiNameTagItemBase : public UiComponent {
public:
    static constexpr Color ProcessingColor{1, 0.65f, 0, 1};
    static constexpr Color CompletedColor{0.611f, 0.792f, 0.003f, 1};

    /// Keeps a running job's ring from looking empty or full.
    static float ShownProgress(float progress);

    /// The picture alone.
    static CUiNameTagItemBase& Build(GameObject& root, float size);

    void SetState(bool enable);
    void UpdateMaterial(EMaterialId shown);
    virtual void SetFillAmount(float amount);

protected:
    /// For views: the ring, around a white middle.
    void BuildRing(float size);

    Ref<Image> icon;
    Ref<Image> fillImage;

private:
    EMaterialId material = EMaterialId::None;
};

} // namespace tramvik
