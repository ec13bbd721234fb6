#pragma once

#include "platform/base/Callback.h"
#include "platform/base/Ref.h"
#include <string>
#include <vector>

namespace tramvik {

/// One reason to stop input. Keep it as a member: two of one name are two locks, and one that dies lets go.
class CInputLock final : public Trackable {
public:
    explicit CInputLock(std::string id) : Id(std::move(id)) {}

    std::string Id;
};

/// A set of locks.
class CInputLockHelper {
public:
    bool IsLocked() const;
    bool IsUnlocked() const { return !IsLocked(); }
    bool Has(const CInputLock& lockObject) const;

    void Add(const CInputLock& lockObject);
    void Remove(const CInputLock& lockObject);
    void AddWithAction(const CInputLock& lockObject, const Action<>& onLocked);
    /// The action runs only when no lock is left.
    void RemoveWithAction(const CInputLock& lockObject, const Action<>& onUnlocked);

private:
    std::vector<Ref<const CInputLock>> lockObjects;
};

} // namespace tramvik
