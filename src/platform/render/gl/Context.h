#pragma once

#include "platform/base/Vector.h"

#include <cstdint>
#include <string>

struct SDL_Window;

/// The only code that speaks to OpenGL. Nothing outside platform/render includes this folder.
namespace tramvik::gl {

/// Makes a context current, in a window or off-screen; throws when there is none to be had. An off-screen context
/// outlives `CloseContext` and is used again, which saves compiling the shaders anew.
void OpenContext(bool inWindow, Int2 size, const std::string& title);
void CloseContext();
bool HasContext();
bool IsInWindow();
SDL_Window* ContextWindow();
std::string RendererName();
bool IsSoftwareRenderer();

/// Counts the contexts created so far.
int ContextGeneration();

/// Owns the name of a GL object. It reads as 0 once its context is gone, and may be destroyed on any thread.
class Handle {
public:
    enum class Kind : std::uint8_t { Texture, Buffer, VertexArray, Framebuffer, Renderbuffer };

    explicit Handle(Kind objectKind) : kind(objectKind) {}
    Handle(const Handle&) = delete;
    Handle& operator=(const Handle&) = delete;
    ~Handle();

    /// Deletes the objects whose handles have been destroyed.
    static void CollectGarbage();

    unsigned Create();
    unsigned Get() const;

private:
    void Release();

    Kind kind;
    unsigned name = 0;
    int generation = 0;
};

} // namespace tramvik::gl
