#include "engine/config/ConfigsManager.h"
#include "engine/events/Event.h"
#include "engine/observer/Observer.h"
#include "engine/utils/LevelReachedSingleInvoke.h"
#include "engine/utils/ListExtensions.h"
#include "engine/utils/NonAllocArray.h"
#include "engine/utils/TimeConstHelper.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

#include <set>

namespace tramvik {
namespace {

static_assert(CTimeConstHelper::DayBefore(100, 101) && CTimeConstHelper::DayBefore(100, 86'499));
static_assert(!CTimeConstHelper::DayBefore(100, 100) && !CTimeConstHelper::DayBefore(100, 86'500));

using Utilities = SceneTest;

TEST_F(Utilities, AFullArrayDoublesOrRefusesAndSortsOnlyItsCount) {
    CNonAllocArray<int> array(2);
    for (const int value : {9, 8, 7}) {
        EXPECT_EQ(array.Add(value, false), value != 7);
    }
    array.Add(7);
    array.Sort([](int a, int b) { return a - b; });
    EXPECT_EQ(array.MaxLenght(), 4);
    EXPECT_EQ(std::vector(array.begin(), array.end()), std::vector({7, 8, 9}));
}

TEST_F(Utilities, AShuffleReachesEveryOrder) {
    std::set<std::string> orders;
    for (int i = 0; i < 100; ++i) {
        std::string letters = "abc";
        CListExtensions::Shuffle(letters);
        orders.insert(letters);
    }
    EXPECT_EQ(orders.size(), 6u);
}

TEST_F(Utilities, ALevelInvokerFiresOnceUnlessDestroyed) {
    struct {
        int LastSeenLevel() const { return 3; }
        CEvent<int> OnSeenLevelChanged;
    } progress;
    std::string fired;
    const COnLevelSeenReachedSingleInvoke reached(progress, 3, Unowned([&] { fired += "3"; }));
    const COnLevelSeenReachedSingleInvoke waiting(progress, 5, Unowned([&] { fired += "5"; }));
    COnLevelSeenReachedSingleInvoke(progress, 4, Unowned([&] { fired += "4"; })).OnDestroy();
    for (const int level : {4, 5, 6}) {
        progress.OnSeenLevelChanged.Invoke(level);
        fired += ".";
    }
    EXPECT_EQ(fired, "3.5..");
}

class CLeavingObserver final : public CObserver {
public:
    void Refresh() override {
        ++refreshes;
        subject.As<CSubject>()->Detach(*this);
    }

    int refreshes = 0;

private:
    void InitSubject() override { LoadSubjectByTag("Subject"); }
};

TEST_F(Utilities, AnObserverThatDetachesDuringARefreshIsGoneAfterIt) {
    auto& subject = Spawn<CSubject>();
    subject.Object().SetTag("Subject");
    const auto& observer = Spawn<CLeavingObserver>();
    const ExpectedErrors errors{"while its subject was refreshing"};
    subject.RefreshAll();
    subject.RefreshAll();
    EXPECT_EQ(observer.refreshes, 1);
}

struct CConfigPaint : CConfig<int> {};
struct CConfigGlossPaint final : CConfigPaint {};
struct CConfigHorn final : CConfig<int> {};

TEST_F(Utilities, ConfigsAreFoundByTheirClassOrItsBase) {
    CConfigsManager configs("Test");
    configs.Add<CConfigPaint>(1);
    configs.Add<CConfigGlossPaint>(2);
    EXPECT_EQ(configs.GetConfigs<CConfigPaint>().size(), 2u);
    EXPECT_EQ(configs.GetConfigs<CConfigGlossPaint>().at(0)->Id, 2);
    {
        const ExpectedErrors errors{"holds no CConfigHorn"};
        configs.GetConfigs<CConfigHorn>();
    }
    configs.AddKey<CConfigHorn>();
    EXPECT_TRUE(configs.GetConfigs<CConfigHorn>().empty());
}

} // namespace
} // namespace tramvik
