#pragma once

#include "engine/events/Event.h"
#include "platform/base/Enum.h"
#include "platform/base/Vector.h"
#include "platform/scene/Component.h"

#include <array>

namespace tramvik {

// clang-format off
TRAMVIK_ENUM(EInputKey, int,
    None = 0,
    LeftMouseButton = 1,
    RightMouseButton = 2,
    MiddleMouseButton = 3,
    Escape = 4,
    Q = 5,
    W = 6,
    E = 7)
// clang-format on

TRAMVIK_ENUM(EInputKeyState, int, None = 0, Down = 1, Up = 2)

/// The frames in which one key last went down and up.
class CInputKey {
public:
    /// In the frame in which it went down.
    bool IsDown() const;
    bool IsUp() const;
    /// In the frames strictly between those two.
    bool IsPressed() const;

    void UpdateKeyState(EInputKeyState state);
    void Reset();

    CEvent<EInputKeyState> OnPress;

private:
    static constexpr int Never = -1;

    int capturedFrameDown = Never;
    int capturedFrameUp = Never;
};

/// Samples the keys that the game reacts to, once a frame and before any tick or update can ask.
class CInputController final : public Component {
public:
    bool IsInputKeyDown(EInputKey key) const { return KeyAt(key).IsDown(); }
    bool IsInputKeyUp(EInputKey key) const { return KeyAt(key).IsUp(); }
    bool IsInputKeyPressed(EInputKey key) const { return KeyAt(key).IsPressed(); }

    void AddKeyListener(EInputKey key, const Action<EInputKeyState>& action);
    void RemoveKeyListener(EInputKey key, const Action<EInputKeyState>& action);
    CInputKey& GetInputKey(EInputKey key) { return inputKeys.at(static_cast<size_t>(key)); }
    void UpdateInputKeyState(EInputKey key, EInputKeyState state) { GetInputKey(key).UpdateKeyState(state); }
    /// One sampling pass.
    void UpdatePlayerInput();

    /// In pixels from the bottom left; the first finger when there are several.
    Vec2 PointerPosition() const;
    Vec2 PointerPositionNormalized() const;

private:
    void OnEnable() override;
    void OnDisable() override;

    const CInputKey& KeyAt(EInputKey key) const { return inputKeys.at(static_cast<size_t>(key)); }
    template <class Button> void Sample(Button button, EInputKey key);

    std::array<CInputKey, static_cast<size_t>(EInputKey::E) + 1> inputKeys;
};

} // namespace tramvik
