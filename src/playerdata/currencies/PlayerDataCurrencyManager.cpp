#include "playerdata/currencies/PlayerDataCurrencyManager.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/story/StoryProgressionTask.h"
#include "core/requests/ServerHits.h"
#include "engine/logging/Debug.h"
#include "platform/base/Callback.h"
#include "platform/base/Format.h"
#include "platform/base/Numeric.h"
#include "platform/canvas/RectTransform.h"
#include "playerdata/challenges/PlayerDataChallengesManager.h"
#include "playerdata/currencies/PlayerDataCurrencies.h"
#include "playerdata/facade/ModifiedDataHandler.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/minigames/PlayerDataStandaloneMiniGamesManager.h"
#include "playerdata/model/Data.h"
#include "playerdata/negotiation/PlayerDataStandaloneDeliveryNegotiationMiniGame.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/story/PlayerDataStoryProgressionManager.h"
#include "protocol/shop/ShopHits.h"
#include "protocol/state/ModifiedDataDto.h"
#include "services/analytics/Analytics.h"

namespace tramvik {

CPlayerDataCurrencyManager::CPlayerDataCurrencyManager(std::shared_ptr<CPlayerDataCurrencies> part)
    : CPlayerDataManagerBase(std::move(part)) {
    for (const ECurrency currency : EnumValues<ECurrency>()) {
        if (currency != ECurrency::None) {
            OnChangeSpecific.Add(currency, CEvent<int, RectTransform*>());
        }
    }
}

void CPlayerDataCurrencyManager::Construct(CModifiedDataHandler& handler, CPlayerDataManagerFacade& managers) {
    modifiedDataHandler = handler;
    facade = managers;
}

void CPlayerDataCurrencyManager::Dispose() {
    OnChange.RemoveAllListeners();
    for (auto& [currency, event] : OnChangeSpecific) {
        event.RemoveAllListeners();
    }
}

int CPlayerDataCurrencyManager::GetCurrencyAmount(ECurrency currency, EPlayerDataType dataType) const {
    const CDataInt* balance = data->Currencies.Collection.Find(currency);
    return balance ? balance->GetValue(dataType) : 0;
}

std::pair<int, int> CPlayerDataCurrencyManager::GetCurrency(ECurrency currency) const {
    return {GetCurrencyAmount(currency), GetCurrencyAmount(currency, EPlayerDataType::Remote)};
}

OrderedMap<ECurrency, int> CPlayerDataCurrencyManager::GetCurrencies(std::span<const ECurrency> currencies) const {
    OrderedMap<ECurrency, int> amounts;
    for (const ECurrency currency : currencies) {
        amounts.Set(currency, GetCurrencyAmount(currency));
    }
    return amounts;
}

std::vector<SCurrency> CPlayerDataCurrencyManager::GetCurrencyValues(std::span<const ECurrency> currencies) const {
    std::vector<SCurrency> amounts;
    for (const ECurrency currency : currencies) {
        amounts.push_back({currency, GetCurrencyAmount(currency)});
    }
    return amounts;
}

void CPlayerDataCurrencyManager::SpendCurrency(ECurrency currency, int amount, RectTransform* source) {
    if (amount == 0) {
        return;
    }
    SetCurrencyAmount(currency, WrapSub(GetCurrencyAmount(currency), amount), EPlayerDataType::Local, source);
    if (currency == ECurrency::SoftKey) {
        facade->Challenges->IncreaseChallengeProgress(EChallengeId::SpendSilverKeys, amount);
    }
    OnChange.Invoke();
}

void CPlayerDataCurrencyManager::AddCurrencyAmount(ECurrency currency, int amount, RectTransform* source) {
    if (amount == 0) {
        return;
    }
    if (currency == ECurrency::SoftCurrency && amount > 0) {
        facade->StoryProgression->IncreaseProgress(EStoryProgressionRequirement::GainSilverCoins, amount);
    }
    if (currency == ECurrency::DeliveryNegotiationPatience) {
        if (auto* negotiation = facade->StandaloneMiniGames->DeliveryNegotiation()) {
            negotiation->PatienceManager.TryGenerateNew();
        }
    }
    SetCurrencyAmount(currency, WrapAdd(GetCurrencyAmount(currency), amount), EPlayerDataType::Local, source);
    OnChange.Invoke();
}

void CPlayerDataCurrencyManager::SetCurrencyAmount(ECurrency currency, int value, EPlayerDataType dataType,
                                                   RectTransform* source) {
    const auto* changed = OnChangeSpecific.Find(currency);
    if (!changed) {
        CDebug::LogError(Format("There is no currency {0}", currency));
        return;
    }
    const int before = GetCurrencyAmount(currency);
    const bool isNew = TryAddNewCurrency(currency, value);
    const int after = data->Currencies.Collection.At(currency).UpdateValue(value, dataType).LocalValue;
    if (isNew || after != before) {
        changed->Invoke(WrapSub(after, before), source);
    }
}

bool CPlayerDataCurrencyManager::TryAddNewCurrency(ECurrency currency, int value) {
    if (!data->Currencies.Collection.TryAdd(currency, CDataInt(value, 0))) {
        return false;
    }
    ++data->Currencies.ServerItemsCount;
    return true;
}

void CPlayerDataCurrencyManager::DoHcToScCurrencyExchange(int softCurrency, RectTransform* source) {
    const ERegion region = facade->Progress->HighestUnlockedRegion();
    SpendCurrency(ECurrency::HardCurrency, CConfigStatic::Rewards().GetExchangeHardCurrencyPrice(softCurrency, region));
    AddCurrencyAmount(ECurrency::SoftCurrency, softCurrency, source);
    const auto onResponse = [this](CHitCurrencyExchangeResponse& response) {
        modifiedDataHandler->SyncData(response.ModifiedData);
    };
    CServerHitsExtensions::SendHit(CHitCurrencyExchangeRequest(softCurrency), Bind(this, onResponse));
}

void CPlayerDataCurrencyManager::SyncCurrencies(const std::vector<SCurrency>& newData,
                                                const std::vector<SModifiedCurrency>& analyticsCurrencyData) {
    bool hasChanged = false;
    for (const SCurrency& balance : newData) {
        if (balance.Value != GetCurrencyAmount(balance.Id, EPlayerDataType::Remote)) {
            SetCurrencyAmount(balance.Id, balance.Value, EPlayerDataType::Remote);
            hasChanged = true;
        }
    }
    for (const SModifiedCurrency& change : analyticsCurrencyData) {
        const auto [currency, difference] = change.CurrencyDiff;
        CAnalytics::CurrencyChanged(currency, GetCurrencyAmount(currency, EPlayerDataType::Remote), difference,
                                    change.ModificationSource, change.SourceReward);
    }
    if (hasChanged) {
        OnChange.Invoke();
    }
}

} // namespace tramvik
