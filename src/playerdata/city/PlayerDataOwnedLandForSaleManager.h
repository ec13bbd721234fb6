#pragma once

#include "platform/base/Ref.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ids/LandForSale.h"

namespace tramvik {

class CPlayerDataMaterialsManager;
class CPlayerDataOwnedLandForSale;

/// The plots that the player has bought. The purchase menu pays and sends the request.
class CPlayerDataOwnedLandForSaleManager final : public CPlayerDataManagerBase<CPlayerDataOwnedLandForSale> {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataMaterialsManager& materials);

    int LandsCount() const;
    ELandForSale GetLandAt(int index) const;
    bool ContainsLand(ELandForSale id) const;
    bool HaveAllMaterialsToExpand() const;

    void AddLand(ELandForSale id);
    void Sync(int serverCount);

private:
    Ref<CPlayerDataMaterialsManager> materialsManager;
};

} // namespace tramvik
