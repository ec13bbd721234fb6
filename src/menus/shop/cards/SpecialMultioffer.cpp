/*
 * Passes each call on to the offers inside the frame and lays out, from left to right, those still
 * on offer. The frame is visible while at least one of them is offered, and its width follows from
 * what is left.
 */
#include "menus/shop/cards/SpecialMultioffer.h"

#include "platform/canvas/RectTransform.h"

namespace tramvik {

void CShopMenuSpecialMultioffer::Init(ISpecialOffersShop& shop) {
    CShopMenuSpecialOfferItemBase::Init(shop);
    for (const auto& partial : partials) {
        partial->Init(shop);
    }
}

void CShopMenuSpecialMultioffer::SetActive(bool state) {
    CShopMenuSpecialOfferItemBase::SetActive(state);
    for (const auto& partial : partials) {
        partial->SetActive(state);
    }
}

bool CShopMenuSpecialMultioffer::SetVisible(bool animate, bool withDelay) {
    for (const auto& partial : partials) {
        partial->SetVisible(animate, withDelay);
    }
    // Comes after the offers have updated their own visibility and before the base class handles
    // the frame, which then has its new width.
    PlacePartials();
    return CShopMenuSpecialOfferItemBase::SetVisible(animate, withDelay);
}

void CShopMenuSpecialMultioffer::Set(bool animate) {
    for (const auto& partial : partials) {
        if (partial->IsOffered()) {
            partial->Set(animate);
        }
    }
}

bool CShopMenuSpecialMultioffer::ShouldBeVisible() const {
    return std::ranges::any_of(partials, [](const auto& partial) { return partial->IsOffered(); });
}

bool CShopMenuSpecialMultioffer::IsClaiming() const {
    return std::ranges::any_of(partials, [](const auto& partial) { return partial->IsClaiming(); });
}

void CShopMenuSpecialMultioffer::PlacePartials() {
    // Starts one spacing early because each offer adds one before itself. With both at 10, offers
    // 200 and 300 wide land at 10 and 220, and the frame becomes 530 wide.
    float x = padding - spacing;
    for (const auto& partial : partials) {
        if (partial->IsOffered()) {
            RectTransform& rect = partial->GetRectTransform();
            rect.SetAnchoredPosition({x + spacing, rect.AnchoredPosition().y});
            x += spacing + partial->GetWidth();
        }
    }
    GetRectTransform().SetWidth(x + padding);
}

} // namespace tramvik
