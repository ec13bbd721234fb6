#pragma once

#include "platform/base/Callback.h"

#include <functional>
#include <vector>

namespace tramvik::sandbox {

/// What the stand-ins share: they answer in a later frame, as a real service would, and can be made to misbehave.
class CStandIn : public Trackable {
public:
    /// While set, answers are held back; clearing it lets them go.
    void SetStalled(bool stalled);

    /// Whatever is asked ends in the service's own kind of failure.
    bool fails = false;

protected:
    /// Dropped if the stand-in has gone by then.
    void Later(std::function<void()> answer);

private:
    bool isStalled = false;
    std::vector<std::function<void()>> heldAnswers;
};

} // namespace tramvik::sandbox
