#include "menus/liveevent/challenges/LiveEventMenuLastOffer.h"

#include "art/kit/Kit.h"
#include "menus/shop/cards/DynamicPackSingle.h"
#include "platform/di/Container.h"
#include "platform/scene/Template.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/widgets/liveevents/LiveEventGraphicsSwapper.h"

namespace tramvik {

namespace {

constexpr Vec2 BannerSize{640, 300};
constexpr float BannerScale = 1.15f;
/// Of the shop's card, which is as high as the whole menu.
constexpr float CardScale = 0.95f;

} // namespace

CLiveEventMenuLastOffer& CLiveEventMenuLastOffer::Build(GameObject& root) {
    auto& lastOffer = root.Add<CLiveEventMenuLastOffer>();
    const auto banner =
        kit::Node(root).Size(BannerSize.x * BannerScale, 500).Box("Banner").Size(BannerSize).At(anchor::Center);
    banner.Clip(theme::CardCorner).Icon("Picture", 0).At(anchor::Center).Add<CLiveEventBanner>(true);
    lastOffer.banner = banner;
    lastOffer.banner->GetTransform().SetLocalScale(BannerScale);
    return lastOffer;
}

void CLiveEventMenuLastOffer::Construct(CPlayerDataManagerFacade& managers, Container& container) {
    facade = managers;
    diContainer = container;
    facade->Store->OnDynamicOffersChanged += Bind(this, &CLiveEventMenuLastOffer::OnOffersChanged);
}

CPlayerDataStoreManager& CLiveEventMenuLastOffer::StoreManager() const {
    return *facade->Store;
}

CPlayerDataProgressManager& CLiveEventMenuLastOffer::ProgressManager() const {
    return *facade->Progress;
}

void CLiveEventMenuLastOffer::OnOffersChanged() {
    if (Object().IsActiveInHierarchy()) {
        RefreshShop();
    }
}

void CLiveEventMenuLastOffer::RefreshShop() {
    if (offer && offer->IsClaiming()) {
        return;
    }
    const auto offerSet = StoreManager().GetEventDynamicOffer();
    const std::string guid = offerSet ? offerSet->First().OfferGuid : std::string();
    if (offer && offer->GetGuid() != guid) {
        RemoveCard();
    }
    if (offerSet && !offer) {
        MakeCard(guid);
    }
    if (offer) {
        offer->SetActive(true);
        offer->SetVisible(false, false);
        offer->Set(false);
    }
    banner->SetActive(!offer);
}

void CLiveEventMenuLastOffer::MakeCard(const std::string& guid) {
    using Card = CShopMenuDynamicPackSingle;
    offer = Template<Card>("Offer", &Card::Build, Card::EPlace::EventMenu).Instantiate(Object());
    kit::Node(offer->Object()).At(anchor::Center);
    offer->GetTransform().SetLocalScale(CardScale);
    diContainer->InjectTree(offer->Object());
    offer->SetGuid(guid);
    offer->Init(*this);
    offer->MovedInWindow(GetRectTransform());
}

void CLiveEventMenuLastOffer::RemoveCard() {
    offer->SetActive(false);
    offer->Object().Destroy();
    offer = {};
}

void CLiveEventMenuLastOffer::OnDisable() {
    if (offer) {
        offer->SetActive(false);
    }
}

} // namespace tramvik
