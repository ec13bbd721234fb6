#pragma once

#include "core/input/InputLock.h"
#include "platform/scene/Component.h"

namespace tramvik {

class GameObject;

/// Covers the whole screen for as long as anybody holds a lock.
class CUiInputBlocker final : public Component {
public:
    static CUiInputBlocker& Build(GameObject& root);

    void Init();
    void AddLock(const CInputLock& locker);
    void RemoveLock(const CInputLock& locker);
    bool HasLock(const CInputLock& locker) const { return lockers.Has(locker); }
    bool InputIsLocked() const { return lockers.IsLocked(); }

private:
    void Update() override { Refresh(); }
    void Refresh();

    CInputLockHelper lockers;
    CInputLock loadingScreenLock{"LoadingScreen"};
};

} // namespace tramvik
