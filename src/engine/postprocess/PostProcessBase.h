#pragma once

#include "platform/base/Ref.h"
#include "platform/render/PropertyBlock.h"

#include <optional>
#include <span>

namespace tramvik {

class CPostProcessStack;

/// One value that a module hands to the composer's material. At most one of the three is set.
struct SComposeData {
    PropertyId propertyHash;
    RenderTexturePtr renderTexture;
    TexturePtr texture2D;
    std::optional<float> floatVal;
};

/// An effect of a post-processing stack. Modules are assets: stacks and scenes may share one.
class CPostProcessBase : public Trackable {
public:
    /// The keyword that is on in the composer's shader while this module is enabled; empty for none.
    virtual std::string_view ComposeKeyword() const { return {}; }
    virtual std::span<const SComposeData> ComposeData() const { return {}; }
    virtual bool IsEnabled() const { return isEnabled; }
    bool IsInitialized() const { return isInitialized; }

    virtual void Init(CPostProcessStack& postProcessStack);
    /// Returns the image for the modules that follow, or nothing to leave them `inputTexture`.
    virtual RenderTexturePtr Apply(const RenderTexturePtr& inputTexture) = 0;
    /// The frame has been composed: what `Apply` borrowed goes back.
    virtual void OnAfterRenderCompleted() {}
    /// Its stack stops being the current one.
    virtual void DoCleanup() {}
    /// The asset is unloaded; the next stack to use it initialises it again.
    virtual void OnDisable() { isInitialized = false; }
    virtual void DoDestroy() {}

    bool isEnabled = true;

protected:
    /// The stack that initialised the module.
    Ref<CPostProcessStack> postProcessController;

private:
    bool isInitialized = false;
};

} // namespace tramvik
