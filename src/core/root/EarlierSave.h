#pragma once

#include "platform/base/Callback.h"

namespace tramvik {

/// The player as the last good start found them, kept by the server on this device. Other servers leave this empty.
struct SEarlierSave {
    static SEarlierSave& Current();

    /// This start is a good one too.
    Action<> OnGameLoaded;
    /// Whether there is one, and this start has not been good so far.
    Callback<bool()> CanGoBack;
    /// The game must connect again.
    Action<> GoBack;
};

} // namespace tramvik
