#pragma once

#include "menus/shop/rewards/OfferGoodsLayout.h"
#include "protocol/ids/DynamicOfferType.h"

namespace tramvik {

class CValueMultiplierSticker;

/// The goods of a pop-up's only offer. A building or a vehicle stands out, with the rest around it.
class CDynamicPopUpOfferRewards final : public COfferGoodsLayout {
public:
    static CDynamicPopUpOfferRewards& Build(GameObject& root);

    /// Whether the second style makes much of the vehicle or the building.
    bool IsAnnualEdition() const;
    void Show(const CDataDynamicOffer& offer, EDynamicOfferType type, Action<> onVehicleEye);
    bool HasEmphasisedReward() const { return emphasis != EEmphasis::None; }

private:
    enum class EEmphasis { None, Building, Vehicle };

    struct SPlace {
        Vec2 position{0};
        float scale = 1;
    };

    void Place() override;
    SPlace PlaceOf(int index) const;
    SPlace EqualPlaceOf(int index) const;
    SPlace EmphasisedPlaceOf(int index) const;
    void PlacePlusSigns();
    void ShowSticker(float value);

    Ref<CValueMultiplierSticker> valueSticker;
    EEmphasis emphasis = EEmphasis::None;
    EDynamicOfferType offerType{};
    bool horizontalOnly = false;
};

} // namespace tramvik
