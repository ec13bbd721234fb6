#include "core/input/InputLock.h"

#include "platform/base/Lists.h"

#include <algorithm>

namespace tramvik {

bool CInputLockHelper::IsLocked() const {
    return std::ranges::any_of(lockObjects, [](const Ref<const CInputLock>& lock) { return lock != nullptr; });
}

bool CInputLockHelper::Has(const CInputLock& lockObject) const {
    return Contains(lockObjects, &lockObject);
}

void CInputLockHelper::Add(const CInputLock& lockObject) {
    if (!Has(lockObject)) {
        lockObjects.emplace_back(lockObject);
    }
}

void CInputLockHelper::Remove(const CInputLock& lockObject) {
    std::erase_if(lockObjects, [&](const Ref<const CInputLock>& lock) { return !lock || lock == &lockObject; });
}

void CInputLockHelper::AddWithAction(const CInputLock& lockObject, const Action<>& onLocked) {
    Add(lockObject);
    onLocked();
}

void CInputLockHelper::RemoveWithAction(const CInputLock& lockObject, const Action<>& onUnlocked) {
    Remove(lockObject);
    if (IsUnlocked()) {
        onUnlocked();
    }
}

} // namespace tramvik
