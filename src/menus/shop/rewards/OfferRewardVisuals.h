#pragma once

#include "core/assets/ids/ImageSize.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/MaterialId.h"
#include "protocol/values/CurrencyAmount.h"

namespace tramvik {

class CRewardTile;
class CanvasGroup;

/// An amount of a currency or a material among the goods of a card. It keeps the value, for the card to grant.
class CSpecialOfferRewardVisual final : public UiComponent {
public:
    /// It starts hidden.
    static CSpecialOfferRewardVisual& Build(GameObject& root, float size);

    void SetVisible(bool state);
    /// Nothing is drawn while it is hidden. `unit` shows one piece in place of a pile.
    void Set(ECurrency type, int value, EImageSize imageSize, bool unit);
    void Set(EMaterialId material, int value);

    bool IsVisible() const { return isVisible; }
    /// At most one of these two is not `None`.
    ECurrency CurrencyType() const { return currencyType; }
    EMaterialId MaterialId() const { return materialId; }
    int Amount() const { return amount; }

private:
    Ref<CRewardTile> tile;
    Ref<CanvasGroup> canvasGroup;
    ECurrency currencyType = ECurrency::None;
    EMaterialId materialId = EMaterialId::None;
    int amount = 0;
    bool isVisible = false;
};

/// An amount of a currency on the card of a region pack.
class CRegionPackCurrencyRewardVisual final : public UiComponent {
public:
    /// It starts hidden.
    static CRegionPackCurrencyRewardVisual& Build(GameObject& root, float size);

    void SetVisible(bool state);
    /// Nothing is drawn while it is hidden.
    void Set(SCurrency shown);

    bool IsVisible() const { return isVisible; }
    SCurrency Currency() const { return currency; }

private:
    Ref<CRewardTile> tile;
    Ref<CanvasGroup> canvasGroup;
    SCurrency currency;
    bool isVisible = false;
};

} // namespace tramvik
