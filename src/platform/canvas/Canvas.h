#pragma once

#include "platform/canvas/UiComponent.h"

#include <memory>
#include <span>

namespace tramvik {

class CanvasBatcher;

/// Draws the graphics below it in hierarchy order. It lies over everything, its world units being pixels, or fills a
/// camera's view. A nested canvas follows the root, hides its subtree while disabled, and may leave the order by
/// `SetSortingOrder`.
class Canvas final : public UiComponent {
public:
    Canvas();
    ~Canvas() override;

    /// A new overlay canvas with a scaler and a raycaster.
    static Canvas& Create(std::string name, GameObject* parent = nullptr, int order = 0);
    /// The enabled root canvases, oldest first.
    static std::span<Canvas* const> Roots();
    /// Fits the roots to the screen and carries out pending layout now, as the end of the frame would.
    static void UpdateAll();

    /// Has it drawn after that camera's post-processing.
    void UseCamera(Camera& viewer, float distance = 1);
    /// Null for an overlay.
    Camera* GetCamera() const;

    /// Higher is in front, among the canvases of one camera. A nested canvas that is given an order also
    /// leaves the masks above it.
    int SortingOrder() const { return sortingOrder.value_or(0); }
    void SetSortingOrder(std::optional<int> order) { sortingOrder = order; }
    bool OverridesSorting() const { return sortingOrder.has_value(); }

    bool IsRoot() const { return &Root() == this; }
    Canvas& Root() const;
    /// Pixels for each canvas unit.
    float ScaleFactor() const { return Root().scaleFactor; }
    Vec2 PixelSize() const;
    /// The part of the screen that no notch covers, in canvas units from the bottom left.
    Rect SafeArea() const;

    /// Brings a root's rectangle and scale up to date.
    void FitToScreen();
    CanvasBatcher& Batcher();

private:
    void OnAttached() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnParentChanged() override;

    void UpdateRegistration();

    Ref<Camera> camera;
    float planeDistance = 1;
    float scaleFactor = 1;
    std::optional<int> sortingOrder;
    std::unique_ptr<CanvasBatcher> batcher;
};

/// Scales a root canvas so that its units are those of a reference screen.
class CanvasScaler final : public UiComponent {
public:
    float ScaleFor(Vec2 pixelSize) const;

    Vec2 referenceResolution{1920, 1080};
    /// 0 matches the width, 1 the height.
    float matchWidthOrHeight = 1;

private:
    void OnEnable() override;
};

/// While enabled, lets the pointer hit the graphics of the canvas on its object. A nested canvas without one follows
/// the canvas above it.
class GraphicRaycaster final : public UiComponent {
    void OnAttached() override { TakeSlot(&UiSlots::raycaster); }
};

} // namespace tramvik
