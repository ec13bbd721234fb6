#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"

#include <memory>

namespace tramvik {

class CLeaguesTutorialPhase;

/// Explains the leagues when the player first opens them.
class CTutorialControllerLeagues final : public CTutorialControllerBase {
public:
    CTutorialControllerLeagues();
    ~CTutorialControllerLeagues() override;

    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

private:
    std::unique_ptr<CLeaguesTutorialPhase> tutorialPhase;
};

class CLeaguesTutorialPhase final : public CTutorialPhaseBase<CTutorialControllerLeagues> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void BindToStart() { Guide(Teach()); }

private:
    Routine Teach();
    Routine ShowLeagues();
    /// From the highest league down to the player's own.
    Routine RunDown();
    /// Not while the season is about to end.
    bool HasTimeLeft() const;
};

} // namespace tramvik
