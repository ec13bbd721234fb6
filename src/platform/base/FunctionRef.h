#pragma once

#include <cstddef>
#include <type_traits>

namespace tramvik {

template <class Signature> class FunctionRef;

/// A parameter that takes any lambda and is called before the function returns. Never store one: that is `Callback`.
template <class R, class... Args> class FunctionRef<R(Args...)> {
public:
    FunctionRef() = default;
    FunctionRef(std::nullptr_t) {}

    template <class F>
        requires(!std::is_same_v<std::remove_cvref_t<F>, FunctionRef>) && std::is_invocable_r_v<R, F&, Args...>
    FunctionRef(F&& function [[clang::lifetimebound]])
        : target((void*)&function), call([](void* erased, Args&&... args) -> R {
              return static_cast<R>((*(std::remove_reference_t<F>*)erased)(static_cast<Args&&>(args)...));
          }) {}

    explicit operator bool() const { return call != nullptr; }
    R operator()(Args... args) const { return call(target, static_cast<Args&&>(args)...); }

private:
    void* target = nullptr;
    R (*call)(void*, Args&&...) = nullptr;
};

} // namespace tramvik
