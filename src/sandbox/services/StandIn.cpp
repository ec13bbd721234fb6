/*
 * Delays answers by posting them to the main thread again and again until the device's uptime
 * reaches the due time. `Later` holds, drops or schedules an answer.
 */
#include "sandbox/services/StandIn.h"

#include "platform/base/DeviceClock.h"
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
    } else if (answerSeconds != Never) {
        AnswerAt(DeviceClock::Uptime() + TimeSpan::FromSeconds(answerSeconds), std::move(answer));
    }
}

void CStandIn::AnswerAt(TimeSpan uptime, std::function<void()> answer) {
    const auto answerIfDue = [this, uptime, answer = std::move(answer)] {
        if (DeviceClock::Uptime() < uptime) {
            AnswerAt(uptime, answer);
        } else {
            answer();
        }
    };
    MainThread::Post(Bind(this, answerIfDue));
}

} // namespace tramvik::sandbox
