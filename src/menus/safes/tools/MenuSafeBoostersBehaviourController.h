#pragma once

#include "platform/base/Ref.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/Int2.h"

#include <span>
#include <vector>

namespace tramvik {

class CMenuLiveEventMiniGameSafes;
class RectTransform;
struct SSafeDiscovery;

/// What a tap on a box does, with the tool that is selected.
class CMenuSafeBoostersBehaviourController {
public:
    explicit CMenuSafeBoostersBehaviourController(CMenuLiveEventMiniGameSafes& tab);

    /// A booster serves for one tap; then it is the hammer's turn again.
    void Process(SInt2 gridPosition, RectTransform& box);

private:
    void UseHammer(SInt2 target);
    /// A cross of five boxes.
    void UseBomb(SInt2 target, const RectTransform& box);
    /// The box's whole column.
    void UseDrill(SInt2 target, const RectTransform& box);
    /// The box, and others at random.
    void UseLightning(SInt2 target);
    /// Breaks the boxes that still stand, and tells the safes manager.
    std::vector<SSafeDiscovery> Break(ECurrency booster, std::span<const SInt2> footprint);

    Ref<CMenuLiveEventMiniGameSafes> parent;
};

} // namespace tramvik
