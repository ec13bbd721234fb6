#pragma once

#include "engine/logging/Logger.h"
#include "platform/base/Format.h"

#include <memory>

namespace tramvik {

TRAMVIK_ENUM(ELogCategory, int, None = 0)

/// Forwards to the logger that is installed for the category enum `T`; without one it writes nothing.
template <class T> class CDebugBase {
public:
    /// Install the logger before any other thread may log.
    static void Init(std::unique_ptr<CLogger<T>> logger) { Logger = std::move(logger); }

    static void LogWarning(std::string_view message, T category = T(), const Trackable* context = nullptr,
                           bool logStacktrace = true) {
        Write(message, ELogLevel::Warning, category, context, logStacktrace);
    }

    static void LogError(std::string_view message, T category = T(), const Trackable* context = nullptr,
                         bool logStacktrace = true) {
        Write(message, ELogLevel::Error, category, context, logStacktrace);
    }

protected:
    static void Write(std::string_view message, ELogLevel level, T category, const Trackable* context,
                      bool logStacktrace) {
        if (Logger) {
            Logger->Log(message, level, category, context, logStacktrace);
        }
    }

    static inline std::unique_ptr<CLogger<T>> Logger;
};

extern template class CDebugBase<ELogCategory>;

/// The logger of the whole game.
class CZtEngineLogger final : public CEngineLogger<ELogCategory> {};

/// How the game logs: `CDebug::LogError(Format("No row for {0}", id))`. Failures are logged, not thrown.
/// A `CZtEngineLogger` is installed from the start of the process, so that tools and the server lose no line.
class CDebug final : public CDebugBase<ELogCategory> {
public:
    static void LogConsole(std::string_view message);
};

} // namespace tramvik
