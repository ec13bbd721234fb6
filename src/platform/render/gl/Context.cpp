#include "platform/render/gl/Context.h"

#include "platform/base/Exception.h"
#include "platform/base/Format.h"

#include <GLES3/gl3.h>
#include <SDL.h>

#include <csignal>
#include <mutex>
#include <string_view>
#include <vector>

// Declared here, since Xlib's header defines macros such as None and Bool.
using XErrorHandler = int (*)(void* display, void* error);
extern "C" XErrorHandler XSetErrorHandler(XErrorHandler handler);

namespace tramvik::gl {
namespace {

constexpr Int2 SmallestWindow{480, 270};

struct ContextState {
    SDL_Window* window = nullptr;
    SDL_GLContext context = nullptr;
    bool inWindow = false;
    bool open = false;
    bool software = false;
    int generation = 0;
};
ContextState contextState;

struct DeadObject {
    Handle::Kind kind;
    GLuint name;
    int generation;
};

struct Graveyard {
    std::mutex mutex;
    std::vector<DeadObject> objects;
};

Graveyard& TheGraveyard() {
    // Never destroyed: static textures are released after other statics have gone.
    static auto* const graveyard = new Graveyard;
    return *graveyard;
}

void DestroyContext() {
    if (contextState.context) {
        SDL_GL_DeleteContext(contextState.context);
    }
    if (contextState.window) {
        SDL_DestroyWindow(contextState.window);
    }
    if (SDL_WasInit(SDL_INIT_VIDEO)) {
        SDL_QuitSubSystem(SDL_INIT_VIDEO);
    }
    contextState = {.generation = contextState.generation + 1};
}

[[noreturn]] void FailToOpen(std::string_view what, std::string reason) {
    DestroyContext();
    throw Exception(Format("{0} ({1}).", what, reason));
}

/// How a driver is asked for on X11.
enum class Binding {
    /// Shares the memory of each frame with the screen's server.
    Glx,
    /// Sends each frame through a socket, which a busy machine can do only half as often.
    Egl,
};

/// By default, a driver that GLX does not find ends the process.
class XErrorsIgnored {
public:
    XErrorsIgnored() = default;
    XErrorsIgnored(const XErrorsIgnored&) = delete;
    XErrorsIgnored& operator=(const XErrorsIgnored&) = delete;
    ~XErrorsIgnored() { XSetErrorHandler(former); }

private:
    XErrorHandler former = XSetErrorHandler([](void*, void*) { return 0; });
};

/// Whoever closes the terminal that the program was started from quits it, as with a request to terminate.
void QuitWithTerminal() {
    struct sigaction hangingUp{};
    sigaction(SIGHUP, nullptr, &hangingUp);
    const bool isIgnored = hangingUp.sa_handler == SIG_IGN; // By `nohup`.
    if (!isIgnored) {
        std::signal(SIGHUP, [](int) { std::raise(SIGTERM); });
    }
}

void StartVideo(bool inWindow, Binding binding) {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, inWindow ? "0" : "1");
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    // Whoever plays touches the mouse often enough.
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    SDL_SetHint(SDL_HINT_VIDEO_X11_FORCE_EGL, binding == Binding::Egl ? "1" : "0");
    SDL_SetHint(SDL_HINT_VIDEO_X11_NET_WM_BYPASS_COMPOSITOR, "0");
    if (inWindow) {
        SDL_ResetHint(SDL_HINT_VIDEODRIVER);
    } else {
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    }

    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0) {
        FailToOpen("There is no display to open a window on", SDL_GetError());
    }
    if (inWindow) {
        QuitWithTerminal();
    }
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    if (inWindow && (driver == "offscreen" || driver == "dummy")) {
        FailToOpen("There is no display to open a window on", "neither X11 nor Wayland answers");
    }
}

/// In the middle of what the desktop's panels leave, and no larger, so that its title bar stays in reach. A window's
/// place is that of its frame, and its size that of what is inside.
SDL_Rect PlaceOnDesktop(Int2 size) {
    constexpr int TitleBarHeight = 40;
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) {
        return {SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, size.x, size.y};
    }
    room.h -= TitleBarHeight;
    const Int2 fitting = glm::max(glm::min(size, Int2(room.w, room.h)), SmallestWindow);
    return {room.x + (room.w - fitting.x) / 2, room.y + (room.h - fitting.y) / 2, fitting.x, fitting.y};
}

void CreateContext(bool inWindow, Int2 size, const std::string& title, Binding binding) {
    const XErrorsIgnored ignored;
    StartVideo(inWindow, binding);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 0);

    // Frames are drawn into a texture, so an off-screen surface can be tiny.
    const SDL_Rect surface = inWindow ? PlaceOnDesktop(size) : SDL_Rect{0, 0, 1, 1};
    const Uint32 windowFlags = SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI | SDL_WINDOW_HIDDEN;
    const Uint32 flags = SDL_WINDOW_OPENGL | (inWindow ? windowFlags : 0);
    contextState.window = SDL_CreateWindow(title.c_str(), surface.x, surface.y, surface.w, surface.h, flags);
    if (contextState.window) {
        contextState.context = SDL_GL_CreateContext(contextState.window);
    }
    if (!contextState.context) {
        FailToOpen("OpenGL ES 3.0 is not available", SDL_GetError());
    }

    contextState.inWindow = inWindow;
    const std::string renderer = RendererName();
    contextState.software = renderer.starts_with("llvmpipe") || renderer.starts_with("softpipe");
    if (inWindow) {
        SDL_SetWindowMinimumSize(contextState.window, SmallestWindow.x, SmallestWindow.y);
        SDL_GL_SetSwapInterval(contextState.software ? 0 : 1);
    }
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    glDisable(GL_DITHER);
    // Frames have the colours that are to be shown, whatever kind of window the driver has chosen.
    if (SDL_GL_ExtensionSupported("GL_EXT_sRGB_write_control")) {
        constexpr GLenum FramebufferSrgb = 0x8DB9;
        glDisable(FramebufferSrgb);
    }
    glDepthFunc(GL_LEQUAL);
}

/// False when it fails, or when a GPU draws, which gains nothing by GLX and may show other colours. Which of the two
/// draws is only known once the window is open.
bool OpenThroughGlx(Int2 size, const std::string& title) {
    try {
        CreateContext(true, size, title, Binding::Glx);
    } catch (const Exception&) {
        return false;
    }
    const bool isOnX11 = std::string_view(SDL_GetCurrentVideoDriver()) == "x11";
    if (isOnX11 && !contextState.software) {
        DestroyContext();
        return false;
    }
    return true;
}

} // namespace

void OpenContext(bool inWindow, Int2 size, const std::string& title) {
    if (!contextState.context || contextState.inWindow || inWindow) {
        DestroyContext();
        if (!inWindow || !OpenThroughGlx(size, title)) {
            CreateContext(inWindow, size, title, Binding::Egl);
        }
        if (inWindow) {
            SDL_ShowWindow(contextState.window);
        }
    }
    contextState.open = true;
}

void CloseContext() {
    if (contextState.inWindow) {
        DestroyContext();
    }
    contextState.open = false;
}

bool HasContext() {
    return contextState.open;
}

bool IsInWindow() {
    return contextState.inWindow;
}

SDL_Window* ContextWindow() {
    return contextState.window;
}

std::string RendererName() {
    const GLubyte* name = contextState.context ? glGetString(GL_RENDERER) : nullptr;
    return name ? reinterpret_cast<const char*>(name) : "";
}

bool IsSoftwareRenderer() {
    return contextState.software;
}

int ContextGeneration() {
    return contextState.generation;
}

Handle::~Handle() {
    Release();
}

void Handle::CollectGarbage() {
    Graveyard& graveyard = TheGraveyard();
    const std::scoped_lock lock(graveyard.mutex);
    for (const DeadObject& dead : graveyard.objects) {
        if (dead.generation != contextState.generation) {
            continue;
        }
        switch (dead.kind) {
        case Kind::Texture:
            glDeleteTextures(1, &dead.name);
            break;
        case Kind::Buffer:
            glDeleteBuffers(1, &dead.name);
            break;
        case Kind::VertexArray:
            glDeleteVertexArrays(1, &dead.name);
            break;
        case Kind::Framebuffer:
            glDeleteFramebuffers(1, &dead.name);
            break;
        case Kind::Renderbuffer:
            glDeleteRenderbuffers(1, &dead.name);
            break;
        }
    }
    graveyard.objects.clear();
}

unsigned Handle::Create() {
    Release();
    switch (kind) {
    case Kind::Texture:
        glGenTextures(1, &name);
        break;
    case Kind::Buffer:
        glGenBuffers(1, &name);
        break;
    case Kind::VertexArray:
        glGenVertexArrays(1, &name);
        break;
    case Kind::Framebuffer:
        glGenFramebuffers(1, &name);
        break;
    case Kind::Renderbuffer:
        glGenRenderbuffers(1, &name);
        break;
    }
    generation = contextState.generation;
    return name;
}

unsigned Handle::Get() const {
    return generation == contextState.generation ? name : 0;
}

void Handle::Release() {
    if (name == 0) {
        return;
    }
    Graveyard& graveyard = TheGraveyard();
    const std::scoped_lock lock(graveyard.mutex);
    graveyard.objects.push_back({kind, name, generation});
    name = 0;
}

} // namespace tramvik::gl
