/*
 * Finds the server for a game version by comparing versions as lists of numbers, so 1.9 comes
 * before 1.12. The first match wins, so the order of the records matters.
 */
#include "protocol/transport/ServerIpConfig.h"

#include "platform/base/Strings.h"

namespace tramvik {
namespace {

/// Empty when the text is not a dotted version.
std::vector<int> ParseDottedVersion(std::string_view text) {
    std::vector<int> numbers;
    for (const std::string_view part : SplitViews(text, '.')) {
        const std::optional<int> number = ParseInt(part);
        if (!number || *number < 0) {
            return {};
        }
        numbers.push_back(*number);
    }
    return numbers;
}

} // namespace

const CServerIpConfig* CServerIpConfigWrapper::GetConfigForVersion(std::string_view version) const {
    const std::vector<int> wanted = ParseDottedVersion(version);
    for (const CServerIpConfig& config : data) {
        // An unreadable version parses to an empty list, which compares below every other and
        // would otherwise match the first record.
        if (!wanted.empty() && ParseDottedVersion(config.MinVersion) >= wanted) {
            return &config;
        }
    }
    return nullptr;
}

} // namespace tramvik
