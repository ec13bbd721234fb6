#pragma once

#include "platform/base/Color.h"
#include "platform/canvas/UiComponent.h"
#include "protocol/ids/Currency.h"
#include "protocol/ids/MaterialId.h"

namespace tramvik {

class CPlayerDataManagerFacade;
class GameObject;
class Image;
class Label;
struct SCurrency;
struct TextStyle;

/// An amount with the icon of its currency or material, which turns red while the player cannot pay it.
class CUiPriceDisplay final : public UiComponent {
public:
    /// A row of an "Icon" and a "Text".
    static CUiPriceDisplay& Build(GameObject& root, const TextStyle& style);
    /// On a label and an icon, which may be absent, that are there already.
    CUiPriceDisplay(Ref<Label> label, Ref<Image> icon);

    void Construct(CPlayerDataManagerFacade& facade);

    void SetPrice(const SCurrency& price);
    void SetPrice(ECurrency type, int amount);
    void SetPrice(EMaterialId material, int amount);
    void SetPrice(int amount);
    /// Counts as a price of 0.
    void SetText(std::string_view shown);

    bool HasEnough() const;
    int Value() const { return value; }
    ECurrency CurrencyType() const { return currencyType; }

    void Refresh();
    /// Follows what the player has, until it is unregistered.
    void RegisterRefresh();
    void UnregisterRefresh();

    bool includeX = false;

private:
    Ref<CPlayerDataManagerFacade> playerDataFacade;
    Ref<Label> text;
    Ref<Image> unitIcon;
    /// Words stand in the price's place.
    bool hidesIcon = false;
    /// The colour that the label was built with.
    Color enoughColor;
    bool isOnColor;
    ECurrency currencyType = ECurrency::None;
    EMaterialId materialType = EMaterialId::None;
    int value = 0;
    bool callbackRegistered = false;
};

} // namespace tramvik
