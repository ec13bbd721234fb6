#include "core/screens/DebugConsole.h"

#include "platform/base/Format.h"
#include "platform/base/Utf8.h"
#include "platform/text/Label.h"

namespace tramvik {

void CDebugConsole::Record(const LogEntry& entry) {
    constexpr size_t maxLines = 12;
    constexpr int maxLength = 100;
    if (entry.level == LogLevel::Info) {
        return;
    }
    const std::scoped_lock guard(lock);
    lines.emplace_back(TruncateUtf16(entry.message.substr(0, entry.message.find('\n')), maxLength));
    if (lines.size() > maxLines) {
        lines.pop_front();
    }
}

void CDebugConsole::Update() {
    std::unique_lock guard(lock);
    const std::string shown = Join("\n", lines);
    guard.unlock();
    text->SetText(shown);
}

} // namespace tramvik
