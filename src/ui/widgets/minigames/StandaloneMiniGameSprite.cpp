/*
 * When it starts, puts one picture of the active mini-game into the Image on its object. Without a
 * manager or an active game, the image stays as it was.
 */
#include "ui/widgets/minigames/StandaloneMiniGameSprite.h"

#include "core/assets/Resources.h"
#include "core/assets/configs/ConfigEvents.h"
#include "platform/canvas/Image.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"

namespace tramvik {

void CStandaloneMiniGameSprite::Construct(CPlayerDataStandaloneMiniGamesManager& games) {
    manager = games;
}

void CStandaloneMiniGameSprite::Start() {
    if (manager && manager->IsMiniGameActive()) {
        const auto& look = CResources::Instance().StandaloneMiniGame[manager->CurrentMiniGameId()];
        // The member pointer given at construction picks the getter, so one class serves each
        // picture of the config.
        Object().Get<Image>().SetSprite((look.*picture)());
    }
}

} // namespace tramvik
