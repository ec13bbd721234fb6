#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Region.h"
#include "protocol/ids/RewardId.h"

namespace tramvik {

class CGameModeManager;
class CPlayerDataManagerFacade;
enum class EPreviewSource : int;

/// Whether the player may look through a vehicle's regions, or sees it in the given one, where a crate begins too.
enum class EPreviewRegions { All, Given };

/// Shows the crate, the vehicle or the building that a reward grants, in a scene of its own. Other rewards have none.
void PreviewReward(CGameModeManager& modes, ERegion region, ERewardId reward, EPreviewSource source,
                   EPreviewRegions regions = EPreviewRegions::All);
bool CanPreviewReward(ERewardId reward);

/// An eye that opens a reward's preview. It hides for a reward that has none.
class CRewardEyeButton final : public UiComponent {
public:
    static CRewardEyeButton& Build(GameObject& root);

    void Construct(CGameModeManager& modes, CPlayerDataManagerFacade& facade);
    void Set(ERewardId reward, EPreviewSource source);

private:
    void OnClick();

    Ref<CGameModeManager> gameModeManager;
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    ERewardId rewardId{};
    EPreviewSource previewSource{};
};

} // namespace tramvik
