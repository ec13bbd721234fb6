#pragma once

#include "tutorial/framework/TutorialControllerBase.h"

#include <memory>

namespace tramvik {

class CBuildingBuilder;
class CCityBuildingTutorialPhase;
class CCityBuildingTutorialPhaseWorld;
class CMenuManagerWorld;
class CRoadBuilder;

/// Starts the lesson in building, from its level on, on the map that it serves.
class CTutorialControllerCityBuildingBase : public CTutorialControllerBase {
public:
    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

protected:
    CTutorialControllerCityBuildingBase(EGameMode servedMode, std::string lockName)
        : CTutorialControllerBase(std::move(lockName)), gameMode(servedMode) {}

    /// Called again whenever the lesson may go on.
    virtual void Bind() = 0;

private:
    EGameMode gameMode;
};

/// Teaches to lay a road and to place a house.
class CTutorialControllerCityBuildingCity final : public CTutorialControllerCityBuildingBase {
public:
    CTutorialControllerCityBuildingCity();
    ~CTutorialControllerCityBuildingCity() override;

    void Construct(CRoadBuilder& roads, CBuildingBuilder& buildings, CMovement& cameraMovement);

    Ref<CRoadBuilder> RoadBuilder;
    Ref<CBuildingBuilder> BuildingBuilder;

private:
    void Bind() override;

    std::unique_ptr<CCityBuildingTutorialPhase> tutorialPhase;
};

/// Shows the way to the city when the lesson is due.
class CTutorialControllerCityBuildingWorld final : public CTutorialControllerCityBuildingBase {
public:
    CTutorialControllerCityBuildingWorld();
    ~CTutorialControllerCityBuildingWorld() override;

    void Construct(CMenuManagerWorld& worldMenus);

    Ref<CMenuManagerWorld> MenuManagerWorld;

private:
    void Bind() override;

    std::unique_ptr<CCityBuildingTutorialPhaseWorld> phase;
};

} // namespace tramvik
