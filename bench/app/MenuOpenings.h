#pragma once

#include "core/modes/GameMode.h"
#include "support/app/Journey.h"
#include "ui/managers/MenuIds.h"

namespace tramvik {

/// How a menu is reached. With neither `play` nor `call`, its manager is simply asked for its id.
struct MenuOpening {
    /// For a menu that a player of level 50 does not have yet.
    std::optional<ELikeABossPreset> preset;
    std::optional<EGameMode> mode;
    std::function<void(sandbox::SPlayer&)> arrange;
    /// Taps and waits.
    std::function<void(Journey&)> play;
    /// Runs inside a frame, after `play`.
    std::function<void(Journey&)> call;
};

/// Only a menu that has to be filled needs a row in the table behind this.
MenuOpening OpeningOf(SGameMenuId id);

} // namespace tramvik
