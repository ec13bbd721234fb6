#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/canvas/UiComponent.h"

namespace tramvik {

class CPunchWave;
class GameObject;
class Label;

/// Says that premium also raises the city hall's income, where the remote configuration has it say so.
class CBuyTransportPassMenuCityBonusCard final : public UiComponent, public IMenuPartInit {
public:
    /// It joins the end of each `wave`.
    static CBuyTransportPassMenuCityBonusCard& Build(GameObject& root, CPunchWave& wave);

    void InitMenuPart() override;

private:
    void Punch();

    Ref<Label> bonusText;
    Ref<CPunchWave> punchWave;
};

} // namespace tramvik
