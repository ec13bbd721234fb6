#include "menus/shop/cards/TreasureJourney.h"

#include "engine/logging/Debug.h"
#include "menus/shop/cards/TreasureJourneyItem.h"
#include "menus/shop/cards/TreasureJourneySpaces.h"
#include "platform/base/Lists.h"
#include "platform/canvas/RectTransform.h"
#include "platform/di/Container.h"
#include "platform/scene/Template.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

void CTreasureJourney::Construct(Container& container) {
    diContainer = container;
}

void CTreasureJourney::Init(ISpecialOffersShop& shop) {
    CStandaloneOfferCard::Init(shop);
    const int count = CountOf(OfferSet()->Offers);
    const float margin = GetRectTransform().Width() - spaces->GetRectTransform().Width();
    spaces->Init(count);
    GetRectTransform().SetWidth(spaces->PathWidth() + margin);
    for (int index = 0; index < count; ++index) {
        const Template<CTreasureJourneyItem> source("Step", &CTreasureJourneyItem::Build);
        CTreasureJourneyItem& item = source.Instantiate(spaces->PlaceOf(index));
        diContainer->InjectTree(item.Object());
        item.Init(*this, OfferSet()->Offers[static_cast<size_t>(index)]->OfferGuid, index);
        items.emplace_back(item);
    }
}

void CTreasureJourney::SetActive(bool state) {
    CStandaloneOfferCard::SetActive(state);
    if (!state) {
        for (const Ref<CTreasureJourneyItem>& item : items) {
            item->SetInactive();
        }
        spaces->Unset();
    }
}

void CTreasureJourney::Set(bool animate) {
    CStandaloneOfferCard::Set(animate);
    if (!OfferSet()) {
        return;
    }
    const int claimed = StoreManager().GetDynamicOfferClaimedIndex(guid);
    spaces->Set(claimed + 1);
    for (const Ref<CTreasureJourneyItem>& item : items) {
        item->Set(claimed);
    }
}

CTreasureJourneyItem* CTreasureJourney::GetReward(int index) const {
    return index >= 0 && index < CountOf(items) ? items[static_cast<size_t>(index)].Get() : nullptr;
}

RectTransform& CTreasureJourney::GetHintTarget() const {
    const auto* next = IsRevealed() ? GetReward(StoreManager().GetDynamicOfferClaimedIndex(guid) + 1) : nullptr;
    return next ? next->GetRectTransform() : CShopMenuSpecialOfferItemBase::GetHintTarget();
}

void CTreasureJourney::SendPopUpAnalytics() const {
    if (const auto step = StoreManager().GetCurrentDynamicOfferFromSet(guid)) {
        ReportView(*step);
    }
}

void CTreasureJourney::SendNextRewardSeenAnalytics(int sourceIndex) const {
    const auto offerSet = OfferSet();
    if (offerSet && sourceIndex + 1 < CountOf(offerSet->Offers)) {
        ReportView(*offerSet->Offers[static_cast<size_t>(sourceIndex + 1)]);
    }
}

} // namespace tramvik
