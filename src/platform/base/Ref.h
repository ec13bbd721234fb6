#pragma once

#include "platform/base/Trackable.h"

#include <cstddef>
#include <functional>
#include <typeinfo>

namespace tramvik {

namespace detail {
[[noreturn]] void ThrowEmptyRef(const std::type_info& pointerType, bool wasDestroyed);
}

/// A checked weak handle: reads as empty once its target is destroyed, and throws when used while empty.
/// `T` may be forward-declared everywhere but where a handle is made from an object.
template <class T> class Ref {
public:
    Ref() = default;
    Ref(std::nullptr_t) {}
    Ref(T& object) : target(&object), lifetime(LifetimeOf(object)) {}
    Ref(T* object) : target(object), lifetime(object ? LifetimeOf(*object) : Lifetime()) {}

    template <class U>
        requires std::is_convertible_v<U*, T*>
    Ref(const Ref<U>& other) : target(other.Get()), lifetime(other.lifetime) {}

    /// Null when empty.
    T* Get() const { return lifetime.IsAlive() ? target : nullptr; }
    T& operator*() const { return *operator->(); }
    T* operator->() const {
        if (!lifetime.IsAlive()) {
            detail::ThrowEmptyRef(typeid(T*), lifetime.IsSet());
        }
        return target;
    }

    explicit operator bool() const { return lifetime.IsAlive(); }
    void Reset() { *this = Ref(); }

    /// The same target as another class; empty when it is not one.
    template <class U> Ref<U> As() const { return dynamic_cast<U*>(Get()); }

    /// Two handles stay equal, and keep their hash, after their target has gone, so they serve as keys.
    bool operator==(const Ref& other) const { return lifetime == other.lifetime; }
    bool operator==(const T* object) const { return Get() == object; }
    bool operator==(std::nullptr_t) const { return !lifetime.IsAlive(); }

private:
    template <class> friend class Ref;
    friend struct std::hash<Ref>;

    T* target = nullptr;
    Lifetime lifetime;
};

} // namespace tramvik

template <class T> struct std::hash<tramvik::Ref<T>> {
    std::size_t operator()(const tramvik::Ref<T>& ref) const { return std::hash<const void*>()(ref.target); }
};
