/*
 * Fetches the canvases once per update, inactive ones included, then walks the list twice, so a
 * root canvas that also overrides sorting is named under both headings.
 */
#include "engine/menus/CanvasOrderLog.h"

#include "engine/logging/Debug.h"
#include "platform/canvas/Canvas.h"
#include "platform/scene/GameObject.h"

namespace tramvik {

void CCanvasOrderLog::Update() {
    const std::vector<Canvas*> canvases = GameObject::FindAllAnywhere<Canvas>(Inactive::Include);
    CDebug::LogConsole("Canvases with an order of their own:");
    for (const Canvas* canvas : canvases) {
        if (canvas->OverridesSorting()) {
            CDebug::LogConsole(canvas->Object().Name());
        }
    }
    CDebug::LogConsole("Root canvases:");
    for (const Canvas* canvas : canvases) {
        if (canvas->IsRoot()) {
            CDebug::LogConsole(canvas->Object().Name());
        }
    }
}

} // namespace tramvik
