/*
 * Films a figure, standing in a remote spot of the scene, with a camera of its own and hands the
 * resulting texture to menus. `Build` prepares lamp, camera and texture with the camera switched
 * off, and `Initialize` then puts in the first figure. After that `SetActive` decides whether
 * pictures are drawn, and the texture is handed out only while the camera is enabled.
 */
#include "ui/widgets/effects/AnimaRenderer.h"

#include "platform/canvas/Image.h"
#include "platform/render/Camera.h"
#include "platform/render/Graphics.h"
#include "platform/render/Light.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Screen.h"
#include "platform/scene/Template.h"

namespace tramvik {

namespace {

/// Far under the ground, where no other camera looks.
constexpr Vec3 AdvisorStudio{0, -5000, 0};

/// As large as a screen of the usual 1080 lines shows it.
constexpr Vec2 AdvisorPicture{420, 756};

RenderTexturePtr CreateAdvisorPicture() {
    // The factor is capped at 1: 2160 lines still give 420 x 756, while 540 lines give 0.5 and so
    // 210 x 378.
    const float detail = std::min(static_cast<float>(Screen::LargestHeight()) / 1080, 1.f);
    const Int2 size(AdvisorPicture * detail);
    return RenderTexture::Create({.width = size.x, .height = size.y, .depthBits = 24, .samples = 4});
}

} // namespace

CAnimaRenderer& CAnimaRenderer::Build(GameObject& root) {
    auto& renderer = root.Add<CAnimaRenderer>();
    root.GetTransform().SetLocalPosition(AdvisorStudio);

    GameObject& lamp = root.CreateChild("Lamp");
    lamp.GetTransform().SetLocalEulerAngles({30, 25, 0});
    auto& light = lamp.Add<Light>();
    light.SetEnabled(false);

    GameObject& eye = root.CreateChild("Camera");
    eye.GetTransform().SetLocalPosition({0, 1.15f, -5});
    auto& camera = eye.Add<Camera>();
    camera.fieldOfView = 30;
    camera.farClip = 10;
    camera.backgroundColor = Color::Clear;
    camera.allowFog = false;
    camera.sun = light;
    camera.targetTexture = CreateAdvisorPicture();
    camera.SetEnabled(false);
    renderer.cam = camera;
    return renderer;
}

void CAnimaRenderer::Initialize() {
    SetAnimaModel(EAnimaModelId::Devaz1);
    // The first picture sets up the texture and the shadow maps, which takes longer than a menu's opening may.
    if (graphics::IsDrawing()) {
        // Camera and object are on just for this one picture; the call after the block switches
        // them off whether or not it was drawn.
        SetActive(true);
        cam->RenderWithoutPasses();
    }
    SetActive(false);
}

void CAnimaRenderer::SetActive(bool state) {
    cam->SetEnabled(state);
    Object().SetActive(state);
}

void CAnimaRenderer::SetAnimaModel(EAnimaModelId id) {
    // The exchange stores the new id while it compares the old one, so asking for the present
    // model again keeps the figure. `None` is tested first and therefore changes neither the
    // figure nor `currentModel`.
    if (id == EAnimaModelId::None || std::exchange(currentModel, id) == id) {
        return;
    }
    if (figure) {
        // The old figure has to go at once, or both would stand in the same place in front of the
        // camera.
        figure->Object().DestroyNow();
    }
    figure = Template<AdvisorFigure>("Advisor", &AdvisorFigure::Build, id).Instantiate(Object());
}

void CAnimaRenderer::SetTalking(bool talking) {
    if (figure) {
        figure->SetTalking(talking);
    }
}

TexturePtr CAnimaRenderer::GetRenderTexture() const {
    // The camera's own flag serves as the active state, so call `SetActive(true)` before asking
    // for the texture.
    return cam->IsEnabled() ? cam->targetTexture : nullptr;
}

void CTutorialCommentatorRenderSource::Init(const TexturePtr& renderTexture) {
    Object().Get<RawImage>().SetTexture(renderTexture);
}

} // namespace tramvik
