/*
 * Runs the delayed registrations first, because the library runs only what is registered by the
 * time it starts.
 */
#include "platform/base/ProcessState.h"
#include "support/BenchRegistration.h"

#include <benchmark/benchmark.h>

int main(int argc, char** argv) {
    tramvik::BenchRegistration::RunAll();
    benchmark::Initialize(&argc, argv);
    benchmark::RunSpecifiedBenchmarks();
    benchmark::Shutdown();
    tramvik::ResetProcessState();
}
