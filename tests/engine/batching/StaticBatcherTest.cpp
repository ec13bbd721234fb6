/*
 * Tests how batchers collect renderers below an object, bake them and split them into groups. The
 * first test drives several batchers through a scene component and counts the complaints, the
 * second checks the grouping of the automatic batcher in both division modes and then bakes
 * through InitAll. In both, CollectChildren has to run before the bake.
 */
#include "engine/batching/StaticBatcherAutomatic.h"
#include "support/ExpectedErrors.h"
#include "support/platform/Studio.h"

namespace tramvik {
namespace {

MeshRenderer& AddScenery(GameObject& parent, float x, const MeshPtr& mesh = Mesh::Cube()) {
    GameObject& object = parent.CreateChild("Scenery");
    object.GetTransform().SetPosition({x, 0, 0});
    return object.Add<MeshRenderer>(mesh);
}

TEST(StaticBatcher, ASceneBakesItsBatchersAndReportsGapsAndEmptyOnes) {
    GameObject& root = GameObject::Create("Region");
    MeshRenderer& rock = AddScenery(root, 0);
    MeshRenderer& windmill = AddScenery(root, 1);
    windmill.Object().SetTag(std::string(CStaticBatcherBase::TAG));
    MeshRenderer& felled = AddScenery(root, 2);
    auto& batcher = root.Add<CStaticBatcher>();
    batcher.CollectChildren();
    // Destroyed after it was collected, this object leaves a null entry, which the first
    // ClearNulls removes and reports.
    felled.Object().DestroyNow();

    auto& scene = root.Add<CStaticBatcherScene>();
    scene.staticBatchers = {root.Add<CStaticBatcher>(), nullptr, root.Add<CStaticBatcherAutomatic>(), batcher};
    const ExpectedErrors errors{"has no objects to combine", "A batcher of Region is gone", "has no groups to combine"};
    scene.Init();
    EXPECT_EQ(errors.Count(), 3);
    EXPECT_TRUE(rock.IsStaticallyBatched());
    EXPECT_FALSE(windmill.IsStaticallyBatched());
    EXPECT_TRUE(batcher.ClearNulls());
    EXPECT_FALSE(batcher.ClearNulls());
}

TEST(StaticBatcher, TheAutomaticOneDividesUntilEachGroupFits) {
    // Two such meshes make 60000 vertices and may share a group; three make 90000 and must be
    // divided.
    const MeshPtr heavy = Mesh::Create(std::vector<Vertex>(30000));
    GameObject& root = GameObject::Create("Region");
    for (const float x : {0.f, 100.f, 1.f, 2.f}) {
        AddScenery(root, x, heavy);
    }
    auto& batcher = root.Add<CStaticBatcherAutomatic>();
    const auto groupSizes = [&](EDivisionMode mode) {
        batcher.divisionMode = mode;
        batcher.CollectChildren();
        std::vector<std::size_t> sizes;
        for (const CBatcherData& group : batcher.BatcherData()) {
            sizes.push_back(group.objects.size());
        }
        return sizes;
    };
    // Binary halves the range: 0 to 100 splits at 50, then 0, 1 and 2 split at 1, giving {0}, {1,
    // 2} and {100}. Weighted halves the count instead: {0, 1} and {2, 100}.
    EXPECT_EQ(groupSizes(EDivisionMode::Binary), (std::vector<std::size_t>{1, 2, 1}));
    EXPECT_EQ(groupSizes(EDivisionMode::Weighted), (std::vector<std::size_t>{2, 2}));

    CStaticBatcherBase::InitAll();
    EXPECT_TRUE(root.Child(1).Get<MeshRenderer>().IsStaticallyBatched());
}

} // namespace
} // namespace tramvik
