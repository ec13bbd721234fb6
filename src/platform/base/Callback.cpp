/*
 * Implements the shared ownership behind callbacks: handles count themselves on one node, and the
 * last to let go deletes it. The node also holds the owner's lifetime and the identity that
 * comparisons use.
 */
#include "platform/base/Callback.h"

namespace tramvik::detail {

CallbackIdentity CallbackIdentity::Unique() {
    static std::atomic<std::uint64_t> lastSerial = 0;
    // Starts at 1, as serial 0 belongs to identities made from a function's address.
    return {.serial = ++lastSerial};
}

CallbackNode::~CallbackNode() = default;

CallbackHandle::CallbackHandle(const CallbackHandle& other) noexcept : node(other.node) {
    if (node) {
        node->holders.fetch_add(1, std::memory_order_relaxed);
    }
}

CallbackHandle::CallbackHandle(CallbackHandle&& other) noexcept : node(std::exchange(other.node, nullptr)) {}

CallbackHandle& CallbackHandle::operator=(const CallbackHandle& other) noexcept {
    return *this = CallbackHandle(other);
}

CallbackHandle& CallbackHandle::operator=(CallbackHandle&& other) noexcept {
    // The old node is released only on return, when this handle already has its new value.
    // Assigning a handle to itself also works.
    CallbackHandle previous(std::move(other));
    std::swap(node, previous.node);
    return *this;
}

CallbackHandle::~CallbackHandle() {
    Reset();
}

CallbackHandle::operator bool() const {
    return node && !IsExpired();
}

bool CallbackHandle::IsExpired() const {
    return node && node->owner.IsSet() && !node->owner.IsAlive();
}

bool CallbackHandle::Equals(const CallbackHandle& other) const {
    if (!node || !other.node) {
        return node == other.node;
    }
    return node->owner == other.node->owner && node->identity == other.node->identity;
}

void CallbackHandle::Reset() {
    CallbackNode* released = std::exchange(node, nullptr);
    // The ordering lets whoever deletes the node see what other threads did with it before letting
    // go.
    if (released && released->holders.fetch_sub(1, std::memory_order_acq_rel) == 1) {
        delete released;
    }
}

void CallbackHandle::Adopt(CallbackNode* created, const Lifetime& owner, const CallbackIdentity& identity) {
    // Adds no holder, since a new node starts with one. The handle must be empty, or its node
    // would leak.
    node = created;
    node->owner = owner;
    node->identity = identity;
}

} // namespace tramvik::detail
