#pragma once

#include <cstdint>
#include <string_view>

namespace tramvik {

class ITransportPassRewardsAdapter;

/// When a pass last opened its buy menu unasked. It may do so again after a while, unless its premium is bought.
class CBuyPassReminder {
public:
    /// Every pass has a preference of its own.
    constexpr CBuyPassReminder(std::string_view preferenceKey, std::int64_t secondsBetween)
        : key(preferenceKey), interval(secondsBetween) {}

    /// False in a build that shows no such pop-ups.
    static bool AreAllowed();
    bool IsDue(const ITransportPassRewardsAdapter& pass) const;
    void MarkShown() const;

private:
    std::string_view key;
    std::int64_t interval;
};

} // namespace tramvik
