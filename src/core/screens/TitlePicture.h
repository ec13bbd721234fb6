#pragma once

#include "art/kit/Node.h"

namespace tramvik {

/// Starts painting the pictures and opens the fonts. Any thread may call it, as long as the game has not started.
void PrepareTitle();

/// Fills `screen` with the sky that start-up and every load are shown against.
void BuildTitleSky(kit::Node screen);
/// The game's name over a small island of everything that it is about.
kit::Node BuildTitlePicture(kit::Node screen);
/// A "Status" line over a "Progress" bar, at the foot of the screen.
kit::Node BuildTitleFooter(kit::Node screen);

} // namespace tramvik
