/*
 * Turns the configuration that a subclass chooses into a pooled texture, setting the filter
 * separately because the pool call takes none.
 */
#include "engine/postprocess/RenderInput.h"

#include "engine/rendering/Graphics.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Screen.h"

namespace tramvik {

RenderTexturePtr CRenderInputBase::GetRenderInput() const {
    const SRenderImageConfig config = GetConfig();
    RenderTexturePtr input =
        CRenderTexture::GetTemporary(config.width, config.height, config.depth, config.aaSteps, config.name);
    input->filter = config.filterMode;
    return input;
}

SRenderImageConfig CRenderInput::GetConfig() const {
    // A 1920 by 1080 screen gives 384 by 216. The division rounds down, and a side that reaches 0
    // is raised to 1 by `GetTemporary`.
    return {.aaSteps = 4, .width = Screen::Width() / 5, .height = Screen::Height() / 5, .depth = 16, .name = "Input"};
}

} // namespace tramvik
