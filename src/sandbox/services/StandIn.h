#pragma once

#include "platform/base/Callback.h"
#include "platform/base/DateTime.h"

#include <functional>
#include <limits>
#include <vector>

namespace tramvik::sandbox {

/// What the stand-ins share: they answer in a later frame, as a real service would, and can be made to misbehave.
class CStandIn : public Trackable {
public:
    static constexpr float Never = std::numeric_limits<float>::infinity();

    /// While set, answers are held back; clearing it lets them go.
    void SetStalled(bool stalled);

    /// How long the device's clock runs before an answer comes.
    float answerSeconds = 0;
    /// Whatever is asked ends in the service's own kind of failure.
    bool fails = false;

protected:
    /// Dropped if the stand-in has gone by then.
    void Later(std::function<void()> answer);

private:
    void AnswerAt(TimeSpan uptime, std::function<void()> answer);

    bool isStalled = false;
    std::vector<std::function<void()>> heldAnswers;
};

} // namespace tramvik::sandbox
