#include "playerdata/messages/PlayerDataOfferwallManager.h"

#include "config/game/ConfigStaticGame.h"
#include "core/requests/ServerHits.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/settings/account/AccountMigration.h"
#include "platform/base/Callback.h"
#include "platform/base/Numeric.h"
#include "playerdata/currencies/PlayerDataCurrencyManager.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "protocol/ads/AdHits.h"
#include "protocol/ids/Currency.h"
#include "ui/managers/MenuManagerGlobal.h"
#include "ui/managers/MenuStartupQueue.h"

namespace tramvik {

void CPlayerDataOfferwallManager::Construct(CModifiedDataHandler& handler, CPlayerDataCurrencyManager& currencies,
                                            CPlayerDataProgressManager& playerProgress, CMenuStartupQueue& queue,
                                            CMenuManagerGlobal& menus) {
    modifiedDataHandler = handler;
    currencyManager = currencies;
    progress = playerProgress;
    startupQueue = queue;
    menuManager = menus;
}

bool CPlayerDataOfferwallManager::IsAvailable() const {
    return data->IsEnabled && progress->HasReached(CConfigStaticGame::OfferwallUnlockLevel) &&
           !CAccountMigration::MigratedToNewAccountInThisSession;
}

std::optional<CPlayerDataOfferwall::COfferwallReward> CPlayerDataOfferwallManager::GetCurrentReward() const {
    return data->RewardQueue.empty() ? std::nullopt : std::optional(data->RewardQueue.front());
}

std::optional<std::int64_t> CPlayerDataOfferwallManager::GetBonusTimeLeft() const {
    const std::int64_t now = CBaseGameShortcut::EpochTime();
    return data->StartTime <= now && now <= data->EndTime ? std::optional(data->EndTime) : std::nullopt;
}

float CPlayerDataOfferwallManager::GetBonusMultiplier() const {
    return GetBonusTimeLeft().value_or(0) > 0 ? data->Multiplier : 1;
}

std::string CPlayerDataOfferwallManager::GetBonusMultiplierFormatted() const {
    return ToString(GetBonusMultiplier(), "0.#") + "x";
}

void CPlayerDataOfferwallManager::ClaimCurrent(RectTransform* particlesSource) {
    const auto reward = GetCurrentReward();
    if (!reward) {
        // A partial update may have emptied the queue while the menu was open.
        Continue();
        return;
    }
    currencyManager->AddCurrencyAmount(ECurrency::HardCurrency, WrapToInt(reward->Reward), particlesSource);
    const auto onResponse = [this](CHitOfferWallClaimResponse& response) {
        data->ReplaceRewards(response.NewOfferWallDataDto.get());
        modifiedDataHandler->SyncData(response.ModifiedDataDto);
        Continue();
    };
    CServerHitsExtensions::SendHit(CHitOfferWallClaimRequest(reward->EventId), Bind(this, onResponse));
    data->RewardQueue.pop_front();
}

void CPlayerDataOfferwallManager::Continue() {
    if (data->RewardQueue.empty()) {
        isProcessing = false;
    } else {
        PresentNext();
    }
}

void CPlayerDataOfferwallManager::Sync(const Nullable<COfferWallDto>& dto) {
    data->ReplaceRewards(dto.get());
    TryStartPresenting();
}

void CPlayerDataOfferwallManager::TryStartPresenting() {
    if (!isProcessing && !data->RewardQueue.empty()) {
        isProcessing = true;
        PresentNext();
    }
}

void CPlayerDataOfferwallManager::PresentNext() {
    if (startupQueue->IsActionOfTypeQueued(EStartupActionType::OfferWall)) {
        return;
    }
    startupQueue->AddImmediateAction(CStartupAction(EStartupActionType::OfferWall,
                                                    Bind(this, [this] { menuManager->OpenOfferwallMenu(); }),
                                                    Bind(this, [this] { return !data->RewardQueue.empty(); }), 1));
}

} // namespace tramvik
