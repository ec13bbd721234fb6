/*
 * Sets up canvases at a given drawing order and reads that order back. A nested layer only fills
 * its parent, while one on its own also needs a scaler, a raycaster and fitting to the screen.
 */
#include "ui/menubase/ScreenLayer.h"

#include "art/kit/Kit.h"
#include "platform/canvas/Canvas.h"

#include <algorithm>

namespace tramvik {

Canvas& MakeScreenLayer(GameObject& root, int order) {
    // Inactive parents count too, so a layer built under a hidden canvas is still nested.
    const bool isNested = root.FindInParents<Canvas>(Inactive::Include) != nullptr;
    root.SetLayer(Layer::UI);
    auto& canvas = root.GetOrAdd<Canvas>();
    canvas.SetSortingOrder(order);
    if (isNested) {
        kit::Node(root).Fill();
    } else {
        root.Add<CanvasScaler>();
        root.Add<GraphicRaycaster>();
        canvas.FitToScreen();
    }
    return canvas;
}

int ScreenLayerOf(const GameObject& element) {
    const auto canvases = element.FindAllInParents<Canvas>();
    const auto layer = std::ranges::find_if(canvases, &Canvas::OverridesSorting);
    // Without an overriding canvas the order is 0.
    return layer == canvases.end() ? 0 : (*layer)->SortingOrder();
}

} // namespace tramvik
