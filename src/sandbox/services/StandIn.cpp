#include "sandbox/services/StandIn.h"

#include "platform/os/MainThread.h"

#include <utility>

namespace tramvik::sandbox {

void CStandIn::SetStalled(bool stalled) {
    isStalled = stalled;
    for (auto& answer : std::exchange(heldAnswers, {})) {
        Later(std::move(answer));
    }
}

void CStandIn::Later(std::function<void()> answer) {
    if (isStalled) {
        heldAnswers.push_back(std::move(answer));
    } else {
        MainThread::Post(Bind(this, std::move(answer)));
    }
}

} // namespace tramvik::sandbox
