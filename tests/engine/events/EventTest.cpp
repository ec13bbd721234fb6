/*
 * Tests the order, lifetime and cost of raising an event. Most listeners append a letter to one
 * shared string, and Raise clears it, invokes the event and returns what was heard, so a test
 * reads the call order from the letters.
 */
#include "engine/events/Event.h"
#include "platform/base/Exception.h"
#include "support/AllocationCounter.h"

#include <gtest/gtest.h>

namespace tramvik {
namespace {

class Event : public testing::Test, public Trackable {
protected:
    Action<> Says(char letter) {
        return Bind(this, [this, letter] { heard += letter; });
    }

    std::string Raise() {
        heard.clear();
        event->Invoke();
        return heard;
    }

    std::unique_ptr<CEvent<>> event = std::make_unique<CEvent<>>();
    std::string heard;
};

TEST_F(Event, CallsEachListenerOnceLastPlaceFirst) {
    const Action<> b = Says('B');
    *event += Says('A');
    *event += b;
    *event += nullptr;
    *event += Says('C');
    *event += b;
    // Listeners are called from the last place to the first. Adding b again changes nothing, and
    // null takes no place.
    EXPECT_EQ(Raise(), "CBA");
    *event -= b;
    *event += Says('D');
    // D moves into the place that b left between A and C, so it is called after C.
    EXPECT_EQ(Raise(), "CDA");
}

TEST_F(Event, ChangesDuringARaiseCountFromTheNext) {
    const Action<> a = Says('A');
    const Action<> b = Says('B');
    *event += a;
    *event += Bind(this, [&] {
        *event -= a;
        *event += b;
    });
    // The second listener runs first. It removes a and adds b, yet this raise still calls a and
    // not b.
    EXPECT_EQ(Raise(), "A");
    EXPECT_EQ(Raise(), "B");
}

TEST_F(Event, SurvivesItsOwnDestructionAndSkipsDeadOwners) {
    auto owner = std::make_unique<Trackable>();
    *event += Says('A');
    *event += Bind(owner.get(), [&] { heard += 'X'; });
    *event += Bind(this, [&] {
        event.reset();
        owner.reset();
    });
    // The last listener runs first and destroys both the event and one owner. A is still called, X
    // is skipped.
    EXPECT_EQ(Raise(), "A");
}

TEST_F(Event, AThrowEndsOnlyThatRaise) {
    const Action<> throws = [] { throw Exception("no"); };
    *event += Says('A');
    *event += throws;
    EXPECT_THROW(Raise(), Exception);
    // The throwing listener runs before A, so nothing was heard.
    EXPECT_EQ(heard, "");
    *event -= throws;
    EXPECT_EQ(Raise(), "A");
}

TEST_F(Event, EveryListenerGetsItsOwnCopyOfTheArguments) {
    CEvent<std::string, int> named;
    for (int i = 0; i < 2; ++i) {
        // Emptying a shared string would leave nothing for the second listener, and the result
        // would be "ab".
        named += Bind(this, [&](std::string text, int) { heard += std::exchange(text, ""); });
    }
    named.Invoke("ab", 1);
    EXPECT_EQ(heard, "abab");
}

TEST_F(Event, RaisingAllocatesNothingInSteadyState) {
    CEvent<int> inner;
    inner += [](int) {};
    *event += Bind(this, [&] { inner.Invoke(1); });
    // The repeated raises let buffers reach their final size before counting starts.
    for (int warmUp = 0; warmUp < 100; ++warmUp) {
        Raise();
    }
    const AllocationCounter allocations;
    Raise();
    EXPECT_EQ(allocations.Count(), 0);
}

} // namespace
} // namespace tramvik
