#pragma once

#include "engine/postprocess/PostProcessBase.h"
#include "platform/base/FunctionRef.h"

namespace tramvik {

/// What the gradings share: one pass into a new image of the input's kind.
class CPostProcessColorGradeBase : public CPostProcessBase {
public:
    void OnAfterRenderCompleted() override;
    void DoDestroy() override { material.reset(); }

protected:
    RenderTexturePtr Grade(const RenderTexturePtr& inputTexture);

    MaterialPtr material;

private:
    RenderTexturePtr tempRenderTexture;
};

/// Replaces each colour by what a table has for it.
class CPostProcessColorGradeLUT final : public CPostProcessColorGradeBase {
public:
    /// Tabulates a grading as a row of squares: red runs across each, green up, and blue from one to the next.
    static TexturePtr PaintLut(FunctionRef<Color(Color)> grading);

    void Init(CPostProcessStack& postProcessStack) override;
    RenderTexturePtr Apply(const RenderTexturePtr& inputTexture) override;

    /// Without one the image is left alone.
    TexturePtr lutTexture;
};

struct CSimpyColorGradeSettings {
    /// For colours (r, g, b, 1): offsets first, then saturation, contrast and brightness.
    Mat4 ToMatrix() const;

    float brightness = 1;
    float saturation = 1;
    float contrast = 1;
    float ROffset = 0;
    float GOffset = 0;
    float BOffset = 0;
};

/// Brightness, saturation, contrast and an offset for each channel.
class CPostProcessColorGradeSimple final : public CPostProcessColorGradeBase {
public:
    std::string_view ComposeKeyword() const override { return "_SIMPLE_COLOR_GRADE"; }

    void Init(CPostProcessStack& postProcessStack) override;
    RenderTexturePtr Apply(const RenderTexturePtr& inputTexture) override;

    CSimpyColorGradeSettings settings;
};

} // namespace tramvik
