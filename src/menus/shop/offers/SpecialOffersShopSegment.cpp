/*
 * Fills the shop's special-offers row with cards and keeps it in step with the store's dynamic
 * offers. Registered kinds have cards of their own, made when their isNeeded agrees; other offers
 * on sale get a generic card, kept by guid. UpdateLayout makes the missing cards, places them from
 * left to right in sorting order, then sets the row's width and countdown. Culling runs apart from
 * that, in LateUpdate and through CullItems. Init must come before the first layout, since it
 * loads the kinds.
 */
#include "menus/shop/offers/SpecialOffersShopSegment.h"

#include "config/store/ConfigStaticStoreSortiment.h"
#include "core/requests/ServerHits.h"
#include "core/requests/ServerTime.h"
#include "core/root/BaseGameShortcut.h"
#include "engine/localisation/Tr.h"
#include "engine/timetext/KalvexTimeSpan.h"
#include "menus/shop/cards/SpecialMultioffer.h"
#include "menus/shop/strip/ContinuousTabMenuLayout.h"
#include "platform/base/Lists.h"
#include "platform/base/Sort.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/di/Container.h"
#include "platform/scene/Application.h"
#include "playerdata/facade/PlayerDataManagerFacade.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "ui/widgets/countdowns/UiCountdown.h"
#include "ui/widgets/hints/HintArrowController.h"

namespace tramvik {

namespace {

std::vector<const COfferCardRegistration*>& RegisteredOfferCards() {
    // Built on first use, so registrations that are static objects can add themselves whatever the
    // order of initialisation. As each constructor calls this, the list also outlives such
    // registrations.
    static std::vector<const COfferCardRegistration*> cards;
    return cards;
}

bool IsPassPromotion(EDynamicOfferType type) {
    return Contains(std::array{EDynamicOfferType::LeaguePassPromotion, EDynamicOfferType::SeasonPassPromotion,
                               EDynamicOfferType::LiveEventsPassPromotion,
                               EDynamicOfferType::StandaloneMiniGamesPassPromotion},
                    type);
}

bool IsOnSaleHere(const CDataDynamicOfferSet& set, const Trackable& context) {
    return set.IsPlacedIn(EDynamicOfferPlacement::SpecialOffer) && set.CanBeBought() &&
           CBaseGameShortcut::EpochTime() < set.First().ExpirationTime && set.HasBundles(&context);
}

} // namespace

COfferCardRegistration::COfferCardRegistration(Source kinds) : source(std::move(kinds)) {
    // The list keeps this object's address until the destructor removes it, so a registration must
    // stay where it was built.
    RegisteredOfferCards().push_back(this);
}

// Returns a fresh copy on each call, because AllKinds moves the kinds out of what it receives.
COfferCardRegistration::COfferCardRegistration(SOfferCardKind kind)
    : COfferCardRegistration([kind = std::move(kind)] { return std::vector{kind}; }) {}

COfferCardRegistration::~COfferCardRegistration() {
    std::erase(RegisteredOfferCards(), this);
}

std::vector<SOfferCardKind> COfferCardRegistration::AllKinds() {
    std::vector<SOfferCardKind> all;
    for (const COfferCardRegistration* registration : RegisteredOfferCards()) {
        std::ranges::move(registration->source(), std::back_inserter(all));
    }
    return all;
}

void CSpecialOffersShopSegment::Construct(CPlayerDataManagerFacade& managers, Container& container,
                                          CHintArrowController& arrows) {
    facade = managers;
    diContainer = container;
    hintArrowController = arrows;
}

void CSpecialOffersShopSegment::Init() {
    kinds = COfferCardRegistration::AllKinds();
    // ownCards[i] belongs to kinds[i], so both must keep the same length and order.
    ownCards.resize(kinds.size());
    countdown->Init(Unowned([](std::int64_t seconds) {
        // A target that has passed shows as zero: -3 seconds becomes 0.
        const SKalvexTimeSpan left(std::max<std::int64_t>(seconds, 0), SKalvexTimeSpan::DefaultFormat());
        return Tr("ShopMenu.SpecialOffers.RefreshCountdown", left.GetTime());
    }));
    StoreManager().OnDynamicOffersChanged += Bind(&ParentLayout(), &CContinuousTabMenuLayout::UpdateAndCull);
}

bool CSpecialOffersShopSegment::IsValid() const {
    return ProgressManager().HasReached(CConfigStaticStoreSortiment::SPECIAL_OFFERS_UNLOCK_LEVEL);
}

CPlayerDataStoreManager& CSpecialOffersShopSegment::StoreManager() const {
    return *facade->Store;
}

CPlayerDataProgressManager& CSpecialOffersShopSegment::ProgressManager() const {
    return *facade->Progress;
}

void CSpecialOffersShopSegment::SetVisible() {
    // Set before the refresh, which lays the row out only while this is true.
    isActive = true;
    Object().SetActive(true);
    RefreshShop();
}

void CSpecialOffersShopSegment::SetInvisible() {
    // Cleared first, because disabling the object can complete the cards' waits; the RefreshShop
    // they call then makes no new layout.
    isActive = false;
    SetCardsActive();
    SetCountdown();
    Object().SetActive(false);
}

void CSpecialOffersShopSegment::CullItems(RectTransform& window) {
    // Kept for LateUpdate, which culls nothing until a window has been given once.
    cullingWindow = window;
    for (Card* card : SortedCards()) {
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
    // Cards end their waits also when the whole game is quit.
    if (Application::IsQuitting()) {
        return;
    }
    SetCardsActive();
    if (isActive) {
        UpdateLayout(true);
    }
}

void CSpecialOffersShopSegment::SetCardsActive() {
    for (Card* card : SortedCards()) {
        // While the row is shown, a claiming card is left alone. When the row is hidden, every
        // card is switched off, claiming or not.
        if (!isActive || !card->IsClaiming()) {
            card->SetActive(isActive);
        }
    }
}

void CSpecialOffersShopSegment::OnNewDataLoadStart() {
    // Set before SetCountdown, which reads it and stops the countdown while data loads.
    refreshInProgress = true;
    productsCG->SetShown(false);
    SetCountdown();
}

void CSpecialOffersShopSegment::OnNewDataLoaded() {
    for (Card* card : SortedCards()) {
        card->SetActive(false);
        card->Object().Destroy();
    }
    // Emptied but kept as long as kinds, which shares its indexes. Both collections are cleared
    // before RefreshShop, or it would still find the destroyed cards.
    ownCards.assign(kinds.size(), {});
    genericCards = {};
    refreshInProgress = false;
    productsCG->SetShown(true);
    RefreshShop();
}

bool CSpecialOffersShopSegment::HasOwnCard(EDynamicOfferType type) const {
    // Pass promotions and region packs get no generic card, even if no registered kind lists them.
    return IsPassPromotion(type) || CPlayerDataStoreManager::RegionPackIndexOf(type) >= 0 ||
           std::ranges::any_of(kinds, [&](const SOfferCardKind& kind) { return Contains(kind.types, type); });
}

void CSpecialOffersShopSegment::InstantiateNeededOffers() {
    for (size_t i = 0; i < kinds.size(); ++i) {
        // An own card is made once and stays until new data is loaded, even if isNeeded turns
        // false; from then on its own IsOffered decides whether it shows.
        if (!ownCards[i] && kinds[i].isNeeded(*this)) {
            ownCards[i] = AddCard(kinds[i].card, {});
        }
    }
    for (const auto& offerSet : StoreManager().DynamicOffers()) {
        const std::string& guid = offerSet->First().OfferGuid;
        // The key is the guid of the set's first offer, so later layouts do not make a second card
        // for it.
        if (!genericCards.Contains(guid) && !HasOwnCard(offerSet->Type) && IsOnSaleHere(*offerSet, *this)) {
            genericCards.Set(guid, AddCard(GenericCardOf(*offerSet), guid));
        }
    }
}

CSpecialOffersShopSegment::Card& CSpecialOffersShopSegment::AddCard(const Template<Card>& source,
                                                                    const std::string& guid) {
    Card& card = source.Instantiate(Object());
    // Held by the row's left end, so that it stays in its place while the row changes its width.
    RectTransform& rect = card.GetRectTransform();
    rect.SetAnchors({0, rect.AnchorMin().y}, {0, rect.AnchorMax().y});
    // The order counts: injection supplies the managers, SetGuid names the offer, Init uses both,
    // and SetActive needs the mask and cover that Init has prepared.
    diContainer->InjectTree(card.Object());
    if (auto* generic = dynamic_cast<IGenericSpecialOffer*>(&card)) {
        generic->SetGuid(guid);
    }
    card.Init(*this);
    card.SetActive(isActive);
    return card;
}

std::vector<CSpecialOffersShopSegment::Card*> CSpecialOffersShopSegment::SortedCards() const {
    std::vector<Card*> cards;
    for (const Ref<Card>& card : ownCards) {
        if (card) {
            cards.push_back(card.Get());
        }
    }
    for (const auto& [guid, card] : genericCards) {
        cards.push_back(card.Get());
    }
    // The sort is stable, so among equal orders own cards come before generic ones, in the order
    // of their kinds.
    std::ranges::stable_sort(cards, {}, &Card::GetSortingOrder);
    return cards;
}

void CSpecialOffersShopSegment::UpdateLayout(bool animate) {
    InstantiateNeededOffers();
    elementCount = 0;
    float next = 0;
    for (Card* card : SortedCards()) {
        // A card whose goods are leaving it stays as it is until they have gone.
        const bool isClaiming = card->IsClaiming();
        // SetVisible is not called for a claiming card, so it keeps its place even if its offer
        // has just gone.
        if (isClaiming || card->SetVisible(animate && isActive, false)) {
            // The layout works in positions of the whole strip, so the row's own position is added
            // before asking how much room to leave.
            next += ParentLayout().RoomBefore(HorizontalPosition() + next);
            card->SetPlacement(elementCount++, next, animate && isActive);
            if (!isClaiming) {
                card->Set(animate && isActive);
            }
            next += card->GetWidth() + spacing;
        }
    }
    // Each card adds spacing after itself, so the last one is taken off: cards of 300 and 400 with
    // a spacing of 20, and no extra room, give 740 - 20 = 720. With no cards, the maximum keeps
    // the width at zero.
    SetWidth(std::max(next - spacing, 0.0f), animate);
    SetCountdown();
}

void CSpecialOffersShopSegment::SetCountdown() {
    // elementCount comes from the latest layout, so UpdateLayout calls this only after its loop.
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
        // HasOwnCard is not asked here, so offers that are shown on cards of their own are listed
        // too.
        if (IsOnSaleHere(*offerSet, *this)) {
            guids.push_back(offerSet->First().OfferGuid);
        }
    }
    return guids;
}

void CSpecialOffersShopSegment::MoveToHiddenOffer() {
    // Passing an offset, even 0, sends the arrow to the hint target. Without one, it points at the
    // buy button of a revealed card.
    PointAtCard([](const Card& card) { return card.IsHidden(); }, 0);
}

void CSpecialOffersShopSegment::PointAtTreasureJourney() {
    PointAtCard([](const Card& card) { return card.OfferType() == EDynamicOfferType::TreasureJourney; }, 50);
}

void CSpecialOffersShopSegment::PointAtSpecialOfferByProductId(EProductId productId) {
    const auto hasProduct = [&](const Card& card) {
        const auto* frame = dynamic_cast<const CShopMenuSpecialMultioffer*>(&card);
        return frame && frame->HasOffer(productId);
    };
    PointAtCard(hasProduct, {});
}

void CSpecialOffersShopSegment::PointAtSpecialOfferByName(std::string_view offerName) {
    const auto hasName = [&](const Card& card) {
        const auto offerSet = StoreManager().GetDynamicOfferSet(card.GetGuid());
        // A match on any offer in the set will do, not only on the first.
        return offerSet &&
               std::ranges::any_of(offerSet->Offers, [&](const auto& offer) { return offer->OfferName == offerName; });
    };
    PointAtCard(hasName, {});
}

void CSpecialOffersShopSegment::PointAtCard(FunctionRef<bool(const Card&)> matches, std::optional<float> arrowOffset) {
    float left = 0;
    for (Card* card : SortedCards()) {
        // A card that is not offered cannot be pointed at, and adds nothing to the distance from
        // the left end.
        if (!card->IsOffered()) {
            continue;
        }
        if (matches(*card)) {
            const auto point = [arrows = hintArrowController, card, arrowOffset] {
                // Read when the callback runs, so a card that is revealed before then has the
                // arrow at its price.
                const bool isAboutPrice = !arrowOffset && card->IsRevealed();
                arrows->ShowAt(isAboutPrice ? card->GetBuyButtonRectTransform() : card->GetHintTarget(),
                               isAboutPrice ? EArrowDirection::Up : EArrowDirection::Down, arrowOffset.value_or(0));
            };
            // Centres the card in the viewport, as a share of the row's width. A card 300 wide at
            // 900, in a viewport of 1000 and a row of 2000, gives (900 - 350) / 2000 = 0.275; at 0
            // the same card gives -0.175.
            ScrollHere((left - (ParentLayout().ViewportWidth() - card->GetWidth()) / 2) / GetWidth(),
                       Bind(card, point));
            // Only the first match in sorting order is pointed at; if none matches, nothing
            // scrolls.
            return;
        }
        left += card->GetWidth() + spacing;
    }
}

} // namespace tramvik
