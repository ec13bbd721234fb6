#pragma once

#include "platform/base/Callback.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class GameObject;
class Label;

/// Keeps a label counting down to a server time, while it is enabled.
class CUiCountdown final : public Component {
public:
    /// Leaves it disabled. Without `toString` it writes "1h 5m"; without `customText`, into its own object's label.
    void Init(Callback<std::string(std::int64_t)> toString = {}, Action<std::int64_t> tick = {},
              Action<> zeroReached = {}, Label* customText = nullptr);
    /// Shows the value at once.
    void SetTargetTime(std::int64_t time);
    Label& Text() const { return *text; }

private:
    void Update() override;
    void UpdateValue(std::int64_t remaining);

    Ref<Label> text;
    Callback<std::string(std::int64_t)> toStringFunc;
    Action<std::int64_t> onTick;
    Action<> onZeroReached;
    std::int64_t targetTime = 0;
    std::int64_t timeAtLastTick = 0;
};

/// A rocking "Last chance" badge for what ends within a day. It starts hidden.
class CUiLastChanceSticker final : public UiComponent {
public:
    static CUiLastChanceSticker& Build(GameObject& root);

    void Set(std::int64_t targetTime);
    void Enable();
    void Disable();
};

} // namespace tramvik
