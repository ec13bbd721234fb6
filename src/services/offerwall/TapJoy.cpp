/*
 * Copies the player type from the purchase data into a single offerwall tag, once at the start and
 * then on each change event. Initialize needs Construct to have run, and Dispose ends the
 * subscription.
 */
#include "services/offerwall/TapJoy.h"

#include "platform/base/Format.h"
#include "playerdata/account/PlayerDataPurchasesManager.h"
#include "services/outside/AdServices.h"
#include "services/outside/Outside.h"

namespace tramvik {

void CTapJoyUserTags::SetTag(int playerType) {
    // An empty optional equals no number, so the first call goes through even for type 0. Repeats
    // stop here.
    if (activePlayerType == playerType) {
        return;
    }
    activePlayerType = playerType;
    Outside().offerwall->ClearUserTags();
    Outside().offerwall->AddUserTag(Format("Type.{0}", playerType));
}

void CTapJoy::Construct(CPlayerDataPurchasesManager& purchases) {
    purchasesManager = purchases;
}

void CTapJoy::Initialize() {
    TryUpdateUserTag(purchasesManager->CurrentData());
    purchasesManager->OnDataChanged += Bind(this, &CTapJoy::TryUpdateUserTag);
}

void CTapJoy::Dispose() {
    purchasesManager->OnDataChanged -= Bind(this, &CTapJoy::TryUpdateUserTag);
}

void CTapJoy::TryUpdateUserTag(const SPlayerPurchasesInfo& purchaseInfo) {
    userTags.SetTag(purchaseInfo.PlayerType);
}

} // namespace tramvik
