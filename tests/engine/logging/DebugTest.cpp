#include "engine/logging/Debug.h"
#include "platform/base/Log.h"
#include "support/ExpectedErrors.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

TRAMVIK_ENUM(EDepotTopic, int, None, Trains)

TEST(Debug, RoutesLinesByLevelAndNamesTheCategory) {
    using Depot = CDebugBase<EDepotTopic>;
    std::vector<std::string> lines;
    const LogHook hook(
        [&](const LogEntry& entry) { lines.push_back(Format("{0} {1}", ToUnderlying(entry.level), entry.message)); });
    const ExpectedErrors errors{"late"};

    Depot::LogError("before any logger");
    Depot::Init(std::make_unique<CEngineLogger<EDepotTopic>>());
    Depot::LogError("late", EDepotTopic::Trains);
    Depot::LogWarning("full");
    Depot::Init(nullptr);
    CDebug::LogConsole("report");

    EXPECT_THAT(lines, testing::ElementsAre("2 Trains | late", "1 full", "0 report"));
}

} // namespace
} // namespace tramvik
