#include "services/update/InAppUpdate.h"
#include "platform/base/Format.h"
#include "support/sandbox/ServicesTest.h"

namespace tramvik {

using InAppUpdateTest = ServicesTest;

TEST_F(InAppUpdateTest, AFlexibleUpdateEndsAsTheStoreDecides) {
    using enum EUpdateAvailability;
    struct Case {
        SAppUpdateInfo info;
        EAppUpdateStatus outcome;
        std::string expected;
    };
    const Case cases[] = {
        {{UpdateNotAvailable, true}, EAppUpdateStatus::Downloaded, "start complete "},
        {{UpdateAvailable, false}, EAppUpdateStatus::Downloaded, "start complete "},
        {{UpdateAvailable, true}, EAppUpdateStatus::Canceled, "start complete Flexible"},
        {{UpdateAvailable, true}, EAppUpdateStatus::Downloaded, "start end ready Flexible"},
        {{DeveloperTriggeredUpdateInProgress, true}, EAppUpdateStatus::Failed, "start start end complete Immediate"},
    };
    std::string seen;
    const auto note = [&seen](const char* step) { return Unowned([&seen, step] { seen += step; }); };
    auto& update = Spawn<CInAppUpdate>();
    update.Init();
    update.OnFlexibleUpdateReadyToInstall += note("ready ");
    for (const Case& each : cases) {
        seen.clear();
        services->update->started.clear();
        services->update->info = each.info;
        services->update->outcome = each.outcome;
        update.StartFlexibleUpdate(note("complete "), note("start "), note("end "));
        Settle();
        EXPECT_EQ(seen + Join(",", services->update->started), each.expected);
    }
}

} // namespace tramvik
