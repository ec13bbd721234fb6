#pragma once

#include "platform/canvas/controls/Selectable.h"

namespace tramvik {

class ToggleGroup;

/// On or off; a tap flips it.
class Toggle : public Selectable, public IPointerClickHandler {
public:
    bool IsOn() const { return on; }
    void SetOn(bool value) { Change(value, true); }
    void SetOnWithoutNotify(bool value) { Change(value, false); }

    void SetGroup(ToggleGroup* value);

    void OnPointerClick(PointerEvent& event) override;

    Signal<bool> OnValueChanged;
    /// For the look: raised by silent changes too.
    Signal<bool> OnShown;

private:
    void Change(bool value, bool notify);
    void Store(bool value, bool notify);

    Ref<ToggleGroup> group;
    bool on = false;
};

/// Keeps at most one of its toggles on.
class ToggleGroup final : public Component {
public:
    /// Null when all are off.
    Toggle* ActiveToggle() const;

    /// When false, the toggle that is on goes off only by another coming on.
    bool allowSwitchOff = false;

private:
    friend class Toggle;

    std::vector<Ref<Toggle>> toggles;
};

} // namespace tramvik
