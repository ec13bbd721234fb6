#pragma once

#include "config/game/Continent.h"

namespace tramvik {

/// Something that follows the switches between continents.
class IContinentHandler {
public:
    virtual ~IContinentHandler() = default;
    virtual void EnableContinent(EContinent continent) = 0;
    virtual void DisableContinent() = 0;
};

} // namespace tramvik
