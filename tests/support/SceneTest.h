#pragma once

#include "platform/base/FunctionRef.h"
#include "platform/scene/GameObject.h"

#include <gtest/gtest.h>

namespace tramvik {

inline constexpr float TestFrameSeconds = 1.0f / 60;

/// Each steps the frame loop and the device clock together.
void StepFrames(int count = 1, float secondsEach = TestFrameSeconds);
void StepSeconds(float seconds);
/// False if the condition does not hold within `maxSeconds` of stepped time.
[[nodiscard]] bool StepUntil(FunctionRef<bool()> condition, float maxSeconds = 10);

/// A component with no behaviour, to host a test's routines.
class RoutineHost final : public Component {};

/// For tests that put objects in a scene. They are destroyed while the fixture's members still exist.
class SceneTest : public testing::Test {
protected:
    /// A component on a new root object.
    template <class T, class... Arguments> static T& Spawn(Arguments&&... arguments) {
        return GameObject::Create(std::string(KeyOf<T>().Name())).Add<T>(std::forward<Arguments>(arguments)...);
    }

    void TearDown() override;
};

} // namespace tramvik
