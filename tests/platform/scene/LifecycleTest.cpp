/*
 * Drives game objects through their whole life and compares the order of hooks with a written
 * journal. HookProbe appends each hook to a string owned by the fixture, and may then run an
 * action that throws, destroys or moves objects in the middle of that hook. Cases step frames by
 * hand and take the journal between steps, so each expected string covers just the hooks since the
 * last take. Templates, scene loads, application state and time scaling are checked on the same
 * fixture.
 */
#include "platform/base/Exception.h"
#include "platform/base/Log.h"
#include "platform/scene/Application.h"
#include "platform/scene/Scenes.h"
#include "platform/scene/Template.h"
#include "platform/scene/Time.h"
#include "support/AllocationCounter.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

/// Writes "name.Hook " to a journal for each hook, then runs the action set for that hook.
class HookProbe final : public Component {
public:
    explicit HookProbe(std::string& journal) : journal(journal) {}

    // Keys are the short words passed to Note, not the method names: "Late" for LateUpdate,
    // "Enable" for OnEnable. A key that matches no such word never runs.
    std::map<std::string, std::function<void()>> on;

private:
    // The entry is written before the action runs, so a hook that throws or destroys its own
    // object is still on record. Nothing of the probe is touched after the action returns, because
    // the probe may be gone by then.
    void Note(const std::string& hook) {
        journal += Object().Name() + "." + hook + " ";
        if (on.contains(hook)) {
            on[hook]();
        }
    }

    void Awake() override { Note("Awake"); }
    void OnEnable() override { Note("Enable"); }
    void Start() override { Note("Start"); }
    void Update() override { Note("Update"); }
    void LateUpdate() override { Note("Late"); }
    void OnDisable() override { Note("Disable"); }
    void OnDestroy() override { Note("Destroy"); }
    void OnAppPause(bool paused) override { Note(paused ? "Pause" : "Resume"); }
    void OnAppFocus(bool focused) override { Note(focused ? "Focus" : "Blur"); }
    void OnAppQuit() override { Note("Quit"); }

    std::string& journal;
};

class Hooks : public SceneTest {
protected:
    HookProbe& Probe(std::string name, GameObject* parent = nullptr) {
        return GameObject::Create(std::move(name), parent).Add<HookProbe>(journal);
    }
    // Empties the journal as it returns it, so consecutive expectations do not overlap.
    std::string Take() { return std::exchange(journal, {}); }
    // Gets fresh probes past Awake, Enable, Start and their first frame, then drops those entries
    // so a case can begin from a running state.
    void Settle() {
        StepFrames();
        Take();
    }

    std::string journal;
};

TEST_F(Hooks, AnErrorInEachFrameIsLoggedOnceAndCounted) {
    std::vector<std::string> lines;
    const LogHook log([&lines](const LogEntry& entry) { lines.emplace_back(entry.message); });
    const ExpectedErrors errors{"no fuel"};
    HookProbe& engine = Probe("engine");
    for (int i = 0; i < 2; ++i) {
        // The action is set anew in each round because the clear below removes it.
        engine.on["Update"] = [] { throw Exception("no fuel"); };
        StepFrames(5);
        engine.on.clear();
        // Frames without the error end the streak, and that is when the count is written. Of five
        // failing frames the first is logged in full and the other four are counted, hence "4 more
        // times".
        StepFrames(2);
    }
    const std::string count = "This came 4 more times, frame by frame: no fuel";
    engine.on["Update"] = [] { throw Exception("no fuel"); };
    StepFrames(5);
    // The third streak is still going on here, so quitting has to write its count.
    Application::Quit();
    EXPECT_EQ(lines, (std::vector<std::string>{"no fuel", count, "no fuel", count, "no fuel", count}));
}

TEST_F(Hooks, RunInOrderOverALife) {
    const Ref<HookProbe> a = Probe("a");
    EXPECT_EQ(Take(), "a.Awake a.Enable ");
    StepFrames();
    EXPECT_EQ(Take(), "a.Start a.Update a.Late ");

    a->SetEnabled(false);
    StepFrames();
    a->SetEnabled(true);
    // The frame between the two calls left no Update or Late, and enabling again does not bring a
    // second Start.
    EXPECT_EQ(Take(), "a.Disable a.Enable ");

    a->Object().Destroy();
    // Destroy only marks the object: it stays reachable and gets one more Update and LateUpdate
    // before the end of the frame removes it.
    EXPECT_TRUE(a);
    StepFrames();
    EXPECT_EQ(Take(), "a.Update a.Late a.Disable a.Destroy ");
    EXPECT_FALSE(a);
}

TEST_F(Hooks, WaitForAnActiveHierarchy) {
    GameObject& off = GameObject::Create("off");
    off.SetActive(false);
    HookProbe& a = Probe("a", &off);
    Probe("never", &off);
    StepFrames();
    EXPECT_EQ(Take(), "");

    // Leaving the inactive parent wakes the probe at once, and going back disables it at once. No
    // frame passes in between, so Start is missing from the journal. The probe called "never" did
    // not wake, so it gets no Destroy either.
    a.Object().SetParent(nullptr);
    a.Object().SetParent(off);
    off.DestroyNow();
    EXPECT_EQ(Take(), "a.Awake a.Enable a.Disable a.Destroy ");
}

TEST_F(Hooks, EveryDestroyHookRunsBeforeAnyRefEmpties) {
    const Ref<HookProbe> a = Probe("a");
    const Ref<HookProbe> b = Probe("b", &a->Object());
    const Ref<HookProbe> c = Probe("c");
    Settle();
    // c is destroyed last, so its hook would find a or b empty if refs were cleared object by
    // object. Since b is a child of a and is also destroyed by its own call, the journal shows too
    // that it gets each hook only once.
    c->on["Destroy"] = [&] { EXPECT_TRUE(a && b && c); };
    a->Object().Destroy();
    b->Object().Destroy();
    c->Object().Destroy();
    StepFrames();
    EXPECT_THAT(Take(), testing::EndsWith("a.Disable b.Disable c.Disable a.Destroy b.Destroy c.Destroy "));
    EXPECT_FALSE(a || b || c);
}

// Tries each of the 11 actions inside each of the 7 hooks, 77 combinations in all. Whatever
// happens, Enable must be matched by Disable and Awake by Destroy, for the probe that acts and for
// its sibling b.
TEST_F(Hooks, StayPairedWhateverAHookDoesToTheHierarchy) {
    using Mischief = std::function<void(HookProbe & self, GameObject & parent, GameObject & off)>;
    const Mischief mischiefs[] = {
        [](auto& self, auto&, auto&) { self.Object().DestroyNow(); },
        [](auto& self, auto&, auto&) { self.Object().RemoveNow(self); },
        [](auto& self, auto&, auto&) { self.Object().SetActive(false); },
        [](auto& self, auto&, auto&) { self.SetEnabled(false); },
        [](auto& self, auto&, auto&) { self.Object().SetParent(nullptr); },
        [](auto& self, auto&, auto& off) { self.Object().SetParent(off); },
        [](auto&, auto& parent, auto&) { parent.DestroyNow(); },
        [](auto&, auto& parent, auto&) { parent.Destroy(); },
        [](auto&, auto& parent, auto&) { parent.SetActive(true); },
        [](auto&, auto& parent, auto&) { parent.CreateChild("late"); },
        [](auto& self, auto&, auto&) { Scenes::UnloadNow(self.Object().GetScene()); },
    };
    for (const std::string hook : {"Awake", "Enable", "Start", "Update", "Late", "Disable", "Destroy"}) {
        for (const Mischief& mischief : mischiefs) {
            // Names the hook and the index of the action in the array, since the lambdas have no
            // names to print.
            SCOPED_TRACE(hook + " " + std::to_string(&mischief - mischiefs));
            GameObject& off = GameObject::Create("off");
            const Ref<GameObject> parent = GameObject::Create("parent");
            off.SetActive(false);
            // The parent stays inactive while the probes are added, so that even Awake comes after
            // the action is in place.
            parent->SetActive(false);
            HookProbe& a = Probe("a", parent.Get());
            Probe("b", parent.Get());
            bool done = false;
            a.on[hook] = [&] {
                // The flag is set before the action runs. An action may trigger the same hook
                // again, as when Disable destroys the object, and would otherwise recurse.
                if (!std::exchange(done, true)) {
                    mischief(a, *parent, off);
                }
            };

            parent->SetActive(true);
            StepFrames(2);
            // The ref is empty if the action has already destroyed the parent. DestroyAll then
            // reaches objects that were moved out from under it, so each probe that woke has met
            // its end before the counts are taken.
            if (parent) {
                parent->DestroyNow();
            }
            Scenes::DestroyAll();

            const std::string seen = Take();
            const auto count = [&](const std::string& text) {
                int times = 0;
                for (size_t at = seen.find(text); at != seen.npos; at = seen.find(text, at + 1)) {
                    ++times;
                }
                return times;
            };
            for (const std::string name : {"a", "b"}) {
                EXPECT_EQ(count(name + ".Enable"), count(name + ".Disable")) << seen;
                EXPECT_EQ(count(name + ".Awake"), count(name + ".Destroy")) << seen;
                // The inner search gives npos when there was no Destroy, and a search from npos
                // finds nothing, so a probe that never woke passes as well.
                EXPECT_EQ(seen.find(name + ".Update", seen.find(name + ".Destroy")), seen.npos) << seen;
            }
        }
    }
}

TEST_F(Hooks, AnExceptionIsLoggedAndTheFrameGoesOn) {
    const ExpectedErrors errors{"broken update"};
    Probe("a").on["Update"] = [] { throw Exception("broken update"); };
    Probe("b");
    Settle();
    StepFrames();
    // The entry a.Update is there because it is written before the throw. The exception costs
    // neither b its Update nor a its LateUpdate.
    EXPECT_EQ(Take(), "a.Update b.Update a.Late b.Late ");
}

TEST_F(Hooks, ResumeComesBeforeFocusAndQuitDestroys) {
    Probe("a").Object().KeepAcrossLoads();
    Settle();
    Application::Suspend();
    Application::Resume();
    Application::Quit();
    // Pausing mirrors resuming: focus goes first and comes back last. Quitting destroys even an
    // object kept across loads.
    EXPECT_EQ(Take(), "a.Blur a.Pause a.Resume a.Focus a.Quit a.Disable a.Destroy ");
}

TEST_F(Hooks, ATemplateIsWholeBeforeItWakesAndACopyIsBuiltAgain) {
    const Template<HookProbe> pair("pair", [this](GameObject& root) {
        root.Add<HookProbe>(journal);
        Probe("child", &root);
        journal += "built ";
    });
    HookProbe& source = pair.Instantiate();
    // "built" stands before both Awakes, so the builder runs on an object that is not awake yet,
    // and the root wakes before its child.
    EXPECT_EQ(Take(), "built pair.Awake pair.Enable child.Awake child.Enable ");

    source.Object().SetName("renamed");
    source.Object().CreateChild("extra");
    source.GetTransform().SetLocalPosition({1, 2, 3});
    source.Object().SetActive(false);
    Take();
    GameObject& holder = GameObject::Create("holder");
    HookProbe& copy = Instantiate(source, &holder);
    // The copy runs the builder again but takes the source's name, position and inactive state,
    // which is why no Awake follows. The child added by hand is not copied, so one child remains
    // instead of two.
    EXPECT_EQ(Take(), "built ");
    EXPECT_EQ(copy.Object().Path(), "holder/renamed");
    EXPECT_EQ(copy.Object().ChildCount(), 1);
    EXPECT_EQ(copy.GetTransform().LocalPosition(), Vec3(1, 2, 3));
    // The holder did not come from a template, so there is no builder to run again.
    EXPECT_THROW(Instantiate(holder), Exception);
}

TEST_F(Hooks, AFailedBuildLeavesNothingBehind) {
    GameObject& holder = GameObject::Create("holder");
    const AnyTemplate broken("broken", [](GameObject&) { throw Exception("no"); });
    EXPECT_THROW(broken.InstantiateObject(&holder), Exception);
    EXPECT_EQ(holder.ChildCount(), 0);
}

TEST_F(Hooks, ScenesLoadOverFramesAndASingleLoadSparesOnlyPersistentObjects) {
    const SceneRegistration first("First", [this](Scene&) { Probe("first"); });
    const SceneRegistration second("Second", [this](Scene&) { Probe("second"); });
    const Ref<HookProbe> kept = Probe("kept");
    const Ref<HookProbe> plain = Probe("plain");
    kept->Object().KeepAcrossLoads();

    const auto additive = Scenes::Load("First", LoadMode::Additive);
    StepFrames();
    // One frame is enough to make progress but not to finish, so a load cannot block within a
    // single frame.
    EXPECT_FALSE(additive->IsDone());
    EXPECT_GT(additive->progress, 0);
    ASSERT_TRUE(StepUntil([&] { return additive->IsDone(); }));
    EXPECT_EQ(additive->scene->Roots().at(0)->Name(), "first");
    EXPECT_TRUE(plain);

    const auto late = Scenes::Load("First", LoadMode::Additive);
    const auto single = Scenes::Load("Second", LoadMode::Single);
    ASSERT_TRUE(StepUntil([&] { return single->IsDone(); }));
    // The single load overtakes the additive one still under way. That one must end as done and
    // failed, or code waiting for it would wait forever.
    EXPECT_TRUE(late->IsDone() && late->failed);
    EXPECT_TRUE(kept);
    EXPECT_FALSE(plain || additive->scene);
    EXPECT_EQ(Scenes::Active().Name(), "Second");
    EXPECT_EQ(Time::SinceLoad(), 0);

    const ExpectedErrors errors{"no scene named Missing"};
    EXPECT_EQ(Scenes::Load("Missing", LoadMode::Single), nullptr);
}

class StepCounter final : public Component {
public:
    int updates = 0;
    int fixedSteps = 0;

private:
    void Update() override { ++updates; }
    void FixedUpdate() override { ++fixedSteps; }
};

TEST_F(Hooks, TimeIsScaledAndCappedAndASteadyFrameAllocatesNothing) {
    // A reference, so the counts read below are current ones and not those from the time of the
    // spawn.
    const StepCounter& counter = Spawn<StepCounter>();
    Time::SetScale(0.5f);
    StepFrames(1, 3);
    // The 3-second frame is capped first and scaled second, giving MaxDelta / 2. The unscaled
    // delta keeps the full 3 seconds.
    EXPECT_FLOAT_EQ(Time::Delta(), Time::MaxDelta / 2);
    EXPECT_FLOAT_EQ(Time::UnscaledDelta(), 3);
    EXPECT_EQ(counter.fixedSteps, 8);

    Time::SetScale(0);
    StepFrames();
    // Counting starts after one frame at the new scale, so only repeated frames are measured.
    const AllocationCounter allocations;
    StepFrames(10);
    EXPECT_EQ(allocations.Count(), 0);
    // Updates go on at scale 0: 1 long frame + 1 + 10 = 12. Fixed steps follow scaled time and
    // stay at 8.
    EXPECT_EQ(counter.updates, 12);
    EXPECT_EQ(counter.fixedSteps, 8);
}

} // namespace
} // namespace tramvik
