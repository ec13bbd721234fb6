#pragma once

#include <string>
#include <string_view>

namespace tramvik {

class CKalvexEngine {
public:
    /// The application's page in the store of this build's platform.
    static std::string GetStoreURL(std::string_view iosId = {}, std::string_view steamId = {});
};

} // namespace tramvik
