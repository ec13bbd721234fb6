/*
 * Renders the enabled cameras in order of depth and converts points between world, viewport and
 * screen. OnEnable and OnDisable keep the list that Main and RenderAll read. Each render makes its
 * camera current, runs the pre-render hooks, draws the scene, runs the post-render hooks and then,
 * if wanted, the render passes. The matrices follow from pose and lens unless a custom one is set,
 * and HalfViewSize supplies the lens geometry for the orthographic projection and for the way back
 * from viewport to world.
 */
#include "platform/render/Camera.h"

#include "platform/base/Log.h"
#include "platform/render/Frame.h"
#include "platform/render/Graphics.h"
#include "platform/render/RenderPass.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/SceneDrawer.h"
#include "platform/render/Screen.h"
#include "platform/scene/GameObject.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>

#include <algorithm>

namespace tramvik {
namespace {

// In the order of enabling, which decides what Main finds first and which of two cameras of equal
// depth draws first.
std::vector<Camera*> enabledCameras;
Ref<Camera> renderingCamera;

/// Makes a camera current for a scope; renders nest when a hook renders another camera.
class CurrentCameraScope {
public:
    // The outer camera is kept here and put back by the destructor, so Current is right again
    // after a nested render, even one that throws.
    explicit CurrentCameraScope(Camera& camera) : outer(std::exchange(renderingCamera, camera)) {}
    ~CurrentCameraScope() { renderingCamera = outer; }

private:
    Ref<Camera> outer;
};

} // namespace

Camera* Camera::Main() {
    const auto found = std::ranges::find_if(
        enabledCameras, [](const Camera* camera) { return camera->Object().Tag() == "MainCamera"; });
    return found != enabledCameras.end() ? *found : nullptr;
}

Camera* Camera::Current() {
    return renderingCamera.Get();
}

void Camera::RenderAll() {
    // A copy, since hooks may enable and disable cameras.
    static std::vector<Ref<Camera>> queue;
    queue.clear();
    for (Camera* camera : enabledCameras) {
        const auto isDeeper = [&](const Ref<Camera>& queued) { return queued->depth > camera->depth; };
        // Inserting before the first deeper camera keeps equal depths in order of enabling. Depths
        // 0, 1, 0 are queued as first, third, second.
        queue.insert(std::ranges::find_if(queue, isDeeper), camera);
    }
    for (const Ref<Camera>& camera : queue) {
        // Asked again here because the hooks of a camera earlier in the queue may have disabled
        // this one.
        if (camera && camera->IsActiveAndEnabled()) {
            RunGuarded([&] { camera->Render(); });
        }
    }
}

void Camera::Render() {
    RenderNow(true);
}

void Camera::RenderWithoutPasses() {
    RenderNow(false);
}

void Camera::CopyFrom(const Camera& other) {
    // Assigns only the settings part, target texture and custom matrices included. The pose
    // belongs to the transform and is copied separately.
    static_cast<CameraSettings&>(*this) = other;
    GetTransform().SetPositionAndRotation(other.GetTransform().Position(), other.GetTransform().Rotation());
}

Int2 Camera::PixelSize() const {
    return targetTexture ? targetTexture->Size() : Screen::Size();
}

float Camera::Aspect() const {
    const Vec2 size(PixelSize());
    return size.x / size.y;
}

Mat4 Camera::ViewMatrix() const {
    if (customView) {
        return *customView;
    }
    const Transform& pose = GetTransform();
    // The inverse of the pose: move the camera to the origin, then undo its rotation, for which
    // the conjugate of a unit quaternion serves. The flip of z turns forward into negative z. For
    // an unrotated camera at z = -10, the world's origin comes out at z = -10.
    return glm::scale(Mat4(1.f), Vec3(1, 1, -1)) *
           glm::translate(glm::mat4_cast(glm::conjugate(pose.Rotation())), -pose.Position());
}

Mat4 Camera::ProjectionMatrix() const {
    if (customProjection) {
        return *customProjection;
    }
    if (!orthographic) {
        return glm::perspectiveRH_NO(glm::radians(fieldOfView), Aspect(), nearClip, farClip);
    }
    const Vec2 half = HalfViewSize(0);
    return glm::orthoRH_NO(-half.x, half.x, -half.y, half.y, nearClip, farClip);
}

Mat4 Camera::ViewProjection() const {
    return ProjectionMatrix() * ViewMatrix();
}

Mat4 Camera::ObliqueProjection(const Vec4& clipPlane) const {
    // Lengyel's method: the far plane is tilted to pass through the corner of the view opposite the clip plane.
    Mat4 projection = ProjectionMatrix();
    const Vec4 corner = glm::inverse(projection) * Vec4(glm::sign(clipPlane.x), glm::sign(clipPlane.y), 1, 1);
    // Scaled so that its product with the far corner is 2. That corner has a clip w of 1, so its z
    // becomes 2 - 1 = 1, on the far plane.
    const Vec4 scaled = clipPlane * (2 / glm::dot(clipPlane, corner));
    for (int column = 0; column < 4; ++column) {
        // Sets the matrix's third row to the scaled plane less the fourth row, so clip z + w
        // equals a point's product with the plane. It is 0 on the plane, where z / w is therefore
        // -1, the near limit.
        projection[column].z = scaled[column] - projection[column].w;
    }
    return projection;
}

Vec3 Camera::WorldToViewportPoint(const Vec3& point) const {
    const Vec4 inView = ViewMatrix() * Vec4(point, 1);
    const Vec4 clip = ProjectionMatrix() * inView;
    // Maps -1 to 1 onto 0 to 1. A w of 0 has no projection and gives (0, 0); the depth is negative
    // behind the camera.
    return {clip.w != 0 ? Vec2(clip) / clip.w * 0.5f + 0.5f : Vec2(0), -inView.z};
}

Vec3 Camera::WorldToScreenPoint(const Vec3& point) const {
    return WorldToViewportPoint(point) * Vec3(PixelSize(), 1);
}

Vec3 Camera::ViewportToWorldPoint(const Vec3& point) const {
    // Works from the lens and the transform, not from the custom matrices. With a field of view of
    // 60 degrees, the top edge at depth 10 is 10 * tan(30°), about 5.77, above the axis.
    const Vec2 offset = (Vec2(point) * 2.f - 1.f) * HalfViewSize(point.z);
    return GetTransform().Position() + GetTransform().Rotation() * Vec3(offset, point.z);
}

Vec2 Camera::ScreenToViewportPoint(Vec2 point) const {
    return point / Vec2(PixelSize());
}

Ray Camera::ViewportPointToRay(Vec2 point) const {
    // The sideways shift per unit of depth. Orthographic rays are parallel, so theirs is 0.
    const Vec2 slope = orthographic ? Vec2(0) : (point * 2.f - 1.f) * HalfViewSize(1);
    return {ViewportToWorldPoint({point, nearClip}), GetTransform().Rotation() * Vec3(slope, 1)};
}

Ray Camera::ScreenPointToRay(Vec2 point) const {
    return ViewportPointToRay(ScreenToViewportPoint(point));
}

void Camera::OnEnable() {
    enabledCameras.push_back(this);
}

void Camera::OnDisable() {
    std::erase(enabledCameras, this);
}

Vec2 Camera::HalfViewSize(float distance) const {
    // An orthographic view is equally large at every depth, so `distance` does not matter there.
    const float halfHeight = orthographic ? orthographicSize : distance * std::tan(glm::radians(fieldOfView) / 2);
    return {halfHeight * Aspect(), halfHeight};
}

void Camera::RenderNow(bool withPasses) {
    static SceneDrawer drawer;
    const CurrentCameraScope current(*this);
    RunHooks(&CameraHooks::OnPreRender);
    drawer.Draw(*this);
    RunHooks(&CameraHooks::OnPostRender);
    if (withPasses) {
        frame::ForEachPass([this](RenderPass& pass) {
            // Target and matrix are set for each pass anew, so what one pass changes does not
            // carry over to the next.
            graphics::SetTarget(targetTexture);
            graphics::Clear(std::nullopt);
            graphics::SetViewProjection(ViewProjection());
            pass.DrawAfterCamera(*this);
        });
    }
    graphics::SetTarget(nullptr);
}

void Camera::RunHooks(void (CameraHooks::*hook)()) {
    // The count is read again each time round, since a hook may add or remove components.
    for (int index = 0; index < Object().ComponentCount(); ++index) {
        Component& component = Object().ComponentAt(index);
        // CameraHooks is not a Component, so the cast looks across to another base of the same
        // object and gives null where there is none.
        auto* hooks = component.IsActiveAndEnabled() ? dynamic_cast<CameraHooks*>(&component) : nullptr;
        if (hooks) {
            RunGuarded([&] { (hooks->*hook)(); });
        }
    }
}

} // namespace tramvik
