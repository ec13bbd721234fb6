#include "playerdata/account/PlayerDataCustomFlagsManager.h"

#include "core/requests/ServerHits.h"
#include "platform/base/Callback.h"
#include "platform/base/Sort.h"
#include "playerdata/account/PlayerDataCustomFlags.h"
#include "protocol/account/AccountHits.h"
#include "protocol/account/CustomPlayerDataDto.h"

namespace tramvik {

int CPlayerDataCustomFlagsManager::GetValueInt(ECustomPlayerData key) const {
    const CCustomPlayerDataValue* held = data->Data.Collection.Find(key);
    return held ? held->IntValue.LocalValue : NotSet;
}

bool CPlayerDataCustomFlagsManager::GetValueBool(ECustomPlayerData key) const {
    const CCustomPlayerDataValue* held = data->Data.Collection.Find(key);
    return held && held->BoolValue.LocalValue;
}

void CPlayerDataCustomFlagsManager::SetBool(ECustomPlayerData key, bool value) {
    if (CCustomPlayerDataValue* held = data->Data.Collection.Find(key)) {
        held->BoolValue.LocalValue = value;
    }
    Send(key, {value, NotSet});
}

void CPlayerDataCustomFlagsManager::SetInt(ECustomPlayerData key, int value) {
    if (CCustomPlayerDataValue* held = data->Data.Collection.Find(key)) {
        held->IntValue.LocalValue = value;
    }
    Send(key, {false, value});
}

void CPlayerDataCustomFlagsManager::Send(ECustomPlayerData key, const CCustomPlayerDataValueDto& value) {
    data->Data.Collection.TryAdd(key, CCustomPlayerDataValue(value));
    CServerHitsExtensions::SendHit(CHitSetCustomPlayerDataRequest(key, value),
                                   Bind(this, &CPlayerDataCustomFlagsManager::OnSetResponse));
}

void CPlayerDataCustomFlagsManager::OnSetResponse(CHitSetCustomPlayerDataResponse& response) {
    auto& flags = data->Data;
    // The answer carries no count, and confirms one new key at most.
    flags.ServerItemsCount += Compare(flags.Count(), flags.ServerItemsCount);
    if (CCustomPlayerDataValue* held = flags.Collection.Find(response.Id)) {
        held->BoolValue.ServerValue = response.Data.BoolValue;
        held->IntValue.ServerValue = response.Data.IntValue;
    } else {
        flags.Collection.Add(response.Id, CCustomPlayerDataValue(response.Data));
    }
}

} // namespace tramvik
