#pragma once

#include "platform/base/Exception.h"

#include <functional>
#include <string_view>

namespace tramvik {

enum class LogLevel { Info, Warning, Error };

/// One line of the log. Valid only during the call that it is passed to.
struct LogEntry {
    LogLevel level;
    std::string_view message;
    /// Empty below `LogLevel::Error`.
    const StackTrace& trace;
};

/// The process-wide console. Safe on any thread; never throws.
class Log {
public:
    static void Info(std::string_view message);
    static void Warning(std::string_view message);
    static void Error(std::string_view message);

    /// Logs the exception being handled, with the trace taken where it was thrown. Call inside a `catch`.
    static void CurrentException();

    /// Lines go to standard error unless this is switched off; hooks get them either way.
    static void SetConsoleEnabled(bool enabled);
};

/// Receives every log line while it lives: one line at a time, on the thread that logged it.
class LogHook {
public:
    explicit LogHook(std::function<void(const LogEntry&)> onEntry);
    ~LogHook();
    LogHook(const LogHook&) = delete;
    LogHook& operator=(const LogHook&) = delete;

    void Receive(const LogEntry& entry) const { receiver(entry); }

private:
    std::function<void(const LogEntry&)> receiver;
};

/// Runs `body`, and logs what it throws instead of passing it on. False when it threw.
template <class F> bool RunGuarded(F&& body) {
    try {
        body();
        return true;
    } catch (...) {
        Log::CurrentException();
        return false;
    }
}

} // namespace tramvik
