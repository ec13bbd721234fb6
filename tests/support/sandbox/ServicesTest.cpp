/*
 * Runs services against a local web host, with the clock frozen before the first run begins, and
 * lets tests restart, settle and read the journal.
 */
#include "support/sandbox/ServicesTest.h"
#include "platform/base/DeviceClock.h"
#include "platform/os/ThreadPool.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

ServicesTest::ServicesTest() {
    DeviceClock::Freeze(DateTime(2025, 6, 1));
    NewRun();
}

void ServicesTest::NewRun() {
    // Destroys the old services before building new ones; the web host lives on.
    services.emplace(web.Url());
}

void ServicesTest::StartAnalytics() {
    CAnalytics::InitializeProviders();
    StepFrames();
}

void ServicesTest::Settle() {
    // Repeats because an answer delivered in a frame may start another request.
    for (int frame = 0; frame < 5; ++frame) {
        ThreadPool::WaitUntilIdle();
        StepFrames();
    }
}

ServicesTest::Texts ServicesTest::AllEvents() const {
    Texts events;
    for (const JsonValue& entry : services->analytics->journal.Entries()) {
        if (const auto name = entry["event"].AsString()) {
            events.push_back(*name + " " + entry["parameters"].ToString());
        }
    }
    return events;
}

} // namespace tramvik
