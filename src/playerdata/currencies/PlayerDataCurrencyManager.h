#pragma once

#include <memory>
#include <span>
#include <utility>
#include <vector>

#include "engine/events/Event.h"
#include "platform/base/OrderedMap.h"
#include "platform/base/Ref.h"
#include "platform/di/Lifecycles.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "playerdata/model/PlayerDataType.h"
#include "protocol/ids/Currency.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataCurrencies;
class CPlayerDataManagerFacade;
class RectTransform;
struct SModifiedCurrency;

/// The only writer of the player's balances. A `source` is where the animation of a change starts.
class CPlayerDataCurrencyManager final : public CPlayerDataManagerBase<CPlayerDataCurrencies>, public Disposable {
public:
    explicit CPlayerDataCurrencyManager(std::shared_ptr<CPlayerDataCurrencies> part);

    void Construct(CModifiedDataHandler& handler, CPlayerDataManagerFacade& managers);
    void Dispose() override;

    int GetCurrencyAmount(ECurrency currency, EPlayerDataType dataType = EPlayerDataType::Local) const;
    bool HaveCurrency(SCurrency currency) const { return GetCurrencyAmount(currency.Id) >= currency.Value; }
    /// The local amount and the server's.
    std::pair<int, int> GetCurrency(ECurrency currency) const;
    OrderedMap<ECurrency, int> GetCurrencies(std::span<const ECurrency> currencies) const;
    std::vector<SCurrency> GetCurrencyValues(std::span<const ECurrency> currencies) const;

    /// Does not check the balance: ask `HaveCurrency` first.
    void SpendCurrency(ECurrency currency, int amount, RectTransform* source = nullptr);
    void SpendCurrency(SCurrency price, RectTransform* source = nullptr) {
        SpendCurrency(price.Id, price.Value, source);
    }
    void AddCurrencyAmount(ECurrency currency, int amount, RectTransform* source = nullptr);
    void AddCurrencyAmount(SCurrency gain, RectTransform* source = nullptr) {
        AddCurrencyAmount(gain.Id, gain.Value, source);
    }
    /// A currency that is not held yet always gets the amount as its local value too.
    void SetCurrencyAmount(ECurrency currency, int value, EPlayerDataType dataType, RectTransform* source = nullptr);
    bool TryAddNewCurrency(ECurrency currency, int value);
    /// Buys soft currency for hard currency, which the caller has checked that the player has.
    void DoHcToScCurrencyExchange(int softCurrency, RectTransform* source = nullptr);
    void SyncCurrencies(const std::vector<SCurrency>& newData,
                        const std::vector<SModifiedCurrency>& analyticsCurrencyData);

    CEvent<> OnChange;
    /// For each currency: the change of its local amount, and its source or null.
    OrderedMap<ECurrency, CEvent<int, RectTransform*>> OnChangeSpecific;

private:
    Ref<CModifiedDataHandler> modifiedDataHandler;
    Ref<CPlayerDataManagerFacade> facade;
};

} // namespace tramvik
