#pragma once

#include "platform/scene/Component.h"

#include <string>

namespace tramvik {

/// What an object is while light is baked; at other times it is the opposite.
enum class ELightmappState { None = 0, Enable = 1, Disable = 2 };

/// Switches its object on or off for the baking of light.
class CLightmappDisable final : public Component {
public:
    void SetState(bool baking);

    std::string Notes = "Enable - shown while light is baked. Disable - hidden while light is baked.";
    ELightmappState StateForLightmapping = ELightmappState::None;
};

} // namespace tramvik
