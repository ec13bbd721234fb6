#pragma once

#include "app/CommandLine.h"
#include "platform/render/Display.h"

namespace tramvik {

/// Runs the game in real time until it quits. Throws an exception with a line for the player when it cannot start.
void Play(const SCommandLine& line, DisplayMode mode = DisplayMode::Window);

} // namespace tramvik
