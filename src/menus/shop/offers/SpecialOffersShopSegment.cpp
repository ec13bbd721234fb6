#include "menus/shop/offers/SpecialOffersShopSegment.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/shop/strip/ContinuousTabMenuLayout.h"
#include "platform/base/Lists.h"
#include "platform/base/Sort.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/di/Container.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/hints/HintArrowController.h"
#include "ui/widgets/tooltips/UiSimpleTooltip.h"

namespace tramvik {

namespace {

std::vector<const COfferCardRegistration*>& RegisteredOfferCards() {
    static std::vector<const COfferCardRegistration*> cards;
    return cards;
}

} // namespace

COfferCardRegistration::COfferCardRegistration(const Template<Card>& card,
                                               bool (*shouldBeInstantiated)(ISpecialOffersShop&))
    : Source(card), ShouldBeInstantiated(shouldBeInstantiated) {
    RegisteredOfferCards().push_back(this);
}

COfferCardRegistration::~COfferCardRegistration() {
    std::erase(RegisteredOfferCards(), this);
}

const std::vector<const COfferCardRegistration*>& COfferCardRegistration::All() {
    return RegisteredOfferCards();
}

int CSpecialOffersShopSegment::MarkerValue(const CPlayerDataStoreManager& store) {
    return COfferCardRegistration::All().empty() ? 0 : store.SpecialOffersMarkerValue();
}

void CSpecialOffersShopSegment::Construct(CPlayerDataManagerFacade& managers, Container& container,
                                          CHintArrowController& arrows) {
    facade = managers;
    diContainer = container;
    hintArrowController = arrows;
}

void CSpecialOffersShopSegment::Init() {
    countdown->Init(Unowned([](std::int64_t seconds) {
        const SKalvexTimeSpan left(std::max<std::int64_t>(seconds, 0), SKalvexTimeSpan::DefaultFormat());
        return Tr("ShopMenu.SpecialOffers.RefreshCountdown", left.GetTime());
    }));
    StoreManager().OnDynamicOffersChanged += Bind(&ParentLayout(), &CContinuousTabMenuLayout::UpdateAndCull);
}

bool CSpecialOffersShopSegment::IsValid() const {
    return !COfferCardRegistration::All().empty() &&
           ProgressManager().HasReached(CConfigStaticStoreSortiment::SPECIAL_OFFERS_UNLOCK_LEVEL);
}

CPlayerDataStoreManager& CSpecialOffersShopSegment::StoreManager() const {
    return *facade->Store;
}

CPlayerDataProgressManager& CSpecialOffersShopSegment::ProgressManager() const {
    return *facade->Progress;
}

void CSpecialOffersShopSegment::SetVisible() {
    isActive = true;
    Object().SetActive(true);
    RefreshShop();
}

void CSpecialOffersShopSegment::SetInvisible() {
    isActive = false;
    SetCardsActive();
    SetCountdown();
    Object().SetActive(false);
}

void CSpecialOffersShopSegment::CullItems(RectTransform& window) {
    cullingWindow = window;
    for (const auto& [kind, card] : instantiatedOffers) {
        card->MovedInWindow(window);
    }
}

void CSpecialOffersShopSegment::LateUpdate() {
    // Cards are also made, and slide into view, while the strip stands still.
    if (cullingWindow) {
        CullItems(*cullingWindow);
    }
}

void CSpecialOffersShopSegment::RefreshShop() {
    SetCardsActive();
    if (isActive) {
        UpdateLayout(true);
    }
}

void CSpecialOffersShopSegment::SetCardsActive() {
    for (Card* card : SortedCards()) {
        card->SetActive(isActive);
    }
}

void CSpecialOffersShopSegment::OnNewDataLoadStart() {
    refreshInProgress = true;
    productsCG->SetShown(false);
    SetCountdown();
}

void CSpecialOffersShopSegment::OnNewDataLoaded() {
    for (Card* card : SortedCards()) {
        card->SetActive(false);
        card->Object().Destroy();
    }
    instantiatedOffers = {};
    refreshInProgress = false;
    productsCG->SetShown(true);
    RefreshShop();
}

void CSpecialOffersShopSegment::InstantiateNeededOffers() {
    // TODO(CShopMenuDynamicPackSingle): a generic card for each set that no registered kind shows.
    for (const COfferCardRegistration* kind : COfferCardRegistration::All()) {
        if (instantiatedOffers.GetOr(kind) || (kind->ShouldBeInstantiated && !kind->ShouldBeInstantiated(*this))) {
            continue;
        }
        Card& card = kind->Source.Instantiate(Object());
        diContainer->InjectTree(card.Object());
        card.Init(*this);
        card.SetActive(isActive);
        instantiatedOffers.Set(kind, card);
    }
}

std::vector<CSpecialOffersShopSegment::Card*> CSpecialOffersShopSegment::SortedCards() const {
    std::vector<Card*> cards;
    for (const auto& [kind, card] : instantiatedOffers) {
        cards.push_back(&*card);
    }
    std::ranges::stable_sort(cards, {}, &Card::GetSortingOrder);
    return cards;
}

void CSpecialOffersShopSegment::UpdateLayout(bool animate) {
    InstantiateNeededOffers();
    elementCount = 0;
    float next = 0;
    for (Card* card : SortedCards()) {
        if (card->SetVisible(animate && isActive, false)) {
            card->SetPlacement(elementCount++, next, animate && isActive);
            card->Set(animate && isActive);
            next += card->GetWidth() + spacing;
        }
    }
    SetWidth(std::max(next - spacing, 0.0f), animate);
    SetCountdown();
}

void CSpecialOffersShopSegment::SetCountdown() {
    const bool runs = isActive && !refreshInProgress && elementCount > 0;
    countdownChip->SetActive(runs);
    countdown->SetEnabled(runs);
    if (runs) {
        countdown->SetTargetTime(CServerHits::Current().ServerTime->DayRefreshTime);
    }
}

std::vector<std::string> CSpecialOffersShopSegment::GetAllOffersGuids() const {
    std::vector<std::string> guids;
    for (const auto& offerSet : StoreManager().DynamicOffers()) {
        if (offerSet->IsPlacedIn(EDynamicOfferPlacement::SpecialOffer) && offerSet->CanBeBought() &&
            offerSet->HasBundles(this)) {
            guids.push_back(offerSet->First().OfferGuid);
        }
    }
    return guids;
}

void CSpecialOffersShopSegment::MoveToHiddenOffer() {
    PointAtCard([](const Card& card) { return card.IsHidden(); }, 120);
}

void CSpecialOffersShopSegment::PointAtTreasureJourney() {
    // TODO(CTreasureJourney): once it is revealed, point at its next step.
    PointAtCard([](const Card& card) { return card.OfferType() == EDynamicOfferType::TreasureJourney; }, 50);
}

void CSpecialOffersShopSegment::PointAtSpecialOfferByProductId(EProductId /*productId*/) {
    // TODO(CShopMenuSpecialMultioffer): the card that has this product.
    PointAtCard([](const Card&) { return false; }, {});
}

void CSpecialOffersShopSegment::PointAtSpecialOfferByName(std::string_view offerName) {
    const auto hasName = [&](const Card& card) {
        const auto offerSet = StoreManager().GetDynamicOfferSet(card.GetGuid());
        return offerSet &&
               std::ranges::any_of(offerSet->Offers, [&](const auto& offer) { return offer->OfferName == offerName; });
    };
    PointAtCard(hasName, {});
}

void CSpecialOffersShopSegment::PointAtCard(FunctionRef<bool(const Card&)> matches, std::optional<float> arrowOffset) {
    if (COfferCardRegistration::All().empty()) {
        CUiSimpleTooltip::Shared().ShowLocalized("ShopMenu.NoSpecialOffers");
        return;
    }
    float left = 0;
    for (Card* card : SortedCards()) {
        if (!card->ShouldBeVisible()) {
            continue;
        }
        if (matches(*card)) {
            const auto point = [arrows = hintArrowController, card, arrowOffset] {
                arrows->ShowAt(arrowOffset ? card->GetRectTransform() : card->GetBuyButtonRectTransform(),
                               EArrowDirection::Down, arrowOffset.value_or(0));
            };
            ScrollHere((left - (ParentLayout().ViewportWidth() - card->GetWidth()) / 2) / GetWidth(),
                       Bind(card, point));
            return;
        }
        left += card->GetWidth() + spacing;
    }
}

} // namespace tramvik
