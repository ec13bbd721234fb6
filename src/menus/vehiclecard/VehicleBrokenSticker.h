#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CTweener;

/// The pulsing sign on the picture of a broken vehicle. It starts hidden; pin it with `At`.
class CVehicleBrokenSticker final : public UiComponent, public IMenuPartCloseStart {
public:
    static CVehicleBrokenSticker& Build(GameObject& root, float size = 88);

    void SetActive(bool isBroken);
    void AnimateOnRepairComplete();
    void OnMenuCloseStart() override { SetActive(false); }

private:
    Ref<CTweener> pulseTweener;
    Tween onRepairCompleteSequence;
};

} // namespace tramvik
