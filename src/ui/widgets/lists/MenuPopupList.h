#pragma once

#include "engine/input/InputController.h"
#include "engine/menus/MenuPart.h"
#include "engine/pools/SimplePool.h"
#include "platform/canvas/UiComponent.h"
#include "platform/canvas/events/PointerEvent.h"
#include "ui/input/EscapeController.h"

namespace tramvik {

class Graphic;

/// The part of `CMenuPopupList` that does not depend on the class of its rows.
class CMenuPopupListBase : public UiComponent,
                           public InjectedBase<CMenuPopupListBase>,
                           public IMenuPartCloseStart,
                           public IScrollHandler,
                           public CEscapeController::IEscapeHandler {
public:
    void Construct(CInputController& input, CEscapeController& escape);
    /// Above the control, or below it where there is no room.
    void Show(RectTransform& target);
    bool IsVisible() const { return isVisible; }
    void OnMenuCloseStart() override;
    /// Or the wheel would do nothing until a tap.
    void OnScroll(PointerEvent& /*event*/) override { ProcessEscape(); }
    bool ProcessEscape() override;

protected:
    /// For views. `root` is a part of the menu's root, added last; the rows go into the column that is returned.
    GameObject& BuildPanel(GameObject& root);
    GameObject& Panel() const;
    virtual void OnHideStart() {}
    virtual void OnHideEnd() {}

private:
    void OnClick(EInputKeyState state);
    void Hide();
    void Cleanup();

    Ref<CEscapeController> escapeController;
    Ref<RectTransform> wrapper;
    Ref<Graphic> clickBlocker;
    Ref<RectTransform> targetPosition;
    bool isVisible = false;
};

/// A bubble of rows `T` beside a control, which the next tap, the back key or the wheel closes.
template <class T> class CMenuPopupList : public CMenuPopupListBase {
protected:
    void InitPool(const Template<T>& row, int initialPoolSize) { pool.emplace(row, initialPoolSize, Panel()); }

    std::optional<CSimplePool<T>> pool;
};

} // namespace tramvik
