#pragma once

#include "platform/base/Log.h"

#include <optional>
#include <string>

namespace tramvik {

/// The sink of crash reports.
class CFirebaseCrashlytics {
public:
    static void SetUserId(const std::string& userId);
    /// A breadcrumb that goes with later reports.
    static void Log(const std::string& line);
    /// From now on every warning and error, from any thread, becomes a non-fatal report.
    void EnableLogs();

private:
    std::optional<LogHook> logHook;
};

} // namespace tramvik
