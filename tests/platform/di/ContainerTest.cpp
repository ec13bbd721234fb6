/*
 * Follows a container through the life of a scene by letting its objects write their calls into
 * one shared Journal. Egg and Hen need each other, Farmer is a component that needs Egg, and
 * FarmInstaller creates the first two. LoadFarm puts them in a scene, and the tests compare the
 * journal's text, so the order of the words is what is being checked.
 */
#include "platform/di/Container.h"

#include "platform/base/Exception.h"
#include "platform/di/Installer.h"
#include "platform/scene/Scenes.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

struct Journal final : Trackable {
    // Empties the journal as it reads it, so the next call returns just what was added since.
    std::string Take() { return std::exchange(text, {}); }

    std::string text;
};

class Hen;
class NeverBound;

// Journal injection sits in this base, and its Construct has to run before the derived one, which
// already writes through journal. The template parameter merely makes Animal<int> and
// Animal<float> distinct bases.
template <class Data>
class Animal : public Trackable, public Initializable, public Disposable, public InjectedBase<Animal<Data>> {
public:
    void Construct(Journal& shared) {
        journal = shared;
        journal->text += "animal ";
    }

protected:
    Ref<Journal> journal;
};

class Egg final : public Animal<int>, public Tickable {
public:
    // The two classes form a cycle, so the Hen passed here exists but has not had its own
    // Construct run yet; store it and leave its use for later. A pointer parameter is optional and
    // arrives as null when nothing is bound, while a reference is required.
    void Construct(Hen& mother, NeverBound* optional) {
        hen = &mother;
        journal->text += optional ? "wrong " : "egg ";
    }
    void Initialize() override { journal->text += "egg.Initialize "; }
    void Tick() override { journal->text += "egg.Tick "; }
    void Dispose() override { journal->text += "egg.Dispose "; }

    Hen* hen = nullptr;
};

class Bird : public Animal<float>, public InjectedBase<Bird> {
public:
    void Construct() { journal->text += "bird "; }
};

// Declares no Construct of its own and inherits Bird's, which still has to run once: the journal
// shows a single "bird".
class Fowl : public Bird {};

class Hen final : public Fowl, public LateTickable {
public:
    void Construct(Egg& laid) {
        egg = laid;
        journal->text += "hen ";
    }
    void Initialize() override { journal->text += "hen.Initialize "; }
    void LateTick() override { journal->text += "hen.LateTick "; }
    void Dispose() override { journal->text += "hen.Dispose "; }

    Ref<Egg> egg;
};

class Farmer final : public Component {
public:
    void Construct(Journal& shared, Egg& nearest) {
        journal = shared;
        egg = nearest;
    }

    Ref<Egg> egg;

private:
    void Awake() override { journal->text += "farmer.Awake "; }
    // Writes "too late" if the egg died first. Disposing comes before this call, but destroying
    // the disposed objects has to come after it.
    void OnDestroy() override { journal->text += egg ? "farmer.Destroy " : "too late "; }

    Ref<Journal> journal;
};

class FarmInstaller final : public Installer {
public:
    void InstallBindings(Container& container) override {
        container.Create<Egg>();
        container.Create<Hen>();
    }
};

class Containers : public SceneTest {
protected:
    Scene& LoadFarm(std::string name, std::string parent = {}) {
        return Scenes::LoadNow(std::move(name), [&](Scene& scene) {
            Container::AttachTo(scene, parent).BindAs<Journal>(journal);
            // Farmer is added before the installer, yet the bindings are made and constructed
            // before its Awake runs.
            scene.CreateObject("Farmer").Add<Farmer>();
            scene.CreateObject("Installer").Add<FarmInstaller>();
        });
    }

    Journal journal;
};

TEST_F(Containers, RunACycleThroughASceneLife) {
    Scene& scene = LoadFarm("Farm");
    EXPECT_EQ(journal.Take(), "animal egg animal bird hen farmer.Awake egg.Initialize hen.Initialize ");
    const Ref<Hen> hen = Container::Of(scene)->Resolve<Hen>();
    EXPECT_EQ(hen->egg->hen, hen.Get());

    StepFrames();
    EXPECT_EQ(journal.Take(), "egg.Tick hen.LateTick ");
    // With its root objects inactive, the scene's container must stop ticking too.
    for (GameObject* root : scene.Roots()) {
        root->SetActive(false);
    }
    StepFrames();
    EXPECT_EQ(journal.Take(), "");

    Scenes::UnloadNow(scene);
    // Disposal runs in the reverse of creation order.
    EXPECT_EQ(journal.Take(), "hen.Dispose egg.Dispose farmer.Destroy ");
    EXPECT_FALSE(hen);
}

TEST_F(Containers, TheNearestBindingWinsAndChildScenesGoFirst) {
    Scene& base = LoadFarm("Base");
    Scene& middle = LoadFarm("Middle", "Base");
    Ref<Farmer> farmer;
    Scenes::LoadNow("Leaf", [&](Scene& scene) {
        Container::AttachTo(scene, "Middle");
        farmer = scene.CreateObject("Farmer").Add<Farmer>();
    });
    // Base has an Egg as well, but Middle is the closer ancestor.
    EXPECT_EQ(farmer->egg, &Container::Of(middle)->Resolve<Egg>());

    journal.Take();
    Scenes::UnloadNow(base);
    // Unloading Base takes Middle and Leaf along, the deepest first. Leaf has no installer, so its
    // farmer comes first, followed by Middle's hen.
    EXPECT_THAT(journal.Take(), testing::StartsWith("farmer.Destroy hen.Dispose "));
    EXPECT_EQ(Scenes::Find("Leaf"), nullptr);
    EXPECT_THROW(LoadFarm("Orphan", "Base"), Exception);
}

// Neither bound nor derived from a platform class, to show that Inject accepts a plain object. The
// vector parameter collects the bindings of its element type.
struct Inspector {
    void Construct(Container& from, const std::vector<Disposable*>& all) {
        container = &from;
        count = all.size();
    }

    Container* container = nullptr;
    size_t count = 0;
};

TEST_F(Containers, InjectOnDemandAndNameWhatIsMissing) {
    Container container;
    container.BindAs<Journal>(journal);
    container.BindAs<Disposable>(container.Create<Egg>());
    EXPECT_THROW(container.Create<Egg>(), Exception);

    Inspector inspector;
    container.Inject(inspector);
    EXPECT_EQ(inspector.container, &container);
    EXPECT_EQ(inspector.count, 1u);

    const ExpectedErrors errors{"Egg needs Hen"};
    // Hen was not created here, so the missing reference is reported as a logged error; an
    // exception leaving this call would fail the test.
    container.ConstructAll();
}

} // namespace
} // namespace tramvik
