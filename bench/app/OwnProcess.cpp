/*
 * Runs a measurement in a new process of the same program and brings its figures back into the
 * benchmark's counters. The function registered here plays both parts: without the start variable
 * it launches the child and reads its output, and with the variable set it measures, prints and
 * exits. The two sides agree on plain lines, `figure name value` or `error text`.
 */
#include "app/OwnProcess.h"

#include "platform/base/Format.h"
#include "platform/base/Log.h"

#include <benchmark/benchmark.h>
#include <unistd.h>

#include <chrono>
#include <cstdio>
#include <iostream>
#include <sstream>

namespace tramvik {

namespace {

/// Set only for a measuring process, to the moment of its start.
constexpr const char* StartedVariable = "TRAMVIK_BENCH_STARTED";

std::int64_t SteadyMicroseconds() {
    using namespace std::chrono;
    // This clock is shared by the processes of one machine, so a child can subtract its parent's
    // reading.
    return duration_cast<microseconds>(steady_clock::now().time_since_epoch()).count();
}

[[noreturn]] void MeasureAndExit(const std::function<Figures()>& measure) {
    Log::SetConsoleEnabled(false);
    const LogHook errors([](const LogEntry& entry) {
        if (entry.level == LogLevel::Error) {
            std::cout << "error " << entry.message << std::endl;
        }
    });
    RunGuarded([&] {
        for (const auto& [name, value] : measure()) {
            std::cout << "figure " << name << ' ' << value << std::endl;
        }
    });
    // Leaves without running destructors or the library's report; std::endl has already flushed
    // each line.
    _exit(0);
}

std::string OutputOfOwnProcess(const std::string& name, const std::string& launcher) {
    // The process id is this one's, since /proc/self would mean whichever program resolves it. The
    // slash ends the name, which the library follows with `/iterations:1`, so that longer names do
    // not match.
    const std::string command = Format("{0}={1} exec {2} /proc/{3}/exe --benchmark_filter='^{4}/' 2>/dev/null",
                                       StartedVariable, SteadyMicroseconds(), launcher, getpid(), name);
    std::string output;
    if (FILE* pipe = popen(command.c_str(), "r")) {
        for (int character = 0; (character = std::fgetc(pipe)) != EOF;) {
            output.push_back(static_cast<char>(character));
        }
        pclose(pipe);
    }
    return output;
}

void ShowFigures(benchmark::State& state, const std::string& output) {
    std::istringstream lines(output);
    for (std::string kind, rest; lines >> kind;) {
        if (kind == "figure" && lines >> rest) {
            lines >> state.counters[rest].value;
        } else if (std::getline(lines, rest) && kind == "error") {
            return state.SkipWithError(rest.c_str());
        }
    }
    if (state.counters.empty()) {
        state.SkipWithError("The measuring process died");
    }
}

} // namespace

void RegisterInOwnProcess(const std::string& name, std::function<Figures()> measure, const std::string& launcher) {
    const auto run = [name, measure, launcher](benchmark::State& state) {
        if (std::getenv(StartedVariable)) {
            MeasureAndExit(measure);
        }
        std::string output;
        for (auto _ : state) {
            output = OutputOfOwnProcess(name, launcher);
        }
        ShowFigures(state, output);
    };
    benchmark::RegisterBenchmark(name.c_str(), run)->Iterations(1)->Unit(benchmark::kSecond);
}

double SecondsSinceProcessStart() {
    // Counts from just before the launch, so the child's loading is included.
    return static_cast<double>(SteadyMicroseconds() - std::atoll(std::getenv(StartedVariable))) / 1e6;
}

} // namespace tramvik
