/*
 * Gives each coroutine frame a single owner and links a nested routine to the one that awaits it.
 * Awaiting only records the inner frame in the awaiting promise, and RoutineRunner resumes the
 * innermost frame from there. An escaping exception is kept in the promise until await_resume
 * rethrows it.
 */
#include "platform/scene/Routine.h"

#include "platform/scene/RoutineRunner.h"

namespace tramvik {

bool RoutineHandle::IsRunning() const {
    const auto running = run.lock();
    return running && !running->ended;
}

void RoutineHandle::Stop() const {
    if (const auto running = run.lock()) {
        RoutineRunner::End(*running);
    }
}

Routine::Routine(Routine&& other) noexcept : frame(std::exchange(other.frame, nullptr)) {}

Routine& Routine::operator=(Routine&& other) noexcept {
    // The old frame passes to the temporary and is destroyed on return; moving a routine to itself
    // keeps its frame.
    Routine taken(std::move(other));
    std::swap(frame, taken.frame);
    return *this;
}

Routine::~Routine() {
    if (frame) {
        frame.destroy();
    }
}

void Routine::await_suspend(std::coroutine_handle<Promise> awaiting) const noexcept {
    awaiting.promise().nested = frame;
}

void Routine::await_resume() const {
    if (frame && frame.promise().error) {
        std::rethrow_exception(frame.promise().error);
    }
}

Routine Routine::Promise::get_return_object() noexcept {
    Routine routine;
    routine.frame = std::coroutine_handle<Promise>::from_promise(*this);
    return routine;
}

void Routine::Promise::unhandled_exception() noexcept {
    error = std::current_exception();
}

void Routine::Promise::Follow(const Trackable& self) {
    receiver = self;
    hasReceiver = true;
}

} // namespace tramvik
