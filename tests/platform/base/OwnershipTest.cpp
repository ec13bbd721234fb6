/*
 * Checks that references and callbacks notice when their target goes. A Ref turns empty and throws
 * when used, while a bound callback falls silent and returns a default value. Bell is the target
 * throughout, and the tests end its life by destroying it, by EndLifetime or from within a running
 * callback.
 */
#include "platform/base/Callback.h"
#include "platform/base/Exception.h"
#include "platform/base/OrderedSet.h"
#include "platform/base/Ref.h"

#include <gmock/gmock.h>

namespace tramvik {
namespace {

struct IRingable {
    virtual ~IRingable() = default;
    virtual void Ring() = 0;
};

// Can be tracked, is reachable through an interface that is not trackable itself, and can be owned
// by shared pointers, so one type covers every kind of reference and binding here.
struct Bell : Trackable, IRingable, std::enable_shared_from_this<Bell> {
    void Ring() override { ++rings; }
    void RingTimes(int times) { rings += times; }

    int rings = 0;
};

void RingNothing() {}

TEST(Ref, EmptiesWithItsTargetAndThenThrows) {
    auto bell = std::make_unique<Bell>();
    const Ref<Bell> ref = *bell;
    const Ref<IRingable> fromRef = ref;
    const Ref<IRingable> fromInterface = static_cast<IRingable&>(*bell);
    // The copy outlives the original. References must stay with the object they were made from, so
    // this copy must not keep them alive later.
    const Bell copy = *bell;
    fromInterface->Ring();
    EXPECT_EQ(ref->rings, 1);
    EXPECT_EQ(fromRef, fromInterface);
    EXPECT_EQ(fromRef.As<Bell>(), bell.get());

    bell.reset();
    EXPECT_FALSE(ref || fromRef || fromInterface);
    EXPECT_EQ(ref, nullptr);
    EXPECT_THAT([&] { ref->Ring(); }, testing::ThrowsMessage<Exception>(testing::HasSubstr("Bell> used after")));
}

TEST(Ref, StaysAUsableKeyAfterItsTargetHasGone) {
    Bell first;
    Bell second;
    const Ref<Bell> key = first;
    OrderedSet<Ref<Bell>> bells{first, second};
    first.EndLifetime();
    second.EndLifetime();
    // Both references in the set are empty by now, yet the key has to find its own entry and leave
    // the other. Hash and equality therefore cannot depend on the target being alive.
    EXPECT_TRUE(bells.Remove(key));
    EXPECT_EQ(bells.Count(), 1);
}

TEST(Callback, EqualityFollowsReceiverAndFunction) {
    Bell bell;
    Bell other;
    const Action<> ring = Bind(&bell, &Bell::Ring);
    EXPECT_EQ(ring, Action<>(Bind(&bell, &Bell::Ring)));
    EXPECT_NE(ring, Action<>(Bind(&other, &Bell::Ring)));
    // Ring takes no argument but still binds to an action that passes one. The receiver is the
    // same here, so only the function tells the two apart.
    EXPECT_NE(Action<int>(Bind(&bell, &Bell::Ring)), Action<int>(Bind(&bell, &Bell::RingTimes)));
    EXPECT_EQ(Action<>(RingNothing), Action<>(&RingNothing));

    // Lambdas cannot be compared, so each call yields a binding of its own, equal only to its
    // copies.
    const auto makeLambda = [&] { return Bind(&bell, [&] { bell.Ring(); }); };
    const auto bound = makeLambda();
    EXPECT_EQ(Action<>(bound), Action<>(bound));
    EXPECT_NE(Action<>(bound), Action<>(makeLambda()));
}

TEST(Callback, FallsSilentWhenItsOwnerDies) {
    auto bell = std::make_unique<Bell>();
    const Callback<int(int)> doubled = Bind(bell.get(), [](int value) { return 2 * value; });
    EXPECT_EQ(doubled(4), 8);
    bell.reset();
    EXPECT_FALSE(doubled);
    EXPECT_EQ(doubled(4), 0);
}

TEST(Callback, MayDropItselfAndItsSharedOwnerWhileItRuns) {
    auto bell = std::make_shared<Bell>();
    std::string seen;
    Action<> action;
    // The body drops the action that holds it and the last outside owner of the bell, then goes on
    // using both the bell and its captured text. The call itself must keep them alive until it
    // returns.
    action = Bind(bell.get(), [&, raw = bell.get(), text = std::string(64, 'x')] {
        action = nullptr;
        bell.reset();
        raw->Ring();
        seen = text;
    });
    action();
    EXPECT_EQ(seen.size(), 64u);
}

} // namespace
} // namespace tramvik
