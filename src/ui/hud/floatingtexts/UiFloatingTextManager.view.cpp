/*
 * Builds the manager with its one pool, for packages, and the package text itself. The pool starts
 * with a template and an empty queue, so the first text is made at the first spawn; another type
 * needs its own entry here.
 */
#include "ui/hud/floatingtexts/UiFloatingTextManager.h"

#include "art/kit/Kit.h"
#include "art/theme/Theme.h"
#include "platform/canvas/CanvasGroup.h"

namespace tramvik {

CUiFloatingTextManager& CUiFloatingTextManager::Build(GameObject& root) {
    auto& manager = root.Add<CUiFloatingTextManager>();
    manager.pools[EFloatingTextType::Package] = {
        Template<CUiFloatingTextPackage>("FloatingText", &CUiFloatingTextPackage::Build)};
    return manager;
}

CUiFloatingTextPackage& CUiFloatingTextPackage::Build(GameObject& root) {
    auto& text = root.Add<CUiFloatingTextPackage>();
    text.textComponent = kit::Node(root).Hug().Label("Text", theme::OnScene(theme::Title));
    text.canvasGroup = root.Add<CanvasGroup>();
    return text;
}

} // namespace tramvik
