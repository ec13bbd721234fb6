#pragma once

#include <string>

namespace tramvik {

/// The player's id as of the last connection, kept across runs.
class CUserId {
public:
    static std::string LastKnownUserId();
    static void SetLastKnownUserId(const std::string& userId);
};

} // namespace tramvik
