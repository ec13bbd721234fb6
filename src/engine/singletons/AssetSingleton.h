#pragma once

#include "platform/base/ProcessState.h"

#include <memory>

namespace tramvik {

/// A set of settings with one instance, made on first use with the values that its class gives it. Start-up and tests
/// may change them; a process reset brings the defaults back. Main thread only.
template <class T> class CAssetSingleton {
public:
    /// What T's constructor throws reaches the caller, and the next call tries again.
    static T& Instance() {
        static const ResetHook reset([] { instance.reset(); });
        if (!instance) {
            instance = std::make_unique<T>();
        }
        return *instance;
    }

    static bool Inited() { return instance != nullptr; }

private:
    static inline std::unique_ptr<T> instance;
};

} // namespace tramvik
