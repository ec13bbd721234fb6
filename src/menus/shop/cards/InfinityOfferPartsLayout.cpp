#include "menus/shop/cards/InfinityOfferPartsLayout.h"

#include "engine/logging/Debug.h"
#include "menus/shop/cards/InfinityOfferPart.h"
#include "platform/base/Lists.h"
#include "platform/canvas/CanvasGroup.h"
#include "platform/canvas/RectTransform.h"
#include "platform/tween/Tweens.h"
#include "playerdata/store/PlayerDataStoreManager.h"

namespace tramvik {

void CInfinityOfferPartsLayout::Init(CPlayerDataStoreManager& manager) {
    store = manager;
    for (const Ref<CInfinityOfferPart>& part : parts) {
        part->Init();
    }
    lastFakePart->Init();
}

void CInfinityOfferPartsLayout::SetActive(bool state) {
    if (!state) {
        claimAnimation.CompleteAndKill();
    }
    for (const Ref<CInfinityOfferPart>& part : parts) {
        part->SetActive(state);
    }
}

void CInfinityOfferPartsLayout::Set(bool animate, const std::string& offerGuid) {
    guid = offerGuid;
    const int claimed = store->GetDynamicOfferClaimedIndex(guid);
    if (claimAnimation.IsActive()) {
        return;
    }
    if (animate && claimed == lastClaimedIndex + 1) {
        Slide();
    } else {
        SetState(claimed);
    }
}

void CInfinityOfferPartsLayout::SetState(int claimedIndex) {
    if (std::exchange(lastClaimedIndex, claimedIndex) == claimedIndex) {
        return;
    }
    const auto offerSet = store->GetDynamicOfferSet(guid);
    if (!offerSet) {
        CDebug::LogError(Format("There is no offer {0}, so its parts stay as they are", guid));
        return;
    }
    const auto show = [&](CInfinityOfferPart& part, int place, EInfinityOfferPartState state) {
        const int step = claimedIndex + 1 + place;
        const int count = CountOf(offerSet->Offers);
        part.Set(step < count ? offerSet->Offers[static_cast<size_t>(step)].get() : nullptr, state, step == count - 1);
    };
    for (int place = 0; place < VisibleParts; ++place) {
        show(*parts[static_cast<size_t>(place)], place,
             place == 0                  ? EInfinityOfferPartState::Claimable
             : place == VisibleParts - 1 ? EInfinityOfferPartState::Hidden
                                         : EInfinityOfferPartState::Locked);
    }
    show(*lastFakePart, VisibleParts, EInfinityOfferPartState::Hidden);
    lastFakePart->GetTransform().SetLocalScale(0);
}

void CInfinityOfferPartsLayout::Slide() {
    constexpr float Seconds = 0.2f;
    parts.front()->StopBeckoning();
    claimAnimation = tweens::Sequence(*this).Append(tweens::Scale(parts.front()->GetTransform(), 0, Seconds));
    for (size_t i = 1; i < parts.size(); ++i) {
        const Tween move = tweens::LocalMove(parts[i]->GetTransform(), parts[i - 1]->DefaultLocalPosition(), Seconds);
        if (i == 1) {
            claimAnimation.Append(move);
        } else {
            claimAnimation.Join(move);
        }
    }
    claimAnimation.Append(tweens::Scale(lastFakePart->GetTransform(), 1, Seconds))
        .Append(tweens::Fade(parts.back()->HiddenOverlay(), 0, 0.3f))
        .AppendInterval(0.05f)
        .OnComplete(Bind(this, [this] {
            claimAnimation = {};
            SetState(store->GetDynamicOfferClaimedIndex(guid));
        }));
}

} // namespace tramvik
