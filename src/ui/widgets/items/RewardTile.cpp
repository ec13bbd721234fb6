#include "ui/widgets/items/RewardTile.h"

#include "art/kit/Kit.h"
#include "config/ConfigStatic.h"
#include "config/materials/ConfigStaticMerging.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "core/assets/Looks.h"
#include "platform/canvas/Image.h"
#include "platform/text/Label.h"
#include "ui/widgets/items/UiMaterialWrapper.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

SRewardLook LookOfBundle(const CRewardConstant& bundle, ERegion region) {
    if (bundle.HasCurrencyReward()) {
        const SCurrencyReward& first = bundle.reward.front();
        return region == ERegion::None ? first.GetBaseCurrency() : first.GetModifiedCurrency(region, false);
    }
    if (bundle.HasVehicleReward()) {
        return bundle.vehicles.front().vehicleId;
    }
    if (bundle.HasBuildingReward()) {
        return bundle.buildings.front().buildingId;
    }
    if (bundle.HaveFrameReward()) {
        return bundle.frames.front().frameId;
    }
    if (!bundle.icons.empty()) {
        return bundle.icons.front().iconId;
    }
    if (!bundle.dispatchers.empty()) {
        return bundle.dispatchers.front();
    }
    if (!bundle.specialItems.empty() && !bundle.specialItems.front().Materials.empty()) {
        const CSpecialItemMaterial& first = bundle.specialItems.front().Materials.front();
        return SMaterial{first.MaterialId, first.Count};
    }
    throw Exception(Format("Reward {0} gives nothing that could be shown", bundle.rewardId));
}

SRewardLook LookOfReward(ERewardId id, ERegion region) {
    const CRewardDataBase& reward = CConfigStatic::Rewards()[id];
    const auto* bundle = reward.As<CRewardConstant>();
    return bundle ? LookOfBundle(*bundle, region) : SRewardLook(SpriteOf(id), 0);
}

} // namespace

SRewardLook::SRewardLook(SpritePtr picture, int amount) : picture(std::move(picture)), amount(amount) {}

SRewardLook::SRewardLook(SCurrency reward) : SRewardLook(SpriteOf(reward.Id), reward.Value) {}

SRewardLook::SRewardLook(SMaterial reward) : SRewardLook(SpriteOf(reward.Id, EImageSize::L_or_Xl), reward.Value) {
    stars = CConfigStatic::Merging().GetStarsCount(reward.Id);
}

SRewardLook::SRewardLook(EVehicleId vehicle) : SRewardLook(SpriteOf(vehicle), 0) {}

SRewardLook::SRewardLook(ECityBuildingId building) : SRewardLook(SpriteOf(building), 0) {}

SRewardLook::SRewardLook(CDispatcherReward reward) : SRewardLook(SpriteOf(reward.dispatcherId), 0) {}

SRewardLook::SRewardLook(ECompanyIconFrame frame)
    : SRewardLook(CResources::Instance().PlayerFrames[frame].Frame(), 0) {}

SRewardLook::SRewardLook(ECompanyIcon icon) : SRewardLook(CResources::Instance().PlayerIcons[icon].Icon(), 0) {}

SRewardLook::SRewardLook(ERewardId reward, ERegion region) : SRewardLook(LookOfReward(reward, region)) {}

CRewardTile& CRewardTile::Build(GameObject& root, const SStyle& style) {
    auto& tile = root.Add<CRewardTile>();
    tile.prefix = style.prefix;
    const kit::Node body(root);
    if (style.amountPlace == EAmountPlace::OnBadge) {
        body.Size(Vec2(style.iconSize * 1.25f));
    } else if (style.amountPlace == EAmountPlace::Beside) {
        body.Row(theme::GapSmall).Align(anchor::Center);
    } else {
        body.Column(0).Align(anchor::Top);
    }
    const auto picture = body.Box("Picture", kit::Stretch::None).Size(Vec2(style.iconSize));
    tile.icon = picture.Icon("Icon", style.iconSize);
    const auto stars = picture.Part<CUiMaterialWrapperEvolutionGraphics>("Stars", style.iconSize * 0.26f);
    tile.starRow = stars.At(anchor::Bottom, {0, 2});
    if (style.amountPlace == EAmountPlace::OnBadge) {
        stars.At(anchor::Top, {0, 4});
        picture.At(anchor::Top);
        const auto badge = kit::Badge(body, "Amount", theme::HudPill).At(anchor::Bottom);
        tile.amountPlate = badge;
        tile.amountLabel = badge["Text"];
    } else {
        const auto label = body.Label("Amount", style.amountText);
        tile.amountPlate = label;
        tile.amountLabel = label;
    }
    return tile;
}

void CRewardTile::Show(const SRewardLook& look) {
    icon->Object().SetActive(look.picture != nullptr);
    icon->SetSprite(look.picture);
    starRow->SetStarsToShow(look.stars);
    ShowAmount(look.amount);
}

void CRewardTile::ShowAmount(int amount) {
    ShowText(amount > 0 ? std::string(prefix) + CValueFormatter::ToStringIntFormat(amount) : std::string());
}

void CRewardTile::ShowText(std::string_view text) {
    amountPlate->SetActive(!text.empty());
    amountLabel->SetText(text);
}

} // namespace tramvik
