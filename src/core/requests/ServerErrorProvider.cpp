/*
 * Keeps logged errors and warnings until a request takes them, a few at a time. The log hook puts
 * each new message into the queue of its level, and GetErrors takes the oldest from both queues.
 * Both hold the lock while they touch the shared set and queues.
 */
#include "core/requests/ServerErrorProvider.h"

#include "platform/base/Lists.h"
#include "protocol/values/ServerData.h"

#include <algorithm>

namespace tramvik {

namespace {

constexpr std::size_t MessagesPerRequest = 3;

/// Messages that say too little without their stack trace.
constexpr std::string_view TracedPrefixes[] = {"NullReferenceException", "IndexOutOfRangeException",
                                               "Can not play a disabled audio source", "Attempt to collect material"};

} // namespace

Nullable<CErrorMessages> CServerErrorProvider::GetErrors() {
    const std::scoped_lock guard(lock);
    if (logs.empty()) {
        return nullptr;
    }
    // Counts the distinct messages of both levels so far, not those in this report: after five
    // different errors the first report says 5 and carries three, the next says 5 and carries two.
    CErrorMessages report{.ErrorsCount = CountOf(logs)};
    if (!ordererErrors.empty() || !ordererWarnings.empty()) {
        report.Errors = TakeOldest(ordererErrors);
        report.Warnings = TakeOldest(ordererWarnings);
    }
    return report;
}

void CServerErrorProvider::OnLogMessageReceived(const LogEntry& entry) {
    if (entry.level == LogLevel::Info) {
        return;
    }
    const std::scoped_lock guard(lock);
    // The set serves both levels and keeps a message after it has been handed out, so a text
    // already seen is not queued again, even at the other level.
    if (logs.emplace(entry.message).second) {
        auto& records = entry.level == LogLevel::Error ? ordererErrors : ordererWarnings;
        records.push_back({std::string(entry.message), CServerData::UnixTimestamp(), entry.trace});
    }
}

std::vector<CErrorMessage> CServerErrorProvider::TakeOldest(std::deque<CErrorRecord>& records) {
    std::vector<CErrorMessage> messages;
    for (; !records.empty() && messages.size() < MessagesPerRequest; records.pop_front()) {
        const CErrorRecord& record = records.front();
        const bool isTraced = std::ranges::any_of(
            TracedPrefixes, [&](std::string_view prefix) { return record.error.starts_with(prefix); });
        messages.push_back(
            {isTraced ? record.error + " | " + record.stackTrace.ToString() : record.error, record.clientTime});
    }
    return messages;
}

} // namespace tramvik
