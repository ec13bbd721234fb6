#include "menus/negotiation/boosters/DeliveryNegotiationBoosterCard.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "core/assets/Looks.h"
#include "menus/shop/offers/OfferPriceButtons.h"
#include "services/ads/RewardedVideoSource.h"

namespace tramvik {

CDeliveryNegotiationBoosterCard& CDeliveryNegotiationBoosterCard::Build(GameObject& root) {
    auto& offer = root.Add<CDeliveryNegotiationBoosterCard>();
    const auto card =
        offer.BuildCard(theme::Lighter(palette::Teal, 0.4f), [&offer](kit::Node art) { offer.BuildGoods(art); });
    offer.BuildPrice(card.Box("Price").Height(theme::ButtonHeight));
    return offer;
}

void CDeliveryNegotiationBoosterCard::BuildGoods(const kit::Node& art) {
    constexpr int MostBoosters = 2;
    const auto hourglass =
        art.Icon("Patience", 170, SpriteOf(ECurrency::DeliveryNegotiationPatience, EImageSize::L_or_Xl));
    patience = hourglass.At(anchor::Center, {0, 10});
    const auto rows = art.Column("Boosters", theme::GapSmall).Align(anchor::Center).Fill({.top = 48, .bottom = 56});
    for (int i = 0; i < MostBoosters; ++i) {
        const auto row = rows.Row(Format("Booster{0}", i + 1), theme::Gap).Align(anchor::Center);
        const auto icon = row.Icon("Icon", 72);
        const auto words = row.Column("Words", 0).Align(anchor::Left);
        const auto name = words.Label("Name", theme::SmallStrong.Left());
        const auto values = words.Row("Values", theme::GapSmall);
        const auto before = values.Label("Before", theme::Strong.Colored(theme::SoftInk));
        values.Icon("To", 28, Symbol::Right).Tint(theme::Ink);
        const auto after = values.Label("After", theme::Heading.Colored(theme::White).Shadowed(3, theme::Shadow));
        effects.push_back({row, icon, name, before, after});
    }
    const auto amount = art.Row("Amount", 0).Hug().Pad(theme::Gap, 4).At(anchor::Bottom, {0, 12});
    amount.Paint(theme::HudPill, theme::Round);
    amountText = amount.Label("Text", theme::OnColor(theme::Strong));
}

void CDeliveryNegotiationBoosterCard::BuildPrice(GameObject& place) {
    const kit::Node price(place);
    hcPriceButton = price.Part<COfferHcPriceButton>("BuyForCash").Fill();
    videoPriceButton = price.Part<COfferVideoPriceButton>("Watch", ERewardedVideoSource::MiniGamePatienceShop).Fill();
    realMoneyPriceButton = price.Part<COfferRealMoneyPriceButton>("Buy").Fill();
    const auto conclude = Bind(this, [this] { ConcludePurchase(*offer); });
    const auto report =
        Bind(this, [this](const CDataDynamicOffer& bought, CValidatePurchaseResponse&) { OnSuccessPurchase(bought); });
    hcPriceButton->OnConfirmPurchase += conclude;
    videoPriceButton->OnConfirmPurchase += conclude;
    hcPriceButton->OnSuccessPurchase += report;
    videoPriceButton->OnSuccessPurchase += report;
    realMoneyPriceButton->OnSuccessPurchase += report;
}

} // namespace tramvik
