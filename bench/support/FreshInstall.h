#pragma once

#include "platform/base/ProcessState.h"
#include "platform/base/Random.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"

namespace tramvik {

/// An empty home for one game, which leaves no trace in the process.
struct FreshInstall {
    FreshInstall() {
        SharedRandom::Seed(1);
        Paths::SetHome(home.Path());
    }
    ~FreshInstall() { ResetProcessState(); }

    TemporaryFolder home;
};

} // namespace tramvik
