/*
 * Recolours the whole image in one full-screen pass, either through a lookup table or through a
 * colour matrix. Each `Apply` puts its table or matrix on the shared material and then calls
 * `Grade`, which draws into a pooled texture and keeps hold of it. `Init` has to come first, since
 * it creates the material, and `OnAfterRenderCompleted` has to follow each frame, since `Grade`
 * overwrites the held pointer without releasing it.
 */
#include "engine/postprocess/PostProcessColorGrade.h"

#include "engine/rendering/Graphics.h"
#include "platform/render/Material.h"
#include "platform/render/RenderTexture.h"

#include <glm/ext/matrix_transform.hpp>

namespace tramvik {
namespace {

const PropertyId lutId("_LUT");
const PropertyId colorMatrixId("_ColorMatrix");

Mat4 ColorShift(Vec3 amount) {
    return glm::translate(Mat4(1.f), amount);
}

// Mixes each channel with the colour's luminance. The weights add up to 1, so a grey keeps its
// value at every saturation, and 0 turns all three channels into the luminance.
Mat4 ColorSaturation(float saturation) {
    constexpr Vec3 Luminance{0.3086f, 0.6094f, 0.082f};
    return Mat4(glm::outerProduct(Vec3(1 - saturation), Luminance) + glm::mat3(saturation));
}

} // namespace

void CPostProcessColorGradeBase::OnAfterRenderCompleted() {
    CRenderTexture::ReleaseTemporary(tempRenderTexture);
}

RenderTexturePtr CPostProcessColorGradeBase::Grade(const RenderTexturePtr& inputTexture) {
    tempRenderTexture = RenderTexture::GetTemporary(inputTexture->Descriptor());
    CGraphics::Blit(inputTexture, tempRenderTexture, *material, 0, true);
    return tempRenderTexture;
}

TexturePtr CPostProcessColorGradeLUT::PaintLut(FunctionRef<Color(Color)> grading) {
    constexpr int Steps = 16;
    Bitmap table(Steps * Steps, Steps);
    for (int green = 0; green < Steps; ++green) {
        for (int column = 0; column < Steps * Steps; ++column) {
            // Both divisions of `column` are whole-number ones: column 37 is red 5 in square 2, so
            // it stands for red 5/15 and blue 2/15. Dividing by 15 rather than 16 lets the last
            // step reach exactly 1.
            const Vec3 color = Vec3(column % Steps, green, column / Steps) / float{Steps - 1};
            table.SetPixel(column, green, grading({color.r, color.g, color.b, 1}));
        }
    }
    return Texture::Create(std::move(table));
}

void CPostProcessColorGradeLUT::Init(CPostProcessStack& postProcessStack) {
    CPostProcessBase::Init(postProcessStack);
    if (!material) {
        material = Material::Create("Hidden/KalvexEngine/LUTColorGrading");
    }
}

RenderTexturePtr CPostProcessColorGradeLUT::Apply(const RenderTexturePtr& inputTexture) {
    // An empty result makes the stack pass the current image on unchanged.
    if (!lutTexture) {
        return nullptr;
    }
    material->SetTexture(lutId, lutTexture);
    return Grade(inputTexture);
}

Mat4 CSimpyColorGradeSettings::ToMatrix() const {
    // Scales around mid-grey instead of black: at contrast 2, 0.75 becomes (0.75 - 0.5) * 2 + 0.5
    // = 1, while 0.5 stays put. Brightness is then added, not multiplied, so 1.2 raises each
    // channel by 0.2.
    const Mat4 contrastMatrix = glm::scale(ColorShift(Vec3(0.5f)), Vec3(contrast)) * ColorShift(Vec3(-0.5f));
    return ColorShift(Vec3(brightness - 1)) * contrastMatrix * ColorSaturation(saturation) *
           ColorShift({ROffset, GOffset, BOffset});
}

void CPostProcessColorGradeSimple::Init(CPostProcessStack& postProcessStack) {
    CPostProcessBase::Init(postProcessStack);
    material = Material::Create("Hidden/KalvexGames/ColorCorrectionSimple");
}

RenderTexturePtr CPostProcessColorGradeSimple::Apply(const RenderTexturePtr& inputTexture) {
    // `ToMatrix` holds the offsets in its last column, as GLM does; transposing moves them to the
    // last row.
    material->SetMatrix(colorMatrixId, glm::transpose(settings.ToMatrix()));
    return Grade(inputTexture);
}

} // namespace tramvik
