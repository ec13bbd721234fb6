#pragma once

#include <array>
#include <stdexcept>
#include <string>
#include <typeinfo>

namespace tramvik {

/// The return addresses of a call chain. Cheap to take; only `ToString` looks up names.
class StackTrace {
public:
    static StackTrace Capture();

    bool IsEmpty() const { return depth == 0; }
    std::string ToString() const;

private:
    std::array<void*, 32> frames{};
    int depth = 0;
};

/// What our own code throws: a message and the place that it was thrown from.
class Exception : public std::runtime_error {
public:
    explicit Exception(const std::string& message) : std::runtime_error(message), trace(StackTrace::Capture()) {}

    const StackTrace& Trace() const { return trace; }

private:
    StackTrace trace;
};

/// A type's name as it is written in code, without our namespace.
std::string TypeName(const std::type_info& type);

} // namespace tramvik
