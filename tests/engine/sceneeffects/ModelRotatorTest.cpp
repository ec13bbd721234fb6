/*
 * Drives a model rotator with simulated touches and measures how far the model turns. The rotator
 * sits on the content of a vertical scroll list, so one finger could move either the list or the
 * model. Each test advances time in fixed steps and compares the yaw before and after.
 */
#include "engine/sceneeffects/ModelRotator.h"

#include "platform/canvas/Canvas.h"
#include "platform/canvas/Graphic.h"
#include "platform/canvas/controls/ScrollRect.h"
#include "platform/input/Input.h"
#include "platform/scene/Time.h"
#include "support/platform/Studio.h"

namespace tramvik {
namespace {

/// A rotator that fills a vertical list.
class ModelRotator : public testing::Test {
protected:
    ModelRotator() {
        RectTransform& list = RectTransform::Create("List", Canvas::Create("Canvas").Object()).Stretch();
        content = &RectTransform::Create("Content", list.Object()).Place({0.5f, 0.5f}, {0, 0}, {1500, 4000});
        auto& scroll = list.Object().Add<ScrollRect>();
        scroll.SetContent(*content);
        scroll.horizontal = false;
        content->Object().Add<Graphic>();
        rotator = &content->Object().Add<CModelRotator>();
        rotator->SetObjectToRotate(&model);
        rotator->parentScrollRect = scroll;
        rotator->exclusiveControl = true;
        Steps(2);
    }

    static void Steps(int count) { Studio::Step(count, Time::FixedDelta); }

    /// Five movements; the finger lifts while it is still moving.
    static void Flick(Vec2 step) {
        Vec2 position(640, 360);
        Input::PushTouch(0, TouchPhase::Began, position);
        for (int move = 1; move <= 5; ++move) {
            Steps(1);
            Input::PushTouch(0, move < 5 ? TouchPhase::Moved : TouchPhase::Ended, position += step);
        }
        // One more step lets the lifted finger take effect before a test reads the result.
        Steps(1);
    }

    // DeltaAngle goes the short way round, so passing from 350 to 10 degrees counts as 20. The
    // turn measured has to stay below half a circle.
    float YawOver(int steps) const {
        const float before = model.EulerAngles().y;
        Steps(steps);
        return DeltaAngle(before, model.EulerAngles().y);
    }

    Transform& model = GameObject::Create("Model").GetTransform();
    RectTransform* content = nullptr;
    CModelRotator* rotator = nullptr;
};

TEST_F(ModelRotator, TurnsByItselfAtOneSpeedHoweverItSteps) {
    EXPECT_NEAR(YawOver(50), -20, 0.5f);
    rotator->fixedStep = false;
    EXPECT_NEAR(YawOver(50), -20, 0.5f);

    rotator->fixedStep = true;
    Time::SetScale(0);
    // At time scale 0 the model stands still until the rotator is told to ignore the scale.
    EXPECT_NEAR(YawOver(50), 0, 0.5f);
    rotator->SetIgnoreTimescale(true);
    EXPECT_LT(YawOver(50), -9);
}

TEST_F(ModelRotator, ADragMovesEitherTheListOrTheModel) {
    // Without its own rotation, whatever turns the model has to come from the finger.
    rotator->autoRotationSpeed = 0;
    const float yaw = model.EulerAngles().y;
    // Five movements add up to 100 across and 10 down. The mainly horizontal drag goes to the
    // model and the list stays at 0; the second flick swaps the two and has to leave the yaw
    // alone.
    Flick({20, 2});
    EXPECT_LT(DeltaAngle(yaw, model.EulerAngles().y), -10);
    EXPECT_EQ(content->AnchoredPosition().y, 0);

    const float turned = model.EulerAngles().y;
    Flick({2, 20});
    EXPECT_NEAR(model.EulerAngles().y, turned, 0.001f);
    EXPECT_GT(content->AnchoredPosition().y, 30);
}

TEST_F(ModelRotator, CoastsAfterAFlickAndKeepsItsDirection) {
    rotator->enableSmoothMove = true;
    Flick({-40, 0});
    // The speed left by the flick is limited to 12 degrees in a step.
    EXPECT_NEAR(YawOver(1), 12, 0.2f) << "capped";
    Steps(150);
    EXPECT_EQ(rotator->GetAxisValueDelta(CModelRotator::EControlAxis::X), 0);
    // Once the coasting has died down, the model turns by itself at the usual speed, but in the
    // direction of the flick: 20 where it was -20. Reset brings the first direction back.
    EXPECT_NEAR(YawOver(50), 20, 0.5f);

    rotator->Reset(CModelRotator::EControlAxis::None);
    EXPECT_NEAR(YawOver(50), -20, 0.5f);
}

} // namespace
} // namespace tramvik
