#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/base/Signal.h"

namespace tramvik {

class Component;

/// The application's life as the system reports it. Its hooks reach every component on an active object.
class Application {
public:
    /// Going to the background: focus is lost, then the application pauses.
    static void Suspend();
    /// Coming back: it resumes, then gains focus.
    static void Resume();
    static void SetFocused(bool focused);
    static void NotifyLowMemory();
    static bool IsPaused();
    /// Whether the player is at the window. The game goes on in one that is visible without having the focus.
    static Signal<bool>& OnWindowFocus();

    /// Asks whoever runs the frame loop to call `Quit` after this frame.
    static void RequestQuit();
    static bool IsQuitRequested();
    /// While everything still works: during the quit hooks, parts of the application are gone already.
    static Signal<>& OnBeforeQuit();
    /// Runs the quit hooks and destroys everything. Not from inside a frame.
    static void Quit();
    static bool IsQuitting();

    /// Frames a second that the window's loop aims for.
    static int TargetFrameRate();
    static void SetTargetFrameRate(int rate);

private:
    static void SetPaused(bool paused);
    static void Broadcast(FunctionRef<void(Component&)> hook);
};

} // namespace tramvik
