/*
 * Runs registered reset functions by ascending stage, in registration order within a stage; the
 * function-local map is created on first use, even during static initialization.
 */
#include "platform/base/ProcessState.h"

#include <map>

namespace tramvik {
namespace {

std::multimap<ResetHook::Stage, void (*)()>& ResetHooks() {
    static std::multimap<ResetHook::Stage, void (*)()> hooks;
    return hooks;
}

} // namespace

ResetHook::ResetHook(void (*reset)(), Stage stage) {
    ResetHooks().emplace(stage, reset);
}

void ResetProcessState() {
    for (const auto& [stage, reset] : ResetHooks()) {
        reset();
    }
}

} // namespace tramvik
