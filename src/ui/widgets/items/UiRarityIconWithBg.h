#pragma once

#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Rarity.h"

namespace tramvik {

class GameObject;
class Image;

TRAMVIK_ENUM(EFlagType, int, None = 0, Horizontal = 1, Vertical = 2)

/// A flag in a rarity's colour with a star, which sparkles for a boosted vehicle.
class CUiRarityIconWithBg final : public UiComponent {
public:
    static CUiRarityIconWithBg& Build(GameObject& root, float size);
    /// One flag for each of the rarities, in that order.
    static void ShowEach(const std::vector<Ref<CUiRarityIconWithBg>>& flags, ERarity rarities,
                         std::span<const ERarity> order);

    /// Hidden for no rarity.
    void SetRarity(ERarity rarity, EFlagType flagType = EFlagType::Horizontal, bool isBoosted = false);
    void SetActive(bool state);

private:
    Ref<Image> bgImage;
    Ref<Image> iconImage;
};

} // namespace tramvik
