#pragma once

#include <vector>

namespace tramvik {

/// Registers benchmarks from `main`, when whatever else registers itself in the program has done so.
class BenchRegistration {
public:
    explicit BenchRegistration(void (*registerBenchmarks)()) { All().push_back(registerBenchmarks); }

    static void RunAll() {
        for (const auto registerBenchmarks : All()) {
            registerBenchmarks();
        }
    }

private:
    static std::vector<void (*)()>& All() {
        static std::vector<void (*)()> all;
        return all;
    }
};

} // namespace tramvik
