/*
 * Declares the two guided lessons behind the city building tutorial, one for the city and one for
 * the world map. Each is entered through BindToStart, which its controller calls; the private
 * routines are the steps, and the city's choose their work by the saved state.
 */
#pragma once

#include "tutorial/features/TutorialControllerCityBuilding.h"
#include "tutorial/framework/TutorialPhaseBase.h"

namespace tramvik {

class CBuildingsMenu;
enum class ETutorialStateCityBuilding : int;

class CCityBuildingTutorialPhase final : public CTutorialPhaseBase<CTutorialControllerCityBuildingCity> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void BindToStart();

private:
    Routine Teach();
    Routine OpenCatalogue();
    Routine LayRoad();
    Routine PlaceHouse();
    ETutorialStateCityBuilding State() const;
    CBuildingsMenu& Catalogue() const;
    /// The row of road that `CRoadBuilderTutorial` asks for.
    bool IsRowLaid() const;
};

class CCityBuildingTutorialPhaseWorld final : public CTutorialPhaseBase<CTutorialControllerCityBuildingWorld> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void BindToStart();

private:
    Routine PointAtCity();
};

} // namespace tramvik
