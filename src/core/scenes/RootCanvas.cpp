#include "core/scenes/RootCanvas.h"

#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/canvas/Canvas.h"

namespace tramvik {

void CRootCanvasses::Initialize() {
    CBaseGame::Instance().LoadingScreen->AddActionToOneTimeExecuteOnLoadingDone(
        Bind(this, [this] { SetActiveCanvasses(true); }));
}

void CRootCanvasses::AddCanvas(Canvas& canvas) {
    canvasses.Add(canvas);
    if (!canvasesActive) {
        canvas.SetEnabled(false);
    }
}

void CRootCanvasses::RemoveCanvas(Canvas& canvas) {
    // Its scene was put away before the first load ended, and nobody would switch it on again.
    if (canvasses.Remove(canvas) && !canvasesActive) {
        canvas.SetEnabled(true);
    }
}

void CRootCanvasses::SetActiveCanvasses(bool state) {
    canvasesActive = state;
    for (const Ref<Canvas>& canvas : canvasses) {
        canvas->SetEnabled(state);
    }
}

void CRootCanvas::OnEnable() {
    rootCanvasses->AddCanvas(Object().Get<Canvas>());
}

void CRootCanvas::OnDisable() {
    rootCanvasses->RemoveCanvas(Object().Get<Canvas>());
}

} // namespace tramvik
