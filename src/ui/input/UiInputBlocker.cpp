#include "ui/input/UiInputBlocker.h"

#include "core/root/BaseGame.h"
#include "core/screens/UiLoadingScreen.h"
#include "platform/canvas/Graphic.h"
#include "ui/menubase/ScreenLayer.h"

namespace tramvik {

CUiInputBlocker& CUiInputBlocker::Build(GameObject& root) {
    MakeScreenLayer(root, canvasOrder::InputBlocker);
    root.Add<Graphic>();
    root.SetActive(false);
    return root.Add<CUiInputBlocker>();
}

void CUiInputBlocker::Init() {
    CUiLoadingScreen& loadingScreen = *CBaseGame::Instance().LoadingScreen;
    loadingScreen.OnLoadingStart += Bind(this, [this] { AddLock(loadingScreenLock); });
    loadingScreen.OnLoadingDone += Bind(this, [this] { RemoveLock(loadingScreenLock); });
}

void CUiInputBlocker::AddLock(const CInputLock& locker) {
    lockers.Add(locker);
    Refresh();
}

void CUiInputBlocker::RemoveLock(const CInputLock& locker) {
    lockers.Remove(locker);
    Refresh();
}

void CUiInputBlocker::Refresh() {
    Object().SetActive(InputIsLocked());
}

} // namespace tramvik
