#pragma once

#include "tutorial/framework/TutorialPhaseBase.h"

#include <memory>

namespace tramvik {

class CTransportPassTutorialPhase;

/// Introduces the transport pass, on whichever map the player reaches its level. Each map has one.
class CTutorialControllerTransportPass final : public CTutorialControllerBase {
public:
    explicit CTutorialControllerTransportPass(EGameMode servedMode);
    ~CTutorialControllerTransportPass() override;

    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

private:
    EGameMode gameMode;
    std::unique_ptr<CTransportPassTutorialPhase> tutorialPhase;
};

class CTransportPassTutorialPhase final : public CTutorialPhaseBase<CTutorialControllerTransportPass> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void BindToStart();

private:
    Routine Teach();
    Routine PointAtPass();
    Routine OpenPass();
    Routine ShowRewards();
    bool IsDone() const;
};

} // namespace tramvik
