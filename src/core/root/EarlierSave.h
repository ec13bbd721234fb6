#pragma once

#include "platform/base/Callback.h"

#include <cstdint>
#include <optional>

namespace tramvik {

/// Copies of the player from before a start that fails, kept by the server on this device. Other servers leave this
/// empty.
struct SEarlierSave {
    static SEarlierSave& Current();

    /// This start is a good one too.
    Action<> OnGameLoaded;
    /// This start is none. Returns the earlier save's age in seconds; nothing when there is none that may help.
    Callback<std::optional<std::int64_t>()> OnStartFailed;
    /// The game must connect again. Nothing is lost: the later save is kept, and is back should this one fail too.
    Action<> GoBack;
};

} // namespace tramvik
