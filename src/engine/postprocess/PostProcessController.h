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

    std::shared_ptr<CPostProcessStack> defaultPostProcessStack;

protected:
    void OnDestroy() override;
    void OnPreRender() override;
    void OnPostRender() override;

    std::shared_ptr<CPostProcessStack> postProcessStack;
    bool customRenderEnabled = false;

private:
    Ref<Camera> camera;
    RenderTexturePtr renderInputTexture;
};

/// Renders a controller's camera straight after the camera on its own object.
class CRenderer final : public Component, public CameraHooks {
public:
    Ref<CPostProcessController> PostProcessController;

private:
    void OnPostRender() override { PostProcessController->Render(); }
};

} // namespace tramvik
