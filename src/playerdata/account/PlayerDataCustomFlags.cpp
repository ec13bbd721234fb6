#include "playerdata/account/PlayerDataCustomFlags.h"

namespace tramvik {

CPlayerDataCustomFlags::CPlayerDataCustomFlags(const std::vector<CCustomPlayerDataDto>& records) {
    for (const CCustomPlayerDataDto& record : records) {
        AddUnique(Data.Collection, record.Id, CCustomPlayerDataValue(record.Value));
    }
    Data.ServerItemsCount = Data.Count();
}

} // namespace tramvik
