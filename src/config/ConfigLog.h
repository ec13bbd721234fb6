#pragma once

#include "platform/base/Format.h"

#include <string>
#include <string_view>

namespace tramvik {

void WriteConfigError(const std::string& message);
void WriteConfigReport(const std::string& message);

/// Logs a lookup that missed, or a row that failed a check.
template <class... TArgs> void LogConfigError(std::string_view format, const TArgs&... args) {
    WriteConfigError(Format(format, args...));
}

/// Logs one line of a designer report.
template <class... TArgs> void LogConfigReport(std::string_view format, const TArgs&... args) {
    WriteConfigReport(Format(format, args...));
}

} // namespace tramvik
