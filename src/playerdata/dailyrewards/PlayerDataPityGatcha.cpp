#include "playerdata/dailyrewards/PlayerDataPityGatcha.h"

namespace tramvik {

void CPlayerDataPityGatcha::Replace(const Nullable<CPityGachaDto>& dto) {
    if (!dto) {
        return;
    }
    for (const CPityGachaRecordDto& record : dto->Records) {
        records.Set(record.Reward, record.RemainingSpinsToGuaranteedLegendary);
    }
}

} // namespace tramvik
