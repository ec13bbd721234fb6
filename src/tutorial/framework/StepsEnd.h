#pragma once

#include "platform/base/Callback.h"

namespace tramvik {

/// Held by a routine, it undoes something when that ends, however it does.
class CStepsEnd final {
public:
    explicit CStepsEnd(Action<> onEnd) : undo(std::move(onEnd)) {}
    ~CStepsEnd() { undo(); }
    CStepsEnd(const CStepsEnd&) = delete;
    CStepsEnd& operator=(const CStepsEnd&) = delete;

    /// There is nothing to undo any more.
    void Release() { undo = {}; }

private:
    Action<> undo;
};

} // namespace tramvik
