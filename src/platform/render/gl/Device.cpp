#include "platform/render/gl/Device.h"

#include "platform/render/RasteriserWatch.h"
#include "platform/render/Shader.h"
#include "platform/render/gl/GeometryObject.h"
#include "platform/render/gl/Program.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <list>

namespace tramvik::gl {
namespace {

constexpr std::size_t KeptScratchSurfaces = 3;

std::size_t trianglesSinceFlush = 0;

void SetCapability(GLenum capability, bool enabled) {
    if (enabled) {
        glEnable(capability);
    } else {
        glDisable(capability);
    }
}

void BindTarget(const Surface& target) {
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target.Framebuffer());
    glViewport(0, 0, target.Size().x, target.Size().y);
}

/// Every mode leaves premultiplied colour and true coverage in the target.
void ApplyBlend(Blend blend) {
    SetCapability(GL_BLEND, blend != Blend::Opaque);
    switch (blend) {
    case Blend::Opaque:
        return;
    case Blend::Alpha:
        return glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE_MINUS_SRC_ALPHA, GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case Blend::Premultiplied:
        return glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    case Blend::Additive:
        return glBlendFuncSeparate(GL_SRC_ALPHA, GL_ONE, GL_ZERO, GL_ONE);
    case Blend::Multiply:
        return glBlendFuncSeparate(GL_DST_COLOR, GL_ZERO, GL_ZERO, GL_ONE);
    }
}

void ApplyCull(Cull cull, bool mirrored) {
    SetCapability(GL_CULL_FACE, cull != Cull::Off);
    glCullFace(cull == Cull::Front ? GL_FRONT : GL_BACK);
    glFrontFace(mirrored ? GL_CCW : GL_CW);
}

void ApplyStencil(const Stencil& stencil) {
    SetCapability(GL_STENCIL_TEST, stencil.mode != Stencil::Mode::Off);
    if (stencil.mode == Stencil::Mode::Off) {
        return;
    }
    const GLenum change = stencil.mode == Stencil::Mode::Push  ? GL_INCR
                          : stencil.mode == Stencil::Mode::Pop ? GL_DECR
                                                               : GL_KEEP;
    glStencilFunc(GL_EQUAL, stencil.level, 0xFF);
    glStencilOp(GL_KEEP, GL_KEEP, change);
}

void ApplyScissor(const std::optional<Rect>& scissor, Int2 targetSize) {
    SetCapability(GL_SCISSOR_TEST, scissor.has_value());
    if (!scissor) {
        return;
    }
    const auto toPixel = [&](Vec2 point) { return Int2(glm::round(glm::clamp(point, Vec2(0), Vec2(targetSize)))); };
    const Int2 from = toPixel(scissor->Min());
    const Int2 size = glm::max(toPixel(scissor->Max()) - from, Int2(0));
    glScissor(from.x, from.y, size.x, size.y);
}

void KeepRasteriserBusy(std::size_t triangles) {
    constexpr std::size_t TrianglesForAFlush = 5000;
    trianglesSinceFlush += triangles;
    if (trianglesSinceFlush >= TrianglesForAFlush) {
        WakeRasteriser();
    }
}

/// Where a draw takes its values from, in order of precedence.
using DrawBlocks = std::array<const PropertyBlock*, 5>;

DrawBlocks BlocksOf(const Material& material, const PropertyBlock* properties, const PropertyBlock* builtIns) {
    return {properties, &material, &PropertyBlock::Globals(), builtIns, &material.GetShader().Defaults()};
}

Program& ChooseProgram(const Material& material, int pass, const DrawBlocks& blocks) {
    KeywordMask keywords = 0;
    for (const PropertyBlock* block : blocks) {
        keywords |= block ? block->Keywords() : 0;
    }
    return material.GetShader().Variant(pass, keywords);
}

void BlitFramebuffer(const Surface& from, GLuint to, Int2 size, GLbitfield buffers) {
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.Framebuffer());
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    RasteriserWatch::Call([&] {
        glBlitFramebuffer(0, 0, from.Size().x, from.Size().y, 0, 0, size.x, size.y, buffers,
                          from.Size() == size ? GL_NEAREST : GL_LINEAR);
    });
}

void BlitArea(const Surface& from, const Surface& to, const Rect& area, GLbitfield buffers) {
    const Int2 min(area.Min());
    const Int2 max(area.Max());
    glDisable(GL_SCISSOR_TEST);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from.Framebuffer());
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to.Framebuffer());
    RasteriserWatch::Call(
        [&] { glBlitFramebuffer(min.x, min.y, max.x, max.y, min.x, min.y, max.x, max.y, buffers, GL_NEAREST); });
}

} // namespace

void Clear(Surface& target, const Color& color, const std::optional<Rect>& area) {
    BindTarget(target);
    ApplyScissor(area, target.Size());
    glColorMask(GL_TRUE, GL_TRUE, GL_TRUE, GL_TRUE);
    glClearColor(color.r * color.a, color.g * color.a, color.b * color.a, color.a);
    RasteriserWatch::Call([] { glClear(GL_COLOR_BUFFER_BIT); });
}

void ClearDepthIfNeeded(Surface& target, const std::optional<Rect>& area) {
    if (!target.depthNeedsClear || !target.HasDepth()) {
        return;
    }
    target.depthNeedsClear = false;
    target.ProvideDepth();
    BindTarget(target);
    ApplyScissor(area, target.Size());
    glDepthMask(GL_TRUE);
    RasteriserWatch::Call([] { glClear(GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT); });
}

void Draw(Surface& target, const DrawCommand& command, int indexCount, const DrawEnvironment& environment) {
    const Material& material = *command.material;
    const ShaderPass& pass = material.GetShader().Pass(command.pass);
    const DrawBlocks blocks = BlocksOf(material, command.properties, environment.builtIns);
    Program& program = ChooseProgram(material, command.pass, blocks);
    if (!program.IsUsable()) {
        return;
    }

    const Blend blend = material.blend.value_or(pass.blend);
    const bool depthTest = command.depthTest.value_or(material.depthTest.value_or(pass.depthTest));
    const Mat4& objectToWorld = command.instances.empty() ? command.objectToWorld : command.instances.front();
    const bool mirrored = (glm::determinant(glm::mat3(objectToWorld)) < 0) != environment.invertCulling;
    if (depthTest || command.stencil.mode != Stencil::Mode::Off) {
        ClearDepthIfNeeded(target);
    }

    BindTarget(target);
    ApplyBlend(blend);
    ApplyCull(material.cull.value_or(pass.cull), mirrored);
    ApplyStencil(command.stencil);
    ApplyScissor(command.scissor, target.Size());
    SetCapability(GL_DEPTH_TEST, depthTest);
    glDepthMask(blend == Blend::Opaque);
    glColorMask(command.writeColor, command.writeColor, command.writeColor, command.writeColor);
    program.Use({blocks, command.textures, environment.shadowMap ? environment.shadowMap->DepthTexture() : 0});

    const auto* firstIndex =
        reinterpret_cast<const void*>(static_cast<std::size_t>(command.firstIndex) * sizeof(GLuint));
    if (command.instances.size() > 1) {
        GeometryObject::Bind(*command.geometry, command.instances);
        const auto copies = static_cast<GLsizei>(command.instances.size());
        RasteriserWatch::Call(
            [&] { glDrawElementsInstanced(GL_TRIANGLES, indexCount, GL_UNSIGNED_INT, firstIndex, copies); });
    } else {
        GeometryObject::Bind(*command.geometry, objectToWorld);
        RasteriserWatch::Call([&] { glDrawElements(GL_TRIANGLES, indexCount, GL_UNSIGNED_INT, firstIndex); });
    }
    KeepRasteriserBusy(static_cast<std::size_t>(indexCount) / 3 * std::max<std::size_t>(command.instances.size(), 1));
}

std::uint64_t DigestOfLook(const DrawCommand& command, const PropertyBlock& builtIns) {
    const DrawBlocks blocks = BlocksOf(*command.material, command.properties, &builtIns);
    const Program& program = ChooseProgram(*command.material, command.pass, blocks);
    return program.DigestOf({.blocks = blocks, .numberedTextures = command.textures});
}

void CopyColor(const Surface& from, const Surface& to, const std::optional<Rect>& area) {
    if (area) {
        BlitArea(from, to, *area, GL_COLOR_BUFFER_BIT);
    } else {
        BlitFramebuffer(from, to.Framebuffer(), to.Size(), GL_COLOR_BUFFER_BIT);
    }
}

void CopyDepth(Surface& from, Surface& to, const Rect& area) {
    ClearDepthIfNeeded(from);
    BlitArea(from, to, area, GL_DEPTH_BUFFER_BIT);
    to.depthNeedsClear = false;
}

void Present(const Surface& screen, Int2 windowSize) {
    BlitFramebuffer(screen, 0, windowSize, GL_COLOR_BUFFER_BIT);
}

Bitmap ReadPixels(const Surface& source) {
    Bitmap pixels(source.Size().x, source.Size().y);
    glBindFramebuffer(GL_READ_FRAMEBUFFER, source.Framebuffer());
    glReadPixels(0, 0, pixels.Width(), pixels.Height(), GL_RGBA, GL_UNSIGNED_BYTE, pixels.Bytes().data());
    return pixels;
}

void WakeRasteriser() {
    trianglesSinceFlush = 0;
    if (IsSoftwareRenderer()) {
        RasteriserWatch::Call([] { glFlush(); });
    }
}

void Finish() {
    RasteriserWatch::Call([] { glFinish(); });
}

Surface& ScratchSurface(Int2 size, int samples) {
    struct Entry {
        Surface surface;
        int samples = 0;
    };
    static std::list<Entry> recent;

    const auto found = std::ranges::find_if(recent, [&](const Entry& entry) {
        return entry.surface.Exists() && entry.surface.Size() == size && entry.samples == samples;
    });
    if (found != recent.end()) {
        recent.splice(recent.begin(), recent, found);
        return found->surface;
    }
    if (recent.size() == KeptScratchSurfaces) {
        recent.pop_back();
    }
    Entry& entry = recent.emplace_front();
    entry.samples = samples;
    entry.surface.CreateMultisampled(size, samples > 1 ? samples : 0);
    return entry.surface;
}

} // namespace tramvik::gl
