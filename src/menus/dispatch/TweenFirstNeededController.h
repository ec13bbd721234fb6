#pragma once

#include "platform/base/Ref.h"

namespace tramvik {

/// A part of a menu that may ask for the player's attention.
class ITweenFirstNeeded {
public:
    virtual ~ITweenFirstNeeded() = default;

    virtual bool RequestTween() const = 0;
    virtual void SetTween(bool state) = 0;
};

/// Lets only the first member that asks for it play its attention animation.
class CTweenFirstNeededController {
public:
    void OnMenuSetLate() const;

    std::vector<Ref<ITweenFirstNeeded>> behaviorTweens;
};

} // namespace tramvik
