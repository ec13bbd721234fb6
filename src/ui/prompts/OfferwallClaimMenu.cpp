#include "ui/prompts/OfferwallClaimMenu.h"

#include "platform/scene/GameObject.h"
#include "platform/text/Label.h"
#include "playerdata/messages/PlayerDataOfferwallManager.h"

namespace tramvik {

void COfferwallClaimMenu::Construct(CPlayerDataOfferwallManager& offerwall) {
    offerwallManager = offerwall;
}

void COfferwallClaimMenu::MenuOpenStart() {
    CMenuTramvikBase::MenuOpenStart();
    reward.reset();
    if (const auto current = offerwallManager->GetCurrentReward()) {
        reward = current->Reward;
        amount->SetText(Format("x{0}", current->Reward));
        multiplier->SetText(Format("x{0}", current->Multiplier));
        multiplierBadge->SetActive(current->Multiplier > 1);
    }
}

void COfferwallClaimMenu::MenuCloseEnd() {
    // Read before the base's, which may open it for the next reward.
    const bool isUnclaimed = std::exchange(reward, std::nullopt).has_value();
    CMenuTramvikBase::MenuCloseEnd();
    if (isUnclaimed) {
        // Something else closed it, such as a go-to. The reward is offered again.
        offerwallManager->Continue();
    }
}

void COfferwallClaimMenu::OnClaim() {
    if (reward) {
        offerwallManager->ClaimCurrent(&*particleStart);
        reward.reset();
    }
    QueuCloseThisMenu();
}

} // namespace tramvik
