#pragma once

#include "platform/base/Enum.h"

namespace tramvik {

/// The overlay canvases from back to front. The last five belong to the game root, the others to the scenes.
TRAMVIK_ENUM(ECanvasOrder, int, NameTags = 100, Hud = 200, Menus = 300, GlobalMenus = 400, StatusBar = 500, Dialogs = 600,
             Feedback = 700, Tutorial = 800, Cinematic = 900, Tooltip = 1000, Loading = 1100, Waiting = 1200, SystemDialogs = 1300,
             GameInfo = 1400)

} // namespace tramvik
