#include "boot/installers/ComponentInstaller.h"

#include "core/scenes/GraphicRaycasterActivityHandler.h"
#include "core/scenes/RootCanvas.h"
#include "platform/base/Format.h"
#include "platform/canvas/Canvas.h"
#include "platform/canvas/RectTransform.h"
#include "services/crash/FirebaseCrashlytics.h"

namespace tramvik {

void CInitializationLogger::Initialize() {
    CFirebaseCrashlytics::Log("Installer " + moduleName + " installed");
}

void CComponentInstaller::InstallBindings(Container& container) {
    bindings = container;
    BindAll();
}

GameObject& CComponentInstaller::CanvasAt(int order) {
    Ref<GameObject>& canvas = canvases[order];
    if (!canvas) {
        canvas = Canvas::Create(Format("Canvas{0}", order), &Object(), order).Object();
        canvas->Add<CRootCanvas>();
        canvas->Add<CGraphicRaycasterActivityHandler>();
    }
    return *canvas;
}

GameObject& CComponentInstaller::NewObject(GameObject& parent, std::string name) {
    GameObject& object = parent.CreateChild(std::move(name));
    if (auto* rect = object.Find<RectTransform>()) {
        rect->Stretch();
    }
    return object;
}

} // namespace tramvik
