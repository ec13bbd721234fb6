#include "platform/scene/Application.h"

#include "platform/base/Log.h"
#include "platform/base/ProcessState.h"
#include "platform/base/RepeatedErrors.h"
#include "platform/os/Preferences.h"
#include "platform/scene/GameObject.h"
#include "platform/scene/Scenes.h"

namespace tramvik {

namespace {

struct ApplicationState {
    bool paused = false;
    bool focused = true;
    bool quitRequested = false;
    bool quitting = false;
    int targetFrameRate = 60;
    Signal<bool> onWindowFocus;
    Signal<> onBeforeQuit;
};

ApplicationState application;
const ResetHook resetApplication([] { application = {}; });

} // namespace

void Application::Suspend() {
    SetFocused(false);
    SetPaused(true);
}

void Application::Resume() {
    SetPaused(false);
    SetFocused(true);
}

void Application::SetPaused(bool paused) {
    if (std::exchange(application.paused, paused) != paused) {
        Broadcast([paused](Component& component) { component.OnAppPause(paused); });
    }
}

void Application::SetFocused(bool focused) {
    if (std::exchange(application.focused, focused) != focused) {
        Broadcast([focused](Component& component) { component.OnAppFocus(focused); });
    }
}

void Application::NotifyLowMemory() {
    Broadcast([](Component& component) { component.OnLowMemory(); });
}

bool Application::IsPaused() {
    return application.paused;
}

Signal<bool>& Application::OnWindowFocus() {
    return application.onWindowFocus;
}

void Application::RequestQuit() {
    application.quitRequested = true;
}

bool Application::IsQuitRequested() {
    return application.quitRequested;
}

Signal<>& Application::OnBeforeQuit() {
    return application.onBeforeQuit;
}

void Application::Quit() {
    RunGuarded([] { application.onBeforeQuit.Invoke(); });
    application.quitting = true;
    RepeatedErrors::EndRun();
    Broadcast([](Component& component) { component.OnAppQuit(); });
    Scenes::DestroyAll();
    Preferences::Save();
}

bool Application::IsQuitting() {
    return application.quitting;
}

int Application::TargetFrameRate() {
    return application.targetFrameRate;
}

void Application::SetTargetFrameRate(int rate) {
    application.targetFrameRate = rate;
}

void Application::Broadcast(FunctionRef<void(Component&)> hook) {
    for (Component* component : GameObject::FindAllAnywhere<Component>()) {
        if (component->state.awake && !component->state.destroyed) {
            RunGuarded([&] { hook(*component); });
        }
    }
}

} // namespace tramvik
