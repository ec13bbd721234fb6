#pragma once

#include "platform/canvas/Image.h"

namespace tramvik {

/// Two states, shown by two sprites. The view binds a button to `button_CheckBoxToogle`.
class CUiCheckbox : public UiComponent {
public:
    using CEngineEventBool = Signal<bool>;

    bool IsSelected() const { return isSelected; }
    virtual void Toogle();
    /// Raises the event even when nothing changes.
    void SetState(bool state);
    void button_CheckBoxToogle() { Toogle(); }

    Ref<Image> indicatorImage;
    SpritePtr selectedIcon;
    SpritePtr nonSelectedIcon;
    CEngineEventBool OnCheckboxToggled;

private:
    bool isSelected = false;
};

} // namespace tramvik
