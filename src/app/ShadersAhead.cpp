#include "app/ShadersAhead.h"

#include "city/landscape/CityLooks.h"
#include "engine/rendering/Graphics.h"
#include "platform/base/Log.h"
#include "platform/canvas/CanvasPass.h"
#include "platform/os/Files.h"
#include "platform/os/Paths.h"
#include "platform/particles/ParticleSystem.h"
#include "platform/render/Camera.h"
#include "platform/render/Display.h"
#include "platform/render/Graphics.h"
#include "platform/render/Light.h"
#include "platform/render/Material.h"
#include "platform/render/Mesh.h"
#include "platform/render/MeshRenderer.h"
#include "platform/render/RenderTexture.h"
#include "platform/render/Screen.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/GameObject.h"

#include <sys/wait.h>
#include <unistd.h>

#include <thread>

namespace tramvik {

namespace {

/// What menus are blurred with, and the first scene.
void DrawScene() {
    const RenderTexturePtr picture = RenderTexture::Create({Screen::Width(), Screen::Height()});
    const RenderTexturePtr blurred = RenderTexture::Create({Screen::Width(), Screen::Height()});
    const MaterialPtr blur = Material::Create("Hidden/KalvexEngine/BlurKawase");
    for (const int pass : {0, 1}) {
        CGraphics::Blit(picture, blurred, *blur, pass, true);
    }
    CGraphics::Blit(picture, blurred, *Material::Create("Hidden/KalvexGames/ComposeAlphaBlended"), 0, false);

    graphics::WarmUp(*Material::Default());
    graphics::WarmUp(*Material::Create("Unlit"));
    graphics::WarmUp(*cityLooks::Overlay());
    graphics::WarmUp(*cityLooks::MakeConstruction());
    ParticleSystem::WarmUp();
    GameObject::Create("Sun").Add<Light>();
    GameObject::Create("Camera").Add<Camera>();
    GameObject& house = GameObject::Create("House");
    house.GetTransform().SetPosition({0, 0, 10});
    house.Add<MeshRenderer>(Mesh::Cube());
    FrameLoop::Step(0);
}

/// In a copy of this process, since the renderer serves only one thread. Returns the copy's id, or none when a file
/// says that one has done it before.
pid_t DrawAside(Int2 screenSize, void (*draw)(), const std::string& doneFile) {
    if (Files::Exists(doneFile)) {
        return -1;
    }
    const pid_t copy = fork();
    if (copy == 0) {
        constexpr unsigned MostSeconds = 30;
        alarm(MostSeconds);
        Log::SetConsoleEnabled(false);
        RunGuarded([&] {
            Display::Open({.mode = DisplayMode::Offscreen, .size = screenSize});
            draw();
            Files::Write(doneFile, "");
        });
        _exit(0);
    }
    return copy;
}

} // namespace

void CompileShadersAhead(Int2 screenSize) {
    for (const pid_t copy : {DrawAside(screenSize, &CanvasPass::WarmUp, Paths::Cache("shaders/canvas")),
                             DrawAside(screenSize, &DrawScene, Paths::Cache("shaders/scene"))}) {
        if (copy > 0) {
            std::thread([copy] { waitpid(copy, nullptr, 0); }).detach();
        }
    }
}

} // namespace tramvik
