#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/base/Vector.h"
#include "platform/input/Input.h"
#include "support/platform/Stage.h"

#include <array>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace tramvik {

struct DriverOptions {
    Int2 size{1280, 720};
    /// Opens an off-screen display, for `SavePicture`. Always on under `./dev gallery`.
    bool drawing = false;
    float frameSeconds = 1.0f / 30;
};

/// The finger that went down first is also the mouse.
enum class PinchEnd { FirstLiftsFirst, SecondLiftsFirst };

/// Adds a check of a higher layer to those of every driver. `find` adds a line for each fault.
struct DriverCheck {
    explicit DriverCheck(void (*find)(std::vector<std::string>& faults));
};

/// Plays a stage by touch, on a stepped clock and with no window. Whatever fails a journey throws.
///
/// Names and points are those of `screen_reader`. An action by name first waits a few seconds for its target to appear,
/// come to rest and be uncovered.
class Driver {
public:
    explicit Driver(std::unique_ptr<Stage> played, const DriverOptions& options = {});
    /// Plays a bare canvas.
    explicit Driver(BareStage::Builder build, const DriverOptions& options = {});
    /// Logs an error when `Check` would fail.
    ~Driver();

    void Wait(float seconds);
    void WaitUntil(FunctionRef<bool()> condition, std::string_view description, float maxSeconds = 30);
    void WaitFor(std::string_view name);
    /// Until it has stopped moving, as in a list that scrolls by itself. False if no tap would reach it then.
    bool AwaitStandstill(const GameObject& target);
    /// Until background work and requests in flight have ended, with the clock standing still.
    void AwaitOutside();
    /// Moves the clocks on in one frame, as after the device slept.
    void Skip(double seconds);

    void Tap(std::string_view name);
    void Tap(Vec2 point);
    void Hold(std::string_view name, float seconds);
    void Hold(Vec2 point, float seconds);
    /// Comes to rest before it lets go, so nothing is flung.
    void Drag(Vec2 from, Vec2 to, MouseButton button = MouseButton::Left);
    /// Lets go in full motion.
    void Fling(Vec2 from, Vec2 to);
    /// Where the pointer last was; at first, the middle of the screen.
    void Wheel(float notches);
    /// Two fingers that end `spread` times as far apart. They go down and up one after the other, as fingers do.
    void Pinch(const std::array<Vec2, 2>& fingers, float spread, PinchEnd end = PinchEnd::SecondLiftsFirst,
               float secondsBetween = 0);
    void Press(Key key);
    void Type(std::string_view text);
    /// For helpers that press by themselves, at the spot of the last tap.
    void NoteTap();
    void Resize(Int2 size);
    void Restart();
    /// The same without a `Check` first.
    void Relaunch();

    bool IsReady() const { return stage->IsReady(); }
    bool Sees(std::string_view name) const;
    bool CanTap(std::string_view name) const;
    GameObject& Find(std::string_view name);
    std::string Text(std::string_view name);
    Vec2 MiddleOf(std::string_view name);

    /// Fails when the screen shows a fault that does not pass by itself. Every tap by name and every shot does this.
    void CheckScreen();
    /// The same, and fails when input stays locked for `maxSeconds`.
    void Check(float maxSeconds = 30);
    /// Lets animations end and checks. Under `./dev gallery`, saves the screen as build/gallery/NAME.png.
    void Shot(std::string_view name);
    void SavePicture(const std::string& path);

protected:
    Stage& GetStage() const { return *stage; }

private:
    void Launch();
    void SavePictureAt(Int2 size, const std::string& path);
    void Step(float seconds);
    bool StepUntil(FunctionRef<bool()> condition, float maxSeconds);
    Vec2 AwaitTappable(std::string_view name);
    void MovePointer(Vec2 point);
    void Slide(Vec2 from, Vec2 to, int frames, MouseButton button = MouseButton::Left);

    std::unique_ptr<Stage> stage;
    const float frameSeconds;
};

} // namespace tramvik
