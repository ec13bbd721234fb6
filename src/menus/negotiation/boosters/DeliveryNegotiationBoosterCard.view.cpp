#include "menus/negotiation/boosters/DeliveryNegotiationBoosterCard.h"

#include "art/kit/Kit.h"
#include "art/models/Palette.h"
#include "core/assets/Looks.h"
#include "engine/injection/ContainerInjector.h"
#include "menus/shop/offers/OfferPriceButtons.h"
#include "services/ads/RewardedVideoSource.h"
#include "ui/widgets/offers/OfferCardRetirement.h"
#include "ui/widgets/offers/RibbonOfferVisual.h"

namespace tramvik {

CDeliveryNegotiationBoosterCard& CDeliveryNegotiationBoosterCard::Build(GameObject& root) {
    constexpr Vec2 PlaceSize{372, 560};
    constexpr float ArtHeight = 300;
    constexpr int MostBoosters = 2;
    auto& offer = root.Add<CDeliveryNegotiationBoosterCard>();
    root.Add<CContainerInjector>().injectsWholeTree = true;
    const auto place = kit::Node(root).Size(PlaceSize);
    offer.retirement = root.Add<COfferCardRetirement>(PlaceSize.x);
    const auto card = kit::Card(place).Size(PlaceSize.x - theme::GapLarge, PlaceSize.y - theme::Gap).At(anchor::Left);

    const auto art = kit::CardArt(card, theme::Lighter(palette::Teal, 0.4f), ArtHeight);
    const auto hourglass =
        art.Icon("Patience", 170, SpriteOf(ECurrency::DeliveryNegotiationPatience, EImageSize::L_or_Xl));
    offer.patience = hourglass.At(anchor::Center, {0, 10});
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
        offer.effects.push_back({row, icon, name, before, after});
    }
    const auto amount = art.Row("Amount", 0).Hug().Pad(theme::Gap, 4).At(anchor::Bottom, {0, 12});
    amount.Paint(theme::HudPill, theme::Round);
    offer.amountText = amount.Label("Text", theme::OnColor(theme::Strong));
    offer.ribbonVisual = art.Part<CRibbonOfferVisual>("Ribbon").Hug().At(anchor::Top, {0, 14});

    offer.offerNameText = card.Label("Title", theme::Strong.Wrapped()).Grow();
    offer.availableCountText = card.Label("BuysLeft", theme::Caption);
    offer.BuildPrice(card.Box("Price").Height(theme::ButtonHeight));
    return offer;
}

void CDeliveryNegotiationBoosterCard::BuildPrice(GameObject& place) {
    const kit::Node price(place);
    hcPriceButton = price.Part<COfferHcPriceButton>("BuyForCash").Fill();
    videoPriceButton = price.Part<COfferVideoPriceButton>("Watch", ERewardedVideoSource::MiniGamePatienceShop).Fill();
    realMoneyPriceButton = price.Part<COfferRealMoneyPriceButton>("Buy").Fill();
    const auto grant = Bind(this, &CDeliveryNegotiationBoosterCard::GrantOffer);
    const auto report = Bind(this, [this](CValidatePurchaseResponse&) { OnSuccessPurchase(); });
    hcPriceButton->OnConfirmPurchase += grant;
    videoPriceButton->OnConfirmPurchase += grant;
    hcPriceButton->OnSuccessPurchase += report;
    videoPriceButton->OnSuccessPurchase += report;
    realMoneyPriceButton->OnSuccessPurchase += report;
}

} // namespace tramvik
