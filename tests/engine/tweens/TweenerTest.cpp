#include "engine/tweens/Tweener.h"

#include "engine/tweens/ConfiguredTweens.h"
#include "engine/tweens/TweenAssets.h"
#include "platform/render/Material.h"
#include "platform/render/MeshRenderer.h"
#include "platform/scene/Time.h"
#include "support/platform/UiTest.h"

namespace tramvik {

using Tweener = UiTest;

TEST_F(Tweener, PingPongPlaysEachRepeatThereAndBackThenResets) {
    auto move = std::make_shared<CMoveTween>();
    move->startPositionOffset = {10, 0, 0};
    move->endPositionOffset = {20, 0, 0};
    move->timeSeconds = 0.5f;
    move->pingPong = true;
    move->repeatCount = 2;
    auto& tweener = Spawn<CTweener>(move, false);
    Transform& node = tweener.GetTransform();
    node.SetLocalPosition({5, 0, 0});
    int completions = 0;
    Time::SetScale(0);

    tweener.Tween(Unowned([&] { ++completions; }));
    StepSeconds(1.5f);
    EXPECT_NEAR(node.LocalPosition().x, 25, 0.5f);
    EXPECT_EQ(completions, 0);
    StepSeconds(0.6f);
    EXPECT_EQ(node.LocalPosition().x, 5);
    EXPECT_EQ(completions, 1);

    node.SetLocalPosition({7, 0, 0});
    tweener.OnMenuOpenStart();
    tweener.Stop();
    EXPECT_EQ(node.LocalPosition().x, 7);
}

TEST_F(Tweener, EachAssetRestsWhileItsMenuIsClosedAndStopsWithItsTweener) {
    using namespace tweenAssets;
    for (const TweenAsset& asset : {Pulse(), Bob(), Wiggle(), Blink(), Spin()}) {
        Image& image = Panel(screen, {0, 0, 10, 10});
        const auto look = [&] { return std::pair(image.GetTransform().LocalToWorld(), image.GetColor()); };
        const auto atRest = look();
        auto& tweener = image.Object().Add<CTweener>(asset);
        StepFrames(5);

        tweener.OnMenuCloseEnd();
        const auto paused = look();
        EXPECT_NE(paused, atRest);
        StepFrames(5);
        EXPECT_EQ(look(), paused);
        tweener.OnMenuOpenStart();
        StepFrames(2);
        EXPECT_NE(look(), paused);

        tweener.OnMenuCloseEnd();
        tweener.SetEnabled(false);
        StepFrames(5);
        EXPECT_EQ(look() == atRest, asset != Spin());
        image.Object().DestroyNow();
    }
}

TEST_F(Tweener, AMaterialsTintChangesOnlyForItsOwnRenderer) {
    auto tint = std::make_shared<CMaterialColorTween>();
    tint->startColor = tint->endColor = Color::Black;
    auto& renderer = Spawn<MeshRenderer>();
    auto& tweener = renderer.Object().Add<CTweener>(tint);
    StepFrames(2);
    EXPECT_EQ(renderer.OwnMaterial().GetColor("_TintColor"), Color::Black);
    EXPECT_EQ(Material::Default()->Find("_TintColor"), nullptr);
    tweener.Stop();
    EXPECT_EQ(renderer.OwnMaterial().GetColor("_TintColor"), Color::White);
}

} // namespace tramvik
