#pragma once

#include <memory>

namespace tramvik {
namespace detail {

[[noreturn]] void ThrowNullRecord();

} // namespace detail

/// A record that may be null. It is a shared pointer, so copies share the record and `T` may be forward-declared,
/// but a value can be assigned to it, and using a null one throws.
template <class T> class Nullable : public std::shared_ptr<T> {
public:
    Nullable() = default;
    Nullable(std::nullptr_t) {}
    Nullable(std::shared_ptr<T> shared) : std::shared_ptr<T>(std::move(shared)) {}
    Nullable(const T& value) : std::shared_ptr<T>(std::make_shared<T>(value)) {}
    Nullable(T&& value) : std::shared_ptr<T>(std::make_shared<T>(std::move(value))) {}

    T& operator*() const {
        if (!this->get()) {
            detail::ThrowNullRecord();
        }
        return *this->get();
    }
    T* operator->() const { return &**this; }

    /// The record, made first if there is none.
    T& Ensure() {
        if (!this->get()) {
            *this = std::make_shared<T>();
        }
        return *this->get();
    }
};

} // namespace tramvik
