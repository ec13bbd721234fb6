#pragma once

#include "protocol/ids/FactoryBuildingId.h"
#include "protocol/ids/MaterialId.h"
#include "ui/goto/GoToData.h"
#include "ui/managers/MenuTabIds.h"

#include <vector>

namespace tramvik {

enum class ECityBuildingId : int;

/// To a city building, a factory or the buildings catalogue.
class CGoToBuilding final : public CGoToDataBase {
public:
    // clang-format off
    TRAMVIK_NESTED_ENUM(EBuildingFlag, int,
        None, BuildingWithMail, EconomyOrSupportWithUpgrade, TransportBuilding, Hyperloop, BasicBuilding, RevealHidden,
        SpeedupBuildingUpgrade, BuildingWithMissingMaterial, AnyRecyclingCenter)
    // clang-format on
    using Ptr = std::shared_ptr<CGoToBuilding>;

    /// A target that travels inside the request, and has no handler of its own.
    class CGoToBuildingSpecialBase : public CGoToDataBase {};

    class CGoToNoSpecialBuilding final : public CGoToBuildingSpecialBase {
    public:
        std::string GetData() const override { return {}; }
    };

    class CGoToFactory final : public CGoToBuildingSpecialBase {
    public:
        TRAMVIK_NESTED_ENUM(EPointAtButtons, int, None, HcSpeedup, AdSpeedup)
        TRAMVIK_NESTED_ENUM(ESpecialFlag, int, None, UpgradeFactorySlot)

        explicit CGoToFactory(EFactoryBuildingId factory, EMaterialId material = EMaterialId::None)
            : FactoryBuildingId(factory), HighlightMaterial(material) {}
        CGoToFactory(EFactoryBuildingId factory, bool highlightAll, EPointAtButtons pointAt)
            : FactoryBuildingId(factory), PointAtSpeedupButtons(pointAt), HighLightAllMaterials(highlightAll) {}
        explicit CGoToFactory(ESpecialFlag flag) : SpecialFlag(flag) {}

        std::string GetData() const override;

        const EFactoryBuildingId FactoryBuildingId{};
        const EMaterialId HighlightMaterial{};
        const EPointAtButtons PointAtSpeedupButtons{};
        const bool HighLightAllMaterials = false;
        const ESpecialFlag SpecialFlag{};
    };

    class CGoToWorkshop final : public CGoToBuildingSpecialBase {
    public:
        explicit CGoToWorkshop(std::vector<EMaterialId> items) : EvolutionPanelItemsToPulse(std::move(items)) {}

        std::string GetData() const override;

        const std::vector<EMaterialId> EvolutionPanelItemsToPulse;
    };

    /// Stands for no special target.
    static const std::shared_ptr<CGoToBuildingSpecialBase>& NoSpecialBuilding();

    Ptr SetGoToBuilding(ECityBuildingId buildingId);
    Ptr SetGoToSpecial(EBuildingFlag specialFlag);
    Ptr SetGoToBuildingsMenu(EBuildingsMenuTab tabIndex, ECityBuildingId buildingId = {},
                             EBuildingFlag specialFlag = EBuildingFlag::None);
    Ptr SetGoToFactory(EFactoryBuildingId factory);
    Ptr SetGoToFactoryHighlightMaterial(EFactoryBuildingId factory, EMaterialId material);
    Ptr SetGoToFactoryHighlightAnythingCompletedOrCanBeMade(EFactoryBuildingId factory);
    Ptr SetGoToFactoryPointAtSpeedupButtons(EFactoryBuildingId factory, CGoToFactory::EPointAtButtons pointAtButtons);
    Ptr SetGoToFactorySpecial(CGoToFactory::ESpecialFlag specialFlag);
    Ptr SetGoToWorkshop(EMaterialId highlightPanelItem);
    Ptr SetGoToWorkshop(std::vector<EMaterialId> highlightPanelItems);

    /// Null unless the special target is of that class.
    template <class T> const T* Target() const { return dynamic_cast<const T*>(GoToSpecialBuilding.get()); }
    std::string GetGoToName() const override;
    std::string GetData() const override;

    ECityBuildingId Building{};
    EBuildingFlag SpecialFlag{};
    std::shared_ptr<CGoToBuildingSpecialBase> GoToSpecialBuilding = NoSpecialBuilding();
    EBuildingsMenuTab TabIndex = EBuildingsMenuTab::None;

private:
    template <class T, class... Arguments> Ptr SetTarget(Arguments... arguments);
};

} // namespace tramvik
