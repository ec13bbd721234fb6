#pragma once

#include "tutorial/main/TutorialPhaseWorld.h"

namespace tramvik {

/// Sends the player to the city once the contract that opens it has come far enough.
class CTutorialPhaseWorld4 final : public CTutorialPhaseWorld {
public:
    using CTutorialPhaseWorld::CTutorialPhaseWorld;

    void GoToCity() { Guide(LeadToCity()); }

private:
    Routine LeadToCity();
};

} // namespace tramvik
