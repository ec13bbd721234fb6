#pragma once

#include "platform/base/Callback.h"

namespace tramvik {

/// A row of a `CSimplePool`.
class ISimplePoolable {
public:
    virtual ~ISimplePoolable() = default;

    virtual void Enable() = 0;
    /// Hides the row and calls `onComplete` once it is hidden, at once or after an animation.
    virtual void Disable(Action<> onComplete) = 0;
};

/// A row that wants to know when it has been made.
class ISimplePoolInitable {
public:
    virtual ~ISimplePoolInitable() = default;

    virtual void PoolInit() = 0;
};

} // namespace tramvik
