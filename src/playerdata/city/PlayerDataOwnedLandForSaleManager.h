#pragma once

#include "platform/base/Ref.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ids/LandForSale.h"

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CPlayerDataOwnedLandForSale;
class RectTransform;

/// The plots that the player has bought.
class CPlayerDataOwnedLandForSaleManager final : public CPlayerDataManagerBase<CPlayerDataOwnedLandForSale> {
public:
    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler);

    int LandsCount() const;
    ELandForSale GetLandAt(int index) const;
    bool ContainsLand(ELandForSale id) const;
    bool HaveAllMaterialsToExpand() const;

    /// Buys a plot for the coins and materials that the next one costs.
    void RequestBuyLand(ELandForSale id, RectTransform* spendMoneyPosition = nullptr);
    void AddLand(ELandForSale id);
    void Sync(int serverCount);

private:
    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
};

} // namespace tramvik
