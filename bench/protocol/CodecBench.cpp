/*
 * Measures how fast the text of a large connect answer becomes records. Each pass also times the
 * JSON library's parse of the same text, so that the ratio of the two depends less on the machine.
 * Only the filling is reported as the benchmark's time.
 */
#include "protocol/codec/HitRegistry.h"
#include "support/protocol/SampleHits.h"

#include <benchmark/benchmark.h>
#include <boost/json/parse.hpp>

namespace tramvik {
namespace {

std::string MegabyteConnectAnswer() {
    const auto answer = MakeSampleHit<CHitConnectResponse>(4);
    CTransportUserInfoDto& player = *answer->UserInfo;
    SampleFiller filler(2);
    // The length is checked after every ten of each kind, so the text ends a little above a
    // million characters.
    while (HitToJson(*answer).size() < 1'000'000) {
        for (int i = 0; i < 10; ++i) {
            filler.Fill(player.City.Buildings.emplace_back());
            filler.Fill(player.Vehicles.Vehicles.emplace_back());
            filler.Fill(player.Contracts.Contracts.emplace_back());
        }
    }
    return HitToJson(*answer);
}

template <class Work> double SecondsOf(Work work) {
    const auto start = std::chrono::steady_clock::now();
    work();
    return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

/// Text to records, parsing included, against the JSON library's bare parse. The ratio should stay below 2.
void FillConnectAnswer(benchmark::State& state) {
    const std::string text = MegabyteConnectAnswer();
    double filling = 0;
    double parsing = 0;
    for (auto _ : state) {
        const double seconds = SecondsOf([&] {
            // Made inside the timed work, so constructing and destroying the records counts as
            // well, just as the parsed value below is also destroyed within its time.
            CHitConnectResponse answer;
            FillHitFromJson(text, answer);
            benchmark::DoNotOptimize(answer);
        });
        // UseManualTime needs this in every pass. It keeps the bare parse out of the reported
        // time.
        state.SetIterationTime(seconds);
        filling += seconds;
        parsing += SecondsOf([&] { benchmark::DoNotOptimize(boost::json::parse(text)); });
    }
    state.counters["bytes"] = static_cast<double>(text.size());
    state.counters["bare_parse_ms"] = benchmark::Counter(parsing * 1000, benchmark::Counter::kAvgIterations);
    // A ratio of the sums: 30 ms of filling against 20 ms of parsing gives 1.5.
    state.counters["ratio"] = filling / parsing;
}
BENCHMARK(FillConnectAnswer)->Name("protocol")->UseManualTime()->Unit(benchmark::kMillisecond);

} // namespace
} // namespace tramvik
