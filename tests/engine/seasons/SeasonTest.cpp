/*
 * Checks when a season is active and how scene objects follow it, with the device clock frozen at
 * chosen dates.
 */
#include "engine/seasons/SeasonManager.h"
#include "platform/base/DeviceClock.h"
#include "platform/scene/Application.h"
#include "platform/scene/GameObject.h"
#include "support/ExpectedErrors.h"

namespace tramvik {
namespace {

// Season dates are written day first, then month: 15 December to 6 January. The DateTime values
// below start with the year, then month and day.
constexpr CSeason Christmas{ESeason::Christmas, {15, 12}, {6, 1}};

TEST(Season, IncludesBothItsDaysAndMayCrossTheNewYear) {
    struct Case {
        CSeason season;
        DateTime now;
        bool active;
    };
    const CSeason oneDay{ESeason::Christmas, {1, 3}, {1, 3}};
    // The last day counts to its end, so 6 January at 23 hours is still inside, while 14 December
    // at 23 hours is not yet.
    const Case cases[] = {
        {Christmas, {2030, 12, 14, 23}, false}, {Christmas, {2030, 12, 20}, true}, {Christmas, {2031, 1, 6, 23}, true},
        {Christmas, {2031, 1, 10}, false},      {oneDay, {2030, 3, 1, 12}, true},  {oneDay, {2030, 3, 2}, false},
    };
    for (const Case& test : cases) {
        DeviceClock::Freeze(test.now);
        EXPECT_EQ(test.season.IsActive(), test.active) << test.now.ToString();
    }
}

TEST(Season, ObjectsFollowTheDateWhenTheGameRegainsFocus) {
    DeviceClock::Freeze({2030, 12, 14});
    GameObject& tree = GameObject::Create("Tree");
    tree.Add<CSeasonActivator>().season = ESeason::Christmas;
    auto& manager = GameObject::Create("Seasons").Add<CSeasonManager>();
    manager.Init({Christmas});
    manager.FindAndRefreshAllSeasonalObjectsInScene();
    EXPECT_FALSE(tree.IsActiveSelf());

    // Nothing refreshes the objects by hand after the date changes; the resume alone has to wake
    // the tree.
    Application::Suspend();
    DeviceClock::Freeze({2030, 12, 15});
    Application::Resume();
    EXPECT_TRUE(tree.IsActiveSelf());

    EXPECT_TRUE(manager.AreSeasonsValid());
    const ExpectedErrors errors{"The season Christmas begins or ends on 29 February"};
    // An end on 29 February is reported and makes the seasons invalid.
    manager.Init({{ESeason::Christmas, {1, 1}, {29, 2}}});
    EXPECT_FALSE(manager.AreSeasonsValid());
}

} // namespace
} // namespace tramvik
