#include "menus/shop/rewards/CratePreview.h"

#include "core/modes/GameMode.h"
#include "core/modes/GameModeManager.h"
#include "playerdata/rewards/GameModeDataCrateOpening.h"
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

} // namespace tramvik
