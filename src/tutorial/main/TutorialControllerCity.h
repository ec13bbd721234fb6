#pragma once

#include "protocol/ids/FactoryBuildingId.h"
#include "tutorial/framework/TutorialPhaseBase.h"

#include <memory>

namespace tramvik {

class CFactoryNameTagManager;
class CIndustrialZoneController;
class CMenuManagerCity;
class CPlayerDataFactoryDecorator;
class CTutorialPhaseCity1;
class CUiMenuFactory;
class CUiMenuFactoryMaterial;

/// The second part of the main tutorial: the first steel, from the city's smelter.
class CTutorialControllerCity final : public CTutorialControllerBase {
public:
    CTutorialControllerCity();
    ~CTutorialControllerCity() override;

    void Construct(CIndustrialZoneController& factories, CFactoryNameTagManager& nameTags, CMenuManagerCity& cityMenus,
                   CMovement& cameraMovement);
    void Initialize() override;
    void ProcessTutorialState(bool isInitialSet) override;

    Ref<CIndustrialZoneController> IndustrialZoneController;
    Ref<CFactoryNameTagManager> FactoryNameTagManager;
    Ref<CMenuManagerCity> MenuManagerCity;

private:
    bool IsDue() const;

    std::unique_ptr<CTutorialPhaseCity1> phase1;
};

class CTutorialPhaseCity1 final : public CTutorialPhaseBase<CTutorialControllerCity> {
public:
    using CTutorialPhaseBase::CTutorialPhaseBase;

    void Start() { Guide(MakeSteel()); }
    Vec3 SmelterPosition() const;

private:
    static constexpr EFactoryBuildingId FactoryId = EFactoryBuildingId::SmeltFactory;

    void OnRecipeChosen(CUiMenuFactoryMaterial& recipe, bool isChosen);

    Routine MakeSteel();
    Routine OpenFactory();
    /// Ends early when the player leaves the smelter.
    Routine StartProduction();
    Routine CollectSteel();
    Routine ShowContracts();
    Routine PointOutNextContract();
    bool IsAtSmelter() const;
    CUiMenuFactory& Menu() const;
    CPlayerDataFactoryDecorator& Factory() const;

    Ref<CUiMenuFactoryMaterial> chosenRecipe;
};

} // namespace tramvik
