#pragma once

#include "tutorial/features/TutorialControllerCityBuilding.h"
#include "tutorial/framework/TutorialPhaseBase.h"

namespace tramvik {

class CCityBuildingTutorialPhase final : public CTutorialPhaseBase<CTutorialControllerCityBuildingCity> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void BindToStart();

private:
    Routine Teach();
    Routine GoBuildRoad();
    Routine GoBuildHouse();
};

class CCityBuildingTutorialPhaseWorld final : public CTutorialPhaseBase<CTutorialControllerCityBuildingWorld> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void BindToStart();

private:
    Routine PointAtCity();
};

} // namespace tramvik
