#include "ui/goto/GoToBuilding.h"

#include "protocol/ids/CityBuildingId.h"
#include "ui/goto/GoToParameters.h"

namespace tramvik {

std::string CGoToBuilding::CGoToFactory::GetData() const {
    return CGoToParameters()
        .AddUnless("FactoryBuildingId", FactoryBuildingId)
        .AddUnless("HighlightMaterial", HighlightMaterial)
        .AddUnless("HighLightAllMaterials", HighLightAllMaterials)
        .AddUnless("PointAtSpeedupButtons", PointAtSpeedupButtons)
        .Text();
}

std::string CGoToBuilding::CGoToWorkshop::GetData() const {
    return "EvolutionPanelItemsToPulse: " + CGoToParameters::Join(EvolutionPanelItemsToPulse);
}

const std::shared_ptr<CGoToBuilding::CGoToBuildingSpecialBase>& CGoToBuilding::NoSpecialBuilding() {
    static const std::shared_ptr<CGoToBuildingSpecialBase> none = std::make_shared<CGoToNoSpecialBuilding>();
    return none;
}

template <class T, class... Arguments> CGoToBuilding::Ptr CGoToBuilding::SetTarget(Arguments... arguments) {
    GoToSpecialBuilding = std::make_shared<T>(std::move(arguments)...);
    return Share(this);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToBuilding(ECityBuildingId buildingId) {
    Building = buildingId;
    return Share(this);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToSpecial(EBuildingFlag specialFlag) {
    SpecialFlag = specialFlag;
    return Share(this);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToBuildingsMenu(EBuildingsMenuTab tabIndex, ECityBuildingId buildingId,
                                                       EBuildingFlag specialFlag) {
    TabIndex = tabIndex;
    Building = buildingId;
    return SetGoToSpecial(specialFlag);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToFactory(EFactoryBuildingId factory) {
    return SetTarget<CGoToFactory>(factory);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToFactoryHighlightMaterial(EFactoryBuildingId factory, EMaterialId material) {
    return SetTarget<CGoToFactory>(factory, material);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToFactoryHighlightAnythingCompletedOrCanBeMade(EFactoryBuildingId factory) {
    return SetTarget<CGoToFactory>(factory, true, CGoToFactory::EPointAtButtons::None);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToFactoryPointAtSpeedupButtons(EFactoryBuildingId factory,
                                                                      CGoToFactory::EPointAtButtons pointAtButtons) {
    return SetTarget<CGoToFactory>(factory, false, pointAtButtons);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToFactorySpecial(CGoToFactory::ESpecialFlag specialFlag) {
    return SetTarget<CGoToFactory>(specialFlag);
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToWorkshop(EMaterialId highlightPanelItem) {
    return SetGoToWorkshop(std::vector{highlightPanelItem});
}

CGoToBuilding::Ptr CGoToBuilding::SetGoToWorkshop(std::vector<EMaterialId> highlightPanelItems) {
    SetGoToBuildingsMenu(EBuildingsMenuTab::Basic, ECityBuildingId::Workshop, EBuildingFlag::BasicBuilding);
    return SetTarget<CGoToWorkshop>(std::move(highlightPanelItems));
}

std::string CGoToBuilding::GetGoToName() const {
    if (SpecialFlag == EBuildingFlag::TransportBuilding) {
        return "GoToTransportBuilding";
    }
    if (SpecialFlag == EBuildingFlag::Hyperloop) {
        return "GoToHyperloop";
    }
    return GoToSpecialBuilding == NoSpecialBuilding() ? CGoToDataBase::GetGoToName()
                                                      : GoToSpecialBuilding->GetGoToName();
}

std::string CGoToBuilding::GetData() const {
    CGoToParameters data;
    data.AddUnless("Building", Building).AddUnless("SpecialFlag", SpecialFlag);
    if (GoToSpecialBuilding != NoSpecialBuilding()) {
        data.Add("GoToSpecialBuilding", GoToSpecialBuilding->GetData());
    }
    return data.AddUnless("TabIndex", TabIndex, EBuildingsMenuTab::None).Text();
}

} // namespace tramvik
