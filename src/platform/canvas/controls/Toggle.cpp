#include "platform/canvas/controls/Toggle.h"

namespace tramvik {

void Toggle::SetGroup(ToggleGroup* value) {
    if (group) {
        std::erase(group->toggles, this);
    }
    group = value;
    if (!group) {
        return;
    }
    if (Toggle* other = group->ActiveToggle(); other && on) {
        other->Store(false, true);
    }
    group->toggles.emplace_back(this);
}

void Toggle::OnPointerClick(PointerEvent&) {
    if (AcceptsInput()) {
        SetOn(!on);
    }
}

void Toggle::Change(bool value, bool notify) {
    if (on == value || (!value && group && !group->allowSwitchOff)) {
        return;
    }
    if (Toggle* other = value && group ? group->ActiveToggle() : nullptr) {
        // The other's listeners already see this one on.
        on = true;
        other->Store(false, notify);
    }
    Store(value, notify);
}

void Toggle::Store(bool value, bool notify) {
    on = value;
    OnShown.Invoke(value);
    if (notify) {
        OnValueChanged.Invoke(value);
    }
}

Toggle* ToggleGroup::ActiveToggle() const {
    for (const Ref<Toggle>& toggle : toggles) {
        if (toggle && toggle->IsOn()) {
            return toggle.Get();
        }
    }
    return nullptr;
}

} // namespace tramvik
