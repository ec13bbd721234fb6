#pragma once

#include "platform/base/Enum.h"
#include "platform/base/Trackable.h"

namespace tramvik {

TRAMVIK_ENUM(ELogLevel, int, None = 0, Info = 1, Warning = 2, Error = 3, Fatal = 4)

/// Where the lines of one category enum `T` go. Called from any thread.
template <class T> class CLogger {
public:
    virtual ~CLogger() = default;

    /// `context` is the object that the line is about.
    virtual void Log(std::string_view message, ELogLevel level, T category = T(), const Trackable* context = nullptr,
                     bool logStacktrace = true) = 0;
};

/// Writes straight to the console, for set-up mistakes that the engine library finds in itself.
class CEngineDebug {
public:
    static void LogError(std::string_view message, const Trackable* context = nullptr);
    /// A context adds its class's name to the line. Level `None` writes nothing.
    static void Write(std::string_view line, ELogLevel level, const Trackable* context);
};

/// Writes to the console, with the category's name in front unless it is the zero value.
template <class T> class CEngineLogger : public CLogger<T> {
public:
    void Log(std::string_view message, ELogLevel level, T category, const Trackable* context, bool) override {
        const std::string prefix = category == T() ? "" : EnumName(category) + " | ";
        CEngineDebug::Write(prefix + std::string(message), level, context);
    }
};

} // namespace tramvik
