/*
 * Keeps root canvases fitted to the screen or to a camera's view. A canvas enters the list of
 * roots while it is enabled and has no canvas above it; the frame hooks walk that list, refit each
 * root and then flush layout. Fitting asks the scaler for pixels per unit, sizes the rectangle in
 * canvas units and makes up the difference in the transform's scale. Nested canvases take camera
 * and scale from their root.
 */
#include "platform/canvas/Canvas.h"

#include "platform/base/Lists.h"
#include "platform/base/Numeric.h"
#include "platform/canvas/CanvasBatcher.h"
#include "platform/canvas/CanvasPass.h"
#include "platform/canvas/layout/Layout.h"
#include "platform/render/Camera.h"
#include "platform/render/Screen.h"
#include "platform/scene/FrameLoop.h"

#include <cmath>

namespace tramvik {

namespace {

std::vector<Canvas*>& RootCanvases() {
    static std::vector<Canvas*> roots;
    return roots;
}

void FitRootCanvases() {
    // A resize reaches listeners, which may switch canvases.
    for (std::size_t i = 0; i < RootCanvases().size(); ++i) {
        RootCanvases()[i]->FitToScreen();
    }
}

// Both cases double a half height. A field of view of 90 degrees at distance 1 gives 2 * tan(45°)
// = 2; distance has no effect on an orthographic camera.
float ViewHeightAt(const Camera& camera, float distance) {
    return 2 * (camera.orthographic ? camera.orthographicSize : distance * std::tan(camera.fieldOfView * DegToRad / 2));
}

const FrameHook fitCanvasesEarly(FramePhase::Pointer, &FitRootCanvases, -1);
const FrameHook updateCanvases(FramePhase::Layout, &Canvas::UpdateAll);

} // namespace

// Defined here, where `CanvasBatcher` is complete, as the `unique_ptr` to it needs for deletion.
Canvas::Canvas() = default;
Canvas::~Canvas() = default;

Canvas& Canvas::Create(std::string name, GameObject* parent, int order) {
    GameObject& object = GameObject::Create(std::move(name), parent);
    object.SetLayer(Layer::UI);
    auto& canvas = object.Add<Canvas>();
    canvas.SetSortingOrder(order);
    object.Add<CanvasScaler>();
    object.Add<GraphicRaycaster>();
    // Fitting comes after the scaler is added; before that it would settle on a scale of 1.
    if (canvas.IsRoot()) {
        canvas.FitToScreen();
    } else {
        canvas.GetRectTransform().Stretch();
    }
    return canvas;
}

std::span<Canvas* const> Canvas::Roots() {
    return RootCanvases();
}

void Canvas::UpdateAll() {
    FitRootCanvases();
    Layout::Flush();
}

void Canvas::UseCamera(Camera& viewer, float distance) {
    camera = viewer;
    planeDistance = distance;
    // Does nothing on a nested canvas, whose `GetCamera` reads the root's camera instead.
    FitToScreen();
}

Camera* Canvas::GetCamera() const {
    return Root().camera.Get();
}

Canvas& Canvas::Root() const {
    Canvas* root = GetRectTransform().RootCanvas();
    return root ? *root : const_cast<Canvas&>(*this);
}

Vec2 Canvas::PixelSize() const {
    const Camera* viewer = GetCamera();
    return viewer ? viewer->PixelSize() : Screen::Size();
}

Rect Canvas::SafeArea() const {
    const Rect pixels = Screen::SafeArea();
    return Rect::FromMinMax(pixels.Min() / ScaleFactor(), pixels.Max() / ScaleFactor());
}

void Canvas::FitToScreen() {
    if (!IsRoot()) {
        return;
    }
    // At least one pixel each way, so that a window without area leads to no division by zero
    // below.
    const Vec2 pixels = glm::max(PixelSize(), Vec2(1));
    const auto* scaler = Object().Find<CanvasScaler>();
    scaleFactor = scaler && scaler->IsEnabled() ? scaler->ScaleFor(pixels) : 1;

    RectTransform& rect = GetRectTransform();
    rect.SetPivot(anchor::Center);
    // With the scaler's defaults, 2560x1440 pixels give a scale of 1440 / 1080 = 1.33 and a
    // rectangle of 1920x1080 units.
    rect.SetSize(pixels / scaleFactor);
    float worldScale = scaleFactor;
    if (camera) {
        const Transform& eye = camera->GetTransform();
        rect.SetPositionAndRotation(eye.Position() + eye.Forward() * planeDistance, eye.Rotation());
        // Needs the height set above: a view 2 world units high over 1080 canvas units gives a
        // scale of 0.00185.
        worldScale = ViewHeightAt(*camera, planeDistance) / rect.Height();
    } else {
        rect.SetPositionAndRotation({pixels / 2.f, 0}, Quat(1, 0, 0, 0));
    }
    const Transform* parent = rect.Parent();
    // Cancels the parent's scale, so that the world scale comes out as computed.
    rect.SetLocalScale(worldScale * (parent ? Reciprocal(parent->WorldScale()) : Vec3(1)));
}

CanvasBatcher& Canvas::Batcher() {
    if (!batcher) {
        batcher = std::make_unique<CanvasBatcher>();
    }
    return *batcher;
}

void Canvas::OnAttached() {
    TakeSlot(&UiSlots::canvas);
    CanvasPass::Install();
}

void Canvas::OnEnable() {
    UpdateRegistration();
}

void Canvas::OnDisable() {
    UpdateRegistration();
}

void Canvas::OnParentChanged() {
    UpdateRegistration();
}

// Decides afresh from the current state, so it serves enabling, disabling and reparenting alike. A
// canvas already listed keeps its place.
void Canvas::UpdateRegistration() {
    if (!IsActiveAndEnabled() || !IsRoot()) {
        std::erase(RootCanvases(), this);
        return;
    }
    if (!Contains(RootCanvases(), this)) {
        RootCanvases().push_back(this);
    }
    FitToScreen();
}

float CanvasScaler::ScaleFor(Vec2 pixelSize) const {
    // A window can be made narrower than any screen that views are laid out for; they then shrink to fit.
    constexpr float NarrowestShape = 4.0f / 3;
    // At 600x1440 the height counts as 600 / (4/3) = 450, so matching the height gives 450 / 1080
    // = 0.42 and not 1.33.
    const Vec2 ratio = Vec2(pixelSize.x, std::min(pixelSize.y, pixelSize.x / NarrowestShape)) / referenceResolution;
    // A weighted geometric mean: ratios of 2 and 0.5 matched halfway give 1.
    return std::pow(ratio.x, 1 - matchWidthOrHeight) * std::pow(ratio.y, matchWidthOrHeight);
}

void CanvasScaler::OnEnable() {
    if (Canvas* canvas = GetRectTransform().slots.canvas.Get()) {
        canvas->FitToScreen();
    }
}

} // namespace tramvik
