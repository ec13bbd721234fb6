#pragma once

#include "platform/base/Color.h"
#include "platform/base/Rect.h"
#include "platform/base/Vector.h"
#include "platform/render/RenderFwd.h"

#include <cstdint>
#include <optional>
#include <span>

namespace tramvik {

struct ScreenSheet;

/// Nested masks, by counting: a draw touches only pixels whose stencil value equals `level`.
struct Stencil {
    enum class Mode : std::uint8_t {
        Off,
        Test,
        /// Adds one to the pixels that it touches.
        Push,
        /// Takes one off the pixels that it touches.
        Pop,
    };

    Mode mode = Mode::Off;
    std::uint8_t level = 0;
};

/// One draw call. Everything it points to need only live until `graphics::Draw` returns.
struct DrawCommand {
    const GeometryBuffer* geometry = nullptr;
    const Material* material = nullptr;
    int pass = 0;
    int firstIndex = 0;
    /// Negative for all that follow `firstIndex`.
    int indexCount = -1;
    Mat4 objectToWorld{1.f};
    /// When given, one copy is drawn for each of these instead of one at `objectToWorld`.
    std::span<const Mat4> instances{};
    const PropertyBlock* properties = nullptr;
    /// For the shader's samplers "_Texture0" to "_Texture7"; a missing one is white.
    std::span<const Texture* const> textures{};
    /// In pixels of the target.
    std::optional<Rect> scissor{};
    Stencil stencil{};
    std::optional<bool> depthTest{};
    bool writeColor = true;
};

/// What has been submitted since the frame began. It is counted even while nothing is really drawn.
struct RenderStats {
    int drawCalls = 0;
    int triangles = 0;
    /// Renderers that were in view; none while nothing is drawn.
    int visibleRenderers = 0;
};

/// Immediate drawing, for render passes and post-processing. Every call is harmless when there is no display.
namespace graphics {

/// False while frames are only simulated; work that just feeds the picture can be skipped then.
bool IsDrawing();
/// Changes when the display is opened anew, which blanks every render texture.
int Generation();

/// Makes a texture, or the screen when it is empty, the target of the draws that follow.
void SetTarget(const RenderTexturePtr& target);
Int2 TargetSize();
/// Clears the target's colour when one is given, and its depth and stencil when asked.
void Clear(std::optional<Color> color, bool depthAndStencil = true);

/// The shaders' "_ViewProjection" for the draws that follow.
void SetViewProjection(const Mat4& worldToClip);
/// A view-projection under which positions are pixels of the target.
Mat4 PixelProjection();

void Draw(const DrawCommand& command);
void DrawMesh(const Mesh& mesh, const Material& material, int pass = 0, const Mat4& objectToWorld = Mat4(1.f));

/// Draws `source`, as "_MainTex", over the whole of `target` (the screen when empty) through a material's pass.
void Blit(const TexturePtr& source, const RenderTexturePtr& target, const Material& material, int pass = 0);
/// Copies `source` over the whole of `target`, stretching it.
void Blit(const TexturePtr& source, const RenderTexturePtr& target);

/// Stretches a picture that hardly ever changes over the screen, in place of a scene at rest.
void CoverScreen(const TexturePtr& still);
/// Draws a picture over the screen: over a scene that is at rest, only where one of the two has changed.
void LayOverScreen(ScreenSheet sheet);
/// Whether the target is the screen over a scene at rest. To draw anything else on it has all of it put together.
bool IsScreenAtRest();

/// Whether a camera that is sparing shows its last picture once more, so that what lies over it can wait as well.
bool IsFrameSpared();

/// Compiles a material ahead of its first use, which would else stall a frame. That happens with the next scene that a
/// camera draws, since the variant depends on its light, fog and target.
void WarmUp(const Material& material);

const RenderStats& Stats();

} // namespace graphics

} // namespace tramvik
