#pragma once

#include <string_view>

namespace tramvik {

class ITransportPassRewardsAdapter;

/// When a pass last opened its buy menu unasked. It may do so again after two days, unless its premium is bought.
class CBuyPassReminder {
public:
    /// Every pass has a preference of its own.
    explicit constexpr CBuyPassReminder(std::string_view preferenceKey) : key(preferenceKey) {}

    /// False in a build that shows no such pop-ups.
    static bool AreAllowed();
    bool IsDue(const ITransportPassRewardsAdapter& pass) const;
    void MarkShown() const;

private:
    std::string_view key;
};

} // namespace tramvik
