#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Ref.h"

namespace tramvik {

class ScrollRect;

/// Glides one of the terminal's horizontal lists to a place.
class CCargoMaterialMenuContentNavigator {
public:
    CCargoMaterialMenuContentNavigator() = default;
    CCargoMaterialMenuContentNavigator(const Ref<ScrollRect>& list, float duration)
        : scrollRect(list), scrollDuration(duration) {}

    /// Brings that place of the content to the view's left edge, as far as the list goes. A negative duration means the
    /// usual one.
    void ScrollTo(float posX, const Action<>& onComplete, float overrideDuration = -1) const;
    /// Ends any motion, and jumps to the start.
    void Rewind() const;

private:
    Ref<ScrollRect> scrollRect;
    float scrollDuration = 0;
};

} // namespace tramvik
