/*
 * Tests how a singleton comes into being: from a template on first use, or by being spawned. A
 * counter shows that it is initialised once, through scene loads and in the presence of
 * duplicates.
 */
#include "engine/singletons/Singleton.h"

#include "engine/singletons/ResourceTemplate.h"
#include "platform/scene/Application.h"
#include "platform/scene/Scenes.h"
#include "support/ExpectedErrors.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

class CHarbourMaster final : public CSingleton<CHarbourMaster> {
public:
    static constexpr CSingletonAttribute Attribute{.name = "Singletons/_Harbour", .persistant = true};

    int inits = 0;

private:
    // Goes through Instance, so the object has to be registered before its Init runs.
    void Init() override { ++Instance().inits; }
};

/// Asks for the singleton while the singleton's own template is waking.
class CEagerClerk final : public Component {
    void Awake() override { CHarbourMaster::Instance(); }
};

using Singletons = SceneTest;

TEST_F(Singletons, AreMadeOnceFromTheirTemplateAndSurviveLoads) {
    {
        const ExpectedErrors errors{"There is no template at Singletons/_Harbour"};
        EXPECT_EQ(CHarbourMaster::TryInstance(), nullptr);
    }
    const auto build = [](GameObject& root) {
        root.Add<CHarbourMaster>();
        // The clerk asks for the singleton before its template has finished waking and must get
        // the one being made, not start a second.
        root.Add<CEagerClerk>();
    };
    const CResourceTemplate harbour("Singletons/_Harbour", AnyTemplate("Harbour", build));
    EXPECT_TRUE(CHarbourMaster::IsNull());

    const Ref<CHarbourMaster> made = CHarbourMaster::Instance();
    Scenes::LoadNow("Other", [](Scene&) {}, LoadMode::Single);
    EXPECT_EQ(made, &CHarbourMaster::Instance());
    EXPECT_EQ(made->inits, 1);

    Application::Quit();
    // The template is still there, but after quitting nothing new may be made from it.
    EXPECT_EQ(CHarbourMaster::TryInstance(), nullptr);
}

TEST_F(Singletons, DestroyingDuplicatesLeavesTheInstanceAlone) {
    const Ref<CHarbourMaster> first = Spawn<CHarbourMaster>();
    const Ref<CHarbourMaster> second = Spawn<CHarbourMaster>();
    EXPECT_EQ(first, &CHarbourMaster::Instance());

    const ExpectedErrors errors{"There is a second CHarbourMaster"};
    const Ref<CHarbourMaster> late = Spawn<CHarbourMaster>();
    StepFrames();
    // A Ref turns false once its object is destroyed: both duplicates are gone, and the first
    // remains with a single Init.
    EXPECT_FALSE(second || late || CHarbourMaster::IsNull());
    EXPECT_EQ(CHarbourMaster::Instance().inits, 1);
}

} // namespace
} // namespace tramvik
