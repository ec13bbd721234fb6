/*
 * Holds the one set of hooks that Current hands out by reference; the reset hook empties it.
 */
#include "core/root/EarlierSave.h"

#include "platform/base/ProcessState.h"

namespace tramvik {

namespace {

SEarlierSave earlierSave;
const ResetHook resetEarlierSave([] { earlierSave = {}; });

} // namespace

SEarlierSave& SEarlierSave::Current() {
    return earlierSave;
}

} // namespace tramvik
