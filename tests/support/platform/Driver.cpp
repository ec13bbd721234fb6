#include "support/platform/Driver.h"

#include "platform/base/DeviceClock.h"
#include "platform/base/Format.h"
#include "platform/base/Log.h"
#include "platform/base/Strings.h"
#include "platform/canvas/events/EventSystem.h"
#include "platform/os/Paths.h"
#include "platform/os/ThreadPool.h"
#include "platform/render/Display.h"
#include "platform/render/Screen.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Scenes.h"
#include "support/platform/ScreenReader.h"

#include <chrono>
#include <cstdlib>
#include <thread>

namespace tramvik {

namespace {

constexpr float PatienceSeconds = 10;
constexpr float LaunchSeconds = 120;
constexpr float AnimationSeconds = 0.6f;
constexpr auto OutsideTimeout = std::chrono::seconds(60);
constexpr float LookSeconds = 0.4f;
constexpr float ThoughtSeconds = 1;
constexpr float LookAgainPixels = 50;
constexpr int DragFrames = 10;
constexpr int FlingFrames = 4;
constexpr int PinchFrames = 3;

/// Null when no pictures are wanted.
const char* GalleryFolder() {
    const char* folder = std::getenv("TRAMVIK_GALLERY");
    return folder && *folder ? folder : nullptr;
}

/// The further sizes at which the gallery wants every shot.
std::vector<Int2> GallerySizes() {
    const char* wanted = std::getenv("TRAMVIK_GALLERY_SIZES");
    std::vector<Int2> sizes;
    for (const std::string& size : Split(wanted ? wanted : "", ',')) {
        const std::vector<std::string> sides = Split(size, 'x');
        if (sides.size() == 2) {
            sizes.emplace_back(ParseInt(sides[0]).value_or(1), ParseInt(sides[1]).value_or(1));
        }
    }
    return sizes;
}

struct TapOfDriver {
    Vec2 point{0};
    DateTime time;
    bool isIgnored = false;
};

TapOfDriver lastTap;

/// Whoever taps a spot again without a look at what has appeared there is taken to have tapped twice by mistake.
float SecondsToLookAt(Vec2 point) {
    const double passed = (DeviceClock::UtcNow() - lastTap.time).TotalSeconds();
    // The clock may have been set back meanwhile.
    const bool isSoon = passed >= 0 && passed < LookSeconds && glm::distance(point, lastTap.point) < LookAgainPixels;
    return isSoon ? static_cast<float>(LookSeconds - passed) : 0;
}

auto& DriverChecks() {
    static std::vector<void (*)(std::vector<std::string>&)> checks;
    return checks;
}

std::vector<std::string> FindFaults() {
    std::vector<std::string> faults = screen_reader::Faults();
    for (const auto check : DriverChecks()) {
        check(faults);
    }
    return faults;
}

} // namespace

DriverCheck::DriverCheck(void (*find)(std::vector<std::string>&)) {
    DriverChecks().push_back(find);
}

Driver::Driver(std::unique_ptr<Stage> played, const DriverOptions& options)
    : stage(std::move(played)), frameSeconds(options.frameSeconds) {
    if (options.drawing || GalleryFolder()) {
        Display::Open({.mode = DisplayMode::Offscreen, .size = options.size, .drawEveryFrame = false});
    }
    Screen::SetSize(options.size);
    if (!DeviceClock::IsFrozen()) {
        DeviceClock::Freeze(DeviceClock::UtcNow());
    }
    Launch();
}

Driver::Driver(BareStage::Builder build, const DriverOptions& options)
    : Driver(std::make_unique<BareStage>(std::move(build)), options) {}

Driver::~Driver() {
    if (std::uncaught_exceptions() == 0) {
        RunGuarded([this] { Check(); });
    }
    stage->Stop();
}

void Driver::Wait(float seconds) {
    const int frames = std::max(1, static_cast<int>(std::lround(seconds / frameSeconds)));
    for (int i = 0; i < frames; ++i) {
        Step(seconds / static_cast<float>(frames));
    }
}

void Driver::WaitUntil(FunctionRef<bool()> condition, std::string_view description, float maxSeconds) {
    if (!StepUntil(condition, maxSeconds)) {
        throw Exception(Format("Waited in vain for {0}. On screen:\n{1}", description, screen_reader::List()));
    }
}

void Driver::WaitFor(std::string_view name) {
    WaitUntil([&] { return Sees(name); }, Format("\"{0}\"", name), PatienceSeconds);
}

void Driver::Skip(double seconds) {
    Step(frameSeconds);
    AwaitOutside();
    DeviceClock::Advance(seconds);
    stage->RunFrame(static_cast<float>(seconds));
    Step(frameSeconds);
}

void Driver::Tap(std::string_view name) {
    Hold(name, frameSeconds);
}

void Driver::Tap(Vec2 point) {
    Hold(point, frameSeconds);
}

void Driver::Hold(std::string_view name, float seconds) {
    Hold(AwaitTappable(name), seconds);
    if (lastTap.isIgnored) {
        // It has only just come up, and pays.
        Wait(ThoughtSeconds);
        Hold(AwaitTappable(name), seconds);
    }
}

void Driver::Hold(Vec2 point, float seconds) {
    if (const float pause = SecondsToLookAt(point); pause > 0) {
        Wait(pause);
    }
    MovePointer(point);
    Input::PushMouseButton(MouseButton::Left, true);
    Wait(seconds);
    lastTap.isIgnored = EventSystem::IsPressStray();
    Input::PushMouseButton(MouseButton::Left, false);
    Wait(2 * frameSeconds);
    lastTap.point = point;
    NoteTap();
}

void Driver::NoteTap() {
    lastTap.time = DeviceClock::UtcNow();
}

void Driver::Drag(Vec2 from, Vec2 to, MouseButton button) {
    Slide(from, to, DragFrames, button);
    Wait(AnimationSeconds);
    Input::PushMouseButton(button, false);
    Wait(2 * frameSeconds);
}

void Driver::Fling(Vec2 from, Vec2 to) {
    Slide(from, to, FlingFrames);
    Input::PushMouseButton(MouseButton::Left, false);
    Wait(2 * frameSeconds);
}

void Driver::Wheel(float notches) {
    Input::PushWheel(notches);
    Wait(AnimationSeconds);
}

void Driver::Pinch(const std::array<Vec2, 2>& fingers, float spread, PinchEnd end, float secondsBetween) {
    const Vec2 middle = (fingers[0] + fingers[1]) / 2.0f;
    const auto push = [&](int finger, TouchPhase phase, float apart) {
        const Vec2 point = glm::mix(middle, fingers.at(static_cast<size_t>(finger)), apart);
        Input::PushTouch(finger, phase, screen_reader::FlipY(point));
    };
    for (const int finger : {0, 1}) {
        push(finger, TouchPhase::Began, 1);
        Wait(2 * frameSeconds + (finger == 0 ? secondsBetween : 0));
    }
    for (int frame = 1; frame <= PinchFrames; ++frame) {
        const float apart = glm::mix(1.0f, spread, static_cast<float>(frame) / PinchFrames);
        push(0, TouchPhase::Moved, apart);
        push(1, TouchPhase::Moved, apart);
        Step(frameSeconds);
    }
    const int firstLifted = end == PinchEnd::FirstLiftsFirst ? 0 : 1;
    for (const int finger : {firstLifted, 1 - firstLifted}) {
        push(finger, TouchPhase::Ended, spread);
        Wait(2 * frameSeconds);
    }
    Wait(AnimationSeconds);
}

void Driver::Press(Key key) {
    for (const bool down : {true, false}) {
        Input::PushKey(key, down);
        Step(frameSeconds);
    }
}

void Driver::Type(std::string_view text) {
    if (!Input::IsTextEntryActive()) {
        throw Exception("No text field has the focus");
    }
    Input::PushText(text);
    Step(frameSeconds);
}

void Driver::Resize(Int2 size) {
    Screen::SetSize(size);
    Wait(2 * frameSeconds);
}

void Driver::Restart() {
    Check();
    Relaunch();
}

void Driver::Relaunch() {
    stage->Stop();
    Launch();
}

bool Driver::Sees(std::string_view name) const {
    return !screen_reader::FindVisible(name).empty();
}

bool Driver::CanTap(std::string_view name) const {
    return screen_reader::FindTappable(name) != nullptr;
}

GameObject& Driver::Find(std::string_view name) {
    WaitFor(name);
    return *screen_reader::FindVisible(name).front();
}

std::string Driver::Text(std::string_view name) {
    return screen_reader::TextOf(Find(name));
}

Vec2 Driver::MiddleOf(std::string_view name) {
    return screen_reader::BoxOf(Find(name)).Center();
}

void Driver::Check(float maxSeconds) {
    WaitUntil([this] { return !stage->IsInputLocked(); }, "input to be unlocked", maxSeconds);
    CheckScreen();
}

void Driver::Shot(std::string_view name) {
    Wait(AnimationSeconds);
    if (const char* folder = GalleryFolder()) {
        SavePicture(Paths::Join(folder, Format("{0}.png", name)));
        for (const Int2& size : GallerySizes()) {
            SavePictureAt(size, Paths::Join(folder, Format("{0}x{1}/{2}.png", size.x, size.y, name)));
        }
    }
    CheckScreen();
}

void Driver::SavePictureAt(Int2 size, const std::string& path) {
    const Int2 played = Screen::Size();
    Resize(size);
    SavePicture(path);
    // The journey goes on, for the sake of its other pictures.
    for (const std::string& fault : FindFaults()) {
        Log::Error(Format("At {0} x {1}, {2}", size.x, size.y, fault));
    }
    Resize(played);
}

void Driver::SavePicture(const std::string& path) {
    Display::Capture().SavePng(path);
}

void Driver::Launch() {
    MovePointer(Vec2(Screen::Size()) / 2.0f);
    stage->Start();
    Step(frameSeconds);
    WaitUntil([this] { return stage->IsReady(); }, "the start-up to end", LaunchSeconds);
}

bool Driver::AwaitStandstill(const GameObject& target) {
    const Ref<const GameObject> watched(target);
    std::optional<Vec2> middle;
    const auto standsStill = [&] {
        const std::optional<Vec2> before = middle;
        middle = watched ? std::optional(screen_reader::BoxOf(*watched).Center()) : std::nullopt;
        return !middle || (before && glm::distance(*middle, *before) < 1);
    };
    // What bobs for ever is tapped all the same.
    return (StepUntil(standsStill, PatienceSeconds) || middle) && watched &&
           screen_reader::WhyUntappable(*watched).empty();
}

void Driver::AwaitOutside() {
    const auto giveUpAt = std::chrono::steady_clock::now() + OutsideTimeout;
    while (!ThreadPool::WaitUntilIdle(1) || stage->IsWaitingForOutside()) {
        if (std::chrono::steady_clock::now() > giveUpAt) {
            throw Exception("Background work did not end within a minute");
        }
        std::this_thread::sleep_for(std::chrono::microseconds(200));
    }
}

void Driver::Step(float seconds) {
    AwaitOutside();
    DeviceClock::Advance(seconds);
    stage->RunFrame(seconds);
}

bool Driver::StepUntil(FunctionRef<bool()> condition, float maxSeconds) {
    for (float waited = 0; !condition(); waited += frameSeconds) {
        if (waited >= maxSeconds) {
            return false;
        }
        Step(frameSeconds);
    }
    return true;
}

void Driver::CheckScreen() {
    // A box may be too small for its text while it grows.
    if (StepUntil([] { return FindFaults().empty(); }, AnimationSeconds)) {
        return;
    }
    std::string report = "The screen has faults:";
    for (const std::string& fault : FindFaults()) {
        report += "\n  " + fault;
    }
    throw Exception(report);
}

Vec2 Driver::AwaitTappable(std::string_view name) {
    CheckScreen();
    std::optional<Vec2> middle;
    const auto isAtRest = [&] {
        const GameObject* target = stage->IsInputLocked() ? nullptr : screen_reader::FindTappable(name);
        const std::optional<Vec2> before = middle;
        middle = target ? std::optional(screen_reader::BoxOf(*target).Center()) : std::nullopt;
        return middle && before && glm::distance(*middle, *before) < 1;
    };
    // A target that bobs for ever is tapped all the same.
    if (StepUntil(isAtRest, PatienceSeconds) || middle) {
        return *middle;
    }
    const std::vector<GameObject*> found = screen_reader::FindVisible(name);
    const std::string reason = found.empty()            ? "it is not on screen"
                               : stage->IsInputLocked() ? "input is locked"
                                                        : screen_reader::WhyUntappable(*found.front());
    throw Exception(Format("Cannot tap \"{0}\": {1}. On screen:\n{2}", name, reason, screen_reader::List()));
}

void Driver::MovePointer(Vec2 point) {
    Input::PushMouseMove(screen_reader::FlipY(point));
}

void Driver::Slide(Vec2 from, Vec2 to, int frames, MouseButton button) {
    MovePointer(from);
    Input::PushMouseButton(button, true);
    Step(frameSeconds);
    for (int frame = 1; frame <= frames; ++frame) {
        MovePointer(glm::mix(from, to, static_cast<float>(frame) / static_cast<float>(frames)));
        Step(frameSeconds);
    }
}

} // namespace tramvik
