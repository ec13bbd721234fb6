#include "playerdata/tradecenter/PlayerDataTradeCenter.h"

#include "engine/logging/Debug.h"
#include "platform/base/Format.h"

namespace tramvik {

CPlayerDataTradeCenterOffer::CPlayerDataTradeCenterOffer(const CTradeCenterOfferDto& dto)
    : Guid(dto.Guid), AnalyticsId(dto.AnalyticsId), Tag(dto.Tag), BuyCategory(dto.BuyCategory),
      TradeCategory(dto.TradeCategory),
      Price{dto.Price.IsFree, dto.Price.ForAd, dto.Price.CurrencyPrice, dto.Price.MaterialPrice},
      Reward{dto.Reward.RewardId, dto.Reward.Currency, dto.Reward.Material},
      RemainingPurchasesCount(dto.RemainingPurchasesCount) {}

void CPlayerDataTradeCenterOffer::UpdateData(const CTradeCenterOfferDto& dto, EPlayerDataType dataType) {
    RemainingPurchasesCount.UpdateValue(dto.RemainingPurchasesCount, dataType);
}

Nullable<CPlayerDataTradeCenterOffer> CPlayerDataTradeCenter::GetOffer(std::string_view guid, bool isTradeOffer) const {
    return FindItem((isTradeOffer ? TradeOffers : Offers).Collection,
                    [&](const auto& offer) { return offer.Guid == guid; });
}

void CPlayerDataTradeCenter::SetData(const CTradeCenterDto& dto) {
    Offers = OfferList(MakeItems<CPlayerDataTradeCenterOffer>(dto.Offers));
    TradeOffers = OfferList(MakeItems<CPlayerDataTradeCenterOffer>(dto.TradeOffers));
    seenOffers.insert(seenOffers.end(), dto.SeenOffers.begin(), dto.SeenOffers.end());
}

void CPlayerDataTradeCenter::UpdateOffer(const CTradeCenterOfferDto& dto, bool isTradeOffer, EPlayerDataType dataType) {
    const auto offer = GetOffer(dto.Guid, isTradeOffer);
    if (!offer) {
        CDebug::LogError(Format("The trade center has no offer {0}", dto.Guid));
        return;
    }
    offer->UpdateData(dto, dataType);
}

} // namespace tramvik
