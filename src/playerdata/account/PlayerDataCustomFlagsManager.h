#pragma once

#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ids/CustomPlayerData.h"

namespace tramvik {

class CPlayerDataCustomFlags;
struct CCustomPlayerDataValueDto;
struct CHitSetCustomPlayerDataResponse;

/// Reads and stores the player's seen markers and small counters.
class CPlayerDataCustomFlagsManager final : public CPlayerDataManagerBase<CPlayerDataCustomFlags> {
public:
    static constexpr int NotSet = -1;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    int GetValueInt(ECustomPlayerData key) const;
    bool GetValueBool(ECustomPlayerData key) const;
    void SetBool(ECustomPlayerData key, bool value);
    void SetInt(ECustomPlayerData key, int value);

private:
    void Send(ECustomPlayerData key, const CCustomPlayerDataValueDto& value);
    void OnSetResponse(CHitSetCustomPlayerDataResponse& response);
};

} // namespace tramvik
