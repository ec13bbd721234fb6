#include "support/platform/Stage.h"

#include "platform/canvas/Canvas.h"
#include "platform/scene/Application.h"
#include "platform/scene/FrameLoop.h"
#include "platform/scene/Template.h"

namespace tramvik {

void Stage::Stop() {
    Application::Quit();
}

void Stage::RunFrame(float seconds) {
    FrameLoop::Step(seconds);
}

void BareStage::Start() {
    GameObject& canvas = Canvas::Create("Canvas").Object();
    // As a template, so that the whole tree stands before anything in it wakes.
    const AnyTemplate screen("Screen", [this](GameObject& root) {
        RectOf(root).Stretch();
        build(root);
    });
    screen.InstantiateObject(&canvas);
}

} // namespace tramvik
