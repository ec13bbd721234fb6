#pragma once

#include "support/app/Journey.h"

namespace tramvik {

/// Fills contracts by touch alone, doing whatever the screen invites a player to do.
class ContractPlay {
public:
    explicit ContractPlay(Journey& played) : game(played) {}

    void MakeAMove();
    /// From an open mine.
    void FetchALoad();
    bool TapIfOffered(std::string_view name);

private:
    void ChooseAContract();
    void GetWhatIsMissing();
    /// Sends every vehicle that can go, and lets them arrive.
    void SendTheFleet();

    Journey& game;
};

} // namespace tramvik
