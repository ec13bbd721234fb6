#include "core/graphics/PostProcessStacks.h"

#include "core/settings/SettingsData.h"
#include "engine/flare/PostProcessFlare.h"
#include "engine/postprocess/PostProcessBlur.h"
#include "engine/postprocess/PostProcessStack.h"
#include "platform/render/Display.h"

namespace tramvik {

SRenderImageConfig CRenderInputTramvik::GetConfig() const {
    const Int2 size = CSettingsData::Instance().Video.RawScreenSize();
    return {.aaSteps = 4, .width = size.x, .height = size.y, .depth = 24, .name = "Input"};
}

bool CPostProcessBloomTramvik::IsEnabled() const {
    return isEnabled && CSettingsData::Instance().Video.Quality() != EQualitySettings::Low;
}

std::shared_ptr<CPostProcessStack> CPostProcessStacks::Plain() {
    auto stack = std::make_shared<CPostProcessStack>(std::make_shared<CRenderInputTramvik>());
    auto& blur = stack->Add<CPostProcessBlur>();
    blur.isEnabled = false;
    blur.initialDownsample = 0.5f;
    blur.downsampleIterations = 3;
    return stack;
}

std::shared_ptr<CPostProcessStack> CPostProcessStacks::WithBloom() {
    auto stack = Plain();
    auto& bloom = stack->Add<CPostProcessBloomTramvik>();
    bloom.isEnabled = Display::HasGpu();
    bloom.bloomIntensity = 0.6f;
    return stack;
}

std::shared_ptr<CPostProcessStack> CPostProcessStacks::WithFlare(float fieldOfView) {
    auto stack = Plain();
    auto& flare = stack->Add<CPostProcessFlare>();
    flare.Atlas = CPostProcessFlareAtlas::CreateDefault();
    flare.Setup = CPostProcessFlareSetup::CreateSun(fieldOfView, 1);
    return stack;
}

} // namespace tramvik
