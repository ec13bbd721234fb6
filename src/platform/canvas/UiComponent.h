#pragma once

#include "platform/canvas/RectTransform.h"

namespace tramvik {

/// A component whose object has a rectangle. A class below it that overrides a hook calls its base's.
class UiComponent : public Component {
public:
    RectTransform& GetRectTransform() const { return static_cast<RectTransform&>(GetTransform()); }

protected:
    void OnAttached() override { RectOf(Object()); }

    /// Registers this as the one component of its kind on the object.
    template <class T> void TakeSlot(Ref<T> UiSlots::* slot) {
        Ref<T>& taken = RectOf(Object()).slots.*slot;
        RequireFree(static_cast<bool>(taken));
        taken = static_cast<T*>(this);
    }

private:
    void RequireFree(bool isTaken) const;
};

/// The component in a slot, if it is enabled.
template <class T> T* IfEnabled(const Ref<T>& slot) {
    T* component = slot.Get();
    return component && component->IsEnabled() ? component : nullptr;
}

} // namespace tramvik
