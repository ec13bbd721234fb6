#pragma once

struct SDL_Window;

namespace tramvik {

/// Hands everything that has happened to the window on to `Input` and `Application`.
bool PumpWindowEvents(SDL_Window& window);

/// Covers the desktop with the window, or gives it back the place that it had.
void ToggleFullscreen(SDL_Window& window);

} // namespace tramvik
