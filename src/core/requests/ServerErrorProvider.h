#pragma once

#include "platform/base/Log.h"
#include "protocol/hits/BaseRequestData.h"

#include <deque>
#include <mutex>
#include <set>

namespace tramvik {

/// Collects the errors and warnings that the client logs, and hands each to one request. Safe on any thread.
class CServerErrorProvider final : public IErrorMessageProvider {
public:
    Nullable<CErrorMessages> GetErrors() override;

private:
    struct CErrorRecord {
        std::string error;
        std::int64_t clientTime = 0;
        StackTrace stackTrace;
    };

    void OnLogMessageReceived(const LogEntry& entry);
    static std::vector<CErrorMessage> TakeOldest(std::deque<CErrorRecord>& records);

    std::mutex lock;
    /// Every distinct message so far.
    std::set<std::string> logs;
    std::deque<CErrorRecord> ordererErrors;
    std::deque<CErrorRecord> ordererWarnings;
    LogHook hook{[this](const LogEntry& entry) { OnLogMessageReceived(entry); }};
};

} // namespace tramvik
