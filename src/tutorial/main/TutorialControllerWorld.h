#pragma once

#include "tutorial/framework/TutorialControllerBase.h"

#include <memory>

namespace tramvik {

class CFirstTutorialIntro;
class CGameModeControllerWorld;
class CSmartArrowFacadeWorld;
class CTrafficManager;
class CTutorialPhaseWorld1;
class CTutorialPhaseWorld2;
class CTutorialPhaseWorld3;
class CTutorialPhaseWorld4;
class CTutorialTextTooltipsPoolForDispatchersButton;
class CUiCameraEffectNarrowScreen;

/// The first part of the main tutorial: leads a new player over the world map, from the intro to the city's gates.
class CTutorialControllerWorld final : public CTutorialControllerBase {
public:
    CTutorialControllerWorld();
    ~CTutorialControllerWorld() override;

    void Construct(CGameModeControllerWorld& world, CSmartArrowFacadeWorld& arrows, CTrafficManager& traffic,
                   CTutorialTextTooltipsPoolForDispatchersButton& dispatchersButtonTooltips,
                   CFirstTutorialIntro& firstIntro, CUiCameraEffectNarrowScreen& narrowScreen);
    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

    Ref<CGameModeControllerWorld> World;
    Ref<CSmartArrowFacadeWorld> SmartArrowFacade;
    Ref<CTrafficManager> TrafficManager;
    Ref<CTutorialTextTooltipsPoolForDispatchersButton> TooltipsPoolForDispatchers;
    Ref<CFirstTutorialIntro> Intro;
    Ref<CUiCameraEffectNarrowScreen> NarrowScreen;

private:
    void OnLoadingDoneBeforeAnimation();
    void OnLoadingDone();

    std::unique_ptr<CTutorialPhaseWorld1> phaseWorld1;
    std::unique_ptr<CTutorialPhaseWorld2> phaseWorld2;
    std::unique_ptr<CTutorialPhaseWorld3> phaseWorld3;
    std::unique_ptr<CTutorialPhaseWorld4> phaseWorld4;
};

} // namespace tramvik
