#include "menus/shop/rewards/CratePreview.h"

#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
#include "playerdata/store/DataDynamicOffer.h"
#include "protocol/ids/CityBuildingId.h"
#include "protocol/ids/VehicleId.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

void shop::PreviewCrate(CGameModeManager& gameModes, EPreviewSource source, ERewardId crate, ERegion region) {
    CAnalytics::OpenPreview(source, ECityBuildingId::None, crate, EVehicleId::None);
    const auto preview =
        std::make_shared<CGameModeDataCrateOpening>(crate, region, SCurrency(), Action<ERegion>(), /*shouldEnd*/ true);
    gameModes.LoadGameMode(EGameMode::CrateOpening, preview->SetShowcaseOnly(region == ERegion::None));
}

void shop::SellInShowcase(CGameModeManager& gameModes, const CDataDynamicOffer& offer, ERegion region,
                          Action<CValidatePurchaseResponse&> onPurchased) {
    const auto showcase = std::make_shared<CGameModeDataCrateOpening>(offer.Vehicles.front(), region, Action<ERegion>(),
                                                                      /*backButtonShowcaseEnabled*/ true);
    gameModes.LoadGameMode(EGameMode::CrateOpening,
                           showcase->SetVehicleForRealMoney(offer.OfferGuid, std::move(onPurchased)));
}

} // namespace tramvik
