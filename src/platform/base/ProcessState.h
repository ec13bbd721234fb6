#pragma once

namespace tramvik {

/// Registers a function that puts some process-wide state back as it was at start, so that tests can share a process.
/// Define one beside the state: `const ResetHook resetPrices([] { prices.clear(); });`
class ResetHook {
public:
    /// Stages run in this order: what runs on other threads stops, then objects die, then plain state is cleared.
    enum class Stage { Threads, Objects, State };

    explicit ResetHook(void (*reset)(), Stage stage = Stage::State);
};

/// Runs every `ResetHook`.
void ResetProcessState();

} // namespace tramvik
