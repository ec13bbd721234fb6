#pragma once

#include "platform/scene/Component.h"

namespace tramvik {

class Container;

/// Fills its scene's container once the scene is built, before anything in it wakes.
class Installer : public Component {
public:
    virtual void InstallBindings(Container& container) = 0;
};

} // namespace tramvik
