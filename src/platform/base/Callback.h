#pragma once

#include "platform/base/Trackable.h"

#include <cstddef>
#include <cstdint>
#include <cstring>

namespace tramvik {
namespace detail {

/// What makes two callbacks the same: a function's address, or the serial number that a lambda got when it was bound.
struct CallbackIdentity {
    std::uintptr_t function[2] = {};
    std::uint64_t serial = 0;

    template <class F> static CallbackIdentity Of(F pointer) {
        static_assert(sizeof(F) <= sizeof(function));
        CallbackIdentity identity;
        std::memcpy(identity.function, &pointer, sizeof(F));
        return identity;
    }
    static CallbackIdentity Unique();

    bool operator==(const CallbackIdentity&) const = default;
};

struct CallbackNode {
    virtual ~CallbackNode();

    std::atomic<int> holders = 1;
    Lifetime owner;
    CallbackIdentity identity;
};

/// The part of `Callback` that does not depend on its signature.
class CallbackHandle {
public:
    CallbackHandle() = default;
    CallbackHandle(const CallbackHandle& other) noexcept;
    CallbackHandle(CallbackHandle&& other) noexcept;
    CallbackHandle& operator=(const CallbackHandle& other) noexcept;
    CallbackHandle& operator=(CallbackHandle&& other) noexcept;
    ~CallbackHandle();

    /// False when empty, and once the owner has died.
    explicit operator bool() const;
    /// True when it had an owner, and that owner has died.
    bool IsExpired() const;
    bool Equals(const CallbackHandle& other) const;
    void Reset();

protected:
    void Adopt(CallbackNode* created, const Lifetime& owner, const CallbackIdentity& identity);
    static CallbackNode* NodeOf(const CallbackHandle& handle) { return handle.node; }

private:
    CallbackNode* node = nullptr;
};

/// A function with its owner, on its way to becoming a `Callback` of whichever signature it fits.
template <class F> struct Bound {
    F function;
    Lifetime owner;
    CallbackIdentity identity;
};

/// Keeps a receiver that is owned by shared pointers alive through a call that may drop it.
template <class C> auto HoldDuringCall(C* receiver) {
    if constexpr (requires { receiver->weak_from_this(); }) {
        return receiver->weak_from_this().lock();
    } else {
        return receiver;
    }
}

template <class C, class M> struct MethodCall {
    C* receiver;
    M method;

    template <class... Args>
    auto operator()(Args&&... args) const -> decltype((receiver->*method)(static_cast<Args&&>(args)...)) {
        [[maybe_unused]] const auto held = HoldDuringCall(receiver);
        return (receiver->*method)(static_cast<Args&&>(args)...);
    }
};

template <class C, class F> struct LambdaCall {
    C* receiver;
    F lambda;

    template <class... Args> auto operator()(Args&&... args) -> decltype(lambda(static_cast<Args&&>(args)...)) {
        [[maybe_unused]] const auto held = HoldDuringCall(receiver);
        return lambda(static_cast<Args&&>(args)...);
    }
};

template <class F, class... Args>
concept TakesAll = requires(F& function, Args&&... args) { function(static_cast<Args&&>(args)...); };

template <class F, class... Args>
concept TakesAllOrNone = TakesAll<F, Args...> || TakesAll<F>;

} // namespace detail

template <class Signature> class Callback;

/// A stored function that dies with its owner and can be compared. Made by `Bind`, by `Unowned`, or from a free
/// function or a lambda that captures nothing. The function takes all of the arguments or none of them.
/// Calling an empty or expired callback does nothing and gives `R()`. Copying allocates nothing.
template <class R, class... Args> class Callback<R(Args...)> : public detail::CallbackHandle {
public:
    Callback() = default;
    Callback(std::nullptr_t) {}

    template <detail::TakesAllOrNone<Args...> F> Callback(detail::Bound<F> bound) {
        Adopt(new Stored<F>(static_cast<F&&>(bound.function)), bound.owner, bound.identity);
    }

    template <class F>
        requires(std::is_empty_v<F> || std::is_pointer_v<F>) && detail::TakesAllOrNone<F, Args...>
    Callback(F function) {
        if constexpr (std::is_pointer_v<F>) {
            if (function) {
                Adopt(new Stored<F>(F(function)), {}, detail::CallbackIdentity::Of(function));
            }
        } else {
            Adopt(new Stored<F>(F(function)), {}, detail::CallbackIdentity::Unique());
        }
    }

    R operator()(Args... args) const { return CallErased(*this, static_cast<Args&&>(args)...); }

    /// For containers that keep callbacks of this signature as plain handles.
    static R CallErased(const CallbackHandle& handle, Args... args) {
        if (!handle) {
            return R();
        }
        // The function may overwrite or destroy this very callback.
        const CallbackHandle running = handle;
        return static_cast<Callable*>(NodeOf(running))->Call(static_cast<Args&&>(args)...);
    }

    bool operator==(const Callback& other) const { return Equals(other); }

private:
    struct Callable : detail::CallbackNode {
        virtual R Call(Args&&... args) = 0;
    };

    template <class F> struct Stored final : Callable {
        explicit Stored(F&& stored) : function(static_cast<F&&>(stored)) {}

        R Call([[maybe_unused]] Args&&... args) override {
            if constexpr (detail::TakesAll<F, Args...>) {
                return static_cast<R>(function(static_cast<Args&&>(args)...));
            } else {
                return static_cast<R>(function());
            }
        }

        F function;
    };
};

template <class... Args> using Action = Callback<void(Args...)>;

/// A callback owned by `owner`: one of its methods, or a lambda that may then safely capture it.
/// The same method of the same object gives equal callbacks; a lambda equals only its copies.
template <class C, class F> auto Bind(C* owner, F function) {
    using namespace detail;
    if constexpr (std::is_member_function_pointer_v<F>) {
        return Bound<MethodCall<C, F>>{{owner, function}, LifetimeOf(*owner), CallbackIdentity::Of(function)};
    } else {
        return Bound<LambdaCall<C, F>>{
            {owner, static_cast<F&&>(function)}, LifetimeOf(*owner), CallbackIdentity::Unique()};
    }
}

/// A callback with no owner, for a lambda whose captures are values or outlive it. Never capture `this` in one.
template <class F> detail::Bound<F> Unowned(F function) {
    return {static_cast<F&&>(function), {}, detail::CallbackIdentity::Unique()};
}

} // namespace tramvik
