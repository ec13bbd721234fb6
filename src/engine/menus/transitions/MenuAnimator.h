#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Component.h"

#include <optional>
#include <string_view>
#include <vector>

namespace tramvik {

/// Shows or hides a group of animated elements together.
class CMenuAnimator {
public:
    class IAnimatedElement {
    public:
        virtual ~IAnimatedElement() = default;
        virtual bool IsActive() const = 0;
        virtual void Show(Component& host, std::string_view anim, std::optional<float> normalizedTime) = 0;
        virtual void Hide(Component& host, std::string_view anim) = 0;
        virtual void Stop() = 0;
    };
    using Elements = std::vector<Ref<IAnimatedElement>>;

    /// `onEnd` runs once every element has come to rest. The routine that waits for it replaces the one in `slot`.
    static void PlayAnim(RoutineHandle& slot, Component& host, const Action<>& onStart, const Action<>& onEnd,
                         const Elements& anims, bool positive, std::string_view anim,
                         std::optional<float> normalizedTime = {});
    static void StopAnim(const RoutineHandle& slot, const Elements& anims);
    static bool IsAnimPlaying(const Elements& anims);

private:
    static Routine AwaitElements(Elements anims, Action<> onEnd);
};

} // namespace tramvik
