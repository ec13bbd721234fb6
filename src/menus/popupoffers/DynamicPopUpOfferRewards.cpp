#include "menus/popupoffers/DynamicPopUpOfferRewards.h"

#include "art/kit/Kit.h"
#include "core/root/BaseGameShortcut.h"
#include "menus/shop/rewards/DynamicOfferPlusSignsLayout.h"
#include "menus/shop/rewards/DynamicPopUpOfferReward.h"
#include "menus/shop/tiles/MultiplierStickers.h"
#include "platform/base/Lists.h"
#include "playerdata/store/PlayerDataStoreManager.h"
#include "services/analytics/AnalyticsEnums.h"
#include "services/remoteconfig/RemoteConfigTramvik.h"

namespace tramvik {

namespace {

constexpr Vec2 BoxSize{1040, 480};

// Where the sticker stands, for the goods that leave that place free.
constexpr Vec2 StickerSide{560, 50};
constexpr Vec2 StickerDown{420, -110};
constexpr Vec2 StickerSideHigh{560, 130};
constexpr Vec2 StickerDownCenter{120, -130};
constexpr Vec2 StickerHighest{560, 190};

/// Of tiles that stand in one row. A pair stands closer than a longer row would.
float RowPlace(int index, int count, float step) {
    const float center = static_cast<float>(count - 1) / 2;
    const float fromCenter = static_cast<float>(index) - center;
    return count == 2 ? 2 * fromCenter * step : fromCenter * step;
}

bool UsesSecondStyle() {
    return CBaseGameShortcut::RemoteConfig().GetValue(ERemoteConfigKey::PopUpOfferVisualAB)->IntValue != 0;
}

} // namespace

CDynamicPopUpOfferRewards& CDynamicPopUpOfferRewards::Build(GameObject& root) {
    auto& rewards = root.Add<CDynamicPopUpOfferRewards>();
    const auto box = kit::Node(root).Size(BoxSize).At(anchor::Center, {0, -28});
    rewards.BuildGoods(EPreviewSource::PopUpOffer, 48);
    rewards.valueSticker = box.Part<CValueMultiplierSticker>("Sticker").At(anchor::Center);
    return rewards;
}

void CDynamicPopUpOfferRewards::Show(const CDataDynamicOffer& offer, EDynamicOfferType type, Action<> onVehicleEye) {
    offerType = type;
    horizontalOnly = type == EDynamicOfferType::NormalOnlyHorizontal;
    emphasis = !offer.Buildings.empty() ? EEmphasis::Building
               : offer.HasVehicle()     ? EEmphasis::Vehicle
                                        : EEmphasis::None;
    Set(offer, std::move(onVehicleEye));
    ShowSticker(offer.FrontendBonusValue);
}

bool CDynamicPopUpOfferRewards::IsAnnualEdition() const {
    return HasEmphasisedReward() && UsesSecondStyle();
}

void CDynamicPopUpOfferRewards::Place() {
    for (int i = 0; i < TotalRewards(); ++i) {
        const SPlace place = PlaceOf(i);
        Tile(i).SetTransform(place.scale, place.position);
    }
    PlacePlusSigns();
}

CDynamicPopUpOfferRewards::SPlace CDynamicPopUpOfferRewards::PlaceOf(int index) const {
    // A region pack is about its crate.
    constexpr SPlace PackPlaces[] = {{{-270, 0}, 1.2f}, {{130, 0}, 0.8f}, {{390, 0}, 0.8f}};
    const bool isPack = CPlayerDataStoreManager::RegionPackIndexOf(offerType) >= 0;
    if (isPack && TotalRewards() <= CountOf(PackPlaces)) {
        return PackPlaces[index];
    }
    return HasEmphasisedReward() ? EmphasisedPlaceOf(index) : EqualPlaceOf(index);
}

CDynamicPopUpOfferRewards::SPlace CDynamicPopUpOfferRewards::EqualPlaceOf(int index) const {
    const int count = TotalRewards();
    if (horizontalOnly) {
        return {{RowPlace(index, count, BoxSize.x / 2.9f) / (count == 2 ? 2 : 1), -20}, 0.7f};
    }
    if (count < 4) {
        const float step = count > 2 ? BoxSize.x / 2.9f : BoxSize.x / 5;
        return {{RowPlace(index, count, step), 0}, count == 3 ? 0.95f : 1};
    }
    const int upperRow = (count + 1) / 2;
    const bool isUpper = index < upperRow;
    const int inRow = isUpper ? upperRow : count - upperRow;
    const float step = inRow > 2 ? BoxSize.x / 2.9f : BoxSize.x / 5;
    return {{RowPlace(isUpper ? index : index - upperRow, inRow, step), BoxSize.y / (isUpper ? 4.5f : -4.5f)}, 0.7f};
}

CDynamicPopUpOfferRewards::SPlace CDynamicPopUpOfferRewards::EmphasisedPlaceOf(int index) const {
    constexpr Vec2 MinorCenter{170, -40};
    const int count = TotalRewards();
    if (index == 0) {
        const bool isVehicle = emphasis == EEmphasis::Vehicle;
        // The second style shows a vehicle as large as the panel allows.
        const float scale = !isVehicle ? 1.1f : UsesSecondStyle() ? 1.45f : 1.2f;
        // Alone, a vehicle leaves room for the arrow at the button below it.
        return {count > 1 ? Vec2(-270, 0) : Vec2(0, isVehicle ? 50 : 0), scale};
    }
    const float scale = count < 3 ? 0.8f : 0.6f;
    const float step = BoxSize.x / 3.8f;
    if (count < 4) {
        const float shift = count == 2 ? 0 : index == 1 ? -step / 2 : step / 2;
        return {MinorCenter + Vec2(80 + shift, 40), scale};
    }
    if (index == 1) {
        return {MinorCenter + Vec2(0, BoxSize.y / 4.5f), scale};
    }
    const float x = 1.5f * step - step * static_cast<float>(index - 1);
    return {MinorCenter + Vec2(x, -BoxSize.y / 4.5f), scale};
}

void CDynamicPopUpOfferRewards::PlacePlusSigns() {
    // The tiles of one row are joined, and the one that stands out is joined to the first of the others.
    std::vector<CDynamicOfferPlusSignsLayout::Positions> rows;
    float rowHeight = 0;
    for (int i = 0; i < TotalRewards(); ++i) {
        const float height = PlaceOf(i).position.y;
        const bool startsRow = rows.empty() || (height != rowHeight && !(HasEmphasisedReward() && i == 1));
        if (startsRow) {
            rows.emplace_back();
        }
        rowHeight = height;
        rows.back().push_back(Tile(i).GetTransform().Position());
    }
    plusSigns->Set(rows);
}

void CDynamicPopUpOfferRewards::ShowSticker(float value) {
    const int count = TotalRewards();
    valueSticker->SetVisible(false);
    if (value > 1) {
        valueSticker->Set(value);
        valueSticker->GetRectTransform().SetAnchoredPosition(
            horizontalOnly          ? StickerHighest
            : HasEmphasisedReward() ? (count == 2 || count == 3 ? StickerDownCenter : StickerSideHigh)
            : count > 2             ? StickerSide
                                    : StickerDown);
    }
}

} // namespace tramvik
