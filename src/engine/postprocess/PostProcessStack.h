#pragma once

#include "engine/postprocess/PostProcessBase.h"
#include "platform/base/FunctionRef.h"

#include <vector>

namespace tramvik {

class CPostProcessComposer;
class CRenderInputBase;

/// What a camera renders into, the effects that run over it in order, and how the result is put together.
class CPostProcessStack final : public Trackable {
public:
    /// Without a composer, the stack composes to the screen.
    explicit CPostProcessStack(std::shared_ptr<CRenderInputBase> input,
                               std::shared_ptr<CPostProcessComposer> ownComposer = nullptr);

    /// Appends a new module, for the caller to set up.
    template <class T> T& Add() { return static_cast<T&>(*postProcesses.emplace_back(std::make_shared<T>())); }

    CRenderInputBase& RenderInput() const { return *renderInput; }
    CPostProcessComposer& Composer() const { return *composer; }
    template <class T> T* GetPostProcessModule() const;
    void IterateStack(FunctionRef<void(CPostProcessBase&)> iterateAction) const;

    void Init();
    RenderTexturePtr ApplyPostprocess(const RenderTexturePtr& inputTexture);
    RenderTexturePtr Compose(const RenderTexturePtr& image);
    void CleanupAfterRender();
    void DoCleanup();
    /// Modules that are still initialised keep their materials for the next scene.
    void DoDestroy();

    std::vector<std::shared_ptr<CPostProcessBase>> postProcesses;

private:
    std::shared_ptr<CPostProcessComposer> composer;
    std::shared_ptr<CRenderInputBase> renderInput;
};

template <class T> T* CPostProcessStack::GetPostProcessModule() const {
    for (const auto& module : postProcesses) {
        if (T* match = dynamic_cast<T*>(module.get())) {
            return match;
        }
    }
    return nullptr;
}

} // namespace tramvik
