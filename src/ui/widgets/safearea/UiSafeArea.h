#pragma once

#include "engine/events/Event.h"
#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

/// Keeps its rectangle clear of notches, and follows the safe area while it is enabled.
class CUiSafeAreaBase : public UiComponent, public IMenuPartAutoEnable {
public:
    /// Only when the safe area has changed, and never on an upright screen.
    void Refresh();
    void ForceRefresh();

    /// The edges that are honoured.
    bool top = true;
    bool bottom = true;
    bool left = true;
    bool right = true;

protected:
    /// The insets are in pixels, and zero on an edge that is not honoured.
    virtual void ApplySafeArea(const Padding& insets) = 0;
    Padding InCanvasUnits(const Padding& insets) const;

private:
    void Awake() override { Refresh(); }
    void Update() override { Refresh(); }

    Rect lastSafeArea;
};

/// Moves its anchors onto the safe area's edges.
class CUiSafeArea : public CUiSafeAreaBase {
public:
    CEvent<> OnChange;

protected:
    void ApplySafeArea(const Padding& insets) override;
};

/// The same with equal insets left and right, so that its middle stays the screen's.
class CUiSafeAreaCrateOpening final : public CUiSafeArea {
    void ApplySafeArea(const Padding& insets) override;
};

/// Shifts its pinned rectangle by the insets.
class CUiSafeAreaOffset final : public CUiSafeAreaBase {
public:
    /// An anchored position; it shows at the next change or `ForceRefresh`.
    void UpdateDefaultPosition(Vec2 position) { defaultAnchoredPosition = position; }

private:
    void ApplySafeArea(const Padding& insets) override;

    std::optional<Vec2> defaultAnchoredPosition;
};

/// Adds the insets to the padding of the layout group on its object, or else of the grid of the pooled layout there.
class CUiSafeAreaLayoutOffset final : public CUiSafeAreaBase {
public:
    void ResetDefaultPadding(const Padding& padding);

    CEvent<> OnChange;

private:
    void ApplySafeArea(const Padding& insets) override;

    std::optional<Padding> defaultPadding;
};

/// Covers the whole screen from inside a rectangle that has shrunk to the safe area.
class CUiSafeAreaFullScreenStretch final : public CUiSafeAreaBase {
    void ApplySafeArea(const Padding& insets) override;
};

} // namespace tramvik
