/*
 * Keeps the state that `graphics` and `frame` share, and directs draws, clears and copies to a
 * surface override, a texture or the screen. graphics::Draw checks and counts each command, adds
 * it to the frame's digest if no scene is in view, and passes it on unless the mode holds it back.
 * CurrentSurface hands out the surface and first settles waiting sheets and stale screen contents.
 * A frame lies between frame::Begin and frame::End, which compares the digest with that of the
 * previous frame.
 */
#include "platform/render/Graphics.h"

#include "platform/base/Digest.h"
#include "platform/base/Exception.h"
#include "platform/base/ProcessState.h"
#include "platform/render/Frame.h"
#include "platform/render/Mesh.h"
#include "platform/render/RenderSettings.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Screen.h"
#include "platform/render/ScreenSheets.h"
#include "platform/render/Shader.h"
#include "platform/render/gl/Device.h"
#include "platform/render/gl/TextureObject.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/ext/matrix_transform.hpp>

namespace tramvik {
namespace {

struct GraphicsState {
    RenderTexturePtr screen;
    /// Empty for the screen.
    RenderTexturePtr target;
    // Takes precedence over `target` while set; SetTarget drops it.
    gl::Surface* surfaceOverride = nullptr;
    const gl::Surface* shadowMap = nullptr;
    /// Empty for the whole target.
    std::optional<Rect> drawnArea;
    PropertyBlock builtIns;
    PropertyBlock blitSource;
    std::vector<Material> warmUps;
    RenderStats stats;
    FrameGovernor::Limits limits;
    frame::Mode mode = frame::Mode::Draw;
    /// Of all that the frame has drawn.
    Digest drawn;
    std::uint64_t lastDrawn = 0;
    bool isStill = false;
    /// True until something covers what the last frame left on the screen.
    bool screenIsStale = false;
    bool isScreenChanged = false;
    bool isSpared = false;
    ScreenSheets sheets;
    // Lets CurrentSurface recognise draws that come from the sheets themselves.
    bool isDrawingSheets = false;
    // Set by NoteChanges and used up by the next plain blit to the screen, whether or not it
    // matches.
    ScreenSheet lastNoted;
};
GraphicsState graphicsState;

// Every field not named here returns to its default, so a new field is reset as well unless it is
// added beside `screen`.
const ResetHook resetGraphics([] { graphicsState = {.screen = graphicsState.screen}; });

// How much of the old colour a caller will replace. On a stale screen, Partial leads to a black
// clear first, while Whole makes that needless.
enum class Coverage {
    /// The colours stay as they are.
    None,
    Partial,
    Whole,
};

/// Puts on the screen what was to wait until the frame is complete.
void DrawSheets() {
    if (graphicsState.sheets.IsEmpty()) {
        return;
    }
    // Sheets go on the screen, yet this may run while a texture is being drawn to, so the target
    // is set aside and put back.
    const RenderTexturePtr target = std::exchange(graphicsState.target, nullptr);
    graphicsState.isDrawingSheets = true;
    graphicsState.sheets.Draw(Screen::Size());
    graphicsState.isDrawingSheets = false;
    graphicsState.target = target;
}

gl::Surface& CurrentSurface(Coverage coverage) {
    if (graphicsState.surfaceOverride) {
        return *graphicsState.surfaceOverride;
    }
    const RenderTexture& target = graphicsState.target ? *graphicsState.target : *frame::ScreenTexture();
    // Colours stay untouched here, so the sheets can go on waiting and the screen does not count
    // as changed.
    if (coverage == Coverage::None) {
        return gl::TextureObject::SurfaceOf(target);
    }
    if (graphicsState.target) {
        // A waiting sheet that shows this texture must be drawn before the texture changes, or it
        // would show the new contents.
        if (graphicsState.sheets.Contain(target)) {
            DrawSheets();
        }
        return gl::TextureObject::SurfaceToChange(target);
    }

    graphicsState.isScreenChanged = true;
    gl::Surface& screen = gl::TextureObject::SurfaceToChange(target);
    // Without this return, a sheet's own draw would start drawing the sheets all over again.
    if (graphicsState.isDrawingSheets) {
        return screen;
    }
    DrawSheets();
    graphicsState.sheets.Forget();
    // The exchange stands first so that the flag drops for Whole too; otherwise a later partial
    // draw would wipe what had just covered the screen.
    if (std::exchange(graphicsState.screenIsStale, false) && coverage == Coverage::Partial) {
        gl::Clear(screen, Color::Black);
    }
    return screen;
}

/// True while draws on the screen are only compared.
bool IsScreenWithheld() {
    return graphicsState.mode == frame::Mode::Compare && !graphicsState.surfaceOverride && !graphicsState.target;
}

// Frames count as alike when these values arrive equal and in the same order. The count is passed
// separately because the command's own may be negative, meaning the rest of the geometry.
void NoteDraw(const DrawCommand& command, int indexCount) {
    Digest& drawn = graphicsState.drawn;
    drawn.Add(graphicsState.target.get());
    drawn.Add(graphics::TargetSize());
    drawn.Add(gl::DigestOfLook(command, graphicsState.builtIns));
    drawn.Add(command.geometry->Revision());
    drawn.Add(command.firstIndex);
    drawn.Add(indexCount);
    drawn.Add(command.objectToWorld);
    drawn.Add(command.scissor.value_or(Rect()));
}

/// One triangle that covers the target, in clip space.
const Mesh& CoveringTriangle() {
    // The long sides reach 3 so that the whole square from -1 to 1 lies inside. Halfway along them
    // the position is 1 and the uv is 1, so the picture fits the target exactly.
    static const Vertex corners[] = {
        {.position = {-1, -1, 0}, .uv = {0, 0}},
        {.position = {-1, 3, 0}, .uv = {0, 2}},
        {.position = {3, -1, 0}, .uv = {2, 0}},
    };
    static constexpr std::uint32_t Indices[] = {0, 1, 2};
    static const MeshPtr triangle = Mesh::Create(corners, Indices);
    return *triangle;
}

} // namespace

bool graphics::IsDrawing() {
    return gl::HasContext() && graphicsState.mode != frame::Mode::Simulate;
}

int graphics::Generation() {
    return gl::ContextGeneration();
}

void graphics::SetTarget(const RenderTexturePtr& target) {
    graphicsState.target = target;
    graphicsState.surfaceOverride = nullptr;
}

Int2 graphics::TargetSize() {
    if (graphicsState.surfaceOverride) {
        return graphicsState.surfaceOverride->Size();
    }
    return graphicsState.target ? graphicsState.target->Size() : Screen::Size();
}

void graphics::Clear(std::optional<Color> color, bool depthAndStencil) {
    if (!IsDrawing() || IsScreenWithheld()) {
        return;
    }
    // Without a colour only depth and stencil are cleared, which must not disturb the screen's
    // bookkeeping.
    gl::Surface& surface = CurrentSurface(color ? Coverage::Whole : Coverage::None);
    if (color) {
        gl::Clear(surface, *color, graphicsState.drawnArea);
    }
    if (depthAndStencil) {
        surface.depthNeedsClear = true;
        // The flag records no area, and the limit may have changed by the time the clear is
        // carried out, so a limited clear happens at once.
        if (graphicsState.drawnArea) {
            gl::ClearDepthIfNeeded(surface, graphicsState.drawnArea);
        }
    }
}

void graphics::SetViewProjection(const Mat4& worldToClip) {
    static const PropertyId id("_ViewProjection");
    graphicsState.builtIns.SetMatrix(id, worldToClip);
}

Mat4 graphics::PixelProjection() {
    // Deep enough for a canvas whose parts turn in three dimensions.
    constexpr float Depth = 10000;
    const Vec2 size(TargetSize());
    // Pixel 0 maps to -1 and the target's full size to 1, so on a width of 800, x = 400 lands on
    // 0. Call this after the target is set.
    return glm::orthoLH_NO(0.f, size.x, 0.f, size.y, -Depth, Depth);
}

void graphics::Draw(const DrawCommand& command) {
    if (!command.geometry || !command.material) {
        throw Exception("A draw needs geometry and a material");
    }
    const int available = command.geometry->IndexCount() - command.firstIndex;
    // With 36 indices and a first index of 30, a negative count becomes 6, while a count of 12
    // throws.
    const int indexCount = command.indexCount < 0 ? available : command.indexCount;
    if (command.firstIndex < 0 || indexCount < 0 || indexCount > available) {
        throw Exception("A draw reaches past the end of its geometry");
    }
    // DrawList relies on empty draws being accepted. They return before the counters, so they do
    // not make a frame look as if it had drawn something.
    if (indexCount == 0) {
        return;
    }

    ++graphicsState.stats.drawCalls;
    // Instances multiply the triangles: 36 indices with 5 instances count as 60, and no instances
    // count as one.
    graphicsState.stats.triangles += indexCount / 3 * std::max(1, static_cast<int>(command.instances.size()));
    if (!IsDrawing()) {
        return;
    }
    // Scenes hardly ever stay the same, and have many draws.
    if (graphicsState.stats.visibleRenderers == 0) {
        NoteDraw(command, indexCount);
    }
    // This comes after NoteDraw, because a comparing frame needs the digest even though the pixels
    // are withheld.
    if (IsScreenWithheld()) {
        return;
    }
    DrawCommand limited = command;
    if (!limited.scissor) {
        limited.scissor = graphicsState.drawnArea;
    }
    gl::Draw(CurrentSurface(Coverage::Partial), limited, indexCount,
             {&graphicsState.builtIns, graphicsState.shadowMap, RenderSettings::Current().invertCulling});
}

void graphics::DrawMesh(const Mesh& mesh, const Material& material, int pass, const Mat4& objectToWorld) {
    Draw({.geometry = &mesh.Geometry(), .material = &material, .pass = pass, .objectToWorld = objectToWorld});
}

// A null target means the screen, and the target stays set after the call.
void graphics::Blit(const TexturePtr& source, const RenderTexturePtr& target, const Material& material, int pass) {
    if (source && source == target) {
        throw Exception("A texture cannot be blitted onto itself");
    }
    SetTarget(target);
    graphicsState.blitSource.SetTexture(PropertyId::MainTexture(), source);
    // The command only points to `blitSource`, so the block must stay filled until Draw returns.
    Draw({.geometry = &CoveringTriangle().Geometry(),
          .material = &material,
          .pass = pass,
          .properties = &graphicsState.blitSource,
          .depthTest = false});
    graphicsState.blitSource.Clear();
}

void graphics::Blit(const TexturePtr& source, const RenderTexturePtr& target) {
    static const Material copy(Shader::Find("Copy"));
    const bool isSameSize = source && source->Size() == (target ? target->Size() : Screen::Size());
    if (target) {
        return Blit(source, target, copy, isSameSize ? 1 : 0);
    }
    // The picture covers the whole screen, so nothing of the last frame needs clearing.
    graphicsState.screenIsStale = false;
    ScreenSheet noted = std::exchange(graphicsState.lastNoted, {});
    // The note holds only if the texture has not changed since NoteChanges described it; otherwise
    // the blit is drawn straight away.
    if (isSameSize && noted.picture == source.get() && noted.revision == source->Revision()) {
        DrawSheets();
        // The overload that takes a material is called here, so drawing the sheet does not lead
        // back into this branch and queue another.
        noted.draw = [source] { Blit(source, nullptr, copy, 1); };
        graphicsState.sheets.Add(std::move(noted));
    } else {
        Blit(source, nullptr, copy, isSameSize ? 1 : 0);
    }
}

void graphics::CoverScreen(const TexturePtr& still) {
    DrawSheets();
    graphicsState.screenIsStale = false;
    // Equal revisions and no list of changes say that the picture is the same as before. `still`
    // must not be null.
    graphicsState.sheets.Add(
        {.picture = still.get(), .revision = still->Revision(), .formerRevision = still->Revision(), .draw = [still] {
             Blit(still, nullptr);
         }});
}

void graphics::LayOverScreen(ScreenSheet sheet) {
    // With nothing waiting, the sheet can be drawn now. Otherwise it has to queue, or the sheets
    // drawn later would cover it.
    if (graphicsState.sheets.IsEmpty()) {
        SetTarget(nullptr);
        sheet.draw();
    } else {
        graphicsState.sheets.Add(std::move(sheet));
    }
}

bool graphics::IsScreenAtRest() {
    return !graphicsState.target && !graphicsState.sheets.IsEmpty();
}

bool graphics::IsFrameSpared() {
    return graphicsState.isSpared;
}

void graphics::WarmUp(const Material& material) {
    if (gl::HasContext()) {
        // Stores a copy of the material until DrawWarmUps runs; without a context the request is
        // dropped.
        graphicsState.warmUps.push_back(material);
    }
}

const RenderStats& graphics::Stats() {
    return graphicsState.stats;
}

void frame::Begin(Mode mode, FrameGovernor::Limits limits) {
    graphicsState.limits = limits;
    graphicsState.mode = mode;
    graphicsState.drawn = {};
    graphicsState.stats = {};
    // IsDrawing reads the mode, so the mode has to be set before this. A simulated frame never
    // marks the screen stale, as it cannot repaint it.
    graphicsState.screenIsStale = graphics::IsDrawing();
    graphicsState.isScreenChanged = false;
    graphicsState.isSpared = false;
    gl::Handle::CollectGarbage();
}

frame::Outcome frame::End() {
    DrawSheets();
    graphics::SetTarget(nullptr);
    // Nothing has covered the screen, so it is blackened rather than left showing the last frame.
    if (graphicsState.screenIsStale) {
        graphics::Clear(Color::Black);
    }
    const std::uint64_t lastDrawn = std::exchange(graphicsState.lastDrawn, graphicsState.drawn.Value());
    // Draws made with a scene in view are missing from the digest, and two frames without draws
    // have equal digests, so neither kind may count as still.
    graphicsState.isStill = graphicsState.lastDrawn == lastDrawn && graphicsState.stats.visibleRenderers == 0 &&
                            graphicsState.stats.drawCalls > 0;
    graphicsState.limits = {};
    // Resetting the mode lets draws outside a frame through. BeginScene may have changed it, so
    // the result follows the mode that was in force at the end.
    const Mode mode = std::exchange(graphicsState.mode, Mode::Draw);
    if (mode != Mode::Draw) {
        graphicsState.sheets.Forget();
    }
    if (mode != Mode::Compare) {
        return graphicsState.isScreenChanged ? Outcome::Drawn : Outcome::Repeated;
    }
    return graphicsState.isStill ? Outcome::Repeated : Outcome::Withheld;
}

void frame::BeginScene(int visibleRenderers) {
    graphicsState.stats.visibleRenderers += visibleRenderers;
    // Switching to Draw is possible only before the first counted draw, since withheld draws
    // cannot be made up for. If a draw came earlier, the frame stays in Compare and ends as
    // Withheld.
    if (visibleRenderers > 0 && graphicsState.mode == Mode::Compare && graphicsState.stats.drawCalls == 0) {
        graphicsState.mode = Mode::Draw;
    }
}

void frame::Spare(const RenderTexture& picture) {
    graphicsState.isSpared = true;
    // Counting one renderer makes a comparing frame switch to drawing where it still can, and
    // keeps End from calling the frame still.
    BeginScene(1);
    NoteChanges(picture, picture.Revision(), {});
}

bool frame::IsStill() {
    return graphicsState.isStill;
}

FrameGovernor::Limits frame::Limits() {
    return graphicsState.limits;
}

const RenderTexturePtr& frame::ScreenTexture() {
    constexpr int MostSamples = 4;
    // A change of screen size replaces the texture, so do not hold on to its surface across a
    // resize.
    if (!graphicsState.screen || graphicsState.screen->Size() != Screen::Size()) {
        graphicsState.screen = RenderTexture::Create({Screen::Width(), Screen::Height(), 24, MostSamples});
    }
    return graphicsState.screen;
}

PropertyBlock& frame::BuiltIns() {
    return graphicsState.builtIns;
}

void frame::SetSurface(gl::Surface& surface) {
    graphicsState.surfaceOverride = &surface;
}

void frame::LimitTo(const std::optional<Rect>& area) {
    graphicsState.drawnArea = area;
}

void frame::CopyToTarget(const gl::Surface& surface) {
    gl::CopyColor(surface, CurrentSurface(Coverage::Whole), graphicsState.drawnArea);
}

void frame::NoteChanges(const RenderTexture& texture, std::uint64_t formerRevision, std::span<const Rect> areas) {
    graphicsState.lastNoted = {.picture = &texture,
                               .revision = texture.Revision(),
                               .formerRevision = formerRevision,
                               .changes = {areas.begin(), areas.end()}};
}

std::uint64_t frame::DigestOfLook(const Material& material, const PropertyBlock* properties) {
    return gl::DigestOfLook({.material = &material, .properties = properties}, graphicsState.builtIns);
}

void frame::StartClearing() {
    // Clear only marks depth as due, so the work begins here. Without a surface set by SetSurface,
    // nothing happens.
    if (graphicsState.surfaceOverride) {
        gl::ClearDepthIfNeeded(*graphicsState.surfaceOverride);
        gl::WakeRasteriser();
    }
}

void frame::DrawWarmUps() {
    // Drivers finish compiling at the first draw, so there has to be one, and another with instances.
    const Mat4 nowhere = glm::scale(Mat4(1.f), Vec3(0));
    const Mat4 twice[] = {nowhere, nowhere};
    // Taking the list out of the state makes each request count once. The zero scale shrinks every
    // triangle to a point, so no pixel is touched.
    for (const Material& material : std::exchange(graphicsState.warmUps, {})) {
        graphics::DrawMesh(*Mesh::Quad(), material, 0, nowhere);
        graphics::Draw({.geometry = &Mesh::Quad()->Geometry(), .material = &material, .instances = twice});
    }
}

void frame::SetShadowMap(const gl::Surface* shadowMap) {
    graphicsState.shadowMap = shadowMap;
    // The keyword follows the pointer, so shaders are not told of shadows when there is no map.
    graphicsState.builtIns.SetKeyword("_SHADOWS", shadowMap != nullptr);
}

void frame::SmoothShadows(bool smooth) {
    if (graphicsState.shadowMap) {
        graphicsState.shadowMap->SmoothShadows(smooth || !gl::IsSoftwareRenderer());
    }
}

} // namespace tramvik
