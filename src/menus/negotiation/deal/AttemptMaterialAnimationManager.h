#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class RectTransform;

/// Lies over the screen, and has goods hop between the shelf and the wagons.
class CAttemptMaterialAnimationManager final : public UiComponent {
public:
    static CAttemptMaterialAnimationManager& Build(GameObject& root);

    void PlayAnimation(EMaterialId material, const RectTransform& from, const RectTransform& to, Action<> onComplete);
    /// Everything lands at once.
    void Complete();

private:
    std::vector<Tween> flights;
};

} // namespace tramvik
