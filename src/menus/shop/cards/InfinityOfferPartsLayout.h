#pragma once

#include "platform/canvas/UiComponent.h"
#include "platform/tween/Tween.h"

namespace tramvik {

class CInfinityOfferPart;
class CPlayerDataStoreManager;

/// The window on an infinity offer's chain: the step to take now, those behind a lock, and one still covered.
class CInfinityOfferPartsLayout final : public UiComponent {
public:
    static constexpr int VisibleParts = 3;

    static CInfinityOfferPartsLayout& Build(GameObject& root);

    void Init(CPlayerDataStoreManager& manager);
    void SetActive(bool state);
    void Set(bool animate, const std::string& offerGuid);

private:
    void SetState(int claimedIndex);
    void Slide();

    Ref<CPlayerDataStoreManager> store;
    std::vector<Ref<CInfinityOfferPart>> parts;
    /// Waits where a new part comes into view.
    Ref<CInfinityOfferPart> lastFakePart;
    Tween claimAnimation;
    std::string guid;
    /// What the parts show now; -2 before the first time.
    int lastClaimedIndex = -2;
};

} // namespace tramvik
