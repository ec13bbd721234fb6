#pragma once

namespace tramvik {

class GameObject;

/// Every element of the kit, in use: a HUD whose tiles "Contracts", "Controls" and "Dialog" open a window each.
void BuildKitShowcase(GameObject& screen);

} // namespace tramvik
