/*
 * Reads the system's processor-time clocks and turns seconds and nanoseconds into milliseconds: 2
 * s and 500,000 ns give 2000.5.
 */
#include "platform/os/ThreadTime.h"

#include <ctime>

namespace tramvik {

namespace {

double MillisecondsOf(clockid_t clock) {
    timespec used{};
    clock_gettime(clock, &used);
    return static_cast<double>(used.tv_sec) * 1e3 + static_cast<double>(used.tv_nsec) / 1e6;
}

} // namespace

double ThreadMilliseconds() {
    return MillisecondsOf(CLOCK_THREAD_CPUTIME_ID);
}

double ProcessMilliseconds() {
    return MillisecondsOf(CLOCK_PROCESS_CPUTIME_ID);
}

} // namespace tramvik
