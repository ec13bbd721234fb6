#pragma once

#include "platform/base/Ref.h"

#include <coroutine>
#include <exception>
#include <memory>
#include <type_traits>
#include <utility>

namespace tramvik {

struct RoutineRun;

/// A started routine. An empty or ended handle is harmless; `co_await handle` waits for the routine's end.
class RoutineHandle {
public:
    RoutineHandle() = default;

    bool IsRunning() const;
    bool IsDone() const { return !IsRunning(); }
    explicit operator bool() const { return IsRunning(); }
    /// Ends the routine where it waits. One that stops itself runs on to its next wait.
    void Stop() const;

private:
    friend class RoutineRunner;

    std::weak_ptr<RoutineRun> run;
};

/// What a routine waits for; made by the `Wait...` functions below.
struct RoutineWait {
    enum class Kind { Frame, EndOfFrame, Seconds, RealSeconds, Condition };

    Kind kind = Kind::Frame;
    float seconds = 0;
    bool (*isMet)(void* condition) = nullptr;
    void* condition = nullptr;
};

/// A function that continues over frames: a coroutine that does nothing until a component starts it or another
/// routine awaits it. It takes its arguments by value, is never a capturing lambda, and ends when its receiver dies.
/// An exception passes to the awaiting routine; one that escapes the outermost is logged.
class [[nodiscard]] Routine {
public:
    class Promise;
    using promise_type = Promise;

    Routine() = default;
    Routine(Routine&& other) noexcept;
    Routine& operator=(Routine&& other) noexcept;
    ~Routine();

    bool await_ready() const noexcept { return !frame; }
    void await_suspend(std::coroutine_handle<Promise> awaiting) const noexcept;
    void await_resume() const;

private:
    friend class RoutineRunner;

    std::coroutine_handle<Promise> frame;
};

class Routine::Promise {
public:
    Promise() = default;
    template <class Receiver, class... Arguments>
        requires std::is_convertible_v<Receiver*, const Trackable*>
    Promise(Receiver& self, Arguments&...) {
        Follow(self);
    }

    Routine get_return_object() noexcept;
    std::suspend_always initial_suspend() const noexcept { return {}; }
    std::suspend_always final_suspend() const noexcept { return {}; }
    void return_void() const noexcept {}
    void unhandled_exception() noexcept;

    void Await(const RoutineWait& wanted) noexcept { wait = wanted; }

private:
    friend class Routine;
    friend class RoutineRunner;

    void Follow(const Trackable& self);

    RoutineWait wait;
    std::coroutine_handle<Promise> nested;
    std::exception_ptr error;
    Ref<const Trackable> receiver;
    bool hasReceiver = false;
};

/// A wait for a point in time. It holds no state, so one can be shared.
struct [[nodiscard]] TimedWait {
    bool await_ready() const noexcept { return false; }
    void await_suspend(std::coroutine_handle<Routine::Promise> frame) const noexcept { frame.promise().Await(wait); }
    void await_resume() const noexcept {}

    RoutineWait wait;
};

/// A wait for a condition, which is asked at once and then once a frame.
template <class Condition> struct [[nodiscard]] ConditionWait {
    bool await_ready() { return static_cast<bool>(condition()); }
    void await_suspend(std::coroutine_handle<Routine::Promise> frame) noexcept {
        const auto isMet = [](void* self) { return static_cast<ConditionWait*>(self)->await_ready(); };
        frame.promise().Await({RoutineWait::Kind::Condition, 0, isMet, this});
    }
    void await_resume() const noexcept {}

    Condition condition;
};

/// Continues in the next frame, after the updates.
constexpr TimedWait WaitFrame() {
    return {};
}

/// Continues once the frame has been drawn.
constexpr TimedWait WaitEndOfFrame() {
    return {{RoutineWait::Kind::EndOfFrame}};
}

/// Scaled time. Even 0 takes a frame.
constexpr TimedWait WaitSeconds(float seconds) {
    return {{RoutineWait::Kind::Seconds, seconds}};
}

constexpr TimedWait WaitRealSeconds(float seconds) {
    return {{RoutineWait::Kind::RealSeconds, seconds}};
}

/// The condition lives in the routine, so it may capture `this` and locals.
template <class Condition> ConditionWait<Condition> WaitUntil(Condition condition) {
    return {std::move(condition)};
}

template <class Condition> auto WaitWhile(Condition condition) {
    return WaitUntil([condition = std::move(condition)]() mutable { return !condition(); });
}

/// Waits for anything with an `IsDone()`, given by pointer. A null one counts as done.
template <class Pointer> auto WaitFor(Pointer request) {
    return WaitUntil([request = std::move(request)] { return !request || request->IsDone(); });
}

inline auto operator co_await(RoutineHandle handle) {
    return WaitUntil([handle = std::move(handle)] { return handle.IsDone(); });
}

} // namespace tramvik
