#pragma once

#include "engine/menus/MenuPart.h"
#include "platform/scene/Component.h"

namespace tramvik {

/// Gives the labels under its object the font of the player's language. Every menu has one.
class CFontMaterialSwapper final : public Component, public IMenuPartInit, public IMenuPartOpenEnd {
public:
    void InitMenuPart() override;
    void OnMenuOpenEnd() override { SetFont(); }

private:
    void SetFont();

    bool hasSwapped = false;
};

} // namespace tramvik
