#pragma once

#include "core/modes/GameMode.h"
#include "support/app/Journey.h"
#include "ui/managers/GameMenuId.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

/// How a menu is reached.
struct MenuOpening {
    /// For a menu that a player of level 50 does not have yet.
    std::optional<ELikeABossPreset> preset;
    EGameMode mode{};
    std::function<void(sandbox::SPlayer&)> arrange;
    /// Taps and waits.
    std::function<void(Journey&)> play;
    /// Runs inside a frame, after `play`.
    std::function<void(Journey&)> call;

    /// From a scene of `mode`. The menu has been asked for once the next frame has run.
    void Run(Journey& game) const;
};

/// A menu that has no row in the table behind this is simply asked for by its id.
MenuOpening OpeningOf(SGameMenuId id);

} // namespace tramvik
