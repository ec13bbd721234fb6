#include "menus/passes/track/TransportPassRewardVisual.h"

#include "config/ConfigStatic.h"
#include "config/rewards/ConfigStaticRewards.h"
#include "config/vehicles/ConfigStaticVehicle.h"
#include "core/assets/Looks.h"
#include "engine/localisation/Tr.h"
#include "platform/canvas/Image.h"
#include "platform/canvas/layout/LayoutElement.h"
#include "platform/text/Label.h"
#include "platform/text/RichText.h"
#include "platform/tween/Tweens.h"
#include "playerdata/passes/PassRewardsAdapterBase.h"
#include "playerdata/progress/PlayerDataProgressManager.h"
#include "ui/widgets/effects/GraphicGroupShading.h"
#include "ui/widgets/items/RewardTile.h"
#include "ui/widgets/items/UiRarityIconWithBg.h"
#include "ui/widgets/prices/ValueFormatter.h"

namespace tramvik {

namespace {

constexpr float ClaimSeconds = 0.5f;

std::string UnderHeading(const std::string& heading, const std::string& text) {
    return heading.empty() ? text : RichText::Capitals(heading) + "\n" + text;
}

/// A player's frame is named after the event that it was won in.
std::string FrameTitle(int eventNumber) {
    return UnderHeading(eventNumber == 0 ? "" : Tr(Format("LiveEvent.{0}.Name", eventNumber)),
                        Tr("BuildingDetail.Tab.Headquarters.CompanyFrame"));
}

} // namespace

void CTransportPassRewardVisual::Construct(CPlayerDataProgressManager& progress) {
    progressManager = progress;
}

RectTransform& CTransportPassRewardVisual::CurrencyParticleStart() const {
    return picture->GetRectTransform();
}

void CTransportPassRewardVisual::Set(const CTransportPassRewardData& record, const CPassRewardsAdapterBase& pass) {
    const SRewardLook look(record.Reward, progressManager->HighestUnlockedRegion());
    picture->SetSprite(look.picture);
    SetPictureSize(PictureSize);
    caption->SetFontSize(theme::SmallStrong.size);
    vehicleCapacityRow->SetActive(false);
    const CRewardDataBase& reward = CConfigStatic::Rewards()[record.Reward];
    if (const auto* bundle = reward.As<CRewardConstant>()) {
        ShowBundle(*bundle, look.amount, pass);
    } else {
        const bool hasRarity = !reward.As<CRewardGeneratedSpecialItem>();
        const ERarity rarity = hasRarity ? CResources::Instance().Crates[record.Reward].OnlyRarity() : ERarity::None;
        caption->SetFontSize(SmallestCaption);
        caption->SetText(UnderHeading(rarity == ERarity::None ? "" : NameOf(rarity), NameOf(record.Reward)));
        rarityIcon->SetRarity(rarity);
    }
    shadingGroup->SetIntensity(record.ClaimedFree ? EShadeIntensity::I06 : EShadeIntensity::Default);
    for (const Ref<Label>& label : {caption, vehicleCapacity}) {
        label->SetColor(record.ClaimedFree ? theme::Mist : theme::Ink);
    }
    checkmark->SetActive(record.ClaimedFree);
}

void CTransportPassRewardVisual::ShowBundle(const CRewardConstant& bundle, int amount,
                                            const CPassRewardsAdapterBase& pass) {
    ERarity rarity = ERarity::None;
    if (amount > 0) {
        caption->SetText(Format("x{0}", amount));
    } else if (bundle.HasVehicleReward()) {
        const CConfigStaticVehicle& vehicles = CConfigStatic::Vehicles();
        const EVehicleId id = bundle.vehicles.front().vehicleId;
        rarity = vehicles.RequireVehicle(id).Rarity;
        caption->SetText(RichText::Capitals(NameOf(rarity)));
        vehicleCapacityRow->SetActive(true);
        vehicleCapacity->SetText(
            CValueFormatter::ToStringProgress(vehicles.GetInitialCapacity(rarity), vehicles.GetMaxCapacity(id)));
    } else if (bundle.HasBuildingReward()) {
        caption->SetText(NameOf(bundle.buildings.front().buildingId));
    } else if (bundle.HaveFrameReward()) {
        // The event's name may take two lines, and then there is the button.
        SetPictureSize(FramePictureSize);
        caption->SetFontSize(SmallestCaption);
        caption->SetText(FrameTitle(pass.GetEventNumber()));
    } else {
        caption->SetText({});
    }
    rarityIcon->SetRarity(rarity);
}

void CTransportPassRewardVisual::SetPictureSize(float size) {
    picture->Object().Get<LayoutElement>().SetFixed(Vec2(size));
}

void CTransportPassRewardVisual::AnimateClaim() {
    shadingGroup->SetIntensity(EShadeIntensity::Default);
    shadingGroup->TweenIntensity(EShadeIntensity::I06, ClaimSeconds);
    checkmark->GetTransform().SetLocalScale(0);
    tweens::Scale(checkmark->GetTransform(), 1, ClaimSeconds).SetEase(Ease::OutBack);
}

void CTransportPassRewardVisual::StopPunch() {
    tweens::CompleteAndKill(*this);
}

void CTransportPassRewardVisual::PunchChest() {
    constexpr Vec3 Punch{0.1f, 0.1f, 0};
    StopPunch();
    tweens::Sequence(*this)
        .Append(tweens::PunchScale(picture->GetTransform(), Punch, 0.5f, 0, 0))
        .Append(tweens::PunchScale(picture->GetTransform(), Punch, 0.5f, 0, 0));
}

} // namespace tramvik
