#pragma once

#include <atomic>
#include <type_traits>
#include <utility>

namespace tramvik {

/// Tells whether one `Trackable` still exists. May be copied and dropped on any thread.
class Lifetime {
public:
    Lifetime() = default;
    Lifetime(const Lifetime& other) noexcept;
    Lifetime(Lifetime&& other) noexcept : state(std::exchange(other.state, nullptr)) {}
    Lifetime& operator=(Lifetime other) noexcept;
    ~Lifetime();

    bool IsAlive() const { return state && state->alive; }
    /// True once it has been given an object, alive or not.
    bool IsSet() const { return state != nullptr; }
    bool operator==(const Lifetime&) const = default;

private:
    friend class Trackable;

    struct State {
        std::atomic<int> holders = 1;
        bool alive = true;
    };

    State* state = nullptr;
};

/// The base of everything that a `Ref` can point at or that can own a callback.
class Trackable {
public:
    Trackable() = default;
    /// A copy is another object: handles to the original do not follow it.
    Trackable(const Trackable&) noexcept {}
    Trackable& operator=(const Trackable&) noexcept { return *this; }
    virtual ~Trackable();

    /// The first call on an object must come from the thread that owns it.
    const Lifetime& GetLifetime() const;

    /// Empties every handle and silences every callback now, ahead of the destructor. For owners that tear down
    /// many objects together; it cannot be undone.
    void EndLifetime();

private:
    mutable Lifetime lifetime;
};

namespace detail {
[[noreturn]] void ThrowNotTrackable();
}

/// The lifetime of `object`, which is a `Trackable` or an interface that a `Trackable` implements.
template <class T> const Lifetime& LifetimeOf(const T& object) {
    if constexpr (std::is_base_of_v<Trackable, T>) {
        return static_cast<const Trackable&>(object).GetLifetime();
    } else {
        static_assert(std::is_polymorphic_v<T> && !std::is_final_v<T>, "Derive this class from Trackable");
        const auto* trackable = dynamic_cast<const Trackable*>(&object);
        if (!trackable) {
            detail::ThrowNotTrackable();
        }
        return trackable->GetLifetime();
    }
}

} // namespace tramvik
