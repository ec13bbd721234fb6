/*
 * Forwards user ids, breadcrumbs and logged problems to the crash service, and does nothing when
 * there is none.
 */
#include "services/crash/FirebaseCrashlytics.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"
#include "platform/os/ThreadPool.h"
#include "services/outside/CloudServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

void CFirebaseCrashlytics::SetUserId(const std::string& userId) {
    if (const auto& service = Outside().crashes) {
        service->SetUserId(userId);
    }
}

void CFirebaseCrashlytics::Log(const std::string& line) {
    if (const auto& service = Outside().crashes) {
        service->Log(line);
    }
}

void CFirebaseCrashlytics::EnableLogs() {
    const auto service = Outside().crashes;
    if (!service) {
        return;
    }
    // Emplacing destroys an earlier hook first, so a second call does not double the reports.
    logHook.emplace([service](const LogEntry& entry) {
        if (entry.level == LogLevel::Info) {
            return;
        }
        // The report is made on a pool thread, after the entry may be gone, so it takes copies.
        ThreadPool::Run([service, message = std::string(entry.message), trace = entry.trace] {
            service->RecordNonFatal(Format("{0}\n{1}", message, trace));
        });
    });
}

} // namespace tramvik
