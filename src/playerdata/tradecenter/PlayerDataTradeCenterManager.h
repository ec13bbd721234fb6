#pragma once

#include "engine/events/Event.h"
#include "platform/base/FunctionRef.h"
#include "platform/base/Ref.h"
#include "playerdata/model/PlayerDataManagerBase.h"
#include "protocol/ids/Region.h"
#include "protocol/values/CurrencyAmount.h"
#include <string>
#include <vector>

namespace tramvik {

class CModifiedDataHandler;
class CPlayerDataManagerFacade;
class CPlayerDataTradeCenter;
class CPlayerDataTradeCenterOffer;
class RectTransform;
struct CHitBuyFromTradeCenterResponse;
struct CTradeCenterDto;

/// The trade center's offers of the day, and buying them.
class CPlayerDataTradeCenterManager final : public CPlayerDataManagerBase<CPlayerDataTradeCenter>, public Disposable {
public:
    using Offer = CPlayerDataTradeCenterOffer;

    using CPlayerDataManagerBase::CPlayerDataManagerBase;

    void Construct(CPlayerDataManagerFacade& managers, CModifiedDataHandler& handler);
    void Dispose() override;

    const std::vector<std::shared_ptr<Offer>>& Offers() const;
    const std::vector<std::shared_ptr<Offer>>& TradeOffers() const;
    const std::vector<std::string>& SeenOffers() const;
    bool IsUnlocked() const;
    bool IsAnyOfferAvailable(FunctionRef<bool(const Offer&)> offerCondition) const;
    bool IsUnseenSpecialOffer(std::string_view analyticsId, const std::string& guid) const;
    /// The special trade-coin offers that the player has not seen.
    int GetCountSpecialOffers() const;
    bool IsAnyScrewBoxCanBuy() const;
    /// What the offer's currency price comes to in the player's region.
    SCurrency GetCurrencyPrice(const Offer& offer) const;
    /// The same for its currency reward.
    SCurrency GetCurrencyReward(const Offer& offer) const;

    /// Does nothing when the player cannot pay.
    void BuyOffer(Offer& offer, RectTransform* particlesSource, bool isTradeOffer, ERegion region);
    void SetSpecialOfferSeen(const std::string& dynamicOfferGuid);
    /// Lifts the cover of a special offer, for a coin.
    void RequestRevealSpecialOffer(const std::string& dynamicOfferGuid, RectTransform* particlesSource = nullptr);
    void SyncSeenOffers(const std::vector<std::string>& newSeenOffers);
    void SyncData(const CTradeCenterDto& tradeCenterOffers);

    CEvent<Offer&> OnOfferClaimed;

private:
    bool TrySpendRequirements(const Offer& offer);
    void GrantReward(const Offer& offer, RectTransform* particlesSource);
    void OnBuyResponse(const CHitBuyFromTradeCenterResponse& response);
    void SendAnalytics(const Offer& offer, bool isTradeOffer) const;

    Ref<CPlayerDataManagerFacade> facade;
    Ref<CModifiedDataHandler> modifiedDataHandler;
};

} // namespace tramvik
