#pragma once

#include "platform/canvas/controls/Button.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

/// A button that greys out all of its pictures and texts while it is not interactable, and reports being held.
///
/// The two setters hide the plain ones on purpose: through a `Button&`, only the flags change.
class CButton : public Button {
public:
    void SetInteractable(bool value);
    /// Shows or hides the pictures and texts too.
    void SetEnabled(bool value);
    bool IsPointerDown() const { return isPointerDown; }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

    MaterialPtr disabledMaterial;
    /// Their graphics keep their look.
    std::vector<Ref<GameObject>> ignoreObjOnDisable;
    Action<> OnPointerDownAction;

protected:
    virtual void OnSetInteractable(bool /*value*/) {}
    virtual void OnSetEnabled(bool /*value*/) {}

    void Start() override;
    void OnDisable() override;

private:
    struct SGraphicData {
        Ref<Graphic> graphic;
        Color DefaultColor;
        MaterialPtr DefaultMaterial;
    };

    void Paint();

    std::vector<SGraphicData> graphicDatas;
    bool isPointerDown = false;
};

/// A button whose tints reach every graphic at and under its target.
class CMultiGraphicButton : public Button {
protected:
    void Start() override;
    void ShowState(ControlState state, bool instant) override;

private:
    std::vector<Ref<Graphic>> graphicTargets;
};

} // namespace tramvik
