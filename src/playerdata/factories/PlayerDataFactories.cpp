#include "playerdata/factories/PlayerDataFactories.h"

#include "config/ConfigStatic.h"
#include "config/factories/ConfigStaticFactories.h"
#include "platform/base/Format.h"
#include "protocol/values/ServerData.h"

namespace tramvik {

namespace {

/// Leaves out what the factory cannot make: it has no recipe, price or time that anything could be done with.
ItemList<CFactoryPlayerMaterial> MakeUnits(EFactoryBuildingId building, std::vector<CFactoryMaterialDto> records) {
    const CConfigStaticFactoryItem* factory = CConfigStatic::Factories().GetFactory(building);
    std::erase_if(records, [&](const CFactoryMaterialDto& record) {
        return !factory || !factory->GetFactoryMaterial(record.MaterialId);
    });
    return MakeItems<CFactoryPlayerMaterial>(records);
}

std::vector<SFactoryMaterial> PrototypesOf(const ItemList<CFactoryPlayerMaterial>& units) {
    std::vector<SFactoryMaterial> prototypes;
    for (const auto& unit : units) {
        prototypes.push_back(unit->GetPrototype());
    }
    return prototypes;
}

std::string DescribeUnits(const ItemList<CFactoryPlayerMaterial>& units) {
    std::vector<std::string> texts;
    for (const auto& unit : units) {
        texts.push_back(unit->ToString());
    }
    return Join(":", texts);
}

void UpdateUnits(const ItemList<CFactoryPlayerMaterial>& units, const std::vector<CFactoryMaterialDto>& records,
                 EPlayerDataType dataType) {
    for (const CFactoryMaterialDto& record : records) {
        for (const auto& unit : units) {
            if (unit->Guid.LocalValue == record.MaterialGuid) {
                unit->UpdateData(record, dataType);
            }
        }
    }
}

} // namespace

CFactoryPlayerMaterial::CFactoryPlayerMaterial(const CFactoryMaterialDto& dto)
    : CFactoryPlayerMaterial(dto.MaterialId, dto.MaterialGuid, dto.MaterialProductionStartLevel) {}

CFactoryPlayerMaterial::CFactoryPlayerMaterial(EMaterialId material, int level)
    : CFactoryPlayerMaterial(material, CServerData::GetNewGuid(), level) {}

std::string CFactoryPlayerMaterial::ToString() const {
    return Format("{0}: {1}, {2}: {3}", "Id", Id, "Guid", Guid);
}

void CFactoryPlayerMaterial::Update(EMaterialId material, const std::string& guid, int level,
                                    EPlayerDataType dataType) {
    Id.UpdateValue(material, dataType);
    Guid.UpdateValue(guid, dataType);
    MaterialProductionStartLevel.UpdateValue(level, dataType);
}

void CFactoryPlayerMaterial::UpdateData(const CFactoryMaterialDto& dto, EPlayerDataType dataType) {
    Update(dto.MaterialId, dto.MaterialGuid, dto.MaterialProductionStartLevel, dataType);
}

CFactoryItem::CFactoryItem(const CFactoryItemDto& dto)
    : Building(dto.Factory), QueueSlots(dto.QueueSlots), MaterialsInQueue(MakeUnits(dto.Factory, dto.MaterialsInQueue)),
      MaterialsInFinalState(MakeUnits(dto.Factory, dto.MaterialsInFinalState)), StartTime(dto.StartTime),
      CompletionTime(dto.CompletionTime) {}

CFactoryDataPrototype CFactoryItem::GetPrototype() const {
    return {Building,
            QueueSlots.LocalValue,
            StartTime.LocalValue,
            CompletionTime.LocalValue,
            PrototypesOf(MaterialsInQueue),
            PrototypesOf(MaterialsInFinalState)};
}

std::string CFactoryItem::ToString() const {
    return Format("{0}: {1}, {2}: {3}, {4}: {5}, {6}: {7}, {8}: {9}, {10}: {11}", "Building", Building, "QueueSlots",
                  QueueSlots, "MaterialsInQueue", DescribeUnits(MaterialsInQueue), "MaterialsInFinalState",
                  DescribeUnits(MaterialsInFinalState), "StartTime", StartTime, "CompletionTime", CompletionTime);
}

void CFactoryItem::UpdateData(const CFactoryItemDto& dto, EPlayerDataType dataType) {
    QueueSlots.UpdateValue(dto.QueueSlots, dataType);
    UpdateUnits(MaterialsInQueue, dto.MaterialsInQueue, dataType);
    UpdateUnits(MaterialsInFinalState, dto.MaterialsInFinalState, dataType);
    StartTime.UpdateValue(dto.StartTime, dataType);
    CompletionTime.UpdateValue(dto.CompletionTime, dataType);
}

CPlayerDataFactories::CPlayerDataFactories(const std::vector<CFactoryItemDto>& records) {
    for (const CFactoryItemDto& record : records) {
        AddFactory(std::make_shared<CFactoryItem>(record));
    }
}

void CPlayerDataFactories::AddFactory(const std::shared_ptr<CFactoryItem>& factory) {
    if (AddUnique(Factories.Collection, factory->Building, factory)) {
        ++Factories.ServerItemsCount;
    }
}

} // namespace tramvik
