#pragma once

#include "engine/postprocess/PostProcessStack.h"
#include "platform/render/Camera.h"

namespace tramvik {

/// Sends the camera on its object through a post-processing stack. Until `Init` the camera draws as usual.
class CPostProcessController : public Component, public CameraHooks {
public:
    virtual void Init();

    /// An empty stack means the default one.
    void SetPostProcessStack(std::shared_ptr<CPostProcessStack> stack);
    const std::shared_ptr<CPostProcessStack>& PostProcessStack() const { return postProcessStack; }
    CRenderInputBase& RenderInput() const;
    template <class T> T* GetPostProcessModule() const {
        return postProcessStack ? postProcessStack->GetPostProcessModule<T>() : nullptr;
    }

    Camera& GetCamera() const { return *camera; }
    void SetCameraActive(bool state);
    void Render();
    /// Renders some layers into a texture, over a plain ground, with no post-processing and no canvases.
    void CustomRender(LayerMask layersToRender, const RenderTexturePtr& inputTex, Color ground = Color::Black);

    /// True when `input` still holds what the camera drew in the last frame, from where it stands now.
    bool HoldsLastView(const RenderTexturePtr& input) const;

    std::shared_ptr<CPostProcessStack> defaultPostProcessStack;

protected:
    void OnDestroy() override;
    void OnPreRender() override;
    void OnPostRender() override;

    std::shared_ptr<CPostProcessStack> postProcessStack;
    bool customRenderEnabled = false;

private:
    /// What was drawn into a texture, which has gone back to the pool since.
    struct SDrawnView {
        const RenderTexture* texture = nullptr;
        std::uint64_t revision = 0;
        int frame = 0;
        Mat4 viewProjection{0.f};
        LayerMask layers;

        bool operator==(const SDrawnView&) const = default;
    };

    SDrawnView ViewIn(const RenderTexture& texture, int frame) const;

    Ref<Camera> camera;
    RenderTexturePtr renderInputTexture;
    SDrawnView lastView;
};

/// Renders a controller's camera straight after the camera on its own object.
class CRenderer final : public Component, public CameraHooks {
public:
    Ref<CPostProcessController> PostProcessController;

private:
    void OnPostRender() override { PostProcessController->Render(); }
};

} // namespace tramvik
