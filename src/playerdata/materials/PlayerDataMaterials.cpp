/*
 * Holds the stock of materials and the state of world buildings in two maps keyed by id, making an
 * entry the first time it is needed and changing it in place afterwards.
 */
#include "playerdata/materials/PlayerDataMaterials.h"

#include <algorithm>

#include "platform/base/Format.h"
#include "platform/base/Numeric.h"

namespace tramvik {

std::string CMaterialItem::ToString() const {
    return Format("{0}: {1}, {2}: {3}", "Id", Id, "Amount", Amount);
}

std::string CWorldBuildingItem::ToString() const {
    return Format("{0}: {1}, {2}: {3}", "Id", Id, "IsUnlocked", IsUnlocked);
}

CPlayerDataMaterials::CPlayerDataMaterials(const std::vector<CMaterialItemDto>& records) {
    for (const CMaterialItemDto& record : records) {
        AddUnique(MaterialsOwned.Collection, record.Id, std::make_shared<CMaterialItem>(record));
    }
}

std::shared_ptr<CMaterialItem> CPlayerDataMaterials::GetMaterialOrCreate(EMaterialId id) {
    // The reference is to the map's own slot, so filling it below also stores the new item.
    std::shared_ptr<CMaterialItem>& item = MaterialsOwned.Collection[id];
    if (!item) {
        item = std::make_shared<CMaterialItem>(id, 0);
    }
    return item;
}

void CPlayerDataMaterials::AddMaterial(EMaterialId id, int amount, EPlayerDataType dataType) {
    // Asked before GetMaterialOrCreate runs, since afterwards each material would count as owned.
    // With a stock of 3, an amount of -5 gives -2, which is stored as 0.
    const EPlayerDataType copies = GetOwnedMaterial(id) ? dataType : EPlayerDataType::Local;
    CDataInt& stock = GetMaterialOrCreate(id)->Amount;
    stock.UpdateValue(std::max(0, WrapAdd(stock.GetValue(copies), amount)), copies);
}

void CPlayerDataMaterials::AddWorldBuilding(EWorldBuildingId id, bool isUnlocked) {
    if (const auto building = WorldBuildings.Collection.GetOr(id)) {
        building->IsUnlocked.LocalValue = isUnlocked;
    } else {
        WorldBuildings.Collection.Add(id, std::make_shared<CWorldBuildingItem>(id, isUnlocked));
    }
}

} // namespace tramvik
