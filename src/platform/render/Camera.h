#pragma once

#include "platform/base/Color.h"
#include "platform/render/RenderFwd.h"
#include "platform/scene/Component.h"
#include "platform/scene/Geometry.h"
#include "platform/scene/Layer.h"

#include <array>
#include <optional>

namespace tramvik {

class Light;

enum class ClearMode : std::uint8_t { Color, DepthOnly, Nothing };

/// For a component on a camera's object that wants to act around each of its renders. Called while it is enabled.
class CameraHooks {
public:
    virtual void OnPreRender() {}
    virtual void OnPostRender() {}

protected:
    ~CameraHooks() = default;
};

/// Everything about a camera but its pose.
struct CameraSettings {
    static constexpr int LayerCount = 32;

    bool orthographic = false;
    /// Vertical, in degrees.
    float fieldOfView = 60;
    /// Half the height of the view, in world units.
    float orthographicSize = 5;
    float nearClip = 0.3f;
    float farClip = 1000;

    /// Cameras draw in rising order of this.
    float depth = 0;
    LayerMask cullingMask = LayerMask::All();
    /// How far each layer is drawn; 0 for as far as `farClip`.
    std::array<float, LayerCount> layerCullDistances{};
    ClearMode clearMode = ClearMode::Color;
    Color backgroundColor{0.62f, 0.80f, 0.95f, 1.f};
    /// Empty for the screen.
    RenderTexturePtr targetTexture;
    bool allowMultisampling = true;
    bool allowFog = true;
    /// While the camera stands still, a software rasteriser draws what it sees 30 to 50 times a second only.
    bool isSparing = false;
    /// When empty, the sun is the light enabled last among those that shine on a layer in `cullingMask`.
    Ref<Light> sun;

    /// These replace the matrices that follow from the pose and from the lens.
    std::optional<Mat4> customView;
    std::optional<Mat4> customProjection;
};

/// Draws the renderers that it sees, every frame while it is enabled. It looks along its object's z axis.
/// Screen points are pixels and viewport points 0 to 1, both from the bottom left; their z is the depth in world units.
class Camera final : public Component, public CameraSettings {
public:
    /// The first enabled camera whose object is tagged "MainCamera".
    static Camera* Main();
    /// The camera that is rendering at this moment, hooks included.
    static Camera* Current();
    /// Renders every enabled camera, in order of depth.
    static void RenderAll();

    /// Renders now, enabled or not.
    void Render();
    /// The same, leaving out the render passes and so the canvases.
    void RenderWithoutPasses();
    void CopyFrom(const Camera& other);

    Int2 PixelSize() const;
    float Aspect() const;

    /// World to camera space, in which the camera looks along negative z.
    Mat4 ViewMatrix() const;
    Mat4 ProjectionMatrix() const;
    Mat4 ViewProjection() const;
    /// The projection with its near plane replaced by `clipPlane`: a normal and a distance in camera space.
    Mat4 ObliqueProjection(const Vec4& clipPlane) const;

    Vec3 WorldToViewportPoint(const Vec3& point) const;
    Vec3 WorldToScreenPoint(const Vec3& point) const;
    Vec3 ViewportToWorldPoint(const Vec3& point) const;
    Vec2 ScreenToViewportPoint(Vec2 point) const;
    /// Rays start on the near plane.
    Ray ViewportPointToRay(Vec2 point) const;
    Ray ScreenPointToRay(Vec2 point) const;

private:
    void OnEnable() override;
    void OnDisable() override;
    /// Half the width and height of what is seen at a depth.
    Vec2 HalfViewSize(float distance) const;
    void RenderNow(bool withPasses);
    void RunHooks(void (CameraHooks::*hook)());
};

} // namespace tramvik
