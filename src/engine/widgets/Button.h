#pragma once

#include "platform/canvas/controls/Button.h"
#include "platform/render/RenderFwd.h"

namespace tramvik {

/// A button that greys out all of its pictures and texts while it is not interactable, hides them while it is disabled,
/// and reports being held.
class CButton : public Button {
public:
    bool IsPointerDown() const { return isPointerDown; }

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;

    MaterialPtr disabledMaterial;
    /// Their graphics keep their look.
    std::vector<Ref<GameObject>> ignoreObjOnDisable;
    Action<> OnPointerDownAction;

protected:
    void Start() override;
    void OnDisable() override;
    void OnSetEnabled(bool value) override;
    void OnSetInteractable(bool value) override;

private:
    struct SGraphicData {
        Ref<Graphic> graphic;
        Color DefaultColor;
        MaterialPtr DefaultMaterial;
    };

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
