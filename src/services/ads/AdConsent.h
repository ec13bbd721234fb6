#pragma once

#include "platform/base/Callback.h"

namespace tramvik {

/// Finds out whether ads may be personalised, asking the player if the consent service says that it must.
class CAdConsent {
public:
    /// It may answer on any thread, or at once. An error is logged and counts as no.
    static void Ask(Action<bool> onAnswer);
};

} // namespace tramvik
