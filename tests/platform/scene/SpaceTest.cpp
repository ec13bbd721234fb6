/*
 * Pins down the geometry of a scene with small numbers that can be worked out by hand: rotation
 * conventions, parent and child poses, searches through the hierarchy, ray hits and visibility.
 * Most cases build a few objects, change one thing and read world values back. IsAt compares
 * points, scales and angles alike within a thousandth.
 */
#include "platform/base/Exception.h"
#include "platform/scene/Collider.h"
#include "platform/scene/CullingGroup.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

MATCHER_P3(IsAt, x, y, z, "") {
    *result_listener << "is " << arg.x << ", " << arg.y << ", " << arg.z;
    return glm::distance(arg, Vec3(x, y, z)) < 1e-3f;
}

using Space = SceneTest;

TEST_F(Space, RotationsAreLeftHandedAndReadBackWithin360) {
    EXPECT_THAT(Euler(0, 90, 0) * axis::Forward, IsAt(1, 0, 0));
    EXPECT_THAT(Euler(90, 0, 0) * axis::Forward, IsAt(0, -1, 0));
    // Angles come back in the range from 0 up to 360: -30 becomes 330, -90 becomes 270 and 400
    // becomes 40.
    EXPECT_THAT(ToEuler(Euler(-30, -90, 400)), IsAt(330, 270, 40));
    // Looking straight down, yaw and roll turn about the same axis and cannot be told apart; the
    // whole turn is read back as yaw.
    EXPECT_THAT(ToEuler(Euler(90, 45, 0)), IsAt(90, 45, 0));
    EXPECT_EQ(ToEuler(Euler(0, 270, 0)), Vec3(0, 270, 0));
    EXPECT_THAT(ToEuler(LookRotation({1, -1, 0})), IsAt(45, 90, 0));
    // Looking along the up axis leaves no sideways direction to derive from a cross product, and
    // so does the half turn between opposite vectors below.
    EXPECT_THAT(LookRotation(axis::Up) * axis::Forward, IsAt(0, 1, 0));
    EXPECT_THAT(FromToRotation(axis::Up, -axis::Up) * axis::Up, IsAt(0, -1, 0));
    EXPECT_FLOAT_EQ(SignedAngle(Vec2(1, 0), Vec2(0, 1)), 90);
}

TEST_F(Space, ReparentingKeepsTheWorldOrTheLocalPose) {
    GameObject& parent = GameObject::Create("parent");
    parent.GetTransform().SetPositionAndRotation({10, 0, 0}, Euler(0, 90, 0));
    parent.GetTransform().SetLocalScale(2);
    GameObject& child = GameObject::Create("child");
    // Poses are read mostly from this grandchild, so a change that reached only direct children
    // would show.
    const Transform& leaf = child.CreateChild("leaf").GetTransform();
    child.GetTransform().SetPosition({12, 0, 0});

    child.SetParent(parent, KeepPose::World);
    EXPECT_THAT(leaf.Position(), IsAt(12, 0, 0));
    EXPECT_THAT(leaf.WorldScale(), IsAt(1, 1, 1));
    // The child is 2 units along world x from the parent, which is the parent's forward after the
    // 90 degree turn. Divided by the parent's scale of 2 this gives 1 on local z. The turn of 270
    // cancels the parent's 90.
    EXPECT_THAT(child.GetTransform().LocalPosition(), IsAt(0, 0, 1));
    EXPECT_THAT(child.GetTransform().LocalEulerAngles(), IsAt(0, 270, 0));

    parent.GetTransform().SetLocalPosition({0, 5, 0});
    // The local pose is untouched, so the child follows: 1 * 2 along the parent's forward, added
    // to (0, 5, 0).
    EXPECT_THAT(leaf.Position(), IsAt(2, 5, 0));
    EXPECT_THAT(Vec3(leaf.WorldToLocal() * Vec4(3, 5, 0, 1)), IsAt(1, 0, 0));
    // A parent under its own child would form a loop that no walk up the hierarchy could leave.
    EXPECT_THROW(parent.SetParent(child), Exception);

    child.SetParent(nullptr, KeepPose::Local);
    EXPECT_THAT(leaf.Position(), IsAt(0, 0, 1));
}

// Adds nothing; a distinct type is all that is needed to replace the plain transform.
class SpecialTransform final : public Transform {};

TEST_F(Space, AReplacedTransformKeepsThePoseAndStillMovesItsChildren) {
    GameObject& object = GameObject::Create("object");
    const Transform& child = object.CreateChild("child").GetTransform();
    object.GetTransform().SetLocalPosition({1, 0, 0});
    EXPECT_THAT(child.Position(), IsAt(1, 0, 0));

    auto& special = object.UseTransform<SpecialTransform>();
    EXPECT_EQ(object.FindAll<Transform>(), std::vector<Transform*>{&special});
    // The child was linked to the transform that has been replaced. Its position must stay, and
    // must follow the new one from here on.
    EXPECT_THAT(child.Position(), IsAt(1, 0, 0));
    special.SetLocalPosition({2, 0, 0});
    EXPECT_THAT(child.Position(), IsAt(2, 0, 0));
}

// Not a component itself, so a search has to look at the object's actual type to find it.
struct Tappable {
    virtual ~Tappable() = default;
};
class TappableThing final : public Component, public Tappable {};

TEST_F(Space, SearchesFindInterfacesAndSkipInactiveObjectsUnlessAsked) {
    GameObject& root = GameObject::Create("root");
    Tappable* hidden = &root.CreateChild("a").CreateChild("deep").Add<TappableThing>();
    Tappable* shown = &root.CreateChild("b").Add<TappableThing>();
    root.Child(0).SetActive(false);

    EXPECT_EQ(root.FindInChildren<Tappable>(), shown);
    EXPECT_THAT(root.FindAllInChildren<Tappable>(Inactive::Include), testing::ElementsAre(hidden, shown));
    // Paths reach into inactive branches, and the search upwards finds the component although "a"
    // is inactive.
    EXPECT_EQ(root.FindChild("a/deep")->CreateChild("leaf").FindInParents<Tappable>(), hidden);
    EXPECT_THROW(root.Get<Tappable>(), Exception);
    root.Child(1).SetAsFirstSibling();
    // Results follow sibling order, so moving "b" to the front changes which one is found first.
    EXPECT_EQ(root.FindInChildren<Tappable>(Inactive::Include), shown);
}

TEST_F(Space, RaysHitTheNearestEnabledColliderOfTheMask) {
    auto& ground = Spawn<PlaneCollider>(Vec2(100, 100));
    auto& box = Spawn<BoxCollider>();
    box.GetTransform().SetPositionAndRotation({0, 2, 0}, Euler(0, 45, 0));
    box.GetTransform().SetLocalScale({1, 4, 1});
    box.Object().SetLayer(Layer::Building);
    auto& ball = Spawn<SphereCollider>(Vec3(0, 7, 0), 1.0f);
    const Ray down({0, 10, 0}, -axis::Up);

    // The ball's top is at 7 + 1 = 8, above the box's top at 2 + 4 / 2 = 4, so it is the nearer
    // hit from y = 10.
    EXPECT_EQ(Collider::Raycast(down, 400)->collider, &ball);
    EXPECT_THAT(Collider::Raycast(down, 400, Layer::Building)->point, IsAt(0, 4, 0));
    // Five units down from y = 10 end at 5, one short of the box.
    EXPECT_FALSE(Collider::Raycast(down, 5, Layer::Building));
    // The point lies 0.64 from the axis along the diagonal, which is where the turned box has a
    // face at 0.5. An unturned box, or the bounds of this one, would be hit.
    EXPECT_EQ(Collider::Raycast(Ray({0.45f, 10, 0.45f}, -axis::Up), 400, Layer::Building), std::nullopt);
    // The ray starts inside the box, which does not count as a hit, so it goes on to the ground.
    EXPECT_EQ(Collider::Raycast(Ray({0, 2, 0}, -axis::Up), 400)->collider, &ground);
    // From below, the plane lets the ray pass: it has one side only.
    EXPECT_FALSE(Collider::Raycast(Ray({9, -1, 9}, axis::Up), 400));

    ball.SetEnabled(false);
    const auto hits = Collider::RaycastAll(down, 400);
    ASSERT_EQ(hits.size(), 2u);
    EXPECT_EQ(hits[0].collider, &box);
}

TEST_F(Space, ACullingGroupReportsOnlyChanges) {
    std::vector<std::pair<int, bool>> changes;
    CullingGroup group;
    // With an identity matrix the visible volume reaches from -1 to 1 on x and y, so the spheres
    // can be placed directly against its edges.
    group.viewProjection = [] { return Mat4(1); };
    group.onVisibilityChanged = Unowned([&](int index, bool visible) { changes.emplace_back(index, visible); });
    // Spans 4 to 6 on x and is never visible. It is never reported either, as a sphere counts as
    // hidden to begin with.
    group.Add({{5, 0, 0}, 1});
    // Its centre is outside, but it spans 0.5 to 2.5 and so overlaps the volume. Moving it to y =
    // -3 makes it span -4 to -2, which is outside.
    const int edge = group.Add({{1.5f, 0, 0}, 1});
    StepFrames(2);
    group.Set(edge, {{0, -3, 0}, 1});
    StepFrames(2);
    EXPECT_THAT(changes, testing::ElementsAre(std::pair(edge, true), std::pair(edge, false)));
}

} // namespace
} // namespace tramvik
