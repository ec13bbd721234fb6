#pragma once

#include "platform/base/Callback.h"
#include "platform/scene/Application.h"

namespace tramvik {

/// Held by a routine, it undoes something when that ends, however it does. A game that quits has nothing to undo.
class CStepsEnd final {
public:
    explicit CStepsEnd(Action<> onEnd) : undo(std::move(onEnd)) {}
    ~CStepsEnd() {
        if (!Application::IsQuitting()) {
            undo();
        }
    }
    CStepsEnd(const CStepsEnd&) = delete;
    CStepsEnd& operator=(const CStepsEnd&) = delete;

    /// There is nothing to undo any more.
    void Release() { undo = {}; }

private:
    Action<> undo;
};

} // namespace tramvik
