#pragma once

#include "platform/base/Callback.h"

#include <string>
#include <string_view>

namespace tramvik {

/// Hands links to the user's browser or mail program.
class UrlOpener {
public:
    /// False, with a warning, for a link that is not allowed or when nothing could be started.
    static bool Open(const std::string& url);
    /// `show` then gets an allowed link that no program opens, on the main thread.
    static void SetFallback(Action<const std::string&> show);
    /// Links come from server texts, so only http, https and mailto pass, and no control characters.
    static bool IsAllowed(std::string_view url);

    /// Sends allowed links to `receiver` and starts no program, for runs without a desktop.
    static void Redirect(Action<const std::string&> receiver);
};

} // namespace tramvik
