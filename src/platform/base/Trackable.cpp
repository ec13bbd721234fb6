/*
 * Shares one heap-allocated flag between a `Trackable` and its handles. The object clears the flag
 * when it dies, and the last holder deletes the state, so handles may outlive the object.
 */
#include "platform/base/Trackable.h"

#include "platform/base/Exception.h"

namespace tramvik {

Lifetime::Lifetime(const Lifetime& other) noexcept : state(other.state) {
    if (state) {
        state->holders.fetch_add(1, std::memory_order_relaxed);
    }
}

Lifetime& Lifetime::operator=(Lifetime other) noexcept {
    std::swap(state, other.state);
    return *this;
}

Lifetime::~Lifetime() {
    if (state && state->holders.fetch_sub(1, std::memory_order_acq_rel) == 1) {
        delete state;
    }
}

Trackable::~Trackable() {
    if (lifetime.state) {
        lifetime.state->alive = false;
    }
}

const Lifetime& Trackable::GetLifetime() const {
    if (!lifetime.state) {
        lifetime.state = new Lifetime::State;
    }
    return lifetime;
}

// Makes the state if there is none yet, so handles taken later are dead from the start.
void Trackable::EndLifetime() {
    GetLifetime().state->alive = false;
}

void detail::ThrowNotTrackable() {
    throw Exception("The object behind this interface does not derive from Trackable");
}

} // namespace tramvik
