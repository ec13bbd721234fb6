#include "engine/input/InputController.h"

#include "engine/input/SwipeController.h"
#include "platform/input/Input.h"
#include "support/SceneTest.h"

namespace tramvik {
namespace {

using InputPolling = SceneTest;

TEST_F(InputPolling, AKeyIsDownThenPressedThenUp) {
    auto& input = Spawn<CInputController>();
    std::string seen;
    input.AddKeyListener(EInputKey::Escape, Unowned([&](EInputKeyState state) { seen += EnumName(state); }));
    const auto step = [&] {
        StepFrames();
        seen += input.IsInputKeyDown(EInputKey::Escape) ? "d" : "";
        seen += input.IsInputKeyPressed(EInputKey::Escape) ? "p" : "";
        seen += input.IsInputKeyUp(EInputKey::Escape) ? "u," : ",";
    };

    step();
    Input::PushKey(Key::Escape, true);
    step();
    step();
    Input::PushKey(Key::Escape, false);
    step();
    step();
    EXPECT_EQ(seen, ",Downd,p,Upu,,");
}

TEST_F(InputPolling, ASwipeMustPassTheThresholdAndEndProperly) {
    std::vector<Vec2> ends;
    Spawn<CSwipeController>().OnSwipe.AddListener(Unowned([&](Vec2, Vec2 end) { ends.push_back(end); }));
    const std::pair<Vec2, TouchPhase> touches[] = {
        {{200, 0}, TouchPhase::Ended}, {{150, 150}, TouchPhase::Ended}, {{900, 0}, TouchPhase::Canceled}};
    for (const auto& [end, phase] : touches) {
        Input::PushTouch(0, TouchPhase::Began, {0, 0});
        Input::PushTouch(0, phase, end);
        StepFrames(3);
    }
    EXPECT_THAT(ends, testing::ElementsAre(Vec2(150, 150)));
}

} // namespace
} // namespace tramvik
