/*
 * Installs the console logger during static initialisation, hands the same installer to a reset
 * hook, and writes console lines as uncategorised Info with a stack trace requested.
 */
#include "engine/logging/Debug.h"

#include "platform/base/ProcessState.h"

namespace tramvik {

template class CDebugBase<ELogCategory>;

namespace {

void InstallConsoleLogger() {
    CDebug::Init(std::make_unique<CZtEngineLogger>());
}

[[maybe_unused]] const bool consoleLoggerInstalled = (InstallConsoleLogger(), true);
const ResetHook resetLogger(InstallConsoleLogger);

} // namespace

void CDebug::LogConsole(std::string_view message) {
    Write(message, ELogLevel::Info, ELogCategory::None, nullptr, true);
}

} // namespace tramvik
