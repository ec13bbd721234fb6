/*
 * Follows icons that fly from a start point to a target, through the arrivals and completions they
 * report. The fixture's Emit records both in lists, and the tests compare these with the particles
 * found below the module while time is stepped.
 */
#include "engine/sheetparticles/UiSheetParticleModule.h"
#include "platform/base/Lists.h"
#include "support/platform/UiTest.h"

namespace tramvik {

namespace {

class FlyingIcons : public UiTest {
protected:
    FlyingIcons()
        : module(screen.CreateChild("Coins").Add<CUiSheetParticleModule>(
              Template<CUiSheetParticle>("Coin", &CUiSheetParticle::Build, SpritePtr(), Vec2(16)))),
          target(Node(screen, {380, 280, 10, 10})) {}

    std::string Emit(int count, float overTime) {
        return module.Emit(count, overTime, {50, 50, 0}, &target.GetTransform(),
                           Unowned([this](const SParticleModuleData& arrival) { steps.push_back(arrival.Step); }),
                           Unowned([this](const std::string& guid) { completed.push_back(guid); }));
    }

    std::vector<Image*> Flying() const { return module.Object().FindAllInChildren<Image>(); }

    CUiSheetParticleModule& module;
    GameObject& target;
    std::vector<int> steps;
    std::vector<std::string> completed;
};

} // namespace

TEST_F(FlyingIcons, TenGiveTenArrivalsAndOneCompletionEvenIfTheTargetGoes) {
    const std::string guid = Emit(10, 1);
    EXPECT_TRUE(Flying().empty());
    StepSeconds(0.45f);
    // Ten over one second start 0.1 seconds apart: at 0, 0.1, 0.2, 0.3 and 0.4, which makes five.
    EXPECT_EQ(CountOf(Flying()), 5);
    ASSERT_TRUE(StepUntil([&] { return steps.size() == 5; }));
    // The target goes while icons are still due. They have to arrive all the same, close to where
    // it stood.
    target.DestroyNow();
    StepSeconds(3);

    EXPECT_EQ(steps, (std::vector{1, 2, 3, 4, 5, 6, 7, 8, 9, 10}));
    EXPECT_EQ(completed, std::vector{guid});
    EXPECT_TRUE(Flying().empty());
    for (const GameObject* particle : module.Object().Children()) {
        EXPECT_LT(glm::distance(particle->GetTransform().Position(), Vec3(380, 280, 0)), 50);
    }
}

TEST_F(FlyingIcons, AreReusedWithTheSpriteOfTheMoment) {
    Emit(4, 0);
    StepSeconds(2);
    const SpritePtr gem = MakeSprite({});
    module.SetSprite(gem, false, false);
    Emit(6, 0);
    StepFrames();

    // The four finished particles are used again and two are added. All six must show the new
    // sprite, the old ones too.
    EXPECT_EQ(module.Object().ChildCount(), 6);
    for (const Image* image : Flying()) {
        EXPECT_EQ(image->GetSprite(), gem);
    }
}

TEST_F(FlyingIcons, ABlendOutCompletesEveryEmissionHoweverFarItCame) {
    Emit(10, 1);
    StepSeconds(0.25f);
    Emit(10, 1);
    // An emission of none still has to complete, as does the one before it, which has had no time
    // to start.
    Emit(0, 1);
    module.SetForcedBlendOut(0.3f);
    StepSeconds(0.15f);
    // Half of the 0.3 seconds has passed, so about half of the opacity is left.
    EXPECT_NEAR(Flying().front()->Alpha(), 0.5f, 0.07f);
    StepSeconds(0.2f);

    // The first emission had sent three icons in 0.25 seconds, at 0, 0.1 and 0.2; the blend-out
    // lets no more start.
    EXPECT_EQ(steps.size(), 3u);
    EXPECT_EQ(completed.size(), 3u);
}

} // namespace tramvik
