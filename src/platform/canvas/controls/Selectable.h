#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"

namespace tramvik {

enum class ControlState : std::uint8_t { Normal, Highlighted, Pressed, Selected, Disabled };

/// The tint of a control's target graphic in each state.
struct ColorBlock {
    Color normal{};
    Color highlighted{};
    Color pressed{0.88f, 0.88f, 0.88f, 1};
    Color selected{};
    Color disabled{0.78f, 0.78f, 0.78f, 1};
    float fadeDuration = 0.08f;

    Color For(ControlState state) const;
};

/// The base of the controls: whether one may be used, and how it shows being pressed.
class Selectable : public UiComponent,
                   public IPointerDownHandler,
                   public IPointerUpHandler,
                   public IPointerHoverHandler,
                   public ISelectHandler {
public:
    /// The control's own flag. One that is not interactable still stops the pointer.
    bool IsInteractable() const { return interactable; }
    void SetInteractable(bool value);
    /// Clears the flag but keeps the look, until the next `SetInteractable`: for a moment such as a transition.
    void Lock();
    bool LooksInteractable() const { return looksInteractable; }
    /// Interactable, enabled, active, and allowed by the groups above.
    bool AcceptsInput() const;

    /// The graphic that takes the tints; none for no visual transition.
    Graphic* TargetGraphic() const { return targetGraphic.Get(); }
    void SetTargetGraphic(Graphic* graphic);

    ControlState State() const { return shownState; }
    /// Shows the state again if it has changed.
    void RefreshState();

    void OnPointerDown(PointerEvent& event) override;
    void OnPointerUp(PointerEvent& event) override;
    void OnPointerEnter(PointerEvent& event) override;
    void OnPointerExit(PointerEvent& event) override;
    void OnSelect() override;
    void OnDeselect() override;

    ColorBlock colors;
    /// For looks beyond a tint, such as a face that sinks.
    Signal<ControlState> OnStateChanged;

protected:
    virtual void ShowState(ControlState state, bool instant);
    /// After each `SetInteractable`, before the new state shows.
    virtual void OnSetInteractable(bool /*value*/) {}

    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;

private:
    ControlState CurrentState() const;
    void EnterState(ControlState state, bool instant);

    Ref<Graphic> targetGraphic;
    ControlState shownState = ControlState::Normal;
    bool interactable = true;
    bool looksInteractable = true;
    bool held = false;
    bool hovered = false;
    bool selected = false;
};

} // namespace tramvik
