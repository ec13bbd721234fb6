/*
 * Passes log entries to standard error and then to the registered hooks, all under one
 * process-wide recursive mutex. Errors that count as repeated are dropped before either. The mutex
 * is recursive because a hook may log, or add a hook, on the thread that already holds it; entries
 * made inside a hook go to the console alone, even when it is switched off.
 */
#include "platform/base/Log.h"

#include "platform/base/RepeatedErrors.h"

#include <cstdio>
#include <mutex>
#include <vector>

namespace tramvik {
namespace {

struct LogState {
    std::recursive_mutex mutex;
    std::vector<const LogHook*> hooks;
    bool consoleEnabled = true;
    bool inHook = false;
};

LogState& TheLog() {
    // Never destroyed: static destructors and late threads may still log.
    static auto& state = *new LogState;
    return state;
}

void PrintToConsole(const LogEntry& entry) {
    constexpr std::array prefixes{"", "warning: ", "error: "};
    const std::string text =
        prefixes[static_cast<int>(entry.level)] + std::string(entry.message) + "\n" + entry.trace.ToString();
    std::fwrite(text.data(), 1, text.size(), stderr);
}

void WriteEntry(const LogEntry& entry) {
    if (entry.level == LogLevel::Error && RepeatedErrors::Contain(entry)) {
        return;
    }
    LogState& log = TheLog();
    const std::lock_guard lock(log.mutex);
    // A line logged by a hook skips the hooks, or it would never end.
    if (log.consoleEnabled || log.inHook) {
        PrintToConsole(entry);
    }
    if (log.inHook) {
        return;
    }
    log.inHook = true;
    // Indexed because a hook may register another, which can reallocate the vector; the new one
    // then gets this entry too.
    for (std::size_t i = 0; i < log.hooks.size(); ++i) {
        RunGuarded([&] { log.hooks[i]->Receive(entry); });
    }
    log.inHook = false;
}

} // namespace

void Log::Info(std::string_view message) {
    WriteEntry({LogLevel::Info, message, StackTrace()});
}

void Log::Warning(std::string_view message) {
    WriteEntry({LogLevel::Warning, message, StackTrace()});
}

void Log::Error(std::string_view message) {
    WriteEntry({LogLevel::Error, message, StackTrace::Capture()});
}

void Log::CurrentException() {
    try {
        // Rethrows to find the type; with no exception being handled this ends in std::terminate.
        throw;
    } catch (const Exception& exception) {
        WriteEntry({LogLevel::Error, exception.what(), exception.Trace()});
    } catch (const std::exception& exception) {
        Error(TypeName(typeid(exception)) + ": " + exception.what());
    } catch (...) {
        Error("Unknown exception");
    }
}

void Log::SetConsoleEnabled(bool enabled) {
    const std::lock_guard lock(TheLog().mutex);
    TheLog().consoleEnabled = enabled;
}

LogHook::LogHook(std::function<void(const LogEntry&)> onEntry) : receiver(std::move(onEntry)) {
    const std::lock_guard lock(TheLog().mutex);
    TheLog().hooks.push_back(this);
}

// Taking the mutex waits out a delivery on another thread, so the receiver is not destroyed while
// it runs there.
LogHook::~LogHook() {
    const std::lock_guard lock(TheLog().mutex);
    std::erase(TheLog().hooks, this);
}

} // namespace tramvik
