/*
 * Passes an image through the modules in list order and hands the outcome to the composer. A frame
 * calls `ApplyPostprocess`, `Compose` and `CleanupAfterRender` in that order, since the image
 * being composed may be a texture that a module releases in the cleanup.
 */
#include "engine/postprocess/PostProcessStack.h"

#include "engine/postprocess/PostProcessComposer.h"

namespace tramvik {

CPostProcessStack::CPostProcessStack(std::shared_ptr<CRenderInputBase> input,
                                     std::shared_ptr<CPostProcessComposer> ownComposer)
    : composer(ownComposer ? std::move(ownComposer) : std::make_shared<CPostProcessComposerToBackbuffer>()),
      renderInput(std::move(input)) {}

void CPostProcessStack::IterateStack(FunctionRef<void(CPostProcessBase&)> iterateAction) const {
    for (const auto& module : postProcesses) {
        iterateAction(*module);
    }
}

void CPostProcessStack::Init() {
    for (const auto& module : postProcesses) {
        // `Init` runs each time a controller takes up the stack, so modules that are already set
        // up are passed over.
        if (!module->IsInitialized()) {
            module->Init(*this);
        }
    }
    composer->Init();
}

RenderTexturePtr CPostProcessStack::ApplyPostprocess(const RenderTexturePtr& inputTexture) {
    RenderTexturePtr current = inputTexture;
    for (const auto& module : postProcesses) {
        if (!module->IsEnabled()) {
            continue;
        }
        // Catches modules that were added after the stack's `Init`.
        if (!module->IsInitialized()) {
            module->Init(*this);
        }
        // An empty result means that the module left the image alone. If the second of three
        // modules returns nothing, the third receives what the first produced.
        if (RenderTexturePtr changed = module->Apply(current)) {
            current = std::move(changed);
        }
    }
    return current;
}

RenderTexturePtr CPostProcessStack::Compose(const RenderTexturePtr& image) {
    return composer->Compose(image, postProcesses);
}

void CPostProcessStack::CleanupAfterRender() {
    for (const auto& module : postProcesses) {
        if (module->IsEnabled()) {
            module->OnAfterRenderCompleted();
        }
    }
}

void CPostProcessStack::DoCleanup() {
    IterateStack([](CPostProcessBase& module) { module.DoCleanup(); });
}

void CPostProcessStack::DoDestroy() {
    for (const auto& module : postProcesses) {
        if (!module->IsInitialized()) {
            module->DoDestroy();
        }
    }
    // The composer gives up its material whatever the modules keep. If it is shared with another
    // stack, its next `Compose` creates the material again.
    composer->DoDestroy();
}

} // namespace tramvik
