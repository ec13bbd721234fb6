#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

/// Marks a control that pays, destroys or closes something without asking again. Where it comes up under a finger, it
/// takes no tap for a moment, nor fast ones after that: whoever tapped what was there before has not read it yet.
class DeliberateTaps final : public Component {};

} // namespace tramvik
