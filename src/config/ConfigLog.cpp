/*
 * Passes finished configuration messages to the debug log: errors as errors, reports as console
 * lines.
 */
#include "config/ConfigLog.h"

#include "engine/logging/Debug.h"

namespace tramvik {

void WriteConfigError(const std::string& message) {
    CDebug::LogError(message);
}

void WriteConfigReport(const std::string& message) {
    CDebug::LogConsole(message);
}

} // namespace tramvik
