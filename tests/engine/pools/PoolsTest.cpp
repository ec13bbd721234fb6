#include "engine/injection/ContainerInjector.h"
#include "engine/pools/PoolControllerBase.h"
#include "engine/pools/ReturnToPoolAfterTime.h"
#include "engine/pools/SimplePool.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

struct CPriceList final : Trackable {};

class CPricedPart : public Component, public InjectedBase<CPricedPart> {
public:
    void Construct(CPriceList& list) { prices = list; }

    Ref<CPriceList> prices;
};

class CTestRow final : public CPricedPart, public ISimplePoolable {
public:
    static void Build(GameObject& root) {
        root.Add<CTestRow>();
        root.Add<CContainerInjector>().objectsToInject = {root.CreateChild("Listed").Add<CPricedPart>()};
        root.CreateChild("Unlisted").Add<CPricedPart>();
    }

    void Enable() override { Object().SetActive(true); }
    void Disable(Action<> onComplete) override {
        finishHiding = onComplete;
        if (!hidesSlowly) {
            Object().SetActive(false);
            finishHiding();
        }
    }

    bool hidesSlowly = false;
    Action<> finishHiding;
};

class CTestProp final : public Component, public IPoolable {
public:
    void OnPoolInit() override { hooks += "init "; }
    void OnGetFromPool() override { hooks += "get "; }
    void OnReturnToPool() override { hooks += "return "; }

    std::string hooks;
};

TRAMVIK_ENUM(ETestPool, int, Cone = 4)

class Pools : public SceneTest {
protected:
    static Template<CPoolIdBase> Props(TemplateFacts facts) {
        const auto build = [](GameObject& root) {
            root.Add<CPoolIdBase>();
            root.Add<CTestProp>();
            root.Add<CReturnToPoolAfterTime>();
        };
        return Template<CPoolIdBase>("Prop", build).WithFacts(facts);
    }

    void SetUp() override { props.poolHolder = holder; }

    GameObject& holder = GameObject::Create("Holder");
    const Template<CTestRow> rows{"Row", &CTestRow::Build};
    CPoolControllerBase props;
};

TEST_F(Pools, RowsAreReusedOldestFirstWithTheirFirstUseFlags) {
    CSimplePool<CTestRow> pool(rows.Place(holder), 2);
    const auto a = pool.Get();
    const auto b = pool.Get();
    const auto c = pool.Get();
    EXPECT_TRUE(a.isNewItem && b.isNewItem && c.isNewItem);
    EXPECT_EQ(holder.ChildCount(), 4);

    b.item.hidesSlowly = true;
    pool.ReturnAllRunningInstances();
    pool.Return(a.item);
    EXPECT_TRUE(pool.AllInstancesInactive());
    EXPECT_THAT(pool.GetAllFree<CTestRow>(), testing::ElementsAre(&c.item, &a.item));

    b.item.finishHiding();
    c.item.Object().DestroyNow();
    const auto again = pool.Get();
    EXPECT_EQ(&again.item, &a.item);
    EXPECT_FALSE(again.isNewItem);
    EXPECT_EQ(&pool.Get().item, &b.item);
    EXPECT_TRUE(pool.Get().isNewItem);
}

TEST_F(Pools, ACopiedTemplateGetsItsServices) {
    Container container;
    container.Create<CPriceList>();
    CSimplePool<CTestRow> pool(rows, 1, holder, std::make_shared<CInjectingInstantiator>(container));

    for (const CTestRow* row :
         {&CContainerInjector::InstantiateTemplate(container, rows, holder),
          &CContainerInjector::InstantiateTemplate(container, rows.Place(holder), holder), &pool.Get().item}) {
        EXPECT_TRUE(row->prices);
        EXPECT_TRUE(row->Object().FindChild("Listed")->Get<CPricedPart>().prices);
        EXPECT_FALSE(row->Object().FindChild("Unlisted")->Get<CPricedPart>().prices);
    }
}

TEST_F(Pools, AnObjectGoesBackOnceAndByItselfWhenItsTimeIsUp) {
    props.enumType = &EnumInfoOf<ETestPool>();
    props.Init({Props({.id = 4, .poolSize = 0})});
    CTestProp& prop = *props.Get<CTestProp>(4);
    EXPECT_EQ(prop.Object().Path(), "Holder/Cone/Prop");

    prop.Object().SetParent(nullptr);
    props.Return(prop.Object(), true);
    props.Return(prop.Object());
    EXPECT_EQ(prop.Object().Path(), "Holder/Cone/Prop");
    EXPECT_EQ(props.Get<CTestProp>(4), &prop);

    StepSeconds(2.9f);
    EXPECT_TRUE(prop.Object().IsActiveSelf());
    StepSeconds(0.2f);
    EXPECT_EQ(prop.hooks, "init get return get return ");
}

TEST_F(Pools, InitTrimsWhatMayBeResizedAndDropsWhatIsNotListed) {
    const auto resizable = Props({.id = 1, .poolSize = 1, .canReinit = true});
    const auto fixed = Props({.id = 2, .poolSize = 1});
    props.Init({resizable, fixed, Props({.id = 3})});
    const Ref<CTestProp> oldest = props.Get<CTestProp>(1);
    const Ref<CTestProp> newest = props.Get<CTestProp>(1);
    const Ref<CTestProp> kept = props.Get<CTestProp>(2);
    const Ref<CTestProp> dropped = props.Get<CTestProp>(3);

    props.Init({resizable, fixed});
    StepFrames();
    EXPECT_FALSE(oldest || dropped || newest->Object().IsActiveSelf());
    EXPECT_TRUE(kept->Object().IsActiveSelf());
    EXPECT_EQ(holder.ChildCount(), 2);

    newest->Object().DestroyNow();
    EXPECT_NE(props.Get<CTestProp>(1), nullptr);
    const ExpectedErrors errors{"has no pool 3"};
    EXPECT_EQ(props.Get<CTestProp>(3), nullptr);
}

} // namespace
} // namespace tramvik
